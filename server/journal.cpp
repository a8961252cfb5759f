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
  orders->add("log", [this](const std::string&) {
    open_ = true;
    return "ok";
  });
}

void Journal::received(const std::string& name, const Json& fields) {
  constexpr std::size_t kMost = 10'000;  // for a server that runs for days and is never asked
  if (received_.size() == kMost) received_.pop_front();
  received_.push_back({name, fields});
  if (open_) print("->", name, fields);
}

// Each message answers one question: asked twice, it must have come twice. With a number before the name,
// exactly so many must have come.
bool Journal::got(const std::string& what) {
  const bool counted = !what.empty() && std::isdigit(static_cast<unsigned char>(what[0]));
  const auto [name, rest] = cutWord(counted ? cutWord(what).second : what);
  checkName(name);
  const auto matches = [wanted = Entry{name, parseFields(rest)}](const Entry& entry) {
    return entry.name == wanted.name && includes(entry.fields, wanted.fields);
  };
  if (counted) return std::erase_if(received_, matches) == std::stoul(what);
  const auto found = std::find_if(received_.begin(), received_.end(), matches);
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
  if (web->serves(space) || findMessage(name)) return;
  if (space != name || !google::protobuf::DescriptorPool::generated_pool()->FindFileByName(space + ".proto"))
    throw std::runtime_error("nothing is called " + name);
}
