#pragma once

#include <arena.pb.h>

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

#include "zarn/model.h"

struct Vo_Juese_Class;

using LadderEntries = std::vector<pb::arena::Ranked>;  // the best rank first

LadderEntries byRank(const google::protobuf::RepeatedPtrField<pb::arena::Ranked>& records);

inline constexpr int kPodiumRanks = 3;
constexpr bool isOnPodium(int rank) { return rank >= 1 && rank <= kPodiumRanks; }  // rank 0 is unranked

// Where the player stands in the arena.
class ColiseumModel : public BaseModel {
 public:
  using LogEntry = pb::arena::onOpenMainWindow::Log;

  void SetMainWindowData(const pb::arena::onOpenMainWindow& reply);
  const LadderEntries& GetTopThreeRank() const { return state_.topThree; }
  const LadderEntries& GetNerMeRank() const { return state_.nearMe; }
  const std::vector<LogEntry>& GetLogList() const { return state_.log; }  // the newest first

  void SetTopTenRankData(const pb::arena::onGetTopTenRank& reply) {
    state_.topTen = byRank(reply.ranklist());
  }
  const LadderEntries& GetTopTenRank() const { return state_.topTen; }

  // Challenges of today: those left, and those bought.
  void SetBuyChallengeTimes(const pb::arena::onBuyChallengeTimes& reply);
  int GetChanllengeTimes() const { return state_.challenges; }
  int GetHaveBuyTimes() const { return state_.bought; }

  // The cooldown. It runs by the clock, also while the player is elsewhere.
  int GetRemainTime() const;  // seconds
  void SetRemainTime(int seconds);
  void ClearRemainTime() { SetRemainTime(0); }
  int GetNeedGold() const { return state_.cooldownPrice; }

  // The points that a rank earns every hour, and those of the player's own.
  static int GetIntegralOfLv(int rank);
  static int GetIntegralOfTen();

  // The challenge that is being fought, or was fought last. An unknown hero leaves no opponent.
  void SetStartChallenge(const pb::arena::onStartChallenge& reply);
  std::int64_t GetServerKey() const { return state_.key; }
  const std::shared_ptr<const Vo_Juese_Class>& GetOpponentVo() const { return state_.opponent; }
  void SetOutcome(int win) { state_.outcome = win; }
  std::optional<int> GetOutcome() const { return state_.outcome; }  // 1 won, 0 lost
  void SetEndChallenge(const pb::arena::onEndChallenge& reply);
  const std::vector<pb::Reward>& GetRewardList() const { return state_.rewards; }

  int GetBadgeRemainTime() const { return state_.badgeRemain; }  // seconds
  void SetBadgeRemainTime(int seconds) { state_.badgeRemain = seconds; }

  void clear() override { state_ = {}; }

 private:
  struct State {
    LadderEntries topThree, nearMe, topTen;
    std::vector<LogEntry> log;
    int challenges = 0, bought = 0, cooldownPrice = 0, badgeRemain = 0;
    std::int64_t cooldownEnd = 0;  // milliseconds of gameClock
    std::int64_t key = 0;
    std::shared_ptr<const Vo_Juese_Class> opponent;
    std::optional<int> outcome;
    std::vector<pb::Reward> rewards;
  } state_;
};

inline constexpr The<ColiseumModel> coliseumModel;
