#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/node.h"
#include "modules/zhandou/shared/hudparts.h"

class Battlefield;
class EffectFigure;
struct BattleUnit;
struct FightData;
struct HurtReport;

// The top of a battle's HUD: the hero's bars, skill dials and awakening gauge, the mercenaries' heads, the
// bar of the boss or of the monster hit last, the exit button and the giant button. It belongs at the origin
// of the screen.
//
//   const auto hud = HpLine::create(fight);
//   hud->follow(field);
//   hud->AddListener([this] { askToLeave(); }, [this] { changeToGiant(); });
//   addChild(hud, ORDER_OBJECT_UI);
class HpLine : public Node {
 public:
  static void load();  // its pictures, for a change of scene

  // The boss is the fight's boss or guard beast; its bar starts hidden.
  static std::shared_ptr<HpLine> create(const FightData& fight) { return std::make_shared<HpLine>(fight); }
  explicit HpLine(const FightData& fight);
  ~HpLine() override;

  // From now on all bars, the dials and the monster bar follow that battle by themselves.
  void follow(const Weak<Battlefield>& field);

  void AddListener(const std::function<void()>& exit, const std::function<void()>& giant = {});
  void HideExitBtn() { exit_->setVisible(false); }
  void ShowExitBtn() { exit_->setVisible(true); }
  void SetTitle(const std::string& title);

  void SetHeroHP(double hp, double maximum);
  void SetHeroMP(double sp, double maximum);
  void SetFriendHP(int position, double fraction);  // from 1; an unknown one is ignored
  void SetSkillCD(int skill, double seconds);

  void ShowBoss();
  void SetBossHP(double hp);
  void SetMonsterHp(const HurtReport& hurt);

  // A full gauge shows the giant button. While the giant's time runs down, the gauge shows that instead.
  void SetPower(double fraction);
  void SetPowerEndTime(double seconds);  // 0 ends it
  void SetShowShake(bool allowed);       // false: no giant button

 private:
  void addHeroPanel(const FightData& fight);
  void addFriends(const FightData& fight);
  void addEnemyBars(const FightData& fight);
  void addButtons();
  void tick();
  void readBattle();
  void showPower(double fraction);

  Weak<Battlefield> field_;
  Weak<Node> hero_, boss_, exit_, giant_;
  Weak<EffectFigure> fist_;  // bursts from behind the giant button when that appears
  Weak<PowerGauge> gauge_;
  Weak<MonsterBar> monster_;
  HealthBar heroHp_, heroSp_, bossHp_;
  std::map<int, Weak<SkillDial>> dials_;  // by skill
  std::vector<Weak<FriendHead>> friends_;
  std::vector<std::shared_ptr<const BattleUnit>> mercenarys_;
  double bossMaxHp_ = 0;
  double giantTime_ = 0, giantLeft_ = 0;  // seconds
  bool allowsGiant_ = true;
};
