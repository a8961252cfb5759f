#pragma once

#include <functional>
#include <vector>

#include "ui/buttonrow.h"

// Buttons, each alone in its row, of which one is the chosen one: it looks pressed and can't be tapped again.
class TabGroup {
 public:
  // The first one added is chosen, but looks like the others until it is shown.
  void AddBtn(const std::shared_ptr<ButtonRow>& row, std::function<void()> chosen);

  void SetSelectBtn(const std::shared_ptr<ButtonRow>& row);                   // without calling its function
  void SetLastBtn(const std::shared_ptr<ButtonRow>& row) { current_ = row; }  // without changing any look

 private:
  Weak<ButtonRow> current_;
};
