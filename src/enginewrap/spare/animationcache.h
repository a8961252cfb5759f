/*
 * Files actions under names in a map, where setting a name again replaces what it held.
 */
#pragma once

#include <map>
#include <optional>
#include <string>

#include "engine/action.h"

// Animations kept by name, with their pictures, for any sprite to run.
class AnimationCache {
 public:
  void setAnimationCache(const std::string& name, Action animation) {
    animations_.insert_or_assign(name, std::move(animation));
  }
  // The caller gets its own Action object, or nothing for an unknown name, so it holds no
  // reference into the map when the entry is replaced or removed.
  std::optional<Action> getAnimationCache(const std::string& name) const {
    const auto found = animations_.find(name);
    return found == animations_.end() ? std::nullopt : std::optional(found->second);
  }
  void removeAnimationCache(const std::string& name) { animations_.erase(name); }

 private:
  std::map<std::string, Action> animations_;
};
