#pragma once

#include <functional>
#include <string>

#include "engine/layer.h"
#include "engine/touch.h"

// The windows of the hero's screen and of the territory. Their close button (tag 101, in the menu) does no
// more than call `func`.

struct SideWindowOptions {
  float width = 0, height = 0;
  std::function<void()> func;
  bool closeButton = true;
};
// Keeps touches from the right edge of the screen. Its background has the tag 102, its menu 100.
std::shared_ptr<Layer> newSideWindow(const SideWindowOptions& options);

struct TitledWindowOptions {
  float width = 0, height = 0;  // the screen's if 0
  Rect touches;                 // that it keeps from what lies behind; if empty, along the right edge
  int touchType = 0;            // see PriorityLayer
  std::string titleimg = "ui_title.png", title;
  std::function<void()> func;
  bool closeButton = true;
};
// Its title is child 1 of child 100, its menu child 2.
std::shared_ptr<Layer> newTitledWindow(const TitledWindowOptions& options);
