/*
 * Opens the mercenary picker for the raid team, where choosing a mercenary shows its name as a
 * message and asking for details opens its info window.
 */
#include "config/kinds.h"
#include "harness/windows.h"
#include "modules/fuben/spare/mercenaryheads.h"
#include "modules/yongbing/yongbing_m.h"
#include "proxy/uimanager.h"

namespace {

void showRaidPicker() {
  const auto tell = [](int uid) { uiManager->CreateMsg({mercenaryModel->GetMercenaryVoById(uid)->name}); };
  const auto describe = [](int uid) {
    showMercenaryInfo(*mercenaryModel->GetMercenaryVoById(uid), TYPE_COYP_PLUNDER);
  };
  pickMercenary({.team = TYPE_COYP_PLUNDER, .choose = tell, .info = describe});
}

}  // namespace

HarnessWindows fubenWindows() { return {{"mercenary-heads", showRaidPicker}}; }
