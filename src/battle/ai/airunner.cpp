/*
 * Plays an AI script for one character. A decision collects the groups that apply, draws one by
 * weight, collects its eligible events, draws one of those and starts its behaviour. Combos and
 * the action sequence stretch over several runs, so their progress is kept between calls of `Run`.
 * Runs in which the character waits or is busy decide nothing.
 */
#include "battle/ai/airunner.h"

#include "battle/ai/aiconditions.h"
#include "battle/battlefield.h"
#include "engine/random.h"
#include "zarn/error.h"
#include "zarn/format.h"
#include "zarn/log.h"

namespace {

constexpr std::int64_t kArenaStall = 6000;  // milliseconds in which a hero has started nothing
constexpr int kStrikeEvent = 208;           // of the heroes' scripts

const AiScript& scriptOf(int id) {
  const AiScript* script = aiScripts().find(id);
  if (!script) throw zarn::Error(zarn::format("there is no AI script %d", id));
  return *script;
}

// One entry at random, in proportion to the weights; null when there is none.
template <class Entry, class Weight>
const Entry* pickWeighted(const std::vector<Entry>& entries, Weight weightOf) {
  if (entries.empty()) return nullptr;
  int sum = 0;
  for (const Entry& entry : entries) sum += std::invoke(weightOf, entry);
  // Weights are subtracted until the draw is used up. With weights 1 and 3, a draw of 1 ends at
  // the first entry, and 2, 3 or 4 at the second.
  int draw = (*chance)(sum);
  for (const Entry& entry : entries) {
    draw -= std::invoke(weightOf, entry);
    if (draw <= 0) return &entry;
  }
  return nullptr;
}

}  // namespace

AiRunner::AiRunner(Character& character, const AiScript& script) : self_(character), script_(script) {}
AiRunner::AiRunner(Character& character, int ai_id) : AiRunner(character, scriptOf(ai_id)) {}

void AiRunner::Run() {
  // The stall is counted from the first run, not from the start of the clock.
  if (lastStart_ == 0) lastStart_ = self_.field().now();
  // Skipped runs are counted down even while the character is busy.
  if (free_frame_ > 0) {
    --free_frame_;
    return;
  }
  if (self_.behaviour.isBusy()) return;
  if (playsCombo_) return playComboStep();
  decide();
  breakArenaStall();
}

void AiRunner::ResetAction() {
  sequenceStep_ = 0;
  firstPass_ = true;
}

std::vector<const AiGroup*> AiRunner::applyingGroups() const {
  // A force rule that applies shuts out the weight groups. Being alone, it is drawn whatever its
  // weight.
  if (script_.force)
    for (const AiGroup& rule : *script_.force)
      if (testConditions(self_, rule.when).holds) return {&rule};
  std::vector<const AiGroup*> groups;
  for (const AiGroup& group : script_.weight)
    if (testConditions(self_, group.when).holds) groups.push_back(&group);
  return groups;
}

std::vector<AiRunner::Candidate> AiRunner::candidates(const AiGroup& group) const {
  std::vector<Candidate> found;
  for (const auto [id, weight] : group.bound_event) {
    // The sequence step is a candidate unchecked; its event's conditions are tested when it is
    // played. Ids without an event are dropped, and their weight with them.
    if (id == AiBound::kSequenceStep) {
      found.push_back({id, weight});
    } else if (const AiEvent* event = script_.event(id)) {
      const AiVerdict verdict = testConditions(self_, event->when, event->target);
      if (verdict.holds) found.push_back({id, weight, verdict.found});
    }
  }
  return found;
}

void AiRunner::decide() {
  if (!script_.force) vellog("items.force is nill");
  const auto groups = applyingGroups();
  // The drawn pointers point into `groups` and `events`, which must stay alive until the event is
  // played.
  const auto* group = pickWeighted(groups, &AiGroup::weight);
  if (!group) return;
  const auto events = candidates(**group);
  const Candidate* chosen = pickWeighted(events, &Candidate::weight);
  if (!chosen) return;
  if (chosen->id == AiBound::kSequenceStep) return playSequenceStep();
  play(*script_.event(chosen->id), chosen->target);
}

// A combo of two events takes three of these steps: two play, and the third only clears the flag.
// An event whose conditions fail still uses up its step.
void AiRunner::playComboStep() {
  playsCombo_ = !combo_.empty();
  if (!playsCombo_) return;
  const int id = combo_.front();
  combo_ = combo_.subspan(1);
  playIfEligible(id);
}

void AiRunner::playSequenceStep() {
  const auto& sequence = firstPass_ && !script_.action_first.empty() ? script_.action_first : script_.actions;
  if (sequence.empty()) return;
  const int id = sequence[sequenceStep_];
  // The step moves on before the event is tested, so an ineligible event is passed over and not
  // retried. With two first actions and three regular ones the order is f1, f2, a1, a2, a3, a1.
  if (++sequenceStep_ == sequence.size()) {
    sequenceStep_ = 0;
    firstPass_ = false;
  }
  playIfEligible(id);
}

void AiRunner::playIfEligible(int event_id) {
  const AiEvent* event = script_.event(event_id);
  if (!event) return;
  if (const AiVerdict verdict = testConditions(self_, event->when, event->target); verdict.holds)
    play(*event, verdict.found);
}

void AiRunner::play(const AiEvent& event, Character* found) {
  if (!script_.log.empty()) vellog("%s == event %d", script_.log, event.id);
  // A combo starts no behaviour here and leaves `lastStart_` alone. Inside another combo it
  // replaces what was left of that one.
  if (!event.combo.empty()) {
    combo_ = event.combo;
    playsCombo_ = true;
    return;
  }
  lastStart_ = self_.field().now();
  self_.behaviour.Start(event.behaviour, found ? found : selectTarget(self_, event.target), event.params);
}

// Most heroes' scripts start nothing at close quarters, and the arena has neither a time limit nor an exit.
void AiRunner::breakArenaStall() {
  const Battlefield& field = self_.field();
  const Character* rival = field.GetEnemyArena();
  if (!rival || (&self_ != rival && &self_ != field.GetHero())) return;
  // If the decision just started a behaviour, the difference is 0. The strike must still meet its
  // own conditions; if it fails, later decisions try it again.
  if (field.now() - lastStart_ >= kArenaStall) playIfEligible(kStrikeEvent);
}
