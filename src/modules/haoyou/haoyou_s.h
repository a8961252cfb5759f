#pragma once

#include <friend.pb.h>

#include <string>
#include <utility>

#include "message/service.h"

// Speaks to the game server about friends. No request waits for its reply. Ids are role ids.
class FriendService : public BaseService {
 public:
  FriendService();

  void find(const std::string& nick);
  void invite(int friend_id) { about<pb::friend_::invite>(friend_id); }
  void agree(int friend_id) { about<pb::friend_::agree>(friend_id); }
  void refuse(int friend_id) { about<pb::friend_::refuse>(friend_id); }
  void delete_(int friend_id) { about<pb::friend_::delete_>(friend_id); }
  void presentEnergy(int friend_id) { about<pb::friend_::presentEnergy>(friend_id); }
  void acceptEnergy(int friend_id) { about<pb::friend_::acceptEnergy>(friend_id); }

  void getGiftList() { request(pb::friend_::getGiftList()); }  // the friends, with their gifts
  void getVerifiedList() { request(pb::friend_::getVerifiedList()); }
  void getFriendList() { request(pb::friend_::getFriendList()); }

  // A refusal of the server does not name the request. This tells whether it may have been one about a
  // player, whose marks in the model are wrong then.
  bool mayBeRefused() { return std::exchange(asked_, false); }

 private:
  template <class Request>
  void about(int friend_id) {
    Request message;
    message.set_friend_id(friend_id);
    request(message);
    asked_ = true;
  }

  bool asked_ = false;
};

inline constexpr The<FriendService> friendService;
