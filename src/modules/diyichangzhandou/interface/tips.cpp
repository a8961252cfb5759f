#include "modules/diyichangzhandou/interface/tips.h"

#include "isolated/statistics.h"
#include "modules/diyichangzhandou/diyichangzhandou_m.h"
#include "modules/yindao/shared/speechbubble.h"
#include "modules/yindao/shared/tutordialogue.h"
#include "proxy/sceneproxy.h"
#include "proxy/uimanager.h"

namespace {

constexpr float kTipFont = 24, kRingScale = 1.2F;
constexpr Point kHandWay{20, -20};
constexpr int kCurtainZ = 10000;
constexpr int kPictureStep = 2;  // of the statistics

Point onScreen(Point place) { return {place.x < 0 ? display::width() + place.x : place.x, place.y}; }

void showUntilTap(const std::shared_ptr<Node>& content, const std::function<void()>& onClose) {
  const auto curtain = ColorLayer::create({0, 0, 0, 100}, display::size());
  const auto wall = PriorityLayer::create();
  wall->onEnded = [&curtain = *curtain, onClose](const Touch&) {
    curtain.removeFromParent();
    if (onClose) onClose();
  };
  curtain->setName("curtain");
  curtain->addChild(wall);
  curtain->addChild(content);
  sceneProxy->GetCurrentScene()->addChild(curtain, kCurtainZ);
}

}  // namespace

std::shared_ptr<Node> newTip(const BattleTip& tip) {
  using namespace action;
  if (tip.step != 0) statistics->SendFirstFight(tip.step);
  const auto ring = Sprite::create("ui_novice_textbg02.png");
  ring->setPosition(onScreen(tip.ring));
  ring->setScale(kRingScale);
  ring->runAction(forever(blink(2, 4)));

  const auto hand = Sprite::create("ui_novice_shou.png");
  hand->setAnchor({0, 1});
  hand->setPosition(onScreen(tip.ring));
  hand->runAction(forever(sequence({moveBy(0.5, kHandWay), moveBy(0.5, kHandWay * -1)})));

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
  showUntilTap(std::make_shared<TutorDialogue>(NewbieModel::GetNewbieWord(key)), onClose);
}

void ShowTexture(const std::function<void()>& onClose) {
  statistics->SendFirstFight(kPictureStep);
  const auto picture = uiManager->CreatePane("diyichangzhandou", "controls");
  align(*picture);
  showUntilTap(picture, onClose);
}
