#pragma once

#include <map>
#include <string>

#include "engine/weak.h"
#include "zarn/controller.h"

class ChatBar;
class ChatPane;
class Dialog;

// Keeps the chat bar on the main screen, and opens the chat window.
class ChatController : public BaseController {
 public:
  ChatController();

 private:
  void showBar();
  void openChat();
  void showSystemDialog(const std::string& content);
  void chatClear();

  Weak<ChatBar> bar_;
  Weak<ChatPane> pane_;
  std::map<std::string, Weak<Dialog>> notices_;  // those that are open, by their texts
};
