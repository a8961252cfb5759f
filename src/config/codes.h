#pragma once

// What some numbers in the messages between the client and the game server mean. Those of gifts are in
// claims.h.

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

// How a fight in the arena's log ended for the player.
namespace arena_result {
enum Result { lost, wonInPlace, demoted, promoted };
}

// Whether plunder.onRevenge allows the revenge, or why not.
namespace revenge_code {
enum Code { allowed = 1, shielded, beingRaided, online, atHome, noTokens, other };
}

// Of the report of a raid.
enum RevengeStatus { kRevenged, kRevengePossible, kNoRevenge };

// Which reports mail.getMailList asks for.
enum class ReportType { attack = 1, defence = 2 };

// Of a letter.
enum LetterType { kPlainLetter = 1, kLetterWithRewards };

// What mail.OnOperateMail says has happened to a letter.
namespace mail_code {
enum Code { read = 1, taken, notTaken };
}

// The places of a team beside the hero.
enum TeamPlace { kFirstCardPlace = 2, kSecondCardPlace, kSpiritPlace };

// Of a mercenary card.
enum CardStatus { CARD_FREE, CARD_IN_TEAM, CARD_DISPATCHED };

// Why copy.OnGetStarReward refuses the reward.
namespace star_reward_code {
enum Code { claimedBefore = 2, tooFewStars = 3 };
}

// What earns a star of a dungeon.
namespace star_condition {
enum Condition { passed = 1, quick, healthy };
}

// What equip.OnEquipEnchanting says has happened to the stone.
namespace enchant_code {
enum Code { stoneLost, enchanted, refused };
}
