#pragma once

#include <plunder.pb.h>

#include "engine/weak.h"
#include "proxy/guide.h"

class BeingPlunderedPopup;
class OfflineReportPopup;
class RaidBattle;
class SearchWindow;
class TargetScreen;
struct FightData;

// Leads from the search for a rival over his fortress to the raid and back, and tells of raids on the player.
class PlunderController : public GuidedController {
 public:
  PlunderController();

 private:
  void listenToSearch();
  void answerProbes();
  void suspend();

  // The search: lueduo_c.cpp.
  static void loadResources();
  void openSearch();
  void closeSearch();
  bool isSearchPaid() const;
  bool canPaySearchOrWarn();
  void search();
  void searchDuringCooldown();
  void dropShield();
  bool hasTokensOrWarn();
  void playMatching();
  void requestMatch();
  void setSearching(bool searching);

  // lueduo_c_target.cpp
  void onMatch(const pb::plunder::onMatch& reply);
  void onRevenge(const pb::plunder::onRevenge& reply);
  void openTarget();
  void closeTarget();
  void leave();

  // lueduo_c_raid.cpp
  void listenToRaid();
  void startRaid();
  void openRaid(const FightData& fight);
  void leaveRaid(const zarn::Event<>& jump);

  // lueduo_c_popups.cpp
  void listenToPopups();
  void showReport(const pb::plunder::Notify& report);
  void showPlundered();
  void hidePlundered();

  Weak<SearchWindow> search_;
  Weak<Node> matching_;  // the animation, at whose end the match is asked for
  Weak<TargetScreen> target_;
  Weak<Node> asked_;  // the search window or target screen in which the next rival was asked for
  Weak<RaidBattle> raid_;
  Weak<OfflineReportPopup> report_;
  Weak<BeingPlunderedPopup> plundered_;
  bool raidLoads_ = false;
};
