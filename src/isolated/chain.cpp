/*
 * Follows the "next" names of a chain from the installed version and collects the packages on the
 * way.
 */
#include "isolated/chain.h"

#include <set>

#include "isolated/serverjson.h"

using Json = nlohmann::json;

// The part of the chain whose "next" names the first version to install.
static const Json& lastInstalled(const Json& chain, const std::string& installed) {
  if (installed.empty()) return chain;
  const Json& entry = serverjson::object(chain, installed);
  // With "next" naming 1 and 1 leading to 2, an unknown 9 gives the part of 1, so 2 is the first
  // package installed.
  return entry.empty() ? serverjson::object(chain, serverjson::text(chain, "next")) : entry;
}

std::optional<std::vector<ChainEntry>> pendingPackages(const Json& chain, const std::string& installed) {
  std::vector<ChainEntry> pending;
  std::set<std::string> seen;
  for (const Json* entry = &lastInstalled(chain, installed);;) {
    const std::string version = serverjson::text(*entry, "next");
    entry = &serverjson::object(chain, version);
    if (version.empty() || entry->empty()) return pending;
    // Stops a circle. The installed version isn't in the set, so with 1 and 2 leading to each
    // other, a start from 1 adds 2 and 1 and ends at the second 2.
    if (!seen.insert(version).second) return std::nullopt;
    pending.push_back({version, serverjson::text(*entry, "url"), serverjson::text(*entry, "md5"),
                       entry->value("restart", Json()) == true});
  }
}
