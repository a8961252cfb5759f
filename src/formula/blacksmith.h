#pragma once

#include <string>

// The rules of the blacksmith, by which the client shows prices and the server charges them.
namespace formula {

// How far a "smithy" lets equipment be strengthened, or a "training" camp skills be trained. A building that
// is not built yet counts as one of level 1.
int level_cap(const std::string& building, int level);

// Coins. `coefficient` is a quality less one: that of the worn piece, and that of the piece that replaces it.
int strengthen_cost(int level, int coefficient);
int advance_cost(int coefficient);

// A piece is replaced by one of its own quality or of the next.
constexpr bool advances(int quality, int by) { return by == quality || by == quality + 1; }

// The factor on the growth of a piece with this prefix; `luck` runs from 0 to 1.
inline constexpr int top_prefix = 5;
double make_factor(int prefix, double luck);

// The percent of enchantings that succeed with a stone of this prefix, and the diamonds that make one
// certain. Both are 0 for a stone without prefix.
int enchant_ratio(int prefix);
int sure_enchant_cost(int prefix);

}  // namespace formula
