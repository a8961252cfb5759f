/*
 * Puts a menu over a pane, with buttons for the music and for quitting in the upper right corner
 * and the one that changes the servers. They need no login; their taps act directly on the sound,
 * the director and the account model.
 */
#include "modules/zhanghao/interface/guestbuttons.h"

#include "enginewrap/device.h"
#include "enginewrap/visiblerect.h"
#include "isolated/serverswitch.h"
#include "modules/zhanghao/zhanghao_m.h"
#include "proxy/uimanager.h"
#include "ui/captionbutton.h"
#include "util/sound.h"

static constexpr float kMargin = 8;  // to the edges of the screen
// The next screen has its back arrow in the corner, and a double tap on that must not quit.
static constexpr float kBelowBackArrow = 60;

static CaptionButton addButton(Menu& menu, const std::string& text, Point place) {
  auto button =
      newWithText({.normalImg = "ui_botton_up.png", .chooseImg = "ui_botton_down.png", .text = text});
  // With the anchor at its upper right, `place` is the button's corner, so a longer caption grows
  // to the left and below.
  button.item->setAnchor({1, 1});
  button.item->setPosition(place);
  menu.addChild(button.item);
  return button;
}

static std::string musicText() { return sound->isMusicOn() ? say("音乐开") : say("音乐关"); }

void addGuestButtons(Node& pane) {
  const auto menu = Menu::create();
  menu->setPosition(pane.getContentSize().width / 2, pane.getContentSize().height / 2);  // of the screen, too
  pane.addChild(menu);
  // Places in the menu count from the middle of the screen. If the upper right is at (960, 640)
  // and the middle at (480, 320), the corner is (472, 312).
  const Point corner = VisibleRect::rightTop() - display::center() - Point{kMargin, kMargin};

  const auto music = addButton(*menu, musicText(), corner);
  uiManager->AddListener(*music.item, [caption = music.caption](int) {
    sound->setMusicOn(!sound->isMusicOn());
    caption->setString(musicText());
  });
  if (device->platform != "ios" && device->platform != "mac")
    uiManager->AddListener(*addButton(*menu, say("退出游戏"), corner - Point{0, kBelowBackArrow}).item,
                           [](int) { director->end(); });
  // CenterServer::ask() reads GAMEIP for each request, so a change holds from the next one on.
  const auto servers = NewChangeServer([](const std::string& center) { accountModel->GAMEIP = center; });
  servers->setPosition(servers->getPosition() + Point{kMargin, -kMargin});
  menu->addChild(servers);
}
