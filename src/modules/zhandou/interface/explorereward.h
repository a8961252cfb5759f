#pragma once

#include <copy.pb.h>

#include <functional>

#include "ui/basepane.h"

// What an explore copy has brought: three kinds of resource at the most. It stays until its scene ends.
class ExploreReward : public BaseWindow {
 public:
  ExploreReward(const pb::copy::OnRandomResult& reply, const std::function<void()>& ok_func);
};
