/*
 * Builds heroes for the bot's battles out of the texts of the power guide. The text for a copy is
 * parsed into an Advice, which is turned into a hero message with equipment, gems, stones and
 * skills; heroWith makes the fighting hero from such a message and scales his attributes. A hero
 * for a wanted power is found by a search over the levels, with scaling to cover what is left
 * between two levels.
 */
#include "bot/advisedhero.h"

#include <algorithm>
#include <regex>

#include "data/chapter.h"
#include "data/gem.h"

namespace {

// The defaults are what a hero wears where the guide says nothing: quality 1, no gems and, with
// stone_level 0, no enchantment.
struct Advice {
  int quality = 1;
  int gems = 0, gem_level = 1;
  int stone_level = 0;
};

// The guide has only its texts: "训练兵套装9级", "满46级换红莲套装", "10颗2级宝石", "5颗6级附魔石".
Advice readAdvice(const std::vector<data::FightAdvice>& lines) {
  // The place in this list is the quality, so "满46级换红莲套装" gives 3. When several lines name a set,
  // the last one counts.
  const std::string sets[] = {"训练兵", "奇行者", "红莲", "自由"};
  // "10颗2级宝石" gives 10 gems of level 2. For stones just the level is captured, 6 in "5颗6级附魔石",
  // because advisedPiece enchants every piece alike.
  const std::regex gems("(\\d+)颗(\\d+)级宝石"), stones("\\d+颗(\\d+)级附魔石");
  Advice advice;
  for (const data::FightAdvice& line : lines) {
    for (int quality = 1; const std::string& set : sets) {
      if (line.desc.find(set) != std::string::npos) advice.quality = quality;
      ++quality;
    }
    if (std::smatch match; std::regex_search(line.desc, match, gems)) {
      advice.gems = std::stoi(match[1]);
      advice.gem_level = std::stoi(match[2]);
    } else if (std::regex_search(line.desc, match, stones)) {
      advice.stone_level = std::stoi(match[1]);
    }
  }
  return advice;
}

// The advice for a chapter is what to have by its end; its first copies are played with that of the last.
Advice adviceFor(const data::CopyRow& copy) {
  constexpr int kFirstCopies = 4;
  const bool early = copy.copy_type == data::kNormalCopy &&
                     copy.id <= data::copyId(data::kNormalCopy, copy.chapter_id, kFirstCopies);
  // With four first copies, the fourth normal copy of chapter 3 reads row 1002 and the fifth row
  // 1003. Where no row is found, the defaults of Advice stay.
  const data::FightGuideRow* guide = data::fight_guide().find(1000 + copy.chapter_id - (early ? 1 : 0));
  if (!guide) return {};
  return readAdvice(copy.copy_type == data::kEliteCopy   ? guide->elite
                    : copy.copy_type == data::kDevilCopy ? guide->boss
                                                         : guide->normal);
}

// The first holes of all pieces are filled before the second ones.
void addGems(pb::Equip& equip, int slot, const Advice& advice) {
  constexpr int kSlots = 5;
  for (const data::GemRow& gem : data::gem()) {
    // Numbers the holes across the pieces: with 7 gems, slot 2 still gets its second hole filled
    // (5 + 2 = 7), but slot 3 doesn't (5 + 3 = 8).
    if (gem.pos != slot || gem.level != advice.gem_level || (gem.hole - 1) * kSlots + slot > advice.gems)
      continue;
    pb::Equip::Hole& hole = *equip.add_holes();
    hole.set_gem_id(gem.id);
    hole.set_pos(gem.hole);
  }
}

pb::Equip advisedPiece(int id, int level, const Advice& advice) {
  constexpr int kAttackAttribute = 5, kHealthAttribute = 9;  // rows of enchanting_stone_attr
  pb::Equip equip;
  equip.set_id(id);
  equip.set_level(level);
  equip.set_quality(advice.quality);
  equip.set_hp_rand(1);
  equip.set_normal_attack_rand(1);
  equip.set_normal_defence_rand(1);
  equip.set_skill_attack_rand(1);
  equip.set_skill_defence_rand(1);
  // The piece's type in base_equip is its slot. The row is read unchecked, so the id must be in
  // that table.
  addGems(equip, data::base_equip().find(id)->type, advice);
  if (advice.stone_level == 0) return equip;
  equip.set_ench_stone_level(advice.stone_level);
  equip.set_ench_stone_quality(2);
  equip.set_attr_one(kAttackAttribute);
  equip.set_attr_two(kHealthAttribute);
  equip.set_enchanting_rand(100);
  return equip;
}

pb::Hero adviceOf(int hero_id, const data::CopyRow& copy) {
  const data::HeroRow& row = *Row(data::hero_base().find(hero_id));
  const Advice advice = adviceFor(copy);
  pb::Hero message;
  message.set_id(hero_id);
  message.set_level(copy.open_level);
  for (const int id : row.equips) *message.add_equips() = advisedPiece(id, copy.open_level, advice);
  for (const int id : row.skills) {
    pb::Skill& skill = *message.add_skills();
    skill.set_id(id);
    skill.set_level(copy.open_level);
  }
  return message;
}

}  // namespace

pb::Hero regularHero(int hero_id, int level) {
  constexpr int kBehind = 5;
  // Stands in for levels so low that no copy opens five levels below them.
  const data::CopyRow* advised = data::copy_config().find(data::copyId(data::kNormalCopy, 1, 1));
  for (const data::CopyRow& copy : data::copy_config()) {
    const bool isMainRoute = copy.copy_type == data::kNormalCopy && copy.chapter_id > 0;
    // The last match wins, so the table's order decides: at level 20 it is the last main-route
    // copy that opens at 15 or earlier.
    if (isMainRoute && copy.open_level <= level - kBehind) advised = &copy;
  }
  pb::Hero hero = adviceOf(hero_id, *advised);
  // Raises the hero alone; his equipment and skills keep the level at which the advised copy
  // opens.
  hero.set_level(level);
  return hero;
}

std::shared_ptr<Vo_Juese_Class> regularHeroOfPower(int hero_id, double power) {
  const auto powerAt = [=](int level) { return heroWith(regularHero(hero_id, level))->power; };
  int level = 1, above = Vo_Zhuangbei_Class::kTopLevel + 1;
  // Halves the range while `level` is the best candidate so far and `above` is taken as too
  // strong, which needs power to grow with level. `above` starts one past the top, so the top
  // level itself can be found.
  while (above - level > 1) {
    const int middle = (level + above) / 2;
    (powerAt(middle) <= power ? level : above) = middle;
  }
  // If the level found has power 1000 and 1100 is wanted, the share is 1.1. A power below that of
  // level 1 gives a share under 1.
  return heroWith(regularHero(hero_id, level), power / powerAt(level));
}

std::shared_ptr<Vo_Juese_Class> heroWith(const pb::Hero& message, double share) {
  auto hero = std::make_shared<Vo_Juese_Class>();
  hero->UpdateHero(message);
  hero->RestoreHpSp();
  // Health and its maximum shrink or grow together, so the hero's fraction of health stays the
  // same but for rounding. The rounding down also applies at share 1.
  for (double* attribute :
       {&hero->hp, &hero->maxhp, &hero->normal_attack, &hero->skill_attack, &hero->normal_defence,
        &hero->skill_defence, &hero->pierce, &hero->unhurt, &hero->power})
    *attribute = std::floor(*attribute * share);
  return hero;
}

std::shared_ptr<Vo_Juese_Class> advisedHero(int hero_id, const data::CopyRow& copy, double share) {
  return heroWith(adviceOf(hero_id, copy), share);
}
