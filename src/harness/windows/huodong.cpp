/*
 * Opens the activity windows. Payment week, the seven-day sign-in and the energy hand-out send a
 * request through callActivity and build their window from the reply, while the other entries open
 * at once. Panes that bring no frame of their own go through host, which puts them into a
 * LiteFrame.
 */
#include "config/zorder.h"
#include "harness/windows.h"
#include "modules/huodong/huodong_s.h"
#include "modules/huodong/interface/callactivity.h"
#include "modules/huodong/interface/closedtestwindow.h"
#include "modules/huodong/interface/weekwindows.h"
#include "modules/huodong/spare/plainpanes.h"
#include "modules/huodong/viscosity_s.h"
#include "proxy/uimanager.h"

namespace {

void host(const std::shared_ptr<Node>& pane) {
  // openWindow hands back a weak pointer; align takes a reference, hence the lock.
  const auto frame = openWindow<LiteFrame>(ZORDER_MANOR, LiteFrameOptions{.width = 630, .height = 440});
  align(*frame.lock());
  pane->setPosition(15, 20);
  frame->containLayer->addChild(pane);
}

void openPaymentWeek() {
  const auto open = [](const pb::activity::OnGetPaymentSingleStatus& reply) {
    // One flag for each tier, in the order of the reply. A reply that says the activity is closed
    // opens nothing.
    std::vector<bool> able;
    for (const auto& tier : reply.items()) able.push_back(tier.able());
    if (reply.isopen()) openWindow<PaymentWeekWindow>(ZORDER_MANOR, able);
  };
  callActivity<pb::activity::OnGetPaymentSingleStatus>(
      *gameQueries->currentScene(), [] { activityService->GetPaymentSingleStatus(); }, open);
}

void openSignInWeek() {
  const auto open = [](const auto& list) {
    const auto pane = std::make_shared<SignInPane>();
    pane->show7days(list);
    host(pane);
  };
  callActivity<pb::viscosity::onGetLoginList>(
      *gameQueries->currentScene(), [] { viscosityService->getLoginList(); }, open);
}

// Needs no request, since show28days takes no list.
void openSignInMonth() {
  const auto pane = std::make_shared<SignInPane>();
  pane->show28days();
  host(pane);
}

void openEnergy() {
  callActivity<pb::viscosity::onGetEnergyList>(
      *gameQueries->currentScene(), [] { viscosityService->getEnergyList(); },
      [](const auto& handOut) { host(std::make_shared<EnergyPane>(handOut)); });
}

}  // namespace

HarnessWindows huodongWindows() {
  return {
      {"payment-week", openPaymentWeek},
      {"closed-test", [] { openWindow<ClosedTestWindow>(ZORDER_MANOR)->showAnnouncementTabs(); }},
      {"sign-in-7", openSignInWeek},
      {"sign-in-28", openSignInMonth},
      {"energy-hand-out", openEnergy},
      {"online-reward",
       [] {
         host(Layer::create({600, 400}));
       }},  // has no content
  };
}
