#pragma once

#include <copy.pb.h>

#include <cstdint>
#include <map>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "config/functions.h"
#include "config/rules.h"
#include "data/chapter.h"
#include "valueobject/fuben_vo.h"
#include "zarn/model.h"

struct StarRewardTier {
  enum State { outOfReach, ready, claimed };

  const data::StarRewardRow* data = nullptr;
  State state = outOfReach;
};

// What the server tells of the copy whose window is open.
struct CopySelection {
  int challenges = 0, purchases = 0;  // of copies of its kind: left, and bought today
  std::set<int> conditions;           // the star conditions, 1 to 3, of the best win
};

// The player's progress through the copies, and how often he may still play them.
class CopyModel : public BaseModel {
 public:
  void SetCopyListData(const pb::copy::onGetList& list);
  void InsertCopy(const pb::copy::onUpdateResult& result);  // a win; stars never go down
  void clear() override { state_ = {}; }

  bool IsCopyListValue() const { return state_.hasList; }  // the list has arrived
  Vo_Fuben_Class GetCopyWithId(int id) const { return Vo_Fuben_Class(id, GetCopyStar(id)); }
  int GetCopyStar(int id) const;
  bool IsCopyStar(int id) const { return GetCopyStar(id) > 0; }
  int GetRecordLevel() const { return state_.record; }  // the highest normal copy won; 1000 for none

  // With `nextAllowed` the normal copy after the record counts as open too.
  bool IsCopyOpen(int id, bool nextAllowed = false) const;

  int GetCopyLastId() const { return state_.last; }  // played last
  void SetCopyLastId(int id) { state_.last = id; }
  int GetCurCopyId() const { return state_.current; }  // whose window was opened last; 0 for none
  void SetCurCopyId(int id);
  bool GetPalyAni() const {
    return state_.firstWin;
  }  // the next copy is open, and the map hasn't shown it yet
  void SetPalyAni(bool due) { state_.firstWin = due; }

  // Of the tables. An id without a row gives 0 or nothing.
  static int GetCopyType(int id);
  static int GetCopyPreId(int id);
  static int GetEachEnergy(int id);
  static std::optional<int> GetChapterByCopyId(int id);
  static std::vector<int> GetCopyByChapter(int chapter);
  static bool GetIsCopy_15(int id) { return id <= 1015; }
  static int GetMaxBuy(int kind);  // challenges a day
  static int GetCdTime(int kind);  // seconds that the player has to wait after a sweep

  // One card of each sort in the copy's box, the most wanted first. A sweep draws from the same box.
  static std::vector<data::Reward> GetBoxReward(int id);

  // Nothing until the server has answered for the copy of GetCurCopyId().
  const std::optional<CopySelection>& GetSelection() const { return state_.selection; }
  void SetSelection(const pb::copy::onSelect& reply);
  int GetChallengeTimes() const { return state_.selection ? state_.selection->challenges : 0; }
  void SetChallengeTimes(int times);
  int GetBuyChallTime() const { return state_.selection ? state_.selection->purchases : 0; }
  void SetBuyChallTime(int times);

  int GetHangupTimes() const { return state_.sweeps; }  // left
  void SetHangupTimes(int times) { state_.sweeps = times; }
  int GetHangupCdTime() const;  // seconds; runs down by itself
  void SetHangupCdTime(int seconds);
  bool HasHangupCdEnded() const;  // since it was set: the sweeps are to be renewed
  int GetRewardCDTime() const { return state_.rewardCooldown; }  // seconds; the cooldown clock lowers it
  void SetRewardCDTime(int seconds) { state_.rewardCooldown = seconds; }

  int GetChapterCopyStar(int chapter) const;
  std::vector<StarRewardTier> GetReward_ID(int chapter) const;  // none while the claims are not known
  void SetStarRewardGet(const pb::copy::OnShowStarReward& claims);
  void SetStarRewardGet_one(int id) { state_.claimed.insert(id); }
  void ForgetStarRewards() { state_.knowsClaims = false; }

 private:
  void record(int id, int stars);

  struct {
    std::map<int, int> stars;  // by copy
    bool hasList = false, firstWin = false;
    int record = kFirstCopy - 1, last = kFirstCopy, current = 0;

    std::optional<CopySelection> selection;
    bool hasDoubted = false;  // whether a reply was about the current copy
    int sweeps = 0, rewardCooldown = 0;
    std::optional<std::int64_t> sweepReadyAt;  // milliseconds

    bool knowsClaims = false;
    std::set<int> claimed;
  } state_;
};

inline constexpr The<CopyModel> copyModel;
