/*
 * Checks how cards are drawn, how they gain stars by using up other cards, and how they and the
 * equipment open the stages of the awakening. `give` hands the player a card and returns its id,
 * which `rise` then sends as the main card or as a material. The tests set levels and equipment
 * directly and let a request decide.
 */
#include "mercenary.h"

#include <set>

#include "data/gem.h"
#include "data/giant.h"
#include "data/mercenary.h"
#include "rules.h"

using testing::ElementsAre;

namespace {

// The rules of cards, and of the awakening that they help to reach.
struct CardRules : Rules {
  int give(int kind, int star = 0) {
    pb::Mercenary card = drawCard(kind);
    card.set_star(star);
    return giveCard(*player, card).id();
  }

  int rise(int uid, const std::vector<int>& materials) {
    return ask("mercenary.upStar", Json{{"id", uid}, {"material_id", materials}}.dump());
  }
};

TEST_F(CardRules, ADrawnCardHasATalentOfAnotherTypeForEachQuality) {
  for (const auto& kind : data::mercenary_all_base()) {
    const pb::Mercenary card = drawCard(kind.id);
    std::set<int> types;
    // An id of 0 is an empty slot. Two talents of one type would collapse in the set and leave the
    // count below the quality.
    for (const int id : {card.talent_one(), card.talent_two(), card.talent_three(), card.talent_four()})
      if (id != 0) types.insert(data::mercenary_talent().find(id)->type);
    EXPECT_EQ(std::ssize(types), kind.is_material ? 0 : kind.quality) << kind.id;
    // Accepts 75 to 100 times the base value, with 0.5 for rounding: a base of 10 allows 749.5 to
    // 1000.5.
    EXPECT_NEAR(card.attack_aptitude(), kind.attack_aptitude * 87.5, kind.attack_aptitude * 12.5 + 0.5)
        << kind.id;
  }
}

TEST_F(CardRules, AStarUpUsesUpItsMaterialsOrNothing) {
  player->manor().mutable_advance_institute()->set_level(3);
  const int five = give(1007, 5), six = give(1007, 6), top = give(1007, 10), inTeam = give(1001),
            starCard = give(1040), green = give(1001, 2);
  player->role().set_mercenary_first_id(inTeam);

  const struct {
    int main;
    std::vector<int> materials;
    int code;
  } refused[] = {{six, {green}, status::ADVANCE_INSTITUTE_LEVEL_LOW},
                 {top, {green}, 2},
                 {starCard, {green}, status::PARAM_WRONG},
                 {five, {green, five}, status::PARAM_WRONG},
                 {five, {}, status::NOT_ENOUGH_METERIAL},
                 {five, {green, green}, status::NOT_ENOUGH_METERIAL},
                 {five, {green, inTeam}, status::NOT_ENOUGH_METERIAL}};
  // The rows share their cards, so a refusal that had already used up `green` would make the
  // successful rise below fail.
  for (const auto& one : refused)
    EXPECT_EQ(rise(one.main, one.materials), one.code) << testing::PrintToString(one.materials);

  const int power = findCard(*player, five)->power();
  ASSERT_EQ(rise(five, {green, starCard}), status::SUCCESS);
  EXPECT_EQ(findCard(*player, five)->exp(), 17678 + 776 + 17700);
  EXPECT_EQ(findCard(*player, five)->star(), 6);
  EXPECT_GT(findCard(*player, five)->power(), power);
  EXPECT_FALSE(findCard(*player, green));
  // `green` was given last and had the highest id. A new id counted from the cards that remain
  // would be the same one again.
  EXPECT_GT(give(1001), green);
}

TEST_F(CardRules, MaterialsThatTheTopStarDoesNotNeedAreKept) {
  player->manor().mutable_advance_institute()->set_level(7);
  const int card = give(1007, 9), enough = give(1040), left = give(1040);
  // From here the first card of kind 1040 is enough for ten stars, so the second must survive.
  findCard(*player, card)->set_exp(99000);
  ASSERT_EQ(rise(card, {enough, left}), status::SUCCESS);
  EXPECT_EQ(findCard(*player, card)->star(), 10);
  EXPECT_FALSE(findCard(*player, enough));
  EXPECT_TRUE(findCard(*player, left));
}

TEST_F(CardRules, EveryStageOfTheAwakeningCanBeReached) {
  const auto tryStage = [this] { return ask("giant.Upgrade", "{}"); };
  EXPECT_EQ(tryStage(), status::NOT_FIT_CONDITION);

  give(1035, 10);
  for (auto& piece : *player->role().mutable_hero()->mutable_equips()) {
    piece.set_quality(4);
    piece.set_level(70);
    piece.set_ench_stone_level(10);
    piece.add_holes()->set_gem_id(std::ranges::find(data::gem(), 6, &data::GemRow::level)->id);
  }
  // The pieces were edited directly; the empty change makes the game judge the hero anew.
  game->change([] {});
  EXPECT_THAT(player->role().hero().giant_evaluate(), ElementsAre(1005, 2005, 3005, 4005, 5005));

  for (int star = 0; star < 5; ++star) {
    EXPECT_EQ(tryStage(), status::NOT_ENOUGH_METERIAL);
    const auto& material = data::giant_base().find(star)->material;
    // Removes the one shred left from the stage before, so that the count is exact: if a stage
    // takes 20, then 21 are given and 1 remains.
    player->giant().clear_giant_shred();
    pb::Stack& shreds = *player->giant().add_giant_shred();
    shreds.set_id(material.id);
    shreds.set_count(material.num + 1);
    ASSERT_EQ(tryStage(), status::SUCCESS) << star;
    EXPECT_EQ(player->giant().giant_shred(0).count(), 1);
  }
  EXPECT_EQ(player->giant().star(), 5);
  EXPECT_EQ(tryStage(), status::IN_MAX_LEVEL);
}

}  // namespace
