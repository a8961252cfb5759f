#pragma once

#include <memory>
#include <vector>

#include "engine/the.h"

class Figure;

// The figures on the running scene. Once a frame it plays them, and after the physics it tells who struck
// whom.
class Figures {
 public:
  Figures();

 private:
  friend class Figure;

  void add(Figure& figure);
  void remove(const Figure& figure);
  std::vector<std::shared_ptr<Figure>> present() const;
  void play(double seconds);
  void strike();

  std::vector<std::weak_ptr<Figure>> figures_;
};

inline constexpr The<Figures> figures;

// Makes everything that scenes with figures need: skeletons, figures, effects, the physics world.
void makeFigures(Owner& owner);
