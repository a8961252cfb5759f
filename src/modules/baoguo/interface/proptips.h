#pragma once

#include <functional>

// Describes a prop of the bag, and uses as many of it as the player chooses.
void ShowPropTips(int prop_id, std::function<void()> onClose);
