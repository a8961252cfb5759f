/*
 * Walks the shop's box table to build a view for each reward, and parses a text sample into a role
 * message.
 */
#include "harness/datachecks.h"

#include <google/protobuf/text_format.h>

#include "data/lottery.h"
#include "message/codec.h"
#include "proxy/uimanager.h"
#include "zarn/error.h"

static int checkPool(int box, const char* part, const data::DropPool& pool) {
  // The index gives the log a position that counts from 1 and ends as the pool's size, so an empty
  // pool logs nothing and adds 0 to the sum.
  int index = 0;
  for (const data::Drop& drop : pool.id_arr) {
    vellog(box, part, pool.type, ++index);
    uiManager->CreateRewardInfo({.type = pool.type, .id = drop.id, .cnt = 1, .quality = 1, .prefix = 1});
  }
  return index;
}

int check_shop_box_lib() {
  int rewards = 0;
  for (const data::BoxPools& box : data::shop_box_lib()) {
    for (const data::DropPool& pool : box.single_lottery)
      rewards += checkPool(box.id, "single_lottery", pool);
    rewards += checkPool(box.id, "high_quality_item", box.high_quality_item);
  }
  return rewards;
}

pb::role::Update probeCodec() {
  constexpr const char* kSample = R"(
    nick: "test" gold: 0 cur_activity: 4 protected { remain: 0 }
    hero {
      id: 101 level: 1 exp: 0 star: 2 hp: 300
      skills: [{id: 102 level: 1}, {id: 101 level: 1}, {id: 103 level: 1}, {id: 104 level: 1}]
      equips: [{id: 102 level: 1}, {id: 101 level: 1}, {id: 103 level: 1}]
    })";
  pbc->register_all();
  pb::role::Update role;
  // The text names its fields, and the parser returns false on a name or type that the descriptor
  // does not have. A renamed field therefore ends in this throw.
  if (!google::protobuf::TextFormat::ParseFromString(kSample, &role))
    throw zarn::Error("the sample does not fit role.Update");
  return role;
}
