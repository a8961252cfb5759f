#pragma once

#include <memory>
#include <optional>

class Battlefield;
class Character;
class Node;
struct BattleUnit;
struct Vo_Juese_Class;

// The giant's record: the hero's attributes, raised by the awakening at that star. Star 0 raises them too;
// only a hero without a record of the awakening has none.
std::shared_ptr<BattleUnit> CountGaintVo(const Vo_Juese_Class& hero, std::optional<int> star);

// Turns the hero into its giant and back, with camera, joystick, fairy and AI. The battle screen pays the
// energy, and counts the giant's time from EVENT_CHARACTER_GAINT_START_COUNT_TIME.
class GiantChange {
 public:
  explicit GiantChange(Battlefield& field) : field_(field) {}

  bool canChange() const;  // the hero may, and is standing or walking
  // The giant takes over 2.7 s later. `screen` is a layer that does not move, for the giant's portrait.
  bool Change(std::optional<int> star, Node& screen);
  void BackToHero();  // nothing unless the giant has taken over; a giant without hit points kills the hero
  bool isGiant() const { return giant_ != nullptr; }  // from Change on

  void fall();  // the giant was killed: EVENT_CHARACTER_GAINT_TO_HERO, and back

 private:
  void lead(const Character& before, Character& now);
  void HideCharacterForChange();
  void ChangeGiantEffect(Node& screen);
  void SetGaintInfo();
  void retire(Character& giant);

  Battlefield& field_;
  Character *hero_ = nullptr, *giant_ = nullptr;
};
