/*
 * Fills two card layouts: one from the record of a single card, the other from the table row of a
 * material kind.
 */
#include "modules/yongbing/shared/cardface.h"

#include "engine/label.h"
#include "util/iconmanager.h"
#include "util/pictures.h"
#include "zarn/say.h"

void fillCardFace(Node& face, const MercenaryCard& card) {
  // Name and picture belong to the kind; quality, stars and power are the card's own.
  const Vo_YongbingXin_Class kind(card.mercenary_id);
  setDisplayFrame(*face.get<Sprite>("m_commonSprite0"), IconManager::GetCardBgViaQuality(card.quality));
  setDisplayFrame(*face.get<Sprite>("m_commonSprite4"), kind.GetBigHeadIcon());
  face.get<Label>("mingzi")->setString(say(kind.name));
  face.get<Label>("xingxing")->setString(std::to_string(card.star));
  face.get<Label>("zhanli")->setString(std::to_string(card.power));
}

void fillMaterialFace(Node& face, int kind) {
  // The quality is clamped to 1 to 4 for the background: 0 takes that of 1, and 6 that of 4.
  const Row row(data::mercenary_all_base().find(kind));
  setDisplayFrame(*face.get<Sprite>("carddi"),
                  IconManager::GetCardBgViaQuality(std::clamp(row->quality, 1, 4)));
  setDisplayFrame(*face.get<Sprite>("role"), IconManager::GetMercenaryHalfImg(row->icon));
  face.get<Label>("mingzi")->setString(say(row->name));
  face.get<Label>("shuoming")->setString(say("提供佣兵%s升星经验", row->base_exp));
}
