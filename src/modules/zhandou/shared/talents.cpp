/*
 * Sorts the mercenaries' talents by type: some change the hero and their owner at once, the others
 * wait until their owner dies and then change the hero alone.
 */
#include "modules/zhandou/shared/talents.h"

#include "modules/yongbing/yongbing_m.h"
#include "valueobject/yongbing_xin_vo.h"

static constexpr int kFirstLastWords = 13;  // a talent type

MercenaryTalents::MercenaryTalents(const FightData& fight) {
  for (const auto& mercenary : fight.mercenarys) {
    const auto* card = dynamic_cast<const Vo_YongbingXin_Class*>(mercenary.get());
    if (!card) continue;
    for (const int id : card->talents) {
      const auto talent = MercenaryModel::CreateTalentVo(id);
      if (!talent) continue;
      const int factor = talent->GetFactor(card->star), type = talent->row->type;
      // Type 12 acts now; 13 and above wait.
      if (type >= kFirstLastWords) {
        lastWords_.push_back({card, factor, type});
        continue;
      }
      fight.role->RefreshTalent(factor, type);
      mercenary->RefreshTalent(factor, type);
    }
  }
}

void MercenaryTalents::sayLastWords(const BattleUnit& dead, BattleUnit& hero) const {
  for (const LastWords& words : lastWords_) {
    // Compares addresses, so the mercenaries of the fight must outlive this list, and the same
    // objects must be passed in.
    if (words.mercenary == &dead) hero.RefreshTalent(words.factor, words.type);
  }
}
