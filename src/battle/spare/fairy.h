#pragma once

#include <memory>
#include <string>

#include "battle/kinds.h"
#include "native/hero.h"

// A fairy that is only a figure: it hovers behind and above its father and attacks the air now and then. It
// has no body and hits nobody. The fairy that fights beside a hero is a Character.
class Fairy : public PowerHero {
 public:
  // The caller adds it to the father's layer, which owns it, and calls Run once a frame.
  static std::shared_ptr<Fairy> Create_Fairy(const std::shared_ptr<PowerHero>& father,
                                             const std::string& avatar);
  using PowerHero::PowerHero;

  void SetFather(const std::shared_ptr<PowerHero>& father) { father_ = father; }
  void Run();
  void ClearSelf();
  bool isFollowing() const { return state_ == State::following; }

  CharacterSide side = SIDE_CHAR_PRO;
  CharacterType c_type = TYPE_CHARACTER_SPIRIT;

 private:
  enum class State { resting, following, attacking };

  Point wayToAnchor() const;
  void rest();
  void follow();

  Weak<PowerHero> father_;
  State state_ = State::resting;
};
