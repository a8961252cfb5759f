#pragma once

#include "common.pb.h"
#include "formula/attributes.h"

// A hero's battle stats as a server reckons them, from the hero's message alone. The equipment's awakening
// bonus stays out of them, and they are rounded down.
Attributes calculate_role_attr(const pb::Hero& hero);
