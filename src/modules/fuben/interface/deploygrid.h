#pragma once

#include <functional>

#include "ui/basepane.h"

// One place of the deploy bar: locked, empty, or with somebody's portrait and stars.
class DeployGrid : public BaseCustomPane {
 public:
  DeployGrid(bool locked, std::function<void()> tap);

  bool isFilled() const { return filled_; }
  void SetEmpty() { setFilled(false); }
  void RefreshIcon(const std::string& portrait, int stars);

 private:
  void setFilled(bool filled);

  const bool locked_;
  bool filled_ = false;
};
