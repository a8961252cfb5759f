#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/weak.h"
#include "native/figure.h"

// An effect on the screen: a flash, a portal, a building of the territory, a moving word.
class EffectFigure : public Figure {
 public:
  explicit EffectFigure(const std::string& name);

 protected:
  void onAnimationEnd() override;

 private:
  friend class PowerArmature;

  std::function<void()> whenOver_;
  bool passes_ = false;  // removes itself
};

// Makes effects and plays them. One without a skeleton is empty and ends after half a second, so that nobody
// waits for ever.
//
//   auto logo = powerArmature->createEffect("ui_login_logo");  // plays the animation of its name
//   scene->addChild(logo);
//   logo_ = logo;                                              // Weak<EffectFigure>
//   powerArmature->setCallBackFunc(logo_, [this] { powerArmature->play(logo_, "ui_login_logo_Copy1"); });
class PowerArmature {
 public:
  using Effect = std::shared_ptr<EffectFigure>;

  Effect createEffect(const std::string& name);
  void play(const Weak<EffectFigure>& effect, const std::string& animation);
  void setCallBackFunc(const Weak<EffectFigure>& effect, std::function<void()> whenOver);  // once
  void clearCallBackFunc(const Weak<EffectFigure>& effect) { setCallBackFunc(effect, nullptr); }

  // Effects of a battle lie on its layer. They go by themselves, except those whose animation is a loop.
  void setParentLayer(const std::shared_ptr<Node>& layer) { layer_ = layer; }
  void setOrder(int z) { z_ = z; }
  Effect showEffect(Point place, const std::string& name);
  void removeEffect(const Weak<EffectFigure>& effect);
  void releaseEffect() { layer_ = {}; }

 private:
  Weak<Node> layer_;
  int z_ = 0;
};

inline constexpr The<PowerArmature> powerArmature;
