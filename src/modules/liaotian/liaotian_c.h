#pragma once

#include <deque>
#include <string>

#include "engine/timers.h"
#include "engine/weak.h"
#include "zarn/controller.h"

class ChatBar;
class ChatPane;
class Dialog;

// Keeps the chat bar on the main screen, and opens the chat window.
class ChatController : public BaseController {
 public:
  ChatController();
  ~ChatController() override { timers->cancel(timer_); }

 private:
  void showBar();
  void openChat();
  void addNotice(const std::string& content);
  void showNotice();
  void dropNotices();
  void chatClear();

  Weak<ChatBar> bar_;
  Weak<ChatPane> pane_;
  std::deque<std::string> notices_;  // unread; the first one is in the dialog
  Weak<Dialog> notice_;
  Timers::Handle timer_ = 0;
};
