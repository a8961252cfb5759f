#pragma once

#include <array>
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "battle/kinds.h"

class Battlefield;
class Character;
struct BattleUnit;

// The characters of one battle, filed by side and type.
class CharProxy {
 public:
  // By ascending uniqueId. These are the registry's own lists: copy one before a loop that may kill or hide.
  using List = std::vector<Character*>;

  explicit CharProxy(Battlefield& field) : field_(field) {}

  // Numbers it and keeps it for the rest of the battle. `create_func` names a special class.
  Character& CreateCharacter(const std::string& avatar, std::shared_ptr<BattleUnit> unit,
                             const std::string& create_func = {});
  void Classify(Character& character, CharacterSide side, CharacterType type);
  void RemoveCharacterFromTable(Character& character);
  void RemoveCharacter(Character& character);  // and disposes it
  void Hide();                                 // disposes all

  void SetMainChar(Character* character) { main_ = character; }
  Character* GetMainChar() const { return main_; }

  // A camp holds those who can be targeted: neither the fairy, nor a stab trap, nor anybody invisible.
  const List& GetOurCamp(CharacterSide side) const { return camps_[side - 1]; }
  const List& GetEnemyCamp(CharacterSide side) const { return GetOurCamp(otherSide(side)); }
  const List& GetOurMercenarys(CharacterSide side) const { return mercenarys_[side - 1]; }
  const List& GetEnemyMercenarys(CharacterSide side) const { return GetOurMercenarys(otherSide(side)); }
  const List& GetSceneCharacters() const { return all_; }
  const List& GetSceneCharacters(CharacterType type) const { return types_[type - 1]; }
  const List& GetCurrentMonsters() const { return GetSceneCharacters(TYPE_CHARACTER_MONSTER); }
  const List& GetCurrentMercenarys() const { return GetSceneCharacters(TYPE_CHARACTER_MERCENARY); }
  int GetCurrentMonsterNum() const { return count(GetCurrentMonsters()); }
  int GetCurrentBuildingsNum() const { return count(GetSceneCharacters(TYPE_CHARACTER_BUILDING)); }
  int GetCurrentBeasts() const { return count(GetSceneCharacters(TYPE_CHARACTER_BEAST)); }
  int GetEnemyCampNum() const { return count(GetOurCamp(SIDE_CHAR_CON)); }
  int GetViewEnemyCampNum() const;  // of those, the ones on the screen
  void AddToCamp(Character& character);
  void RemoveFromCamp(Character& character);

  // `script` 0 means the ai_id of its record; without either it gets no AI.
  void AddAI(Character& character, int script = 0);
  void SetIsRunAI(bool runs);  // off: behaviours halt, and everybody with an AI idles
  // Off until the release, whatever is set meanwhile: nothing may disturb a scene that plays by itself.
  void HoldAI();
  void ReleaseAI() { --holds_; }
  bool GetIsRunAI() const { return runsAi_ && holds_ == 0; }

  // With `seconds`, the change is undone that much later, at the next of the checks every 0.5 s.
  void disVisible(Character& character, std::optional<double> seconds = {});
  void enVisible(Character& character, std::optional<double> seconds = {});
  List getDisvisibleConCharList(const Character& seeker) const;  // the invisible enemies on its screen

  // A call is dropped when its character leaves the registry, unless `isDead` says that the call is part of
  // its death.
  void AddCharacterDelayFunc(Character& character, std::function<void()> func, double seconds,
                             bool isDead = false);

  // One that has left the registry is still updated until its node is removed.
  void AddDeadCharacter(Character& character) { dead_.push_back(&character); }

  // For the battlefield.
  void updateCharacters(double seconds, bool started);
  void runDelayedCalls();
  void checkVisibility();

 private:
  struct Visibility {
    Character* character;
    std::int64_t endtime;
  };
  struct DelayedCall {
    Character* character;
    std::function<void()> func;
    std::int64_t run_t;
    bool isDead;
  };

  static int count(const List& list) { return static_cast<int>(list.size()); }
  void setVisible(Character& character, bool visible, std::optional<double> seconds);
  void idleAll();

  Battlefield& field_;
  std::vector<std::shared_ptr<Character>> owned_;  // the dead too
  List all_, updating_;
  std::array<List, 2> camps_, mercenarys_;
  std::array<List, TYPE_CHARACTER_BEAST> types_;
  List dead_;
  std::vector<Visibility> timedVisibility_;
  std::vector<DelayedCall> delayed_;
  Character* main_ = nullptr;
  bool runsAi_ = true;
  int holds_ = 0;
};
