#include "ui/tabgroup.h"

void TabGroup::AddBtn(const std::shared_ptr<ButtonRow>& row, std::function<void()> onChoice) {
  if (!*chosen_) *chosen_ = row;
  row->Child()->AddListener([chosen = chosen_, tapped = Row(row), onChoice = std::move(onChoice)] {
    choose(*chosen, tapped);
    if (onChoice) onChoice();
  });
}

void TabGroup::choose(Row& chosen, const Row& row) {
  const auto show = [](const Row& tab, bool pressed) {
    tab->Child()->setSelected(pressed);
    tab->setTouchEnabled(!pressed);
  };
  if (chosen) show(chosen, false);
  show(row, true);
  chosen = row;
}
