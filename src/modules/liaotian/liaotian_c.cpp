#include "modules/liaotian/liaotian_c.h"

#include "config/events.h"
#include "config/zorder.h"
#include "modules/liaotian/events.h"
#include "modules/liaotian/interface/chatbar.h"
#include "modules/liaotian/interface/liaotianpane.h"
#include "modules/liaotian/liaotian_m.h"
#include "modules/meirirenwu/events.h"
#include "proxy/resourceproxy.h"
#include "proxy/sceneproxy.h"
#include "proxy/uimanager.h"
#include "zarn/subject.h"
#include "zarn/text.h"

static constexpr float kDialogHeight = 300;

// The main screen also comes back under windows and screens that are still open, as when the recharge window
// closes over the shop or the arena. The bar stays under those.
static int barOrder() {
  const auto scene = gameQueries->currentScene();
  const auto main = scene->getChildByTag(TAG_MAINGAME);
  int order = ZORDER_MANOR;
  for (const auto& node : scene->getChildren()) {
    if (main && node->getZ() <= main->getZ()) continue;
    const bool isScreen = main && dynamic_cast<const subject*>(node.get());
    if (isScreen || isWindow(*node)) order = std::min(order, node->getZ() - 1);
  }
  return order;
}

ChatController::ChatController() : BaseController("chatController2013-11-09") {
  const auto resize = [this](bool isLong) {
    return [this, isLong] {
      if (bar_) bar_->setLong(isLong);
    };
  };
  on(Event::EVENT_CHAT_SHOW, [this] { showBar(); });
  on(Event::EVENT_CHAT_HIDE, [this] { chatClear(); });
  on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, [this] {
    chatClear();
    dropNotices();
  });
  on(Event::EVENT_MAINGAME_MENU_OPEN, resize(false));
  on(Event::EVENT_MAINGAME_MENU_HIDE, resize(true));
  on(Event::EVENT_TASK_TO_CHAT, [this] { openChat(); });
  on(Event::EVENT_CHAT_SYSTEM_DIALOG, [this](const std::string& content) { addNotice(content); });
  on(Event::EVENT_CHAT_HASNEWMSG_WORLD, [this] {
    if (pane_) pane_->refreshViewWorld();
    if (bar_) bar_->showNewestLine();
  });
}

// They come one at a time. The same text asks nothing new, and a notice that goes with its scene comes again.
void ChatController::addNotice(const std::string& content) {
  if (std::ranges::count(notices_, content)) return;
  notices_.push_back(content);
  if (!timer_)
    timer_ = timers->every(
        1, [this](double) { showNotice(); }, Timers::Runs::always);
  showNotice();
}

void ChatController::showNotice() {
  if (notices_.empty()) return timers->cancel(std::exchange(timer_, 0));
  if (notice_ || sceneProxy->GetIsChangingScene()) return;
  const auto read = [this](int) {
    notices_.pop_front();
    showNotice();
  };
  notice_ = showDialog(
      ZORDER_MAIN_DAILOG,
      {.content = zarn::replaceAll(notices_.front(), "\r\n", "\n"), .func = read, .height = kDialogHeight});
  notice_->HideClose();
}

void ChatController::dropNotices() {
  notices_.clear();
  if (notice_) notice_->removeFromParent();
}

void ChatController::showBar() {
  if (bar_) return;
  resourceProxy->LoadResourceByModule("liaotian");
  const auto bar = std::make_shared<ChatBar>([this] { openChat(); });
  bar->setLong(!chatModel->menu_visible);
  gameQueries->currentScene()->addChild(bar, barOrder());  // not as a window, which opens above the others
  bar_ = bar;
}

void ChatController::openChat() {
  if (pane_) return;
  resourceProxy->LoadResourceByModule("liaotian");
  pane_ = openWindow<ChatPane>(ZORDER_MANOR);
}

void ChatController::chatClear() {
  if (bar_) bar_->removeFromParent();
  if (pane_) pane_->removeFromParent();
}
