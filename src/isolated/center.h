#pragma once

#include <nlohmann/json.hpp>
#include <optional>
#include <string>

// What the center server answers to every act: {"method": "CCenterServer.OnLogin", "param": {"retCode": 0,
// ...}}.
struct CenterReply {
  std::string method;
  int retCode = 0;  // 0 for success
  nlohmann::json param;
};

// Nothing when the server failed or the body is of another form.
std::optional<CenterReply> readCenterReply(int status, const std::string& body);
