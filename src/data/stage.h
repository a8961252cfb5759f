#pragma once

#include <string>

namespace data {

// The stage that a hero level belongs to on one of the ladders of level_stage.json ("shop_goods", "shop_box",
// "arena_box"); 0 for a level beyond the last.
int level_stage(const std::string& ladder, int level);

}  // namespace data
