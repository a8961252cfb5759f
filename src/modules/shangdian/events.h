#pragma once

#include <functional>
#include <string>

#include "zarn/event.h"

// Where the player goes when the shop closes.
enum class ShopReturn { stay, mainMenu };

struct ShopShow {
  // The page: "mercenary_box", "mystery_box", "shop" or "protect". Any other opens none; "recharge" opens the
  // recharge window over the main layer.
  std::string item;
  ShopReturn type = ShopReturn::stay;
  std::function<void()> reopen;  // opens the screen that the player came from, once the shop has closed
};

struct ShopPurchase {
  int goods_id = 0;
};

namespace Event {

inline constexpr zarn::Event<ShopShow> EVENT_SHOP_SHOW{"Event.EVENT_SHOP_SHOW"};
inline constexpr zarn::Event<> EVENT_SHOP_HIDE{"Event.EVENT_SHOP_HIDE"};
inline constexpr zarn::Event<> EVENT_SHOP_DATA_CHANGE{"Event.EVENT_SHOP_DATA_CHANGE"};  // cards or rack
inline constexpr zarn::Event<ShopPurchase> EVENT_SHOP_BUYRET{"Event.EVENT_SHOP_BUYRET"};
inline constexpr zarn::Event<> EVENT_SHOP_GOTO_RECHARGE{"Event.EVENT_SHOP_GOTO_RECHARGE"};

// An earlier shop's message, which the server may still send: the player has won a card.
inline constexpr zarn::Event<> EVENT_SHOP_CARD{"Event.EVENT_SHOP_CARD"};

}  // namespace Event
