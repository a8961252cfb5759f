#pragma once

#include "ui/customtableview.h"

// Lists of cards for other windows to embed, placed by their lower left corner. A tap on a card opens its
// info above the window that holds the list.

// Every kind that can be known, the best quality first and within one the strongest.
class MercenaryHandbook : public ScrollView {
 public:
  static std::shared_ptr<MercenaryHandbook> create(Size view = {730, 410}) {
    return std::make_shared<MercenaryHandbook>(view);
  }

  explicit MercenaryHandbook(Size view);

  void SetTableViewEnable(bool enabled) { setTouchEnabled(enabled); }

 private:
  std::shared_ptr<MenuItem> newCard(int kind);
};

// The player's cards, sorted in the same way. Material cards of one kind are one card with a count.
class OwnedCardList : public CustomTableView {
 public:
  static std::shared_ptr<OwnedCardList> create(Size view = {780, 410}) {
    return std::make_shared<OwnedCardList>(view);
  }

  explicit OwnedCardList(Size view);

  void Refresh();  // it does not follow the model by itself
  void SetTableViewEnable(bool enabled) { setTouchEnabled(enabled); }

 private:
  struct Entry {
    int uid = 0;
    int count = 0;  // of a material card
  };

  std::vector<Entry> entries_;
  Weak<Node> emptyNote_;
};
