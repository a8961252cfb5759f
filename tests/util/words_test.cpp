/*
 * Pins down the texts, colours and icon frame names that the util lookups make from ids, kinds and
 * qualities. Each test fills a table of made and expected strings, so a changed mapping shows up
 * as one failed pair. The lookups run while the table is built, after the fixture has loaded the
 * Chinese texts.
 */
#include "../data/shipped.h"
#include "util/descmanager.h"
#include "util/iconmanager.h"
#include "util/qualitymgr.h"
#include "zarn/say.h"

class Words : public Shipped {
 protected:
  Words() { owner.make<zarn::I18n>().load("zh"); }
};

// Percent attributes keep their fraction, as 2.5 shows, while plain ones are cut and not rounded:
// 120.7 becomes 120. Qualities outside the usual range still get an answer, which may be an empty
// string.
TEST_F(Words, TellTimesValuesAndQualities) {
  using DescManager::GetAttrValueString;
  const std::pair<std::string, std::string> cases[] = {
      {GetAttrValueString("mofa", 5), "5%"},         {GetAttrValueString("mofa", 2.5), "2.5%"},
      {GetAttrValueString("hp", 120.7), "120"},      {DescManager::GetAttrName("zhutun"), "复仇者伤害"},
      {DescManager::GetEquipSuitQuality(5), "零阶"}, {qualitymgr::qualityEquipToStr(9), "训练兵套装"},
      {qualitymgr::GetCardBtnSkin(5), ""},
  };
  for (const auto& [made, expected] : cases) EXPECT_EQ(made, expected);
  EXPECT_EQ(qualitymgr::prefixToColor(), qualitymgr::colorWhite);
  EXPECT_EQ(qualitymgr::qualityToColor(6), qualitymgr::colorGreen);
}

// Ids don't always map one to one: mercenary 1037 shares the head of 1036.
TEST_F(Words, NameTheFramesOfIcons) {
  using namespace IconManager;
  const std::pair<std::string, std::string> cases[] = {
      {GetCardSmallBgViaQuality(5), "ui_card_red_s.png"},
      {GetMercenaryIcon(), "ui_head_mercenary_1001.png"},
      {GetMercenaryIcon(1037), "ui_head_mercenary_1036.png"},
      {GetHeroHalfImg(), "ui_head_hero_1002b.png"},
      {GetProfessionIcon(2), "ui_tips_bg1003.png"},
      {GetAttrIcon("tenacity"), "ui_role_icon_rexing.png"},
      {GetHelm(), "ui_role_icon_toughness.png"},
      {GetReourceIcon(SPEND_ELMENT), "ui_essence.png"},
      {GetReourceIcon(SPEND_PROP), "ui_zuanshi.png"},
      {GetMainResourceIcon(SPEND_SILVER), "ui_main_up_resources_icon03.png"},
      {GetPropImg("energy"), "ui_icon_props_tili.png"},
      {GetCostPropIcon(10101), "ui_icon_consumables_1_1.png"},
      {GetCostSmallPropIcon(1), "ui_icon_props_103.png"},
      {GetRuneIcon(7), "ui_icon_props_407.png"},
      {GetPrefixImg(1), "ui_daoju_pinjie_0.png"},
      {GiantGetPingjiaIcon(5, true), "ui_gaint_pingjiaS_3.png"},
      {GaintGetLevelIcon(0), "ui_giant_text00.png"},
      {GaintGetLevelIcon(9), "ui_giant_text04.png"},
      {GiantGetCondText(2), "ui_giant_text_13.png"},
      {GetLoginBusy("4"), "ui_login_icon06.png"},
      {GetLoginBusy(9), "ui_login_icon04.png"},
      {GetActivitiesStateImg(2), "ui_arena_text18.png"},
  };
  for (const auto& [made, expected] : cases) EXPECT_EQ(made, expected);
  // Where a lookup has no picture it returns an empty string. SPEND_PROP has an icon in
  // GetReourceIcon but none in GetMainResourceIcon.
  for (const std::string& none : {GetMainResourceIcon(SPEND_PROP), GetPropImg("x"), GetActivitiesStateImg(1),
                                  GetCardBgViaQuality(6), GiantGetPingjiaBigIcon(0)}) {
    EXPECT_EQ(none, "");
  }
}
