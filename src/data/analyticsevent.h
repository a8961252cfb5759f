#pragma once

#include <string>

#include "data/table.h"

namespace data {

// A step of a player's first hours that the analytics service counts.
struct AnalyticsEvent {
  std::string id, name;
};

const Table<AnalyticsEvent>& analyticsevent();

}  // namespace data
