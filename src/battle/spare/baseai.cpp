/*
 * Drives a monster by a few chances drawn on every run. A run first drops a target that is out of
 * view, then either chases and casts at the one it has, or wanders and looks for the hero. All
 * records share one state with their BaseAi, so startAI, endAI and a newly named hero reach every
 * monster at once. Waits and cooldowns count runs, not seconds.
 */
#include "battle/spare/baseai.h"

#include <cmath>

#include "battle/inputstates.h"
#include "engine/random.h"

namespace {

// `chances` in `last` + 1.
bool happens(int chances, int last) { return (*chance)(0, last) < chances; }

}  // namespace

class BaseAi::Record : public Brain {
 public:
  // The spot where the monster stands now becomes its home, and it must outlive the record, which
  // keeps a plain reference.
  Record(Character& monster, std::shared_ptr<const Shared> shared, const Ranges& ranges)
      : myself_(monster), shared_(std::move(shared)), ranges_(ranges), home_(monster.getPosition().x) {}

  void Run() override {
    if (!shared_->m_isStart) return;
    if (myself_.getName() == "monster_2001") return attackAtRandom();
    if (target_ && !sees(*target_.lock())) target_ = nullptr;
    if (target_) {
      chase(*target_.lock());
      cast(*target_.lock());
    } else {
      wander();
      // Noticing takes 2 chances in 101 per run, so a hero in view is usually spotted only after
      // some dozens of runs.
      if (happens(2, 100) && shared_->TargetHero && sees(*shared_->TargetHero.lock()))
        target_ = shared_->TargetHero;
    }
  }

 private:
  float toward(float x) const { return x - myself_.getPosition().x; }
  Point directionTo(float x) const { return {toward(x) < 0 ? -1.0F : 1.0F, 0}; }

  bool sees(const Character& other) const {
    const Point apart = other.getPosition() - myself_.getPosition();
    return std::abs(apart.x) <= ranges_.viewRange && std::abs(apart.y) <= ranges_.viewRange;
  }

  void wander() {
    constexpr float kArrived = 15, kRoam = 150;
    if (!movex_) {
      if (!happens(2, 100)) return;
      // Measured from home and not from the present spot, so that repeated walks don't carry the
      // monster away.
      movex_ = home_ + static_cast<float>((*chance)(-kRoam, kRoam));
      myself_.Walk(directionTo(*movex_));
    } else if (toward(*movex_) * myself_.facing() <= kArrived) {
      movex_.reset();
      // Only a walk or run is ended, so that any other action which has begun meanwhile isn't cut
      // off.
      const ActionState state = myself_.getActionState();
      if (state == kActionStateWalk || state == kActionStateRun) myself_.Idle();
    }
  }

  void chase(const Character& target) {
    constexpr int kRunsBesideTheDead = 60;
    // Set to 60, this skips 59 runs, and the 60th goes on below.
    if (waiting_ > 0 && --waiting_ > 0) return;
    const float x = target.getPosition().x;
    // Only the distance across counts. The walk is ordered again on each run, so it follows a
    // moving target.
    if (std::abs(toward(x)) > ranges_.attackRange) return myself_.Walk(directionTo(x));
    if (!happens(2, 200)) return;
    if (target.getActionState() == kActionStateDead) {
      myself_.Idle();
      waiting_ = kRunsBesideTheDead;
      return;
    }
    myself_.FlipDirection(directionTo(x));
    myself_.Attack({});
  }

  void cast(Character& target) {
    constexpr int kCooldownRuns = 30;
    // The cooldown runs down only while there is a target, as Run calls this only then.
    if (myself_.GetSkillNum() == 0 || (skillCD_ > 0 && --skillCD_ > 0)) return;
    const float x = target.getPosition().x;
    // At or beyond the range nothing is cast, so the default skillRange of 0 means never.
    if (std::abs(toward(x)) >= ranges_.skillRange || !happens(5, 200)) return;
    // A second draw on top of the first: 5/201 times 3/201 is about one run in 2700.
    if (myself_.getName() == "monster_1016" && !happens(3, 200)) return;
    if (target.getActionState() == kActionStateDead) return;
    myself_.FlipDirection(directionTo(x));
    // The target has to be set before the skill starts, so that the skill can find it.
    myself_.SetSkillTarget(&target);
    myself_.Skill((*chance)(myself_.GetSkillNum()));
    skillCD_ = kCooldownRuns;
  }

  void attackAtRandom() {
    if (myself_.getActionState() == kActionStateIdle && happens(2, 200))
      PreEnter_Module::BossSkillFunc(myself_);
  }

  Character& myself_;
  std::shared_ptr<const Shared> shared_;
  Ranges ranges_;
  float home_;
  Weak<Character> target_;
  std::optional<float> movex_;     // where it wanders to
  int waiting_ = 0, skillCD_ = 0;  // runs
};

void BaseAi::newOneMonsterAI(Character& monster, Character& hero, const Ranges& ranges) {
  // Replaces the hero for all monsters, but one that is already chasing keeps its target until it
  // loses sight of it.
  shared_->TargetHero = hero.weak();
  monster.SetAI(std::make_shared<Record>(monster, shared_, ranges));
}
