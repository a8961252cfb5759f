#pragma once

#include <plunder.pb.h>

#include "message/service.h"

// Speaks to the game server about plunder.
class PlunderService : public BaseService {
 public:
  PlunderService();

  bool revenge(int rival_id);  // sends nothing and is false while an earlier one waits for its reply
  void cancelProtectedForRevenge() { request(pb::plunder::cancelProtectedForRevenge()); }
  void delTmpPlunder() { request(pb::plunder::delTmpPlunder()); }  // lets go of the rival who was found last

 private:
  bool revenging_ = false;
};

inline constexpr The<PlunderService> plunderService;
