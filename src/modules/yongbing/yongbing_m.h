#pragma once

#include <mercenary.pb.h>

#include <array>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "config/codes.h"
#include "modules/yongbing/events.h"
#include "valueobject/cardchoice.h"
#include "valueobject/tianfu_vo.h"
#include "valueobject/yongbing_xin_vo.h"
#include "zarn/model.h"

// A card that the player owns or has drawn, or a kind as the handbook shows it.
struct MercenaryCard {
  int id = 0;            // the uid
  int mercenary_id = 0;  // the kind
  int level = 1;         // the hero's, when the card arrived
  double hp_aptitude = 0, attack_aptitude = 0, defence_aptitude = 0;
  int star = 0;
  int exp = 0;  // in total
  int status = CARD_FREE;
  bool is_material = false;
  std::array<int, 4> talents{};  // 0 for an empty position
  int power = 0;
  int quality = 0;  // of its kind
};

// The player's mercenary cards, the choice for a star-up, and the raid team.
class MercenaryModel : public BaseModel {
 public:
  void SetMercenaryList(const pb::mercenary::onGetMercenaryList& reply);  // an empty one changes nothing
  void UpdateMercenaryList(const pb::Mercenary& card);
  void clear() override;

  // Every list reply replaces the records: keep uids, not pointers.
  const std::map<int, MercenaryCard>& GetMercenaryList() const { return cards_; }
  MercenaryCard* GetMercenaryDataById(int uid);                             // null when there is none
  std::shared_ptr<Vo_YongbingXin_Class> GetMercenaryVoById(int uid) const;  // a new one, or null

  struct Strongest {
    int power = 0, uid = 0;
  };
  Strongest GetMaxPower() const;

  // A card of the wire. Nothing for an unknown kind; an unknown talent is left out.
  static std::optional<MercenaryCard> ReadCard(const pb::Mercenary& card);
  static std::shared_ptr<Vo_YongbingXin_Class> CreateMercenaryVo(const MercenaryCard& card);
  static std::optional<Vo_Tianfu_Class> CreateTalentVo(int talent);  // nothing for 0

  // Of a kind.
  static std::optional<int> GetCardQuality(int kind);
  static std::optional<int> GetBaseExp(int kind);
  static std::optional<MercenaryCard> GetLibraryDataById(int kind);
  static std::vector<MercenaryCard> GetLibraryData();  // by id, without the kinds that are kept secret

  CardChoice& GetUpgradeTable() { return upgrade_; }
  void SetUpgradeTable(const CardChoice& table = {}) { upgrade_ = table; }
  const CardChoice& SetAutoCardMaterial(bool materialOnly = false);  // the cheapest free cards first
  int GetMaterialExp() const;                                        // what the chosen materials add

  // The raid team: two cards and a spirit.
  std::optional<int> GetPlunderDeployFirst() const { return raid_.first; }
  std::optional<int> GetPlunderDeploySecond() const { return raid_.second; }
  std::optional<int> GetPlunderDeployThird() const { return raid_.spirit; }
  void SetPlunderDeployFirst(std::optional<int> uid = {}) { raid_.first = uid; }
  void SetPlunderDeploySecond(std::optional<int> uid = {}) { raid_.second = uid; }
  void SetPlunderDeployThird(std::optional<int> spirit = {}) { raid_.spirit = spirit; }
  void DeleteDeployInfo() { raid_ = {}; }
  std::vector<std::shared_ptr<Vo_YongbingXin_Class>> GetDeployMercenaryList();  // the hero keeps them too

  // Whether the bag waits for the next list.
  bool GetMerLibraryUpdate() const { return libraryUpdate_; }
  void SetMerLibraryUpdate(bool waits) { libraryUpdate_ = waits; }

 private:
  std::shared_ptr<Vo_YongbingXin_Class> handToHero(int uid) const;

  std::map<int, MercenaryCard> cards_;
  CardChoice upgrade_;
  struct {
    std::optional<int> first, second, spirit;
  } raid_;
  bool libraryUpdate_ = false;
};

inline constexpr The<MercenaryModel> mercenaryModel;
