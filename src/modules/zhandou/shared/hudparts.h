#pragma once

#include <cstdint>
#include <string>

#include "engine/maskedsprite.h"
#include "ui/basepane.h"
#include "ui/loadingbar.h"

// The pieces of which HpLine is made.

struct HurtReport;

void showHead(Sprite& head, const std::string& frame);  // an unknown frame leaves the head as it is
std::string wholeNumber(double value);                  // rounded down, and never below 0

// A bar, with an optional number and an optional pale trail that shows for a moment what was just lost.
class HealthBar {
 public:
  HealthBar() = default;
  HealthBar(Weak<LoadingBar> bar, Weak<LoadingBar> trail = {}, Weak<Label> number = {})
      : bar_(std::move(bar)), trail_(std::move(trail)), number_(std::move(number)) {}

  void show(double fraction, double value);
  void tick(double seconds);

 private:
  Weak<LoadingBar> bar_, trail_;
  Weak<Label> number_;
  double fraction_ = -1, trailing_ = 0, value_ = -1;
};

// A skill's icon, shaded while it cools down. A locked one stays shaded. Placed by its middle.
class SkillDial : public Node {
 public:
  SkillDial(int skill, bool isUnlocked, float side);

  void start(double seconds);
  void tick();

 private:
  std::shared_ptr<SkillSprite> icon_;
  std::shared_ptr<Label> seconds_;
  bool isUnlocked_;
  std::int64_t start_ = 0;  // milliseconds
  double cooldown_ = 0;
};

// The awakening energy as fire that rises in a disc, and bursts when it is full. Placed by its middle.
class PowerGauge : public Node {
 public:
  PowerGauge();

  void show(double fraction);

 private:
  std::shared_ptr<MaskedSprite> fire_;
  std::shared_ptr<Sprite> burst_ = Sprite::create();
};

// A mercenary's head over its health; grey and crossed out when it has fallen.
class FriendHead : public BaseCustomPane {
 public:
  explicit FriendHead(const std::string& head);

  void show(double fraction);

 private:
  double fraction_ = -1;
};

// The health of the ordinary monster that was hit last, for a few seconds.
class MonsterBar : public BaseCustomPane {
 public:
  MonsterBar();

  void UpdateTarget(const HurtReport& hurt);
};
