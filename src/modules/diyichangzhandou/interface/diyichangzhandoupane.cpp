/*
 * Builds the playable scene of one part of the first battle and offers the controller and the boss
 * fight what they need to steer it. load() comes before the constructor, which stacks the field,
 * controls, tips and health display and starts the battle. The checks that go on during play run
 * on the field's timers. hide() ends it all by disposing of the field and removing the pane from
 * its scene.
 */
#include "modules/diyichangzhandou/interface/diyichangzhandoupane.h"

#include <algorithm>

#include "battle/battlefield.h"
#include "battle/character.h"
#include "battle/giant.h"
#include "battle/joystick.h"
#include "config/sounds.h"
#include "config/zorder.h"
#include "modules/diyichangzhandou/interface/tips.h"
#include "modules/juexing/juexing_m.h"
#include "modules/yindao/shared/skillhints.h"
#include "modules/zhandou/shared/damagenumbers.h"
#include "modules/zhandou/shared/encounters.h"
#include "modules/zhandou/shared/gosign.h"
#include "modules/zhandou/shared/lowhealth.h"
#include "native/armature.h"
#include "proxy/loader.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"
#include "util/sound.h"
#include "valueobject/yongbing_xin_vo.h"

namespace {

constexpr float kMapEndMargin = 100;
constexpr double kRegionOpens = 1;  // seconds

constexpr struct {
  int kind;
  float defence;  // aptitude
} kHelpers[] = {{1006, 0.8F}, {1011, 1.2F}};

// They only accompany the hero: the boss has to be defeated by the giant.
std::shared_ptr<Mercenary> newHelper(int kind, float defence) {
  const auto helper = std::make_shared<Vo_YongbingXin_Class>(kind);
  helper->aptitudes.hp = 1.2;
  helper->aptitudes.attack = 0.1;
  helper->aptitudes.defence = defence;
  helper->talents = {9, 10, 11, 12};
  helper->Refresh({});
  // Set after Refresh(), so that these fixed values stand whatever it derives from the aptitudes.
  helper->normal_attack = 50;
  helper->skill_attack = 25;
  return helper;
}

}  // namespace

void FirstBattlePane::load(const FightData& fight) {
  loader::LoadBattlefield(fight.cast());
  loader::LoadJoystick();
  HpLine::load();
  for (const char* module : {"yindao", "talk"}) resourceProxy->LoadResourceByModule(module);
  // The helpers join during the battle, but their resources are loaded with the rest.
  for (const auto& helper : kHelpers) loader::LoadUnit(Vo_YongbingXin_Class(helper.kind));
}

FirstBattlePane::FirstBattlePane(const FightData& fight)
    : field_(Battlefield::Create(fight)), hud_(HpLine::create(fight)) {
  addChild(field_);
  addChild(newLowHealthWarning(*field_));
  addChild(controls_);
  addChild(tips_);
  addChild(hud_, ORDER_OBJECT_UI);
  field_->camera().SetLockBorder({0, field_->GetMapSize().width});
  field_->newJoystick(*controls_);
  controls_->addChild(DamageNumbers::create(field_), ORDER_OBJECT_UI);
  hud_->follow(field_);
  hud_->HideExitBtn();
  hud_->SetTitle(fight.role->nick);
  watchRegion();
  field_->SetBattleIsStart(true);
  sound->playMusic(BACKGROUND_MUSIC_FIGHTING);
}

void FirstBattlePane::hide() {
  field_->Dispose();
  removeFromParent();
}

Character& FirstBattlePane::GetHero() const { return *field_->GetHero(); }

// A map's region shuts the hero in from its first border on, until its monsters are dead.
void FirstBattlePane::watchRegion() {
  const std::vector<float>& borders = field_->GetMapLockTable();
  // A region needs a left and a right border; a map with fewer has none to watch.
  if (borders.size() < 2) return;
  const auto isCleared = [this] {
    // A monster that no longer exists counts as dead, just like one without health.
    const auto lives = [](const Weak<Character>& monster) { return monster && monster->GetHp() > 0; };
    if (std::ranges::any_of(field_->GetRegionMonster(), lives)) return false;
    // Opens the way back to the start of the map as well as onwards.
    field_->after(kRegionOpens, [this] { SetLockScreen(0); });
    return true;
  };
  // The borders are captured by reference, which holds because the table belongs to the field
  // whose timer runs this check.
  field_->every(0, [this, &borders, isCleared] {
    // With borders at 800 and 1600, a hero at 800 is still free, and at 801 he is shut in between
    // them.
    if (GetHero().getPosition().x <= borders[0]) return false;
    SetLockScreen(borders[0], borders[1]);
    HideGoWarning();
    // The search for survivors starts only after the lock, so the region cannot be opened before
    // it was closed.
    field_->every(0, isCleared);
    return true;
  });
}

void FirstBattlePane::setPaused(bool paused) {
  // Monsters and player stop together. The field's timers are not touched here, so steps planned
  // with after() are not held up by this method.
  field_->chars().SetIsRunAI(!paused);
  field_->joystick()->SetPauseInput(paused);
}

Weak<Node> FirstBattlePane::showTip(const BattleTip& tip, const std::function<void()>& closed) {
  const auto shown = newTip(tip);
  tips_->addChild(shown);
  // A tip may have several closing presses that share this callback. It is bound to the life of
  // the tip, so after the first press has removed it, later ones do nothing and closed is not
  // called again.
  const auto close = whileAlive(shown.get(), [node = shown.get(), closed](const Press&) {
    node->removeFromParent();
    if (closed) closed();
  });
  for (const char* press : tip.closers)
    if (press) field_->joystick()->addListener(this, press, close);
  return shown;
}

void FirstBattlePane::removeTips() { tips_->removeAllChildren(); }

void FirstBattlePane::SetLockScreen(float left, std::optional<float> right) {
  // Without a right border the hero may go up to 100 short of the map's end: to 1900 on a map 2000
  // wide.
  field_->SetBorder(left, right.value_or(field_->GetMapSize().width - kMapEndMargin));
}

void FirstBattlePane::ShowTransport() {
  // A part may have no transport, and then there is nothing to mark.
  if (field_->transport) field_->transport->addChild(uiManager->newStudioAnimation("effect_Delivery"));
}

bool FirstBattlePane::IsOnTransport() const { return tryEnterGate(*field_, field_->transport); }

void FirstBattlePane::ShowGoWarning() {
  // Repeated calls must not stack several signs on the controls.
  if (go_) return;
  const auto sign = GoSign::create();
  controls_->addChild(sign);
  go_ = sign;
}

void FirstBattlePane::HideGoWarning() {
  if (go_) go_->removeFromParent();
}

void FirstBattlePane::RefreshGo() {
  if (go_ && field_->transport)
    go_->UpdateArrow(GoSign::wayTo(field_->transport->getPosition(), GetHero().getPosition()));
}

void FirstBattlePane::CreateMainCharHelper() {
  for (const auto& [kind, defence] : kHelpers) field_->CreateMainCharHelper(newHelper(kind, defence));
}

bool FirstBattlePane::HeroChangeToGaint() {
  // A player without an awakening can change too; no star is passed on then.
  const Vo_Juexing_Class* awakening = giantModel->GetVo();
  // The result tells BossFight whether the energy was spent and the tip can go.
  return field_->giant().Change(awakening ? std::optional(awakening->star) : std::nullopt, *controls_);
}

void FirstBattlePane::showGiantSkills() { controls_->addChild(SkillHints::forGiant(), ORDER_OBJECT_UI - 1); }

void FirstBattlePane::ShowFlashLight(Character& fleeing) {
  using namespace action;
  // Starts transparent, waits 4 seconds and darkens for 2.5, so it is black after 6.5. Its order
  // puts it above the health display.
  const auto night = ColorLayer::create({0, 0, 0, 0}, display::size());
  night->runAction(sequence({wait(4), fadeTo(2.5, 255)}));
  addChild(night, ORDER_OBJECT_UI + 1);

  const auto flash = field_->showEffect(fleeing.getPosition(), "effect_shapeshift");
  // The vertical scale is taken because a mirrored character has a negative horizontal one.
  flash->setScale(fleeing.getScaleY());
  flash->playAnimationWithStr("effect_shapeshift_d");
  // The boss stays for 1.5 seconds, blinks for 0.6 and is gone after 2.1, before his last word at
  // 3.
  fleeing.runAction(sequence({wait(1.5), blink(0.6, 4), action::hide()}));
}
