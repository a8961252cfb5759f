/*
 * Keeps the registry of a battle's characters and the timed work attached to them. owned_ holds
 * the shared pointers, while the lists by type, side and camp hold raw pointers to the same
 * objects, so a character that leaves the lists still exists. After CreateCharacter, Classify
 * files it; setVisible then moves it in and out of its camp, and RemoveCharacterFromTable takes it
 * out of everything but owned_. Timed visibility and delayed calls wait as entries with an end
 * time, which checkVisibility and runDelayedCalls compare with the field's clock.
 */
#include "battle/charproxy.h"

#include <algorithm>

#include "battle/ai/airunner.h"
#include "battle/battlefield.h"
#include "battle/character.h"
#include "battle/statue.h"
#include "config/fortress.h"
#include "enginewrap/display.h"

namespace {

void insert(CharProxy::List& list, Character& character) {
  // The pointer check makes a second insertion do nothing, so AddToCamp may be called for one who
  // is already there.
  const auto place = std::ranges::lower_bound(list, character.uniqueId, {}, &Character::uniqueId);
  if (place == list.end() || *place != &character) list.insert(place, &character);
}

int screenOf(const Character& character) {
  // Rounding down, not towards zero, keeps places left of the map apart: at a width of 800, x =
  // 1700 gives 2 and x = -10 gives -1.
  return static_cast<int>(std::floor(character.getPosition().x / display::width()));
}

}  // namespace

Character& CharProxy::CreateCharacter(const std::string& avatar, std::shared_ptr<BattleUnit> unit,
                                      const std::string& create_func) {
  owned_.push_back(create_func == "ShiXiangCharacter"
                       ? std::make_shared<ShiXiangCharacter>(field_, avatar, std::move(unit))
                       : std::make_shared<Character>(field_, avatar, std::move(unit)));
  // Counted after the push, so ids start at 1, and as owned_ never shrinks none is used twice.
  owned_.back()->uniqueId = static_cast<int>(owned_.size());
  return *owned_.back();
}

void CharProxy::Classify(Character& character, CharacterSide side, CharacterType type) {
  character.side = side;
  character.c_type = type;
  insert(all_, character);
  // Type and side index arrays from 1, so neither may be zero.
  insert(types_[type - 1], character);
  if (type == TYPE_CHARACTER_MERCENARY) insert(mercenarys_[side - 1], character);
  if (type != TYPE_CHARACTER_BUILDING || character.userdata->id != ID_STAB) AddToCamp(character);
}

void CharProxy::RemoveCharacterFromTable(Character& character) {
  for (DelayedCall& call : delayed_) {
    // Emptied, not erased, because this may run inside a call that runDelayedCalls has just
    // started.
    if (call.character == &character && !call.isDead) call.func = nullptr;
  }
  std::erase_if(timedVisibility_, [&](const Visibility& one) { return one.character == &character; });
  RemoveFromCamp(character);
  // Side and type must still be those given to Classify, or the pointers stay behind in the old
  // lists.
  std::erase(mercenarys_[character.side - 1], &character);
  std::erase(types_[character.c_type - 1], &character);
  std::erase(all_, &character);
}

void CharProxy::RemoveCharacter(Character& character) {
  RemoveCharacterFromTable(character);
  character.Dispose();
}

void CharProxy::Hide() {
  for (const auto& character : owned_) RemoveCharacter(*character);
  // The removals above spare calls marked isDead; these go too.
  for (DelayedCall& call : delayed_) call.func = nullptr;
  dead_.clear();
  main_ = nullptr;
}

int CharProxy::GetViewEnemyCampNum() const {
  constexpr float kMargin = 8;
  return static_cast<int>(std::ranges::count_if(GetOurCamp(SIDE_CHAR_CON), [](const Character* enemy) {
    const Rect box = enemy->getScreenBox();
    // A box that ends at -8 still counts, one that ends at -9 does not.
    return box.right() >= -kMargin && box.x <= display::width();
  }));
}

void CharProxy::AddToCamp(Character& character) {
  if (character.c_type != TYPE_CHARACTER_SPIRIT && !character.isDisposed())
    insert(camps_[character.side - 1], character);
}

void CharProxy::RemoveFromCamp(Character& character) { std::erase(camps_[character.side - 1], &character); }

void CharProxy::AddAI(Character& character, int script) {
  // A negative script skips the record as well and gives no AI.
  if (script == 0) script = character.userdata->ai_id;
  if (script > 0) character.SetAI(std::make_shared<AiRunner>(character, script));
}

void CharProxy::SetIsRunAI(bool runs) {
  runsAi_ = runs;
  if (!runs && holds_ == 0) idleAll();
}

void CharProxy::HoldAI() {
  // Holds nest: the first one idles everybody, and each needs its own ReleaseAI.
  if (holds_++ == 0) idleAll();
}

void CharProxy::idleAll() {
  for (Character* character : all_) {
    character->behaviour.halt();
    if (character->GetAI()) character->Idle();
  }
}

void CharProxy::disVisible(Character& character, std::optional<double> seconds) {
  setVisible(character, false, seconds);
}

void CharProxy::enVisible(Character& character, std::optional<double> seconds) {
  setVisible(character, true, seconds);
}

void CharProxy::setVisible(Character& character, bool visible, std::optional<double> seconds) {
  // The latest change wins: a lasting hide after a timed one is not undone by the older entry.
  std::erase_if(timedVisibility_, [&](const Visibility& one) { return one.character == &character; });
  if (seconds) timedVisibility_.push_back({&character, field_.inSeconds(*seconds)});
  if (visible) {
    AddToCamp(character);
    character.enVisible();
  } else {
    RemoveFromCamp(character);
    character.disVisible();
  }
}

void CharProxy::checkVisibility() {
  // Walks a copy, since setVisible erases from the list.
  for (const auto& [character, endtime] : std::vector(timedVisibility_)) {
    // Undoing means the opposite of the present state: the cloaked appear, the visible hide.
    // Without seconds the reversal is lasting.
    if (endtime < field_.now()) setVisible(*character, character->isCloaked(), {});
  }
}

CharProxy::List CharProxy::getDisvisibleConCharList(const Character& seeker) const {
  List found;
  std::ranges::copy_if(all_, std::back_inserter(found), [&](const Character* other) {
    return other->isCloaked() && other->side != seeker.side && screenOf(*other) == screenOf(seeker);
  });
  return found;
}

void CharProxy::AddCharacterDelayFunc(Character& character, std::function<void()> func, double seconds,
                                      bool isDead) {
  if (isDead || !character.isDisposed())
    delayed_.push_back({&character, std::move(func), field_.inSeconds(seconds), isDead});
}

// A call may add and drop others, so entries are only emptied here and erased afterwards.
void CharProxy::runDelayedCalls() {
  for (std::size_t i = 0; i < delayed_.size(); ++i) {
    // The function is moved out before it runs, because it may add calls and so reallocate
    // delayed_ under itself. It also cannot run twice.
    if (delayed_[i].func && delayed_[i].run_t < field_.now()) std::exchange(delayed_[i].func, nullptr)();
  }
  std::erase_if(delayed_, [](const DelayedCall& call) { return !call.func; });
}

// The slain fall and vanish even when the battle is stopped.
void CharProxy::updateCharacters(double seconds, bool started) {
  std::erase_if(dead_, [](const Character* dead) { return dead->isRemoved(); });
  updating_ = started ? all_ : List();  // an update may kill and spawn
  updating_.insert(updating_.end(), dead_.begin(), dead_.end());
  for (Character* character : updating_) {
    // Checked again here, as an earlier update in this pass may have removed the node.
    if (!character->isRemoved()) character->update(seconds);
  }
}
