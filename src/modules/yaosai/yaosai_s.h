#pragma once

#include <defence.pb.h>

#include "message/service.h"
#include "modules/yaosai/yaosai_m.h"

// The namespace "defence". Its names end here: on the wire `monster_id` is a building's uid and `id` its
// kind.
class DefenceService : public BaseService {
 public:
  DefenceService();

  void get();
  void deploy(fortress::Kind kind, fortress::Cell cell);
  void cancelDeploy(fortress::Uid uid);
  void updateMonsterPos(fortress::Uid uid, fortress::Cell cell);
  void upgrade(fortress::Uid uid);
  void cancelUpgrade(fortress::Uid uid);
  void costComplete(fortress::Uid uid);
  void timeComplete(fortress::Uid uid);

  void getBeastList();
  void getInfo(int card);
  void upgradeBeast(int target, const std::vector<int>& materials);
  void dispatchBeast(int mercenaryCard);

  // The repository. Whoever asks waits for the reply, and reads it here.
  void QueryRepository();
  void MoveToRep(int screen);
  void DeployFromRep(fortress::Kind kind, int level, fortress::Cell cell);
  static std::vector<StoredBuildings> read(const pb::defence::OnQueryRepository& reply);
  static std::vector<fortress::Uid> read(const pb::defence::OnMoveToRep& reply);
  static BuildingPlaced read(const pb::defence::OnDeployFromRep& reply);

 private:
  // Sends a request under the veil, which its reply or a refusal lifts.
  void requestWatched(const google::protobuf::Message& message, int key);
  void watch(int key);

  template <class Reply, class Handler>
  void acceptWatched(int key, Handler handler);
};

inline constexpr The<DefenceService> defenceService;
