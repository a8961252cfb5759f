#pragma once

#include <cstddef>

// Rules that the client tells the player of and the game server applies.

inline constexpr int kLastRankInReachOfTop = 10;  // of the arena, to challenge the first three
inline constexpr int kArenaPointMinutes = 60;     // from one payment of arena points to the next
inline constexpr int kBadgeDays = 7;              // for which an arena badge is worn

inline constexpr int kRaidSeconds = 120;  // without what research adds

inline constexpr int kFirstCopy = 1001;

inline constexpr int kChallengePriceStep = 5;  // diamonds that each further challenge of a day costs more
inline constexpr int kRelives = 2;             // times that a fallen hero may get up again in a copy
inline constexpr int kMpPotion = 10601;        // a prop
// In a reward copy: until then a kill earns a special card, in the next minute a normal one.
inline constexpr int kRewardCardSeconds = 60;
inline constexpr int kExploreLevel = 15;  // of the hero, from which on he may explore

// The castle levels that open the two places for mercenaries beside the hero.
inline constexpr int kFirstMercenaryCastle = 2, kSecondMercenaryCastle = 7;
inline constexpr double kAptitudeUnits = 100;  // a mercenary's aptitude of 1 is sent as this

inline constexpr std::size_t kLongestHeroName = 6;  // characters
inline constexpr std::size_t kShortestAccount = 4, kShortestPassword = 6,
                             kLongestLogin = 16;  // characters of both
inline constexpr int kMostFriends = 20;
inline constexpr int kFriendGiftEnergy = 5;
inline constexpr const char* kEnergyTimes[] = {"12:00", "19:00"};  // at which energy is handed out
inline constexpr std::size_t kLongestChatLine = 30;                // characters
inline constexpr int kCurseQueue = 4;     // kinds of curse items that wait to be made
inline constexpr int kAlreadyFriend = 1;  // friend.onInvite says this in the place of an id

// Daily gifts.
inline constexpr int kSignInDays = 7;                                         // of one loop
inline constexpr int kEventDays = 7, kThreeDayBonus = 8, kSevenDayBonus = 9;  // rows of seq_reward

// Daily tasks.
inline constexpr int kTasksADay = 7;
enum TaskCounting { kCountTask = 1, kCopyTask, kGrowthTask };  // how the progress of a task is counted

// The tavern's card flip.
namespace tavern {
inline constexpr int kStages = 3, kCards = 9;  // cards of each stage
inline constexpr int kFaceDown = 1;            // a card's status
inline constexpr int kSober = 0, kDrunk = 1;   // card_status: a drunk player can't turn cards
inline constexpr int kSoberPrice = 200;        // essence
}  // namespace tavern
