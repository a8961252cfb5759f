/*
 * Picks the compensation rows whose level range holds the player's level, turns their rewards into
 * four pieces of text and sets these into the letter.
 */
#include "modules/zhanghao/interface/upgradeletter.h"

#include <array>

#include "data/login.h"
#include "modules/xitong/shared/noticewindow.h"
#include "zarn/say.h"

// What the letter promises, each with its number: diamonds, coins, holy stones and a weapon.
static std::array<std::string, 4> giftsOf(int level) {
  // The index fixes the order in the letter, whatever the order of the table. A kind without a
  // reward stays an empty string, so its %s leaves no trace; a later reward of the same kind
  // replaces an earlier one.
  std::array<std::string, 4> gifts;
  for (const auto& row : data::compensation()) {
    if (level < row.min_level || level > row.max_level) continue;
    for (const auto& reward : row.reward) {
      if (reward.type == "gold") gifts[0] = say("钻石") + std::to_string(reward.cnt);
      if (reward.type == "silver") gifts[1] = say("，金币") + std::to_string(reward.cnt);
      if (reward.type == "jewel") gifts[2] = say("，圣石") + std::to_string(reward.cnt);
      if (reward.type == "equip") gifts[3] = say("，金色红莲武器一把");
    }
  }
  return gifts;
}

void showUpgradeLetter(int level) {
  const auto [gold, silver, jewel, weapon] = giftsOf(level);
  showNoticeWindow(say("版本升级大礼包"),
                   say("亲爱的玩家:\n\n您已经升级至新版Quellmere3Tarrowfen版，更多狂拽炫酷等你来战。\n"
                       "回馈老玩家，我们准备了超级大礼包等你和你的小伙伴们来一起愉快的玩耍：\n%s%s%s%s。",
                       gold, silver, jewel, weapon));
}
