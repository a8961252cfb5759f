/*
 * Keeps the list of running figures and, once a frame, plays them, steps the physics worlds and
 * works out the hits. Handlers run in the middle of these passes and may add, remove or change
 * figures. So strike() first gathers the attack and hurt boxes and calls handlers only afterwards.
 */
#include "native/figures.h"

#include <algorithm>

#include "engine/director.h"
#include "engine/entry.h"
#include "native/armature.h"
#include "native/hero.h"
#include "native/physics.h"

Figures::Figures() {
  director->onFrame(Director::Phase::figures, [this](double seconds) { play(seconds); });
  director->onFrame(Director::Phase::physics, [this](double seconds) {
    for (PowerBoxWorld* world : worlds_) world->step(seconds);
  });
  director->onFrame(Director::Phase::contacts, [this](double) { strike(); });
}

void Figures::remove(const Figure& figure) { std::ranges::replace(figures_, &figure, nullptr); }

// A removed node stays in memory until the frame's entry ends, so plain pointers last through a pass. Who is
// added during a pass has its first turn in the next.
void Figures::play(double seconds) {
  std::erase(figures_, nullptr);
  // Goes by index and a fixed count, because a figure added by a handler may move the vector's
  // memory.
  for (std::size_t i = 0, count = figures_.size(); i < count; ++i) {
    if (Figure* figure = figures_[i]) enter("figure", [&] { figure->step(seconds); });
  }
}

void Figures::strike() {
  std::vector<std::pair<Fighter*, Rect>> blows;
  for (Figure* figure : figures_) {
    Fighter* fighter = figure ? figure->asFighter() : nullptr;
    if (!fighter || !fighter->meets_ || fighter->getStandType() == StandType::none) continue;
    if (const Rect reach = fighter->attackBox(); reach.width > 0) blows.emplace_back(fighter, reach);
  }
  if (blows.empty()) return;
  // Done for all before the first hit: if that hit puts another striker into a new animation,
  // meet() sees the changed number and drops the old blow.
  for (const auto& blow : blows) blow.first->beginBlow();
  findTargets();
  for (const auto& [fighter, reach] : blows) strike(*fighter, reach);
}

void Figures::findTargets() {
  for (auto& side : targets_) side.clear();
  for (Figure* figure : figures_) {
    PowerHero* hero = figure ? figure->asHero() : nullptr;
    if (hero && hero->getStandType() != StandType::none)
      targets_[static_cast<int>(hero->getStandType())].push_back({hero, hero->hurtBox()});
  }
}

// The boxes are those from before any hit of this frame.
void Figures::strike(Fighter& fighter, const Rect& reach) {
  // Asked again, since a hit earlier in this pass may have changed the side; -1 would give the
  // index 2.
  if (fighter.getStandType() == StandType::none) return;
  const int enemies = 1 - static_cast<int>(fighter.getStandType());
  for (const auto& [hero, box] : targets_[enemies]) {
    if (!reach.meets(box)) {
      fighter.part(*hero);
    } else if (fighter.isRunning() && hero->isRunning() && hero->getParent() == fighter.getParent()) {
      enter("hit", [&, hero = hero] { fighter.meet(*hero); });
    }
  }
}

void makeFigures(Owner& owner) {
  owner.make<Skeletons>();
  owner.make<Figures>();
  owner.make<PowerArmature>();
}
