/*
 * Turns key presses and releases into joystick actions and, in development, into commands on the
 * battlefield. WindowsKeyDown drops repeats through held_, offers the key to steer, and passes a
 * press that is left over to fire. There commandCharacters is asked first, then commandCamera,
 * then the switch, and a code stops at the first that uses it. held_ must be up to date before
 * steer runs, because a release looks there for the ways still down.
 */
#include "battle/keycommands.h"

#include "battle/battlefield.h"
#include "battle/buff.h"
#include "battle/character.h"
#include "battle/joystick.h"
#include "battle/skill/skillset.h"
#include "config/build.h"
#include "engine/director.h"
#include "engine/input.h"
#include "engine/keys.h"
#include "engine/screen.h"
#include "native/physics.h"
#include "zarn/facade.h"

namespace {

constexpr std::pair<int, Point> kPadKeys[] = {{'W', {0, 1}}, {'S', {0, -1}}, {'A', {-1, 0}}, {'D', {1, 0}}};
constexpr std::pair<int, Joystick::Button> kButtonKeys[] = {{'J', Joystick::attack},
                                                            {'K', Joystick::skill1},
                                                            {'L', Joystick::skill2},
                                                            {'I', Joystick::sprint},
                                                            {'U', Joystick::jump}};
constexpr int kTestBuffs[] = {1011, 1012, 1007, 1008};  // on the keys 1 to 4

bool isDevelopment() { return app && app->env == APP_DEVELOP; }

bool isForHarness(int code) {
  using Code = KeyCommands::Code;
  return code == Code::runTestCode || code == Code::readFilesAgain || code == Code::restartViewer ||
         (code >= Code::nextTestHero && code <= Code::toggleTestEnemy);
}

}  // namespace

// A repeated press, or a release without a known press, counts as used and changes nothing.
bool KeyCommands::WindowsKeyDown(int code, bool down) {
  const bool repeats = down ? !held_.insert(code).second : held_.erase(code) == 0;
  if (repeats || steer(code, down)) return true;
  return isDevelopment() && (!down || fire(code));
}

// Goes through WindowsKeyDown so that held_ learns of the key; otherwise its later release would
// be dropped as unknown.
void KeyCommands::takeOver() {
  for (const auto& [key, way] : kPadKeys) {
    if (input->isHeld(key)) WindowsKeyDown(key, true);
  }
}

bool KeyCommands::outsideBattle(int code, bool down) {
  if (!isDevelopment() || !isForHarness(code)) return false;
  if (down) notify(Event::EVENT_BATTLE_VIEWER_KEY, {code});
  return true;
}

// The key pressed last gives the direction; when it is released, one that is still held takes over.
bool KeyCommands::steer(int code, bool down) {
  for (const auto& [key, button] : kButtonKeys) {
    if (key != code) continue;
    if (down) {
      joystick_.pressButton(button);
    } else {
      joystick_.releaseButton();
    }
    return true;
  }
  // Other keys must leave here: their direction would stay (0, 0) and release the pad.
  if (std::ranges::find(kPadKeys, code, &std::pair<int, Point>::first) == std::end(kPadKeys)) return false;
  Point direction;
  // On a release the last row still held wins: with W and D down, letting go of A gives D, (1, 0).
  for (const auto& [key, way] : kPadKeys) {
    if (down ? key == code : held_.contains(key)) direction = way;
  }
  joystick_.holdPad(direction);
  return true;
}

bool KeyCommands::fire(int code) {
  const auto field = field_.lock();
  if (!field || commandCharacters(*field, code) || commandCamera(*field, code)) return true;
  switch (code) {
    case changeToGiant:
      field->Dispatch(Event::EVENT_CHARACTER_CHANGE_TO_GAINT);
      return true;
    case Key::escape:
      director->end();
      return true;
    case Key::f7:
      field->world().setBorder({0, 0}, {4400, 0});
      return true;
    case readFilesAgain:
      zoomOffset_ = 0;
      field->hits().forces().ResetCharacterHitForce();
      // No return here, so that the harness hears of this key as well.
      break;
    case Key::pageUp:
      if (joystick_.isShown()) {
        joystick_.hide();
      } else {
        joystick_.show();
      }
      [[fallthrough]];
    case Key::f11:
      screen->setStatistics(!screen->hasStatistics());
      return true;
    default:
      break;
  }
  if (!isForHarness(code)) return false;
  field->Dispatch(Event::EVENT_BATTLE_VIEWER_KEY, {code});
  notify(Event::EVENT_BATTLE_VIEWER_KEY, {code});
  return true;
}

bool KeyCommands::commandCharacters(Battlefield& field, int code) {
  Character* hero = field.GetHero();
  // Without a hero the code is still offered to the camera and the switch.
  if (!hero) return false;
  // The range keeps the index inside kTestBuffs: '3' gives 2, which is buff 1007.
  if (code >= '1' && code <= '4') {
    SetBuff(*hero, nullptr, kTestBuffs[code - '1'], 1);
  } else if (code == '8') {
    for (Character* mercenary : CharProxy::List(field.chars().GetOurMercenarys(SIDE_CHAR_PRO))) {
      if (mercenary->GetSkill()) mercenary->GetSkill()->Start(*mercenary, kActionStateSpecialSkill);
    }
  } else if (code == 'H') {
    if (hero->isCloaked()) {
      field.chars().enVisible(*hero);
    } else {
      field.chars().disVisible(*hero, 5);
    }
  } else if (code == Key::plus || code == Key::minus) {
    // Steps of 10 lead from 100 down to 10, then to 1 instead of 0; the next plus gives 11.
    animationScale_ = std::max(1, animationScale_ + (code == Key::plus ? 10 : -10));
    hero->setTestanimationscale(animationScale_);
  } else {
    return false;
  }
  return true;
}

bool KeyCommands::commandCamera(Battlefield& field, int code) {
  BattleCamera& camera = field.camera();
  if (code == '7') {
    camera.SetCameraShake(20);
  } else if (code == Key::home || code == Key::end) {
    camera.SetScaleCamera(code == Key::home ? 1 : 1.6F);
  } else if (code == Key::keypad1 || code == Key::keypad2) {
    zoomOffset_ += code == Key::keypad1 ? 1 : -1;
  } else if (code >= Key::left && code <= Key::down) {
    if (code == Key::up || code == Key::down) {
      zoomOffset_ += code == Key::up ? 5 : -5;
    } else {
      // Right adds 998 and then 1, which is one less modulo 1000: 98 becomes 97, and 1 becomes
      // 1000.
      zoomPercent_ = (zoomPercent_ + (code == Key::left ? 0 : 998)) % 1000 + 1;  // from 1 to 1000, wrapping
    }
    // An offset of 5 at 98 percent gives 1 + 4.9 / 412, about 1.012. The lower bound keeps the
    // scale positive for a far negative offset.
    camera.SetScaleCamera(std::max(0.1F, 1 + static_cast<float>(zoomOffset_ * zoomPercent_) / 100 / 412));
  } else {
    return false;
  }
  return true;
}
