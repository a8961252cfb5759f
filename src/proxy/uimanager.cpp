/*
 * Shows a rising notice in the current scene, and wraps menu handlers so that a tap is heard
 * before it acts.
 */
#include "proxy/uimanager.h"

#include "config/font.h"
#include "config/sounds.h"
#include "config/zorder.h"
#include "proxy/sceneproxy.h"
#include "ui/windowparts.h"
#include "util/sound.h"

void UIManager::CreateMsgWithDrift(const Drift& drift) {
  const auto scene = sceneProxy->GetCurrentScene();
  const auto text =
      Label::create(drift.text, {.size = config_font_size_26, .color = drift.color, .edge = Edge::outline});
  addPlate(*text);
  text->setAnchor({0.5F, 0});
  text->setPosition(scene->fromScreen(drift.place));
  constexpr double speed = 110;  // points a second
  // The time follows from the distance, so the speed stays the same: the default 120 points take
  // about 1.09 seconds.
  text->runAction(
      action::sequence({action::moveBy(drift.distance / speed, {0, drift.distance}), action::removeSelf()}));
  scene->addChild(text, aboveQuestions(ZORDER_NOTICE));
}

void UIManager::AddListener(MenuItem& item, std::function<void(int tag)> tap) {
  item.setHandler([tap = std::move(tap)](int tag) {
    sound->playEffect(SOUND_COMMON_CLICK);
    // An item without a callback still clicks.
    if (tap) tap(tag);
  });
}
