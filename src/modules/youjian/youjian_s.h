#pragma once

#include "message/service.h"
#include "modules/youjian/youjian_m.h"

// Speaks to the game server about reports and system mail. The player waits for the lists under a veil.
class MailService : public BaseService {
 public:
  MailService();

  void getMailList(ReportType type);
  void GetSystemMailList();
  void ReadMail(int id);
  void GetReward(int id);

 private:
  ReportType asked_ = ReportType::defence;  // not every server says in its reply which list it is
};

inline constexpr The<MailService> mailService;
