#pragma once

#include <optional>
#include <string>

#include "config/toast.h"

struct Toast {
  std::string text;
  std::optional<Msg> kind = {};  // gives the colour, and the sound of a gain
  double seconds = 3;
  float up = 0;                   // points above the usual place
  std::optional<int> sound = {};  // in the place of the kind's; 0 for none
};

// Shows a text in the middle of the screen for a while. Earlier ones make room above it.
void showToast(const Toast& toast);

// The same, unless this text can still be read there.
void showAlert(const Toast& toast);

// Moves the texts that are shown up by this distance from the usual place, off a question that opens under
// them.
void liftToasts(float up);
