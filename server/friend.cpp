// Friends: invitations, and the energy that friends give each other once a day.
#include "friend.h"

#include <friend.pb.h>
#include <social_state.pb.h>

#include <algorithm>

#include "allowance.h"
#include "config/rules.h"
#include "config/status.h"
#include "engine/clock.h"
#include "game.h"
#include "hero.h"
#include "inhabitants.h"
#include "money.h"

namespace {

namespace wire = pb::friend_;
using Friend = pb::state::Friends::Friend;

constexpr int kGiftsADay = 10;
constexpr int kHour = 3600;

pb::state::Friends& circleOf(Player& player) { return player.get<pb::state::Friends>(); }

Friend* findFriend(Player& player, int id) {
  auto& list = *circleOf(player).mutable_list();
  const auto found = std::ranges::find(list, id, &Friend::role_id);
  return found == list.end() ? nullptr : &*found;
}

Friend& friendOf(Player& player, int id) {
  need(findFriend(player, id), status::FRIEND_NOT_FOUND);
  return *findFriend(player, id);
}

// present() stores the coming day start in next_present. Until that moment the time computed here
// is the same one; afterwards it lies a day further on, and the friend can get a gift again.
bool mayGive(const Friend& known) { return hasCome(known.next_present(), nextTimeOfDay(kDayStart)); }

// Refuses the player's own id as well as an unknown one, so callers hold two different players.
// Inhabitants are found too, because withId() makes them when needed.
Player& otherPlayer(Player& player, int id) {
  Player* const other = player.server.withId(id);
  need(other && other != &player, status::FRIEND_NOT_FOUND);
  return *other;
}

// 0 is kept for players who are online: someone who left within this very second still counts as 1
// second away. For an inhabitant the table's hours decide, so 2 becomes 7200.
int secondsAway(Player& player) {
  if (const InhabitantRow* row = inhabitant_list().find(player.id)) return row->away * kHour;
  if (player.isOnline()) return 0;
  return static_cast<int>(std::max<std::int64_t>(1, gameClock->seconds() - circleOf(player).last_online()));
}

template <class Entry>
Entry& describe(Entry& entry, Player& player) {
  const pb::Hero& hero = player.role().hero();
  entry.set_role_id(player.id);
  entry.set_id(hero.id());
  entry.set_nick(player.role().nick());
  entry.set_level(hero.level());
  entry.set_star(hero.star());
  entry.set_power(powerOf(player));
  entry.set_score(player.mirrored().plunder().score());
  entry.set_last_login_time(secondsAway(player));
  return entry;
}

// False when there was none.
bool dropInvitation(Player& player, int from) {
  auto& ids = *circleOf(player).mutable_invited_by();
  const auto found = std::ranges::find(ids, from);
  if (found == ids.end()) return false;
  ids.erase(found);
  // This count mirrors the length of invited_by, and invite() sets it the same way. Whoever
  // changes the list must set it again.
  player.role().set_friend_(ids.size());
  return true;
}

// A friendship takes a place in both lists, so both are checked before either is written. The
// status tells the player whose list is full.
void needRoom(Player& player, Player& other) {
  need(circleOf(player).list_size() < kMostFriends, status::FRIEND_ARRIVED_MAX);
  need(circleOf(other).list_size() < kMostFriends, status::FRIEND_FRIEND_ARRIVED_MAX);
}

// Writes one side only; callers run it a second time with the players swapped. Dropping the
// invitation here also clears the one in the opposite direction when both had invited each other.
void befriend(Player& player, Player& other) {
  Friend& entry = *circleOf(player).add_list();
  entry.set_role_id(other.id);
  dropInvitation(player, other.id);
}

wire::onFind find(Player& player, const wire::find& request) {
  wire::onFind reply;
  // Stays 0 when nobody has the name or the player has looked for himself.
  reply.set_role_id(0);
  Player* const other = player.server.named(request.nick());
  if (other && other != &player) describe(reply, *other);
  return reply;
}

wire::onInvite invite(Player& player, const wire::invite& request) {
  Player& other = otherPlayer(player, request.friend_id());
  wire::onInvite reply;
  reply.set_friend_id(findFriend(player, other.id) ? kAlreadyFriend : other.id);
  auto& waiting = *circleOf(other).mutable_invited_by();
  // Comes before the check for room, so repeating an invitation gets a normal reply even with a
  // full list, and neither adds a second entry nor sends another push.
  if (findFriend(player, other.id) || std::ranges::count(waiting, player.id) > 0) return reply;
  needRoom(player, other);
  if (other.isInhabitant()) {
    befriend(player, other);
    befriend(other, player);
    return reply;
  }
  need(waiting.size() < kMostFriends, status::FRIEND_FRIEND_ARRIVED_MAX);
  waiting.Add(player.id);
  other.role().set_friend_(waiting.size());
  wire::onHasNewInvite push;
  push.set_new_friend_count(waiting.size());
  other.send(push);
  return reply;
}

wire::onAgree agree(Player& player, const wire::agree& request) {
  Player& other = otherPlayer(player, request.friend_id());
  // Doubles as the proof that the invitation exists. If needRoom() then refuses, the undo puts the
  // invitation back, and the player can agree later.
  need(dropInvitation(player, other.id), status::FRIEND_NOT_FOUND);
  needRoom(player, other);
  befriend(player, other);
  befriend(other, player);
  return {};
}

wire::onRefuse refuse(Player& player, const wire::refuse& request) {
  need(dropInvitation(player, request.friend_id()), status::FRIEND_NOT_FOUND);
  return {};
}

void forget(Player& player, int id) {
  auto& list = *circleOf(player).mutable_list();
  const auto found = std::ranges::find(list, id, &Friend::role_id);
  need(found != list.end(), status::FRIEND_NOT_FOUND);
  list.erase(found);
}

wire::onDelete part(Player& player, const wire::delete_& request) {
  forget(player, request.friend_id());
  // If the other side has no entry, the refusal also restores the one just removed from the
  // player's list.
  forget(otherPlayer(player, request.friend_id()), player.id);
  return {};
}

wire::onGetVerifiedList listInvitations(Player& player, const wire::getVerifiedList&) {
  wire::onGetVerifiedList reply;
  for (const int id : circleOf(player).invited_by()) describe(*reply.add_list(), otherPlayer(player, id));
  return reply;
}

wire::onGetGiftList listFriends(Player& player, const wire::getGiftList&) {
  wire::onGetGiftList reply;
  reply.set_friend_num(circleOf(player).list_size());
  for (const Friend& known : circleOf(player).list()) {
    auto& entry = describe(*reply.add_list(), otherPlayer(player, known.role_id()));
    entry.set_present(mayGive(known));
    entry.set_accept(known.has_given());
  }
  return reply;
}

wire::onPresentEnergy present(Player& player, const wire::presentEnergy& request) {
  Friend& known = friendOf(player, request.friend_id());
  need(mayGive(known), status::ARRIVED_LIMIT);
  known.set_next_present(nextTimeOfDay(kDayStart));
  Player& other = otherPlayer(player, known.role_id());
  // The flag belongs on the receiver's entry for the giver. With an inhabitant it goes on the
  // giver's own entry, so that he can accept a gift in return. A flag holds one gift: presents on
  // two days without an acceptance between them count once.
  Friend& receiver = other.isInhabitant() ? known : friendOf(other, player.id);  // inhabitants give it back
  receiver.set_has_given(true);
  return {};
}

wire::onAcceptEnergy acceptGift(Player& player, const wire::acceptEnergy& request) {
  Friend& known = friendOf(player, request.friend_id());
  auto& today = *circleOf(player).mutable_accepted();
  // Must precede the check of used(), or the count of an earlier day would still apply. With 9
  // used, the tenth gift passes and sets 10; the next one is refused.
  renewIfDue(today, nextTimeOfDay(kDayStart));
  need(known.has_given(), status::PARAM_WRONG);
  need(today.used() < kGiftsADay, status::ACCEPT_FRIEND_ENERGY_MAX_TIMES);
  need(player.role().energy() < player.role().max_energy(), status::ACCEPT_MAX_ENERGY_LIMIT);
  known.set_has_given(false);
  today.set_used(today.used() + 1);
  give(player, "energy", kFriendGiftEnergy);
  return {};
}

}  // namespace

int giftsLeft(Player& player) { return std::ranges::count_if(circleOf(player).list(), mayGive); }

void serveFriend() {
  game->answer<wire::find>(find);
  game->answer<wire::invite>(invite);
  game->answer<wire::agree>(agree);
  game->answer<wire::refuse>(refuse);
  game->answer<wire::delete_>(part);
  game->answer<wire::getVerifiedList>(listInvitations);
  game->answer<wire::getGiftList>(listFriends);
  game->answer<wire::getFriendList>([](Player& player, const wire::getFriendList&) {
    wire::onGetFriendList reply;
    *reply.mutable_list() = listFriends(player, {}).list();
    return reply;
  });
  game->answer<wire::presentEnergy>(present);
  game->answer<wire::acceptEnergy>(acceptGift);
  game->afterChange([](Player& player) {
    auto& circle = circleOf(player);
    // Moves on with each change while the player is online, so it stops at the last change before
    // he left. A player without the field gets the present time, so that his absence is not
    // counted from zero.
    if (player.isOnline() || !circle.has_last_online()) circle.set_last_online(gameClock->seconds());
  });
}
