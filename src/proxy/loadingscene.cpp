/*
 * Builds the scene shown during a change: a random background as high as the screen, and a dark
 * bar with a caption and a random tip. Its own pictures are loaded on the spot, so it can be built
 * while the resources of the next scene are still being collected.
 */
#include "proxy/loadingscene.h"

#include <algorithm>

#include "config/font.h"
#include "data/texts.h"
#include "engine/label.h"
#include "engine/random.h"
#include "engine/sprite.h"
#include "enginewrap/display.h"
#include "proxy/resourceproxy.h"
#include "zarn/say.h"

static std::string anyTip() {
  const auto& tips = data::loading_res();
  const auto* tip = tips.find((*chance)(static_cast<double>(tips.size())));
  return tip ? say(tip->tips) : " ";
}

std::shared_ptr<Scene> newLoadingScene() {
  // Sprite::create() below needs the sheet now, so this load must not be put off with the others.
  const ResourceProxy::AtOnce now;
  resourceProxy->LoadResourceByModule("loading" + std::to_string((*chance)(7)));

  auto scene = Scene::create();
  const auto picture = Sprite::create("ui_login_bg1.png");
  picture->setScale(display::height() / picture->getContentSize().height);
  picture->setPosition(display::center());
  scene->addChild(picture);

  const auto bar = ColorLayer::create({0, 0, 0, 135}, {display::width(), 85});
  scene->addChild(bar);
  const auto caption = Label::create(say("Loading..."), {.size = config_font_size_22});
  const Size size = caption->getContentSize();
  caption->setPosition(display::width() - size.width / 2 - 10, size.height / 2 + 8);
  bar->addChild(caption);
  const auto tip = Label::create(anyTip(), {.size = config_font_size_22});
  // Shrinks a long tip to leave 20 units on either side, but never enlarges a short one: on a
  // screen 800 wide, a tip of 950 is scaled by 760 / 950 = 0.8.
  tip->setScale(std::min(1.0F, (display::width() - 40) / tip->getContentSize().width));
  tip->setPosition(display::width() / 2, 85.0F / 2 + 8);
  bar->addChild(tip);
  return scene;
}
