#pragma once

#include <vector>

#include "ui/spare/widget.h"
#include "ui/textbutton.h"

// A button that shows the chosen text and unfolds the others below it.
class DropdownList : public Widget<Node> {
 public:
  static std::shared_ptr<DropdownList> create(const std::vector<std::string>& texts,
                                              const TextButtonOptions& look = {}) {
    return std::make_shared<DropdownList>(texts, look);
  }

  DropdownList(const std::vector<std::string>& texts, const TextButtonOptions& look);

  std::function<void(int place)> onChoice;  // from 1
};
