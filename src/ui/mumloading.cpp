/*
 * Covers the screen with a touch layer at once, but darkens it and shows a text only after 0.7
 * seconds.
 */
#include "ui/mumloading.h"

#include "config/font.h"
#include "engine/label.h"
#include "engine/touch.h"
#include "ui/align.h"
#include "ui/windowparts.h"
#include "zarn/say.h"

// The timer's callback holds a bare this, so the destructor has to cancel it.
Mumloading::Mumloading()
    : Layer(display::size()),
      timer_(timers->once(
          0.7, [this] { darken(); }, Timers::Runs::always)) {
  align(*this);
  addChild(PriorityLayer::create(-1200), -1);
}

void Mumloading::darken() {
  addChild(ColorLayer::create({0, 0, 0, 100}, getContentSize()));
  const auto text = Label::create(say("努力加载中"), {.size = config_font_size_18, .edge = Edge::outline});
  text->setPosition(display::center());
  addPlate(*text);
  addChild(text);
}
