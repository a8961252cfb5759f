#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "engine/the.h"
#include "json.h"
#include "web.h"

// What a client asks for before the game begins: the configuration document, resource packages, and a place
// for its statistics.
class Launcher {
 public:
  // Every folder in `packages` is one package, called by its version; they follow each other by name.
  explicit Launcher(const std::filesystem::path& packages);

  void clear();

 private:
  Json document(const std::string& host) const;
  const std::string& served(const std::string& version) const;
  void damage(const std::string& version, const std::string& how);

  std::map<std::string, std::string> packages_, damaged_;  // bytes by version
  std::vector<Json> changes_;                              // to the document
  std::string notice_;
  int extras_ = 0;  // how many of the extra packs the document lists
};

inline constexpr The<Launcher> launcher;
