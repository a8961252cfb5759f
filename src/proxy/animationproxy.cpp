/*
 * Looks up a row of the animation table by key, has its resource loaded and runs it as actions on
 * a sprite. Play, PlayOnce and ButtonEffect all go through PlayAppend, which stops whatever the
 * sprite was doing. An unknown key throws.
 */
#include "proxy/animationproxy.h"

#include "proxy/resourceproxy.h"
#include "ui/aniplayer.h"
#include "zarn/error.h"
#include "zarn/log.h"

namespace AnimationProxy {

static const data::AnimationRow& rowOf(const std::string& key) {
  const auto* row = data::cfg_ui().find(key);
  if (!row) throw zarn::Error("no such animation: " + key);
  return *row;
}

void LoadAni(const std::string& key) {
  const std::string& module = rowOf(key).resource;
  if (module.empty()) return vellog(">>>>>>>> no found your effect resource");
  resourceProxy->LoadResourceByModule(module);
}

void Play(Sprite& sprite, const std::string& key, const Playing& playing) {
  PlayAppend(sprite, key, {}, playing);
}

void PlayAppend(Sprite& sprite, const std::string& key, std::vector<Action> before, const Playing& playing) {
  const auto& row = rowOf(key);
  resourceProxy->LoadResourceByModule(row.resource);
  AniPlayer player(row);
  sprite.stopAllActions();
  sprite.setVisible(true);
  // This branch alone uses `delay`, and it returns before the listener is added, so `onEnd` is not
  // called.
  if (playing.times == forever) {
    sprite.runAction(player.initAniForever(playing.delay));
    return;
  }
  player.AddListener(playing.onEnd);
  before.push_back(player.initAni(playing.times));
  sprite.runAction(action::sequence(std::move(before)));
}

std::shared_ptr<Sprite> PlayOnce(Node& parent, const std::string& key, Point place, int z,
                                 std::function<void()> onEnd) {
  auto sprite = Sprite::create();
  sprite->setPosition(place);
  parent.addChild(sprite, z);
  // A plain pointer, since a shared one held by the sprite's own action would keep the sprite
  // alive.
  Play(*sprite, key, {.onEnd = [played = sprite.get(), onEnd = std::move(onEnd)] {
    played->removeFromParent();
    if (onEnd) onEnd();
  }});
  return sprite;
}

// Swings between 0.8 and 1.2, then returns to 1. Four steps in 1 second take 0.25 each, and the
// return adds another 0.25. `steps` is a divisor, so it must be above 0.
void SpriteBigSmall(Node& node, int steps, double seconds) {
  std::vector<Action> pulse;
  for (int i = 1; i <= steps; ++i) pulse.push_back(action::scaleTo(seconds / steps, i % 2 ? 0.8F : 1.2F));
  pulse.push_back(action::scaleTo(seconds / steps, 1));
  node.runAction(action::sequence(pulse));
}

std::shared_ptr<Sprite> ButtonEffect(Node& button) {
  auto glow = Sprite::create();
  glow->setPosition(button.getContentSize().width / 2, button.getContentSize().height / 2);
  button.addChild(glow, 1, 1);
  Play(*glow, "normalBtn_effect", {.times = forever});
  return glow;
}

}  // namespace AnimationProxy
