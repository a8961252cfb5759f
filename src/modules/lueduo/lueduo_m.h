#pragma once

#include <player.pb.h>
#include <plunder.pb.h>

#include <optional>
#include <string>
#include <utility>

#include "data/rival.h"
#include "formula/military.h"
#include "zarn/model.h"

// The rival whom the player is about to raid.
struct RaidTarget {
  pb::Rival rival;
  google::protobuf::RepeatedPtrField<pb::Building> defenceInfo;  // only what is finished
  pb::Mercenary beastInfo;
  formula::MilitaryTechs techs;
  int winScore = 0, loseScore = 0;
  bool isRevenge = false;
};

// Where the player stands with plunder: his tokens and cooldown, his target, and the raids on himself.
class PlunderModel : public BaseModel {
 public:
  void clear() override { state_ = {}; }

  void SetPlunderInfo(const pb::player::Update::Plunder& snapshot);
  void initPlunderInfo(const pb::plunder::onGetInfo& info);
  const pb::plunder::onGetInfo& GetPlunderInfo() const { return state_.info; }

  int GetPlunderCD() const { return state_.cooldown; }  // seconds until he may look for a rival
  void SetPlunderCD(int seconds) { state_.cooldown = seconds; }

  int GetPlunderTokenNum() const { return state_.tokens; }
  void SetPlunderTokenNum(int count) { state_.tokens = count; }
  bool IsEnoughPlunderToken() const { return state_.tokens >= data::tokensPerMatch(); }
  void UserPlunderToken() { state_.tokens -= data::tokensPerMatch(); }

  // A guard or a research that the reply leaves out stays as the last target had it.
  void InitTarget(const pb::plunder::onMatch& reply);
  void InitTarget(const pb::plunder::onRevenge& reply);
  const RaidTarget& GetTarget() const { return state_.target; }

  static int GetPlunderExtraTime();  // seconds that his research adds to a raid

  // Who raided him while he was away, until he has closed the report. The server tells it once, so it
  // outlives a lost connection; nobody else gets to see it.
  std::optional<pb::plunder::Notify> GetPlunderReportData() const;
  void SetPlunderReportData(const std::optional<pb::plunder::Notify>& report);

  int getPlunderRemain() const { return state_.raided; }  // seconds of the raid on him
  bool CheckPlunderRemain(int seconds = 1);               // takes them off; false when there is no such raid

 private:
  struct State {
    pb::plunder::onGetInfo info;
    int cooldown = 0, tokens = 0, raided = 0;
    RaidTarget target;
  };
  struct Player {
    std::string account;
    int server = 0;
    bool operator==(const Player&) const = default;
  };

  struct Report {
    Player player;
    std::int64_t came;  // milliseconds
    pb::plunder::Notify content;
  };

  static Player current();

  State state_;
  std::optional<Report> report_;
};

inline constexpr The<PlunderModel> plunderModel;
