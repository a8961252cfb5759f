/*
 * Turns rows of the shop table into the goods of one page. The tab's name selects a category and
 * the column to sort by, and a function for that category fills in pictures, texts, price and a
 * purchase action. The action keeps only the row's id and calls the service when it is run.
 * Resources take a longer way, as their page is grouped by kind.
 */
#include "modules/shangdian/interface/fixedgoods.h"

#include <algorithm>

#include "formula/price.h"
#include "modules/shangdian/shangdian_m.h"
#include "modules/shangdian/shangdian_s.h"
#include "zarn/say.h"

namespace {

using data::ShopGoods;
using zarn::format;

std::string heading(int number) { return format("ui_shop_text%02d.png", number); }

// Pictures and headings are numbered by the last digit of the icon: 1 for the smallest amount.
FixedGoods shield(const ShopGoods& row) {
  // Headings count down while pictures count up: an icon ending in 1 gives ui_shop_text24.png with
  // picture 1, one ending in 3 gives ui_shop_text22.png with picture 3.
  return {.heading = heading(25 - row.icon % 10),
          .picture = format("ui_shop_iconbhq%d.png", row.icon % 10),
          .line = say("冷却时间:%s", durationText(row.cd)),
          .desc = say(row.desc),
          .price = row.need_gold,
          .title = say("购买保护期吗?"),
          .question = say("你确定购买%s吗?", say(row.title)),
          .buy = [id = row.id] { shopService->BuyPeriodProtect(id); }};
}

FixedGoods exploit(const ShopGoods& row) {
  return {.heading = heading(13 - row.icon % 10),
          .picture = format("ui_shop_iconjjungong%d.png", row.icon % 10),
          .line = say("%d军功", row.count),
          .price = row.need_gold,
          .title = say("购买军功吗?"),
          .question = say("你确定购买%d军功吗?", row.count),
          .buy = [id = row.id] { shopService->BuyMilitaryExploit(id); }};
}

FixedGoods rune(const ShopGoods& row) {
  // The heading follows rune_id, but the picture follows the last two digits of the icon. As no
  // question is set, a tap on the price buys the rune at once.
  return {.heading = heading(23 - row.rune_id),
          .picture = format("ui_shop_iconpeifang%d.png", row.icon % 100),
          .desc = say(row.desc),
          .price = row.need_silver,
          .currency = SPEND_SILVER,
          .buy = [id = row.id] { shopService->BuyRune(id); }};
}

// The order of these entries is the order of the kinds on the page. A row whose type is not listed
// here is left out.
constexpr struct ResourceKind {
  std::string_view type;
  Resource resource;
  const char* picture;
  int heading;  // of the smallest amount
  const char *amount, *title, *question;
} kResources[] = {
    {"silver", DLL_SILVER, "jinbi", 3, "%d金币", "购买金币吗?", "你确定购买%d金币吗?"},
    {"jewel", DLL_JEWEL, "shengshi", 9, "%d圣石", "购买圣石吗?", "你确定购买%d圣石吗?"},
    {"element", DLL_ELEM, "jinghua", 6, "%d元素精华", "购买元素精华吗?", "你确定购买%d元素精华吗?"},
};

FixedGoods resource(const ShopGoods& row, const ResourceKind& kind) {
  // Icons run in threes from 101, one group for each kind: 101 gives 0, 103 gives 2, and 104
  // starts again at 0. A silver row with icon 103 thus gets heading 3 - 2 = 1 and picture 3.
  const int size = (row.icon - 101) % 3;
  return {.heading = heading(kind.heading - size),
          .picture = format("ui_shop_icon%s%d.png", kind.picture, size + 1),
          .line = say(kind.amount, row.num),
          .price = static_cast<int>(formula::buy_source_cost(kind.resource, row.num)),
          .title = say(kind.title),
          .question = say(kind.question, row.num),
          .buy = [id = row.id] { shopService->BuyResource(id); }};
}

std::vector<const ShopGoods*> sorted(const char* category, int ShopGoods::*key) {
  auto rows = ShopModel::goodsOf(category);
  // Sorts upwards; rows with equal keys keep the order that goodsOf() gave them.
  std::ranges::stable_sort(rows, {}, key);
  return rows;
}

std::vector<FixedGoods> all(const char* category, int ShopGoods::*key,
                            FixedGoods (*describe)(const ShopGoods&)) {
  std::vector<FixedGoods> goods;
  for (const auto* row : sorted(category, key)) goods.push_back(describe(*row));
  return goods;
}

// Kind by kind, the largest amount first.
std::vector<FixedGoods> resources() {
  auto rows = sorted("resource", &ShopGoods::num);
  std::ranges::reverse(rows);
  std::vector<FixedGoods> goods;
  for (const auto& kind : kResources)
    for (const auto* row : rows)
      if (row->type == kind.type) goods.push_back(resource(*row, kind));
  return goods;
}

}  // namespace

FixedGoodsTab fixedGoodsTab(const std::string& name) {
  if (name == "protect") return {say("保护期"), all("period_protect", &ShopGoods::protect, shield), true};
  if (name == "resource") return {say("资源"), resources()};
  if (name == "rune") return {say("宝石配方"), all("rune", &ShopGoods::id, rune)};
  if (name == "military_exploit") return {say("军功"), all("military_exploit", &ShopGoods::count, exploit)};
  return {};
}

std::string durationText(int seconds) {
  constexpr struct {
    int unit, next;
    const char *whole, *both;
  } kUnits[] = {
      {86400, 3600, "%d天", "%d天%d小时"}, {3600, 60, "%d小时", "%d小时%d分"}, {60, 1, "%d分", "%d分%d秒"}};
  // The first unit that fits is used, and what is left is counted in the next one, rounded down:
  // 3661 seconds are 1 hour and 61 / 60 = 1 minute, and the last second is dropped. 86460 seconds
  // leave less than an hour, so only the day is shown.
  for (const auto& [unit, next, whole, both] : kUnits) {
    if (seconds < unit) continue;
    const int rest = seconds % unit / next;
    return rest == 0 ? say(whole, seconds / unit) : say(both, seconds / unit, rest);
  }
  // Reached below 60 seconds, 0 included.
  return say("%d秒", seconds);
}
