/*
 * Checks the copies that the game ships: their rows, the boxes and star rewards that pay for them,
 * the monsters, and the icons on the world map. The fixture builds the tables anew for each test,
 * and the tests look rows up by id and compare them with literals, so a deliberate change of the
 * data needs the same change here. The ids tie the tables together: a copy names its box and the
 * copy before it, and an icon carries the id of its copy.
 */
#include "data/copy.h"

#include "data/chapter.h"
#include "data/copy_box.h"
#include "data/monster.h"
#include "data/world_map.h"
#include "shipped.h"

using CopyTest = Shipped;

// Six fields become one string, so that one comparison checks them all and a failure prints them
// together. Type equip, id 101, cnt 1, quality 1, prefix 1 and rate 120 give "equip101 x1 q1 p1
// r120".
static std::string text(const data::Reward& card) {
  return card.type + std::to_string(card.id) + " x" + std::to_string(card.cnt) + " q" +
         std::to_string(card.quality) + " p" + std::to_string(card.prefix) + " r" + std::to_string(card.rate);
}

// In these cases the thousands of the id go with the kind: 1 normal, 2 elite, 3 devil, 4 reward, 5
// random. The exception is 7001, a normal copy with chapter 0. A pre of 0 stands where no copy is
// named, while 2004 names 1016, a copy of another kind.
TEST_F(CopyTest, ACopyFollowsItsKindAndChapter) {
  const struct {
    int id, chapter, type, level, exp, point, energy, box, pre;
    std::size_t maps;
  } cases[] = {
      {1001, 1, data::kNormalCopy, 1, 20, 100, 5, 1000, 0, 2},
      {1002, 1, data::kNormalCopy, 1, 20, 105, 5, 1001, 0, 2},
      {1003, 1, data::kNormalCopy, 2, 20, 110, 5, 1002, 0, 3},
      {1144, 12, data::kNormalCopy, 80, 700, 1090, 15, 1143, 0, 3},
      {2004, 2, data::kEliteCopy, 13, 64, 350, 16, 2003, 1016, 2},
      {2036, 12, data::kEliteCopy, 80, 1400, 2180, 30, 2035, 1144, 3},
      {3001, 1, data::kDevilCopy, 13, 60, 465, 15, 3000, 1012, 3},
      {4012, 12, data::kRewardCopy, 80, 3500, 5450, 30, 4011, 1144, 1},
      {5005, 1, data::kRandomCopy, 9, 0, 0, 0, 0, 0, 1},
      {5121, 12, data::kRandomCopy, 80, 0, 0, 0, 0, 0, 1},
      {7001, 0, data::kNormalCopy, 1, 0, 0, 1, 0, 0, 2},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.id);
    const data::CopyRow* copy = data::copy_config().find(c.id);
    // A missing row has to end the test here, because the checks below read through the pointer.
    ASSERT_TRUE(copy);
    EXPECT_EQ(copy->chapter_id, c.chapter);
    EXPECT_EQ(copy->copy_type, c.type);
    EXPECT_EQ(copy->open_level, c.level);
    EXPECT_EQ(copy->reward_exp, c.exp);
    EXPECT_EQ(copy->reward_point, c.point);
    EXPECT_EQ(copy->energy_cost, c.energy);
    EXPECT_EQ(copy->reward_free, c.box);
    EXPECT_EQ(copy->pre_id, c.pre);
    EXPECT_EQ(copy->map.size(), c.maps);
  }
  EXPECT_EQ(data::copy_config().size(), 234u);
  EXPECT_EQ(data::copy_config().find(1003)->map.at(2).name, "1003_3");
  EXPECT_EQ(data::copy_config().find(1002)->normalCardCnt.at(1).cards, 3);
  EXPECT_TRUE(data::copy_config().find(1001)->normalCardCnt.empty());
  EXPECT_EQ(data::potionLimit(5005, 1), 0);
  EXPECT_EQ(data::potionLimit(5005, 4), 3);  // the tables tell of the first three
}

TEST_F(CopyTest, BoxesAndStarsPayByChapter) {
  // Box ids run one behind copy ids: box 1002 is the reward_free of copy 1003, the third, hence
  // the name.
  const data::CopyBoxRow& third = *data::copy_box().find(1002);
  EXPECT_EQ(text(third.normalCards.at(0)), "equip101 x1 q1 p1 r120");
  EXPECT_EQ(text(third.normalCards.at(2)), "token1001 x136 q0 p0 r70");
  EXPECT_EQ(text(third.normalCards.at(3)), "token1003 x122 q0 p0 r70");
  EXPECT_EQ(text(third.specialCards.at(1)), "equip102 x1 q1 p2 r10");

  // Further copies of the first chapter hold better pieces, each class's own weapon, and gems.
  const data::CopyBoxRow& fourth = *data::copy_box().find(1003);
  // forHero() picks the piece for one class out of a reward, so the same card can give another id
  // for another hero.
  EXPECT_EQ(text(fourth.normalCards.at(0).forHero(1002)), "equip107 x1 q1 p2 r120");
  EXPECT_EQ(text(fourth.specialCards.at(0).forHero(1003)), "equip106 x1 q1 p3 r10");
  EXPECT_EQ(text(data::copy_box().find(1004)->specialCards.at(1)), "gem11 x1 q0 p0 r10");
  EXPECT_EQ(text(data::copy_box().find(1011)->specialCards.at(1)), "equip102 x1 q1 p4 r10");

  const data::StarRewardRow& last = *data::star_reward().find(1123);
  EXPECT_EQ(last.need_stars, 48);
  EXPECT_EQ(text(last.reward.at(0)), "giant_shred1005 x10 q0 p0 r0");
  EXPECT_EQ(data::star_reward().find(1022)->reward.at(0).cnt, 50);
}

// Maps name monsters by the copy's own attribute ids; these stand in maps that can't change.
TEST_F(CopyTest, EveryCopyHasItsMonsters) {
  for (const int id : {1001, 1009, 22006, 22007, 22010, 23010, 24006, 24015, 144017, 1035016, 6001016})
    EXPECT_TRUE(data::monster_attr_config().find(id)) << id;
  // The first nine monsters share level 2 and are held to ranges, not to exact values. Both ends
  // count, so an hp of 129 or 518 still passes.
  for (int id = 1001; id <= 1009; ++id) {
    const data::MonsterAttrRow& row = *data::monster_attr_config().find(id);
    EXPECT_EQ(row.level, 2);
    EXPECT_TRUE(row.hp >= 129 && row.hp <= 518 && row.normal_attack >= 19 && row.skill_attack <= 29) << id;
  }
  EXPECT_TRUE(data::monster_attr_config().find(24015)->isboss);
  EXPECT_GT(data::monster_attr_config().find(2011006)->hp, data::monster_attr_config().find(132006)->hp);
}

TEST_F(CopyTest, IconsStandApartOnTheirChaptersPage) {
  const auto& map = data::world_map();
  EXPECT_EQ(map.size(), 204u);
  for (const auto& row : map) {
    // The left edge of the chapter's page: chapter 1 begins at 0 and chapter 2 at kWorldMapPage.
    // An icon exactly on an edge fails, as both comparisons are strict. Each icon needs a copy
    // with the same id, since its chapter is read from there.
    const float page = (data::copy_config().find(row.id)->chapter_id - 1) * data::kWorldMapPage;
    EXPECT_TRUE(row.position.x > page && row.position.x < page + data::kWorldMapPage) << row.id;
    for (const auto& other : map) {
      // Icons are only compared within their group, ids below 2000 or ids from 2000 up, and never
      // with themselves. So 1012 and 1013 must keep more than 80 apart, while 1012 and 2003 may
      // lie on each other.
      const bool together = (row.id < 2000) == (other.id < 2000) && row.id != other.id;
      EXPECT_TRUE(!together || (row.position - other.position).length() > 80) << row.id << " on " << other.id;
    }
  }
  // A way leads on to the next copy of the chain, across the edge of the page as well.
  EXPECT_LT((map.find(1012)->pathSpot.back() - map.find(1013)->position).length(), 50);
  EXPECT_LT((map.find(3001)->pathSpot.back() - map.find(4001)->position).length(), 50);
  // A copy with no way onward has an empty pathSpot, so back() may only be called on rows known to
  // have spots.
  EXPECT_TRUE(map.find(1144)->pathSpot.empty());
  EXPECT_TRUE(map.find(2003)->pathSpot.size() && map.find(4001)->pathSpot.empty());
}
