/*
 * Builds the battle HUD: hero panel, mercenary heads, monster and boss bars, exit and giant
 * buttons. The constructor fills it from the `FightData`; after `follow` it listens to hurts and
 * skills, while `tick` reads hit points and energy from the battle thirty times a second, moves
 * the bars and dials and runs the giant countdown. The gauge has two sources: `SetPower` from
 * outside, and the countdown, which shuts `SetPower` out as long as it runs. Both end in
 * `showPower`, which also decides whether the giant button is offered.
 */
#include "modules/zhandou/shared/hpline.h"

#include "battle/battlefield.h"
#include "battle/character.h"
#include "config/color.h"
#include "native/armature.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"

namespace {

constexpr double kTick = 1.0 / 30;  // seconds
constexpr float kMargin = 4, kFriendPitch = 40;
constexpr float kEnemyBarInset = 62;   // from the right edge: room for the exit button
constexpr float kExitReach = 1.5F;     // fingers find the exit button this far beyond its picture
constexpr Point kGiantButton{0, 36};   // from the middle of the lower edge
constexpr Point kShakePrompt{-66, 0};  // from the giant button, in two lines beside it
constexpr const char* kFist = "ui_battle_shake";
constexpr const char* kDialPlaces[] = {"skill01", "skill02", "skill03", "skill04"};

// Empty below one point.
double fullness(double value, double maximum) { return maximum > 0 ? std::trunc(value) / maximum : 1; }

void hang(Node& pane, Point anchor, float x) {
  pane.setAnchorCounts(true);
  pane.setAnchor(anchor);
  pane.setPosition(x, display::height() - kMargin);
}

}  // namespace

void HpLine::load() {
  for (const char* module : {"hpline", "zhandou", "tongyong"}) resourceProxy->LoadResourceByModule(module);
  resourceProxy->LoadPlist("icon/hero_head.plist");
  resourceProxy->LoadCharacterResource(kFist);
}

HpLine::HpLine(const FightData& fight) {
  load();
  setName("hpline");
  // The order matters: the friends line up from the edge of the hero panel, and `showPower` needs
  // the gauge and the giant button.
  addHeroPanel(fight);
  addFriends(fight);
  addEnemyBars(fight);
  addButtons();
  showPower(0);
  runAction(action::forever(action::sequence({action::wait(kTick), action::call([this] { tick(); })})));
}

HpLine::~HpLine() {
  // The battle may be gone before the HUD, or `follow` was not called.
  if (field_) field_->RemoveListener(this);
}

void HpLine::addHeroPanel(const FightData& fight) {
  const Vo_Juese_Class& hero = *fight.role;
  const auto panel = uiManager->CreatePane("zhandou", "fight_xuetiao2");
  hero_ = panel;
  panel->setName("hero");
  hang(*panel, {0, 1}, kMargin);
  addChild(panel);
  showHead(*panel->get<Sprite>("touxiang"), hero.GetCircleAvatarName());
  panel->get<Label>("mingzi1")->setString("");
  panel->get<Label>("shuzi01")->setVisible(false);

  const auto gauge = std::make_shared<PowerGauge>();
  gauge_ = gauge;
  panel->get<Node>("nengliang")->addChild(gauge);

  for (std::size_t slot = 0; slot < std::size(kDialPlaces); ++slot) {
    // The pane's sprites only mark place and width. They are hidden before the check below, so
    // unused slots vanish too.
    const auto place = panel->get<Sprite>(kDialPlaces[slot]);
    place->setVisible(false);
    // Slots count from 0, skill indexes from 1.
    const Vo_Jineng_Class* skill = hero.GetSkillByIndex(static_cast<int>(slot) + 1);
    if (slot >= hero.skill_ids.size()) continue;
    const auto dial = std::make_shared<SkillDial>(hero.skill_ids[slot], skill && skill->enable,
                                                  place->getBoundingBox().width);
    dial->setName("dial" + std::to_string(slot + 1));
    dial->setPosition(place->getPosition());
    panel->addChild(dial);
    dials_[hero.skill_ids[slot]] = dial;
  }

  heroHp_ = {panel->get<LoadingBar>("xuetiao01"), panel->get<LoadingBar>("tuowei"), panel->get<Label>("hp")};
  heroSp_ = {panel->get<LoadingBar>("xuetiao02")};
  SetHeroHP(hero.hp, hero.maxhp);
  SetHeroMP(hero.sp, hero.maxsp);
}

void HpLine::addFriends(const FightData& fight) {
  float x = hero_->getBoundingBox().right();
  for (const auto& mercenary : fight.mercenarys) {
    const auto head = std::make_shared<FriendHead>(mercenary->GetIconHeadName());
    // Each head takes the current `x` and moves it on by 40, so the first starts at the hero
    // panel's right edge.
    hang(*head, {0, 1}, std::exchange(x, x + kFriendPitch));
    addChild(head);
    friends_.emplace_back(head);
    // Same order as `friends_`: `readBattle` pairs the two lists by position.
    mercenarys_.push_back(mercenary);
    head->setName("friend" + std::to_string(friends_.size()));
  }
}

void HpLine::addEnemyBars(const FightData& fight) {
  const auto monster = std::make_shared<MonsterBar>();
  monster_ = monster;
  hang(*monster, {1, 1}, display::width() - kEnemyBarInset);
  addChild(monster);

  const auto bar = uiManager->CreatePane("zhandou", "fight_xuetiao");
  boss_ = bar;
  bar->setName("boss");
  // Shares its place with the monster bar; `ShowBoss` swaps them.
  hang(*bar, {1, 1}, display::width() - kEnemyBarInset);
  bar->setScale(std::min(1.0F, display::fix_x_scale()));
  bar->setVisible(false);
  addChild(bar);
  for (const char* name : {"loading01", "tuowei"}) bar->get<LoadingBar>(name)->SetIndentRight();
  bossHp_ = {bar->get<LoadingBar>("loading01"), bar->get<LoadingBar>("tuowei"), bar->get<Label>("shuzi")};

  // The boss of the fight comes first, then the guard beast; with neither, the bar stands at 0
  // under the default name.
  const BattleUnit* boss = fight.boss ? fight.boss->vo.get() : fight.beast.get();
  const bool isNamed = boss && !boss->name.empty();
  bar->get<Label>("mingzi")->setString(isNamed ? say(boss->name) : say("就算是妖也总得有个名字吧"));
  if (!boss) return SetBossHP(0);
  showHead(*bar->get<Sprite>("boss1001"), fight.boss ? boss->blood_icon : fight.beast->GetIconHeadName());
  // Set first, because `SetBossHP` divides by it.
  bossMaxHp_ = boss->maxhp;
  SetBossHP(boss->hp);
}

void HpLine::addButtons() {
  const auto pause = Sprite::create("ui_battle_stop_up.png");
  const Size picture = pause->getContentSize();
  // A picture 40 wide gets a button 60 wide around the same middle, so it answers 10 further out
  // on each side.
  const auto exit = Button::create({picture.width * kExitReach, picture.height * kExitReach, "btntouming"});
  exit_ = exit;
  exit->setName("exit");
  exit->setStandalone();
  exit->setAnchor({0.5F, 0.5F});
  exit->setPosition(display::width() - kMargin - picture.width / 2,
                    display::height() - kMargin - picture.height / 2);
  // Children are placed from the button's lower left corner, so half the enlarged size is its
  // middle.
  pause->setPosition(picture.width * kExitReach / 2, picture.height * kExitReach / 2);
  exit->addChild(pause, 1);
  addChild(exit);

  const auto holder = Node::create();
  giant_ = holder;
  holder->setPosition(kGiantButton + Point{display::width() / 2, 0});
  const auto fist = uiManager->newStudioAnimation(kFist);
  fist_ = fist;
  holder->addChild(fist);
  const auto giant = Button::create({.skin = "btnbianshen"});
  giant->setName("giant");
  giant->setStandalone();
  giant->setAnchor({0.5F, 0.5F});
  holder->addChild(giant);
  const auto prompt = Label::create(say("摇一摇，变身！"), {.size = 16,
                                                            .color = config_color_yellow4,
                                                            .box = {64, 44},
                                                            .align = Align::right,
                                                            .edge = Edge::outline});
  prompt->setPosition(kShakePrompt);
  holder->addChild(prompt);
  giant->runAction(action::forever(action::sequence({action::scaleTo(0.4, 1.1F), action::scaleTo(0.4, 1)})));
  addChild(holder);
}

void HpLine::follow(const Weak<Battlefield>& field) {
  field_ = field;
  field->AddListener(this, Event::EVENT_CHARACTER_HURT,
                     [this](const HurtReport& hurt) { SetMonsterHp(hurt); });
  field->AddListener(this, Event::EVENT_CHARACTER_SKILL,
                     [this](const CharacterSkill& skill) { SetSkillCD(skill.id, skill.cd); });
  // Shows the battle's values now instead of at the next tick.
  readBattle();
}

void HpLine::readBattle() {
  // Without a hero the bars keep their last values.
  if (const Character* hero = field_->GetHero()) {
    SetHeroHP(hero->userdata->hp, hero->userdata->maxhp);
    SetHeroMP(hero->userdata->sp, hero->userdata->maxsp);
  }
  int position = 0;
  // Read from the records kept since the start, so this does not depend on which mercenaries are
  // still on the field.
  for (const auto& mercenary : mercenarys_)
    SetFriendHP(++position, fullness(mercenary->hp, mercenary->maxhp));
  const Character* boss = field_->GetBoss();
  SetBossHP(boss ? boss->GetHp() : 0);
}

void HpLine::tick() {
  if (field_) readBattle();
  for (HealthBar* bar : {&heroHp_, &bossHp_}) bar->tick(kTick);
  for (const auto& [skill, dial] : dials_) dial->tick();
  if (giantLeft_ <= 0) return;
  // With 10 seconds in all and 7 left the gauge stands at 0.7. The last step is cut to 0, which
  // hides the number and empties the gauge.
  giantLeft_ = std::max(0.0, giantLeft_ - kTick);
  const auto seconds = hero_->get<Label>("shuzi01");
  seconds->setString(wholeNumber(giantLeft_));
  seconds->setVisible(giantLeft_ > 0);
  showPower(giantLeft_ / giantTime_);
}

void HpLine::AddListener(const std::function<void()>& exit, const std::function<void()>& giant) {
  // An empty function leaves its button as it was.
  if (exit) get<Button>("exit")->AddListener(exit);
  if (giant) get<Button>("giant")->AddListener(giant);
}

void HpLine::SetTitle(const std::string& title) { hero_->get<Label>("mingzi1")->setString(title); }

// The bar counts whole points while the text gets the raw value: 57.9 of 100 fills 0.57. A maximum
// of 0 shows a full bar.
void HpLine::SetHeroHP(double hp, double maximum) { heroHp_.show(fullness(hp, maximum), hp); }

void HpLine::SetHeroMP(double sp, double maximum) { heroSp_.show(fullness(sp, maximum), sp); }

void HpLine::SetFriendHP(int position, double fraction) {
  // Positions count from 1; others are ignored.
  if (position >= 1 && position <= std::ssize(friends_)) friends_[position - 1]->show(fraction);
}

void HpLine::SetSkillCD(int skill, double seconds) {
  // Skills without a dial here are ignored.
  if (const auto dial = dials_.find(skill); dial != dials_.end()) dial->second->start(seconds);
}

void HpLine::ShowBoss() {
  boss_->setVisible(true);
  monster_->setVisible(false);
}

void HpLine::SetBossHP(double hp) { bossHp_.show(fullness(hp, bossMaxHp_), hp); }

void HpLine::SetMonsterHp(const HurtReport& hurt) {
  // Once the boss bar is up, hits no longer reach the monster bar.
  if (!boss_->isVisible()) monster_->UpdateTarget(hurt);
}

void HpLine::SetPower(double fraction) {
  if (giantLeft_ <= 0) showPower(fraction);
}

void HpLine::SetPowerEndTime(double seconds) {
  giantTime_ = giantLeft_ = seconds;
  // Hidden until the next tick writes the new number, so an old one does not flash up.
  hero_->get<Label>("shuzi01")->setVisible(false);
}

// Forbidding acts at once; allowing waits for the next `showPower`.
void HpLine::SetShowShake(bool allowed) {
  allowsGiant_ = allowed;
  if (!allowed) giant_->setVisible(false);
}

void HpLine::showPower(double fraction) {
  gauge_->show(fraction);
  const bool isOffered = fraction >= 1 && allowsGiant_;
  // Looks at the visibility before it is set below, so the fist starts once when the button
  // appears, not on each call.
  if (isOffered && !giant_->isVisible()) powerArmature->play(fist_, kFist);
  giant_->setVisible(isOffered);
}
