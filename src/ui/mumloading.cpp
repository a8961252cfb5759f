#include "ui/mumloading.h"

#include "config/font.h"
#include "engine/label.h"
#include "engine/touch.h"
#include "ui/align.h"
#include "zarn/say.h"

static void darken(Node& veil) {
  const auto dark = ColorLayer::create({0, 0, 0, 100}, veil.getContentSize());
  veil.addChild(dark);
  const auto text = Label::create(say("努力加载中"), {.size = config_font_size_18, .edge = Edge::outline});
  text->setPosition(veil.getContentSize().width / 2, veil.getContentSize().height / 2);
  veil.addChild(text);
}

std::shared_ptr<Mumloading> Mumloading::create() {
  auto veil = std::make_shared<Mumloading>();
  veil->setContentSize(display::size());
  align(*veil);
  veil->addChild(PriorityLayer::create(-1200), -1);
  veil->runAction(action::sequence({action::wait(0.7), action::once(darken)}));
  return veil;
}
