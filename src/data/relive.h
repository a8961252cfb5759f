#pragma once

namespace data {

// A hero who falls in a copy may get up again so often, for so many diamonds each time.
inline constexpr int kRelives = 2, kRelivePrice = 20;

}  // namespace data
