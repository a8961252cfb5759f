/*
 * Shows one of five pages at a time. kTabs pairs each button with its page, and select() goes
 * through the whole table, so the page shown before is hidden in the same pass.
 */
#include "modules/huodong/interface/closedtestwindow.h"

#include "proxy/popupmanager.h"
#include "proxy/uimanager.h"

static constexpr struct {
  const char *button, *page;
} kTabs[] = {{"anniu01", "zipane01"},
             {"anniu02", "zipane02"},
             {"anniu03", "liebiao1"},
             {"anniu04", "liebiao2"},
             {"anniu05", "liebiao3"}};

ClosedTestWindow::ClosedTestWindow() : BaseWindow("huodong", "activity_fengce") {
  AddListenerCLose([] { popupManager->Hide(DEFINE_POPUP_ACTIVity); });
  for (std::size_t i = 0; i < std::size(kTabs); ++i)
    get<TextButton>(kTabs[i].button)->AddListener([this, i] { select(i); });
  // Brings button and pages into step from the start, whatever visibility the layout gives them.
  select(0);
}

void ClosedTestWindow::showAnnouncementTabs() {
  for (const auto& tab : kTabs) get<Node>(tab.button)->setVisible(true);
}

void ClosedTestWindow::select(std::size_t tab) {
  tabs_.SetSelectBtn(get<TextButton>(kTabs[tab].button));
  for (std::size_t i = 0; i < std::size(kTabs); ++i) get<Node>(kTabs[i].page)->setVisible(i == tab);
}
