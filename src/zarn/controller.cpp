/*
 * Ties a controller's name and listeners to its lifetime, and toggles windows through the list
 * that all controllers share in the facade.
 */
#include "zarn/controller.h"

#include <algorithm>

#include "zarn/text.h"

BaseController::BaseController(std::string name) : name_(std::move(name)) {
  if (!appFacade->registerController(name_)) throw zarn::Error("a second controller is called " + name_);
}

BaseController::~BaseController() {
  appFacade->removeObservers(this);
  appFacade->removeController(name_);
}

void BaseController::toggleWindow(const zarn::Event<>& show) {
  if (hideWindows(show.name)) return;
  notify(show);
  // Only after the listeners have run: if one of them throws, the window is not recorded as open.
  appFacade->openWindows.push_back(show.name);
}

void BaseController::closeWindow(const zarn::Event<>& hide) {
  notify(hide);
  closeWindow();
}

bool BaseController::hideWindows(const zarn::EventName& wanted) {
  // A copy, since a listener that calls closeWindow() clears the list during the loop.
  const auto open = appFacade->openWindows;
  for (const auto& window : open) {
    const std::string hide = zarn::replaceAll(window.text, "SHOW", "HIDE");
    appFacade->notifyObservers(zarn::Notification({hide, window.code}, ""));
  }
  appFacade->openWindows.clear();
  return std::find(open.begin(), open.end(), wanted) != open.end();
}
