#pragma once

#include <functional>
#include <memory>
#include <optional>

#include "engine/node.h"
#include "engine/weak.h"
#include "modules/zhandou/shared/hpline.h"

class Battlefield;
class Character;
class GoSign;
struct BattleTip;
struct FightData;

// One part of the first battle on the screen: battlefield, joystick, HUD and tips. It decides nothing.
class FirstBattlePane : public Node {
 public:
  static void load(const FightData& fight);  // all that it will show
  explicit FirstBattlePane(const FightData& fight);
  void hide();  // ends the battle

  Battlefield& field() const { return *field_; }
  HpLine& hud() const { return *hud_; }
  Character& GetHero() const;  // the giant, while the hero is changed into it

  void BattlePause() { setPaused(true); }  // nobody acts, but the battle's clock runs
  void BattleResume() { setPaused(false); }

  // It goes by itself at one of its closing presses, and then calls `closed`.
  Weak<Node> showTip(const BattleTip& tip, const std::function<void()>& closed = {});
  void removeTips();

  void SetLockScreen(float left, std::optional<float> right = {});  // by default almost to the end of the map
  void ShowTransport();
  bool IsOnTransport() const;  // when true, the hero cannot be hurt for a moment
  void ShowGoWarning();
  void HideGoWarning();
  void RefreshGo();

  void CreateMainCharHelper();  // two mercenaries join the hero
  bool HeroChangeToGaint();     // false unless the hero stands or walks
  void showGiantSkills();
  void ShowFlashLight(Character& fleeing);

 private:
  void watchRegion();
  void setPaused(bool paused);

  std::shared_ptr<Battlefield> field_;
  std::shared_ptr<HpLine> hud_;
  std::shared_ptr<Node> controls_ = Node::create(), tips_ = Node::create();
  Weak<GoSign> go_;
};
