#pragma once

#include "zarn/model.h"

// The player's friends.
class FriendModel : public BaseModel {
 public:
  int GetHasInvite() const { return invitations_; }  // that wait for an answer; -1 until the server has told
  void SetHasInvite(int count) { invitations_ = count; }

  void clear() override { invitations_ = -1; }

 private:
  int invitations_ = -1;
};

inline constexpr The<FriendModel> friendModel;
