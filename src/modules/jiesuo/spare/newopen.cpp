/*
 * Plays the unlock animation on a holder node in the middle of the current scene and lines up one
 * caption for each word of the group.
 */
#include "modules/jiesuo/spare/newopen.h"

#include "config/zorder.h"
#include "proxy/animationproxy.h"
#include "proxy/resourceproxy.h"
#include "proxy/sceneproxy.h"

static constexpr double kCaptionFade = 1;  // seconds
static constexpr float kCaptionStep = 160;

void PlayNewOpen(const data::FunctionOpenRow& group) {
  using namespace action;
  resourceProxy->LoadResourceByModule("jiesuo");
  const auto holder = Node::create();
  holder->setName("newopen");
  holder->setPosition(display::center());
  AnimationProxy::PlayOnce(*holder, "copy_unlock", {}, 0);
  // Centres the row on the holder: three words stand at -160, 0 and 160, a single one at 0.
  float x = -kCaptionStep * (static_cast<float>(group.word.size()) - 1) / 2;
  for (const std::string& word : group.word) {
    const auto caption = Sprite::create(word + ".png");
    caption->setPosition(std::exchange(x, x + kCaptionStep), 0);
    caption->setOpacity(0);
    caption->runAction(fadeIn(kCaptionFade));
    holder->addChild(caption);
  }
  // Waits 2 seconds, twice the fade, and then removes the captions along with their holder.
  holder->runAction(sequence({wait(2 * kCaptionFade), removeSelf()}));
  sceneProxy->GetCurrentScene()->addChild(holder, ZORDER_TEMP_HIGH);
}
