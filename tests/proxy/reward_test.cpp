/*
 * Checks how uiManager turns a reward into a view with icon, name and kind of detail, and into the
 * line that tells the player about it. The hooks playerHero and showTip are replaced by lambdas,
 * so that the choice of equipment and its tip can be followed without a real player or window.
 * Some expected names and icons are read from the data tables, so they follow a change there.
 */
#include <gmock/gmock.h>

#include "data/gem.h"
#include "data/mercenary.h"
#include "data/token.h"
#include "engine/label.h"
#include "proxy/uimanager.h"
#include "util/qualitymgr.h"
#include "world.h"

using testing::AllOf;
using testing::Field;

TEST(Rewards, LookLikeWhatTheyGive) {
  const GameWorld world;
  // A token's id decides its kind: 1002 is shown as gold and 1010 as exp, while the unknown 9
  // stays a plain token. A prop with an unknown id gets a general name and icon, and an unknown
  // type has no detail at all. For vip the count is the level, so 3 gives the icon and name of
  // vip3.
  const struct {
    data::Reward reward;
    std::string icon, name, detail;
  } cases[] = {
      {{.type = "silver", .cnt = 5}, "ui_icon_props_103.png", "金币", "silver"},
      {{.type = "token", .id = 1002}, "ui_icon_props_zuanshi1.png", "钻石", "gold"},
      {{.type = "military"}, data::token_base().find(1004)->prop_icon, "军功", "military"},
      {{.type = "token", .id = 1010}, "ui_icon_props_jingyan.png", "经验", "exp"},
      {{.type = "token", .id = 9}, "ui_icon_props_103.png", "通用", "token"},
      {{.type = "exp"}, "ui_icon_props_jingyan.png", "经验值", "exp"},
      {{.type = "giant_practised"}, "ui_icon_props_shuliandu1.png", "巨人熟练度", "giant_practised"},
      {{.type = "prop", .id = 10101}, "ui_icon_consumables_1_1.png", "代金券Ⅰ", "prop"},
      {{.type = "prop", .id = 1}, "ui_icon_props_103.png", "消耗品", "prop"},
      {{.type = "gem"}, "ui_icon_props_suiji.png", "宝石", "gem"},
      {{.type = "rune", .id = 1}, "ui_icon_props_401.png", data::rune().find(1)->name, "rune"},
      {{.type = "equip"}, "ui_icon_props_zhuangbei.png", "装备", "equip"},
      {{.type = "enchant_stone", .id = 3}, "ui_icon_enchant_3.png", "3级附魔石", "enchant_stone"},
      {{.type = "mercenary", .id = 1038},
       "ui_head_mercenary_1036.png",
       data::mercenary_all_base().find(1038)->name,
       "mercenary"},
      {{.type = "vip", .cnt = 3}, "ui_icon_props_vip3.png", "vip3", "vip"},
      {{.type = "nonsense"}, "ui_icon_props_103.png", "通用", ""},
  };
  for (const auto& [reward, icon, name, detail] : cases) {
    const RewardView view = uiManager->CreateRewardInfo(reward);
    EXPECT_THAT(view, AllOf(Field(&RewardView::icon, icon), Field(&RewardView::name, name),
                            Field(&RewardView::detail_type, detail)))
        << reward.type << reward.id;
    // An icon name can match the table and still have no picture, so it is looked up among the
    // frames as well.
    EXPECT_TRUE(spriteFrames->check(view.icon)) << view.icon;
  }
}

TEST(Rewards, EquipmentIsForThePlayersHero) {
  const GameWorld world;
  // The hero's id picks the entry in per_hero. For 1003 that is equipment 106 of quality 3; taking
  // the first entry would give 105 and quality 1.
  uiManager->playerHero = [] { return 1003; };
  int asked = 0;
  uiManager->showTip = [&](const RewardView& view) { asked = view.id; };
  const auto view =
      uiManager->CreateRewardInfo({.type = "equip", .per_hero = {{1001, 105, 2, 1}, {1003, 106, 2, 3}}});
  EXPECT_EQ(view.prefix_name, qualitymgr::GetEquipPrefix(3));
  EXPECT_EQ(view.color, qualitymgr::colorBlue);
  // The tip is shown only when the view's function is called, and it is then asked for the chosen
  // piece.
  view.tip_func();
  EXPECT_EQ(asked, 106);
}

TEST(Rewards, AreTold) {
  const GameWorld world;
  // The count is worded by kind: added as "+100", multiplied as "X2", or part of the name as in
  // "vip3".
  const struct {
    data::Reward reward;
    const char* text;
  } cases[] = {{{.type = "token", .id = 1001, .cnt = 100}, "金币+100"},
               {{.type = "prop", .id = 10101, .cnt = 2}, "获得代金券ⅠX2"},
               {{.type = "vip", .cnt = 3}, "成为vip3"}};
  for (const auto& [reward, text] : cases) {
    uiManager->CreateRewardMsg(reward);
    // The newest message is the scene's last child and its text the last child of that. The cast
    // relies on this order.
    const auto toasts = world.scene->getChildren().back();
    EXPECT_EQ(std::dynamic_pointer_cast<Label>(toasts->getChildren().back())->getString(), text);
  }
}
