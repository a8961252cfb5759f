#include "isolated/serverswitch.h"

#include <utility>

#include "engine/label.h"
#include "engine/sprite.h"
#include "enginewrap/display.h"
#include "isolated/confmanager.h"
#include "ui/captionbutton.h"
#include "zarn/say.h"

static std::string serverName() {
  return confManager->GetServerIndex() == SERVER_TYPE_LOCAL ? say("内部测试服") : say("外网测试服");
}

std::shared_ptr<MenuItem> NewChangeServer(std::function<void(const std::string&)> changed) {
  auto button = MenuItem::create(Sprite::create("ui_botton_up.png"), Sprite::create("ui_botton_down.png"));
  const Size size = button->getContentSize(), screen = display::size();
  const auto label = Label::create(serverName(), buttonCaption(size.height * 0.42F));
  label->setPosition(size.width / 2, size.height / 2);
  button->addChild(label);
  button->setAnchor({0, 1});
  button->setPosition(-screen.width / 2, screen.height / 2);
  button->setHandler([label, changed = std::move(changed)](int) {
    const bool local = confManager->GetServerIndex() == SERVER_TYPE_LOCAL;
    confManager->SetServerIndex(local ? SERVER_TYPE_INTERNET : SERVER_TYPE_LOCAL);
    label->setString(serverName());
    changed(confManager->Get_Center_server_Url());
  });
  return button;
}
