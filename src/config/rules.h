#pragma once

#include <cstddef>

// Rules that the client tells the player of and the game server applies.

// What arena.onArena says of a request.
enum class ArenaCode {
  buyLimit = 1,
  noGold,
  bought,
  noChallenges,
  badChallenge,
  opponentBusy,
  badgeTaken,
  noBadge,
  exchanged,
  cooldownCleared,
  coolingDown,
};
inline constexpr int kLastRankInReachOfTop = 10;  // of the arena, to challenge the first three

// What earns a star of a dungeon.
namespace star_condition {
enum Condition { passed = 1, quick, healthy };
}
inline constexpr int kChallengePriceStep = 5;  // diamonds that each further challenge of a day costs more
inline constexpr int kRelives = 2;             // times that a fallen hero may get up again in a copy
inline constexpr int kMpPotion = 10601;        // a prop

// The castle levels that open the two places for mercenaries beside the hero.
inline constexpr int kFirstMercenaryCastle = 2, kSecondMercenaryCastle = 7;
inline constexpr double kAptitudeUnits = 100;  // a mercenary's aptitude of 1 is sent as this

inline constexpr std::size_t kLongestHeroName = 6;  // characters
inline constexpr int kMostFriends = 20;
inline constexpr int kFriendGiftEnergy = 5;
inline constexpr int kAlreadyFriend = 1;  // friend.onInvite says this in the place of an id

inline constexpr int kSoberPrice = 200;  // essence, in the tavern
