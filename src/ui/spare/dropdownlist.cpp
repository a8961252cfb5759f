/*
 * Joins a head button with a hidden list of the texts; the head toggles the list, and a choice
 * copies its text to the head and folds the list.
 */
#include "ui/spare/dropdownlist.h"

DropdownList::DropdownList(const std::vector<std::string>& texts, const TextButtonOptions& look) {
  std::vector<TextButtonOptions> buttons;
  for (const auto& text : texts) {
    buttons.push_back(look);
    buttons.back().text = text;
  }
  // at(0) throws when there are no texts.
  const auto head = textButtonRow({buttons.at(0)});
  const auto shown = head->Child<TextButton>();
  const auto list = textButtonRow(buttons, 0, true);
  const float height = shown->getContentSize().height;
  // Three texts at a height of 40 give -80, the middle of three touching rows below the head.
  list->setPosition(0, -height * static_cast<float>(texts.size() + 1) / 2);
  list->setVisible(false);
  addChild(head);
  addChild(list, 1);

  shown->AddListener([list = list.get()] { list->setVisible(!list->isVisible()); });
  for (int place = 1; place <= std::ssize(texts); ++place) {
    // Bare pointers, since an entry's listener that owned the list would keep its own owner alive.
    list->GetChildByTag(place)->AddListener(
        [this, list = list.get(), shown = shown.get(), text = texts[place - 1]](int chosen) {
          shown->SetText(text);
          list->setVisible(false);
          if (onChoice) onChoice(chosen);
        });
  }
}
