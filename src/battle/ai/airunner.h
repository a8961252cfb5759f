#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "battle/ai/aiscript.h"
#include "battle/character.h"

// Decides for one character by its script: whenever the character is not busy, it picks one event and starts
// it.
class AiRunner : public Brain {
 public:
  // An event that a decision may pick.
  struct Candidate {
    int id = 0, weight = 0;
    Character* target = nullptr;  // whom its conditions found
  };

  // `script` must outlive it, as the rows of aiScripts() do.
  AiRunner(Character& character, const AiScript& script);
  AiRunner(Character& character, int ai_id);  // throws when there is no such script

  void Run() override;
  void ResetAction();                                    // starts the action sequence again
  void SetDelayActive(int runs) { free_frame_ = runs; }  // skips this number of runs

  // The two halves of a decision, before chance picks one of each: the first force rule that applies or else
  // all weight groups that do, and the eligible events of one of them.
  std::vector<const AiGroup*> applyingGroups() const;
  std::vector<Candidate> candidates(const AiGroup& group) const;

 private:
  void decide();
  void playComboStep();
  void playSequenceStep();
  void playIfEligible(int event_id);
  void play(const AiEvent& event, Character* found);
  void breakArenaStall();

  Character& self_;
  const AiScript& script_;
  std::span<const int> combo_;  // what is left of it
  bool playsCombo_ = false;     // also for one decision after its last event, which does nothing
  std::size_t sequenceStep_ = 0;
  bool firstPass_ = true;
  int free_frame_ = 0;
  std::int64_t lastStart_ = 0;  // of a behaviour, on the battle's clock; 0 before the first run
};
