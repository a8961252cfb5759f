/*
 * Checks the texts that players read, after their numbers and names are filled in. say() looks a
 * text up in the language that was loaded last, so the order of loading and asking matters. The
 * second test passes through both languages; the other takes formats from the tables and fills in
 * values as a screen would.
 */
#include "zarn/say.h"

#include "data/magic.h"
#include "data/mercenary.h"
#include "data/skill.h"
#include "data/spirit.h"
#include "data/task.h"
#include "data/territory.h"
#include "data/texts.h"
#include "shipped.h"

// What players read: the texts that ship, filled in as screens do it.
class SayTest : public Shipped {
 protected:
  // The base constructor runs first, so the files and the tables are ready before the Chinese
  // texts are loaded.
  SayTest() { owner.make<zarn::I18n>().load("zh"); }
};

TEST_F(SayTest, ShippedTextsInBothLanguages) {
  // Each say() runs while the array is being built, so these texts are fixed before tw is loaded.
  // The castle text goes through zarn::format because its key shows no placeholder, though the
  // text found for it takes a number.
  const struct {
    std::string text, expected;
  } simplified[] = {
      {say("生命"), "生命:"},
      {say("普通"), "【普通】"},
      {"2" + say("攻击频率"), "2 秒/次"},
      {say("充值"), "充值"},
      {say("strokelabel1"), "strokelabel1"},
      {say("血量高于%.2f%%", 12.5), "血量高于12.50%"},
      {say("100%附魔成功"), "100%附魔成功"},
      {zarn::format(say("城堡等级限制"), 5), "城堡等级Lv.5解锁"},
  };
  for (const auto& c : simplified) EXPECT_EQ(c.text, c.expected);
  // These two keys differ in one character, and their texts must stay apart too.
  EXPECT_NE(say("选择升级的主护城兽"), say("选择升级的副护城兽"));

  // From here on say() answers in traditional Chinese, so the second array has to be built after
  // this line.
  i18n->load("tw");
  const struct {
    std::string text, expected;
  } traditional[] = {
      {say("充值"), "儲值"},
      {say("hp"), "血量"},
      {say("strokelabel1"), "strokelabel1"},
      {say("挑战冷却 %02d:%02d", 4, 5), "挑戰冷卻 04:05"},
      {zarn::format(say("城堡等级限制"), 5), "城堡等級Lv.5解鎖"},
  };
  for (const auto& c : traditional) EXPECT_EQ(c.text, c.expected);
  EXPECT_NE(say("选择升级的主护城兽"), say("选择升级的副护城兽"));
}

TEST_F(SayTest, DescriptionsTakeTheirNumbers) {
  const auto tech = [](int id) { return data::tech(id)->desc; };
  // Values must come in the unit that the text shows. A chance of 0.12 is passed as 100 * 0.12 and
  // printed as 12.00%, and 300 seconds become 300 / 60, the whole number 5, for minutes. The
  // talent's 180 + 90 * 2 gives the 360 in its text.
  const struct {
    std::string text, expected;
  } cases[] = {
      {say(data::skill_base().find(201)->desc, 100 * 1.86),
       "射出一支贯穿敌阵的长箭，造成186.0%技能攻击的伤害。"},
      {say(data::mercenary_talent().find(3)->detail, 180 + 90 * 2), "战斗中主角和佣兵普通攻击+360点"},
      {say(data::mercenary_talent().find(41)->detail, 2), "战斗中主角和佣兵受击不动摇的几率+2%"},
      {say(data::magic_upgrade().find(103)->desc, 4),
       "主角进入霸体状态，伤害提高20%，但不能走动、转身和跳跃，持续4秒"},
      {say(data::spirit_base().find(1001)->desc, 900, 13.0),
       "射出毒弹，造成900点伤害，有13.00%几率使普通敌人中毒"},
      {say(tech(1001), 3.5), "哥布林的攻击使目标中毒3.5秒，每秒损失1%生命"},
      {say(tech(1002), 100 * 0.12), "佣兵炮台的炮弹有12.00%几率使目标眩晕1.5秒"},
      {say(tech(201), 300 / 60), "降低掠夺冷却时间5分钟"},
      {say(data::task().find(4001)->desc, "第1章的\"首场战役\" "), "通关第1章的\"首场战役\" 并获得3星评价"},
      {say(data::nth(data::notice().find("gem")->child, 1)->format, "阿豆", "Lv.6红宝石"),
       "阿豆成功升级了Lv.6红宝石，战斗力大幅提升"},
  };
  for (const auto& c : cases) EXPECT_EQ(c.text, c.expected);
}
