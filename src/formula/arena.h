#pragma once

namespace formula {

// The price in diamonds of one more arena challenge, by how many have been bought today.
constexpr int arena_challenge_price(int bought) { return 2 + 2 * bought; }

}  // namespace formula
