#pragma once

#include <functional>
#include <memory>
#include <string>

#include "native/fighter.h"

// A character: its skeleton and what it is doing. Orders start an action; from there it goes on by itself,
// from blow to blow of a chain, from the leap to the fall, from the ground to its feet. hero.cpp has the
// table.
//
// What a fight does to it (hit points, skills, whose turn it is) is told by the functions that are set here.
class PowerHero : public Fighter {
 public:
  // Null without a name. A name without a skeleton gets that of a stranger.
  static std::shared_ptr<PowerHero> createWithCharacter(const std::string& avatar);
  explicit PowerHero(const std::string& avatar);

  void setCharacterName(std::string role) { role_ = std::move(role); }  // "Hero", "Robot", "BUILDING", ...
  const std::string& getCharacterName() const { return role_; }

  // Orders. Directions are points whose x counts.
  void idle();
  void attack();                                  // begins the chain, on the ground or in the air
  void jumpAttack();                              // once a jump
  void modifyKeyFrameTimer() { goesOn_ = true; }  // the chain goes on with its next attack
  void walkWithDirection(Point direction);        // or runs, when pressed again soon
  void moveWithDirection(Point direction);        // walks on, steers in the air
  void jumpRiseWithDirection(Point direction);    // refused in the air
  void hurtWithDamage(Point direction);
  void knockoutWithDamage(Point direction);  // off its feet, at this speed
  void setDestroy();                         // from now on it is a picture, until somebody hides it

  // An action state stays as long as the table says, or as long as it is kept open.
  void setActionState(ActionState state) override;
  void setIsEndAni(bool ends) { endsWithAnimation_ = ends; }
  bool getIsEndAni() const { return endsWithAnimation_; }

  // Points a second.
  void setWalkSpeed(float speed) { walkSpeed_ = speed; }
  float getWalkSpeed() const { return walkSpeed_; }
  void setRunSpeed(float speed) { runSpeed_ = speed; }
  void setAttackMoveSpeed(float speed) { attackMoveSpeed_ = speed; }  // ends with the attack
  float getAttackMoveSpeed() const { return attackMoveSpeed_; }
  float getJumpForce() const { return 700; }
  void setRunDelay(double seconds) { runDelay_ = seconds; }  // who is told to walk before it has passed runs

  // The present attack or skill.
  void setIsKnockOut(bool knocksOut) { knocksOut_ = knocksOut; }
  bool getIsKnockOut() const { return knocksOut_; }
  void setFloatState(bool floats) { floats_ = floats; }  // counts as airborne for those who hit it
  bool getFloatState() const { return floats_; }
  void setDidJumpAttack(bool did) { didJumpAttack_ = did; }

  void setIsFlyMode(bool flies) { flies_ = flies; }
  bool getIsFlyMode() const { return flies_; }

  // One press waits until the present action allows another to follow; then it is offered.
  void setPreEnterIsActive(bool waits) {
    pressWaits_ = waits;
    offeredIn_ = 0;
  }
  void setPreEnterJoystick(Point direction) { pressDirection_ = direction; }
  void setPreEnterButton(int button) { pressButton_ = button; }
  Point getPreEnterJoystick() const { return pressDirection_; }
  int getPreEnterButton() const { return pressButton_; }

  struct News {
    enum Kind { preEnter = 0, frameEvent = 1, animationEnd = 4 } kind;
    std::string name, value;  // of the event
  };
  // The answer counts for preEnter alone: whether the press has started something.
  void setVelFuncPreEnter(std::function<bool(const News& news)> hears) { hears_ = std::move(hears); }

 protected:
  void step(double seconds) override;
  void onFrameEvent(const Skeleton::Event& event) override;
  void onAnimationEnd() override;

 private:
  bool tell(const News& news);
  void begin(ActionState state);
  void push(Point speed);
  bool stands() const;
  bool isOver(int end) const;
  void offerPress();
  void goOnInChain();
  void goOnInState();
  void moveBody();
  double gait() const;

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
