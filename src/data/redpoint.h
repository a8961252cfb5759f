#pragma once

#include <string>
#include <string_view>

#include "data/table.h"

namespace data {

// A red dot that the server lights where something waits for the player.
struct RedpointRow {
  int id = 0;
  std::string name;  // by which screens ask for it
  std::string desc;  // when it is lit; not shown
};

const Table<RedpointRow>& redpoint();
const RedpointRow* redpoint_named(std::string_view name);  // null when there is none

}  // namespace data
