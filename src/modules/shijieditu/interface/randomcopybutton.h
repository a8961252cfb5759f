#pragma once

#include <copy.pb.h>

#include <functional>
#include <optional>

#include "engine/clock.h"
#include "ui/basepane.h"

// The way into a random copy. It asks the server how many are left today, and shows that or the wait.
class RandomCopyButton : public BaseCustomPane {
 public:
  explicit RandomCopyButton(std::function<void()> enter);

  void ask();  // again, on a new day

 private:
  void take(const pb::copy::OnQueryRandomCopy& reply);
  void tick();
  void show();
  void tap();
  int left() const { return answer_->max_times() - answer_->used_times(); }

  const std::function<void()> enter_;
  std::optional<pb::copy::OnQueryRandomCopy> answer_;
  PassedSeconds passed_;
};
