#pragma once

#include <memory>
#include <string>

#include "isolated/analytics.h"
#include "isolated/store.h"

// The adapter of a store channel such as "PLATFORM_PEL", or of an analytics service. A name that the program
// has no adapter for is an error.
std::shared_ptr<StoreAdapter> makeStoreAdapter(const std::string& channel);
std::unique_ptr<AnalyticsAdapter> makeAnalyticsAdapter(const std::string& service);

// The number by which the center server knows a channel; 100000000 for one that it doesn't.
int platformNumber(const std::string& channel);
