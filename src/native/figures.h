#pragma once

#include <vector>

#include "engine/geometry.h"
#include "engine/the.h"

class Fighter;
class Figure;
class PowerBoxWorld;
class PowerHero;

// The figures and physics worlds on the running scene. Once a frame it plays the figures, steps the worlds
// and tells who struck whom.
class Figures {
 public:
  Figures();

 private:
  friend class Figure;
  friend class PowerBoxWorld;

  // Somebody who can be struck in this frame.
  struct Target {
    PowerHero* hero;
    Rect box;
  };

  void add(Figure& figure) { figures_.push_back(&figure); }
  void remove(const Figure& figure);
  void add(PowerBoxWorld& world) { worlds_.push_back(&world); }
  void remove(PowerBoxWorld& world) { std::erase(worlds_, &world); }

  void play(double seconds);
  void strike();
  void findTargets();
  void strike(Fighter& fighter, const Rect& reach);

  // Handlers add and remove figures during a pass: who leaves becomes null until the next frame.
  std::vector<Figure*> figures_;
  std::vector<PowerBoxWorld*> worlds_;
  std::vector<Target> targets_[2];  // by stand type
};

inline constexpr The<Figures> figures;

// Makes everything that scenes with figures need: skeletons, figures, effects.
void makeFigures(Owner& owner);
