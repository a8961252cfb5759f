#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "battle/abilities.h"
#include "battle/behaviour.h"
#include "battle/kinds.h"
#include "battle/press.h"
#include "native/hero.h"
#include "valueobject/battle_unit.h"

class Battlefield;
class Buff;
class SkillSet;
struct SkillEntry;

// Decides for a character that the player does not steer. It is run once a frame while the AI is switched on,
// the character is free to act and, for an enemy, near the screen.
class Brain {
 public:
  virtual ~Brain() = default;
  virtual void Run() = 0;
};

// A fighter on a battlefield: the native node, which knows how to move, with the rules of the battle. It
// stays in memory as long as its battlefield, so that what it has thrown still counts after its death; its
// weak() turns false when it leaves the screen. getName() is the name of its avatar.
class Character : public PowerHero {
 public:
  Character(Battlefield& field, const std::string& avatar, std::shared_ptr<BattleUnit> unit);
  ~Character() override;

  Battlefield& field() const { return field_; }
  std::shared_ptr<Character> shared() { return std::static_pointer_cast<Character>(shared_from_this()); }
  Weak<Character> weak() { return shared(); }
  float facing() const { return static_cast<float>(getDirectionX()); }
  bool hasHeroFigure() const;  // built like a hero or a soldier, not like a monster

  const std::shared_ptr<BattleUnit> userdata;  // never null
  int uniqueId = 0;
  CharacterSide side = SIDE_CHAR_PRO;
  CharacterType c_type = TYPE_CHARACTER_MONSTER;
  Abilities abilities;
  Behaviour behaviour{*this};
  Weak<Character> owner, fairy;
  Character* killer = nullptr;
  double damageAddRatio = 0, damageAddValue = 0;  // on the damage that it deals
  double damageByMaxHp = 0;                       // a trap takes this share of its target's maxhp instead
  bool canGaint = false, isHeroChangeToGaint = false;
  bool passCopy = false;                // the copy is won: nothing hits it any more
  bool trapDetectiveDiVisible = false;  // its touch reveals the invisible
  bool needUpdateState = true;          // false: no attack moves it, no skill handler runs
  bool block = false;   // its attack has hit somebody, so the frame event "block" stops it for a moment
  int shakeCamera = 0;  // the preset that its hits play, 0 for none

  // Input. Each of these is ignored without the ability for it.
  void stateEnter(const Press& press);
  void Attack(Point direction);
  void Skill(int slot);  // for a hero 1 and 3 are one press, as are 2 and 4: ground or air decides
  void Idle();
  void Walk(Point direction);
  void Run(Point direction) { Walk(direction); }
  void Jump(Point direction);
  void Sprint(Point direction);
  using InputFunc = void (*)(Character&, const Press&);
  void setStateEnterFunc(InputFunc func) { stateEnterFunc_ = func; }

  // Actions, which the input handlers start.
  void AttackAction(Point direction);
  void JumpAttackAction(Point direction);
  void ComboAttack(Point direction);
  void JumpAction(Point direction);
  bool SprintAction(Point direction);
  bool StartSkill(ActionState state);  // checks and pays the skill points
  void Gasp();
  void FlipDirection(Point direction);
  bool standsOrWalks() const;  // or runs

  // Skills. Slots count from 1; 0 and kActionStateNone mean "no skill".
  static int SwitchStateToNum(ActionState state);
  static ActionState SwitchNumToState(int slot);
  int GetCurrentSkillId() const { return SwitchStateToNum(getActionState()); }
  bool GetIsSkilling() const { return GetCurrentSkillId() != 0; }
  void SetSkillWithName(const std::string& name);
  SkillSet* GetSkill() const { return skill_.get(); }  // null without a set
  SkillEntry* GetSkillInfo(ActionState state) const;
  int GetSkillNum() const;
  double GetCDPercent(int slot) const;  // of the cooldown that is left; 0 when the skill is ready
  bool IsSkillEnoughCost(int slot) const;
  bool IsCanSkill(int slot) const;
  void SetSkillTarget(Character* target) { skillTarget_ = target ? target->weak() : nullptr; }
  Character* GetSkillTarget() const { return skillTarget_.lock().get(); }
  void SetTrapDetective(bool armed) { armed_ = armed; }  // an armed trap casts skill 1 at whoever touches it
  bool isArmed() const { return armed_; }

  // AI.
  void SetAI(std::shared_ptr<Brain> brain);
  Brain* GetAI() const { return ai_.get(); }
  void SetIsRunAI(bool runs) { runsAi_ = runs; }

  // The body. Without one these do nothing and answer 0.
  Point GetMoveNodeSpeed() const;
  void SetMoveNodeSpeed(Point speed);
  void MoveNodeWithSpeed(Point speed);      // on top of its speed, for one step
  void slide(Point speed, double seconds);  // the same for a while
  int GetContactNum() const;
  void SetLastSpeedY(float speed);
  void SetGravityScale(float scale);
  void SetPassPlatform();
  void standBeside(const Character& other, float by);  // or as near as a wall lets it come
  void SetScale(float scale) { setScale(std::copysign(scale, getScaleX()), scale); }  // keeps its facing

  // Once a frame, by the battlefield.
  void update(double seconds);
  void SetUpdateFunc(std::function<bool()> func);  // called every frame until it answers true
  void StartFairyFollow();
  void ShakeSelf();  // for 350 ms
  bool isShaking() const { return shake_t_ != 0; }

  // Hits.
  double GetHp() const { return userdata->hp; }
  double GetHpScale() const;
  virtual double HurtWithNum(double damage) { return userdata->hp -= damage; }  // the caller decides on death
  virtual void BeHurt(Point /*place*/) {}
  bool GetIsFloat() const { return getActionState() == kActionStateKnockedOut || getFloatState(); }
  AttackType GetAttackType() const;
  void AddCharacterCombo();
  int GetCharacterCombo() const { return comboNum_; }
  void CutAbility(Ability ability, double seconds);
  void Unbeatable(double seconds) { CutAbility(enableBeHurt, seconds); }
  void Frozen(double seconds);
  void Stone(double seconds);

  // One buff at a time; see SetBuff in buff.h.
  const Buff* currentBuff() const { return buff_.get(); }
  void replaceBuff(std::shared_ptr<Buff> buff);  // null ends it

  // Invisible to the enemy, by a buff or always. It is still drawn, so this is not Node::isVisible. CharProxy
  // switches it.
  bool isCloaked() const { return cloaked_; }
  void disVisible();
  void enVisible();

  // Out of the fight and back.
  void Lock();
  void UnLock();
  void GaintHideCharacter();
  void RecoverCharacter();  // also stands a fallen hero up again

  // Death. The battlefield reports it, and removes all but the main hero.
  enum class Death { vanishes, lies, isThrown, fades };
  void setDeath(Death death) { death_ = death; }
  bool special_dead() const { return death_ == Death::isThrown || death_ == Death::fades; }
  virtual void BeKill(Character* by);
  void KillMySelf();
  void Dispose();  // it stays on the screen, but does nothing more
  bool isDisposed() const { return disposed_; }

 protected:
  virtual void dealFrameEvent(const std::string& name);
  void showInFront(const std::string& effect);
  virtual void CharacterEndAni() {}
  void reportDeath(Character* by);

 private:
  bool hear(const News& news);
  void runAi(double seconds);
  void shake();
  void fairyFollow();
  void beginAction();
  void startMove(Point speed);
  void PlayAttackSound(bool isCombo);
  void takePart(bool takes);
  void vanish();
  void lieDown();
  void flyBack();
  void blinkOut();
  void fadeAway();

  Battlefield& field_;
  InputFunc stateEnterFunc_;
  std::unique_ptr<SkillSet> skill_;
  Weak<Character> skillTarget_;
  std::shared_ptr<Brain> ai_;
  std::shared_ptr<Buff> buff_;
  std::vector<std::function<bool()>> updateFuncs_;
  Death death_ = Death::vanishes;
  double aiWait_ = 0, nextScreenCheck_ = 0.2;  // seconds
  std::int64_t comboTime_ = 0, shake_t_ = 0;
  int comboNum_ = 0;
  bool runsAi_ = true, armed_ = false, cloaked_ = false, catchingUp_ = false, dead_ = false,
       disposed_ = false;
};
