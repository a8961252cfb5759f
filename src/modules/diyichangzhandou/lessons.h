#pragma once

#include "engine/node.h"
#include "engine/weak.h"

class Character;
class FirstBattlePane;
struct HurtReport;

// What the first battle teaches, one thing after the other. A child of the pane.
class Lessons : public Node {
 public:
  explicit Lessons(FirstBattlePane& pane) : pane_(pane) {}

  void teachMoving();    // walk, jump, sprint, and on to the portal
  void teachFighting();  // a combo and a skill, on a dummy that nothing else kills
  void end();            // takes back the skills that were lent

 private:
  enum class Awaits { nothing, combo, skill };

  void teachJumping();
  void leadToPortal();
  void guide();
  void aimAtDummy();
  void faceDummy();
  float wayToDummy() const;
  void onHurt(const HurtReport& hurt);
  void finishDummy();
  void lendSkills(bool lends);

  FirstBattlePane& pane_;
  Character* dummy_ = nullptr;
  Awaits awaits_ = Awaits::nothing;
  int blows_ = 0;
  Weak<Node> tip_;
};
