/*
 * Decides what becomes of the server's replies. Most are passed on unchanged as an event of their
 * own. The two month card replies are written to viscosityModel first and then share one event, so
 * its listeners find the model up to date.
 */
#include "modules/huodong/viscosity_s.h"

#include "modules/huodong/events.h"
#include "modules/huodong/huodong_m.h"
#include "zarn/facade.h"

// A template because the two month card replies are separate message types that merely have these
// fields in common.
template <class Reply>
static void keepMonthCard(const Reply& reply) {
  viscosityModel->SetAcceptStatus(reply.accept_status());
  viscosityModel->SetValidDays(reply.valid_days());
}

template <class Reply, class Notification>
void ViscosityService::passOn(const Notification& event) {
  // The event is copied into the handler, which runs long after passOn has returned.
  accept<Reply>([event](const Reply& reply) { notify(event, reply); });
}

ViscosityService::ViscosityService() {
  using namespace pb::viscosity;
  passOn<onGetLoginList>(Event::EVENT_ACTIVITIES_LOGINLIST);
  passOn<onAccept7Login>(Event::EVENT_ACTIVITIES_ONACCEPT7);
  passOn<onGetEnergyList>(Event::EVENT_ACTIVITIES_ENERGYLIST);
  passOn<OnAcceptloginEnergy>(Event::EVENT_ACTIVITIES_ONACCEPTENERGY);
  passOn<OnGetLevelGiftList>(Event::EVENT_ACTIVITIES_ON_GETLVGIFTLIST);
  passOn<OnAcceptLvGift>(Event::EVENT_ACTIVITIES_ON_ACCEPTLVGIFT);
  accept<onGetBackList>();
  accept<OnGetMonthCardInfo>([](const auto& reply) {
    keepMonthCard(reply);
    // This reply only informs, hence false; listeners get true only after a claim that the server
    // granted.
    notify(Event::EVENT_ACTIVITIES_ONACCEPT_MONTH_CARD, false);
  });
  accept<OnAcceptCardReward>([](const auto& reply) {
    keepMonthCard(reply);
    notify(Event::EVENT_ACTIVITIES_ONACCEPT_MONTH_CARD, reply.is_success());
  });
}

void ViscosityService::AcceptCardReward() {
  requestInTurn<pb::viscosity::OnAcceptCardReward>(pb::viscosity::AcceptCardReward(),
                                                   [this] { GetMonthCardInfo(); });
}

void ViscosityService::AcceptLvGift(int level) {
  pb::viscosity::AcceptLvGift claim;
  claim.set_level(level);
  request(claim);
}
