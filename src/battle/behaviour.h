#pragma once

#include <cstdint>
#include <optional>
#include <string_view>

#include "engine/weak.h"

class Character;

enum BehaviourKind {
  BEHAVIOUR_ATTACK,
  BEHAVIOUR_SKILL,
  BEHAVIOUR_ULTIMATESKILL,
  BEHAVIOUR_FOLLOW,
  BEHAVIOUR_TURN,
  BEHAVIOUR_RUNAWAY,
  BEHAVIOUR_STOP,
  BEHAVIOUR_JUMP,
  BEHAVIOUR_WAIT,
  BEHAVIOUR_RETREAT,
  BEHAVIOUR_SPRINT,
  BEHAVIOUR_TRACK,
  BEHAVIOUR_PATROL,
  BEHAVIOUR_GASP,
  BEHAVIOUR_FLASHSHOW,
  BEHAVIOUR_TIMESKILL,
  BEHAVIOUR_AUTOATTACK,
  BEHAVIOUR_MOVE,
  BEHAVIOUR_WALK,
  BEHAVIOUR_CALL,
};

std::optional<BehaviourKind> behaviourNamed(std::string_view name);  // "attack", "ultimateSkill", ...

// A value that is absent is that of the character's previous behaviour, except `range`.
struct BehaviourParams {
  std::optional<int> action_t;   // milliseconds
  std::optional<int> direction;  // of a sprint: 1 towards the target, -1 away from it
  std::optional<int> param;      // the skill's slot
  std::optional<float> range;    // half the width of a patrol; the distance at which tracking gives up
};

// The timed action that an AI decision gives a character: follow the enemy for two seconds, stand still,
// attack again and again. Every character has one, which is reused.
//
//   if (!character.behaviour.isBusy()) character.behaviour.Start(BEHAVIOUR_TRACK, enemy, {.action_t = 2000});
class Behaviour {
 public:
  explicit Behaviour(Character& character) : self_(character) {}

  void Start(BehaviourKind kind, Character* target, const BehaviourParams& params = {});
  void Stop() { stopped_ = true; }  // no longer busy; the next frame ends it
  void Run();                       // one frame
  void halt() { step_ = nullptr; }  // no more steps, but busy until its time is over
  void clear();                     // as if there had never been one

  bool isBusy() const;
  bool no_stop() const;  // it never ends by time, and the AI decides in every action state
  std::optional<BehaviourKind> GetName() const { return kind_; }

 private:
  using Step = void (Behaviour::*)();

  Step begin();
  void follow();
  void track();
  void patrol();
  void wait();
  void castInTime();
  void attackInTime();
  void keepGoing() {}
  void sprint();
  void blinkToOwner();
  void walk(float direction);
  void faceTarget();
  float towardsTarget() const;
  bool beginTurn(double interval);

  Character& self_;
  std::optional<BehaviourKind> kind_;
  Weak<Character> target_;
  Step step_ = nullptr;
  std::int64_t start_t_ = 0, last_action_t_ = 0;
  int action_t_ = 0, direction_ = 0, slot_ = 0;
  std::optional<float> range_;
  bool stopped_ = false;
  float centre_ = 0, goal_ = 0, leg_ = 0;  // of a patrol; `leg_` is its direction, 0 between two legs
};
