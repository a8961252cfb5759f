#pragma once

#include <functional>

// Changes to an empty main scene, on which the login screen stands as well; `fill` is called once it is
// there.
void openMainScene(std::function<void()> fill);

void loadMainScreen();  // the pictures of the main screen and the territory
