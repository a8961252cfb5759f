#pragma once

#include "modules/shangdian/interface/shoppage.h"
#include "modules/shangdian/shangdian_m.h"
#include "ui/button.h"

// The page of the open lottery box: its copper, silver and gold card, each with a single draw and ten draws.
class CardPage : public ShopPage {
 public:
  CardPage();

  Weak<Node> drawButton(int card_id) const;  // the single draw, or the ten of a card that has only those

 protected:
  void onExit() override;

 private:
  void redraw() override;
  void show(Node& cell, const DrawCard& card);
  const DrawCard* usable(int card_id);  // tells the player if it is not
  void GetCardOne(int card_id);
  void GetCardTen(int card_id, bool confirm);
  void sendTen(int card_id);

  std::size_t shown_ = shopModel->cards().size();
  std::map<int, Weak<Button>> drawButtons_;  // by card
  Weak<Node> result_;
};
