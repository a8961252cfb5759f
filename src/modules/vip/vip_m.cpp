/*
 * Tells from the vip_base() table what a VIP level brings, and from the current role how far the
 * next level is. GetVipInterest() compares a level's row with the row before it and with what
 * everybody may do. The growth methods build on each other: GetGrowthValue() is 0 when there is no
 * next row, and isHighest() and progress() rest on that 0. Levels must run from 0 without a gap,
 * since GetLevelMax() counts rows and FetchAbleLevel() stops at the first level without one.
 */
#include "modules/vip/vip_m.h"

#include <algorithm>

#include "data/copy.h"
#include "data/vip.h"
#include "formula/share.h"
#include "modules/juese/juese_m.h"
#include "zarn/say.h"

// What the VIP screen says of a privilege, in this order.
static constexpr struct {
  // A format that is given the count alone, so it holds one %d; a percent sign in the text is
  // written %%.
  const char* text;
  // The column that holds the count. withoutVip() also tells the privileges apart by it.
  int data::VipRow::*count;
} kPrivileges[] = {{"可连续扫荡%d次", &data::VipRow::hangup_times},
                   {"每日可购买体力%d次", &data::VipRow::buy_energy_times},
                   {"每日可挑战精英副本%d次", &data::VipRow::elite_copy},
                   {"每日可挑战魔王副本%d次", &data::VipRow::devil_copy},
                   {"每日可购买竞技场挑战%d次", &data::VipRow::buy_challenges},
                   {"体力上限增加%d点", &data::VipRow::limit_energy},
                   {"行动力上限增加%d点", &data::VipRow::activity},
                   {"每日可炼金%d次", &data::VipRow::silver_time},
                   {"每日可重置酒馆%d次", &data::VipRow::pump_reset_times},
                   {"领地建筑升级加速%d%%", &data::VipRow::town_time}};

// How often everybody may do it, also without a VIP level.
static int withoutVip(int data::VipRow::*count) {
  const auto limit = [](int kind, int data::CopyHangupRow::*times) {
    const data::CopyHangupRow* row = data::copy_hangup_config().find(kind);
    return row ? row->*times : 0;
  };
  if (count == &data::VipRow::hangup_times)
    return limit(data::kNormalCopy, &data::CopyHangupRow::hang_up_times);
  if (count == &data::VipRow::elite_copy)
    return limit(data::kEliteCopy, &data::CopyHangupRow::challenge_times);
  if (count == &data::VipRow::devil_copy)
    return limit(data::kDevilCopy, &data::CopyHangupRow::challenge_times);
  // For the other privileges the level before alone decides whether a line is due.
  return 0;
}

static constexpr std::pair<const char*, const char*> kUnlocks[] = {{"arena_gold_box", "解锁竞技场金宝箱"},
                                                                   {"use_shop_gold_box", "解锁商店金宝箱"}};

// Level 0 has a row too, so ten rows make 9 the highest level.
int VipModel::GetLevelMax() { return static_cast<int>(data::vip_base().size()) - 1; }

std::string VipModel::GetVipInterest(int level) {
  const data::VipRow *row = data::vip_base().find(level), *before = data::vip_base().find(level - 1);
  if (!row) return " ";
  if (!before) return "";
  std::string lines;
  const auto add = [&lines](const std::string& line) { lines += (lines.empty() ? "" : "\n") + line; };
  if (level > 1) add(say("包含VIP%d的所有特权", level - 1));
  for (const data::Reward& gift : row->gift_everyday)
    if (gift.type == "energy") add(say("每日登录可领取%d点体力", gift.cnt));
  for (const auto& privilege : kPrivileges) {
    const int count = row->*privilege.count;
    // The count must beat both: with 3 at the level before and 5 for everybody, 5 gives no line
    // and 6 does.
    if (count > std::max(before->*privilege.count, withoutVip(privilege.count)))
      add(say(privilege.text, count));
  }
  // Here less is better. The column holds the percentage of the cooldown that remains, so 70 is
  // told as 30% shorter and 0 as no cooldown.
  if (row->hangup_cdtime < before->hangup_cdtime)
    add(row->hangup_cdtime > 0 ? say("扫荡冷却缩短%d%%", 100 - row->hangup_cdtime) : say("扫荡无需冷却"));
  // Unlocks are not compared with the level before: what this row lists is told.
  for (const auto& [feature, text] : kUnlocks)
    if (std::ranges::count(row->unlock, feature) > 0) add(say(text));
  return lines;
}

std::vector<data::Reward> VipModel::GetPrivilegeLis(int level) {
  const data::VipRow* row = data::vip_base().find(level);
  return row ? row->privilege_package : std::vector<data::Reward>();
}

std::optional<int> VipModel::FetchAbleLevel(const std::string& key) {
  for (int level = 0; const data::VipRow* row = data::vip_base().find(level); ++level)
    if (std::ranges::count(row->unlock, key) > 0) return level;
  return std::nullopt;
}

int VipModel::GetGrowthValue() {
  const data::VipRow* next = data::vip_base().find(roleModel->GetCurrentRole().vip + 1);
  return next ? next->growth_value : 0;
}

int VipModel::missingGrowth() {
  // Growth beyond what the next level needs counts as nothing missing, not as a negative number.
  return std::max(0, GetGrowthValue() - roleModel->GetCurrentRole().vip_growthValue);
}

// With 200 needed and a growth of 150, 50 is missing, a quarter, which gives 0.75. The highest
// level is answered first, as its needed growth of 0 cannot be divided by.
double VipModel::progress() { return isHighest() ? 1 : 1 - shareOf(missingGrowth(), GetGrowthValue()); }
