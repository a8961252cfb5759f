/*
 * Defines the events that connect the arena's screens, its controller and the server's replies,
 * with the small structs that some of them carry. Each constant ties a string to the payload type
 * that its listeners receive, and empty angle brackets mark a bare signal. The string can differ
 * from the constant's name, as it does for EVENT_ARENA_ONOPENMAINWINDOW, so a search for one may
 * miss the other.
 */
#pragma once

#include "config/codes.h"
#include "config/rules.h"
#include "zarn/event.h"

namespace pb::arena {
// Declared by name only, which spares the files that include this header the generated protobuf
// code. A listener that reads the message has to include that code itself.
class onChangeBatch;
class onOpenBadgeWindow;
}  // namespace pb::arena

struct ArenaShow {
  // The default, false, stands for every other way into the arena.
  bool type = false;  // the player comes back from an arena battle
};

struct ArenaOutcome {
  // An outcome that is sent without a value counts as lost.
  int win = 0;  // 1 won, 0 lost
};

struct ArenaOpponent {
  int roleid = 0, rank = 0;
};

namespace Event {

inline constexpr zarn::Event<ArenaShow> EVENT_ARENA_MAINPANE_SHOW{"Event.EVENT_ARENA_MAINPANE_SHOW"};
inline constexpr zarn::Event<> EVENT_ARENA_MAINPANE_HIDE{"Event.EVENT_ARENA_MAINPANE_HIDE"};
inline constexpr zarn::Event<ArenaOutcome> EVENT_COLISEUM_BACKFROM_ARENA{
    "Event.EVENT_COLISEUM_BACKFROM_ARENA"};

// Replies. What has no body is in the model.
inline constexpr zarn::Event<> EVENT_ARENA_ONOPENMAINWINDOW{"Event.EVENT_ARENA_OPENMAINWINDOW"};
inline constexpr zarn::Event<pb::arena::onChangeBatch> EVENT_ARENA_ON_CHANGEBATCH{
    "Event.EVENT_ARENA_ON_CHANGEBATCH"};
inline constexpr zarn::Event<> EVENT_ARENA_ONBUYCHALLENGETIMES{"Event.EVENT_ARENA_ONBUYCHALLENGETIMES"};
inline constexpr zarn::Event<> EVENT_ARENA_ONGETTOPTENRANK{"Event.EVENT_ARENA_ONGETTOPTENRANK"};
inline constexpr zarn::Event<> EVENT_ARENA_ONSTARTCHALLENGE{"Event.EVENT_ARENA_ONSTARTCHALLENGE"};
inline constexpr zarn::Event<> EVENT_ARENA_ONENDCHALLENGE{"Event.EVENT_ARENA_ONENDCHALLENGE"};
// Like EVENT_ARENA_ON_CHANGEBATCH, this reply hands its message to the listeners.
inline constexpr zarn::Event<pb::arena::onOpenBadgeWindow> EVENT_ARENA_ONOPENBADGEWINDOW{
    "Event.EVENT_ARENA_ONOPENBADGEWINDOW"};
inline constexpr zarn::Event<ArenaCode> EVENT_ARENA_ONARENA{"Event.EVENT_ARENA_ONARENA"};
// The report of a challenge's end was refused with an error (true), or gets no reply.
inline constexpr zarn::Event<bool> EVENT_ARENA_ENDCHALLENGE_FAILED{"Event.EVENT_ARENA_ENDCHALLENGE_FAILED"};

// What screens report to their controller.
inline constexpr zarn::Event<> EVENT_ARENA_RETURN_TOMAIN{"Event.EVENT_ARENA_RETURN_TOMAIN"};
inline constexpr zarn::Event<> EVENT_ARENA_SHOW_RANK{"Event.EVENT_ARENA_SHOW_RANK"};
inline constexpr zarn::Event<> EVENT_ARENA_SHOW_BADGEREWARD{"Event.EVENT_ARENA_SHOW_BADGEREWARD"};
inline constexpr zarn::Event<> EVENT_ARENA_SHOW_CREDITS{"Event.EVENT_ARENA_SHOW_CREDITS"};
inline constexpr zarn::Event<> EVENT_ARENA_CHANGEBATCH{"Event.EVENT_ARENA_CHANGEBATCH"};
// The one report in this group with a payload: it names the opponent by id and rank.
inline constexpr zarn::Event<ArenaOpponent> EVENT_COLISEUM_ENTER_ARENAFIGHT{
    "Event.EVENT_COLISEUM_ENTER_ARENAFIGHT"};
// The next four have no payload, so the choice of event alone tells which comparison is wanted.
inline constexpr zarn::Event<> EVENT_COLISUM_COMPARE_TOEQUIP{"Event.EVENT_COLISUM_COMPARE_TOEQUIP"};
inline constexpr zarn::Event<> EVENT_COLISUM_COMPARE_TOGEM{"Event.EVENT_COLISUM_COMPARE_TOGEM"};
inline constexpr zarn::Event<> EVENT_COLISUM_COMPARE_TOEVEIL{"Event.EVENT_COLISUM_COMPARE_TOEVEIL"};
inline constexpr zarn::Event<> EVENT_COLISUM_COMPARE_TOSKILL{"Event.EVENT_COLISUM_COMPARE_TOSKILL"};

}  // namespace Event
