#pragma once

#include <string>
#include <string_view>

#include "engine/the.h"

// What the program runs on. Written to the log at start.
struct Device {
  Device();

  std::string platform = "unknown";  // windows, mac, android, ios
  std::string model = "unknown";     // iphone, ipad
  std::string language;
  std::string writablePath;
  std::string directorySeparator = "/", pathSeparator = ":";

  // Our code for a language of the system, such as "zh" in "TW".
  static std::string languageCode(std::string_view language, std::string_view country);
};

inline constexpr The<Device> device;
