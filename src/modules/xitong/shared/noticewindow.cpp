/*
 * Builds a framed window in which a scrolling text takes the place of the element "liebiao".
 */
#include "modules/xitong/shared/noticewindow.h"

#include "config/zorder.h"
#include "proxy/popupmanager.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"
#include "ui/scrolltext.h"

void showNoticeWindow(const std::string& title, const std::string& text) {
  resourceProxy->LoadResourceByModule("tongyong");
  const auto window = uiManager->CreatePane<LiteFrame>("xitong", "system_gonggao");
  window->SetTitleText(title);
  // The pop-up manager learns of the closing only through this listener, and the next pop-up
  // depends on it.
  window->AddListenerCLose([] { popupManager->Hide(DEFINE_POPUP_SYSTEM_NOTIC); });
  ScrollText::replace(*window->get<Node>("liebiao"), {.size = 22, .edge = Edge::outline})->setString(text);
  align(*window);
  addWindow(window, ZORDER_ANNOUNCE);
}
