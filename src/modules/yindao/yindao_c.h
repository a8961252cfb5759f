#pragma once

#include <set>

#include "engine/timers.h"
#include "modules/yindao/interface/yindaopane.h"
#include "modules/yindao/jumps.h"
#include "modules/yindao/probes.h"
#include "zarn/controller.h"

// The tutorial engine. It walks the steps of data::guide(): shows each on whichever screen has its widgets,
// moves on when the player has done it, finds him again when he strays, and tells the server what was passed.
// docs/tutorial.md explains the script.
class GuideController : public BaseController {
 public:
  GuideController();
  ~GuideController() override;

 private:
  void listenToScreens();
  void initGuide();
  void stop();

  void Excute(const GuideReport& report);
  void complete(const data::GuideRow& step, bool byTap);
  void offerRevival(const GuideReport& report);
  void slideFinish(int node);
  void ExcuteOnFinishNode(int node);

  void reportPassed(int from, int before);
  int resolveJumps(int node);
  void goBackTo(int node);
  void go_to_last_node();
  void go_to_roll_node();
  void go_to_node(int node);

  bool isOpen(const data::GuideRow& step) const;
  void showUI();
  void watch();
  void askForHelp(const data::GuideRow& step);
  void findPlayer(const data::GuideRow& lost);

  GuideOverlay overlay_;
  Probes probes_;
  Whereabouts where_;
  std::set<int> announced_;  // unlock groups whose announcement the player has not dismissed yet
  GuideTargets revival_;     // where the last one was offered
  int reported_ = 0;         // the last step that the server knows of
  Timers::Handle watch_ = 0;
  int lacking_ = 0, lost_ = 0;  // looks in a row that missed the step's price, or its widgets
};
