#pragma once

#include "engine/scrollview.h"

// A scrolling row or column of nodes of any size, in the order of adding.
class ListView : public ScrollView {
 public:
  static std::shared_ptr<ListView> create(Size view, Direction direction = Direction::vertical) {
    return std::make_shared<ListView>(view, direction);
  }

  using ScrollView::ScrollView;

  void addItem(const std::shared_ptr<Node>& item);
  void removeItem(int index);  // from 0
  void removeAllItems();
  int countItems() const { return static_cast<int>(getContent()->getChildren().size()); }
  void setItemGap(float gap);
  void setDirection(Direction direction) override;

 private:
  void place();

  float gap_ = 0;
};
