#include "native/figures.h"

#include <algorithm>

#include "engine/director.h"
#include "engine/entry.h"
#include "native/armature.h"
#include "native/hero.h"
#include "native/physics.h"

Figures::Figures() {
  director->onFrame(Director::Phase::figures, [this](double seconds) { play(seconds); });
  director->onFrame(Director::Phase::contacts, [this](double) { strike(); });
}

void Figures::add(Figure& figure) {
  figures_.push_back(std::static_pointer_cast<Figure>(figure.shared_from_this()));
}

void Figures::remove(const Figure& figure) {
  std::erase_if(figures_, [&](const auto& one) { return one.expired() || one.lock().get() == &figure; });
}

// Handlers add and remove figures, so every pass is over a copy.
std::vector<std::shared_ptr<Figure>> Figures::present() const {
  std::vector<std::shared_ptr<Figure>> now;
  for (const auto& one : figures_) {
    if (auto figure = one.lock()) now.push_back(std::move(figure));
  }
  return now;
}

void Figures::play(double seconds) {
  for (const auto& figure : present()) {
    if (figure->isRunning()) enter("figure", [&] { figure->step(seconds); });
  }
}

void Figures::strike() {
  struct Hit {
    std::shared_ptr<Fighter> from;
    std::shared_ptr<PowerHero> to;
  };
  std::vector<std::shared_ptr<Fighter>> fighters;
  std::vector<std::shared_ptr<PowerHero>> characters;
  for (const auto& figure : present()) {
    if (auto fighter = std::dynamic_pointer_cast<Fighter>(figure)) fighters.push_back(std::move(fighter));
    if (auto hero = std::dynamic_pointer_cast<PowerHero>(figure)) characters.push_back(std::move(hero));
  }
  std::vector<Hit> hits;
  for (const auto& fighter : fighters) {
    for (auto& other : fighter->strike(characters)) hits.push_back({fighter, std::move(other)});
  }
  for (const Hit& hit : hits) {
    if (!hit.from->isRunning() || !hit.to->isRunning()) continue;
    enter("hit", [&] { tellListener(hit.from->meets_, *hit.to); });
  }
}

void makeFigures(Owner& owner) {
  owner.make<Skeletons>();
  owner.make<Figures>();
  owner.make<PowerArmature>();
  owner.make<PowerBoxWorld>();
}
