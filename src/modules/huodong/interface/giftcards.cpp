/*
 * Draws a horizontal row of gift cards and handles their claims. show() stores the cards, and the
 * table view then has a CardView draw each one from cards_ by its index. A tap marks the card as
 * claimed before the server has answered and notes its id in unconfirmed_. If the id is still
 * there after kReplyTime, the list is requested anew, so that a lost or refused claim does not
 * stay on screen as claimed.
 */
#include "modules/huodong/interface/giftcards.h"

#include <algorithm>

#include "config/sounds.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "proxy/animationproxy.h"
#include "proxy/uimanager.h"
#include "util/iconmanager.h"
#include "util/pictures.h"
#include "util/sound.h"

namespace {

constexpr Size kCardSize{194, 352};
constexpr double kReplyTime = 10;  // seconds
constexpr float kPressedScale = 0.97F;
constexpr RewardSlot kCardSlot{"m_image3", "shuliang01", "wenzi"};

struct CardLayout {
  const char* name;
  std::vector<const char*> slots;
};

// A card without rewards also gets the layout with four slots, where show() makes the "nothing"
// element visible.
CardLayout layoutFor(std::size_t rewards) {
  if (rewards == 1) return {"activity_7tian8", {"daoju01"}};
  if (rewards == 2) return {"activity_7tian9", {"daoju03", "daoju02"}};
  return {"activity_7tian7", {std::begin(kFourSlots), std::end(kFourSlots)}};
}

// A place in the row. Its face is built again only for a card that needs another layout.
class CardView : public Node {
 public:
  CardView() { setContentSize(kCardSize); }

  void show(const GiftCard& card) {
    const CardLayout layout = layoutFor(card.rewards.size());
    // build() names the face after its layout, which is how a reused cell knows whether its face
    // still fits.
    if (!face_ || face_->getName() != layout.name) build(layout.name);
    // A reused face may still have the scale of a press.
    face_->setScale(1);
    face_->get<Label>("day_text")->setString(card.caption);
    face_->get<Node>("nothing")->setVisible(card.rewards.empty());
    kCardSlot.showAll(*face_, layout.slots, card.rewards);

    const bool claimable = card.code == claim_code::claimable;
    const auto stamp = face_->get<Sprite>("m_commonSprite1");
    stamp->setVisible(card.code != claim_code::notYet);
    // A card that cannot be claimed yet has no stamp, so no picture is looked up for it.
    if (stamp->isVisible()) setDisplayFrame(*stamp, IconManager::GetActivitiesStateImg(card.code));
    for (const char* part : {"anniu02", "m_commonSprite0", "m_commonSprite1"})
      face_->get<Node>(part)->setGray(!claimable);
    for (const char* slot : layout.slots) light(*face_->get<Node>(slot), claimable);
    face_->get<Node>("eff")->setVisible(claimable);
  }

  void press(bool down) { face_->setScale(down ? kPressedScale : 1); }

 private:
  void build(const char* layout) {
    removeAllChildren();
    face_ = uiManager->CreatePane("huodong", layout);
    face_->setName(layout);
    face_->setAnchorCounts(true);
    // With the anchor in the middle, at 97, 176 in a card of 194 by 352, a pressed card shrinks
    // towards its centre and not into a corner.
    face_->setAnchor({0.5, 0.5});
    face_->setPosition(kCardSize.width / 2, kCardSize.height / 2);
    face_->get<Node>("eff")->runAction(
        action::forever(action::sequence({action::fadeOut(1), action::fadeIn(1)})));
    addChild(face_);
  }

  static void light(Node& slot, bool lit) {
    for (const char* part : {"m_image1", "m_image2", "m_image3"}) slot.get<Node>(part)->setGray(!lit);
    const auto sparkle = slot.get<Sprite>("sparkle");
    // Cells are reused, so without this an endless animation would be started on top of the last
    // one.
    sparkle->stopAllActions();
    sparkle->setVisible(lit);
    if (lit) AnimationProxy::Play(*sparkle, "rewardcan_effect", {.times = AnimationProxy::forever});
  }

  std::shared_ptr<Node> face_;
};

void press(const TableView::Cell& cell, bool down) { cell->get<CardView>("card")->press(down); }

}  // namespace

GiftCards::GiftCards(const std::shared_ptr<CustomTableView>& list, Requests requests)
    : list_(list), requests_(std::move(requests)) {
  const auto make = [](const auto&) {
    auto view = std::make_shared<CardView>();
    view->setName("card");
    return view;
  };
  const auto update = [this](Node& view, int index, auto&) {
    // The index is not checked here, so the count given to DoUpdate() must match cards_.
    static_cast<CardView&>(view).show(cards_[index]);
  };
  list->AddCell({.size = kCardSize,
                 .make = make,
                 .update = update,
                 .direction = CustomTableView::Direction::horizontal});
  list->AddCellTouched([this](const auto& cell) { tap(cell->getIndex()); });
  list->AddHightLight([](const auto& cell) { press(cell, true); });
  list->AddUnHightLight([](const auto& cell) { press(cell, false); });
}

void GiftCards::show(std::vector<GiftCard> cards) {
  cards_ = std::move(cards);
  list_->DoUpdate(static_cast<int>(cards_.size()));
  const auto next =
      std::ranges::find_if(cards_, [](const GiftCard& card) { return card.code != claim_code::claimed; });
  // Leaves one claimed card in view before the first that is not. With five claimed, next is index
  // 5 and the offset 4 * 194 = 776. With none claimed, -1 is raised to 0, and with all claimed the
  // row goes to its last card.
  const auto before = std::max<std::ptrdiff_t>(next - cards_.begin() - 1, 0);
  list_->reload(static_cast<float>(before) * kCardSize.width);
}

void GiftCards::tap(int index) {
  GiftCard& card = cards_.at(index);
  if (card.code != claim_code::claimable) return;
  sound->playEffect(SOUND_FUNCTION_CLICK);
  // Set before the reply, so that a second tap is stopped by the check above.
  card.code = claim_code::claimed;
  list_->RefreshOnePane(index);
  unconfirmed_.insert(card.id);
  // erase() returns 0 when the id has been removed in the meantime, and then nothing is asked.
  list_->runAction(action::sequence({action::wait(kReplyTime), action::call([this, id = card.id] {
                                       if (unconfirmed_.erase(id)) requests_.list();
                                     })}));
  // Sent last, so that the id is already noted when the reply comes.
  requests_.claim(card.id);
}
