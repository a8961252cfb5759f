/*
 * Makes enchanting stones from rewards, and lets the player sell them or spend them on worn
 * equipment. The properties of a stone are settled when it is given: its prefix decides how many
 * attributes are drawn and how strong they are. Enchanting takes the stone out of the bag and, on
 * success, copies these properties to the piece without drawing them again. The prefix also sets
 * the chance of success and the gold that makes it certain.
 */
#include <equip.pb.h>

#include <array>
#include <vector>

#include "config/codes.h"
#include "config/status.h"
#include "data/equip.h"
#include "engine/log.h"
#include "engine/random.h"
#include "equipment.h"
#include "formula/blacksmith.h"
#include "formula/price.h"
#include "game.h"
#include "money.h"
#include "weighted.h"

namespace {

constexpr int kSumsRow = 1000;  // of enchanting_stone_attr: the only row that is no attribute
constexpr int kByChance = 1, kForCertain = 2;

// By prefix: how many attributes a stone has, and the least of its strength in percent.
constexpr struct Make {
  std::size_t attributes;
  int strength;
} kMakes[formula::top_prefix] = {{1, 50}, {2, 60}, {3, 70}, {3, 85}, {4, 90}};
// Added to the least strength for the upper end of the draw: a stone of prefix 2 is drawn between
// 60 and 70.
constexpr int kStrengthSpread = 10;

auto& stonesOf(Player& player) { return *player.get<pb::equip::onGetEnchStoneList>().mutable_stone_list(); }

// Different ones, each as likely as its weight says; 0 fills the rest.
std::array<int, 4> drawAttributes(std::size_t count) {
  // A copy, because drawn rows are removed from it so that no attribute comes twice. The row of
  // sums goes before the first draw, or it could be picked as an attribute. `count` may be at most
  // 4 and must not exceed the rows that remain.
  std::vector<data::EnchantAttrRow> left = data::enchanting_stone_attr().rows();
  std::erase_if(left, [](const auto& row) { return row.id == kSumsRow; });
  std::array<int, 4> drawn{};
  for (std::size_t place = 0; place < count; ++place) {
    const std::size_t index = pickIndex(left, &data::EnchantAttrRow::appear_weight);
    drawn.at(place) = left[index].id;
    left.erase(left.begin() + static_cast<std::ptrdiff_t>(index));
  }
  return drawn;
}

// The id of the reward is the level of the stone. Prefix and quality are raised to at least 1
// where the reward has less, which also keeps the index into kMakes valid.
void giveStone(Player& player, const data::Reward& reward) {
  if (!data::enchanting_base().find(reward.id))
    return logLine("there is no enchanting stone " + std::to_string(reward.id));
  const int prefix = std::clamp(reward.prefix, 1, formula::top_prefix);
  const Make& make = kMakes[prefix - 1];
  for (int made = 0; made < reward.cnt; ++made) {
    auto& stone = addToBag(stonesOf(player));
    // Drawn inside the loop, so several stones of one reward differ in attributes and strength.
    const auto [one, two, three, four] = drawAttributes(make.attributes);
    stone.set_level(reward.id);
    stone.set_prefix(prefix);
    stone.set_quality(std::max(reward.quality, 1));
    stone.set_attr_one(one);
    stone.set_attr_two(two);
    stone.set_attr_three(three);
    stone.set_attr_four(four);
    stone.set_enchanting_rand((*chance)(make.strength, make.strength + kStrengthSpread));
  }
}

// The stone is used up whether or not it takes effect. Gold is paid just for the certain way; the
// other one depends on the ratio for the prefix of the stone.
pb::equip::OnEquipEnchanting enchant(Player& player, const pb::equip::EquipEnchanting& request) {
  need(request.ench_type() == kByChance || request.ench_type() == kForCertain, status::PARAM_WRONG);
  pb::Equip& piece = wornPiece(player, request.equip_id());
  const auto stone = takeFromBag(stonesOf(player), request.stone_id());
  need(stone.has_value(), status::NOT_ENOUGH_METERIAL);
  const bool certain = request.ench_type() == kForCertain;
  if (certain) pay(player, "gold", formula::sure_enchant_cost(stone->prefix()));

  pb::equip::OnEquipEnchanting reply;
  reply.set_id(stone->id());
  // A certain enchantment skips the draw altogether.
  reply.set_code(certain || (*chance)(100) <= formula::enchant_ratio(stone->prefix())
                     ? enchant_code::enchanted
                     : enchant_code::stoneLost);
  // The piece has not been touched up to here, so after a failure it keeps the enchantment it had.
  if (reply.code() == enchant_code::stoneLost) return reply;
  // Replaces an earlier enchantment completely. The zeros count too: a stone with two attributes
  // clears the third and fourth that an older stone left on the piece.
  piece.set_ench_stone_level(stone->level());
  piece.set_ench_stone_prefix(stone->prefix());
  piece.set_ench_stone_quality(stone->quality());
  piece.set_attr_one(stone->attr_one());
  piece.set_attr_two(stone->attr_two());
  piece.set_attr_three(stone->attr_three());
  piece.set_attr_four(stone->attr_four());
  piece.set_enchanting_rand(stone->enchanting_rand());
  return reply;
}

// Stones that are not in the bag are skipped and missing from the reply. The stone is taken out
// before the silver is given, so a repeated id brings nothing more.
pb::equip::onSellEnchStone sell(Player& player, const pb::equip::sellEnchStone& request) {
  pb::equip::onSellEnchStone reply;
  for (const auto& offer : request.ench_stone_list()) {
    const auto stone = takeFromBag(stonesOf(player), offer.stone_id());
    if (!stone) continue;
    give(player, "silver",
         static_cast<std::int64_t>(formula::sell_ench_stone(stone->level(), stone->prefix())));
    *reply.add_ench_stone_list() = offer;
  }
  return reply;
}

}  // namespace

void serveEnchanting() {
  // Both reward names lead to the same handler, so either may be used in a table.
  game->rewardHandlers["enchanting"] = game->rewardHandlers["enchant_stone"] = giveStone;
  game->answer<pb::equip::EquipEnchanting>(enchant);
  game->answer<pb::equip::sellEnchStone>(sell);
  game->answer<pb::equip::getEnchStoneList>([](Player& player, const pb::equip::getEnchStoneList&) {
    return player.get<pb::equip::onGetEnchStoneList>();
  });
  game->answer<pb::equip::checkEnch>(
      [](Player& player, const pb::equip::checkEnch& seen) { markSeen(stonesOf(player), seen.id()); });
}
