#pragma once

#include <array>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "battle/press.h"
#include "engine/node.h"

class Battlefield;
class Character;
class KeyCommands;
class Label;
class SkillSprite;
class Sprite;

// The pad and the five buttons with which the player steers a character, with the keys and gestures that do
// the same. Battlefield::newJoystick makes it; it belongs at the origin of the screen.
class Joystick : public Node {
 public:
  // In the order in which overlapping buttons are tried, and held ones released.
  enum Button { attack, skill1, skill2, sprint, jump, kButtons };
  using Listener = std::function<void(const Press&)>;

  static std::shared_ptr<Joystick> create(const Weak<Battlefield>& field);
  void stopJoystick();  // for good

  void SetControlCharacter(Character* character);
  void SetPauseInput(bool paused);  // listeners still hear of presses
  void hide() { setShown(false); }
  void show() { setShown(true); }
  bool isShown() const { return pictures_->isVisible(); }
  void HideSkillBtn(bool skill1Enabled, bool skill2Enabled);  // hides those that are not
  void SprintCD(double seconds);

  // Hears of presses before the character does. `name` is "attack", "jump", "sprint", "left", "right", "up"
  // or "down"; empty for all. An owner has one listener for a name, and may remove it from inside the call.
  void addListener(const void* owner, const std::string& name, Listener listener);
  void removeListener(const void* owner, const std::string& name);
  void ClearListener() { listeners_.clear(); }

  // What a finger does, for the keys. A direction of (0, 0) releases the pad.
  void holdPad(Point direction);
  void pressButton(Button button);
  void releaseButton();  // the first that is held, whichever finger was lifted

 private:
  struct Entry {
    const void* owner;
    std::string name;
    Listener listener;
  };

  void addPictures();
  void addTouchLayers();
  void setShown(bool shown);
  std::optional<Button> buttonAt(Point place) const;
  void showButton(Button button, bool held);
  void updateDirection(Point finger);
  void releasePad();
  void annouceCirce();  // one frame
  void fadeButtons();
  void showCooldown();
  void send(const Press& press);

  Weak<Character> character_;
  std::shared_ptr<KeyCommands> keys_;
  std::vector<Entry> listeners_;
  Weak<Node> pictures_;
  Weak<Sprite> pad_, knob_;
  std::array<Weak<SkillSprite>, kButtons> buttons_;
  Weak<Label> countdown_;

  Point direction_;  // of the pad; (0, 0) while it is not held
  std::array<bool, kButtons> held_{};
  int framesSinceAttack_ = 0;
  double cooldown_ = 0, cooled_ = 0;  // of the sprint, in seconds
  bool paused_ = false;
};
