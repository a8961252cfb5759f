#include "isolated/chain.h"

#include <algorithm>
#include <set>

#include "isolated/confmanager.h"

using Json = nlohmann::json;

// From the version that `start` names as its next up to the last. A chain that leads back ends there.
static std::vector<ChainEntry> follow(const Json& chain, const Json& start) {
  std::vector<ChainEntry> found;
  std::set<std::string> seen;
  for (std::string version = ConfManager::text(start, "next");;) {
    const Json& entry = ConfManager::object(chain, version);
    if (entry.empty() || !seen.insert(version).second) return found;
    found.push_back({version, ConfManager::text(entry, "url"), ConfManager::text(entry, "md5"),
                     entry.value("restart", Json()) == true});
    version = ConfManager::text(entry, "next");
  }
}

std::vector<ChainEntry> pendingPackages(const Json& chain, const std::string& installed) {
  std::vector<ChainEntry> all = follow(chain, chain);
  if (installed.empty() || all.empty()) return all;
  const Json& entry = ConfManager::object(chain, installed);
  auto last =
      std::find_if(all.begin(), all.end(), [&](const ChainEntry& e) { return e.version == installed; });
  if (last == all.end() && !entry.empty())
    return follow(chain, entry);  // beside the chain, and leads into it
  if (last == all.end()) last = all.begin();
  return {last + 1, all.end()};
}
