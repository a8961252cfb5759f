#pragma once

#include "ui/basepane.h"

// The chat window: the last lines of the world channel, the newest at the top, over a field for the next one.
class ChatPane : public BaseWindow {
 public:
  ChatPane();

  void refreshViewWorld();

 protected:
  void onExit() override;

 private:
  void addInputBox();
  void send();
  void fill(Node& row, int index);
  void openPlayerMenu(int role_id);

  Weak<Node> popup_;
};
