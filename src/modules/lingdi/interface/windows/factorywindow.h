#pragma once

#include <limits>
#include <vector>

#include "modules/lingdi/interface/windows/manorwindow.h"

class CustomTableView;

// An entry of the factory's queue, as its cell shows it.
struct QueueRow {
  int position = 0;  // from 1
  int id = 0;
  int count = 0;
  int secondsEach = 0, secondsToNext = 0;
};

// Entries whose cursed item has no row are left out; the others keep their positions.
std::vector<QueueRow> GetMagicProducts();

// The cursed-item factory at work: its queue, what it can make, and what the player has.
class FactoryWindow : public ManorWindow {
 public:
  FactoryWindow();

  void refreshView() override;
  void refreshOnce() override;

 private:
  void showSlot(int slot, int magic);
  void showHeld();
  void showQueueCell(Node& cell, int position) const;
  void showDialog(int magic);

  Weak<Node> panel_;
  Weak<CustomTableView> list_;
  std::vector<QueueRow> queue_;
  int price_ = std::numeric_limits<int>::max();  // of finishing it at once, as shown
};
