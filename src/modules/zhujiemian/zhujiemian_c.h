#pragma once

#include <functional>

#include "modules/zhujiemian/interface/zhujiemianpane.h"
#include "proxy/guide.h"

// The hub of the game: builds the main screen, opens the features from its buttons, hides it under them and
// brings it back, also after a battle.
class MainGameController : public GuidedController {
 public:
  MainGameController();

 private:
  void listenToEntries();
  void listenToJumps();
  void listenToNews();
  void answerProbes();

  void enterGame();
  void build();
  void refresh();
  void showMenu();
  void hideMenu(const MainMenuHide& how);
  void jumpTo(void (MainGameController::*open)());

  // In mainbuttons.cpp.
  void bindButtons();
  void openWorldMap();
  void openPlunder();
  void openMail();
  void openArena();
  void cover();
  template <class Body, class... Args>
  void callPane(const zarn::Event<Body>& show, const Args&... body);

  Weak<MainScreen> screen_;
  bool jumping_ = false;  // from the end of a battle until the main screen is built again
};
