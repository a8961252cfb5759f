/*
 * Asks each record class for an id that its table lacks and expects a zarn::Error whose text names
 * the id and usually the table. Some classes look the row up in their constructor and others in
 * Update, so the cases cover whichever does it.
 */
#include <common.pb.h>
#include <role.pb.h>

#include "records.h"
#include "valueobject/daibi_vo.h"
#include "valueobject/daoju_vo.h"
#include "valueobject/fuben_vo.h"
#include "valueobject/guaiwu_vo.h"
#include "valueobject/jianzhu_vo.h"
#include "valueobject/kapai_vo.h"
#include "valueobject/korrin_vo.h"
#include "valueobject/pingjia_vo.h"
#include "valueobject/tech_vo.h"
#include "valueobject/tianfu_vo.h"
#include "valueobject/yongbing_vo.h"
#include "valueobject/yongbing_xin_vo.h"

using MissingTest = Records;

// Makes a message that carries an id and nothing else, enough to reach the row lookup.
template <class Message>
static Message of(int id) {
  Message message;
  message.set_id(id);
  return message;
}

TEST_F(MissingTest, ARecordWithoutARowSaysWhichIdLacksIt) {
  Vo_Juese_Class stranger;
  // Set by hand, since a hero can't get an id without a row through UpdateHero, which throws
  // first.
  stranger.id = 7;
  pb::Equip enchanted;
  enchanted.set_ench_stone_level(13);
  // Each case wraps its call in a function, so the exception is raised inside the matcher and not
  // while the table is built. The two tech classes are given ids of the wrong group, and 1001 is
  // refused by one although the other accepts it. An unknown token name is reported as id 0.
  const struct {
    std::function<void()> make;
    const char* fault;
  } cases[] = {
      {[] { Vo_Daibi_Class{7}; }, "invalid token id : 7"},
      {[] { Vo_Daibi_Class{"pebbles"}; }, "invalid token id : 0"},
      {[] { Vo_Daoju_Class{7}; }, "not exist prop id: 7"},
      {[&] { Vo_Fumoshi_Class().Update(enchanted); }, "id 13 not found in enchstonevo"},
      {[] { Vo_Juese_Class().UpdateHero(of<pb::Hero>(7)); }, "id 7 not found in rolevo"},
      {[&] { Vo_Korrin_Class{stranger}; }, "id 7 not found in gaintvo"},
      {[] { Vo_Fuben_Class{7}; }, "copy id 7 not found in copyvo"},
      {[] {
         Vo_Guaiwu_Class{7, 1001};
       },
       "id 7 not found in monstervo"},
      {[] { Vo_Jianzhu_Class{1002}; }, "id 1002 not found in buildingvo"},
      {[] { Vo_Jingling_Class().Update(of<pb::role::Update::Spirit>(7)); }, "id 7 not found in spiritvo"},
      {[] { Vo_Kapai_Class{7}; }, "id 7 not found in cardvo"},
      {[] { Vo_Pingjia_Class{6001}; }, "id 6001 not found in condvo"},
      {[] { Vo_Tianfu_Class{0}; }, "id 0 not found in talentvo"},
      {[] { Vo_Lueduo_Class().Update(of<pb::Tech>(1001)); }, "id 1001 not found in runevo"},
      {[] { Vo_Xueyuan_Class().Update(of<pb::Tech>(201)); }, "id 201 not found in runevo"},
      {[] { Vo_Yongbing_Class{7}; }, "id 7 not found in mercenaryvo"},
      {[] { Vo_YongbingXin_Class{7}; }, "id 7 not found in mercenaryvo"},
      {[] { Vo_Zhouwu_Class().Update(of<pb::role::Update::Magic>(7)); }, "id 7 not found in magicvo"},
  };
  // StrEq compares the whole text, so a reworded message fails here too.
  for (const auto& c : cases)
    EXPECT_THAT(c.make, testing::ThrowsMessage<zarn::Error>(testing::StrEq(c.fault)));
}
