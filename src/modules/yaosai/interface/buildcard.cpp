/*
 * Draws an offer on a card with two sides. show() sets every picture, label and visibility anew,
 * because the card may have held another offer before, and puts the wanted side up at once; turn()
 * does the same with an animation. Whether the offer is stored decides between price and building
 * time on one hand, level and number on the other.
 */
#include "modules/yaosai/interface/buildcard.h"

#include "config/color.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/yaosai/yaosai_m.h"
#include "ui/button.h"
#include "ui/timeshow.h"
#include "util/iconmanager.h"
#include "util/pictures.h"

namespace {

constexpr float kPictureSide = 130;
constexpr double kQuarterTurnSeconds = 0.1;

// The limit itself is already red: 3/3 and 0/0 are red, 2/3 is white.
void showCount(Label& label, int count, int limit) {
  label.setString(zarn::format("%d/%d", count, limit));
  label.setColor(count >= limit ? config_color_red1 : config_color_white1);
}

}  // namespace

// Both limits must leave room. With 2 of 3 in the fortress but 2 of 2 on the visible screen, the
// offer is not available.
bool BuildOffer::isAvailable() const {
  return defenceModel->GetCurrentDeployNum(kind) < DefenceModel::GetMaxDeployNum(kind) &&
         defenceModel->GetCurrentSrceenDeployNum(kind) < kind->screen_num;
}

void BuildCard::show(const BuildOffer& offer, bool turned) {
  const fortress::Kind kind = offer.kind;
  const auto picture = front_->get<Sprite>("m_commonSprite3");
  // A stored building is pictured at its own level, a new one by the icon of its kind.
  setDisplayFrame(*picture, offer.stored ? DefenceModel::GetBuildPicName(kind.id, offer.level)
                                         : IconManager::GetBuildIcon(kind.id));
  const Size size = picture->getContentSize();
  // Fits the picture into 169 by 130 without distorting it: one of 200 by 100 gets the smaller of
  // 0.845 and 1.3, and so becomes 169 by 84.5.
  picture->setScale(std::min(1.3F * kPictureSide / size.width, kPictureSide / size.height));
  setDisplayFrame(*front_->get<Sprite>("m_commonSprite1"), IconManager::GetBuildNameIcon(kind.id));
  showPrice(offer);
  showCounts(offer);

  setDisplayFrame(*back_->get<Sprite>("m_commonSprite0"), IconManager::GetBuildNameIcon(kind.id));
  back_->get<Label>("strokelabel1")->setString(say(kind->desc));
  back_->get<Label>("strokelabel3")->setString(zarn::format("%sx%s", kind.size().width, kind.size().height));
  // A reused card may be in the middle of a turn, whose pending call would later show the wrong
  // side.
  card_->stopAllActions();
  card_->setTurn(0);
  showSide(turned);
}

void BuildCard::showPrice(const BuildOffer& offer) {
  const bool stored = offer.stored.has_value();
  const int price = offer.kind.at(1).jewel;
  // A kind that may not be built yet is never marked as too dear, however few jewels there are.
  const bool tooDear = price > manorModel->allJewel() && DefenceModel::GetMaxDeployNum(offer.kind) > 0;
  for (const char* name : {"labelatlas1", "labelatlas2"})
    front_->get<Label>(name)->setString(std::to_string(price));
  // Both labels hold the same price; at most one is visible, and neither for a stored building.
  front_->find("labelatlas1")->setVisible(!stored && tooDear);
  front_->find("labelatlas2")->setVisible(!stored && !tooDear);
  front_->find("m_commonSprite4")->setVisible(!stored);
  front_->get<TimeShow>("strokelabel4")->SetNum(offer.kind.at(1).time);
  front_->get<Label>("level")->setString(stored ? say("%s级", offer.level) : "");
  front_->get<Label>("count")->setString(stored ? say("X%s", *offer.stored) : "");
}

void BuildCard::showCounts(const BuildOffer& offer) {
  const fortress::Kind kind = offer.kind;
  const int allowed = DefenceModel::GetMaxDeployNum(kind);
  showCount(*front_->get<Label>("strokelabel5"), defenceModel->GetCurrentDeployNum(kind), allowed);
  showCount(*front_->get<Label>("strokelabel6"), defenceModel->GetCurrentSrceenDeployNum(kind),
            kind->screen_num);
  for (const char* name : {"m_commonSprite1", "m_commonSprite2", "m_commonSprite3", "m_commonSprite4"})
    front_->find(name)->setGray(allowed <= 0);

  // For a new kind with a limit of 0, the castle level it needs replaces the counts, price and
  // time. A stored one keeps its counts, but its pictures are gray.
  const bool tellsCastle = allowed <= 0 && !offer.stored;
  for (const char* name : {"strokelabel2", "strokelabel3", "strokelabel5", "strokelabel6"})
    front_->find(name)->setVisible(!tellsCastle);
  for (const char* name : {"strokelabel1", "strokelabel4"})
    front_->find(name)->setVisible(!tellsCastle && !offer.stored);
  front_->get<Label>("castle")->setString(
      tellsCastle ? say("城堡%d级可建造", DefenceModel::GetBuildOpenLevel(kind.id).value_or(0)) : "");
}

void BuildCard::AddInfoListener(const std::function<void()>& listener) {
  get<Button>("card.front.button1")->AddListener(listener);
}

void BuildCard::turn(bool toBack) {
  // Drops a turn still under way, so that its swap of sides cannot come after this one's.
  card_->stopAllActions();
  // The sides are swapped at 90 degrees, when the card is edge-on. It goes on from 270 to 360, not
  // from 90 to 180, so that the new side does not appear mirrored.
  card_->runAction(action::sequence({action::turn(kQuarterTurnSeconds, 0, 90),
                                     action::call([this, toBack] { showSide(toBack); }),
                                     action::turn(kQuarterTurnSeconds, 270, 90)}));
}

void BuildCard::showSide(bool back) {
  front_->setVisible(!back);
  back_->setVisible(back);
}
