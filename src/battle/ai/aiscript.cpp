/*
 * Turns the rows of the "ai" table into complete scripts. The `read` functions fill the structs
 * and translate names through the tables at the top; some unknown names stop the loading, others
 * become values that match nothing. `wholeScripts` then lays each row's differences over the
 * script it is like and fills in durations. `aiScripts` gives out the finished table, into which
 * runners keep references.
 */
#include "battle/ai/aiscript.h"

#include <algorithm>

#include "data/tables.h"
#include "zarn/format.h"

namespace {

template <class T>
using Names = std::initializer_list<std::pair<std::string_view, T>>;

// Several names may share a selector. Those mapped to `nothing` select nobody, just as an unlisted
// name does, which becomes `unknown`.
constexpr Names<AiSelector> kSelectors = {{"", AiSelector::nothing},
                                          {"GetCurrentEnemy", AiSelector::nothing},
                                          {"GetMainChar", AiSelector::nothing},
                                          {"target", AiSelector::target},
                                          {"self", AiSelector::self},
                                          {"nearest", AiSelector::nearest},
                                          {"master", AiSelector::master},
                                          {"scene", AiSelector::scene},
                                          {"ourcamp", AiSelector::ourCamp},
                                          {"ourheros", AiSelector::ourCamp},
                                          {"enemycamp", AiSelector::enemyCamp},
                                          {"enemyheros", AiSelector::enemyCamp},
                                          {"mercenarys", AiSelector::ourMercenaries},
                                          {"mymercenarys", AiSelector::ourMercenaries},
                                          {"ourmercenarys", AiSelector::ourMercenaries},
                                          {"enemymercenarys", AiSelector::enemyMercenaries}};

// Similar names differ in meaning. "distance" concerns the nearest enemy and "dist" the selected
// character. At half strength "hpPercent" measures 50, but "spPercent" measures 0.5.
constexpr Names<AiProperty> kProperties = {{"distance", AiProperty::enemyDistance},
                                           {"masterDistance", AiProperty::masterDistance},
                                           {"enemies", AiProperty::enemies},
                                           {"monsterNum", AiProperty::monsterNum},
                                           {"dist", AiProperty::dist},
                                           {"hp", AiProperty::hp},
                                           {"sp", AiProperty::sp},
                                           {"hp%", AiProperty::wholeHpPercent},
                                           {"sp%", AiProperty::wholeSpPercent},
                                           {"hpPercent", AiProperty::hpPercent},
                                           {"spPercent", AiProperty::spFraction},
                                           {"currentDir", AiProperty::currentDir},
                                           {"posStatus", AiProperty::posStatus},
                                           {"heroType", AiProperty::heroType},
                                           {"attackType", AiProperty::attackType},
                                           {"inDangousRange", AiProperty::inDangousRange},
                                           {"message", AiProperty::message}};

constexpr Names<AiComparison> kComparisons = {{"<", AiComparison::less},     {"<=", AiComparison::atMost},
                                              {"=", AiComparison::equal},    {"!=", AiComparison::unequal},
                                              {">=", AiComparison::atLeast}, {">", AiComparison::greater}};

constexpr Names<AiCondition::Unit> kRanges = {{"attack", AiCondition::Unit::attackRange},
                                              {"warn", AiCondition::Unit::guardRange}};

template <class T>
std::optional<T> named(Names<T> names, std::string_view name) {
  // An empty result leaves it to the caller whether an unknown name is an error or gets a
  // substitute.
  const auto found = std::ranges::find(names, name, &std::pair<std::string_view, T>::first);
  return found == names.end() ? std::nullopt : std::optional(found->second);
}

// In milliseconds. Without one a behaviour lasts as long as the one before it.
std::optional<int> dataFormDuration(BehaviourKind kind) {
  // A duration of 0, as for a skill, is a given time and differs from having no entry.
  constexpr std::pair<BehaviourKind, int> kDurations[] = {
      {BEHAVIOUR_ATTACK, 800},     {BEHAVIOUR_CALL, 400},     {BEHAVIOUR_FLASHSHOW, 1000},
      {BEHAVIOUR_PATROL, 3000},    {BEHAVIOUR_TURN, 1500},    {BEHAVIOUR_FOLLOW, 3000},
      {BEHAVIOUR_GASP, 1000},      {BEHAVIOUR_JUMP, 400},     {BEHAVIOUR_SKILL, 0},
      {BEHAVIOUR_TIMESKILL, 2000}, {BEHAVIOUR_RUNAWAY, 3000}, {BEHAVIOUR_STOP, 400},
      {BEHAVIOUR_TRACK, 2000}};
  for (const auto& [each, duration] : kDurations)
    if (each == kind) return duration;
  return std::nullopt;
}

}  // namespace

// These differ from the data form: an attack lasts 4000 here and 800 there. The default branch
// makes sure that each kind gets a time.
int defaultDuration(BehaviourKind kind) {
  switch (kind) {
    case BEHAVIOUR_ATTACK:
      return 4000;
    case BEHAVIOUR_FOLLOW:
    case BEHAVIOUR_PATROL:
    case BEHAVIOUR_RUNAWAY:
      return 3000;
    case BEHAVIOUR_TRACK:
      return 2000;
    case BEHAVIOUR_STOP:
    case BEHAVIOUR_JUMP:
      return 400;
    default:
      return 1000;
  }
}

static void read(data::Cells& in, AiCondition& condition) {
  std::string name, comparison;
  in("subject", name);
  // A known property in the first place means that the condition has no subject, and
  // `condition.subject` stays empty. It then chooses no target.
  if (!named(kProperties, name)) {
    const std::string first = name;
    condition.subject = named(kSelectors, name).value_or(AiSelector::unknown);
    in("property", name);
    // A comparison in the property's place means that the subject was left out and the first name
    // was a misspelt property. Putting that name back makes the error below show the misspelt word
    // and not the comparison.
    if (named(kComparisons, name)) name = first;  // it was to be a property
  }
  const auto property = named(kProperties, name);
  if (!property) in.fail("has an unknown property: " + name);
  condition.property = *property;
  in("comparison", comparison);
  // Unlike an unknown property, an unknown comparison does not stop the loading. The condition
  // then fails for all values.
  condition.comparison = named(kComparisons, comparison).value_or(AiComparison::never);

  // A number is the limit itself; a text names one of the character's ranges, and `value` goes
  // unused.
  if (!in.isText("value")) {
    in("value", condition.value);
    return;
  }
  in("value", name);
  const auto range = named(kRanges, name);
  if (!range) in.fail("has an unknown value: " + name);
  condition.unit = *range;
}

static void read(data::Cells& in, AiEvent& event) {
  std::string behaviour, target;
  in("id", event.id)("when", event.when, {})("combo", event.combo, {})("target", target, "nearest");
  // Without a target the event aims at the nearest enemy, but a misspelt target selects nobody.
  event.target = named(kSelectors, target).value_or(AiSelector::unknown);
  // An event with a combo needs no behaviour, so the cells below are not even read for it.
  if (!event.combo.empty()) return;

  // The time stays empty when it is missing, so that `wholeScripts` can tell this from a given 0.
  in("do", behaviour)("pos", event.params.param, 1).maybe("time", event.params.action_t);
  in.maybe("range", event.params.range).maybe("direction", event.params.direction);
  const auto kind = behaviourNamed(behaviour);
  if (!kind) in.fail("has an unknown behaviour: " + behaviour);
  event.behaviour = *kind;
}

static void read(data::Cells& in, AiBound& bound) {
  in("id", bound.id)("weight", bound.weight);
  // The runner subtracts weights until its draw is used up, which needs weights of at least 1.
  if (bound.weight <= 0) in.fail("has no weight");
}

static void read(data::Cells& in, AiGroup& group) {
  in("id", group.id)("when", group.when, {})("weight", group.weight, 1)("bound_event", group.bound_event);
  if (group.weight <= 0) in.fail("has no weight");
}

static void read(data::Cells& in, AiScript& script) {
  std::string form;
  in("id", script.id)("like", script.like, 0)("without", script.without, {})("form", form, "script");
  // `force` stays empty when the cell is missing, which keeps the rules of the base script. An
  // empty list in the cell removes them.
  in("log", script.log, "")("events", script.events, {})("weight", script.weight, {})
      .maybe("force", script.force);
  in("actions", script.actions, {})("action_first", script.action_first, {});
  script.dataForm = form == "data";
}

// The pointer leads into `events` and holds only as long as that vector is not changed.
const AiEvent* AiScript::event(int event_id) const {
  const auto found = std::ranges::find(events, event_id, &AiEvent::id);
  return found == events.end() ? nullptr : &*found;
}

// Replaces the entries that have the same ids, and appends the others.
template <class Entry>
static void overlay(std::vector<Entry>& entries, const std::vector<Entry>& changes) {
  for (const Entry& change : changes) {
    // Replaced entries keep their place. Ids 1, 2, 3 with changes 2 and 5 give 1, the new 2, 3, 5.
    const auto old = std::ranges::find(entries, change.id, &Entry::id);
    (old == entries.end() ? entries.emplace_back() : *old) = change;
  }
}

// The base script comes in as a copy and stays as it was. The log name and the form remain those
// of the base, whatever the row says.
static AiScript withDifferences(AiScript script, const AiScript& differences) {
  script.id = differences.id;
  // Removal comes before the overlay, so a row can drop an event and still bring its own with the
  // same id, which then goes to the end.
  std::erase_if(script.events, [&](const AiEvent& event) {
    return std::ranges::find(differences.without, event.id) != differences.without.end();
  });
  overlay(script.events, differences.events);
  overlay(script.weight, differences.weight);
  if (differences.force) script.force = differences.force;
  // The action lists are replaced whole, not merged. An empty list keeps that of the base.
  if (!differences.actions.empty()) script.actions = differences.actions;
  if (!differences.action_first.empty()) script.action_first = differences.action_first;
  return script;
}

static std::vector<AiScript> wholeScripts() {
  std::vector<AiScript> scripts;
  for (const AiScript& row : data::tables->get<AiScript>("ai")) {
    // Only finished scripts are searched, so a base must stand earlier in the table. Since it is
    // already whole, a row may be like a row that is itself like another.
    const auto base = std::ranges::find(scripts, row.like, &AiScript::id);
    if (row.like && base == scripts.end())
      throw data::BadCell(zarn::format("ai %d: is like %d, which does not come before it", row.id, row.like));
    AiScript script = row.like ? withDifferences(*base, row) : row;
    // Inherited events already have the durations of their base, so mostly new ones are filled in
    // here. In the data form a time of 0 counts as missing; elsewhere a given 0 stays.
    for (AiEvent& event : script.events) {
      std::optional<int>& time = event.params.action_t;
      if (script.dataForm && time.value_or(0) == 0) time = dataFormDuration(event.behaviour);
      if (!script.dataForm && !time) time = defaultDuration(event.behaviour);
    }
    scripts.push_back(std::move(script));
  }
  return scripts;
}

const data::Table<AiScript>& aiScripts() { return data::tables->made("ai_whole", wholeScripts); }
