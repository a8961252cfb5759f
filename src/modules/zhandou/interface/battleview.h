#pragma once

#include <memory>

#include "battle/battlefield.h"
#include "battle/character.h"
#include "modules/zhandou/interface/countdown.h"
#include "modules/zhandou/interface/giantform.h"
#include "modules/zhandou/interface/lockregion.h"
#include "modules/zhandou/interface/lootcounter.h"

class DamageNumbers;
class GoSign;
class HpLine;
class MiniMap;
class Sprite;

// One sub-copy on the screen: the battlefield under its HUD. It runs from the moment it is built, and reports
// EVENT_FIGHT_EXIT. battleview_map.cpp has what lies on the map: portal, mystery door and pick-ups.
class BattleView : public Node, public subject {
 public:
  static void load(const FightData& fight);  // all that it will show
  explicit BattleView(const FightData& fight);

  Battlefield& field() const { return *field_; }
  Countdown& countdown() const { return *countdown_; }
  LootCounter& loot() const { return *loot_; }
  GiantForm& giant() const { return *giant_; }
  LockRegion& region() { return region_; }

  void AddSubTip(int sub, int total);
  void holdBoss(bool isRevealed);  // it stays hidden until the hero is near, unless it is revealed already
  void watchRegion();

  bool isHeroDead() const { return isHeroDead_; }
  bool is_last_monster(const Character& dying) const;  // the boss, or the last with no wave to come
  void StopFight();                                    // the hero has died
  void reliveHero();
  void BattlePause();                             // for good: nobody fights and the player's input is ignored
  void showPass();                                // there is no way out while the result is on its way
  void allowExit();                               // it got lost
  void passCooldowns(std::int64_t milliseconds);  // as if this time had passed
  void hide();                                    // freezes it for good; it fades with its scene

  bool ShowTransport();  // false when it is open already
  void pointToPortal();
  // True when the hero stands there. He then cannot be hurt for a moment.
  bool IsOnTransport() const;
  bool IsEnterMystery() const;
  bool IsMysteryOpen(const Character& dead);  // opens the door if that monster hid it
  void IsContactResource();                   // takes one pick-up that the hero touches

 private:
  void addTop(const FightData& fight);
  void addControls(const FightData& fight);
  void listen();
  void placeResources(const FightData& fight);
  void choose_mystery_monster_();
  void showGo(bool shown);
  void clearStage(bool cleared);

  const std::shared_ptr<Battlefield> field_;
  const std::shared_ptr<Node> hud_ = Node::create();
  const std::shared_ptr<Node> aids_ = Node::create();  // the potion and the skill hints
  const std::shared_ptr<HpLine> top_;
  const std::shared_ptr<DamageNumbers> numbers_;
  const std::shared_ptr<Countdown> countdown_ = std::make_shared<Countdown>();
  const std::shared_ptr<LootCounter> loot_;
  const std::shared_ptr<GiantForm> giant_;
  LockRegion region_;
  Weak<MiniMap> minimap_;
  Weak<GoSign> go_;
  Weak<Node> door_;
  const Character* mysteryMonster_ = nullptr;
  std::vector<Weak<Node>> pickups_;  // as in the fight model
  bool isRewardCopy_, isWaveDue_, isPortalOpen_ = false, isHeroDead_ = false;
};
