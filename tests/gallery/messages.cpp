/*
 * Builds three scenes of messages that lie over the screen: a question with several toasts, a long
 * question, and a notice together with a loading veil. The dialogs are put straight into the new
 * scene, while the toasts wait for an action that runs once the scene does.
 */
#include "config/zorder.h"
#include "engine/director.h"
#include "gallery/gallery.h"
#include "gallery/stage.h"
#include "ui/dialog.h"
#include "ui/mumloading.h"
#include "ui/toast.h"

std::shared_ptr<Scene> galleryMessages() {
  auto scene = galleryStage("");
  const float width = director->getSize().width;
  const auto question = Dialog::create({.content = "是否立即完成？", .title = "建筑升级", .num = 2});
  question->setPosition(width / 2, 125);
  scene->addChild(question, ZORDER_MAIN_DAILOG);

  // Toasts appear on the scene that is shown.
  scene->runAction(action::call([] {
    // Called directly, these would run while this scene is still being built and not yet shown.
    showToast({.text = "获得金币X100", .kind = MSG_SILVER});
    showToast({.text = "强化失败", .kind = MSG_STENGTH_FAILD});
    showToast({.text = "背包已满", .kind = MSG_WARM});
    showToast({.text = "体力+20", .up = 30});
  }));
  return scene;
}

std::shared_ptr<Scene> galleryLongQuestion() {
  auto scene = galleryStage("");
  const auto question = Dialog::create(
      {.content = "当前钻石不足，无法购买！是否前往购买更多钻石？每天首次充值还可以获得双倍的钻石。",
       .title = "提示",
       .onetext = "购买"});
  question->SetOneButtonRes(SPEND_GOLD, 0);
  scene->addChild(question, ZORDER_MAIN_DAILOG);
  return scene;
}

std::shared_ptr<Scene> galleryVeil() {
  auto scene = galleryStage("");
  const auto notice = Dialog::create({.content = "网络中断，请重试", .onetext = "重新登录"});
  notice->HideClose();
  scene->addChild(notice, ZORDER_MAIN_DAILOG);
  // The two constants decide what lies on top, not the order of these calls.
  scene->addChild(Mumloading::create(), ZORDER_MUM_LOADING);
  return scene;
}
