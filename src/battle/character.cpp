// What a character is, and what it does every frame.
#include "battle/character.h"

#include "battle/battlefield.h"
#include "battle/buff.h"
#include "battle/follow.h"
#include "battle/inputstates.h"
#include "battle/skill/skillset.h"
#include "config/game.h"
#include "data/fighter.h"
#include "data/monster.h"
#include "engine/random.h"
#include "enginewrap/display.h"
#include "native/physics.h"

namespace {

// Builds a fighter on top of the native node and drives it frame by frame. The constructor picks
// speeds, flight and skill set from the avatar name and hooks up the native callbacks. Each update
// keeps one order: timed abilities, shaking, queued functions, the buff, attack movement and the
// running skill, behaviour, and last the AI. A disposed character gets no further than the buff.
// Moments are kept on the field's clock in milliseconds, while the AI waits and the durations
// passed in are seconds.
constexpr float kHeroWalk = 240, kMonsterWalk = 120, kMonsterRun = 190;  // points a second
constexpr double kScreenCheck = 0.2;                                     // seconds
constexpr int kShakeTime = 350, kShakeReach = 4;                         // milliseconds, points
constexpr int kCloakedOpacity = 130;                                     // on the player's side
constexpr Point kFairyPlace{-40, 120};                                   // from an owner who looks right

// Attacks, skills and being knocked out are not listed, so the AI cannot break into them unless
// behaviour.no_stop() says so.
bool isFreeToDecide(ActionState state) {
  return state == kActionStateIdle || state == kActionStateWalk || state == kActionStateRun ||
         state == kActionStateJumpRise || state == kActionStateJumpFall;
}

// Looks at the horizontal axis alone. With a screen 1000 wide, a box counts as far when it ends
// left of -500 or starts right of 1500.
bool isFarOffScreen(const Node& node) {
  const Rect box = node.getScreenBox();
  return box.right() < -0.5F * display::CONFIG_SCREEN_WIDTH || box.x > 1.5F * display::CONFIG_SCREEN_WIDTH;
}

bool flies(const std::string& avatar) {
  return std::ranges::any_of(data::monster_base(),
                             [&](const data::MonsterRow& row) { return row.canfly && row.avatar == avatar; });
}

}  // namespace

Character::Character(Battlefield& field, const std::string& avatar, std::shared_ptr<BattleUnit> unit)
    : PowerHero(avatar), userdata(std::move(unit)), field_(field), stateEnterFunc_(PreEnter_Module::input) {
  const data::CharacterSpeedRow* moves = data::character_speed().find(avatar);
  if (hasHeroFigure()) {
    setWalkSpeed(kHeroWalk);
    setRunSpeed(GameConfig::hero_sprint_speed);
    abilities.setBase(enableSprint, true);
  } else {
    // A missing row and a walk speed of 0 both fall back to kMonsterWalk.
    setWalkSpeed(moves && moves->walk > 0 ? static_cast<float>(moves->walk) : kMonsterWalk);
    setRunSpeed(kMonsterRun);
  }
  if (flies(avatar)) {
    setIsFlyMode(true);
    abilities.setBase(enableKnockAction, false);
  }
  flipSpriteForVelocity({1, 0});
  SetSkillWithName(avatar);
  setVelFuncPreEnter([this](const News& news) { return hear(news); });
  // The cast is unchecked, so whatever PowerHero the native side reports as hit must be a
  // Character.
  setVelFuncAttack([this](PowerHero& other) {
    return field_.hits().CharacterHitResult(*this, static_cast<Character&>(other));
  });
}

// Defined here because the header only declares SkillSet, and the unique_ptr needs the full type
// to delete it.
Character::~Character() = default;

bool Character::hasHeroFigure() const {
  return std::ranges::any_of(std::array{"hero", "elf_", "sold", "s_so"},
                             [this](const char* start) { return getName().starts_with(start); });
}

// Also switches the AI back on, so a brain given after SetIsRunAI(false) runs.
void Character::SetAI(std::shared_ptr<Brain> brain) {
  ai_ = std::move(brain);
  runsAi_ = true;
}

Point Character::GetMoveNodeSpeed() const {
  const auto& body = getMyPhysicsMoveNode();
  return body ? body->getMoveNodeSpeed() : Point{};
}

void Character::SetMoveNodeSpeed(Point speed) {
  if (const auto& body = getMyPhysicsMoveNode()) body->setMoveNodeSpeed(speed);
}

void Character::MoveNodeWithSpeed(Point speed) {
  if (const auto& body = getMyPhysicsMoveNode()) body->moveNodeWithSpeed(speed);
}

void Character::slide(Point speed, double seconds) {
  if (const auto& body = getMyPhysicsMoveNode()) body->slide(speed, seconds);
}

void Character::standBeside(const Character& other, float by) {
  if (const auto& body = getMyPhysicsMoveNode())
    setPosition(field_.world().walked(*body, other.getPosition(), by));
}

int Character::GetContactNum() const {
  const auto& body = getMyPhysicsMoveNode();
  return body ? body->getContactNum() : 0;
}

void Character::SetLastSpeedY(float speed) {
  if (const auto& body = getMyPhysicsMoveNode()) body->setLastSpeedY(speed);
}

void Character::SetGravityScale(float scale) {
  if (const auto& body = getMyPhysicsMoveNode()) body->setGravityScale(scale);
}

void Character::SetPassPlatform() {
  if (const auto& body = getMyPhysicsMoveNode()) body->removeFilterMas(kPlatformFilterCas);
}

void Character::update(double seconds) {
  abilities.update(field_.now());
  if (isShaking()) shake();
  // The list is emptied before the calls, so a function may queue another without upsetting this
  // loop. One that answers false is put back for the next frame.
  for (auto& func : std::exchange(updateFuncs_, {})) {
    if (!func()) updateFuncs_.push_back(std::move(func));
  }
  if (const auto buff = buff_) buff->update(seconds);  // it may end itself
  if (disposed_) return;

  if (needUpdateState) {
    // Set again each frame for as long as the attack speed lasts, which also holds the vertical
    // speed at 0.
    if (getActionState() == kActionStateAttack && getAttackMoveSpeed() > 0.1F)
      SetMoveNodeSpeed({getAttackMoveSpeed() * facing(), 0});
    if (skill_ && getActionState() >= kActionStateSpecialSkill) skill_->update(*this);
  }
  behaviour.Run();
  if (isFreeToDecide(getActionState()) || behaviour.no_stop()) runAi(seconds);
}

void Character::runAi(double seconds) {
  if (!ai_ || !runsAi_ || !field_.chars().GetIsRunAI()) return;
  aiWait_ -= seconds;
  if (aiWait_ > 0) return;
  nextScreenCheck_ -= seconds;
  // An enemy far off the screen sleeps for 0.1 s plus a random part. nextScreenCheck_ is not reset
  // then, so it is tested again as soon as it wakes. A near one is tested again after about
  // kScreenCheck.
  if (side == SIDE_CHAR_CON && nextScreenCheck_ <= seconds) {
    if (isFarOffScreen(*this)) {
      aiWait_ = (100 + (*chance)(200)) / 1000.0;
      return;
    }
    nextScreenCheck_ = kScreenCheck;
  }
  const auto brain = ai_;  // its decision may dispose the character
  brain->Run();
}

void Character::SetUpdateFunc(std::function<bool()> func) {
  if (func) updateFuncs_.push_back(std::move(func));
}

// The function never answers true, so it stays queued for good; a second call would move the fairy
// twice a frame. Without an owner it stands still.
void Character::StartFairyFollow() {
  SetUpdateFunc([this] {
    if (owner) fairyFollow();
    return false;
  });
}

// With the owner at (500, 100) the goal is (460, 220) when he looks right and (540, 220) when he
// looks left. Being off by (20, 10) adds up to 30 and is tolerated; anything more starts a chase
// on the next frame, which ends exactly on the goal when the step becomes zero.
void Character::fairyFollow() {
  const Point goal = owner->getPosition() + Point{kFairyPlace.x * owner->facing(), kFairyPlace.y};
  const Point way = goal - getPosition();
  if (!catchingUp_) {
    catchingUp_ = std::fabs(way.x) + std::fabs(way.y) > 30;
    return;
  }
  const Point step = stepAfter(way, 30, 10);
  catchingUp_ = step != Point{};
  FlipDirection(catchingUp_ ? way : Point{owner->facing(), 0});
  setPosition(catchingUp_ ? getPosition() + step : goal);
}

void Character::ShakeSelf() { shake_t_ = field_.now() + kShakeTime; }

void Character::shake() {
  // Cleared before the offset is chosen, so the last call puts the armature back at zero.
  if (field_.now() > shake_t_) shake_t_ = 0;
  const auto jitter = [] { return static_cast<float>((*chance)(-kShakeReach, kShakeReach)); };
  setArmaturePosition(isShaking() ? Point{jitter(), jitter()} : Point{});
}

double Character::GetHpScale() const { return userdata->maxhp > 0 ? GetHp() / userdata->maxhp : 0.0001; }

// Each hit extends the time. The count starts over at the first hit after it has run out, and
// until then GetCharacterCombo still gives the old number.
void Character::AddCharacterCombo() {
  if (comboTime_ < field_.now()) comboNum_ = 0;
  comboTime_ = field_.inSeconds(COMBO_ACTIVE_TIME);
  ++comboNum_;
}

void Character::CutAbility(Ability ability, double seconds) {
  abilities.cut(ability, field_.inSeconds(seconds));
}

void Character::Frozen(double seconds) {
  CutAbility(enableAttack, seconds);
  CutAbility(enableSkill, seconds);
}

// Stops input altogether, where Frozen leaves walking and jumping. The speed is cleared once, not
// held at zero.
void Character::Stone(double seconds) {
  CutAbility(enableControl, seconds);
  SetMoveNodeSpeed({});
}

void Character::replaceBuff(std::shared_ptr<Buff> buff) {
  // The old buff is removed before the new one takes effect, so that its clean-up cannot undo what
  // the new one sets.
  if (const auto old = std::exchange(buff_, std::move(buff))) old->Remove();
  if (buff_) buff_->Occur();
}

void Character::disVisible() {
  cloaked_ = true;
  setOpacity(side == SIDE_CHAR_PRO ? kCloakedOpacity : 0);
  setIsFixBody(false);
}

void Character::enVisible() {
  if (!std::exchange(cloaked_, false)) return;
  setOpacity(255);
  setIsFixBody(true);
}
