/*
 * Casts a raid's magic for the main character, with the id choosing the path. Lightning borrows
 * the first entry of the set "magic_boom" and spawns its pattern directly, past SkillSet::Start
 * and its cooldown; the others hand a buff to the hero or to hidden enemies.
 */
#include "battle/skill/magics.h"

#include "battle/battlefield.h"
#include "battle/buff.h"
#include "battle/character.h"
#include "battle/skill/pattern.h"
#include "battle/skill/skillset.h"
#include "config/sounds.h"
#include "util/sound.h"

namespace {

enum Magic { lightning = 101, reveal, berserk, phantom };

// It needs no cooldown, and counts as the first skill whatever the hero is doing.
void callLightning(Character& hero, int level) {
  // The set lives for this call alone, so its entry is gone once the props are made.
  const auto set = SkillSet::newSkillWithName("magic_boom");
  SkillEntry* entry = set ? set->getSkillInfo(kActionStateSpecialSkill) : nullptr;
  if (!entry) return;
  for (const auto& prop : spawnPattern(entry->row->startFunc, hero, *entry)) {
    prop->setActionState(kActionStateSpecialSkill);
    prop->magicSkill = {lightning, level};
  }
}

}  // namespace

void castMagic(Battlefield& field, int id, int buffId, int level) {
  Character* hero = field.GetHero();
  if (!hero) return;
  // Played before the other ids are told apart, so an id outside the four is heard too.
  sound->playEffect(id == lightning ? SOUND_LIGHTNING : SOUND_ELEMENT_COLLECT);
  if (id == lightning) return callLightning(*hero, level);
  if (id == berserk || id == phantom) return SetBuff(*hero, nullptr, buffId, level);
  if (id != reveal) return;
  for (Character* hidden : field.chars().getDisvisibleConCharList(*hero))
    SetBuff(*hidden, nullptr, buffId, level);
}
