/*
 * Deals reward cards in a centred row and turns them over on a tap. The constructor works out the
 * places and calls deal for each card; deal puts the back into a holder node, and turnOverCard
 * later swaps that back for a face while the holder keeps place and animation. faceDown_ counts
 * the cards still to turn, and isTurning_ locks the whole row while one of them turns.
 */
#include "modules/jiesuan/interface/cardwindow.h"

#include "config/sounds.h"
#include "modules/gongyong/shared/burst.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "proxy/animationproxy.h"
#include "proxy/uimanager.h"
#include "util/pictures.h"
#include "util/sound.h"

namespace {

using namespace action;

constexpr int kMostCards = 5;
constexpr float kPitch = 144, kFaceScale = 0.5F, kIconSide = 150;
constexpr double kFirstDeal = 0.2, kDealGap = 0.15;  // seconds

std::shared_ptr<Pane> beastFace(const RewardView& view) {
  auto face = uiManager->CreatePane("jiesuan", "checkpoint_card_3");
  // Without a skin the layout's own picture stays.
  if (!view.cardSkin.empty()) setDisplayFrame(*face->get<Sprite>("m_commonSprite0"), view.cardSkin);
  showIcon(*face->get<Sprite>("m_commonSprite1"), view.icon, kIconSide);
  face->get<Label>("strokelabel1")->setString(view.name);
  face->get<Label>("label1")->setString(view.desc);
  return face;
}

// Also used for a type that this client does not know.
std::shared_ptr<Pane> commonFace(const RewardView& view) {
  auto face = uiManager->CreatePane("zhandou", "checkpoint_card_4");
  const auto first = face->get<Label>("wenzi01"), name = face->get<Label>("wenzi02"),
             count = face->get<Label>("wenzi03");
  showIcon(*face->get<Sprite>("m_commonSprite1"), view.icon, kIconSide);
  // Not every branch below sets both labels, so the layout's own text is cleared first.
  name->setString("");
  count->setString("");
  if (view.type == "equip" || view.type == "enchanting") {
    first->setString(view.prefix_name);
    name->setString(view.name);
    for (const auto& label : {first, name}) label->setColor(view.color.value_or(Color{}));
  } else if (view.type == "gem" || view.type == "rune") {
    // Name and count share one label here, centred on "di": a name "Ruby" with a count of 3 reads
    // "RubyX3".
    first->setBox(face->get<Node>("di")->getContentSize());
    first->setAnchor({0.5F, 0.5F});
    first->setPosition(face->get<Node>("di")->getPosition());
    first->setString(view.name + "X" + std::to_string(view.cnt));
  } else {
    first->setString(view.name);
    count->setString("x" + std::to_string(view.cnt));
  }
  return face;
}

std::shared_ptr<Node> createCardDetail(const RewardCard& card) {
  const RewardView view = uiManager->CreateRewardInfo(card.reward);
  auto face = view.type == "beast" ? beastFace(view) : commonFace(view);
  face->setName("face");
  face->setAnchorCounts(true);
  face->setAnchor({0.5F, 0.5F});
  face->setScale(kFaceScale);
  return face;
}

void playCardEffect(Node& table, Point place) {
  // Runs after this function has returned, so place is copied; table is only referred to and must
  // still exist then.
  const auto glow = [&table, place] {
    AnimationProxy::PlayOnce(table, "fight_card_effect_1038_b", place, 1)->setScale(2);
  };
  AnimationProxy::PlayOnce(table, "fight_card_effect_1038_a", place, 6);
  AnimationProxy::PlayOnce(table, "fight_card_effect_1038_c", place, 6, glow);
}

}  // namespace

CardWindow::CardWindow(const std::vector<RewardCard>& cards, const std::function<void()>& onOk)
    : BaseWindow("zhandou", "checkpoint_results5"),
      faceDown_(std::min(static_cast<int>(cards.size()), kMostCards)) {
  get<TextButton>("textbutton1")->AddListener(onOk);
  // Without cards there is nothing to turn, so the button shows at once.
  get<Node>("textbutton1")->setVisible(faceDown_ == 0);
  get<Node>("tishi")->setVisible(faceDown_ > 0);
  get<Node>("kong")->setVisible(faceDown_ == 0);
  for (const char* name : {"card01", "card02", "card03", "card05", "card06"})
    get<Node>(name)->setVisible(false);

  // The layout's cards stay hidden; card03 only marks the middle of the row.
  const Rect middle = get<Node>("card03")->getBoundingBox();
  // The first centre lies half the row's span to the left: three cards stand at -144, 0 and 144
  // from the middle, two at -72 and 72.
  const Point first{middle.x + middle.width / 2 - kPitch * static_cast<float>(faceDown_ - 1) / 2,
                    middle.y + middle.height / 2};
  for (int i = 0; i < faceDown_; ++i) deal(cards[i], i, first + Point{kPitch * static_cast<float>(i), 0});
}

void CardWindow::deal(const RewardCard& card, int index, Point place) {
  const auto back = uiManager->CreatePane("jiesuan", "checkpoint_card_2");
  back->setName("back");
  back->setAnchorCounts(true);
  back->setAnchor({0.5F, 0.5F});
  const auto button = back->get<Button>("button1");
  if (card.isSpecial) {
    button->SetPicture("ui_card_back01.png");
  }

  const auto holder = Node::create();
  holder->setName("deal" + std::to_string(index + 1));
  holder->setPosition(place);
  holder->setVisible(false);
  holder->setScale(2);
  holder->addChild(back);
  containLayer->addChild(holder, 2);
  // Taps are allowed only as the last step of the deal, so a card in flight cannot be turned. The
  // card is copied because the caller's list may be gone by the time of the tap.
  const auto allowTaps = [this, card, button = button.get()](Node& dealt) {
    button->AddListener([this, card, &dealt] { turnOverCard(dealt, card); });
  };
  // Each card starts 0.15 seconds after the one before: the third waits 0.2 + 0.15 * 2 = 0.5
  // seconds, then shrinks from double to normal size.
  holder->runAction(
      sequence({wait(kFirstDeal + kDealGap * index), show(), scaleTo(0.15, 1), once(allowTaps)}));
}

void CardWindow::turnOverCard(Node& holder, const RewardCard& card) {
  // The lock is lifted in land. By then showFace has removed the back with its button, so no card
  // is turned or counted twice.
  if (std::exchange(isTurning_, true)) return;
  sound->playEffect(SOUND_FLOP);
  // The button shows when the last card begins to turn, not when it lies open.
  if (--faceDown_ == 0) {
    get<Node>("textbutton1")->setVisible(true);
    get<Node>("tishi")->setVisible(false);
  }

  const auto sparkle = [this](Node& turning) { playCardEffect(*containLayer, turning.getPosition()); };
  // Copied, because removing the back can destroy the listener that holds the card referred to
  // here.
  const auto showFace = [card](Node& turning) {
    turning.removeAllChildren();
    turning.addChild(createCardDetail(card));
  };
  const auto land = [this](Node& turned) {
    turned.setZ(2);
    shakeScene();
    isTurning_ = false;
  };
  // Lifts the growing card above its neighbours at 2; land puts it back.
  holder.setZ(3);
  // The face replaces the back at 90 degrees, when the card is edge-on and the swap cannot be
  // seen. Going on from 270 instead of 90 keeps the face from appearing mirrored.
  holder.runAction(
      sequence({wait(0.2), once(sparkle), together({turn(0.3, 0, 90), scaleTo(0.3, 1.5F)}), once(showFace),
                wait(0.1), together({turn(0.1, 270, 90), scaleTo(0.1, 1)}), once(land)}));
}
