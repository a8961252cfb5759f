#pragma once

#include <string>

// Shows a layout in the middle of the screen, filled with its samples, until the next touch. Its file is read
// again each time, so a change is seen at once.
void showLayout(const std::string& directory, const std::string& name);

// A screen on which a developer opens layouts by their names.
void openWorkbench();
