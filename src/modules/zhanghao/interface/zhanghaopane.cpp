#include "modules/zhanghao/interface/zhanghaopane.h"

#include "config/build.h"
#include "config/font.h"
#include "config/zorder.h"
#include "engine/nineslice.h"
#include "enginewrap/display.h"
#include "isolated/versions.h"
#include "proxy/resourceproxy.h"
#include "proxy/sceneproxy.h"
#include "proxy/uimanager.h"

static std::string versionText() {
  const std::string resources = get_current_version();
  return say("版本：") + app->version + "." + (resources.empty() ? "00.00.00" : resources);
}

std::shared_ptr<LoginScreen> LoginScreen::open() {
  for (const char* module : {"tongyong", "zhanghao"}) resourceProxy->LoadResourceByModule(module);
  auto screen = std::make_shared<LoginScreen>();
  sceneProxy->GetCurrentScene()->addChild(screen, ZORDER_MANOR);
  return screen;
}

LoginScreen::LoginScreen() {
  setName("zhanghao");
  const auto background = Sprite::create("ui_login_bg05.png");
  background->setPosition(display::center());  // its sides have room for wider screens
  addChild(background);

  version_ = uiManager->CreateLabel(versionText(), {.size = config_font_size_14, .edge = Edge::outline});
  version_->setAnchor({1, 0});
  version_->setPosition(display::width() - 10, 8);
  addChild(version_, 1);

  const auto row = uiManager->CreatePushButton({.width = 47, .height = 47, .skin = "pushbtnLoginReturn"});
  back_ = row->Child<MenuItem>();
  row->setName("fanhui");
  uiManager->SetRelativePostion(*row, 760, 440);
  addChild(row, 2);
}

void LoginScreen::show(const std::shared_ptr<Node>& content, std::function<void()> back) {
  if (content_) content_->removeFromParent();
  content_ = content;
  addChild(content);
  back_->setVisible(back != nullptr);
  back_->setEnabled(back != nullptr);
  if (back) uiManager->AddListener(*back_, [back = std::move(back)](int) { back(); });
}
