#pragma once

#include <functional>

#include "ui/basepane.h"

// The newest line of the world channel, at the lower edge of the main screen.
class ChatBar : public BaseCustomPane {
 public:
  explicit ChatBar(const std::function<void()>& onTap);

  // The short form stands beside the main screen's menu, and puts the header above the text.
  void setLong(bool isLong);
  void showNewestLine();

 private:
  bool isLong_ = false;
};
