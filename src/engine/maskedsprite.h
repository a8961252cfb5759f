#pragma once

#include "engine/sprite.h"

// A picture seen through a mask, which gives the node its size. The picture can move and change behind it.
class MaskedSprite : public Sprite {
 public:
  static std::shared_ptr<MaskedSprite> create(const std::string& frame, const std::string& mask);

  void setFrame(SpriteFramePtr frame) override;
  void setOffset(Point offset) { offset_ = offset; }  // of the picture's middle from the mask's

 protected:
  void draw(Renderer& renderer, const Transform& transform) override;

 private:
  SpriteFramePtr mask_;
  Point offset_;
};

// A picture under a shade like the hand of a clock, for skills that cool down.
class SkillSprite : public Sprite {
 public:
  static std::shared_ptr<SkillSprite> create(const std::string& frame, bool rim = false);

  void setPI(float angle) { angle_ = angle; }  // from -pi, all in the shade, to pi, all clear

 protected:
  void draw(Renderer& renderer, const Transform& transform) override;

 private:
  float angle_ = 4;
  bool rim_ = false;
};
