#pragma once

#include <array>
#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "config/resources.h"
#include "data/territory.h"
#include "modules/lingdi/events.h"
#include "modules/lingdi/shared/buildings.h"
#include "valueobject/jobtimer.h"
#include "valueobject/tech_vo.h"
#include "zarn/model.h"

namespace pb::manor {
class Update;
}

struct ManorRecord {
  int level = 0;           // 0 until it is built
  JobTimer remain;         // of the upgrade that runs
  std::int64_t store = 0;  // of a mine or a repository
};

// An entry of the factory's queue: some cursed items of one kind.
struct MagicBatch {
  int id = 0;
  int remain = 0;  // seconds until the last of them is made
};

struct ManorPrice {
  Spend currency = SPEND_SILVER;
  int amount = 0;
};

enum class MineFill { low, collectable, full };

// The player's territory: the level, timer and store of each building, the techs and the factory's queue.
// Between two pushes of the server a tick advances it every second.
class ManorModel : public BaseModel {
 public:
  void Update(const pb::manor::Update& push);
  void clear() override { state_ = {}; }

  const ManorRecord& record(Manor building) const { return state_.records.at(indexOf(building)); }
  int level(Manor building) const { return record(building).level; }
  int getCastleLevel() const { return level(Manor::Castle); }
  int GetSkillLevel() const { return level(Manor::Skill); }
  int getElvesLevel() const { return level(Manor::Elves); }
  int getAdvInsLevel() const { return level(Manor::SoulAlter); }

  // What the player can spend. What lies in a mine counts once it is collected.
  std::int64_t allSilver() const { return state_.townSilver + record(Manor::GoldRepository).store; }
  std::int64_t allJewel() const { return state_.townJewel + record(Manor::JewelRepository).store; }
  std::int64_t allElement() const { return record(Manor::ElementRepository).store; }
  bool isEnoughSilver(std::int64_t amount) const { return allSilver() >= amount; }
  bool isEnoughJewel(std::int64_t amount) const { return allJewel() >= amount; }

  // Where the player is. A new login resets all but GetIsInManor(), which the next main screen sets.
  bool GetIsInitManor() const { return state_.entered; }
  void SetIsInitManor(bool entered) { state_.entered = entered; }
  bool GetIsInManor() const { return inManor_; }
  void SetIsInManor(bool inManor) { inManor_ = inManor; }
  bool GetIsWorldMapState() const { return state_.onWorldMap; }
  void SetIsWorldMapState(bool onWorldMap) { state_.onWorldMap = onWorldMap; }

  // The clock (lingdi_m_clock.cpp).
  void manorCalculte();  // one second passes
  void countInit() { state_.worktime = 0; }
  std::vector<ManorJob> takeFinishedJobs();     // the server is to be told of each, once
  std::optional<int> takeFinishedProduct();     // the same for the cursed item that has just been made
  MineFill CollectCoinOrNot(Manor mine) const;  // collectable from 2% of the capacity on
  bool isHalfFull(Manor mine) const;
  void emptyMine(Manor mine) { state_.records.at(indexOf(mine)).store = 0; }
  const std::vector<MagicBatch>& products() const { return state_.products; }
  int getDamnTimeAll() const;  // seconds until the queue is empty
  bool getIsHaveDamn_p() const;

  // Levels and upgrades (lingdi_m_upgrades.cpp). A row is null where the table has none.
  static int getMaxLevel(Manor building);
  bool IsMaxLevel(Manor building) const { return !isInstitute(building) && !nextRow(building); }
  const data::ManorLevel* row(Manor building) const;  // level 1 stands for 0, except for mines and stores
  static const data::ManorLevel* row(Manor building, int level);
  const data::ManorLevel* nextRow(Manor building) const { return row(building, level(building) + 1); }
  ManorPrice retrunMValue(Manor building, int tech = 0) const;  // of the next level; 0 at the highest
  bool canPay(const ManorPrice& price) const;
  bool isQualifyUpgrade(Manor building) const;  // the castle, or for the castle the hero, is high enough
  static bool IsManorOpen(Manor building);
  bool CheckCanUpgrade(Manor building) const;
  bool GetIsUpgrading(Manor building) const { return record(building).remain > 0; }
  // Like GetIsUpgrading(), but false in the last second.
  bool getManorIsUpgrading(Manor building) const { return record(building).remain > 1; }
  void SetIsUpgrading(Manor building);  // for the tutorial, until the server's push arrives
  std::optional<double> manorProgressCount(Manor building) const;  // from 0 to 1, while an upgrade runs
  int getBRightNowGold(Manor building, int tech = 0) const;        // diamonds that finish it at once

  // Techs and the tavern (lingdi_m_techs.cpp).
  const std::map<int, Vo_Xueyuan_Class>& getTechs_data() const { return state_.military; }
  const std::map<int, Vo_Lueduo_Class>& GetPlunder_data() const { return state_.plunder; }
  InstituteTech tech(int id) const;  // at level 0 if it was never researched
  bool isManorWorking(Manor institute) const;
  std::optional<Vo_Xueyuan_Class> CreateMilitaryVo(int fortressKind) const;  // the player's tech for it
  static std::optional<Vo_Xueyuan_Class> CreateMilitaryVoByBuildId(int fortressKind);  // at level 1
  double GetMilitaryTech(int fortressKind) const;
  std::vector<int> getMercenaryId(bool all = false) const;  // those that the tavern has unlocked
  bool IsMercenaryLock(int mercenary) const;                // true means unlocked

  // Words and pictures (lingdi_m_names.cpp).
  static std::string cn_convert(Manor building);
  static std::string GetManorName(Manor building);
  std::string getManorDesc(Manor building, bool main = true) const;  // or else that of its level
  std::string getManorIcon(Manor building) const;
  std::string GetCastleUnLockImg(const data::CastleUnlock& unlock) const;
  static std::string getElvesImg(int spirit);
  static std::string getCurseImg(int magic);
  static std::string getTechImg(int tech);  // of either institute

 private:
  static constexpr std::size_t indexOf(Manor building) { return static_cast<std::size_t>(building) - 1; }

  void produce(Manor mine);

  struct State {
    std::array<ManorRecord, kManors.size()> records = {};
    std::int64_t townSilver = 0, townJewel = 0;
    std::map<int, Vo_Xueyuan_Class> military;
    std::map<int, Vo_Lueduo_Class> plunder;
    std::vector<MagicBatch> products;

    bool productMade = false;  // the last tick completed a cursed item
    int worktime = 0;          // ticks so far: the phase of the mines' production
    bool entered = false, onWorldMap = false;
  };

  State state_ = {};
  bool inManor_ = true;
};

inline constexpr The<ManorModel> manorModel;
