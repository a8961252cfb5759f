/*
 * Gives, strengthens, advances and sells equipment. Pieces lie in two places: those in the bag
 * have an id of their own and name their kind in `equip_id`, while those the hero wears are found
 * by their kind. Rewards enter the bag with freshly drawn factors, from where a piece can be sold
 * or used up to advance a worn one of the same kind. Strengthening and advancing change the worn
 * piece in place, through the reference from wornPiece(), which gems and enchanting use as well.
 * serveEquip() also registers those two.
 */
#include <equip.pb.h>

#include <cmath>

#include "config/status.h"
#include "data/equip.h"
#include "engine/log.h"
#include "engine/random.h"
#include "equipment.h"
#include "formula/blacksmith.h"
#include "formula/price.h"
#include "game.h"
#include "money.h"

namespace {

// Percent of strengthenings that bring one level more than was paid for, and two more.
constexpr int kSomeLuck = 10, kMuchLuck = 3;

// The bag is stored as the very message that answers OpenEquipList, so that request needs no
// conversion.
auto& bagOf(Player& player) { return *player.get<pb::equip::OnOpenEquipList>().mutable_all_bag_equip(); }

// An unknown kind and a quality that the kind does not have are refused with the same status.
const data::EquipQuality& qualityOf(int equip_id, int quality) {
  const data::EquipRow* row = data::base_equip().find(equip_id);
  const data::EquipQuality* found = row ? data::nth(row->info, quality) : nullptr;
  need(found, status::NOT_EXIST_EQUIPID);
  return *found;
}

// For a worn piece or one of the bag, by its prefix.
template <class Piece>
void drawFactors(Piece& piece) {
  // Rounds to two decimals: 1.2345 becomes 123.45, then 123, then 1.23. Every call draws anew, so
  // the five factors of a piece differ from each other.
  const auto draw = [&] { return std::round(formula::make_factor(piece.prefix(), (*chance)()) * 100) / 100; };
  piece.set_normal_attack_rand(draw());
  piece.set_normal_defence_rand(draw());
  piece.set_skill_attack_rand(draw());
  piece.set_skill_defence_rand(draw());
  piece.set_hp_rand(draw());
}

// The reward is first turned into the kind for this hero, which supplies id, quality and prefix;
// the number of pieces still comes from the reward itself. An unknown kind is logged and nothing
// is given.
void giveEquip(Player& player, const data::Reward& reward) {
  const data::Reward kind = reward.forHero(player.role().hero().id());
  const data::EquipRow* row = data::base_equip().find(kind.id);
  if (!row) return logLine("there is no equipment " + std::to_string(kind.id));
  for (int made = 0; made < reward.cnt; ++made) {
    auto& piece = addToBag(bagOf(player));
    piece.set_equip_id(kind.id);
    piece.set_strengthen_lv(1);
    // Quality and prefix are forced into their ranges, so a reward that names none still makes a
    // valid piece. The row must have at least one quality, as the upper bound may not lie below 1.
    piece.set_quality(std::clamp(kind.quality, 1, static_cast<int>(row->info.size())));
    piece.set_prefix(std::clamp(kind.prefix, 1, formula::top_prefix));
    drawFactors(piece);
  }
}

// One draw decides both cases: up to 3 brings two extra levels, 4 to 13 brings one, and anything
// higher none. The smaller range has to be tested first, because the second test includes it.
int drawLuck() {
  const int draw = (*chance)(100);
  if (draw <= kMuchLuck) return 2;
  return draw <= kMuchLuck + kSomeLuck ? 1 : 0;
}

pb::equip::OnUpgradeEquip strengthen(Player& player, const pb::equip::UpgradeEquip& request) {
  pb::Equip& piece = wornPiece(player, request.equip_id());
  // The level of the smithy sets the cap, so a piece at the cap can grow again once the smithy
  // does.
  const int room = formula::level_cap("smithy", player.manor().smithy().level()) - piece.level();
  need(room > 0, status::IN_MAX_LEVEL);
  pay(player, "silver",
      formula::strengthen_cost(piece.level(), qualityOf(piece.id(), piece.quality()).coefficient));
  // The paid level takes one of the free ones, and luck may fill just the rest. With room for 2
  // levels, a luck of 2 is cut to 1 and the piece ends exactly at the cap.
  const int luck = std::min(drawLuck(), room - 1);
  piece.set_level(piece.level() + 1 + luck);
  pb::equip::OnUpgradeEquip reply;
  // Reports the extra levels alone, without the one that was paid for.
  reply.set_up_level(luck);
  return reply;
}

// The worn piece takes over quality and prefix of the other one. It keeps its level, its gems and its
// enchantment.
pb::equip::OnDegreeUp advance(Player& player, const pb::equip::DegreeUp& request) {
  pb::Equip& piece = wornPiece(player, request.self_equip_id());
  const auto material = takeFromBag(bagOf(player), request.target_id());
  need(material && material->equip_id() == piece.id(), status::NOT_EXIST_EQUIPID);
  // Looked up for the quality of the material, so the required level and the cost are those of the
  // quality to be reached, not of the present one.
  const data::EquipQuality& quality = qualityOf(piece.id(), material->quality());
  need(formula::advances(piece.quality(), material->quality()) && piece.level() >= quality.next_lv,
       status::NOT_FIT_CONDITION);
  pay(player, "silver", formula::advance_cost(quality.coefficient));
  piece.set_quality(material->quality());
  piece.set_prefix(material->prefix());
  // The factors were drawn for the prefix of the material, so they move along with it instead of
  // being drawn again.
  piece.set_normal_attack_rand(material->normal_attack_rand());
  piece.set_normal_defence_rand(material->normal_defence_rand());
  piece.set_skill_attack_rand(material->skill_attack_rand());
  piece.set_skill_defence_rand(material->skill_defence_rand());
  piece.set_hp_rand(material->hp_rand());
  pb::equip::OnDegreeUp reply;
  reply.set_code(material->id());
  return reply;
}

// An id that is not in the bag is passed over and left out of the success list. Since a sold piece
// leaves the bag at once, an id listed twice is paid for once.
pb::equip::OnSellEquip sell(Player& player, const pb::equip::SellEquip& request) {
  pb::equip::OnSellEquip reply;
  for (const auto& offer : request.sell_equip_list()) {
    const auto piece = takeFromBag(bagOf(player), offer.equip_id());
    if (!piece) continue;
    give(player, "silver",
         static_cast<std::int64_t>(formula::role_sell_equip(piece->quality(), piece->prefix())));
    *reply.add_operate_success_list() = offer;
  }
  return reply;
}

// How far the pieces and the skills of a player in a named state have come.
constexpr struct Progress {
  std::string_view state;
  int level, quality, prefix, skills;
} kProgress[] = {{"midgame", 25, 2, 2, 20}, {"veteran", 55, 3, 3, 55}};

// States that are not in the table change nothing here. The factors are redrawn after the prefix
// is set, as they depend on it.
void enterState(Player& player, const std::string& state) {
  const auto* progress = std::ranges::find(kProgress, state, &Progress::state);
  if (progress == std::end(kProgress)) return;
  pb::Hero& hero = *player.role().mutable_hero();
  for (pb::Skill& skill : *hero.mutable_skills()) skill.set_level(progress->skills);
  for (pb::Equip& piece : *hero.mutable_equips()) {
    piece.set_level(progress->level);
    piece.set_quality(progress->quality);
    piece.set_prefix(progress->prefix);
    drawFactors(piece);
  }
}

}  // namespace

// The reference points into the hero of the player, so changes made through it need no saving
// back. `equip_id` is the kind of the piece, not an id from the bag.
pb::Equip& wornPiece(Player& player, int equip_id) {
  auto& worn = *player.role().mutable_hero()->mutable_equips();
  const auto piece = std::ranges::find(worn, equip_id, &pb::Equip::id);
  need(piece != worn.end(), status::NOT_EXIST_EQUIPID);
  return *piece;
}

void serveEquip() {
  game->rewardHandlers["equip"] = giveEquip;
  game->onState.emplace_back(enterState);
  game->answer<pb::equip::UpgradeEquip>(strengthen);
  game->answer<pb::equip::DegreeUp>(advance);
  game->answer<pb::equip::SellEquip>(sell);
  game->answer<pb::equip::OpenEquipList>([](Player& player, const pb::equip::OpenEquipList&) {
    return player.get<pb::equip::OnOpenEquipList>();
  });
  game->answer<pb::equip::Checkequip>(
      [](Player& player, const pb::equip::Checkequip& seen) { markSeen(bagOf(player), seen.id()); });
  serveGems();
  serveEnchanting();
}
