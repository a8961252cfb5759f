/*
 * Builds the screen with the chosen server: the logo with its sounds and a shake where the
 * platform has them, the advice on healthy gaming, and the pane whose buttons call `start` and
 * `change`. All of it hangs on one node, which the caller adds to the scene and can remove as a
 * whole.
 */
#include "modules/zhanghao/interface/serverpane.h"

#include "config/font.h"
#include "config/sounds.h"
#include "enginewrap/device.h"
#include "enginewrap/display.h"
#include "modules/gongyong/shared/burst.h"
#include "modules/zhanghao/zhanghao_m.h"
#include "native/armature.h"
#include "proxy/animationproxy.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"
#include "util/sound.h"

static std::shared_ptr<Node> newLogo() {
  resourceProxy->LoadCharacterResource("ui_login_logo");
  const auto logo = uiManager->newStudioAnimation("ui_login_logo", display::center() + Point{0, 94});
  // When the opening animation ends, the logo goes on with a second one. The weak pointer keeps
  // the callback from owning the figure that it belongs to.
  powerArmature->setCallBackFunc(
      logo, [logo = Weak<EffectFigure>(logo)] { powerArmature->play(logo, "ui_login_logo_Copy1"); });
  return logo;
}

// Apple's builds are silent here and have no logo.
static bool hasLogo() { return device->platform != "ios" && device->platform != "mac"; }

std::shared_ptr<Node> newServerPane(const ServerPane& pane) {
  auto whole = Node::create();
  if (hasLogo()) {
    whole->addChild(newLogo());
    sound->playEffect(BACKGROUND_MUSIC_LOGO);
    // The timer takes nothing from this pane and so can fire after the pane has gone.
    timers->once(2, [] {  // the player may be in the game by then
      if (accountModel->GetIsInLogin()) sound->playMusic(BACKGROUND_MUSIC_LOGIN);
    });
    whole->runAction(action::sequence({action::wait(0.3), action::call(shakeScene)}));
  }
  const auto advice = Label::create(
      say("《健康游戏忠告》%s抵制不良游戏，拒绝盗版游戏。%s注意自我保护，谨防受骗上当。%s适度游戏益脑，沉迷"
          "游戏伤身。%s合理安排时间，享受健康生活。",
          "\n\n", "\n", "\n", "\n"),
      {.size = config_font_size_14, .box = {500, 0}, .align = Align::center, .edge = Edge::outline});
  advice->setPosition(display::width() / 2, 64);
  whole->addChild(advice);

  const auto server = uiManager->CreatePane("zhanghao", "account_server");
  server->setName("serverpane");
  align(*server);
  // Comes after align(), which places the pane; the shift of 44 then lowers it from there.
  server->setPosition(server->getPosition() - Point{0, 44});
  server->get<Label>("strokelabel1")->setString(pane.title);
  const auto start = server->get<Button>("button1");
  start->AddListener(pane.start);
  AnimationProxy::ButtonEffect(*start);
  // Two elements lead to the change of server, and both get the same callback.
  for (const char* button : {"pushbutton1", "m_commonSprite0"})
    server->get<Button>(button)->AddListener(pane.change);
  whole->addChild(server);
  return whole;
}
