#pragma once

#include <vector>

#include "ui/button.h"

// The menu that buttons lie in: one, or several in a row or a column. Tags, from 1 on, tell them apart.
class ButtonRow : public Menu {
 public:
  static std::shared_ptr<ButtonRow> create() { return std::make_shared<ButtonRow>(); }

  void AddChild(const std::shared_ptr<MenuItem>& item, int z = 0, int tag = 0);  // 0: the next free one

  // Null when there is none with that tag, or not of that kind.
  template <class Item = Button>
  std::shared_ptr<Item> GetChildByTag(int tag) const {
    return std::dynamic_pointer_cast<Item>(getChildByTag(tag));
  }
  template <class Item = Button>
  std::shared_ptr<Item> Child() const {
    return GetChildByTag<Item>(1);
  }

  void ChangeButtonTag(int from, int to);
};

struct ButtonRowOptions {
  float width = 0, height = 0;  // of each button
  Button::Listener tap;         // silent; a button's own listener takes its place
  WidgetSkin skin;
  int count = 1;
  float gap = 17;
  bool vertical = false;
  std::vector<Size> sizes;  // of single buttons, where they change; 0 keeps what the one before has
};

// Equal buttons of any kind, about the row's origin.
template <class Item = Button>
std::shared_ptr<ButtonRow> buttonRow(const ButtonRowOptions& options = {}) {
  auto row = ButtonRow::create();
  ButtonOptions each{options.width, options.height, options.skin};
  for (int i = 0; i < options.count; ++i) {
    const Size size = i < std::ssize(options.sizes) ? options.sizes[i] : Size();
    if (size.width > 0) each.width = size.width;
    if (size.height > 0) each.height = size.height;
    const auto item = Item::create(each);
    if (options.tap) item->setHandler(options.tap);
    row->AddChild(item, 1, i + 1);
  }
  if (options.vertical) {
    row->alignItemsVertically(options.gap);
  } else {
    row->alignItemsHorizontally(options.gap);
  }
  return row;
}
