#pragma once

#include <player.pb.h>
#include <plunder.pb.h>

#include <optional>

#include "zarn/model.h"

// Where the player stands with plunder: whether somebody is raiding him, and when he may look for a rival.
class PlunderModel : public BaseModel {
 public:
  void SetPlunderInfo(const pb::player::Update::Plunder& info) { info_ = info; }
  void clear() override {
    info_.Clear();
    report_.reset();
  }

  int GetPlunderCD() const { return info_.cd_time(); }  // seconds until he may look for a rival
  void SetPlunderCD(int seconds) { info_.set_cd_time(seconds); }

  // Who raided him while he was away, until he has been shown.
  const std::optional<pb::plunder::Notify>& GetPlunderReportData() const { return report_; }
  void SetPlunderReportData(const std::optional<pb::plunder::Notify>& report) { report_ = report; }

  int getPlunderRemain() const { return info_.remain(); }  // seconds of the raid on him

  // Takes a second off that raid; false when there is none.
  bool CheckPlunderRemain() {
    if (info_.remain() <= 0) return false;
    info_.set_remain(info_.remain() - 1);
    return true;
  }

 private:
  pb::player::Update::Plunder info_;
  std::optional<pb::plunder::Notify> report_;
};

inline constexpr The<PlunderModel> plunderModel;
