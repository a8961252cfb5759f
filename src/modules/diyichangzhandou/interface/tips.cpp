/*
 * Builds what the player sees while he is taught. newTip only puts a ring, a bubble and a hand
 * under one node, which the caller must add to the scene and remove again, while ShowWord and
 * ShowTexture hand their content and `onClose` to showUntilTap.
 */
#include "modules/diyichangzhandou/interface/tips.h"

#include "isolated/statistics.h"
#include "modules/diyichangzhandou/diyichangzhandou_m.h"
#include "modules/gongyong/shared/popupmenu.h"
#include "modules/yindao/shared/speechbubble.h"
#include "modules/yindao/shared/tutordialogue.h"
#include "proxy/uimanager.h"

namespace {

constexpr float kTipFont = 24, kRingScale = 1.2F;
constexpr Point kHandWay{20, -20}, kFingertip{0.35F, 1};
constexpr int kPictureStep = 2;  // of the statistics

// On a screen 960 wide, an x of -41 becomes 919, and 186 stays 186.
Point onScreen(Point place) { return {place.x < 0 ? display::width() + place.x : place.x, place.y}; }

}  // namespace

std::shared_ptr<Node> newTip(const BattleTip& tip) {
  using namespace action;
  // Counted when the tip is built, not when the player obeys it.
  if (tip.step != 0) statistics->SendFirstFight(tip.step);
  const auto ring = Sprite::create("ui_novice_textbg02.png");
  ring->setPosition(onScreen(tip.ring));
  ring->setScale(kRingScale);
  ring->runAction(forever(blink(2, 4)));

  // The hand lies to the lower right of its spot, or mirrored where the screen ends.
  const auto hand = Sprite::create("ui_novice_shou.png");
  const Point spot = onScreen(tip.ring);
  const Size size = hand->getContentSize();
  // The signs flip the picture and its path together: with a side of (-1, 1) the way (20, -20)
  // becomes (-20, -20).
  const Point side{spot.x + size.width > display::width() ? -1.F : 1.F, spot.y < size.height ? -1.F : 1.F};
  const Point way{kHandWay.x * side.x, kHandWay.y * side.y};
  hand->setAnchor(kFingertip);
  hand->setScale(side.x, side.y);
  hand->setPosition(spot);
  // The second move undoes the first, so the hand doesn't drift however long it runs.
  hand->runAction(forever(sequence({moveBy(0.5, way), moveBy(0.5, way * -1)})));

  const auto bubble = newSpeechBubble(NewbieModel::GetNewbieWord(tip.text), kTipFont);
  bubble->setName(tip.text);
  bubble->setPosition(onScreen(tip.bubble));

  const auto whole = Node::create();
  whole->addChild(ring);
  whole->addChild(bubble);
  whole->addChild(hand);
  return whole;
}

void ShowWord(const std::string& key, const std::function<void()>& onClose) {
  showUntilTap(std::make_shared<TutorDialogue>(NewbieModel::GetNewbieWord(key)), {}, onClose);
}

void ShowTexture(const std::function<void()>& onClose) {
  statistics->SendFirstFight(kPictureStep);
  const auto picture = uiManager->CreatePane("diyichangzhandou", "controls");
  align(*picture);
  showUntilTap(picture, {}, onClose);
}
