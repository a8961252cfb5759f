#pragma once

#include <set>

#include "engine/geometry.h"
#include "engine/keys.h"
#include "engine/weak.h"

class Battlefield;
class Joystick;

// The keyboard in a battle. W, A, S and D are the pad; J, K, L, I and U are attack, the two skills, sprint
// and jump. The other keys are commands for developers, and work only in their environment; docs/battle.md
// lists them.
class KeyCommands {
 public:
  // Codes that gestures fire too, or that the harness answers.
  enum Code {
    changeToGiant = 'R',
    runTestCode = 'Z',
    readFilesAgain = Key::f1,
    restartViewer = Key::f8,
    nextTestHero = 501,
    previousTestEnemy,
    toggleTestEnemy
  };

  KeyCommands(Weak<Battlefield> field, Joystick& joystick) : field_(std::move(field)), joystick_(joystick) {}

  // These are false for a key that has no use.
  bool WindowsKeyDown(int code, bool down);
  bool fire(int code);  // the command of a code, in every environment

  // The keyboard while there is no battle: the developers' keys still reach the harness.
  static bool outsideBattle(int code, bool down);

  void takeOver();  // a way that is still held from the battle before

 private:
  bool steer(int code, bool down);
  bool commandCharacters(Battlefield& field, int code);
  bool commandCamera(Battlefield& field, int code);

  Weak<Battlefield> field_;
  Joystick& joystick_;
  std::set<int> held_;
  int zoomOffset_ = 0, zoomPercent_ = 98, animationScale_ = 100;
};
