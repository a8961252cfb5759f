#pragma once

#include <functional>
#include <memory>
#include <string>

#include "native/fighter.h"

// A character: its skeleton and what it is doing. An order starts an action, from which it goes on by itself:
// from the leap to the fall, from the ground to its feet. The transitions are the table at the top of
// hero.cpp.
//
//   auto hero = PowerHero::createWithCharacter("hero_1001");
//   hero->setCharacterBoneFilter(StandType::player);
//   hero->setMyPhysicsMoveNode(world->bindNodeWithBody(hero, BodyKind::player));
//   hero->setVelFuncAttack([](PowerHero& enemy) { return takeHit(enemy); });
//   layer->addChild(hero);
//   hero->attack();
//
// Hit points, skills and orders belong to the game, which gets what it needs for them through the two
// functions.
class PowerHero : public Fighter {
 public:
  // Null without a name. A name without a skeleton gets that of a stranger.
  static std::shared_ptr<PowerHero> createWithCharacter(const std::string& avatar);
  explicit PowerHero(const std::string& avatar);

  // "Hero", "Robot", "BUILDING", ...: tells whoever debugs a fight who this is.
  void setCharacterName(std::string role) { role_ = std::move(role); }

  // Orders. Directions are points whose x counts.
  void idle();
  void attack();                                  // begins the chain, on the ground or in the air
  void jumpAttack();                              // once a jump
  void modifyKeyFrameTimer() { goesOn_ = true; }  // the chain goes on with its next attack
  void walkWithDirection(Point direction);        // or runs, when pressed again soon
  void moveWithDirection(Point direction);        // walks on, steers in the air
  void jumpRiseWithDirection(Point direction);    // in the air only out of a skill
  void hurtWithDamage(Point direction);
  void knockoutWithDamage(Point direction);  // off its feet, at this speed
  void setDestroy();                         // neither hits nor is hit any more, but stays visible

  // An action that ends with its animation can be held open beyond it. When a skill ends, its body falls,
  // stands and moves as before.
  void setActionState(ActionState state) override;
  void setIsEndAni(bool ends) { endsWithAnimation_ = ends; }
  bool getIsEndAni() const { return endsWithAnimation_; }

  // Points a second.
  void setWalkSpeed(float speed) { walkSpeed_ = speed; }
  float getWalkSpeed() const { return walkSpeed_; }
  void setRunSpeed(float speed) { runSpeed_ = speed; }
  void setAttackMoveSpeed(float speed) { attackMoveSpeed_ = speed; }  // ends with the attack
  float getAttackMoveSpeed() const { return attackMoveSpeed_; }
  static float getJumpForce();
  void setRunDelay(double seconds) { runDelay_ = seconds; }  // a walk order within this time starts a run

  // The present attack or skill.
  void setIsKnockOut(bool knocksOut) { knocksOut_ = knocksOut; }
  bool getIsKnockOut() const { return knocksOut_; }
  void setFloatState(bool floats) { floats_ = floats; }  // counts as airborne for those who hit it
  bool getFloatState() const { return floats_; }
  void setDidJumpAttack(bool did) { didJumpAttack_ = did; }

  void setIsFlyMode(bool flies) { flies_ = flies; }
  bool getIsFlyMode() const { return flies_; }

  // One press can wait until the present animation lets another action follow. Then it is offered, once.
  void setPreEnterIsActive(bool waits) {
    pressWaits_ = waits;
    offeredIn_ = 0;
  }
  void setPreEnterJoystick(Point direction) { pressDirection_ = direction; }
  void setPreEnterButton(int button) { pressButton_ = button; }
  Point getPreEnterJoystick() const { return pressDirection_; }
  int getPreEnterButton() const { return pressButton_; }

  // What the character reports to the battle. `preEnter` offers a press that has waited; the result says
  // whether it has started an action.
  struct News {
    enum Kind { preEnter, frameEvent, animationEnd } kind;
    std::string name, value;  // of the event
  };
  void setVelFuncPreEnter(std::function<bool(const News& news)> hears) { hears_ = std::move(hears); }

 protected:
  PowerHero* asHero() override { return this; }
  void step(double seconds) override;
  void onFrameEvent(const Skeleton::Event& event) override;
  void onAnimationEnd() override;

 private:
  bool tell(const News& news);
  void begin(ActionState state);
  void push(Point speed);
  void hang();
  bool stands() const;
  bool isOver(int end) const;
  void offerPress();
  void goOnInChain();
  void goOnInState();
  void moveBody();
  double pace() const;
  double gait() const;
  double tumble() const;

  std::string role_;
  std::function<bool(const News&)> hears_;

  float walkSpeed_ = 120, runSpeed_ = 190, attackMoveSpeed_ = 0;
  double runDelay_ = 0;
  bool endsWithAnimation_ = true, destroyed_ = false, flies_ = false, floats_ = false;
  bool knocksOut_ = false, didJumpAttack_ = false, goesOn_ = false;

  Point pressDirection_;
  int pressButton_ = -1;
  bool pressWaits_ = false;
  int offeredIn_ = 0;  // the animation of this number
  int mask_ = 0;       // of the body, before a skill changed it
};
