/*
 * Keeps the lists that the server sends, sorted for display, with marks for what the player has
 * done since. Each new list replaces the old one and drops the marks that belong to it.
 */
#include "modules/haoyou/haoyou_m.h"

#include <algorithm>

static std::vector<FriendEntry> byLastLogin(const google::protobuf::RepeatedPtrField<FriendEntry>& list) {
  std::vector<FriendEntry> entries(list.begin(), list.end());
  // The time is in seconds since the last login, 0 for online, so ascending order puts those
  // first; ties keep the server's order.
  std::ranges::stable_sort(entries, {}, &FriendEntry::last_login_time);
  return entries;
}

void FriendModel::SetFriendsList(const pb::friend_::onGetGiftList& reply) {
  friends_ = byLastLogin(reply.list());
  count_ = reply.friend_num();
}

bool FriendModel::IsFriend(int role_id) const {
  return std::ranges::count(friends_, role_id, &FriendEntry::role_id) > 0;
}

void FriendModel::markPresented(int role_id) {
  const auto entry = std::ranges::find(friends_, role_id, &FriendEntry::role_id);
  // An id that is not in the list is ignored.
  if (entry != friends_.end()) entry->set_present(0);
}

void FriendModel::markAccepted(int role_id) {
  const auto entry = std::ranges::find(friends_, role_id, &FriendEntry::role_id);
  if (entry != friends_.end()) entry->set_accept(0);
}

void FriendModel::SetConfirmationList(const pb::friend_::onGetVerifiedList& reply) {
  confirmations_ = byLastLogin(reply.list());
  answered_.clear();
}

void FriendModel::clear() {
  friends_.clear();
  confirmations_.clear();
  answered_.clear();
  count_ = 0;
  invitations_ = -1;
}
