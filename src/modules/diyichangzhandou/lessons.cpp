#include "modules/diyichangzhandou/lessons.h"

#include <algorithm>
#include <cmath>

#include "battle/battlefield.h"
#include "battle/character.h"
#include "battle/joystick.h"
#include "modules/diyichangzhandou/interface/diyichangzhandoupane.h"
#include "modules/diyichangzhandou/interface/tips.h"
#include "modules/juese/juese_m.h"

namespace {

constexpr float kPractiseBorder = 1200;  // x on the map: where jumping is taught, and the dummy's yard ends
constexpr double kDummyHp = 3000;
constexpr float kDummySpeed = 240;    // points a second, as fast as the hero
constexpr int kPatience = 30;         // blows, for who taps too slowly for a combo
constexpr int kAlwaysReacts = -1000;  // to a hit, by its `revise`: the hero would slide past one who resists

Character* leftmostMonster(Battlefield& field) {
  Character* leftmost = nullptr;
  for (Character* monster : field.chars().GetCurrentMonsters()) {
    if (monster == field.GetBoss()) continue;
    if (!leftmost || monster->getPosition().x < leftmost->getPosition().x) leftmost = monster;
  }
  return leftmost;
}

}  // namespace

void Lessons::teachMoving() {
  ShowTexture([this] {
    pane_.showTip(kMoveTip, [this] {
      pane_.ShowGoWarning();
      pane_.field().every(0, [this] {
        if (pane_.GetHero().getPosition().x <= kPractiseBorder) return false;
        teachJumping();
        return true;
      });
    });
  });
}

void Lessons::teachJumping() {
  pane_.HideGoWarning();
  pane_.SetLockScreen(kPractiseBorder);
  pane_.showTip(kJumpTip, [this] { pane_.showTip(kSprintTip, [this] { leadToPortal(); }); });
}

void Lessons::leadToPortal() {
  pane_.showTip(kPortalTip);
  pane_.ShowGoWarning();
  pane_.field().every(0, [this] {
    pane_.RefreshGo();
    return false;
  });
}

void Lessons::teachFighting() {
  Battlefield& field = pane_.field();
  dummy_ = leftmostMonster(field);
  if (!dummy_) return;
  dummy_->userdata->hp = kDummyHp;
  dummy_->userdata->revise = kAlwaysReacts;
  dummy_->setWalkSpeed(kDummySpeed);
  dummy_->abilities.setBase(enableAttack, false);  // its blows would swallow the player's taps
  pane_.SetLockScreen(0, kPractiseBorder);
  pane_.BattlePause();
  const auto aim = whileAlive(this, [this](const Press&) {
    if (dummy_) aimAtDummy();
  });
  field.joystick()->addListener(this, "attack", aim);  // or a skill
  field.every(0, [this] {
    if (dummy_) guide();
    return !dummy_;
  });
  field.AddListener(this, Event::EVENT_CHARACTER_HURT, [this](const HurtReport& hurt) { onHurt(hurt); });
  field.after(0.1, [this] {
    ShowWord("text4", [this] {
      pane_.BattleResume();
      tip_ = pane_.showTip(kComboTip);
      awaits_ = Awaits::combo;
    });
  });
}

// Whoever has run past the dummy, or holds the pad away from it, strikes it all the same.
void Lessons::guide() {
  constexpr int kBegins = 3;     // frames
  constexpr float kReach = 150;  // of every hero's skills
  constexpr int kChase = 700;    // milliseconds
  Character& hero = pane_.GetHero();
  if (hero.getActionState() == kActionStateAttack && hero.getCurrentFrame() < kBegins) faceDummy();
  if (awaits_ == Awaits::skill) hero.userdata->sp = hero.userdata->maxsp;  // for as many tries as it takes

  const bool isFar = std::abs(wayToDummy()) > kReach;
  if (awaits_ != Awaits::nothing && isFar && dummy_->behaviour.GetName() != BEHAVIOUR_TRACK)
    dummy_->behaviour.Start(BEHAVIOUR_TRACK, &hero, {.action_t = kChase});
}

// A skill begins at once where the hero looks, and the mage's spell a step ahead of her.
void Lessons::aimAtDummy() {
  constexpr float kStep = 30;
  const float x = pane_.GetHero().getPosition().x;
  if (awaits_ == Awaits::skill && std::abs(wayToDummy()) < kStep)
    dummy_->setPosition(x + (x < kPractiseBorder / 2 ? kStep : -kStep), dummy_->getPosition().y);
  faceDummy();
}

void Lessons::faceDummy() { pane_.GetHero().FlipDirection({wayToDummy(), 0}); }

float Lessons::wayToDummy() const { return dummy_->getPosition().x - pane_.GetHero().getPosition().x; }

void Lessons::onHurt(const HurtReport& hurt) {
  Character& hero = pane_.GetHero();
  if (hurt.attacker != &hero || hurt.target != dummy_) return;
  dummy_->userdata->hp = kDummyHp;
  if (awaits_ == Awaits::skill && hurt.attackType == TYPE_ATTACK_SKILL) {
    tip_->removeFromParent();
    lendSkills(false);
    pane_.field().after(0.01, [this] { finishDummy(); });
  } else if (awaits_ == Awaits::combo && (hero.getMovementID() == "attackfour" || ++blows_ >= kPatience)) {
    tip_->removeFromParent();
    lendSkills(true);
    tip_ = pane_.showTip(kSkillTip);
  }
}

void Lessons::finishDummy() {
  Character& dummy = *std::exchange(dummy_, nullptr);
  dummy.userdata->hp = 0;
  pane_.hud().SetMonsterHp({.target = &dummy, .attacker = &pane_.GetHero()});
  dummy.BeKill(&pane_.GetHero());
  pane_.ShowGoWarning();
  pane_.SetLockScreen(0);
  pane_.CreateMainCharHelper();
  pane_.showTip(kBossTip);
}

void Lessons::lendSkills(bool lends) {
  awaits_ = lends ? Awaits::skill : Awaits::nothing;
  for (auto& [id, skill] : roleModel->GetCurrentRole().skills) skill.enable = lends;
}

void Lessons::end() {
  if (awaits_ == Awaits::skill) lendSkills(false);
}
