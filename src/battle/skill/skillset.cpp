/*
 * Holds the skills of one character and runs their handlers. Names are resolved once, while an
 * entry is built, so a wrong one throws there and not in the middle of a fight. Start runs the
 * first handler of an entry, and update then runs the one of whichever entry fits the caster's
 * action state.
 */
#include "battle/skill/skillset.h"

#include <algorithm>

#include "battle/battlefield.h"
#include "battle/character.h"
#include "battle/skill/handlers.h"
#include "battle/skill/pattern.h"
#include "zarn/error.h"

static SkillFunc handlerNamed(const std::string& name) {
  if (name.empty()) return {};
  const auto handler = findSkillHandler(name);
  if (!handler) throw zarn::Error("no skill handler is called " + name);
  return handler->func;
}

void SkillFunc::operator()(Character& caster, SkillEntry& entry) const {
  if (function) return function(caster, entry);
  if (pattern) spawnPattern(*pattern, caster, entry);
}

SkillEntry::SkillEntry(const data::SkillEntryRow& config)
    : row(&config),
      cd(config.cd),
      startFunc(handlerNamed(config.startFunc)),
      frameFunc(handlerNamed(config.frameFunc)),
      updateFunc(handlerNamed(config.updateFunc)) {}

std::unique_ptr<SkillSet> SkillSet::newSkillWithName(const std::string& name) {
  const data::SkillSetRow* config = data::getSkillConfig(name);
  return config ? std::make_unique<SkillSet>(*config) : nullptr;
}

SkillSet::SkillSet(const data::SkillSetRow& config) {
  // Static, because the entry of the sprint keeps a pointer to this row.
  static const data::SkillEntryRow plain;
  if (config.sprint_cd) entries_[0].emplace(plain).cd = *config.sprint_cd;
  // at() throws for an id outside the five slots. A second row with the same id replaces the
  // first.
  for (const data::SkillEntryRow& row : config.entries) entries_.at(row.id).emplace(row);
}

SkillEntry* SkillSet::getSkillInfo(ActionState state) {
  const int slot = Character::SwitchStateToNum(state);
  // Slot 0 belongs to the sprint alone; any other state that maps to 0 gets no entry.
  if (slot == 0 && state != kActionStateSprint) return nullptr;
  auto& entry = entries_[slot];
  return entry ? &*entry : nullptr;
}

int SkillSet::size() const {
  return static_cast<int>(
      std::ranges::count_if(entries_, [](const auto& entry) { return entry.has_value(); }));
}

void SkillSet::setCooldowns(double seconds) {
  for (auto& entry : entries_) {
    if (entry) entry->cd = seconds;
  }
}

bool SkillSet::Start(Character& caster, ActionState state) {
  SkillEntry* entry = getSkillInfo(state);
  const std::int64_t now = caster.field().now();
  // With a cooldown of 2 seconds, a start at 10000 is still refused at 12000 and allowed at 12001.
  if (!entry || !entry->isReady(now)) return false;
  entry->begin_t = now;
  // Set before the start handler runs, since handlers such as SkillHeroStartFastMove find their
  // entry by this state.
  caster.setActionState(state);
  if (!entry->row->ActionStr.empty()) caster.playAnimationWithStr(entry->row->ActionStr.front());
  entry->startFunc(caster, *entry);
  return true;
}

void SkillSet::update(Character& caster) {
  if (SkillEntry* entry = getSkillInfo(caster.getActionState())) entry->updateFunc(caster, *entry);
}
