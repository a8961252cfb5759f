#pragma once

#include <copy.pb.h>

#include <functional>

#include "message/service.h"
#include "modules/fuben/events.h"

// Speaks to the game server about copies.
class CopyService : public BaseService {
 public:
  CopyService();

  // The world map.
  void reqGetList();  // the reply opens it, unless the player has given up waiting
  void EnterCopy() { request(pb::copy::EnterCopy()); }
  void ExitCopy() { request(pb::copy::ExitCopy()); }
  void ShowStarReward();
  void GetStarReward(int id);

  // The copy window.
  void select(int copy_id);
  void selectAgain();       // what was asked for last may have been granted, though its reply got lost
  void start(int copy_id);  // answered by EVENT_COPY_CAN_ENTER
  void buyChallengeTimes(int copy_type);
  void hangUp(int copy_id, int copy_type, int times);
  void resetHangUpTimes() { request(pb::copy::resetHangUpTimes()); }  // free, once the wait is over
  void costResetHangUpTimes();

  // The battle.
  void startSubCopy(int copy_id);
  void overSubCopy(int copy_id);
  void quitCopy() { request(pb::copy::quitCopy()); }
  void relive() { requestOnce<pb::copy::onRelive>(pb::copy::relive()); }  // answered by EVENT_COPY_RELIVE
  // Answered by EVENT_SETTLEMENT_SHOW. `failed` is called after a refusal or without a reply in time.
  void updateResult(const pb::copy::updateResult& report, std::function<void()> failed);

  // The replies to these reach only those who wait for them.
  void UseMP(int copy_id, int sub, const std::function<void()>& lost);
  void QueryRandomCopy() { request(pb::copy::QueryRandomCopy()); }
  void ReqRandomCopyId() { request(pb::copy::ReqRandomCopyId()); }
  void RandomResult(const pb::copy::RandomResult& report) { requestOnce<pb::copy::OnRandomResult>(report); }

  // Equal cards become one entry; each piece of equipment and each stone keeps an entry of its own.
  static SweepResult ReadSweep(const pb::copy::onHangUp& reply);

 private:
  void acceptProgress();
  void acceptCounters();

  // The player waits for the reply under a veil, and is told when it got lost. `failed` also runs after a
  // refusal.
  void requestWatched(const google::protobuf::Message& message, std::function<void()> failed = {});
  void watch(std::function<void()> failed);
  template <class Reply, class Handler>
  void acceptWatched(Handler take);

  bool opensMap_ = false;  // the next list does
};

// Speaks to the game server about who fights beside the hero.
class DeployService : public BaseService {
 public:
  DeployService();

  // `failed` is called when the request is refused or gets no reply in time.
  void deployMercenary(const DeploySlot& slot, std::function<void()> failed = {});
  void deploySprite(const DeploySlot& slot, std::function<void()> failed = {});
  void delDeployInfo(const DeploySlot& slot);
};

inline constexpr The<CopyService> copyService;
inline constexpr The<DeployService> deployService;
