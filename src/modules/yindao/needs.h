#pragma once

#include "data/guide.h"

// Whether the player has what the step costs.
bool canPay(const data::GuideRow& step);
