#pragma once

#include <friend.pb.h>

#include <set>
#include <vector>

#include "config/rules.h"
#include "zarn/model.h"

using FriendEntry = pb::friend_::Friend;

// The player's friends and the invitations that wait for his answer. Both lists begin with those who are
// online, followed by those seen most recently.
class FriendModel : public BaseModel {
 public:
  void SetFriendsList(const pb::friend_::onGetGiftList& reply);
  const std::vector<FriendEntry>& GetFriendsList() const { return friends_; }
  int GetCurFriendsCount() const { return count_; }  // the server's figure
  bool isFull() const { return count_ >= kMostFriends; }
  bool IsFriend(int role_id) const;

  // What the player has just done shows at once, and holds until the next list arrives.
  void markPresented(int role_id);
  void markAccepted(int role_id);
  void markAnswered(int role_id) { answered_.insert(role_id); }  // an invitation
  bool isAnswered(int role_id) const { return answered_.contains(role_id); }

  void SetConfirmationList(const pb::friend_::onGetVerifiedList& reply);
  const std::vector<FriendEntry>& GetConfirmationList() const { return confirmations_; }
  int GetConfirmationCount() const { return static_cast<int>(confirmations_.size()); }

  int GetHasInvite() const { return invitations_; }  // for the badge; -1 until the server has told
  void SetHasInvite(int count) { invitations_ = count; }

  void clear() override;

 private:
  std::vector<FriendEntry> friends_, confirmations_;
  std::set<int> answered_;
  int count_ = 0;
  int invitations_ = -1;
};

inline constexpr The<FriendModel> friendModel;
