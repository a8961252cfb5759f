#pragma once

#include <map>
#include <string>

#include "engine/the.h"
#include "engine/weak.h"
#include "ui/mumloading.h"

// Keeps the player from acting while something is on its way: a veil for each thing that is waited for, over
// the scene on which the wait began.
class LoadingProxy {
 public:
  void Create(const std::string& key);  // once until it is cleared, even if its veil has gone with its scene
  void Clear(const std::string& key);

 private:
  std::map<std::string, Weak<Mumloading>> veils_;
};

inline constexpr The<LoadingProxy> loadingProxy;
