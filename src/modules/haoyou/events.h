/*
 * Declares events that link the friends module to the rest of the game and its own parts to each
 * other. Requests such as showing the window or adding a friend go to FriendsController, while
 * FriendService raises the replies on which the controller acts.
 */
#pragma once

#include "zarn/event.h"

namespace pb::friend_ {
// Declared only, so that users of the other events need not include the protobuf header.
class onFind;
class onInvite;
}  // namespace pb::friend_

struct AddFriend {
  int id = 0;  // the other player's role id
};

namespace Event {

inline constexpr zarn::Event<> EVENT_FRIENDS_SHOW{"Event.EVENT_FRIENDS_SHOW"};
inline constexpr zarn::Event<> EVENT_FRIENDS_HIDE{"Event.EVENT_FRIENDS_HIDE"};
inline constexpr zarn::Event<AddFriend> EVENT_FRIENDS_ADDFRIEND{"Event.EVENT_FRIENDS_ADDFRIEND"};

// Replies. The lists are in the model by then.
inline constexpr zarn::Event<pb::friend_::onFind> EVENT_FRIENDS_SEEK{"Event.EVENT_FRIENDS_SEEK"};
inline constexpr zarn::Event<pb::friend_::onInvite> EVENT_FRIENDS_INVITE{"Event.EVENT_FRIENDS_INVITE"};
inline constexpr zarn::Event<> EVENT_FRIENDS_VERIFIED{"Event.EVENT_FRIENDS_VERIFIED"};
inline constexpr zarn::Event<> EVENT_FRIENDS_GETGIFT{"Event.EVENT_FRIENDS_GETGIFT"};
// Agree, delete and refuse carry no list; the controller requests fresh data after them.
inline constexpr zarn::Event<> EVENT_FRIENDS_AGREE{"Event.EVENT_FRIENDS_AGREE"};
inline constexpr zarn::Event<> EVENT_FRIENDS_DELETE{"Event.EVENT_FRIENDS_DELETE"};
inline constexpr zarn::Event<> EVENT_FRIENDS_REFUSE{"Event.EVENT_FRIENDS_REFUSE"};
inline constexpr zarn::Event<> EVENT_FRIENDS_ACCEPT{"Event.EVENT_FRIENDS_ACCEPT"};

}  // namespace Event
