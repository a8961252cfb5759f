#pragma once

#include <memory>
#include <optional>
#include <string>

#include "battle/hitresult.h"
#include "native/flyeffect.h"

class Battlefield;
class Character;

// What a prop is made of. With the defaults it stands at `place` and repeats its first animation.
//
//   FlightProp::launch(caster, {.name = "effect_thunder", .place = target.getPosition(), .ends = true});
struct PropPlan {
  std::string name;
  std::string start, over;  // its first and last animation; `name` and `start` when empty
  Point place;
  float facing = 0;  // 1 or -1; the father's when 0
  float scale = 1;
  FlyType flyType = FlyType::through;
  Point speed;
  bool falls = false;
  bool ends = false;  // the first animation is the last, and no hit cuts it short
  bool passesWalls = false;
  bool harmless = false;
  double life = 30, delay = 0;  // seconds
  int hurtType = 0;             // 1 knocks out, -1 causes no reaction
  // The action whose force its hits have; the father's present one when absent.
  std::optional<ActionState> state;
};

// Whatever an attack puts into the battle apart from characters. It lies on the battle layer, in front of the
// characters, and removes itself.
class FlightProp : public PowerFlyEffect, public PropHurt {
 public:
  // Both give null when no figure has that name.
  static std::shared_ptr<FlightProp> launch(Character& father, const PropPlan& plan);
  static std::shared_ptr<FlightProp> show(Battlefield& field, const PropPlan& plan);  // it hits nobody

  using PowerFlyEffect::PowerFlyEffect;

  Character* father() const;  // null when it has none, or none any more
  void setHurtType(int type);

  // Turns the picture anticlockwise by this angle in degrees, from facing right. Hits still throw the way it
  // faces.
  void pointAt(float degrees);
  void pointAlongItsWay() { turns_ = true; }

 protected:
  void step(double seconds) override;
  void onFrameEvent(const Skeleton::Event& event) override;

 private:
  void makeClone(float ahead);

  bool turns_ = false;
};
