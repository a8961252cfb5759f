#pragma once

#include "engine/weak.h"
#include "zarn/controller.h"

class ChatBar;
class ChatPane;

// Keeps the chat bar on the main screen, and opens the chat window.
class ChatController : public BaseController {
 public:
  ChatController();

 private:
  void showBar();
  void openChat();
  void chatClear();

  Weak<ChatBar> bar_;
  Weak<ChatPane> pane_;
};
