/*
 * Turns a reward into what a screen shows of it: pictures, name, colour and tip. CreateRewardInfo
 * starts from a view of default values, finds the function for the reward's type in kFillers and
 * lets it write over them. These functions mostly look up the id in a config table, and several
 * fall back to a general picture and name when the row is missing. CreateRewardMsg builds the same
 * view and words a message from it.
 */
#include "proxy/rewardview.h"

#include <algorithm>
#include <utility>

#include "config/sounds.h"
#include "data/equip.h"
#include "data/gem.h"
#include "data/giant.h"
#include "data/prop.h"
#include "data/token.h"
#include "proxy/uimanager.h"
#include "util/descmanager.h"
#include "util/iconmanager.h"
#include "util/qualitymgr.h"
#include "valueobject/yongbing_xin_vo.h"
#include "valueobject/zhuangbei_vo.h"
#include "zarn/log.h"

namespace {

void look(RewardView& view, const std::string& icon, const std::string& name) {
  view.icon = icon;
  view.name = sayFromTable(name);
}

// The tip gets a copy of the view as it is at this moment, with tip_func still empty. A filler
// therefore calls this last: what it set afterwards would be missing from the tip.
void explain(RewardView& view) {
  view.tip_func = [view] { uiManager->showTip(view); };
}

// Without a row the view keeps the default icons and name of RewardView.
void fill(RewardView& view, const data::TokenRow* row) {
  if (!row) return;
  look(view, row->prop_icon, row->name);
  view.small_icon = row->small_icon;
  view.mid_icon = row->icon;
}

void currency(RewardView& view) { fill(view, data::token_of_type(view.type)); }
// Looks up a fixed type, because the reward may also come as "military", the other key that leads
// here.
void military(RewardView& view) { fill(view, data::token_of_type("military_exploit")); }
void token(RewardView& view) {
  const auto* row = data::token_base().find(view.id);
  fill(view, row);
  // Replaces "token" by the type of the currency, so that CreateRewardMsg treats a token whose row
  // says "gold" just like gold.
  if (row) view.detail_type = row->type;
}

void exp(RewardView& view) { look(view, "ui_icon_props_jingyan.png", "经验值"); }
void growth(RewardView& view) { look(view, IconManager::GetPropImg("growth_value"), "VIP成长值"); }

void practised(RewardView& view) { look(view, "ui_icon_props_shuliandu1.png", "巨人熟练度"); }

// Here the count is the rank and no amount: a count of 3 gives "ui_icon_props_vip3.png".
void vip(RewardView& view) {
  view.icon = zarn::format("ui_icon_props_vip%s.png", view.cnt);
  view.name = say("vip%s", view.cnt);
  view.is_no_cnt = true;
}

void prop(RewardView& view) {
  const auto* row = data::prop().find(view.id);
  // Passing the view's own icon keeps the default one, and just the name changes.
  if (!row) return look(view, view.icon, "消耗品");
  look(view, row->icon, row->name);
  view.small_icon = row->small_icon;
  view.desc = say(row->describe);
}

void gem(RewardView& view) {
  const auto* row = data::gem().find(view.id);
  if (!row) return look(view, "ui_icon_props_suiji.png", "宝石");
  look(view, IconManager::GetGemIcon(row->icon), row->name);
  explain(view);
}

void rune(RewardView& view) {
  const auto* row = data::rune().find(view.id);
  if (!row) return look(view, "ui_icon_props_409.png", "宝石配方");
  look(view, IconManager::GetRuneIcon(row->icon), row->name);
}

void shred(RewardView& view) {
  const auto* row = data::giant_shred().find(view.id);
  if (!row) return look(view, "ui_icon_props_1001.png", "觉醒碎片");
  look(view, IconManager::GetShopShredIcon(row->icon), row->name);
}

// Needs view.prefix, which begin() has already raised from 0 to 1 where the reward named none.
void madeSoWell(RewardView& view) {
  view.prefix_name = qualitymgr::GetEquipPrefix(view.prefix);
  view.color = qualitymgr::prefixToColor(view.prefix);
}

void equip(RewardView& view) {
  if (!data::base_equip().find(view.id)) return look(view, "ui_icon_props_zhuangbei.png", "装备");
  const Vo_Zhuangbei_Class piece(view.id, view.quality, view.prefix);
  look(view, piece.GetIconFileName(), piece.info().name);
  madeSoWell(view);
  explain(view);
}

void enchanting(RewardView& view) {
  const auto* row = data::enchanting_base().find(view.id);
  if (!row) return look(view, "ui_icon_enchant_12.png", "附魔石");
  // The id doubles as the level: stone 5 is shown with level 5. The picture goes by the icon of
  // the row instead.
  view.level = view.id;
  look(view, zarn::format("ui_icon_enchant_%s.png", row->icon), row->name);
  madeSoWell(view);
}

// An unknown id leaves the view as it was, with the default picture and name.
void beast(RewardView& view) {
  const auto* row = data::mercenary_all_base().find(view.id);
  if (!row) return;
  look(view, IconManager::GetMercenaryIcon(view.id), row->name);
  view.desc = say(row->desc);
  view.cardSkin = IconManager::GetCardBgViaQuality(row->quality);
}

// Builds on beast() for the icon, name, description and card frame. The quality of the row then
// replaces the one that came with the reward, and the colour follows it.
void mercenary(RewardView& view) {
  const auto* row = data::mercenary_all_base().find(view.id);
  if (!row) return;
  beast(view);
  view.small_icon = Vo_YongbingXin_Class(view.id).GetIconHeadName();
  view.big_icon = IconManager::GetMercenaryHalfImg(view.id);
  view.quality = row->quality;
  view.color = qualitymgr::qualityToColor(row->quality);
  // Those that serve as material can be owned in numbers, so their count is shown.
  view.is_no_cnt = !row->is_material;
  explain(view);
}

using Filler = void (*)(RewardView&);
// Searched from the top by the type of the reward. A new type needs an entry here, or its rewards
// keep the default look and are logged as unknown.
constexpr std::pair<std::string_view, Filler> kFillers[] = {
    {"silver", currency},
    {"gold", currency},
    {"jewel", currency},
    {"element", currency},
    {"energy", currency},
    {"military_exploit", military},
    {"military", military},
    {"token", token},
    {"exp", exp},
    {"growth_value", growth},
    {"giant_practised", practised},
    {"vip", vip},
    {"prop", prop},
    {"gem", gem},
    {"rune", rune},
    {"giant_shred", shred},
    {"equip", equip},
    {"enchanting", enchanting},
    {"enchant_stone", enchanting},
    {"mercenary", mercenary},
    {"beast", beast},
};

// Fields that aren't named here keep the defaults of RewardView. A quality or prefix of 0 becomes
// 1, while 3 stays 3; the count is taken as it is, even 0.
RewardView begin(const data::Reward& reward) {
  const auto orOne = [](int value) { return value ? value : 1; };
  return {.type = reward.type,
          .id = reward.id,
          .cnt = reward.cnt,
          .quality = orOne(reward.quality),
          .prefix = orOne(reward.prefix)};
}

}  // namespace

RewardView UIManager::CreateRewardInfo(const data::Reward& reward) {
  RewardView view = begin(reward.forHero(uiManager->playerHero()));
  const auto* filler =
      std::ranges::find(kFillers, reward.type, [](const auto& entry) { return entry.first; });
  if (filler == std::end(kFillers)) {
    vellog("warning reward type:", reward.type);
    return view;
  }
  // Set before the filler runs, since token() puts a more exact type in its place.
  view.detail_type = reward.type;
  view.is_have_type = true;
  filler->second(view);
  return view;
}

// Goes by detail_type, which is empty for an unknown type; such a reward ends at the general
// message in the last line. Gold with a count of 50 reads as its name followed by "+50".
void UIManager::CreateRewardMsg(const data::Reward& reward) {
  const RewardView view = CreateRewardInfo(reward);
  const std::string& kind = view.detail_type;
  if (kind == "vip") return CreateMsg({say("成为%s", view.name), MSG_STENGTH_SUCESS});
  const std::string sum = say("%s+%s", view.name, view.cnt);
  if (kind == "gold") return CreateMsg({sum, MSG_GOLD});
  if (kind == "silver") return CreateMsg({sum, MSG_SILVER});
  if (kind == "jewel") return CreateMsg({sum, MSG_JEWEL});
  CreateMsg({.text = say("获得%sX%s", view.name, view.cnt), .sound = SOUND_STAR});
}
