#pragma once

#include <functional>
#include <memory>
#include <string_view>
#include <vector>

#include "native/actionstate.h"
#include "native/figure.h"
#include "native/physics.h"

class PowerHero;

// Whose blows a fighter takes: those of the other side.
enum class StandType { none = -1, player = 0, enemy = 1 };

enum FighterType {
  kChaHero,
  kChaMonster,
  kChaBossBig,  // isn't pushed by blows
  kFlyProp,
};

// Anything that can hit in a battle: a character or a projectile.
class Fighter : public Figure {
 public:
  using Figure::Figure;

  void setType(FighterType type) { type_ = type; }
  FighterType getType() const { return type_; }
  void setCharacterBoneFilter(StandType side) { side_ = side; }
  StandType getStandType() const { return side_; }

  // What it does, and for how many seconds. Whoever sets it chooses the animation as well.
  ActionState getActionState() const { return state_; }
  virtual void setActionState(ActionState state) { state_ = state; }
  double getActionTime() const { return passed_; }

  // Called when the attack box meets somebody of the other side, hidden or not, in every frame until it
  // answers that it has taken the hit; then not again during that blow. A blow is one animation, or the part
  // of it that follows an event "skill" or "blow". While a character's animation loops, somebody who leaves
  // the box and comes back is met again.
  void setVelFuncAttack(std::function<bool(PowerHero& other)> meets) { meets_ = std::move(meets); }
  bool IsCountComboNum() const { return true; }  // every hit counts

  // "b2attack" is where the present blow lands, "b2hurt" where blows are taken, both in the parent's points.
  // Without any size when there is none.
  Rect getBoneAABB(std::string_view bone) const { return bone == "b2hurt" ? hurtBox() : attackBox(); }

  // The body that moves it; there may be none.
  void setMyPhysicsMoveNode(std::shared_ptr<PowerMoveNode> body);
  const std::shared_ptr<PowerMoveNode>& getMyPhysicsMoveNode() const { return body_; }
  void setB2BodyActive(bool active);  // without it, it neither moves nor strikes nor is struck
  // False while it is invisible or transforming: then it passes through bricks. Bodies never push each other.
  void setIsFixBody(bool fixed);

 protected:
  Fighter* asFighter() override { return this; }
  void onFrameEvent(const Skeleton::Event& event) override;

  double passed_ = 0;

 private:
  friend class Figures;

  Rect attackBox() const;
  Rect hurtBox() const;
  Rect inParent(const Rect& box) const;
  void beginBlow();
  void meet(PowerHero& other);
  void part(const PowerHero& other);

  FighterType type_ = kChaMonster;
  StandType side_ = StandType::none;
  ActionState state_ = kActionStateIdle;
  std::shared_ptr<PowerMoveNode> body_;
  bool active_ = true, fixed_ = true;

  std::function<bool(PowerHero&)> meets_;
  std::vector<std::weak_ptr<Node>> struck_;  // by the present blow,
  int blow_ = 0;                             // the animation of this number
};
