/*
 * Turns touches on a round pad and five buttons into Press values; holdPad does the same for
 * callers that have a direction but no finger. All of them go through send(), first to the
 * listeners and then to the controlled character. create() also starts annouceCirce, which on
 * every frame repeats a held direction and a held attack, moves the sprint cooldown on and fades
 * the buttons. The character is held weakly, so it gets nothing more once it is gone or after
 * stopJoystick.
 */
#include "battle/joystick.h"

#include <algorithm>
#include <numbers>

#include "battle/battlefield.h"
#include "battle/character.h"
#include "battle/gestures.h"
#include "battle/keycommands.h"
#include "engine/input.h"
#include "engine/maskedsprite.h"
#include "enginewrap/display.h"
#include "proxy/shortcuts.h"

namespace {

constexpr Point kPadCentre{131, 101};
constexpr float kPadReach = 320, kKnobReach = 63, kKeyReach = 58;
constexpr int kRepeatFrames = 12;     // of a held attack button: 200 ms
constexpr int kRestingOpacity = 150;  // of pad and buttons: the fight goes on behind them
constexpr int kFadeStep = 20;         // of the opacity, in a frame
constexpr float kPi = std::numbers::pi_v<float>;

// In the order of Joystick::Button.
constexpr struct {
  const char *name, *frame;
  Point centre;  // x from the right edge
  float radius;
} kButtonLooks[] = {
    {"attack", "ui_battle_attack", {-71, 72}, 69},     {"skill1", "ui_battle_jinengyi", {-173, 114}, 50},
    {"skill2", "ui_battle_jinenger", {-116, 171}, 50}, {"sprint", "ui_battle_blunt", {-167, 39}, 50},
    {"jump", "ui_battle_jump", {-41, 170}, 50},
};

Point centreOf(int button) { return kButtonLooks[button].centre + Point{display::width(), 0}; }

// The sides are wider than the top, since thumbs slip upwards.
Point directionOf(Point offset) {
  // Up is 50 degrees wide and each side 110. A finger at (10, 20) from the centre is at about 63
  // degrees and still means right; one at (5, 20), at about 76, means up.
  const float degrees = std::atan2(offset.y, offset.x) * 180 / kPi;
  if (degrees > -45 && degrees <= 65) return {1, 0};
  if (degrees > 65 && degrees <= 115) return {0, 1};
  if (degrees > -135 && degrees <= -45) return {0, -1};
  return {-1, 0};
}

std::string_view nameOf(const Press& press) {
  // The buttons are asked first, since their presses can carry a direction too: both skills come
  // out as "attack".
  if (press.button == kTagButtonA) return "attack";
  if (press.button == kTagButtonB) return "jump";
  if (press.button == kTagButtonC) return "sprint";
  if (press.direction.x != 0) return press.direction.x > 0 ? "right" : "left";
  return press.direction.y > 0 ? "up" : "down";
}

}  // namespace

std::shared_ptr<Joystick> Joystick::create(const Weak<Battlefield>& field) {
  const auto joystick = std::make_shared<Joystick>();
  joystick->setName("joystick");
  joystick->addPictures();
  joystick->addTouchLayers();
  joystick->runAction(action::forever(action::call([self = joystick.get()] { self->annouceCirce(); })));

  const auto keys = joystick->keys_ = std::make_shared<KeyCommands>(field, *joystick);
  // The callback stays in input when the joystick goes, so it holds the keys weakly. Once they are
  // gone, key codes go to outsideBattle.
  input->onKey = [weak = std::weak_ptr(keys)](int code, bool down) {
    const auto alive = weak.lock();
    return alive ? alive->WindowsKeyDown(code, down) : KeyCommands::outsideBattle(code, down);
  };
  keys->takeOver();
  joystick->addChild(std::make_shared<GestureLayer>([keys = keys.get()](int code) { keys->fire(code); }));
  return joystick;
}

void Joystick::addPictures() {
  const auto pictures = Node::create();
  addChild(pictures);
  pictures_ = pictures;
  const auto add = [&](const auto& sprite, const char* name, Point place) {
    sprite->setName(name);
    sprite->setPosition(place);
    pictures->addChild(sprite);
    return sprite;
  };
  pad_ = add(Sprite::create("ui_battle_rocker_up01.png"), "pad", kPadCentre);
  pad_->setOpacity(kRestingOpacity);
  knob_ = add(Sprite::create("ui_battle_rocker_down02.png"), "knob", kPadCentre);
  knob_->setVisible(false);
  for (int button = 0; button < kButtons; ++button) {
    const auto& look = kButtonLooks[button];
    buttons_[button] =
        add(SkillSprite::create(std::string(look.frame) + ".png"), look.name, centreOf(button));
    buttons_[button]->setOpacity(kRestingOpacity);
  }
  countdown_ = add(ui_label_tiejp_sj("3", Align::center), "countdown", centreOf(sprint));
  countdown_->setVisible(false);
}

// Neither layer keeps a touch from the other, so on narrow screens the pad leaves the buttons out itself.
void Joystick::addTouchLayers() {
  const auto buttons = TouchLayer::create(0, false, true);
  buttons->onBegan = [this](const Touch& touch) {
    const auto button = buttonAt(touch.place);
    if (button) pressButton(*button);
    return button.has_value();
  };
  buttons->onEnded = buttons->onCancelled = [this](const Touch&) { releaseButton(); };
  addChild(buttons);

  const auto pad = TouchLayer::create();
  pad->onBegan = [this](const Touch& touch) {
    if ((touch.place - kPadCentre).length() > kPadReach || buttonAt(touch.place)) return false;
    updateDirection(touch.place);
    return true;
  };
  pad->onMoved = [this](const Touch& touch) { updateDirection(touch.place); };
  pad->onEnded = pad->onCancelled = [this](const Touch&) { releasePad(); };
  addChild(pad);
  // A thumb that comes down on a new map stays there.
  for (const auto& layer : {buttons, pad}) layer->takeEveryTouch();
}

void Joystick::stopJoystick() {
  stopAllActions();
  character_ = nullptr;
  ClearListener();
}

// The pad's release would be lost during the pause, and the character would walk on after it.
void Joystick::SetPauseInput(bool paused) {
  if (paused && !paused_ && character_) character_->Idle();
  paused_ = paused;
}

void Joystick::SetControlCharacter(Character* character) {
  // The character that is let go would otherwise walk on, as the pad's release goes to the new
  // one.
  if (character_) character_->Idle();
  character_ = character ? character->weak() : nullptr;
}

void Joystick::setShown(bool shown) { pictures_->setVisible(shown); }

void Joystick::HideSkillBtn(bool skill1Enabled, bool skill2Enabled) {
  buttons_[skill1]->setVisible(skill1Enabled);
  buttons_[skill2]->setVisible(skill2Enabled);
}

void Joystick::addListener(const void* owner, const std::string& name, Listener listener) {
  removeListener(owner, name);
  listeners_.push_back({owner, name, std::move(listener)});
}

void Joystick::removeListener(const void* owner, const std::string& name) {
  std::erase_if(listeners_, [&](const Entry& entry) { return entry.owner == owner && entry.name == name; });
}

void Joystick::send(const Press& press) {
  if (press.phase == Press::down) {
    // First come the listeners for the press's own name, then those registered without a name,
    // which hear of every press down. The loop runs over a copy, so that a listener may add or
    // remove entries; one removed meanwhile is still called in that pass.
    for (const std::string_view name : {nameOf(press), std::string_view()}) {
      for (const Entry& entry : std::vector(listeners_)) {
        if (entry.name == name) entry.listener(press);
      }
    }
  }
  // A pause keeps presses from the character but not from the listeners.
  if (character_ && !paused_) character_->stateEnter(press);
}

void Joystick::holdPad(Point direction) {
  if (direction == Point{}) return releasePad();
  // Up and down beat the sides: (1, 1) becomes (0, 1), a finger 58 points above the centre, which
  // directionOf reads as up.
  updateDirection(kPadCentre + (direction.y != 0 ? Point{0, direction.y} : direction) * kKeyReach);
}

void Joystick::updateDirection(Point finger) {
  const Point offset = finger - kPadCentre;
  pad_->setFrame(spriteFrames->get("ui_battle_rocker_down01.png"));
  knob_->setVisible(true);
  // Within 63 points the factor is 1 and the knob sits under the finger. A finger 126 points out
  // gets 63 / 126 = 0.5, which leaves the knob on the rim.
  knob_->setPosition(kPadCentre + offset * (kKnobReach / std::max(offset.length(), kKnobReach)));

  const Point before = std::exchange(direction_, directionOf(offset));
  if (before == direction_) return;
  // The release goes before the press: an up stops the character in onGround, so in the other
  // order the new step would end at once.
  send({before, Press::kPad, Press::up});
  send({direction_, Press::kPad, Press::down});
}

void Joystick::releasePad() {
  pad_->setFrame(spriteFrames->get("ui_battle_rocker_up01.png"));
  knob_->setVisible(false);
  send({std::exchange(direction_, {}), Press::kPad, Press::up});
}

std::optional<Joystick::Button> Joystick::buttonAt(Point place) const {
  for (int button = 0; button < kButtons; ++button) {
    // Circles can overlap: attack and skill2 are about 109 points apart, with radii of 69 + 50 =
    // 119. There the lower index wins, which is attack.
    if ((place - centreOf(button)).length() <= kButtonLooks[button].radius)
      return static_cast<Button>(button);
  }
  return {};
}

void Joystick::showButton(Button button, bool held) {
  held_[button] = held;
  buttons_[button]->setFrame(
      spriteFrames->get(std::string(kButtonLooks[button].frame) + (held ? "2.png" : ".png")));
}

void Joystick::pressButton(Button button) {
  showButton(button, true);
  if (button == attack) framesSinceAttack_ = 0;
  // In the order of Button. The skills are attack presses with up or down, so the attack button
  // drops the pad's y; otherwise it would cast a skill while the pad is held up. Jump keeps the y,
  // and with the pad down it becomes a drop.
  const Press presses[] = {{{direction_.x, 0}, kTagButtonA},
                           {{0, 1}, kTagButtonA},
                           {{0, -1}, kTagButtonA},
                           {direction_, kTagButtonC},
                           {direction_, kTagButtonB}};
  send(presses[button]);
}

void Joystick::releaseButton() {
  // The character is not told, as no Press::up is sent for a button. Clearing held_ is what ends
  // the repeats.
  const auto* first = std::ranges::find(held_, true);
  if (first != held_.end()) showButton(static_cast<Button>(first - held_.begin()), false);
}

void Joystick::annouceCirce() {
  if (direction_.x != 0) send({direction_, Press::kPad, Press::hold});
  // The count passes 12 on the 13th frame, and pressButton sets it back to 0 for the next round.
  if (held_[attack] && ++framesSinceAttack_ > kRepeatFrames) pressButton(attack);
  if (cooldown_ > 0) showCooldown();
  fadeButtons();
}

// On narrow screens the hero's opponents often stand behind the buttons, and are seen through them.
void Joystick::fadeButtons() {
  std::vector<Rect> enemies;
  if (character_) {
    for (const Character* enemy : character_->field().chars().GetEnemyCamp(character_->side))
      enemies.push_back(enemy->getScreenBox());
  }
  for (int button = 0; button < kButtons; ++button) {
    const Rect place = buttons_[button]->getScreenBox();
    const bool hides = std::ranges::any_of(enemies, [&](const Rect& enemy) { return enemy.meets(place); });
    const int opacity = buttons_[button]->getOpacity();
    // At rest the goal is 150, or 90 with an enemy behind the button; held it is 255, or 153. In
    // steps of 20, the way from 150 to 90 takes three frames.
    const int goal = (held_[button] ? 255 : kRestingOpacity) * (hides ? 3 : 5) / 5;
    buttons_[button]->setOpacity(opacity + std::clamp(goal - opacity, -kFadeStep, kFadeStep));
  }
}

void Joystick::SprintCD(double seconds) {
  cooldown_ = seconds;
  cooled_ = 0;
}

void Joystick::showCooldown() {
  cooled_ = std::min(cooled_ + Director::frameTime, cooldown_);
  // The angle runs from -pi to pi and is 0 at half of the cooldown. With 1.5 seconds left the
  // number reads 1 + 1 = 2, and during the last second it reads 1.
  buttons_[sprint]->setPI(static_cast<float>(cooled_ / cooldown_) * 2 * kPi - kPi);
  countdown_->setString(std::to_string(static_cast<int>(cooldown_ - cooled_) + 1));
  countdown_->setVisible(cooled_ < cooldown_);
  // Zero ends the calls from annouceCirce, after this frame has drawn the full turn and hidden the
  // number.
  if (cooled_ >= cooldown_) cooldown_ = 0;
}
