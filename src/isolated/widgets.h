#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/menu.h"
#include "engine/sprite.h"

// Simple widgets for the launcher, which runs before the widget library is set up.

void loadLauncherSheets();
void dropLauncherSheets();  // an update may have brought newer ones

// The picture behind the launcher's screens, as large as the screen.
std::shared_ptr<Sprite> newLoadingPicture();

// A button in a menu of its own; `name` is the button's. The main one of a screen is orange.
std::shared_ptr<Menu> newButton(const std::string& name, const std::string& text, std::function<void()> onTap,
                                bool main = true);

// A box in the middle of the scene. Its buttons close it and then act; without anything to cancel
// there is only one.
struct Question {
  std::string title, text;
  std::function<void()> confirm, cancel;
};
void ask(const Question& question);
