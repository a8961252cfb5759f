// Upgrades of buildings, and the researches of the two institutes.
#include <algorithm>

#include "config/status.h"
#include "data/territory.h"
#include "data/vip.h"
#include "game.h"
#include "manor.h"
#include "money.h"

using google::protobuf::FieldDescriptor;
using google::protobuf::Message;
using Techs = google::protobuf::RepeatedPtrField<pb::Tech>;

namespace {

// A building's name in manor_base doubles as the name of its field in pb::manor::Update, so a new
// row needs a field spelled the same way. For any other name this gives null, which the reflection
// calls in get and set can't take.
const FieldDescriptor* partNamed(const std::string& building) {
  return pb::manor::Update::descriptor()->FindFieldByName(building);
}

// The stored level stays as it is while remain counts down, and only finish raises it. That is why
// nextLevel gives the same row at start, where it is charged, and at cancel, where it is refunded.
class BuildingUpgrade : public manor::Work {
 public:
  BuildingUpgrade(Player& player, const std::string& name) : player_(player), name_(name) {}

  int remain() const override { return std::max(0, get("remain")); }
  void setRemain(int seconds) override { set("remain", seconds); }

  void start() override {
    // At the top level there is no next row, so this refuses before anything is checked or
    // charged.
    const data::ManorLevel& next = nextLevel();
    need(player_.castleLevel() >= next.town_level, status::TOWN_LEVEL_LOW);
    need(player_.role().hero().level() >= next.role_level, status::NOT_ENOUGH_ROLE_LEVEL);
    // The queue must be empty here, and order refuses while remain is above 0, so that production
    // and an upgrade of the factory don't overlap.
    need(name_ != "magic_factory" || player_.manor().magic_factory().products().empty(),
         status::IN_UPGRADING);
    holdActionPoint(player_);
    pay(player_, "silver", next.silver);
    pay(player_, "jewel", next.jewel);
    const data::VipRow* vip = data::vip_base().find(player_.role().vip().level());
    // The VIP row's town_time is a cut in percent: 3600 seconds with a town_time of 10 become
    // 3240. Without a row for the VIP level the full time counts.
    setRemain(next.time - next.time * (vip ? vip->town_time : 0) / 100);
  }

  void finish() override {
    const int level = get("level") + 1;
    set("level", level);
    stop();
    // Not nextLevel: the level has already been raised, so that would look one level too far and
    // refuse at the top.
    const data::ManorLevel* reached = data::manor_levels(name_).find(level);
    if (reached && name_ == "magic_factory") unlockMagic(reached->unlock);
  }

  void cancel() override {
    // Half the price comes back: 500 silver paid returns 250.
    give(player_, "silver", nextLevel().silver / 2);
    give(player_, "jewel", nextLevel().jewel / 2);
    stop();
  }

 private:
  int get(const char* field) const {
    // Reading a part that isn't set gives the defaults of its type and adds nothing to the
    // player's state, whereas MutableMessage in set creates the part.
    const Message& part = pb::manor::Update::GetReflection()->GetMessage(player_.manor(), partNamed(name_));
    return part.GetReflection()->GetInt32(part, part.GetDescriptor()->FindFieldByName(field));
  }

  void set(const char* field, int value) {
    Message* part = pb::manor::Update::GetReflection()->MutableMessage(&player_.manor(), partNamed(name_));
    part->GetReflection()->SetInt32(part, part->GetDescriptor()->FindFieldByName(field), value);
  }

  const data::ManorLevel& nextLevel() const {
    const data::ManorLevel* next = data::manor_levels(name_).find(get("level") + 1);
    need(next, status::NOT_EXIST_LEVEL);
    return *next;
  }

  void stop() {
    setRemain(0);
    releaseActionPoint(player_);
  }

  void unlockMagic(int id) {
    // An id that the player already has is skipped, so that magics holds one entry per id and
    // ownMagic finds the right count.
    if (std::ranges::count(player_.role().magics(), id, &pb::role::Update::Magic::id) == 0)
      player_.role().add_magics()->set_id(id);
  }

  Player& player_;
  std::string name_;
};

// An institute researches one tech at a time, and needs no action point for it.
class Research : public manor::Work {
 public:
  // Keeps the id and not an entry, because a tech that was never begun may have none in the list.
  Research(Player& player, Techs& techs, int id) : player_(player), techs_(techs), id_(id) {}

  int remain() const override { return std::max(0, now().remain()); }
  void setRemain(int seconds) override { tech().set_remain(seconds); }

  void start() override {
    const data::TechCost cost = nextCost();
    need(player_.castleLevel() >= cost.town_level, status::TOWN_LEVEL_LOW);
    // Looks only at this institute's list, so the other institute may research at the same time.
    need(std::ranges::none_of(techs_, [](const pb::Tech& other) { return other.remain() > 0; }),
         status::NOT_ALLOW_MULTI_UPGRADE);
    pay(player_, "jewel", cost.jewel);
    setRemain(cost.time);
  }

  void finish() override {
    tech().set_level(now().level() + 1);
    setRemain(0);
  }

  void cancel() override {
    give(player_, "jewel", nextCost().jewel / 2);
    setRemain(0);
  }

 private:
  // Reads without adding an entry, so that listing every tech leaves the player's state unchanged.
  // An unknown tech shows the default level and time.
  const pb::Tech& now() const {
    const auto known = std::ranges::find(techs_, id_, &pb::Tech::id);
    return known == techs_.end() ? pb::Tech::default_instance() : *known;
  }

  // For writing: a missing entry is added at level 0 first.
  pb::Tech& tech() {
    const auto known = std::ranges::find(techs_, id_, &pb::Tech::id);
    if (known != techs_.end()) return *known;
    pb::Tech& added = *techs_.Add();
    added.set_id(id_);
    added.set_level(0);
    return added;
  }

  data::TechCost nextCost() const {
    const auto cost = data::tech_cost(id_, now().level() + 1);
    if (!cost) throw Refusal(status::NOT_EXIST_LEVEL);
    return *cost;
  }

  Player& player_;
  Techs& techs_;
  int id_;
};

}  // namespace

void holdActionPoint(Player& player) {
  // cur_activity counts the points still free, not those in use, so holding one lowers it.
  const int free = player.role().cur_activity();
  need(free > 0, status::NOT_ENOUGH_ACTIVITY);
  player.role().set_cur_activity(free - 1);
}

void releaseActionPoint(Player& player) {
  pb::role::Update& role = player.role();
  // Capped at the maximum: with 3 of 3 free, a release leaves 3.
  role.set_cur_activity(std::min(role.cur_activity() + 1, role.max_activity()));
}

std::unique_ptr<manor::Work> manor::upgradeOrResearch(Player& player, const std::string& name, int sub_id) {
  const data::ManorRow* building = data::manor_base().find(name);
  if (!building) return nullptr;
  // A row without children is a building, and sub_id is ignored for it. A row with children is an
  // institute, and sub_id picks one of its techs.
  if (building->child.size() == 0) return std::make_unique<BuildingUpgrade>(player, name);
  need(building->child.find(sub_id), status::NOT_EXIST_TECHID);
  Techs* techs = name == "military_institute" ? player.manor().mutable_military_institute()
                                              : player.manor().mutable_plunder_institute();
  return std::make_unique<Research>(player, *techs, sub_id);
}

// Idle works are listed too, and remain tells which of them run. They hold references into the
// player, so the list must not outlive him.
void manor::addUpgradesAndResearches(Player& player, Works& works) {
  for (const data::ManorRow& building : data::manor_base()) {
    if (building.child.size() == 0) works.push_back(upgradeOrResearch(player, building.id, 0));
    for (const data::TechRow& tech : building.child)
      works.push_back(upgradeOrResearch(player, building.id, tech.id));
  }
}
