#pragma once

#include "engine/weak.h"
#include "zarn/controller.h"

class FriendsPane;

// Opens the friends window, and fetches the lists again whenever a reply has changed them.
class FriendsController : public BaseController {
 public:
  FriendsController();

 private:
  void open();
  void close();

  Weak<FriendsPane> pane_;
};
