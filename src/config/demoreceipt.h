#pragma once

#include <string>

// The receipt of the stand-in stores. It proves nothing, and only the local server accepts it.
inline std::string demoReceipt(const std::string& order_id, const std::string& item) {
  return "demo/" + order_id + "/" + item;
}
