#pragma once

#include <optional>

#include "engine/geometry.h"

class Battlefield;
class Character;

// Plays a battle as a plain player would: with two fingers on the joystick, ten decisions a second. It goes
// for the nearest enemy, strikes, casts what is ready, and never dodges.
//
//   Bot bot;
//   while (!over) {
//     bot.play(field, goal);
//     director->step();
//   }
class Bot {
 public:
  ~Bot() { release(); }

  // Call once a frame. With no enemy left it walks to `goal`.
  void play(Battlefield& field, std::optional<Point> goal = {});
  void walk(const Battlefield& field, Point place);  // the same, but past all enemies
  void release();                                    // lifts both fingers

  // The thumbs one by one.
  enum class Button { none, attack, skill1, skill2, sprint, jump };
  void steer(Point direction);
  void hold(Button button);
  void tap(Button button);

 private:
  void fight(const Character& hero, const Character& enemy);
  void walkTo(const Character& hero, Point place);

  Point direction_;
  Button held_ = Button::none;
  int frame_ = 0;
};
