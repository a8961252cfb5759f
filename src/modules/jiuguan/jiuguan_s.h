#pragma once

#include <pump.pb.h>

#include "message/service.h"

// The namespace "pump": the tavern's card flip. Nothing waits for a reply; each one becomes a notification.
class PumpService : public BaseService {
 public:
  PumpService();

  void reqGetCardInfo() { request(pb::pump::get_card_info()); }
  void reqResetPartner() { requestOnce<pb::pump::on_reset_partner>(pb::pump::reset_partner()); }
  void reqResetCard() { requestOnce<pb::pump::on_reset_card>(pb::pump::reset_card()); }
  void reqResetTurn() { requestOnce<pb::pump::on_reset_turn>(pb::pump::reset_turn()); }
  void reqSeeCard(int pos);
  void reqSeal() { requestOnce<pb::pump::on_seal>(pb::pump::seal()); }  // sobers up
  void reqGoToNextStage() { requestOnce<pb::pump::on_go_to_next_stage>(pb::pump::go_to_next_stage()); }
  void reqOver() { request(pb::pump::over()); }  // the day's last turn has ended; has no reply
};

inline constexpr The<PumpService> pumpService;
