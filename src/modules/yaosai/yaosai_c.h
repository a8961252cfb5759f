#pragma once

#include <optional>

#include "engine/timers.h"
#include "modules/yaosai/yaosai_m.h"
#include "proxy/guide.h"

class BuildListWindow;
class FortressEditor;
class MercenaryPicker;

// Opens the fortress, turns what the player does there into requests, applies their replies, and runs the
// clock of the buildings' timers from the first opening on.
class DefenceController : public GuidedController {
 public:
  DefenceController();
  ~DefenceController() override;

 private:
  struct Placement {
    fortress::Kind kind;
    fortress::Cell cell;
  };

  // Opening and closing.
  void open();
  void showEditor();
  void on_get_alldata(const FortressState& state);
  void close();
  void refresh();
  void answerProbes();

  // New buildings and the repository (yaosai_c_build.cpp).
  void CreateBuildList();
  void CreateStoreList();
  void confirm_build_callback();
  void build(const Placement& placement);
  void on_deploy(const BuildingPlaced& placed);
  void reportOrdered(const Placement& placement);
  void setUp(const Placement& placement, int level);
  void RemoveToRep();

  // Upgrades and the clock (yaosai_c_upgrade.cpp).
  void listenToUpgrades();
  void Upgrade_Build(fortress::Uid uid);
  void cancelWork(fortress::Uid uid);
  void finishNow(fortress::Uid uid);
  bool applyLevel(const BuildingLevel& reached);
  void UpgradeUpdate(int seconds);

  // The guard (yaosai_c_guard.cpp).
  void listenToGuard();
  void createDeployGuard();
  void deploy_beast(int card);

  Weak<FortressEditor> editor_;
  Weak<BuildListWindow> buildList_;
  Weak<MercenaryPicker> picker_;
  Weak<Node> gainWindow_;
  Timers::Handle buildUpgradeTimer_ = 0;

  // Of the new buildings that await their reply. With more than one, a reply cannot be told from the others.
  std::vector<Placement> requested_;
  bool aheadOfServer_ = false;  // the model has a change that the server may yet refuse
  bool picksGuard_ = false;     // the next list of beast cards opens the picker
};
