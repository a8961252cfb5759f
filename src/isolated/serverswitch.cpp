/*
 * Makes a menu button that switches the server index of confManager and shows the current choice
 * as its caption.
 */
#include "isolated/serverswitch.h"

#include <utility>

#include "enginewrap/display.h"
#include "isolated/confmanager.h"
#include "ui/captionbutton.h"
#include "zarn/say.h"

static std::string serverName() {
  return confManager->GetServerIndex() == SERVER_TYPE_LOCAL ? say("内部测试服") : say("外网测试服");
}

std::shared_ptr<MenuItem> NewChangeServer(std::function<void(const std::string&)> changed) {
  const auto [button, label] = newWithText({.normalImg = "ui_botton_up.png",
                                            .chooseImg = "ui_botton_down.png",
                                            .text = serverName(),
                                            .fontSize = 17});
  const Size screen = display::size();
  button->setAnchor({0, 1});
  // Positions count from the menu's middle, and the anchor is the button's upper left corner: on a
  // screen of 960 by 640 it lies at (-480, 320).
  button->setPosition(-screen.width / 2, screen.height / 2);
  button->setHandler([label = label, changed = std::move(changed)](int) {
    const bool local = confManager->GetServerIndex() == SERVER_TYPE_LOCAL;
    // The index has to change first, since both the caption and the address below are derived from
    // it.
    confManager->SetServerIndex(local ? SERVER_TYPE_INTERNET : SERVER_TYPE_LOCAL);
    label->setString(serverName());
    changed(confManager->Get_Center_server_Url());
  });
  return button;
}
