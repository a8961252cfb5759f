#include "journal.h"

#include <algorithm>

#include "engine/log.h"
#include "message/codec.h"
#include "orders.h"
#include "web.h"
#include "zarn/format.h"
#include "zarn/text.h"

Journal::Journal() {
  orders->add("got", [this](const std::string& what) { return got(what) ? "yes" : "no"; });
  orders->add("log", [this](const std::string& rest) {
    expectNothing(rest);
    open_ = true;
    return "ok";
  });
}

void Journal::received(const std::string& name, const Json& fields) {
  constexpr std::size_t kMost = 10'000, kMostBytes = 16 << 20;  // for a server that runs for days
  received_.push_back({name, fields, fields.dump(-1, ' ', false, Json::error_handler_t::replace).size()});
  size_ += received_.back().size;
  for (; received_.size() > kMost || size_ > kMostBytes; received_.pop_front())
    size_ -= received_.front().size;
  if (open_) print("->", name, fields);
}

// A message counts for one question only: who asks twice wants two messages. With a number before the name,
// exactly this number must have come.
bool Journal::got(const std::string& what) {
  const bool counted = !what.empty() && std::isdigit(static_cast<unsigned char>(what[0]));
  const auto [name, rest] = cutWord(counted ? cutWord(what).second : what);
  const Entry wanted{name, parseFields(rest)};
  if (name.find('.') == name.npos || !web->serves(name))
    change(*makeMessage(name), wanted.fields);  // throws where no message could hold them
  const auto take = [this, &wanted](const Entry& entry) {
    const bool matches = entry.name == wanted.name && includes(entry.fields, wanted.fields);
    if (matches) size_ -= entry.size;
    return matches;
  };
  if (counted) return std::erase_if(received_, take) == std::stoul(what);
  const auto found = std::find_if(received_.begin(), received_.end(), take);
  if (found == received_.end()) return false;
  received_.erase(found);
  return true;
}

void Journal::print(const char* direction, const std::string& name, const Json& fields) {
  std::string line = direction + (" " + name);
  for (const auto& entry : zarn::explode(zarn::dump(fields), "\n"))
    line += " " + std::string(zarn::trim(entry));
  logLine(line);
}

void checkName(const std::string& name) {
  const std::string space = name.substr(0, name.find('.'));
  if (web->serves(name) || findMessage(name)) return;
  if (space != name || !google::protobuf::DescriptorPool::generated_pool()->FindFileByName(space + ".proto"))
    throw std::runtime_error("nothing is called " + name);
}
