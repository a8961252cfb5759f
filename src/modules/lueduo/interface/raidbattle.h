#pragma once

#include <optional>

#include "modules/lueduo/raid.h"
#include "modules/zhandou/shared/talents.h"

class HpLine;
class MagicRow;
class RaidClock;
class RaidResult;

// The screen of a raid, from the count of three to its result. It reports what the server must hear by the
// raid's events of lueduo/events.h.
class RaidBattle : public Node, public subject {
 public:
  static void load(const FightData& fight);  // its pictures, for a change of scene
  RaidBattle(const FightData& fight, int extraSeconds);

  void abandon();  // without a result, once the player has read why
  bool isOver() const { return outcome_.has_value(); }
  void RefreshPlunderResult(const pb::plunder::onOver& loot);
  Battlefield& GetBattle() const { return *field_; }

 private:
  void addHud(const FightData& fight);
  void listen();
  void start();
  void tick();
  void onDeath(Character& dead);
  void spillLoot(const Character& box);
  void useMagic(int id);
  void askToQuit();
  void end();
  void showResult();
  void leave();

  const std::shared_ptr<Vo_Juese_Class> hero_;
  const bool isRevenge_;
  const MercenaryTalents talents_;  // they change the records, so they come before the battle
  const std::shared_ptr<Battlefield> field_;
  Raid raid_;
  const std::shared_ptr<Node> hud_ = Node::create();
  Weak<HpLine> bars_;
  Weak<RaidClock> clock_;
  Weak<MagicRow> magics_;
  Weak<Node> goSign_, question_;
  Weak<RaidResult> result_;
  std::optional<pb::plunder::over> outcome_;  // once the raid is over
  Raid::Phase shownPhase_ = Raid::Phase::locked;
  int seconds_;
  bool magicReady_ = false;
};
