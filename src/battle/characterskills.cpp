// A character's skills: what they are, whether it can cast them, and how they begin.
#include "battle/battlefield.h"
#include "battle/character.h"
#include "battle/inputstates.h"
#include "battle/skill/skillset.h"
#include "util/sound.h"
#include "zarn/log.h"

// Maps slots to action states, answers whether a slot can be cast, and starts the cast. Skill is
// the entry for a request: a hero's becomes a press for the input handler, while others go
// straight to StartSkill. Cooldowns live in the skill set, but cost, points and the enable flag
// come from userdata, so both must agree before a cast.
static constexpr int kSkillSlots = 4;

// Relies on the four skill states following each other in the enum: the first is slot 1, the one
// two further on is slot 3, and anything outside gives 0.
int Character::SwitchStateToNum(ActionState state) {
  const int slot = state - kActionStateSpecialSkill + 1;
  return slot >= 1 && slot <= kSkillSlots ? slot : 0;
}

ActionState Character::SwitchNumToState(int slot) {
  if (slot < 1 || slot > kSkillSlots) return kActionStateNone;
  return static_cast<ActionState>(kActionStateSpecialSkill + slot - 1);
}

void Character::SetSkillWithName(const std::string& name) { skill_ = SkillSet::newSkillWithName(name); }

SkillEntry* Character::GetSkillInfo(ActionState state) const {
  return skill_ ? skill_->getSkillInfo(state) : nullptr;
}

int Character::GetSkillNum() const { return skill_ ? static_cast<int>(skill_->size()) : 0; }

double Character::GetCDPercent(int slot) const {
  const SkillEntry* entry = GetSkillInfo(SwitchNumToState(slot));
  if (!entry || entry->cd <= 0) return 0;
  // The clock is in milliseconds and cd in seconds, so cd * 10 is one percent. With a cd of 8,
  // after 2000 ms, 100 - 2000 / 80 leaves 75.
  return std::max(0.0, 100 - static_cast<double>(field_.now() - entry->begin_t) / (entry->cd * 10));
}

bool Character::IsSkillEnoughCost(int slot) const {
  const Vo_Jineng_Class* skill = userdata->GetSkillByIndex(slot);
  return skill && skill->row->sp_cost <= userdata->sp;
}

bool Character::IsCanSkill(int slot) const {
  const SkillEntry* entry = GetSkillInfo(SwitchNumToState(slot));
  // The cost check must stay ahead of the last test, since it is what rules out a null skill.
  return entry && entry->isReady(field_.now()) && abilities[enableSkill] && IsSkillEnoughCost(slot) &&
         userdata->GetSkillByIndex(slot)->enable;
}

void Character::Skill(int slot) {
  if (disposed_ || !abilities[enableSkill] || !abilities[enableControl]) return;
  if (SwitchNumToState(slot) == kActionStateNone) return;
  // Odd slots press up and even ones down, together with the attack button.
  if (getType() == kChaHero)
    return PreEnter_Module::input(*this, {{0, slot % 2 ? 1.0F : -1.0F}, kTagButtonA});
  const ActionState state = getActionState();
  if (GetHp() > 0 && (state == kActionStateIdle || state == kActionStateWalk))
    StartSkill(SwitchNumToState(slot));
}

bool Character::StartSkill(ActionState state) {
  if (!skill_ || !abilities[enableSkill]) return false;
  const int slot = SwitchStateToNum(state);
  const Vo_Jineng_Class* skill = userdata->GetSkillByIndex(slot);
  if (!skill) {
    vellog("no skill info,id,level !!!!!!!!!!!!");
    return false;
  }
  if (!skill->enable) return false;
  const bool isMain = this == field_.GetHero();
  if (!IsSkillEnoughCost(slot)) {
    if (isMain) field_.Dispatch(Event::EVENT_CHARACTER_SP_NOT_ENOUGH);
    return false;
  }
  // Nothing is paid until the handler has accepted, so a refused cast costs no points.
  if (!skill_->Start(*this, state)) return false;

  sound->playEffect(userdata->GetSkillSoundId(slot));
  beginAction();
  const double cost = skill->row->sp_cost;
  userdata->sp -= cost;
  if (isMain) field_.Dispatch(Event::EVENT_CHARACTER_SKILL, {cost, this, skill->id, GetSkillInfo(state)->cd});
  return true;
}
