#include "inhabitants.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "config/rules.h"
#include "data/equip.h"
#include "data/gem.h"
#include "data/mercenary.h"
#include "data/tables.h"
#include "data/territory.h"
#include "defence.h"
#include "engine/clock.h"
#include "engine/random.h"
#include "formula/blacksmith.h"
#include "formula/mercenary.h"
#include "formula/price.h"
#include "game.h"
#include "hero.h"
#include "mercenary.h"

static void read(data::Cells& in, InhabitantRow& row) {
  in("id", row.id)("hero", row.hero)("level", row.level)("zeal", row.zeal)("score", row.score);
  in("away", row.away)("nick", row.nick);
}

const data::Table<InhabitantRow>& inhabitant_list() {
  return data::tables->get<InhabitantRow>("inhabitant_list");
}

namespace {

constexpr int kTopLevel = 80, kTopGem = 7, kTopQuality = 4;
constexpr int kTeamAndGuard = 3;          // cards
constexpr int kSecondsToSave = 6 * 3600;  // in which he makes up for a raid

// Gives each inhabitant a random generator of his own, so that making one leaves all other random results as
// they are.
class OwnChance {
 public:
  explicit OwnChance(int seed) : common_(std::exchange(*chance, Random(seed))) {}
  ~OwnChance() { *chance = common_; }

 private:
  Random common_;
};

// How far he has come on a scale that ends at `top`.
int grade(const InhabitantRow& row, int top) {
  return (top * row.level * row.zeal + kTopLevel * 50) / (kTopLevel * 100);
}

// The highest level of a building that a castle allows; 0 for none.
int highestLevel(const std::string& building, int castle) {
  int highest = 0;
  for (const auto& level : data::manor_levels(building)) {
    if (level.town_level <= castle) highest = level.id;
  }
  return data::manor_base().find(building)->town_level <= castle ? highest : 0;
}

// Coins that pay ten times for a mercenary such as players of that level hire for a raid: a simple one at
// first, later a dear one who gains stars. A raid takes a quarter of them, so it is worth the fee even when
// no more than the boxes is won.
std::int64_t usualCoins(int level) {
  constexpr int kFees = 10, kLeastFactor = 120, kMostFactor = 400;
  const double stars = std::pow(level / 40.0, 3);
  const int factor = std::clamp(20 * (level - 11), kLeastFactor, kMostFactor);
  return std::llround(kFees * formula::mercenary_battle_fee(factor, level, 0) * (1 + stars * stars / 5));
}

// Fills his repositories. After a long enough rest he has also rebuilt his fortress, so those that a saved
// game holds follow changes of the design.
void recover(Player& player, std::int64_t seconds) {
  if (!player.isInhabitant()) return;
  auto& manor = player.manor();
  const auto roomIn = [](const char* name, const pb::manor::Update::Store& repository) -> std::int64_t {
    const auto* level = data::manor_levels(name).find(repository.level());
    return level ? level->capacity : 0;
  };
  const auto save = [seconds](pb::manor::Update::Store& repository, std::int64_t usual, std::int64_t room) {
    const std::int64_t most = std::min(usual, room);
    const std::int64_t saved = std::min(most, repository.store() + most * seconds / kSecondsToSave);
    repository.set_store(std::clamp(repository.store(), saved, room));
  };
  auto &coins = *manor.mutable_silver_repository(), &stones = *manor.mutable_jewel_repository(),
       &essence = *manor.mutable_element_repository();
  // Whatever else he neglects, he has room for his coins.
  coins.set_level(highestLevel("silver_repository", player.castleLevel()));
  save(coins, usualCoins(player.role().hero().level()), roomIn("silver_repository", coins));
  const std::int64_t roomForStones = roomIn("jewel_repository", stones);
  save(stones, roomForStones / 48, roomForStones);
  const std::int64_t roomForEssence = roomIn("element_repository", essence);
  save(essence, roomForEssence / 40, roomForEssence);
  if (seconds >= kSecondsToSave) setFortress(player, designFortress(player.castleLevel(), player.id));
}

void buildTerritory(Player& player, const InhabitantRow& row) {
  int castle = 1;
  for (const auto& level : data::manor_levels("town")) {
    if (level.role_level <= row.level) castle = level.id;
  }
  const auto eagerLevel = [&](const char* name) {
    return (highestLevel(name, castle) * row.zeal + 99) / 100;
  };
  auto& manor = player.manor();
  manor.mutable_town()->set_level(castle);
  manor.mutable_smithy()->set_level(highestLevel("smithy", castle));
  manor.mutable_training()->set_level(highestLevel("training", castle));
  manor.mutable_jewel_repository()->set_level(eagerLevel("jewel_repository"));
  manor.mutable_element_repository()->set_level(eagerLevel("element_repository"));
  recover(player, kSecondsToSave);
}

void forge(pb::Equip& piece, const InhabitantRow& row) {
  const data::EquipRow& kind = *data::base_equip().find(piece.id());
  piece.set_level(std::max(1, row.level * row.zeal / 100 - (*chance)(0, 2)));
  piece.set_prefix(std::clamp(grade(row, formula::top_prefix) + (*chance)(0, 1), 1, formula::top_prefix));
  piece.set_quality(std::max(1, grade(row, kTopQuality)));
  while (piece.quality() > 1 && data::nth(kind.info, piece.quality())->next_lv > piece.level())
    piece.set_quality(piece.quality() - 1);

  const int gem_level = grade(row, kTopGem) - (*chance)(0, 1);
  for (const auto& gem : data::gem()) {
    if (gem.pos != kind.type || gem.level != gem_level) continue;
    auto& hole = *piece.add_holes();
    hole.set_pos(gem.hole);
    hole.set_gem_id(gem.id);
  }
}

void train(pb::Hero& hero, const InhabitantRow& row) {
  hero.set_level(row.level);
  for (pb::Skill& skill : *hero.mutable_skills()) skill.set_level(std::max(1, row.level * row.zeal / 100));
  for (pb::Equip& piece : *hero.mutable_equips()) forge(piece, row);
}

// Two cards for the team, and a third that guards the fortress.
void hire(Player& player, const InhabitantRow& row) {
  const int quality = std::min(1 + grade(row, kTopQuality), kTopQuality);
  std::vector<int> kinds;
  for (const auto& kind : data::mercenary_all_base()) {
    if (!kind.is_material && kind.quality == quality) kinds.push_back(kind.id);
  }
  std::vector<int> uids;
  while (uids.size() < kTeamAndGuard) {
    const auto kind = kinds.begin() + (*chance)(static_cast<double>(kinds.size())) - 1;
    pb::Mercenary card = drawCard(*kind);
    kinds.erase(kind);
    card.set_star(grade(row, formula::kTopCardStar));
    card.set_exp(formula::card_star_exp(card.star()));
    uids.push_back(giveCard(player, card).id());
  }
  if (player.castleLevel() >= kFirstMercenaryCastle) player.role().set_mercenary_first_id(uids[0]);
  if (player.castleLevel() >= kSecondMercenaryCastle) player.role().set_mercenary_second_id(uids[1]);
  player.role().set_mercenary_dispatch_id(uids[2]);
}

}  // namespace

std::shared_ptr<Player> makeInhabitant(GameServer& server, const InhabitantRow& row) {
  const OwnChance own(row.id);
  auto player = std::make_shared<Player>(server, "", row.id);
  player->seen = gameClock->seconds();
  fillNewPlayer(*player, row.nick, row.hero);
  player->role().set_guide(0);
  player->mirrored().mutable_plunder()->set_score(row.score);
  train(*player->role().mutable_hero(), row);
  buildTerritory(*player, row);
  hire(*player, row);
  game->applyAfterChange(*player);
  player->isResting = true;
  return player;
}

void serveInhabitants() { game->onElapsed(recover); }
