/*
 * Builds and runs the screen of one sub-copy. The constructor stacks the battlefield, the HUD, the
 * top bar and the loot counter, adds the listeners and then starts the battle. Later calls from
 * outside change its state: StopFight() and reliveHero() belong together around a death, while
 * BattlePause(), showPass() and hide() bring the fight to an end. Each of them stops the countdown
 * and whatever else it needs stopped by itself, so a new part that runs on its own has to be
 * considered in each.
 */
#include "modules/zhandou/interface/battleview.h"

#include "battle/joystick.h"
#include "battle/skill/skills.h"
#include "battle/skill/skillset.h"
#include "config/sounds.h"
#include "enginewrap/userdefault.h"
#include "modules/yindao/shared/skillhints.h"
#include "modules/zhandou/events.h"
#include "modules/zhandou/interface/minimap.h"
#include "modules/zhandou/interface/potionbutton.h"
#include "modules/zhandou/shared/damagenumbers.h"
#include "modules/zhandou/shared/encounters.h"
#include "modules/zhandou/shared/energywarning.h"
#include "modules/zhandou/shared/gosign.h"
#include "modules/zhandou/shared/hpline.h"
#include "modules/zhandou/shared/lowhealth.h"
#include "proxy/loader.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"
#include "ui/toast.h"
#include "util/sound.h"

namespace {

using namespace action;

constexpr int kSkillSlots = 4, kFirstCopyWithoutHints = 1015;
constexpr double kReliveShield = 5, kGhostTime = 4.9, kPassShown = 5;  // seconds
constexpr int kGhostOpacity = 200;
constexpr Color kPassTint{108, 39, 39, 100};

// An empty slot and a skill that is not enabled both count as no skill.
bool hasSkill(const BattleUnit& hero, int slot) {
  const Vo_Jineng_Class* skill = hero.GetSkillByIndex(slot);
  return skill && skill->enable;
}

// Once closed, the panel stays closed in later battles, until the hero has one more skill.
std::shared_ptr<Node> newSkillHints(int skills) {
  static constexpr const char *kStateKey = "guide_jnjieshuo", *kSkillsKey = "hero_skill_number";
  static constexpr int kOpen = 1, kClosed = -1;
  auto hints = SkillHints::forHero(skills);
  // Closed with 3 skills, the panel starts closed again with 3 but not with 4. The old number has
  // to be compared here, before the new one is stored below.
  if (userDefault->GetNumberForKey(kStateKey) == kClosed &&
      skills <= userDefault->GetNumberForKey(kSkillsKey))
    hints->setOut();
  // This is set after setOut(), so closing the panel above does not count as the player's own
  // choice.
  hints->onToggle = [](bool isOut) { userDefault->SetNumberForKey(kStateKey, isOut ? kClosed : kOpen); };
  userDefault->SetNumberForKey(kSkillsKey, skills);
  return hints;
}

std::shared_ptr<Node> newPassBanner() {
  constexpr float kAbove = 85;  // half of the banner and half of a text
  liftToasts(kAbove);
  const auto holder = Node::create();
  holder->setName("passed");
  holder->setPosition(display::width() / 2, display::height() * 0.55F);
  const auto burst = uiManager->newStudioAnimation("ui_effect_1036");
  burst->setScale(2 * std::max(1.0F, display::fix_x_scale()));
  holder->addChild(burst);
  const auto banner = Sprite::create("ui_battle_pass.png");
  banner->setScale(0);
  // The steps add up to 2.98 seconds, so the banner has faded before the holder removes itself and
  // its children after 5.
  banner->runAction(sequence({wait(0.25), scaleTo(0.18, 1.15F), scaleTo(0.1, 1), wait(2.2), fadeOut(0.25)}));
  holder->addChild(banner);
  holder->runAction(sequence({wait(kPassShown), removeSelf()}));
  sound->playEffect(SOUND_STAR);
  return holder;
}

}  // namespace

void BattleView::load(const FightData& fight) {
  loader::LoadBattlefield(fight.cast());
  loader::LoadJoystick();
  HpLine::load();
  for (const char* effect : {"ui_effect_1036", "effect_Delivery"})
    resourceProxy->LoadCharacterResource(effect);
}

// Members are built in the order of their declaration, not of this list. The battlefield has to be
// early there, because the numbers, the loot counter, the giant form and the region take it, and
// the giant form needs the top bar too. isWaveDue_ may start out true, so that the death of a lone
// monster before the first wave does not pass for the last one.
BattleView::BattleView(const FightData& fight)
    : field_(Battlefield::Create(fight)),
      top_(HpLine::create(fight)),
      numbers_(DamageNumbers::create(field_)),
      loot_(std::make_shared<LootCounter>(*field_, fight.map.copy_id)),
      giant_(std::make_shared<GiantForm>(*field_, *top_, fight.copyvo->row->no_change_giant != 0)),
      region_(*field_),
      isRewardCopy_(fight.copyvo->row->copy_type == TYPE_MAP_REWARD),
      isWaveDue_(!fight.enterPoint.empty() && !field_->layout().monster.empty()) {
  setName("battle");
  addChild(field_);
  addChild(newLowHealthWarning(*field_));
  addChild(hud_);
  hud_->addChild(giant_, -1);
  addControls(fight);
  addTop(fight);
  addChild(loot_, ORDER_OBJECT_UI);  // on a narrow screen its cards need the place of the top
  placeResources(fight);
  if (fight.isExistRandomCopy) choose_mystery_monster_();
  listen();
  // The battle starts only after listen(), so that the first wave finds its listener.
  field_->SetBattleIsStart(true);
  sound->playMusic(BACKGROUND_MUSIC_FIGHTING);
}

void BattleView::addControls(const FightData& fight) {
  field_->newJoystick(*hud_)->HideSkillBtn(hasSkill(*fight.role, 1), hasSkill(*fight.role, 2));
  // The potion and the hints share one node, so that clearStage() and showPass() can hide both at
  // once.
  hud_->addChild(aids_);
  aids_->addChild(std::make_shared<PotionButton>(field_, fight.map.copy_id, fight.map.copy_sub_id));
  hud_->addChild(numbers_, ORDER_OBJECT_UI);

  int skills = 0;
  for (int slot = 1; slot <= kSkillSlots; ++slot) skills += hasSkill(*fight.role, slot);
  // Copy 1014 still shows the hints, 1015 no longer does. A hero without any skill gets none.
  if (skills > 0 && fight.map.copy_id < kFirstCopyWithoutHints) aids_->addChild(newSkillHints(skills));
}

void BattleView::addTop(const FightData& fight) {
  const data::CopyRow& copy = *fight.copyvo->row;
  top_->follow(field_);
  top_->AddListener([this] { Dispatch(Event::EVENT_FIGHT_EXIT); }, [this] { giant_->request(); });
  if (copy.chapter_id > 0) top_->SetTitle(say("第%s章 %s", copy.chapter_id, say(copy.name)));
  // On a map with laid-out loot the portal is open from the start, because placeResources() calls
  // ShowTransport(), so the player can leave without this button.
  if (!fight.loot.empty() || !fight.exploreLoot.empty()) top_->HideExitBtn();
  addChild(top_, ORDER_OBJECT_UI);
  addChild(countdown_, ORDER_OBJECT_UI);
  // A map with fight.loot has no minimap, so minimap_ stays null there and has to be tested before
  // use. A map with only exploreLoot does get one.
  if (!fight.loot.empty()) return;
  const auto minimap = std::make_shared<MiniMap>(field_);
  addChild(minimap, ORDER_OBJECT_UI);
  minimap_ = minimap;
}

void BattleView::listen() {
  warnOfEnergy(*field_, MSG_STENGTH_FAILD);
  field_->AddListener(this, Event::EVENT_CHARACTER_PRESENT, [this](const MonsterWave& wave) {
    // Each wave renews the flag. Once none remains, is_last_monster() can be true for a monster
    // that is no boss.
    isWaveDue_ = wave.remain_present_monster_num > 0;
    // The units are loaded before init gets the monsters, which need them to appear.
    for (const PlacedMonster& monster : wave.monsters) loader::LoadUnit(*monster.vo);
    wave.init(wave.monsters);
  });
}

void BattleView::AddSubTip(int sub, int total) {
  const auto tip = Label::create(zarn::format("%d/%d", sub, total), {.size = 24, .edge = Edge::outline});
  tip->setName("subtip");
  // On a narrow screen it has room only above the boss's bar, beside the mercenaries' heads.
  constexpr float kClearOfHeads = 334;
  // At a width of 640 the middle is 320, less than 334, so the tip stands at 334 and 14 below the
  // top edge. At 960 it stands in the middle, at 480, and 30 below.
  const bool isNarrow = display::width() / 2 < kClearOfHeads;
  tip->setPosition(isNarrow ? kClearOfHeads : display::width() / 2, display::height() - (isNarrow ? 14 : 30));
  hud_->addChild(tip, ORDER_OBJECT_UI);
}

void BattleView::holdBoss(bool isRevealed) {
  // A reward copy shows the bar and zooms out without asking whether there is a boss. Elsewhere a
  // copy without a boss changes nothing, and a boss already revealed gets only his bar, without
  // the opening.
  if (isRewardCopy_) {
    top_->ShowBoss();
    return zoomOutForBoss(*field_, 0);
  }
  if (!field_->GetBoss()) return;
  if (isRevealed) return top_->ShowBoss();
  const auto reveal = [this] {
    top_->ShowBoss();
    showGo(false);
    clearStage(true);
  };
  // The second callback gives back what reveal took away. The go sign is not among that: it
  // returns only when showGo(true) is called again.
  revealBossWhenNear(*field_, reveal, [this] { clearStage(false); });
}

// A boss's opening has the screen to itself. It hides the joystick on its own.
void BattleView::clearStage(bool cleared) {
  aids_->setVisible(!cleared);
  giant_->hold(cleared);
}

void BattleView::watchRegion() {
  if (region_.watch([this] { showGo(false); })) showGo(true);
}

void BattleView::showGo(bool shown) {
  // Asking for the state that is already there does nothing. So pointToPortal() can ask again and
  // again without stacking signs, and go_ is not null when the sign is removed.
  if (shown == static_cast<bool>(go_)) return;
  if (!shown) return go_->removeFromParent();
  const auto sign = GoSign::create();
  hud_->addChild(sign);
  go_ = sign;
}

bool BattleView::is_last_monster(const Character& dying) const {
  // The dying monster may still be counted, hence 1 and not 0. While a wave is due, the last one
  // on the field does not count as the last, but a boss does in any case.
  return dying.userdata->isboss || (field_->chars().GetCurrentMonsterNum() <= 1 && !isWaveDue_);
}

void BattleView::StopFight() {
  isHeroDead_ = true;
  field_->SetBattleIsStart(false);
  countdown_->stop();
}

void BattleView::reliveHero() {
  isHeroDead_ = false;
  Character& hero = *field_->GetHero();
  hero.userdata->hp = hero.userdata->maxhp;
  hero.userdata->sp = hero.userdata->maxsp;
  hero.RecoverCharacter();
  // The shield lasts 5 seconds and the faint look 4.9, so the hero looks solid again just before
  // he can be hurt.
  hero.Unbeatable(kReliveShield);
  hero.setOpacity(kGhostOpacity);
  // A death in the middle of a move can leave a fixed body, changed gravity or some speed behind,
  // so all three are reset.
  hero.setIsFixBody(false);
  hero.SetGravityScale(1);
  hero.SetMoveNodeSpeed({});
  field_->showEffect(hero.getPosition(), "effect_resurrection");
  sound->playEffect(SOUND_ADVANCE);
  field_->after(kGhostTime, [&hero] {
    hero.setOpacity(255);
    if (hero.getActionState() != kActionStateNone) hero.setIsFixBody(true);
  });
  // Together with the flag at the top, these two calls undo what StopFight() did.
  field_->SetBattleIsStart(true);
  countdown_->resume();
}

void BattleView::BattlePause() {
  countdown_->stop();
  // clearStage() uses hold(), which it can take back. Here nothing gives the giant form back,
  // since the fight does not go on.
  giant_->forbid();
  field_->chars().SetIsRunAI(false);
  field_->GetHero()->abilities.setBase(enableBeHurt, false);  // shots may still be in flight
  field_->joystick()->SetPauseInput(true);
}

void BattleView::showPass() {
  countdown_->stop();
  giant_->forbid();
  // The AI stops as in BattlePause(), but the player's input is left alone.
  field_->chars().SetIsRunAI(false);
  field_->GetHero()->passCopy = true;
  if (door_) door_->removeFromParent();
  showGo(false);
  loot_->DropLeaveAllLoot();
  top_->HideExitBtn();
  aids_->setVisible(false);

  hud_->addChild(newPassBanner(), -1);
  // The tint lies on the map, centred on the hero, and has to cover the screen wherever the view
  // moves. With a screen 960 wide it is 19200 wide and reaches 9600 to each side of him. Being in
  // the field's layer, it darkens the monsters but not the HUD.
  const Size size{20 * display::width(), 20 * display::height()};
  const auto tint = ColorLayer::create(kPassTint, size);
  tint->setPosition(field_->GetHero()->getPosition() - Point{size.width / 2, size.height / 2});
  field_->layer().addChild(tint, ORDER_OBJECT_MONSTER + 1);
}

void BattleView::allowExit() { top_->ShowExitBtn(); }

void BattleView::passCooldowns(std::int64_t milliseconds) {
  for (int slot = 1; slot <= kSkillSlots; ++slot) {
    SkillEntry* skill = field_->GetHero()->GetSkillInfo(Character::SwitchNumToState(slot));
    // An earlier start makes more of the cooldown count as over: with 3000 milliseconds to pass, a
    // start of 10000 becomes 7000. A slot without a skill gives null and is left out.
    if (skill) skill->begin_t -= milliseconds;
  }
}

void BattleView::hide() {
  // The listeners go first, so that nothing that happens during the rest of the shutdown is still
  // answered.
  RemoveAllListeners();
  countdown_->stop();
  giant_->forbid();
  field_->joystick()->SetPauseInput(true);
  field_->Freeze();
}
