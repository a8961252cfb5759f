#pragma once

#include <functional>
#include <memory>

#include "ui/button.h"

// Buttons of which one is chosen: it looks pressed and can't be tapped again.
class TabGroup {
 public:
  // The first one added is the chosen one, but looks like the others until SetSelectBtn() or a tap.
  void AddBtn(const std::shared_ptr<Button>& tab, std::function<void()> onChoice);

  // Neither calls a function, and the second changes no look.
  void SetSelectBtn(const std::shared_ptr<Button>& tab) { choose(*chosen_, tab); }
  void SetLastBtn(const std::shared_ptr<Button>& tab) { *chosen_ = tab; }

 private:
  using Tab = Weak<Button>;

  static void choose(Tab& chosen, const Tab& tab);

  std::shared_ptr<Tab> chosen_ = std::make_shared<Tab>();  // shared with the buttons' listeners
};
