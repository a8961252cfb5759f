#pragma once

#include "engine/node.h"
#include "engine/timers.h"
#include "modules/zhanghao/events.h"
#include "zarn/controller.h"

// Tells the player that his game has ended, and leads him back to the login screen.
class ReloginController : public BaseController {
 public:
  ReloginController();
  ~ReloginController() override { timers->cancel(guard_); }

 private:
  // After a logout at the store two things have to happen, in either order, before the player can log in: the
  // scene has changed, and the store has a new login.
  enum class Waiting { forBoth, forOne, forNothing };

  void suspend(const AccountSuspended& reason);
  void relogin();
  void followStoreLogout();
  void storeLoginDone();
  void sceneReady();
  void openLogin();

  Timers::Handle guard_ = 0;  // shows the dialog again when it has gone with its scene
  Waiting waiting_ = Waiting::forBoth;
  Weak<Node> storeScreen_;
};
