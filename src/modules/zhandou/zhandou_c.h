#pragma once

#include <copy.pb.h>

#include <functional>
#include <optional>

#include "modules/zhandou/shared/fightbuilders.h"
#include "modules/zhandou/shared/talents.h"
#include "proxy/guide.h"

class BattleView;
class Character;
class DeathWindow;

// Runs a dungeon from "the copy may start" back to the world map. Whatever is timed within one sub-copy runs
// on that battle's own clock and ends with it.
//
// zhandou_c.cpp enters and leaves, zhandou_c_battle.cpp answers what happens in a battle, and
// zhandou_c_random.cpp leads through mystery and explore copies.
class FightController : public GuidedController {
 public:
  FightController();

 private:
  enum class Mode { dungeon, mystery, explore };

  // The battle that waits while the hero is in a mystery copy.
  struct Interrupted {
    Vo_Fuben_Class copy;
    int sub = 1;
    RecoverRecord record;
    std::optional<double> seconds;  // that were left of its time limit
  };

  // What lasts from the entry until the player leaves.
  struct Run {
    bool isOn = false, isOver = false, mysteryVisited = false;
    Mode mode = Mode::dungeon;
    int relives = 0;
    MercenaryTalents talents;
    std::optional<Interrupted> interrupted;
  };

  void enterCopy(const FightData& fight);
  void enterDirectly(const FightData& fight);
  void enter_sub_copy(FightData fight, const std::function<void()>& onBuilt = {});
  void changeScene(const FightData& fight, Mode mode, const std::function<void()>& onBuilt);
  void InitCopy(Node& scene, const FightData& fight);
  void beginSubCopy();
  void pause();
  void onLeaveScreen();
  void leave_copy();
  void abandon();
  void clean_up();

  void onDeath(const Character& dead);
  void onMonsterDeath(const Character& monster);
  void onTimeUp();
  void check_copy_pass();
  void openPortal();
  void next_sub_copy();
  void passCopy();
  void onHeroDeath();
  void role_dead();
  void request_relive();
  void relive_hero();

  void watchMysteryDoor();
  void enter_mystery();
  void BackToBattleField();
  void askForExplore();
  void enter_explore(int copy_id);
  void OverExplore();
  void collectUntil(const std::function<void()>& onDone, const std::function<void()>& onTimeUp);

  Run run_;
  Weak<BattleView> view_;  // false while a scene loads
  Weak<DeathWindow> deathLayer_;
  Weak<Node> exitWindow_;
};
