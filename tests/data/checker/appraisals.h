#pragma once

#include <string>

#include "data/giant.h"

// Why no player can ever meet this condition of an appraisal; empty when one can.
std::string unattainable(const data::GiantNeed& need);
