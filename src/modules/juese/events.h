#pragma once

#include <memory>
#include <vector>

#include "zarn/event.h"

namespace pb::role {
class onCreate;
class onGetNick;
class onQuery;
}  // namespace pb::role

struct Vo_Juese_Class;

// Opens the character screen, or closes it if it is open.
struct RoleShow {
  static constexpr int kOwn = 1, kViewed = 2;

  int roletype = kOwn;
  std::shared_ptr<const Vo_Juese_Class> hero;  // the viewed one, with his player's nick
};

namespace Event {

inline constexpr zarn::Event<pb::role::onQuery> EVENT_ROLE_QUERY{"Event.EVENT_ROLE_QUERY"};
inline constexpr zarn::Event<pb::role::onCreate> EVENT_ROLE_ONCREATE{"Event.EVENT_ROLE_ONCREATE"};
inline constexpr zarn::Event<pb::role::onGetNick> EVENT_ROLE_ONGETNICK{"Event.EVENT_ROLE_ONGETNICK"};
inline constexpr zarn::Event<> EVENT_ROLE_UNREACHABLE{"Event.EVENT_ROLE_UNREACHABLE"};  // no reply

// The server has told something new of the hero; the main screen passes it on as EVENT_ROLE_DATA_CHANGE.
inline constexpr zarn::Event<> EVENT_ROLE_NTF_INFO{"Event.EVENT_ROLE_NTF_INFO"};
inline constexpr zarn::Event<> EVENT_ROLE_DATA_CHANGE{"Event.EVENT_ROLE_DATA_CHANGE"};

// Parts of the same news: the unlock groups opened so far, and the friends who wait for an answer.
inline constexpr zarn::Event<std::vector<int>> EVENT_FUNC_INIT{"Event.EVENT_FUNC_INIT"};
inline constexpr zarn::Event<int> EVENT_FRIENDS_HASINVITE{"Event.EVENT_FRIENDS_HASINVITE"};

inline constexpr zarn::Event<RoleShow> EVENT_ROLE_SHOW{"Event.EVENT_ROLE_SHOW"};
inline constexpr zarn::Event<> EVENT_ROLE_HIDE{"Event.EVENT_ROLE_HIDE"};

}  // namespace Event
