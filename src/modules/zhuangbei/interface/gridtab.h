#pragma once

#include <vector>

#include "modules/zhuangbei/interface/zhuangbeipane.h"

// A tab on which the player picks something of the bag from a grid of cards. Cards go by the ids of the bag.
class GridTab : public Blacksmith {
 protected:
  GridTab(EquipTab tab, const std::string& whenEmpty);

  // What all cards show; `change` is that of the piece's power.
  struct Card {
    std::string icon;
    int prefix = 1, change = 0;
  };
  static void showCard(Node& card, const Card& look);

  virtual void drawCard(Node& card, std::size_t place) = 0;
  virtual void pick(std::size_t place) = 0;

  void fillGrid(std::vector<int> ids);
  // The bag's list has arrived, so an empty grid may say so. Until then each tap on a worn piece asks for it.
  void setListed() { listed_ = true; }
  bool isListed() const { return listed_; }
  template <class Entry>
  static std::vector<int> idsOf(const std::vector<Entry>& entries) {
    std::vector<int> ids;
    ids.reserve(entries.size());
    for (const Entry& entry : entries) ids.push_back(entry.id);
    return ids;
  }

  void drawPage() override { grid_->DoUpdate(); }
  Weak<Node> cardOf(int id) const;  // none while it is out of view

 private:
  const Weak<CustomTableView> grid_ = get<CustomTableView>("sjxiang");
  std::vector<int> ids_;
  bool listed_ = false;
};
