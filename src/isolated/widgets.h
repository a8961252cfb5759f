#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/menu.h"
#include "engine/sprite.h"

// The few things that the screens before the game are made of. The game itself has better ones.

void loadLauncherSheets();
void dropLauncherSheets();  // an update may have brought newer ones

// The picture behind those screens, as large as they are.
std::shared_ptr<Sprite> newLoadingPicture();

// A button in a menu of its own; `name` is the button's.
std::shared_ptr<Menu> newButton(const std::string& name, const std::string& text,
                                std::function<void()> onTap);

// A box in the middle of the running scene. Its buttons close it and then act; without anything to cancel
// there is only one.
struct Question {
  std::string title, text;
  std::function<void()> confirm, cancel;
};
void ask(const Question& question);
