#pragma once

#include "ui/basepane.h"

// The chat window: the last lines of the world channel, the newest at the top, over a field for the next one.
class ChatPane : public BaseWindow {
 public:
  enum class Page { world, personal };

  ChatPane();

  void refreshViewWorld();
  void showPage(Page page);  // no control leads to the personal one

 protected:
  void onExit() override;

 private:
  void addInputBox();
  void send();
  void fill(Node& row, int index);
  void openPlayerMenu(int role_id);

  Page page_ = Page::world;
  Weak<Node> popup_;
};
