/*
 * Turns a step into questions to the screens and collects their answers as boxes to point at.
 * sendProbes empties targets_, then asks the one question that the step's way gives, or one for
 * each distinct answer of its elements. ask registers a listener the first time an answer is
 * wanted, enters an empty target and sends the probe; the listener overwrites that entry by way of
 * makeTarget. The result is copied out right after the probes, so it holds only the answers given
 * while notify runs.
 */
#include "modules/yindao/probes.h"

#include <algorithm>
#include <optional>
#include <ranges>

#include "zarn/facade.h"

using namespace GEvent;

namespace {

// How the box of an answer is changed.
struct Adjustment {
  zarn::Event<GuideComponentInfo> answer;
  Point shift = {};
  Point anchor = {};  // the share of the size by which the screen places the widget
  Size growth = {};
  std::optional<float> x = {}, y = {}, width = {}, height = {};  // instead of the answer's
};

constexpr Point kFeet{0.5F, 0}, kSunk{0, -10};

constexpr Adjustment kAdjustments[] = {
    {ON_GEVENT_MANOR_TOWN, kSunk, kFeet},
    {ON_GEVENT_MANOR_SILVER, kSunk, kFeet},
    {ON_GEVENT_MANOR_JEWEL, kSunk, kFeet},
    {ON_GEVENT_MANOR_TRAIN, kSunk, kFeet},
    {ON_GEVENT_MANOR_STRENGTHE, kSunk, kFeet},
    {ON_GEVENT_MANOR_HEROALTAR, kSunk, kFeet},
    {.answer = ON_GEVENT_WORLD_MAP_COPY, .anchor = {0.5F, 0.5F}},
    {.answer = ON_GEVENT_MANOR_ACTIVITY, .growth = {6, 3}},
    {ON_GEVENT_DEFENSE_BOX, {-15, 0}},
    {.answer = ON_GEVENT_DEFENSE_BULIDING_CARD, .shift = {175, 105}, .growth = {-10, -10}},
    {ON_GEVENT_DEFENSE_BEAST_CARD, {23, 35}},
    {.answer = ON_GEVENT_DEFENSE_BEAST_TAB_BTN, .shift = {15, 0}, .growth = {-30, 0}},
    {.answer = ON_GEVENT_SKILL_OP_DESC, .shift = {380, 225}, .width = 180, .height = 60},
    {.answer = ON_GEVENT_ADV_RESULT_DESC, .shift = {0, 210}, .height = 160},
    {.answer = ON_GEVENT_COPY_EVALUATE_REWARD, .y = 0},
    {.answer = ON_GEVENT_GIANT_CONDITION_DOWN, .growth = {0, -165}, .x = 0, .y = 0},
    {.answer = ON_GEVENT_GIANT_CONDITION_UP, .x = 0, .y = 0},
    {ON_GEVENT_COPY_DEPLOY_MER_BTN, {150, 30}},
};

constexpr std::pair<std::string_view, ProbeEvent> kBuildingProbes[] = {
    {"Castle", GEVENT_MANOR_TOWN},          {"JewelMiner", GEVENT_MANOR_JEWEL},
    {"GoldMiner", GEVENT_MANOR_SILVER},     {"Skill", GEVENT_MANOR_TRAIN},
    {"Strengthen", GEVENT_MANOR_STRENGTHE}, {"HeroAltar", GEVENT_MANOR_HEROALTAR}};

// The question of a step that has its target by its way, and not by its elements.
std::optional<ProbeEvent> probeOfWay(const data::GuideRow& step) {
  // Comes before the look at the elements, so this way has its one question even when the step
  // lists elements; the ways below count only without them.
  if (step.way == data::kGuideBeastTab) return GEVENT_DEFENSE_BEAST_TAB_BTN;
  if (!step.animation.empty()) return {};
  if (step.way == data::kGuidePanToCopy) return GEVENT_WORLD_MAP_COPY;
  for (const auto& [building, probe] : kBuildingProbes)
    if (step.way == data::kGuidePanToBuilding && building == step.struct_) return probe;
  return {};
}

}  // namespace

GuideTarget makeTarget(std::string_view answer, const GuideComponentInfo& info) {
  GuideTarget target{info.container, {info.x, info.y, info.width, info.height}, info.inEyes};
  const auto* change =
      std::ranges::find(kAdjustments, answer, [](const Adjustment& one) { return one.answer.name.text; });
  if (change == std::end(kAdjustments)) return target;
  // A fixed value replaces the whole sum, shift or growth included. With kSunk and kFeet, an
  // answer at 100, 200 of size 80 by 60 gets x = 100 - 0.5 * 80 = 60 and y = 200 - 10 = 190, and
  // keeps its size.
  target.box = {change->x.value_or(info.x + change->shift.x - change->anchor.x * info.width),
                change->y.value_or(info.y + change->shift.y - change->anchor.y * info.height),
                change->width.value_or(info.width + change->growth.width),
                change->height.value_or(info.height + change->growth.height)};
  return target;
}

// The listeners hold the address of this object and must not outlive it.
Probes::~Probes() { appFacade->removeObservers(this); }

GuideTargets Probes::sendProbes(const data::GuideRow& step) {
  targets_.clear();
  if (const auto probe = probeOfWay(step)) {
    ask(probe->name.text, probe->answer.name.text, step.param);
    return targets_;
  }
  // Goes from the last element to the first and skips an answer that is asked for already, so of
  // two elements with the same answer the later in the list puts the question.
  for (const int id : step.animation | std::views::reverse) {
    const data::GuideResourceRow* element = data::guide_resource().find(id);
    if (element && !element->event.empty() && !targets_.contains(element->on_event))
      ask(element->event, element->on_event, step.param);
  }
  return targets_;
}

// Some probes are answered by two screens; the one that is closed must not undo the other's answer.
void Probes::ask(std::string_view probe, std::string_view answer, const std::string& param) {
  // The listener refers to the name inside the set. Set nodes stay in place when others are added,
  // but a name must not be erased while its listener is registered.
  if (const auto [name, isNew] = heard_.emplace(answer); isNew) {
    const auto keep = [this, &name = *name](const GuideComponentInfo& info) {
      if (info.container) targets_[name] = makeTarget(name, info);
    };
    appFacade->registerObserver({*name}, this, zarn::listener<GuideComponentInfo>(keep));
  }
  targets_.emplace(answer, GuideTarget{});
  notify(zarn::Event<GuideProbe>(probe), {param});
}
