#pragma once

#include <functional>
#include <memory>
#include <string>

#include "native/hero.h"

enum class FlyType {
  through = 0,   // goes on through whom it hits
  thrown = 1,    // ends on the ground, or at its first hit
  clone = 4,     // stands in the air where it was made; one may make the next
  missile = 5,   // ends at its first hit
  follower = 6,  // stays beside its father
};

// What an attack puts into the battle: arrows, bombs, waves, spikes, lightning. It plays its first animation
// over and over, and once the last one, its over animation, with which it goes.
class PowerFlyEffect : public Fighter {
 public:
  // Null when there is no skeleton of that name.
  static std::shared_ptr<PowerFlyEffect> createWithName(const std::string& name);
  PowerFlyEffect(const std::string& name, SkeletonPtr skeleton);

  // Who is credited with its hits.
  void setFather(const std::shared_ptr<PowerHero>& father) { father_ = father; }
  std::shared_ptr<PowerHero> getFather() const { return father_.lock(); }

  void setFlyType(FlyType type);
  FlyType getFlyType() const { return flyType_; }
  void setFollowPoint(Point offset) { followPoint_ = offset; }  // of a follower, from its father

  void setDelayTime(double seconds);                       // hidden and harmless until then
  void setActiveTime(double seconds) { life_ = seconds; }  // after the delay; then its over animation
  void setOverAni(const std::string& animation) { overAnimation_ = animation; }
  void playOverAni();

  // The present animation is already the last: no hit ends it, and it goes when that is over.
  void setIsEndAni(bool last) { last_ = last; }
  bool getIsEndAni() const { return last_; }

  void setCloneNum(int clones) { clones_ = clones; }  // how many may still follow it
  int getCloneNum() const { return clones_; }

  // Gets the events of its animations.
  void setVelFlyPropFunc(std::function<void(const std::string& name, const std::string& value)> hears) {
    hears_ = std::move(hears);
  }

 protected:
  void step(double seconds) override;
  void onFrameEvent(const Skeleton::Event& event) override;
  void onAnimationEnd() override {}
  bool loops() const override { return !last_; }

 private:
  std::weak_ptr<PowerHero> father_;
  std::function<void(const std::string&, const std::string&)> hears_;
  std::string overAnimation_;
  FlyType flyType_ = FlyType::through;
  Point followPoint_;
  double delay_ = 0, life_ = 30;
  int clones_ = 0;
  bool last_ = false;
};
