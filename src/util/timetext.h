#pragma once

#include <string>

// How long something takes, in words and as a clock shows it. A time that is over counts as 0.
std::string TimeToStr(int seconds);   // "1天2时5秒"; nothing for 0
std::string TimeToStr3(int seconds);  // "1:02:05", "02:05"
