/*
 * Keeps marks on the floor beneath characters. Adding a shadow or a ring puts a sprite on the
 * layer and records it with its character; `UpdateShadows` then moves each recorded sprite to the
 * highest floor under its character, and removal drops both the sprites and the records. The layer
 * owns the sprites and the records only watch them, but characters are held by plain pointer, so
 * they must be removed here before they are destroyed.
 */
#include "battle/shadows.h"

#include "battle/character.h"
#include "battle/map/maplayout.h"
#include "proxy/animationproxy.h"

namespace {

// This also keeps the division by the horizontal span in `floorUnder` away from zero.
constexpr float kLeastSpan = 20;  // a steeper piece of an outline is no floor
constexpr float kFootRoom = 1;    // feet may stand a rounding error below their floor
constexpr int kShadowOpacity = 125;
constexpr Color kRivalRim{255, 40, 30};
constexpr float kRingSize = 0.4F;
constexpr const char* kRing = "positon_circle_effect";

// The highest of `floor` and the pieces of the outlines that lie under the character.
float floorUnder(const Character& character, const std::vector<Outline>& outlines, float floor) {
  const float x = character.getPosition().x;
  // A shaking character counts as 10 higher, so a floor slightly above its position is still
  // found.
  const float y = character.getPosition().y + (character.isShaking() ? 10 : 0);
  for (const Outline& outline : outlines) {
    for (std::size_t i = 1; i < outline.size(); ++i) {
      const Point a = outline[i - 1], b = outline[i];
      if (x < std::min(a.x, b.x) || x > std::max(a.x, b.x) || std::fabs(a.x - b.x) < kLeastSpan) continue;
      // A piece is out of reach only when even its lower end is above the feet.
      if (y + kFootRoom < std::min(a.y, b.y)) continue;
      // On a piece from (0, 100) to (200, 200), x = 50 gives 125. If the character is at 110, the
      // result is capped at 110, so a slope can't lift the mark above it.
      floor = std::max(floor, std::min(y, a.y + (b.y - a.y) * (x - a.x) / (b.x - a.x)));
    }
  }
  return floor;
}

}  // namespace

void Shadows::add(const Character& character, const std::shared_ptr<Node>& sprite, float size) {
  // An avatar 40 wide gives the plain size, 60 gives 1.5 times, and 80 or more gives double.
  sprite->setScale(size * std::min(static_cast<float>(character.userdata->avatarInfo.width) / 40, 2.0F));
  // This first place ignores platforms; the next `UpdateShadows` takes them into account.
  sprite->setPosition(character.getPosition() - Point{0, GetDistFromWall(character)});
  layer_.addChild(sprite, ORDER_OBJECT_MONSTER - 1);
  marks_.push_back({&character, sprite});
}

void Shadows::AddCharacterShadow(const Character& character) {
  const auto shadow = Sprite::create("effect_projection.png");
  // The picture has a light rim, by which a rival is told from a hero of the same class.
  const bool isRival = character.c_type == TYPE_CHARACTER_HERO && character.side == SIDE_CHAR_CON;
  shadow->setColor(isRival ? kRivalRim : Color{0, 0, 0});
  shadow->setOpacity(kShadowOpacity);
  add(character, shadow, 1);
}

void Shadows::AddCharacterPositionWake(const Character& character) {
  const auto ring = Sprite::create();
  AnimationProxy::LoadAni(kRing);
  AnimationProxy::Play(*ring, kRing, {.times = AnimationProxy::forever});
  add(character, ring, kRingSize);
}

void Shadows::RemoveCharacterShadow(const Character& character) {
  // A character may have two marks, so the search doesn't stop at the first. Sprites leave the
  // layer before the records that lead to them are erased.
  for (const Mark& mark : marks_) {
    if (mark.character == &character && mark.sprite) mark.sprite->removeFromParent();
  }
  std::erase_if(marks_, [&](const Mark& mark) { return mark.character == &character; });
}

void Shadows::UpdateShadows() {
  for (const Mark& mark : marks_) {
    const auto sprite = mark.sprite.lock();
    if (!sprite) continue;
    const Character& character = *mark.character;
    sprite->setVisible(character.isVisible() && !character.isCloaked());
    // The platforms' result is the starting floor for the walls, so the higher of the two wins, or
    // 0 if nothing lies below. With ground at 100, a platform at 260 and the character at 300, the
    // mark lies at 260, while `GetDistFromWall` gives 200.
    const float floor = floorUnder(character, layout_.wall, floorUnder(character, layout_.platform, 0));
    sprite->setPosition(character.getPosition().x, floor);
  }
}

float Shadows::GetDistFromWall(const Character& character) const {
  return character.getPosition().y - floorUnder(character, layout_.wall, 0);
}
