/*
 * Plays the effects that draw the eye to a copy: the unlocking of a new one, a flying star and the
 * sign of a task. `UnlockShow` runs in phases, and the end of one animation starts the next:
 * banner, breaking lock, lasting mark. Its banner hangs on the screen while the rest hangs on the
 * show itself, so the two are removed separately.
 */
#include "modules/shijieditu/interface/mapshows.h"

#include "config/sounds.h"
#include "enginewrap/display.h"
#include "modules/fuben/fuben_m.h"
#include "proxy/animationproxy.h"
#include "util/sound.h"

using namespace action;

namespace {

constexpr float kStarSpeed = 1400;  // points a second
constexpr int kOnTop = 100;

std::shared_ptr<Sprite> addSprite(Node& parent, std::shared_ptr<Sprite> sprite, Point place, int z = 0) {
  sprite->setPosition(place);
  parent.addChild(sprite, z);
  return sprite;
}

}  // namespace

UnlockShow::UnlockShow(int copy, const std::shared_ptr<Sprite>& icon, Node& screen)
    : copy_(copy), icon_(icon) {
  setName("unlock");
  setPosition(icon->getPosition());
  // The icon stays hidden under the banner until `breakLock` or `dismiss` brings it back.
  icon->setVisible(false);

  const auto banner = Node::create();
  banner->setName("banner");
  screen.addChild(banner, kOnTop);
  banner_ = banner;
  const auto rays = addSprite(*banner, Sprite::create(), display::center());
  rays->setScale(2);
  const auto words = addSprite(*banner, Sprite::create("ui_checkpoint__jiesuotext.png"), display::center());
  words->setName("words");
  words->setOpacity(0);
  words->runAction(fadeIn(0.4));
  // The rays belong to the banner, not to this node, so their end could come after the show is
  // gone; hence `whileAlive`.
  AnimationProxy::Play(*rays, "copy_unlock",
                       {.times = 2, .onEnd = whileAlive(this, [this] { breakLock(); })});
}

void UnlockShow::breakLock() {
  banner_->removeFromParent();
  icon_->setVisible(true);
  const auto lock = addSprite(*this, Sprite::create(), {0, 20});
  AnimationProxy::Play(*lock, "copy_locking", {.onEnd = [this] { mark(); }});
}

// From here on `isPlaying` is false. The children are cleared first to drop the played lock before
// the lasting effect and the arrow are added.
void UnlockShow::mark() {
  playing_ = false;
  removeAllChildren();
  sound->playEffect(SOUND_STAR);
  AnimationProxy::Play(*addSprite(*this, Sprite::create(), {}), "copy_unlocking",
                       {.times = AnimationProxy::forever});
  if (CopyModel::GetIsCopy_15(copy_)) return;  // up to there the tutorial points the way
  const auto arrow = addSprite(*this, Sprite::create("worldmap_jiantou.png"), {0, 50});
  const Point bob{0, arrow->getContentSize().height / 2};
  arrow->runAction(forever(sequence({moveBy(0.8, bob), moveBy(0.8, bob * -1)})));
}

// Works in any phase: the banner may already be gone, and the icon may still be hidden.
void UnlockShow::dismiss() {
  if (banner_) banner_->removeFromParent();
  icon_->setVisible(true);
  removeFromParent();
}

void flyStar(Node& screen, Point from, Point to) {
  const auto star = addSprite(screen, Sprite::create("ui_effect_1043_00.png"), from, kOnTop);
  star->setName("flyingstar");
  // Both control points lie 20 points below the start, so the star dips before it heads for its
  // target. A distance of 700 points takes half a second.
  const auto control = [&](float share) { return Point{from.x + (to.x - from.x) * share, from.y - 20}; };
  // Captured as a raw pointer, since the star runs the action that holds this and would otherwise
  // keep itself alive.
  const auto burst = [star = star.get()] {
    sound->playEffect(SOUND_STAR);
    AnimationProxy::Play(*star, "ui_effect_yongbingsx", {.onEnd = [star] { star->removeFromParent(); }});
  };
  star->runAction(sequence(
      {bezierTo((to - from).length() / kStarSpeed, control(0.25F), control(0.5F), to), call(burst)}));
}

void markTaskCopy(Node& map, const Sprite& icon) {
  const Size size = icon.getContentSize();
  const auto halo = addSprite(map, Sprite::create("worldmap_halo.png"), icon.getPosition());
  // An icon 80 wide with a halo 100 wide gives 0.8 + 0.4 = 1.2, and the halo then beats between
  // 1.2 and 1.3.
  const float scale = size.width / halo->getContentSize().width + 0.4F;
  halo->setScale(scale);
  halo->runAction(forever(sequence({scaleTo(0.5, scale + 0.1F), scaleTo(0.5, scale)})));

  const auto label = Sprite::create("ui_checkpoint_meirirenwu01.png");
  label->setName("taskmark");
  const float above = (size.height + label->getContentSize().height) / 2;
  addSprite(map, label, icon.getPosition() + Point{0, above}, kOnTop);
}
