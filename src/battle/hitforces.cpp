/*
 * Turns the two hit force tables into nested maps, from avatar to state to a flat list of numbers,
 * and looks up the x and y speed of a reaction in them. The own rows can be read again and the
 * default rows changed in place, and find sees either at its next call.
 */
#include "battle/hitforces.h"

#include "config/build.h"
#include "data/body.h"

namespace {

constexpr std::pair<const char*, ActionState> kStates[] = {
    {"kActionStateAttack", kActionStateAttack},
    {"kActionStateJumpAttack", kActionStateJumpAttack},
    {"kActionStateSpecialSkill", kActionStateSpecialSkill},
    {"kActionStateSpecialSkill2", kActionStateSpecialSkill2},
    {"kActionStateSpecialSkill3", kActionStateSpecialSkill3},
    {"kActionStateSpecialSkill4", kActionStateSpecialSkill4},
};

HitForces::Rows rowsOf(const data::Table<data::HitForceRow>& table) {
  HitForces::Rows rows;
  for (const auto& avatar : table) {
    for (const auto& [name, state] : kStates) {
      // A state without a row gets no entry, so that pairIn misses it and find goes on to its next
      // source.
      if (const auto* row = avatar.states.find(name)) rows[avatar.id][state] = row->force;
    }
  }
  return rows;
}

// The x and y of a hit type within `rows`, or null.
template <class Rows>
auto* pairIn(Rows& rows, std::string_view avatar, ActionState state, HitType type) {
  using Pair = decltype(rows.begin()->second.begin()->second.data());
  const auto states = rows.find(avatar);
  if (states == rows.end()) return Pair{};
  const auto row = states->second.find(state);
  const auto first = 2 * static_cast<std::size_t>(type);
  // A type takes two numbers, in enum order: hurt is 2, so its pair starts at 4 and needs a list
  // of at least 6. A shorter list counts as a missing row.
  return row == states->second.end() || row->second.size() < first + 2 ? Pair{} : &row->second[first];
}

}  // namespace

HitForces::HitForces()
    : own_(rowsOf(data::character_hit_force())), defaults_(rowsOf(data::default_hit_force())) {
  if (app && app->env == APP_DEVELOP) ResetCharacterHitForce();  // a restart keeps what is being tuned
}

Point HitForces::find(const std::string& avatar, ActionState state, HitType type) const {
  for (const std::string_view name : {std::string_view(avatar), std::string_view("normal")}) {
    for (const Rows* rows : {&own_, &defaults_}) {
      if (const int* pair = pairIn(*rows, name, state, type))
        return {static_cast<float>(pair[0]), static_cast<float>(pair[1])};
    }
  }
  return {};
}

void HitForces::SetHitForce(const std::string& avatar, ActionState state, HitType type, int component,
                            int value) {
  // The change shows in find only while the avatar's own table has no pair for this state and
  // type.
  if (int* pair = pairIn(defaults_, avatar, state, type)) pair[component == 1 ? 0 : 1] = value;
}

void HitForces::ResetCharacterHitForce() { own_ = rowsOf(data::reread_character_hit_force()); }
