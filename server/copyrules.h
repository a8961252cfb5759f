#pragma once

#include <cstdint>
#include <vector>

#include "copy.h"

// What the files of the namespace "copy" need of each other.
namespace copy {

const data::CopyRow& reachedCopy(Player& player, int id);  // refuses one that is not on his map, or is locked

void needChallenges(Player& player, int kind, int count);
void useChallenges(Player& player, int kind, int count);

int sweepsLeft(Player& player);
int sweepCooldown(Player& player);  // seconds

// Ends a run that has been paid for and never fought, and gives its energy back.
void giveBackUnusedRun(Player& player);

int rollCardCount(const std::vector<data::CardChance>& chances);

// The rewards of a number of runs of a copy, which this gives to the player.
struct Spoils {
  int exp = 0, exploit = 0;
  google::protobuf::RepeatedPtrField<pb::Reward> normalCards, specialCards;

  void addRun(Player& player, const data::CopyRow& copy, int normal, int special);

  template <class Reply>
  void fillReply(Reply& reply) const {
    reply.set_exp(exp);
    reply.set_military_exploit(exploit);
    *reply.mutable_normalcards() = normalCards;
    *reply.mutable_specialcards() = specialCards;
  }
};

void serveChallenges();
void serveSweeps();
void serveStarRewards();

}  // namespace copy
