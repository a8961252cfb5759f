#include "proxy/animationproxy.h"

#include "proxy/resourceproxy.h"
#include "ui/aniplayer.h"
#include "zarn/error.h"

namespace AnimationProxy {

static const data::AnimationRow& rowOf(const std::string& key) {
  const auto* row = data::cfg_ui().find(key);
  if (!row) throw zarn::Error("no such animation: " + key);
  return *row;
}

void LoadAni(const std::string& key) { resourceProxy->LoadResourceByModule(rowOf(key).resource); }

void Play(Sprite& sprite, const std::string& key, const Playing& playing) {
  LoadAni(key);
  const AniPlayer player(rowOf(key));
  std::vector<Action> steps = playing.before;
  if (playing.times == forever) {
    steps.push_back(player.initAniForever(playing.delay));
  } else {
    steps.push_back(player.initAni(playing.times));
    if (playing.onEnd) steps.push_back(action::call(playing.onEnd));
  }
  sprite.stopAllActions();
  sprite.setVisible(true);
  sprite.runAction(action::sequence(steps));
}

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
