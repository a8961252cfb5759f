#pragma once

namespace formula {

// Diamonds for one more arena challenge, after so many have been bought today.
constexpr int arena_challenge_price(int bought) { return 2 + 2 * bought; }

}  // namespace formula
