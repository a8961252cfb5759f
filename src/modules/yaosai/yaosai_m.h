#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "formula/beast.h"
#include "formula/fortress.h"
#include "modules/yaosai/events.h"
#include "valueobject/cardchoice.h"
#include "zarn/model.h"

struct FortressState {
  std::vector<fortress::Building> buildings;
  std::map<fortress::Kind, int> counts;
  bool isGuarded = false;
  bool expand = false;  // it has gained a screen
};

struct BuildingPlaced {
  fortress::Uid uid = {};
  fortress::Kind kind;
  int count = 0;  // of its kind, now
  int level = 0;
};

struct BuildingLevel {
  std::optional<fortress::Uid> uid;  // none if the reply lacks the building or its level
  int level = 0;
};

struct BuildingChoice {
  fortress::Uid uid = {};
};

struct StoredBuildings {
  fortress::Kind kind;
  int level = 1, count = 1;
};

struct BeastCard {
  int uid = 0;
  int id = 0;  // the kind
  int level = 1, exp = 0;

  const data::BeastRow& row() const { return *data::defense_beast_base_info().find(id); }
};

struct BeastChoice {
  int uid = 0;
};

struct BeastDetails {
  int id = 0;
  int level = 1, exp = 0, power = 0;
  double hp_aptitude = 0, attack_aptitude = 0, defence_aptitude = 0, resist_aptitude = 0;
};

struct BeastGrowth {
  int exp = 0, level = 1;
};

// The player's fortress, its guard, and the beast cards. What a kind of building is and costs at a level is
// asked of fortress::Kind.
class DefenceModel : public BaseModel {
 public:
  void InitDefence(const FortressState& state);  // a building that cannot stand where it is told is skipped
  void clearEditor();                            // the editor has closed; the buildings and their timers stay
  void clear() override;

  const fortress::Grid& grid() const { return grid_; }
  int GetDefenceScreenNum() const { return grid_.screens() + 1; }  // with the guard's
  int GetCurrentScreen() const { return currentScreen_; }
  void SetCurrentScreen(int screen) { currentScreen_ = screen; }
  bool IsHaveBuildCanMoveToRep(int screen) const;

  int GetCurrentDeployNum(fortress::Kind kind) const;
  int GetCurrentSrceenDeployNum(fortress::Kind kind) const { return grid_.count(kind, currentScreen_); }
  static int GetMaxDeployNum(fortress::Kind kind);

  // Changes of one building. For an unknown uid nothing happens.
  bool place(const BuildingPlaced& placed, fortress::Cell cell);  // false if its cells are taken
  void move(fortress::Uid uid, fortress::Cell cell);
  void remove(fortress::Uid uid);
  void startWork(fortress::Uid uid);
  void setLevel(fortress::Uid uid, int level);       // and stops its timer
  std::vector<fortress::Uid> tick(int seconds = 1);  // that have passed; gives those that it has finished

  int getUserDeployGuard() const { return guard_; }  // a mercenary card; 0 for none
  void setUserDeployGuard(int card) { guard_ = card; }

  // Beast cards, all of known kinds.
  void setUserGuardCardTable(const std::vector<BeastCard>& cards);
  const std::map<int, BeastCard>& getUserGuardCardTable() const { return cards_; }
  const BeastCard* findCard(int uid) const;  // null when there is none
  CardChoice& getUpgradeCardTable() { return upgrade_; }
  void SetAutoCardMaterial();  // fills the empty slots, the cheapest cards first
  int getMaterialExp() const;
  void applyUpgrade(const BeastGrowth& growth);  // to the main card; the materials are used up

  // Of a kind of building, by its id.
  static std::string GetBuildPicName(int kind, int level);
  static std::string GetBuildInfoIconName(int kind, int level);
  static std::optional<int> GetBuildOpenLevel(int kind);

  static std::string GetCircleCardIcon(int mercenary);

 private:
  fortress::Grid grid_{2};
  std::map<fortress::Kind, int> counts_;  // as the server tells them
  int currentScreen_ = 0;
  int guard_ = 0;
  std::map<int, BeastCard> cards_;
  CardChoice upgrade_;
};

inline constexpr The<DefenceModel> defenceModel;
