#pragma once

#include <nlohmann/json.hpp>
#include <optional>
#include <string>
#include <vector>

// A resource package of the configuration document.
struct ChainEntry {
  std::string version, url, md5;
  bool restart = false;  // the game has to be started again to use it
};

// The packages that follow the installed version, in their order. The chain is an object that maps each
// version to its package and names the first one as "next"; "" means that none is installed, and a version
// that the chain doesn't know counts as its first. Nothing when it leads back to a version that it has
// passed: then none is the newest.
std::optional<std::vector<ChainEntry>> pendingPackages(const nlohmann::json& chain,
                                                       const std::string& installed);
