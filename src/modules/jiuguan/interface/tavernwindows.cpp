/*
 * Builds the small windows that open over the tavern: the prize after a won card, the question
 * whether to sober up, and the building's description. The prize window picks one of two panes by
 * the card's type and reads the partner from pumpModel, so the model must already hold the current
 * stage when it is built. What follows a tap is left to the callbacks that the caller passes in.
 */
#include "modules/jiuguan/interface/tavernwindows.h"

#include "config/rules.h"
#include "config/zorder.h"
#include "modules/gongyong/shared/burst.h"
#include "modules/jiuguan/jiuguan_m.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/lingdi/shared/buildinginfo.h"
#include "modules/yongbing/shared/cardface.h"
#include "modules/yongbing/yongbing_m.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"

namespace {

RewardView viewOf(int kind) { return uiManager->CreateRewardInfo({.type = "mercenary", .id = kind}); }

std::shared_ptr<Pane> partnerPane() {
  const int kind = pumpModel->getCurrentStageMer(), stage = pumpModel->getData().stage();
  const auto* drawn = pumpModel->getMerInfoByStage(stage);
  auto pane = uiManager->CreatePane("jiuguan", "mer");
  // The server's own data for this stage's partner comes first, then the library's entry for his
  // kind. If neither exists, the card's face stays as the layout has it.
  if (const auto card = drawn ? MercenaryModel::ReadCard(*drawn) : MercenaryModel::GetLibraryDataById(kind))
    fillCardFace(*pane->get<Node>("zipane01"), *card);
  pane->get<Label>("wenzi01.wenzi01")
      ->setString(stage < tavern::kStages ? say("恭喜你获得%s，点击屏幕进入下一阶段！", viewOf(kind).name)
                                          : say("恭喜你获得%s，点击屏幕进入下一轮！", viewOf(kind).name));
  return pane;
}

std::shared_ptr<Pane> starUpPane(int kind) {
  auto pane = uiManager->CreatePane("jiuguan", "sxcard");
  fillMaterialFace(*pane->get<Node>("zipane01"), kind);
  pane->get<Label>("wenzi01.wenzi01")->setString(say("恭喜你获得%s，点击屏幕继续拼酒！", viewOf(kind).name));
  return pane;
}

class SoberWindow : public BaseWindow {
 public:
  // The price is only displayed; whether the player can pay is not checked here.
  SoberWindow(int price, std::function<void()> onAccepted) : BaseWindow("jiuguan", "manor_common_13") {
    SetTitleText(say("是否解酒"));
    get<ResourceCount>("zipane01.ziyuan01")->setString(price);
    get<Button>("zipane01.anniu01")->AddListener([this, onAccepted = std::move(onAccepted)] {
      CloseFrame();
      onAccepted();
    });
  }
};

}  // namespace

std::shared_ptr<Node> newPrizeWindow(const pb::pump::Card& card, std::function<void()> onDismissed) {
  using namespace action;
  const auto pane = card.type() == "mer" ? partnerPane() : starUpPane(card.id());
  align(*pane);
  // A partner's card takes its kind from the current stage, not from the card's id.
  const int kind = card.type() == "mer" ? pumpModel->getCurrentStageMer() : card.id();
  pane->get<Node>("guang")->setColor(viewOf(kind).color.value_or(Color()));
  pane->get<Node>("guang")->runAction(forever(rotateBy(1, 18)));
  const auto face = pane->get<Node>("zipane01");
  // Read before the face shrinks, so that the pop ends at the layout's own size: a scale of 0.5
  // runs 0.2, 0.54, 0.5.
  const float scale = face->getScaleX();
  face->setScale(0.2F);
  face->runAction(sequence({scaleTo(0.16, scale * 1.08F), scaleTo(0.08, scale)}));
  auto window = newDarkLayer(190, std::move(onDismissed));
  window->addChild(pane);
  return window;
}

void openSoberWindow(int price, std::function<void()> onAccepted) {
  openWindow<SoberWindow>(ZORDER_MANOR, price, std::move(onAccepted));
}

void openTavernInfo() {
  resourceProxy->LoadResourceByModule("lingdi");
  openWindow<BuildingInfoWindow>(ZORDER_MANOR, Manor::HeroAltar, ManorModel::GetManorName(Manor::HeroAltar),
                                 manorModel->getManorDesc(Manor::HeroAltar));
}
