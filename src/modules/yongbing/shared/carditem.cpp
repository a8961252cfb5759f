/*
 * Draws a card or a bare kind into one list cell. Update and ShowKind share showFace for
 * background, head, name and power, and then set the parts in which they differ. Selection has to
 * be set after either of them, because showFace clears it.
 */
#include "modules/yongbing/shared/carditem.h"

#include "formula/wholepart.h"
#include "ui/button.h"
#include "ui/resourcecount.h"
#include "util/iconmanager.h"
#include "util/pictures.h"

MercenaryItem::MercenaryItem(Form form)
    : BaseCustomPane("tongyong", form == Form::picker ? "fort_card_2" : "fort_card_4") {}

void MercenaryItem::Update(int uid) {
  const MercenaryCard* card = mercenaryModel->GetMercenaryDataById(uid);
  if (!card) return;
  showFace(Vo_YongbingXin_Class(card->mercenary_id), card->power);
  get<Label>("xingxing")->setString(std::to_string(card->star));

  const bool raids =
      mercenaryModel->GetPlunderDeployFirst() == uid || mercenaryModel->GetPlunderDeploySecond() == uid;
  const auto mark = get<Sprite>("m_commonSprite0");
  // A card in the team gets the team's mark even if it is also set for a raid; one that is
  // dispatched or only raids gets the other.
  setDisplayFrame(*mark, card->status == CARD_IN_TEAM ? "ui_card_textshangzheng.png" : "ui_card_text02.png");
  mark->setVisible(card->status == CARD_IN_TEAM || card->status == CARD_DISPATCHED || raids);
}

void MercenaryItem::ShowKind(int kind) {
  const Vo_YongbingXin_Class fresh(kind);
  // The power computed for a kind is cut to a whole number for the label.
  showFace(fresh, wholePart(fresh.power));
  // A kind has no duty, and a reused cell may still show the mark of an earlier card.
  get<Sprite>("m_commonSprite0")->setVisible(false);
}

void MercenaryItem::SetCount(int count) {
  const auto label = get<Label>("shuliang");
  label->setString(zarn::format("x%d", count));
  label->setVisible(count > 0);
}

void MercenaryItem::ShowRaidFee(int uid, bool isPaid) {
  const auto card = mercenaryModel->GetMercenaryVoById(uid);
  if (!card) return;
  // A card already paid for shows a fee of 0 instead of no fee.
  get<ResourceCount>("ziyuan")->setString(isPaid ? 0 : card->GetDeployCost());
  for (const char* part : {"m_commonSprite1", "ziyuan"}) get<Node>(part)->setVisible(true);
}

void MercenaryItem::SetSelected(bool selected) { get<PushButton>("pushbutton1")->setSelected(selected); }

void MercenaryItem::showFace(const Vo_YongbingXin_Class& kind, int power) {
  const auto button = get<PushButton>("pushbutton1");
  button->SetTextureNormal(IconManager::GetCardSmallBgViaQuality(kind.row->quality));
  button->setSelected(false);
  setDisplayFrame(*get<Sprite>("m_commonSprite3"), kind.GetBigHeadIcon());
  get<Label>("mingzi")->setString(say(kind.name));
  // For a material the power line tells the experience it gives instead.
  get<Label>("zhanli")->setString(kind.row->is_material ? say("升星经验:%s", kind.row->base_exp)
                                                        : say("战力:") + std::to_string(power));
}
