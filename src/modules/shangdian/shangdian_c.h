#pragma once

#include "modules/shangdian/events.h"
#include "proxy/guide.h"

class ShopPane;

// Opens and closes the shop, keeps it up to date and announces purchases.
class ShopController : public GuidedController {
 public:
  ShopController();

 private:
  void open(const std::string& item);
  void closed();
  Weak<Node> drawButton(int card_id) const;

  Weak<ShopPane> pane_;
  ShopShow origin_;  // where to return to
};
