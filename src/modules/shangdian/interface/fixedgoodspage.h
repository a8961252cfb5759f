#pragma once

#include <string>

#include "engine/weak.h"

class ShopPage;

// Opens a page of goods that are always on sale: "protect", "resource", "rune" or "military_exploit". Null
// for any other name.
Weak<ShopPage> openFixedGoodsPage(const std::string& name);
