#pragma once

#include <functional>
#include <vector>

#include "data/reward.h"
#include "engine/node.h"

// What a draw has won. Both views put themselves on the current scene.

namespace single_lottery_result {

// One reward as a large card in the colour of its quality, after a burst. A tap then closes it, and `onClose`
// is called.
Weak<Node> Show(const data::Reward& item, std::function<void()> onClose = nullptr);

}  // namespace single_lottery_result

namespace multi_lottery_result {

// Up to ten rewards that drop in one after another. With `again` it has a button for another draw; whoever
// draws removes this view once that has succeeded.
Weak<Node> Show(const std::vector<data::Reward>& items, std::function<void()> again = nullptr);

}  // namespace multi_lottery_result
