#pragma once

#include <cstdint>

#include "engine/the.h"
#include "message/service.h"

// The "arena" namespace. Replies arrive as the notifications of events.h; most refusals as
// EVENT_ARENA_ONARENA.
class ArenaService : public BaseService {
 public:
  ArenaService();

  // The player waits for these under a veil.
  void openMainWindow();
  void getTopTenRank();
  void openBadgeWindow();
  void startChallenge(int other_roleid, int other_rank);
  void endChallenge(int status, std::int64_t key);

  void changeBatch();
  void buyChallengeTimes();
  void cancelCooldown();
  void getBadge();
  void exchangeIntegral(int box_id);  // for callServer

 private:
  void requestWatched(const google::protobuf::Message& message);
  void watch();
  void endWatch() const;
};

inline constexpr The<ArenaService> arenaService;
