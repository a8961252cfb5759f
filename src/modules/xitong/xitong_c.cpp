/*
 * Answers the system events: it opens and closes the settings, shows status codes as messages and
 * fetches the notice over HTTP. A fetch starts from an event or from the settings' notice button
 * and ends in onNotice(), which hands a pop-up to the manager or reports that there is no notice.
 * An open settings window is also the sign that a player is waiting for that report.
 */
#include "modules/xitong/xitong_c.h"

#include <utility>

#include "config/events.h"
#include "config/net.h"
#include "config/status.h"
#include "config/zorder.h"
#include "isolated/confmanager.h"
#include "isolated/versions.h"
#include "isolated/web.h"
#include "modules/chongzhi/chongzhi_m.h"
#include "modules/xitong/events.h"
#include "modules/xitong/interface/helpwindow.h"
#include "modules/xitong/interface/xitongpane.h"
#include "modules/xitong/shared/noticewindow.h"
#include "modules/zhanghao/zhanghao_m.h"
#include "modules/zhanghao/zhanghao_s.h"
#include "proxy/popupmanager.h"
#include "proxy/sceneproxy.h"
#include "proxy/uimanager.h"
#include "util/statustext.h"
#include "zarn/text.h"

static constexpr int kHttpOk = 200, kNoNotice = -1;

static void askToLeave() {
  showDialog(ZORDER_MAIN_DAILOG,
             {.content = say("回到登录界面"), .func = [](int) { accountService->ReLoginHandler(); }});
}

static void tellStatus(int code) {
  const bool mild = code == status::NOT_FINISH_TASK || code == status::GIFT_CODE_IS_NOT_EXISTS;
  // Only the two mild codes name a kind of message; the others leave it empty.
  uiManager->CreateMsg(
      {.text = statusText(code), .kind = mild ? std::optional(MSG_STENGTH_FAILD) : std::nullopt});
}

SystemController::SystemController() : BaseController("systemController") {
  on(Event::EVENT_SYSTEM_SHOW, [this] { openSettings(); });
  on(Event::EVENT_SYSTEM_HIDE, [this] { closeSettings(); });
  on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, [this] { closeSettings(); });
  on(Event::EVENT_SYSTEM_STATUS, tellStatus);
  on(Event::EVENT_SYSTEM_NOTICE_SHOW, [this] { fetchNotice(); });
  on(Event::EVENT_SYSTEM_HELP_SHOW,
     [](const HelpShow& help) { openWindow<HelpWindow>(ZORDER_ANNOUNCE, help.type); });
}

void SystemController::openSettings() {
  // A repeated event must not stack a second window on the first.
  if (settings_) return;
  settings_ = openWindow<SettingsWindow>(
      ZORDER_ANNOUNCE, SettingsWindow::Actions{.notice = [this] { fetchNotice(); },
                                               .leave = askToLeave,
                                               .help = [] { notify(Event::EVENT_SYSTEM_HELP_SHOW); }});
  settings_->AddListenerCLose([] { notify(Event::EVENT_GLOBAL_MAIN_MENU_SHOW); });
}

void SystemController::closeSettings() {
  if (settings_) settings_->CloseFrame();
}

void SystemController::fetchNotice() {
  // The exchange sets the flag and yields its old value: the first call gets false and goes on, a
  // second one before the answer gets true and stops. Only onNotice() clears the flag, so every
  // way out below has to lead there.
  if (std::exchange(isFetching_, true)) return;
  const std::string address = confManager->Get_Login_Notice_Server();
  // Status 0 takes the path of a failed request, without sending one.
  if (address.empty()) return onNotice(0, "");
  Form form{{"m", "content"}};
  // A server id of 0 counts as none chosen and stays out of the form.
  if (const int server = accountModel->GetCurrentServer().server_id)
    form["serverid"] = std::to_string(server);
  httpPost(
      address, [this](int status, const std::string& body) { onNotice(status, body); }, form,
      HTTP_REQUEST_TIMEOUT);
}

// A failure is told only to a player who has asked for the notice.
void SystemController::onNotice(int status, const std::string& body) {
  // Cleared ahead of the early returns, or one failure would block every later fetch.
  isFetching_ = false;
  const auto reply = serverjson::parse(body);
  const auto& param = serverjson::object(reply, "param");
  if (status != kHttpOk || param.empty()) {
    // Status 200 with an empty body gives the first text; status 0 with an empty body gives the
    // second.
    if (settings_)
      uiManager->CreateMsg({status == kHttpOk && body.empty() ? say("没有内容") : say("暂无公告")});
    return;
  }
  if (serverjson::number(param, "retCode") == kNoNotice || rechargeModel->IsReview()) {
    if (settings_) uiManager->CreateMsg({say("暂无公告")});
    return;
  }
  // The id and text are copied into the callback because the reply is gone once this method
  // returns. The notice is marked as read inside it, so one that is still waiting its turn stays
  // unread. A reply without an id is marked under "NOTICE_READ_STATE_0".
  popupManager->Show(DEFINE_POPUP_SYSTEM_NOTIC, [id = serverjson::number(param, "id").value_or(0),
                                                 text = serverjson::text(param, "content")] {
    set_notic_read("NOTICE_READ_STATE_" + std::to_string(id));
    showNoticeWindow(say("系统公告"), zarn::replaceAll(text, "\r\n", "\n"));
  });
}
