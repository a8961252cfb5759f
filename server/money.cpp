/*
 * Counts, takes and gives what a player owns, under the names that costs and rewards use. One
 * table lists for each currency where its amounts lie in the player's snapshot, and Purse reaches
 * them by reflection, so another currency stored there needs just a new entry. pay checks the sum
 * of the purses before it takes from them, while give adds to the first. A reward of another type
 * goes to the handler registered for it in game->rewardHandlers.
 */
#include "money.h"

#include <algorithm>
#include <map>
#include <vector>

#include "config/status.h"
#include "data/hero.h"
#include "data/token.h"
#include "engine/log.h"
#include "game.h"
#include "zarn/text.h"

using google::protobuf::FieldDescriptor;
using google::protobuf::Message;

namespace {

struct Currency {
  // Paths in the player's snapshot. It is spent from the first on, and earned into the first.
  std::vector<std::string> purses;
  // The status with which pay refuses.
  int shortage = 0;
};

// Built at the first call. Callers use at, which throws for a name that isn't listed.
const std::map<std::string, Currency>& currencies() {
  static const std::map<std::string, Currency> all{
      {"gold", {{"role.gold"}, status::NOT_ENOUGH_GOLD}},
      {"silver", {{"manor.town.silver", "manor.silver_repository.store"}, status::NOT_ENOUGH_SILVER}},
      {"jewel", {{"manor.town.jewel", "manor.jewel_repository.store"}, status::NOT_ENOUGH_JEWEL}},
      {"element", {{"manor.element_repository.store"}, status::NOT_ENOUGH_ELEMENT}},
      {"military_exploit", {{"role.military_exploit"}, status::NOT_ENOUGH_EXPLOIT}},
      {"energy", {{"role.energy"}, status::NOT_ENOUGH_ENERGY}},
      {"mine", {{"manor.silver_mineral.store"}, status::FAIL}},  // coins that wait in the gold mine
      {"exp", {{"role.hero.exp"}, status::FAIL}},
  };
  return all;
}

// A number somewhere inside a message.
class Purse {
 public:
  // Each name but the last is opened as a message. For "manor.town.silver" the loop steps into
  // manor, then town, and leaves field_ at silver. Every name must exist in its message.
  Purse(Player& player, const std::string& path) : message_(&player.mirrored()) {
    for (const auto& name : zarn::split(path, ".")) {
      if (field_) message_ = message_->GetReflection()->MutableMessage(message_, field_);
      field_ = message_->GetDescriptor()->FindFieldByName(name);
    }
  }

  std::int64_t get() const {
    const auto* reflection = message_->GetReflection();
    return isLong() ? reflection->GetInt64(*message_, field_) : reflection->GetInt32(*message_, field_);
  }
  void add(std::int64_t amount) {
    const auto* reflection = message_->GetReflection();
    const std::int64_t now = get() + amount;
    if (isLong()) {
      reflection->SetInt64(message_, field_, now);
    } else {
      reflection->SetInt32(message_, field_, static_cast<std::int32_t>(now));
    }
  }

 private:
  // Whatever isn't an int64 is handled as an int32, so a path must end in a field of one of these
  // two types.
  bool isLong() const { return field_->cpp_type() == FieldDescriptor::CPPTYPE_INT64; }

  Message* message_;
  const FieldDescriptor* field_ = nullptr;
};

// Experience counts within a level, and each rise uses up that level's share. If levels 5 and 6
// ask for 100 and 150, 270 at level 5 becomes 170 at level 6 and 20 at level 7.
void riseInLevel(pb::Hero& hero) {
  for (const auto* level = data::level_upgrade().find(hero.level()); level && hero.exp() >= level->exp;
       level = data::level_upgrade().find(hero.level())) {
    // At the last level the hero stays put and keeps the experience.
    if (!data::level_upgrade().find(hero.level() + 1)) return;
    hero.set_exp(hero.exp() - level->exp);
    hero.set_level(hero.level() + 1);
  }
}

}  // namespace

std::int64_t wealth(Player& player, const std::string& currency) {
  std::int64_t sum = 0;
  for (const auto& path : currencies().at(currency).purses) sum += Purse(player, path).get();
  return sum;
}

void pay(Player& player, const std::string& currency, std::int64_t amount) {
  const auto& [purses, shortage] = currencies().at(currency);
  need(amount >= 0 && wealth(player, currency) >= amount, shortage);
  // Observers run before anything is taken, so they still see the old amounts.
  for (const auto& observer : game->onPaid) observer(player, currency, amount);
  for (const auto& path : purses) {
    Purse purse(player, path);
    // With 80 in the first purse and 50 in the second, a price of 100 takes 80 and then 20.
    const std::int64_t part = std::min(amount, purse.get());
    purse.add(-part);
    amount -= part;
  }
}

void give(Player& player, const std::string& currency, std::int64_t amount) {
  Purse(player, currencies().at(currency).purses[0]).add(amount);
  if (currency == "exp") riseInLevel(*player.role().mutable_hero());
}

void give(Player& player, const data::Reward& reward) {
  // A token stands for another type of reward, which goes through this function again with the
  // same count.
  if (const auto* token = reward.type == "token" ? data::token_base().find(reward.id) : nullptr)
    return give(player, data::Reward{.type = token->type, .cnt = reward.cnt});
  if (currencies().contains(reward.type)) return give(player, reward.type, reward.cnt);
  const auto giver = game->rewardHandlers.find(reward.type);
  // A type that nobody handles is logged and dropped, and the other rewards of a list are still
  // given.
  if (giver == game->rewardHandlers.end()) return logLine("no rule gives " + reward.type);
  giver->second(player, reward);
  // Currencies have returned above, so these observers hear only of rewards that a handler gave.
  for (const auto& observer : game->onGiven) observer(player, reward);
}

void give(Player& player, const std::vector<data::Reward>& rewards) {
  for (const data::Reward& reward : rewards) give(player, reward);
}

pb::Reward toWire(const data::Reward& reward) {
  pb::Reward told;
  told.set_type(reward.type);
  told.set_id(reward.id);
  told.set_cnt(reward.cnt);
  // Quality and prefix stay unset in the message when they are 0.
  if (reward.quality) told.set_quality(reward.quality);
  if (reward.prefix) told.set_prefix(reward.prefix);
  return told;
}
