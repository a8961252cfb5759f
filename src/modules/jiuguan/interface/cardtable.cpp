/*
 * Draws the cards of a tavern stage from the model and turns them over. Each position has two
 * nodes, a back that is also the button and a face that lies over it. Drawing shows or hides the
 * face as the model says, and flipping animates both nodes before it calls back. The table stores
 * no card state of its own, so the model must be up to date before either is called.
 */
#include "modules/jiuguan/interface/cardtable.h"

#include "config/rules.h"
#include "config/sounds.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "modules/jiuguan/jiuguan_m.h"
#include "proxy/uimanager.h"
#include "util/iconmanager.h"
#include "util/pictures.h"
#include "util/sound.h"

namespace {

constexpr float kIconSide = 58, kLifted = 1.5F;

// Cards that look the same whatever their id. A counted one shows its count before the name.
constexpr struct PlainCard {
  std::string_view type;
  const char *icon, *name;
  bool counted;
} kPlainCards[] = {
    {"silver", "ui_icon_props_103.png", "金币", true},  {"jewel", "ui_icon_props_106.png", "圣石", true},
    {"exploit", "ui_icon_props_503.png", "军功", true}, {"gold", "ui_icon_props_zuanshi1.png", "钻石", true},
    {"energy", "ui_icon_props_tili.png", "体力", true}, {"rune", "ui_icon_props_401.png", "宝石配方", false},
    {"gem", "ui_icon_props_suiji.png", "宝石", false},  {"seal", "ui_icon_props_zuijiu.png", "醉酒", false},
};

RewardView viewOf(const pb::pump::Card& card) {
  if (card.type() == "mer" || card.type() == "rising") {
    // A "mer" card stands for the partner of the current stage, whatever its own id; a "rising"
    // card names its mercenary by id.
    const int kind = card.type() == "mer" ? pumpModel->getCurrentStageMer() : card.id();
    return uiManager->CreateRewardInfo({.type = "mercenary", .id = kind});
  }
  // A "silver" card with a count of 500 reads "500金币", while a "rune" card reads just "宝石配方".
  const auto* plain = std::ranges::find(kPlainCards, card.type(), &PlainCard::type);
  if (plain != std::end(kPlainCards))
    return {.icon = plain->icon,
            .name = (plain->counted ? std::to_string(card.cnt()) : "") + say(plain->name)};
  return uiManager->CreateRewardInfo({.type = card.type(),
                                      .id = card.id(),
                                      .cnt = card.cnt(),
                                      .quality = card.quality(),
                                      .prefix = card.prefix()});
}

}  // namespace

CardTable::CardTable(const Weak<Node>& panel, const std::function<void(int pos)>& onTap) : panel_(panel) {
  // Each button gets its own copy of the callback and its position, so the caller's function need
  // not outlive the constructor.
  for (int pos = 1; pos <= tavern::kCards; ++pos)
    panel_->get<Button>("ka0" + std::to_string(pos))->AddListener([onTap, pos] { onTap(pos); });
}

void CardTable::draw() const {
  for (int pos = 1; pos <= tavern::kCards; ++pos) drawFace(pos);
}

void CardTable::drawFace(int pos) const {
  const auto pane = face(pos);
  const auto* card = pumpModel->getCardByIndex(pos);
  pane->setVisible(card && !pumpModel->isFaceDown(pos));
  // A missing or hidden card keeps its old icon and name, which nobody sees and which are replaced
  // before the face shows again.
  if (!pane->isVisible()) return;
  const RewardView view = viewOf(*card);
  showIcon(*pane->get<Sprite>("m_commonSprite2"), view.icon, kIconSide);
  const auto name = pane->get<Label>("wenzi01");
  name->setString(view.name);
  // Set for other types too, because the label may still have the colour of an equipment card
  // drawn here before.
  name->setColor(view.type == "equip" ? view.color.value_or(Color()) : Color());
  const int grade = rewardGrade(view);
  const auto frame = pane->get<Sprite>("m_commonSprite5");
  // Grade 0 means no frame, so no quality picture is looked up for it.
  frame->setVisible(grade > 0);
  if (grade > 0) setDisplayFrame(*frame, IconManager::GetQualityImg(grade));
}

// The back rises and turns on its edge; there the face takes over and comes down.
void CardTable::flip(int pos, std::function<void()> onEnd) const {
  using namespace action;
  // Captures a copy of the table, which is no more than a weak link to the panel, so the actions
  // do not rely on this object's address.
  const auto showFace = [table = *this, pos] {
    // Shows the face only if the model already has the card open, so the model must be updated
    // before flip().
    table.drawFace(pos);
    const auto pane = table.face(pos);
    pane->setZ(2);
    pane->setScale(kLifted);
    // The back stops edge-on at 90 degrees; 270 is edge-on as well, so the exchange of the two
    // nodes is not seen.
    pane->setTurn(270);
    pane->runAction(together({scaleTo(0.2, 1), turn(0.2, 270, 90)}));
  };
  // Puts the back upright and at normal size again, ready for the next time the card lies hidden,
  // and leaves the face above it.
  const auto settle = [table = *this, pos] {
    table.back(pos)->setZ(0);
    table.back(pos)->setScale(1);
    table.back(pos)->setTurn(0);
    table.face(pos)->setZ(1);
  };
  sound->playEffect(SOUND_FLOP);
  back(pos)->setZ(2);
  // The back's sequence times both halves: 0.1 + 0.2 seconds for its own, then a wait of 0.2 that
  // covers the face's animation. Only then is the caller told.
  back(pos)->runAction(sequence({wait(0.1), together({scaleTo(0.2, kLifted), turn(0.2, 0, 90)}),
                                 call(showFace), wait(0.2), call(settle), call(std::move(onEnd))}));
}
