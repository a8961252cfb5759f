/*
 * Turns the status and body of an HTTP answer into a CenterReply.
 */
#include "isolated/center.h"

#include "isolated/serverjson.h"

std::optional<CenterReply> readCenterReply(int status, const std::string& body) {
  if (status != 200) return std::nullopt;
  const auto json = serverjson::parse(body);
  const auto& param = serverjson::object(json, "param");
  const auto code = param.find("retCode");
  // Comparing with the int catches overflow: 4294967296 could otherwise be cut to 0, which means
  // success.
  if (code == param.end() || !code->is_number_integer() || *code != code->get<int>()) return std::nullopt;
  return CenterReply{serverjson::text(json, "method"), code->get<int>(), param};
}
