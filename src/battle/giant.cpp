/*
 * Swaps the hero for a stronger giant and later swaps back. Change creates the giant hidden and
 * leaves the rest to the field's timers: the hero vanishes at 1.8 s, the giant becomes the main
 * character at 2.7 s and the AI resumes at 4.3 s. BackToHero carries place, hit points and sp over
 * to the hero and retires the giant. The steps share hero_ and giant_, and a giant_ that is set
 * also blocks a second change.
 */
#include "battle/giant.h"

#include "battle/battlefield.h"
#include "battle/character.h"
#include "battle/inputstates.h"
#include "config/sounds.h"
#include "enginewrap/display.h"
#include "native/armature.h"
#include "util/sound.h"
#include "valueobject/korrin_vo.h"

namespace {

// Seconds from the start of the change.
constexpr double kHeroGoes = 1.8, kGiantComes = 2.7, kSafeUntil = 4, kAiResumes = 4.3, kHeroHeldUntil = 5;

constexpr float kWalkSpeed = 160, kSlamSpeed = 2000;
constexpr float kCloseZoom = 0.7F, kGiantZoom = 1.5F;
constexpr int kQuake = 10;  // a shake preset

// A table value of zero or less counts as not given.
double positiveOr(double value, double otherwise) { return value > 0 ? value : otherwise; }

}  // namespace

std::shared_ptr<BattleUnit> CountGaintVo(const Vo_Juese_Class& hero, std::optional<int> star) {
  const auto giant = std::make_shared<Vo_Korrin_Class>(hero, star.value_or(1));
  const data::GiantRow* stage = star ? data::giant_base().find(*star) : nullptr;
  const data::GiantPar par = stage ? stage->par : data::GiantPar{.crit_base = 0, .hp_par = 0};
  // Without a usable hp_par the giant gets half as much again: 101 hit points become floor(151.5)
  // = 151.
  const double health = positiveOr(par.hp_par, 1.5);
  giant->normal_attack = giant->normal_attack * positiveOr(par.normad_par, 1) + par.normal_base;
  giant->skill_attack = giant->skill_attack * positiveOr(par.skill_par, 1) + par.skill_base;
  giant->hp = std::floor(giant->hp * health);
  giant->maxhp = std::floor(giant->maxhp * health);
  giant->crit += par.crit_base;
  return giant;
}

bool GiantChange::canChange() const {
  const Character* hero = field_.GetHero();
  return !giant_ && hero && hero->canGaint && hero->standsOrWalks();
}

bool GiantChange::Change(std::optional<int> star, Node& screen) {
  if (!canChange()) return false;
  hero_ = field_.GetHero();
  field_.chars().HoldAI();
  // Pairs with the hold above; without it the AI would stay off whatever SetIsRunAI says.
  field_.after(kAiResumes, [this] { field_.chars().ReleaseAI(); });
  HideCharacterForChange();

  // The cast throws if the main character's record is not a Vo_Juese_Class.
  const auto record = CountGaintVo(dynamic_cast<const Vo_Juese_Class&>(*hero_->userdata), star);
  giant_ = &field_.CreateGaint(record, hero_->getPosition());
  // It exists from the start, though unseen, because the effects below need its name.
  giant_->setVisible(false);
  giant_->Unbeatable(kSafeUntil);
  lead(*hero_, *giant_);
  // In front of the giant, who would hide it.
  if (const auto fairy = hero_->fairy.lock()) field_.layer().addChild(fairy, fairy->getZ());

  // The timers capture this object, so it must live until they have run.
  field_.after(kGiantComes, [this] { SetGaintInfo(); });
  ChangeGiantEffect(screen);
  return true;
}

// Characters that followed `before`, such as the fairy, follow `now`.
void GiantChange::lead(const Character& before, Character& now) {
  for (Character* companion : field_.chars().GetSceneCharacters()) {
    if (companion->owner.lock().get() == &before) companion->owner = now.weak();
  }
}

// A poison must not kill the hero who is about to be replaced.
void GiantChange::HideCharacterForChange() {
  hero_->replaceBuff(nullptr);
  hero_->setIsFixBody(false);
  hero_->Unbeatable(kSafeUntil);
  hero_->idle();
  // Lasts beyond the giant's arrival; BackToHero resets it in case the giant ends sooner.
  hero_->CutAbility(enableControl, kHeroHeldUntil);
  field_.after(kHeroGoes, [this] {
    hero_->GaintHideCharacter();
    // The hero can no longer be targeted but stays in the registry, ready for BackToHero to put
    // back into the camp.
    field_.chars().RemoveFromCamp(*hero_);
    field_.camera().SetCameraShake(kQuake);
    field_.camera().RunCameraOneAction(kCloseZoom, 0.3);
  });
}

void GiantChange::ChangeGiantEffect(Node& screen) {
  using namespace action;
  const Point place = hero_->getPosition();
  field_.showEffect(place, "effect_shapeshift")->playAnimationWithStr("effect_shapeshift_d");

  const Size size{10 * display::width(), 10 * display::height()};
  const auto night = ColorLayer::create({0, 0, 0, 0}, size);
  // Ten screens wide and high and centred on the hero, so that its edges stay out of sight while
  // the camera moves and zooms.
  night->setPosition(place - Point{size.width / 2, size.height / 2});
  // Darkest from 1.51 s to 2.41 s, which covers the hero's vanishing at 1.8 s; gone at 4.11 s,
  // after the giant has appeared.
  night->runAction(sequence({wait(0.01), fadeTo(1.5, 200), wait(0.9), fadeTo(1.7, 0), removeSelf()}));
  field_.layer().addChild(night, ORDER_LAYER_FRONT);
  field_.showEffect(place, "effect_shapeshift")->playAnimationWithStr("change");

  const auto portrait = powerArmature->createEffect("Morph");
  portrait->setPosition(display::center());
  portrait->setScale(2 * std::max(1.0F, display::fix_x_scale()));
  portrait->playAnimationWithStr(giant_->getName());
  screen.addChild(portrait, ORDER_LAYER_FRONT);
  powerArmature->setCallBackFunc(portrait, [node = portrait.get()] { node->removeFromParent(); });

  sound->playEffect(SOUND_LIGHTNING);
  for (const auto& [avatar, roar] : SOUND_ROAR_KORRIN_MAP) {
    if (avatar == giant_->getName()) sound->playEffect(roar);
  }
}

void GiantChange::SetGaintInfo() {
  Character& giant = *giant_;
  giant.setVisible(true);
  giant.setStateEnterFunc(PreEnter_Module::GaintInput);
  giant.SetSkillWithName(giant.getName() + "_gaint");
  // Set without a duration, unlike the control that is cut for 1.2 s below.
  for (const Ability ability : {enableAttack, enableJump, enableHurtAction, enableKnockAction})
    giant.abilities.setBase(ability, false);
  giant.isHeroChangeToGaint = true;
  giant.passCopy = hero_->passCopy;
  giant.setType(kChaBossBig);
  giant.setWalkSpeed(kWalkSpeed);
  giant.SetPassPlatform();
  giant.SetMoveNodeSpeed({0, -kSlamSpeed});
  giant.FlipDirection({hero_->facing(), 0});
  giant.SetScale(0.5);
  // Doubles the half size set above, so the giant grows to full size within a second.
  giant.runAction(action::scaleBy(1, 2));
  giant.CutAbility(enableControl, 1.2);

  // BackToHero compares giant_ with the main character, so before this line it does nothing.
  field_.SetMainChar(giant);
  field_.camera().RunCameraOneAction(kGiantZoom, 1);
  field_.Dispatch(Event::EVENT_CHARACTER_GAINT_START_COUNT_TIME);
}

void GiantChange::fall() {
  // Sent before the swap, so listeners still find the giant as main character and isGiant true.
  field_.Dispatch(Event::EVENT_CHARACTER_GAINT_TO_HERO);
  BackToHero();
}

void GiantChange::BackToHero() {
  if (!giant_ || giant_ != field_.GetHero()) return;
  // giant_ is cleared first, so a nested call to BackToHero returns at once.
  Character &giant = *std::exchange(giant_, nullptr), &hero = *hero_;
  hero.RecoverCharacter();
  hero.setIsFixBody(true);
  hero.abilities.reset(enableControl);
  hero.setPosition(giant.getPosition());
  hero.FlipDirection({giant.facing(), 0});
  // Points carry over as they are, not as a share: with a maximum of 800, a giant at 900 leaves
  // the hero 800, and one at 300 leaves 300.
  hero.userdata->hp = std::min(giant.GetHp(), hero.userdata->maxhp);
  hero.userdata->sp = giant.userdata->sp;
  hero.passCopy = giant.passCopy;
  lead(giant, hero);
  field_.chars().AddToCamp(hero);
  retire(giant);

  field_.SetMainChar(hero);
  field_.camera().RunCameraOneAction(1, 1);
  // Comes last, so that the hero is already the main character and back in the camp when its death
  // is handled. The giant's killer can still be read, since retiring removes it from the lists but
  // does not free it.
  if (hero.GetHp() <= 0) hero.BeKill(giant.killer);
}

void GiantChange::retire(Character& giant) {
  // Leaves the registry first, so nobody targets the giant while its body plays out the fall.
  field_.chars().RemoveCharacter(giant);
  field_.shadows().RemoveCharacterShadow(giant);
  giant.idle();
  giant.playAnimationWithStr("die");
  giant.setDestroy();
  giant.setB2BodyActive(false);
  giant.setZ(ORDER_OBJECT_MONSTER - 1);
  // The node goes after 0.9 + 0.3 = 1.2 s, which leaves time for the animation.
  giant.runAction(action::sequence({action::wait(0.9), action::fadeOut(0.3), action::removeSelf()}));
}
