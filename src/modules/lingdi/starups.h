#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "config/resources.h"
#include "modules/lingdi/shared/buildings.h"
#include "valueobject/jobtimer.h"

// Visits the timer of everything that can gain a star: the hero, his spirits, cursed items and mercenaries.
// `kind` is the word by which requests name it.
void forEachStarUpTimer(const std::function<void(const char* kind, int id, JobTimer& timer)>& visit);

// What reaching a star takes at the advance institute.
struct StarUpCost {
  int institute = 0;  // its level
  int time = 0;       // seconds
  Spend currency = SPEND_SILVER;
  int amount = 0;
  int prop = 0;  // for SPEND_PROP

  bool isAffordable() const;
};

// A spirit or a cursed item, as the advance institute sees it. It need not be the player's yet.
struct StarUpItem {
  enum class Kind { spirit, magic };
  enum class State { locked, top, waiting, instituteLow, ready };  // the first that applies
  static constexpr int kTopStar = 5;

  Kind kind = Kind::magic;
  int id = 0;

  static std::vector<StarUpItem> all(Kind kind);
  static std::optional<StarUpItem> running();  // only one gains a star at a time

  ManorJob job() const { return {kind == Kind::spirit ? "spirit" : "magic", id}; }
  bool isOwned() const;
  int star() const;
  int nextStar() const;               // the top star stays
  int remain() const;                 // seconds
  bool needsHigherInstitute() const;  // for its next star
  State state() const;
  StarUpCost cost(int star) const;

  std::string GetName() const;
  std::string GetIcon() const;
  std::string GetUnlockIcon() const;
  int unlockLevel() const;            // of its temple or factory; 0 if none unlocks it
  std::string GetUnlockDest() const;  // the same in words
  std::string effectText(int star) const;

  friend bool operator==(const StarUpItem&, const StarUpItem&) = default;
};
