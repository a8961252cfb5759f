/*
 * The chosen tab is kept in an object shared with the listeners, so a tap needs no pointer to the
 * group.
 */
#include "ui/tabgroup.h"

void TabGroup::AddBtn(const std::shared_ptr<Button>& tab, std::function<void()> onChoice) {
  if (!*chosen_) *chosen_ = tab;
  tab->AddListener([chosen = chosen_, tapped = Tab(tab), onChoice = std::move(onChoice)] {
    choose(*chosen, tapped);
    if (onChoice) onChoice();
  });
}

void TabGroup::choose(Tab& chosen, const Tab& tab) {
  const auto show = [](const Tab& button, bool pressed) {
    button->setSelected(pressed);
    button->setTouchEnabled(!pressed);
  };
  // Released first, so that choosing the chosen tab again leaves it pressed.
  if (chosen) show(chosen, false);
  show(tab, true);
  chosen = tab;
}
