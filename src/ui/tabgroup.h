#pragma once

#include <functional>
#include <memory>

#include "ui/buttonrow.h"

// Buttons, each alone in its row, of which one is chosen: it looks pressed and can't be tapped again.
class TabGroup {
 public:
  // The first one added is the chosen one, but looks like the others until SetSelectBtn() or a tap.
  void AddBtn(const std::shared_ptr<ButtonRow>& row, std::function<void()> onChoice);

  // Neither calls a function, and the second changes no look.
  void SetSelectBtn(const std::shared_ptr<ButtonRow>& row) { choose(*chosen_, row); }
  void SetLastBtn(const std::shared_ptr<ButtonRow>& row) { *chosen_ = row; }

 private:
  using Row = Weak<ButtonRow>;

  static void choose(Row& chosen, const Row& row);

  std::shared_ptr<Row> chosen_ = std::make_shared<Row>();  // the buttons' as well
};
