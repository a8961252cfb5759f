/*
 * Exercises the smaller records around a player: tokens, props, skills, talents, techs, curse
 * items, awakening, grades and copies. Most tests fill a message, pass it to Update and read back
 * derived values; several then change public fields directly to reach a limit without another
 * message. Where a message is reused after clearing fields, the point is which values persist and
 * which are reset.
 */
#include <common.pb.h>
#include <copy.pb.h>
#include <giant.pb.h>
#include <role.pb.h>

#include "records.h"
#include "valueobject/daibi_vo.h"
#include "valueobject/daoju_vo.h"
#include "valueobject/fuben_vo.h"
#include "valueobject/jineng_vo.h"
#include "valueobject/juexing_vo.h"
#include "valueobject/pingjia_vo.h"
#include "valueobject/tech_vo.h"
#include "valueobject/tianfu_vo.h"
#include "valueobject/update_all.h"
#include "valueobject/zhouwu_vo.h"

using PlayerTest = Records;
using testing::HasSubstr;

TEST_F(PlayerTest, TokensAndProps) {
  EXPECT_EQ(Vo_Daibi_Class("gold").id, 1002);
  EXPECT_EQ(Vo_Daibi_Class(1002).row->type, "gold");
  EXPECT_EQ(Vo_Daoju_Class(10201).num, 0);
  EXPECT_EQ(Vo_Daoju_Class(10201).get_reward().num, 1200);
}

TEST_F(PlayerTest, Skills) {
  EXPECT_EQ(Vo_Jineng_Class(1, 80).GetPower(), 5800);
  EXPECT_EQ(Vo_Jineng_Class(1, 81).GetPower(), 5920);
  // An id without a row borrows the row of another skill instead of throwing, so row can be read
  // without a null check.
  const Vo_Jineng_Class unknown(9999, 7);
  EXPECT_EQ(unknown.row->name, "拍击");
  EXPECT_EQ(unknown.GetFactor(), 0.1);
  EXPECT_EQ(unknown.GetIcon(), "ui_icon_skills_238.png");

  Vo_Jineng_Class skill;
  // Even before an update the row points at an empty one.
  EXPECT_EQ(skill.row->name, "");
  pb::Skill message;
  message.set_id(102);
  skill.Update(message);
  EXPECT_DOUBLE_EQ(skill.GetNextFactor() - skill.GetFactor(), skill.row->par / 100);

  // Base and par are in hundredths: (300 + 3) / 100 = 3.03, and one level more gives 3.06. The
  // description takes the undivided 303.
  const data::SkillRow row{.desc = "%d", .base = 300, .par = 3};
  // The skill holds just a pointer, so the local row has to outlive the calls below.
  skill.row = &row;
  EXPECT_DOUBLE_EQ(skill.GetFactor(), 3.03);
  EXPECT_DOUBLE_EQ(skill.GetNextFactor(), 3.06);
  EXPECT_EQ(skill.GetFullDesc(), "303");
}

TEST_F(PlayerTest, Talents) {
  EXPECT_EQ(Vo_Tianfu_Class(1).GetFactor(0), 60);
  EXPECT_EQ(Vo_Tianfu_Class(1).GetFactor(3), 150);
  // The factor for 3 fills the placeholder in the text, 150 instead of the initial 60.
  EXPECT_EQ(Vo_Tianfu_Class(1).GetFullDesc(3), "战斗中主角和佣兵普通攻击+150点");
}

TEST_F(PlayerTest, Techs) {
  google::protobuf::RepeatedPtrField<pb::Tech> messages;
  for (const int id : {1001, 5, 1002, 202}) {
    messages.Add()->set_id(id);
    // rbegin is the message that was added a line above.
    messages.rbegin()->set_level(1);
  }
  std::map<int, Vo_Xueyuan_Class> techs;
  UpdateAll(techs, messages);
  EXPECT_EQ(techs.size(), 2u);  // there is no tech 5, and 202 is the other institute's
  EXPECT_THAT(techs.at(1001).GetFinalDesc(), HasSubstr("3.5秒"));
  EXPECT_THAT(techs.at(1002).GetFinalDesc(), HasSubstr("12.00%"));
  // Level 0 still describes an effect, 8 percent against 12 at level 1.
  techs.at(1002).level = 0;
  EXPECT_THAT(techs.at(1002).GetFinalDesc(), HasSubstr("8.00%"));

  std::map<int, Vo_Lueduo_Class> plunder;
  UpdateAll(plunder, messages);
  ASSERT_EQ(plunder.size(), 1u);
  EXPECT_EQ(plunder.at(202).GetNextCost()->jewel, 2500);
  // At level 8 there is nothing further to buy, so the cost is empty.
  plunder.at(202).level = 8;
  EXPECT_FALSE(plunder.at(202).GetNextCost());
}

TEST_F(PlayerTest, CurseItems) {
  pb::role::Update::Magic message;
  message.set_id(102);
  message.set_count(4);
  message.set_remain(9);
  Vo_Zhouwu_Class magic;
  magic.Update(message);
  // The two fields differ when absent: count keeps its 4, while remain falls back to 0.
  message.clear_count();
  message.clear_remain();
  magic.Update(message);
  EXPECT_EQ(magic.count, 4);
  EXPECT_EQ(magic.remain, 0);
  EXPECT_EQ(magic.row->jewel, 18000);
}

TEST_F(PlayerTest, AwakeningTakesEnergyGradesAndShards) {
  pb::giant::Info message;
  // Negative energy is stored as 0, so the first gain of 299 starts from there.
  message.set_energy(-20);
  message.set_star(1);
  message.add_conditions(1003);
  message.add_conditions(2003);
  auto* shards = message.add_giant_shred();
  shards->set_id(1002);
  shards->set_count(15);
  Vo_Juexing_Class awakening;
  awakening.Update(message);
  EXPECT_EQ(awakening.energy, 0);
  EXPECT_EQ(awakening.AddEnergy(299), 299);
  EXPECT_FALSE(awakening.CanChange());
  // AddEnergy returns the new total, and 300 is the point at which the change becomes possible.
  awakening.AddEnergy(1);
  EXPECT_TRUE(awakening.CanChange());

  // Higher grades satisfy lower demands: 1003 and 2003 meet 1002 and 2002, while the other three
  // kinds are unmet.
  const auto asked = awakening.GetCurrentConditions();  // 1002 to 5002
  ASSERT_EQ(asked.size(), 5u);
  EXPECT_TRUE(asked[0].achieve && asked[1].achieve);
  EXPECT_FALSE(asked[2].achieve);
  EXPECT_EQ(awakening.MaterialCount(), 15);
  EXPECT_FALSE(awakening.EnoughMaterial());
  EXPECT_FALSE(awakening.CanUpgrade());
  // The next grade follows the one held, so 2003 leads to 2004. Kind 4 has none yet and starts at
  // 4001, whereas GetCondId names what the star demands, 4002.
  EXPECT_EQ(awakening.GetNextCondId(2), 2004);
  EXPECT_EQ(awakening.GetNextCondId(4), 4001);
  EXPECT_EQ(awakening.GetCondId(4), 4002);
  EXPECT_EQ(awakening.GetSkills(1001), std::vector({238, 239, 240, 241}));  // what the giant fights with
  ASSERT_EQ(awakening.GetPassiveSkills().size(), 1u);
  EXPECT_EQ(awakening.GetPassiveSkills()[0]->id, 101);

  // Enough shards alone don't do; the grades are still lacking.
  awakening.giant_shred[1002] = 20;
  EXPECT_FALSE(awakening.CanUpgrade());
  awakening.conditions = {1003, 2002, 3002, 4002, 5005};
  EXPECT_TRUE(awakening.CanUpgrade());
  // 5005 is the top of its kind and stays its own next.
  EXPECT_EQ(awakening.GetNextCondId(5), 5005);
  awakening.star = -1;  // which asks for nothing, and leads nowhere
  EXPECT_FALSE(awakening.CanUpgrade());

  // Lists are replaced and not merged, so empty ones in the message wipe the grades and shards
  // held.
  message.clear_giant_shred();
  message.clear_conditions();
  message.set_star(5);
  awakening.Update(message);
  EXPECT_TRUE(awakening.conditions.empty());
  EXPECT_TRUE(awakening.giant_shred.empty());
  EXPECT_EQ(awakening.GetCondId(4), 4005);
  EXPECT_FALSE(awakening.CanUpgrade());
}

// Both checks include the limit: 3 pieces meet 3, and a power of 15000 passes where 14999 fails.
TEST_F(PlayerTest, Grades) {
  Vo_Pingjia_Class pieces(2003);
  EXPECT_EQ(pieces.row->condition.value, 25);
  EXPECT_EQ(pieces.row->condition.num, 5);
  pieces.count = 3;
  EXPECT_TRUE(pieces.Achieved(3));
  EXPECT_FALSE(pieces.Achieved(4));

  Vo_Pingjia_Class mercenary(5004);
  mercenary.power = 14999;
  EXPECT_FALSE(mercenary.AchievedValue());
  mercenary.power = 15000;
  EXPECT_TRUE(mercenary.AchievedValue());
}

TEST_F(PlayerTest, CopiesAndTheirScenery) {
  pb::copy::onGetList::Copy message;
  message.set_copy_id(1001);
  message.set_star(2);
  Vo_Fuben_Class copy;
  copy.Update(message);
  // A message without stars leaves the 2 already earned.
  message.clear_star();
  copy.Update(message);
  EXPECT_EQ(copy.star, 2);
  EXPECT_EQ(copy.GetSubTotal(), 2);
  EXPECT_FALSE(copy.IsTimeLimitedMode(1));
  EXPECT_EQ(copy.GetTimeLength(1), 60);
  EXPECT_EQ(copy.GetSubCopy(3), nullptr);

  EXPECT_EQ(copy.GetResourceInfo(1, 1014)->name, "lieyanshandidai");
  EXPECT_EQ(copy.GetMapResource(1, 1014).size(), 1u);
  // With 0 as the second argument two pictures come back, in a fixed order that the next lines
  // rely on.
  const auto own = copy.GetMapResource(1, 0);
  ASSERT_EQ(own.size(), 2u);
  EXPECT_EQ(own[0]->name, "chengqiang");
  EXPECT_EQ(own[1]->name, "gongyong");
  EXPECT_TRUE(copy.GetMapResource(3, 1014).empty());

  data::CopyRow siege;
  // Pass mode 2 makes the sub copy time limited, and its own length of 90 replaces the 60 seen
  // above.
  siege.map = {{.pass_mode = 2, .time_length = 90}};
  copy.row = &siege;
  EXPECT_TRUE(copy.IsTimeLimitedMode(1));
  EXPECT_EQ(copy.GetTimeLength(1), 90);
}
