/*
 * Plays a hero's four skills in an endless loop. perform() looks the skill up in a table by hero
 * and slot, starts the animation with its effect, reports the slot through `shows_` and schedules
 * the next slot after a pause. Nothing plays until the owner calls perform() for the first time.
 */
#include "modules/zhanghao/interface/herostage.h"

#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"

namespace {

constexpr int kSlots = 4;
constexpr double kPause = 3;  // seconds from one skill to the next, to read what it does

// How a skill looks: the hero's animation, and the effect that appears before him.
constexpr struct {
  const char *move, *effect = nullptr;
  Point place{90, 0};  // of the effect
} kSkills[][kSlots] = {
    {{"skill101"}, {"skill102"}, {"skill103"}, {"skill104_2"}},
    {{"skill201", "hero_1002_skill_201"}, {"skill202"}, {"skill203"}, {"skill204_2", "hero_1002_skill_204"}},
    {{"skill301", "hero_1003_skill_301"},
     {"skill302", "hero_1003_skill_302", {0, 0}},
     {"skill303", "hero_1003_skill_303", {100, 70}},
     {"skill304", "hero_1003_skill_304"}},
    {{"skill401"}, {"skill402", "hero_1004_skill_402", {90, 15}}, {"skill403"}, {"skill404_2"}},
};

std::shared_ptr<EffectFigure> newFigure(const std::string& name) {
  // The resource has to be loaded before a figure can be made from it.
  resourceProxy->LoadCharacterResource(name);
  return uiManager->newStudioAnimation(name);
}

}  // namespace

HeroStage::HeroStage(const data::HeroRow& hero, std::function<void(int slot)> shows)
    : hero_(hero.id), shows_(std::move(shows)), figure_(newFigure(hero.avatar)) {
  addChild(figure_);
  figure_->setScale(1.3F);
  // The shrinking from 1.3 to 1 within a tenth of a second makes the jump.
  figure_->runAction(action::scaleTo(0.1, 1));
}

void HeroStage::perform(int slot) {
  // Hero 1003 reads the third row, so the id must lie between 1001 and 1004 and the rows must keep
  // that order.
  const auto& skill = kSkills[hero_ - 1001][slot];
  figure_->playAnimationWithStr(skill.move);
  if (skill.effect) {
    const auto effect = newFigure(skill.effect);
    effect->setPosition(skill.place);
    effect->setScale(0.7F);
    // The weak pointer keeps the effect's own callback from holding it alive.
    powerArmature->setCallBackFunc(effect, [effect = Weak<Node>(effect)] { effect->removeFromParent(); });
    addChild(effect);
  }
  shows_(slot);
  // Drops the wait begun by the skill before. Without this a tap would start a second loop beside
  // the first. Slot 3 is followed by (3 + 1) % 4 = 0.
  stopAllActions();
  runAction(
      action::sequence({action::wait(kPause), action::call([this, slot] { perform((slot + 1) % kSlots); })}));
}
