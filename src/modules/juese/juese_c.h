#pragma once

#include "engine/weak.h"
#include "modules/juese/events.h"
#include "zarn/controller.h"

class CharacterScreen;

// Opens and closes the character screen, for the player's hero or for one that he looks at.
class RoleController : public BaseController {
 public:
  RoleController();

 private:
  void open(const RoleShow& show);
  void offerWays();
  void hide();
  void closed();

  Weak<CharacterScreen> screen_;
  bool own_ = true;
};
