/*
 * Builds the frame of the login screen once and then swaps only its middle. The constructor loads
 * the resources before it creates the pane and the figures, and collects what stands at the edges
 * in sides_. show() replaces the content and makes the edges visible; cover() goes through show()
 * and hides them afterwards, so the next show() brings them back.
 */
#include "modules/zhanghao/interface/zhanghaopane.h"

#include "config/build.h"
#include "data/hero.h"
#include "enginewrap/display.h"
#include "isolated/versions.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"

static std::string versionText() {
  const std::string resources = get_current_version();
  return say("版本：") + app->version + "." + (resources.empty() ? "00.00.00" : resources);
}

LoginScreen::LoginScreen() {
  for (const char* module : {"tongyong", "zhanghao"}) resourceProxy->LoadResourceByModule(module);
  setName("zhanghao");
  const auto ground = uiManager->CreatePane("zhanghao", "account_ground");
  spread(*ground);
  addChild(ground);

  for (const data::HeroRow& row : data::hero_base()) {
    const auto place = ground->find("hero" + std::to_string(row.id));
    // A hero without a node of his number in the pane is skipped, and gets no entry in sides_
    // either.
    if (!place) continue;
    resourceProxy->LoadCharacterResource(row.avatar);
    const auto figure = uiManager->newStudioAnimation(row.avatar);
    figure->setScale(display::fix_x_scale());
    // The vector points from the place to the middle: with the center at x 480, a place at x 100
    // gives +380.
    figure->flipSpriteForVelocity(display::center() - place->getPosition());
    place->addChild(figure);
    sides_.push_back(place);
  }
  const auto version = ground->get<Label>("banben");
  version->setString(versionText());
  sides_.push_back(version);

  back_ = ground->get<Button>("fanhui");
  addChild(back_, 1);  // above the content
  back_->setVisible(false);
}

void LoginScreen::show(const std::shared_ptr<Node>& content, std::function<void()> back) {
  if (content_) content_->removeFromParent();
  content_ = content;
  addChild(content);
  for (const auto& side : sides_) side->setVisible(true);
  back_->setVisible(back != nullptr);
  if (back) uiManager->AddListener(*back_, [back = std::move(back)](int) { back(); });
}

void LoginScreen::cover(const std::shared_ptr<Node>& content, std::function<void()> back) {
  show(content, std::move(back));
  for (const auto& side : sides_) side->setVisible(false);
}
