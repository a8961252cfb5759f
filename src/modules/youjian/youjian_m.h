#pragma once

#include <mail.pb.h>

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "config/codes.h"
#include "zarn/model.h"

// A raid, as the player reads of it.
struct PlunderReport {
  int index = 0;  // the server's number
  int status = kRevenged;

  // The other player.
  int role_id = 0;  // 0 for a robot
  std::string nick;
  int hero_id = 1003;
  int all_score = 0;
  std::vector<int> mercenaries;  // kinds, two at the most
  int spirit = 0;                // 0 for none

  int score = 0;  // the player's change; below 0 he has lost
  int star = 0;   // the raider's; when no points changed, they tell who has won
  std::int64_t silver = 0, jewel = 0, element = 0;
  std::optional<std::int64_t> over;  // seconds since 1970
};

using SystemMail = pb::mail::onGetSystemMailList::Mail;

inline bool hasRewards(const SystemMail& mail) { return mail.type() == kLetterWithRewards; }

// Reports of raids, and system mail.
class MailModel : public BaseModel {
 public:
  // The list ends before the first report that has no readable content, because revenge goes by position.
  void SetMailList(ReportType type, const pb::mail::onGetMailList& reply);
  const std::vector<PlunderReport>& GetMailList(ReportType type) { return reports_[type]; }

  // The number of reports that wait to be read comes with the hero's record.
  void setPlunderMail(int count);
  int getPlunderMail() const;
  bool CheckPlunderMail() const { return getPlunderMail() > 0; }

  // The position, from 1, of the defence report for which revenge was last asked.
  void SetRevengeIndex(int position) { revengeIndex_ = position; }
  std::optional<int> GetRevengeIndex() const { return revengeIndex_; }

  void SetSystemMailList(const pb::mail::onGetSystemMailList& reply);  // the unread first, then the newest
  const std::vector<SystemMail>& GetSystemMailList() const { return mails_; }
  void SetReaded(int id);     // it keeps its place
  void SetGetReward(int id);  // it leaves the list

  void clear() override;

 private:
  std::map<ReportType, std::vector<PlunderReport>> reports_;
  std::vector<SystemMail> mails_;
  std::optional<int> revengeIndex_;
};

inline constexpr The<MailModel> mailModel;
