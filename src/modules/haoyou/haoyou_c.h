#pragma once

#include "modules/haoyou/haoyou_m.h"
#include "modules/juese/juese_m.h"
#include "zarn/controller.h"

// Keeps count of the invitations that wait.
class FriendsController : public BaseController {
 public:
  FriendsController() : BaseController("friendsController2013-03-27") {
    on(Event::EVENT_FRIENDS_HASINVITE, [](int count) { friendModel->SetHasInvite(count); });
  }
};
