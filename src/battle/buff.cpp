/*
 * Puts timed conditions on characters and takes them off again. SetBuff() checks the target, rolls
 * the chance and hands a new Buff to the target's replaceBuff(). Occur() shows the effect and
 * starts the kind, update() counts the time, moves the effect and runs the ticks, and Remove()
 * takes back the effect and the added damage. A type that kKinds does not list just shows its
 * effect until its time is over.
 */
#include "battle/buff.h"

#include <algorithm>

#include "battle/battlefield.h"
#include "battle/character.h"
#include "engine/random.h"
#include "native/armature.h"

namespace {

// Ten frames of 0.1 s add up to 0.9999999999999999; without this margin the tick at 1 s would come
// a frame late.
constexpr double kRounding = 1e-6;     // the rounding error of added frame times and of percentages
constexpr Size kDrawnFor{100, 130};    // the body that the effects fit at their own size
constexpr Point kNumberPlace{0, 120};  // of poison's damage, from the feet

}  // namespace

struct Buff::Kind {
  std::string_view type;
  void (Buff::*begin)();
  void (Buff::*tick)() = nullptr;  // with every tick_interval of the row
};

const Buff::Kind* Buff::kindOf(std::string_view type) {
  static constexpr Kind kKinds[] = {{"bing_dong", &Buff::freeze},        {"xuan_yun", &Buff::stun},
                                    {"kuang_bao", &Buff::enrage},        {"ba_ti", &Buff::standFirm},
                                    {"xu_huan", &Buff::vanish},          {"xian_yin", &Buff::reveal},
                                    {"zhong_du", nullptr, &Buff::poison}};
  const auto* kind = std::ranges::find(kKinds, type, &Kind::type);
  return kind == std::end(kKinds) ? nullptr : kind;
}

void SetBuff(Character& target, Character* father, int buffId, int level) {
  const data::BuffRow* row = data::buff_base().find(buffId);
  if (!row || level < 0 || target.isDisposed() || target.getActionState() == kActionStateDead) return;
  // Without odds there is no roll. Odds of 0.3 let a roll of 30 pass and stop one of 31.
  if (!row->fire_odds.empty() && formula::effect(row->fire_odds, level) + kRounding < (*chance)(100) / 100.0)
    return;
  target.replaceBuff(std::make_shared<Buff>(*row, level, target, father));
}

Buff::Buff(const data::BuffRow& config, int level, Character& target, Character* father)
    : config(config),
      param(formula::buffParam(config.param, level)),
      kind_(kindOf(config.type)),
      target_(target),
      father_(father) {}

void Buff::Occur() {
  if (!config.effect.name.empty()) effect_ = target_.field().showEffect({}, config.effect.name);
  placeEffect();
  if (kind_ && kind_->begin) (this->*kind_->begin)();
}

void Buff::Remove() {
  if (effect_) effect_->removeFromParent();
  // The exchange leaves 0 behind, so a repeated call does not subtract twice, and kinds that add
  // no rage subtract nothing.
  target_.damageAddRatio -= std::exchange(rage_, 0);
}

void Buff::update(double seconds) {
  const double before = currentTime_ + kRounding;
  currentTime_ += seconds;
  const double now = currentTime_ + kRounding;
  // The end is tested before the tick, so a tick that falls on it is dropped: 3 s with an interval
  // of 1 ticks at 1 and 2 only.
  if (now >= param.duration) return target_.replaceBuff(nullptr);
  placeEffect();
  const int interval = config.tick_interval;
  // A tick is due when the frame crosses a multiple of the interval: from 1.98 to 2.01 the floor
  // goes from 1 to 2. A frame that crosses several still ticks once.
  if (kind_ && kind_->tick && interval > 0 && std::floor(before / interval) < std::floor(now / interval))
    (this->*kind_->tick)();
}

void Buff::placeEffect() {
  if (!effect_) return;
  const auto width = static_cast<float>(target_.userdata->avatarInfo.width);
  const auto height = static_cast<float>(target_.userdata->avatarInfo.height);
  const data::BuffEffect& look = config.effect;
  const Point offset{static_cast<float>(look.dx),
                     static_cast<float>(look.dy) + (look.align == "top" ? height : 0)};
  effect_->setScale(width / kDrawnFor.width, height / kDrawnFor.height);
  effect_->setPosition(target_.getPosition() + offset);
}

void Buff::freeze() { target_.Frozen(param.duration); }

void Buff::stun() {
  target_.Frozen(param.duration);
  target_.Stone(param.duration);
  const ActionState state = target_.getActionState();
  // A hurt or knocked out character keeps its action, which idle() would cut short.
  if (state != kActionStateHurt && state != kActionStateKnockedOut && state != kActionStateNone)
    target_.idle();
}

void Buff::enrage() {
  rage_ = param.ratio;
  // Added, not assigned, so that other shares in the ratio survive; rage_ remembers this one for
  // Remove().
  target_.damageAddRatio += rage_;
  standFirm();
}

void Buff::standFirm() {
  for (const Ability ability : {enableKnockAction, enableHurtAction, enableJump, enableWalk, enableFlip})
    target_.CutAbility(ability, param.duration);
}

void Buff::vanish() { target_.field().chars().disVisible(target_, param.duration); }

void Buff::reveal() {
  const auto* building = dynamic_cast<const Vo_Jianzhu_Class*>(target_.userdata.get());
  if (building && (*chance)(100) <= building->GetAntiVisibleRatio()) return;
  target_.field().chars().enVisible(target_, param.duration);
  // Kept in effect_, so update() holds it on the target and Remove() takes it away.
  effect_ = target_.field().showEffect(target_.getPosition(), "effect_invisible");
}

void Buff::poison() {
  if (target_.GetHp() <= 0) return;  // a statue that is still crumbling
  Battlefield& field = target_.field();
  // Rounds up, but not because of a rounding error: 100 times 0.07 comes to 7.000000000000001 and
  // has to cost 7, not 8.
  const double damage = std::ceil(target_.userdata->maxhp * param.ratio - kRounding);
  target_.HurtWithNum(damage);
  field.Dispatch(
      Event::EVENT_CHARACTER_DAMAGE_NUMBER,
      {.damage = damage, .position = target_.getPosition() + kNumberPlace, .isCrit = true, .directionX = 0});
  if (target_.GetHp() <= 0) target_.BeKill(father_);
}
