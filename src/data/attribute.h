#pragma once

#include <string>

#include "data/table.h"

namespace data {

// How an attribute is shown to the player.
struct AttributeRow {
  std::string id;  // as tables and messages know it: "normal_attack"
  std::string name, icon;
  bool percent = false;
};

const Table<AttributeRow>& attribute();

}  // namespace data
