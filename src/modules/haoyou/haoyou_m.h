#pragma once

#include <friend.pb.h>

#include <vector>

#include "zarn/model.h"

using FriendEntry = pb::friend_::Friend;

// The player's friends and the invitations that wait for his answer. Both lists begin with those who are
// online, followed by those seen most recently.
class FriendModel : public BaseModel {
 public:
  static constexpr int kMaxFriends = 20;

  void SetFriendsList(const pb::friend_::onGetGiftList& reply);
  const std::vector<FriendEntry>& GetFriendsList() const { return friends_; }
  int GetCurFriendsCount() const { return count_; }  // the server's figure
  bool isFull() const { return count_ >= kMaxFriends; }
  bool IsFriend(int role_id) const;

  // These hold until the next list arrives.
  void markPresented(int role_id);
  void markAccepted(int role_id);

  void SetConfirmationList(const pb::friend_::onGetVerifiedList& reply);
  const std::vector<FriendEntry>& GetConfirmationList() const { return confirmations_; }
  int GetConfirmationCount() const { return static_cast<int>(confirmations_.size()); }

  int GetHasInvite() const { return invitations_; }  // for the badge; -1 until the server has told
  void SetHasInvite(int count) { invitations_ = count; }

  void clear() override;

 private:
  std::vector<FriendEntry> friends_, confirmations_;
  int count_ = 0;
  int invitations_ = -1;
};

inline constexpr The<FriendModel> friendModel;
