#pragma once

#include "ui/button.h"

// A button that tells one tap from two in a row.
class DoubleButton : public Button {
 public:
  static std::shared_ptr<DoubleButton> create(const ButtonOptions& options = {}) {
    return std::make_shared<DoubleButton>(options);
  }

  explicit DoubleButton(const ButtonOptions& options);

  std::function<void()> onSingle, onDouble;  // the first is called when no second tap has come in time

 private:
  ActionHandle waiting_ = 0;
};
