#pragma once

#include <optional>
#include <string>

#include "config/toast.h"

struct Toast {
  std::string text;
  std::optional<Msg> kind = {};  // gives the colour
  double seconds = 3;
  float up = 0;  // points above the usual place
};

// Shows a text in the middle of the screen for a while. Earlier ones make room above it.
void showToast(const Toast& toast);

// The same, unless this text can still be read there.
void showAlert(const Toast& toast);
