/*
 * Turns a TestBattle into FightData, loads the resources for it and replaces the scene with a view
 * that runs the battle and reports on it. The view keeps the settings and its own map, hands the
 * map to the battlefield, and then lives on the events of the field: damage, hits, waves, changes
 * of form and keys. A restart key changes a copy of the settings and goes through openTestBattle()
 * again, so the next battle starts from newly built data and a new view.
 */
#include "harness/testbattle.h"

#include <common.pb.h>
#include <role.pb.h>

#include "battle/battlefield.h"
#include "battle/character.h"
#include "battle/giant.h"
#include "battle/joystick.h"
#include "battle/keycommands.h"
#include "battle/skill/skills.h"
#include "engine/label.h"
#include "engine/sprite.h"
#include "engine/touch.h"
#include "enginewrap/display.h"
#include "modules/zhandou/shared/fightbuilders.h"
#include "proxy/loader.h"
#include "proxy/resourceproxy.h"
#include "proxy/sceneproxy.h"
#include "valueobject/guaiwu_vo.h"
#include "valueobject/yongbing_xin_vo.h"

namespace {

constexpr int kFirstHero = 1001, kHeroes = 4;
constexpr float kFirstMonster = 260, kMonsterGap = 90;                  // from the hero, from each other
constexpr int kFirstBuilding = 6, kBuildingGap = 3, kGroundColumn = 3;  // cells of the fortress grid
constexpr double kSettled = 0.5;                                        // seconds until everybody stands
constexpr float kReach = 130;                                           // of every hero's first attack
constexpr Rect kPlatform{40, 170, 220, 10};                             // from the left end of the ground
constexpr Point kGiantButton{-250, 48};                                 // from the lower right corner

// Treats the ids 1001 to 1004 as a ring. Adding kHeroes keeps the remainder from turning negative
// on a step back: from 1001 by -1, (0 + 4 - 1) % 4 = 3 gives 1004. This holds for heroes from
// kFirstHero on and for steps down to -kHeroes.
int heroAfter(int hero, int steps) { return kFirstHero + (hero - kFirstHero + kHeroes + steps) % kHeroes; }

std::shared_ptr<Vo_Juese_Class> sampleHero(int id, int level) {
  pb::Hero message;
  message.set_id(id);
  message.set_level(level);
  const auto hero = std::make_shared<Vo_Juese_Class>();
  hero->UpdateHero(message);
  // The message carries only an id and a level, so each skill that the hero lists after
  // UpdateHero() gets its entry here.
  for (const int skill : hero->skill_ids) hero->skills[skill] = Vo_Jineng_Class(skill);
  return hero;
}

// Starts from the data of a copy or of the arena and lays the settings over them. The loops that
// set ai_id and hit points run after the additions and over the whole lists, so they also reach
// what the base data brought along.
FightData fightOf(const TestBattle& battle) {
  FightData fight =
      battle.copy ? meta::GetFightData(Vo_Fuben_Class(battle.copy), battle.sub) : meta::GetArenaData();
  fight.isGiant = true;
  fight.role = sampleHero(battle.hero, battle.level);
  if (battle.enemy) fight.enemy = sampleHero(battle.enemy, battle.level);
  for (const int kind : battle.mercenaries)
    fight.mercenarys.push_back(std::make_shared<Vo_YongbingXin_Class>(kind, battle.level, 1));
  for (const auto& mercenary : fight.mercenarys) {
    if (!battle.ai) mercenary->ai_id = 0;
  }
  if (battle.spirit) {
    pb::role::Update::Spirit message;
    message.set_id(battle.spirit);
    message.set_level(1);
    fight.spirit = std::make_shared<Vo_Jingling_Class>();
    fight.spirit->Update(message);
  }
  const MapLayout& map = mapLayout(fight.map.copy_id, fight.map.copy_sub_id);
  // The fight's own position for the hero counts first, then the start of the map, then the
  // origin. With a start at x = 100, the added monsters stand at 360, 450, 540 and so on.
  Point place = fight.rolePosition.value_or(map.startpoint.value_or(Point{})) + Point{kFirstMonster, 0};
  for (const int kind : battle.monsters) {
    fight.monster.push_back({std::make_shared<Vo_Guaiwu_Class>(kind, battle.attributes), place});
    place.x += kMonsterGap;
  }
  int row = kFirstBuilding;
  // Three buildings get 6, 9 and 12 in the same column. A single one is enough to make the fight a
  // plunder; with none, isPlunder keeps the value of the base data.
  for (const int kind : battle.buildings) {
    fight.building.push_back({std::make_shared<Vo_Jianzhu_Class>(kind), row, kGroundColumn});
    fight.isPlunder = true;
    row += kBuildingGap;
  }
  for (const auto& [monster, position] : fight.monster) {
    if (battle.hp > 0) monster->hp = monster->maxhp = battle.hp;
    if (!battle.ai) monster->ai_id = 0;
  }
  return fight;
}

std::string actionOf(const Character& character) {
  if (character.GetIsSkilling()) return "casts skill " + std::to_string(character.GetCurrentSkillId());
  return "does " + character.getMovementID();
}

// The empty camp has to be caught first, because min_element would return the end of the list,
// which must not be dereferenced. The comparison with kReach is strict: an enemy at exactly 130 is
// not within reach.
std::string nearestEnemy(const Character& hero) {
  const auto distance = [&](const Character* enemy) {
    return (enemy->getPosition() - hero.getPosition()).length();
  };
  const auto& enemies = hero.field().chars().GetEnemyCamp(hero.side);
  if (enemies.empty()) return "no enemy";
  const Character* nearest = *std::ranges::min_element(enemies, {}, distance);
  return "enemy " + nearest->getMovementID() + (distance(nearest) < kReach ? " within reach" : "");
}

class TestBattleView : public Node {
 public:
  // The order counts. map_ is a copy, so the platform added for the arena stays in this battle,
  // and it is complete before the field is created with a pointer to it. The listeners are in
  // place before the battle starts, so they miss nothing that the start reports.
  TestBattleView(TestBattle battle, FightData fight)
      : battle_(std::move(battle)), map_(mapLayout(fight.map.copy_id, fight.map.copy_sub_id)) {
    Rect platform = kPlatform;
    if (!battle_.copy) {
      // With the first point of the wall at y = 50, the platform's lower edge rises from 170 to
      // 220. Its upper edge, 10 higher at 230, becomes the segment from x = 40 to 260.
      platform.y += map_.wall.at(0).at(0).y;
      map_.platform.push_back({{platform.x, platform.top()}, {platform.right(), platform.top()}});
    }
    fight.layout = &map_;
    const auto field = Battlefield::Create(fight);
    addChild(field);
    field_ = field;
    if (!battle_.copy) addPlank(platform);
    field->newJoystick(*this);
    addGiantButton();
    status_->setAnchor({0, 1});
    status_->setPosition(8, display::height() - 6);
    addChild(status_);
    listen();
    field->SetBattleIsStart(true);
    if (battle_.opening && field->GetBoss()) field->after(kSettled, [this] { openWith(*field_->GetBoss()); });
    if (battle_.skill) field->after(kSettled, [this] { rehearse(); });
  }

 protected:
  void settle() override {
    const Character& hero = *field_->GetHero();
    // Contact alone would also be true on the ground, so a distance of more than 10 is asked for
    // as well. A hero in the air has no contact and fails the first test.
    const bool onPlatform = hero.GetContactNum() > 0 && field_->shadows().GetDistFromWall(hero) > 10;
    std::string text = zarn::format("%s %s%s  hp %d  sp %d  combo %d", hero.getName(), actionOf(hero),
                                    onPlatform ? " on a platform" : "", hero.GetHp(), hero.userdata->sp,
                                    hero.GetCharacterCombo());
    text += zarn::format("\n%s  air hits %d", nearestEnemy(hero), airHits_);
    status_->setString(text);
  }

 private:
  // The listener is registered before StartAni(), so that it hears the events of the first frames
  // too. It holds a reference to the opening, which belongs to the skills of the field and has to
  // outlive it.
  void openWith(Character& boss) {
    BossOpening& opening = field_->skills().opening();
    field_->AddListener(this, Event::EVENT_OPENING_ANIMATION_FRAME, [&opening](const OpeningFrame& frame) {
      if (frame.eventStr == "enterend") {
        opening.EndAni();
      } else {
        opening.EventHandle(frame.eventStr);
      }
    });
    opening.StartAni(*field_->GetHero(), boss);
  }

  // The mercenaries use the skill if there are any, else the monsters.
  void rehearse() {
    // GetEnemyCamp() takes the side whose opponents are wanted, so `side` is that of the target,
    // not of the casters. Without mercenaries it is SIDE_CHAR_PRO: the monsters cast at the hero.
    // With them it is SIDE_CHAR_CON: the hero's camp casts at the first enemy, and there must be
    // one.
    const CharacterSide side = battle_.mercenaries.empty() ? SIDE_CHAR_PRO : SIDE_CHAR_CON;
    Character* target =
        side == SIDE_CHAR_PRO ? field_->GetHero() : field_->chars().GetEnemyCamp(SIDE_CHAR_PRO).at(0);
    for (Character* caster : field_->chars().GetEnemyCamp(side)) {
      // The hero stands in the same camp as the mercenaries and is passed over, so only his
      // companions cast.
      if (caster != field_->GetHero())
        caster->behaviour.Start(BEHAVIOUR_SKILL, target, {.param = battle_.skill});
    }
  }

  // This is only the picture; the constructor adds the matching segment to map_.
  void addPlank(const Rect& place) {
    const auto plank = ColorLayer::create({90, 60, 35, 255}, place.size());
    plank->setPosition(place.x, place.y);
    field_->layer().addChild(plank, ORDER_LAYER_CHARACTER);
  }

  void addGiantButton() {
    const auto picture = Sprite::create("ui_battle_bianshen.png");
    picture->setName("giant");
    picture->setScale(0.6F);
    // Only the width is added, as the lower corner lies at y = 0: on a screen 960 wide the button
    // stands at 710, 48.
    picture->setPosition(kGiantButton + Point{display::width(), 0});
    addChild(picture);
    const auto touches = TouchLayer::create(0, true);
    touches->onBegan = [this, picture](const Touch& touch) {
      if (picture->contains(touch.place)) changeForm();
      // The answer tells whether the touch hit the picture, so that this layer claims no touch
      // beside it.
      return picture->contains(touch.place);
    };
    addChild(touches);
  }

  // Works as a switch for the button and for EVENT_CHARACTER_CHANGE_TO_GAINT alike: that event
  // also changes a giant back.
  void changeForm() {
    GiantChange& giant = field_->giant();
    if (giant.isGiant()) return giant.BackToHero();
    giant.Change(1, *this);
  }

  void listen() {
    field_->AddListener(this, Event::EVENT_CHARACTER_CHANGE_TO_GAINT, [this] { changeForm(); });
    // The wave brings its own init function; calling it with the unchanged list lets all its
    // monsters in at once.
    field_->AddListener(this, Event::EVENT_CHARACTER_PRESENT,
                        [](const MonsterWave& wave) { wave.init(wave.monsters); });
    field_->AddListener(this, Event::EVENT_CHARACTER_DAMAGE_NUMBER,
                        [this](const DamageNumber& number) { show(number); });
    field_->AddListener(this, Event::EVENT_BATTLE_VIEWER_KEY,
                        [this](const ViewerKey& key) { restart(key.code); });
    field_->AddListener(this, Event::EVENT_CHARACTER_HURT, [this](const HurtReport& hurt) {
      const bool inAir = hurt.attacker->GetContactNum() == 0 && hurt.target->GetContactNum() == 0;
      // Counts hits, not damage. Nothing sets the number back within a view, but a restart makes a
      // new view that begins at 0.
      if (hurt.attacker == field_->GetHero() && inAir) ++airHits_;
    });
  }

  void show(const DamageNumber& number) {
    using namespace action;
    const Color color = number.isMainHero ? Color{255, 90, 80} : Color{255, 230, 120};
    const auto label =
        Label::create(zarn::format("%d", number.damage),
                      {.size = number.isCrit ? 32.0F : 22.0F, .color = color, .edge = Edge::outline});
    label->setPosition(number.position);
    // The steps run one after another: 0.4 seconds rising by 70, 0.2 seconds fading, then removal.
    // Without the last step, invisible labels would pile up in the layer.
    label->runAction(sequence({moveBy(0.4, {0, 70}, Ease::out), fadeOut(0.2), removeSelf()}));
    field_->layer().addChild(label, ORDER_OBJECT_UI);
  }

  // A key that is not handled here returns before openTestBattle(), and the battle goes on.
  // Stepping back without an enemy counts from 1001 and gives 1004. Switching the enemy on picks
  // the hero after the current one, so hero 1004 meets 1001.
  void restart(int code) {
    TestBattle next = battle_;
    if (code == KeyCommands::nextTestHero) {
      next.hero = heroAfter(next.hero, 1);
    } else if (code == KeyCommands::previousTestEnemy) {
      next.enemy = heroAfter(next.enemy ? next.enemy : kFirstHero, -1);
    } else if (code == KeyCommands::toggleTestEnemy) {
      next.enemy = next.enemy ? 0 : heroAfter(next.hero, 1);
    } else if (code != KeyCommands::restartViewer) {
      return;
    }
    openTestBattle(next);
  }

  const TestBattle battle_;
  MapLayout map_;
  // The field is owned as a child of this node; this member only refers to it.
  Weak<Battlefield> field_;
  const std::shared_ptr<Label> status_ = Label::create("", {.size = 18, .edge = Edge::outline});
  int airHits_ = 0;  // of the hero in the air on an enemy in the air
};

}  // namespace

void TestBattle::set(std::string_view setting) {
  // Maps each name to a member, so a further setting with a single number needs just a row here.
  static constexpr std::pair<std::string_view, int TestBattle::*> kNumbers[] = {
      {"hero", &TestBattle::hero},     {"level", &TestBattle::level},           {"copy", &TestBattle::copy},
      {"sub", &TestBattle::sub},       {"attributes", &TestBattle::attributes}, {"hp", &TestBattle::hp},
      {"spirit", &TestBattle::spirit}, {"enemy", &TestBattle::enemy},           {"ai", &TestBattle::ai},
      {"skill", &TestBattle::skill},   {"opening", &TestBattle::opening}};
  const std::string_view name = setting.substr(0, setting.find('='));
  std::vector<int> values;
  // In "monsters=1003,1007" the name ends at 8, where the first value's separator stands, and the
  // comma at 13 leads to the second; stoi stops at the comma by itself. Without a '=' there are no
  // values: that empties a list, but is an error for a number. A value that is no number makes
  // stoi throw.
  for (std::size_t at = name.size(); at < setting.size(); at = setting.find(',', at + 1))
    values.push_back(std::stoi(std::string(setting.substr(at + 1))));

  const auto* number = std::ranges::find(kNumbers, name, [](const auto& one) { return one.first; });
  if (name == "monsters" || name == "mercenaries") {
    (name == "monsters" ? monsters : mercenaries) = values;
  } else if (name == "buildings") {
    buildings = values;
  } else if (number != std::end(kNumbers) && values.size() == 1) {
    this->*number->second = values[0];
  } else {
    throw zarn::Error("a test battle has no setting " + std::string(setting));
  }
}

void openTestBattle(const TestBattle& battle) {
  const FightData fight = fightOf(battle);
  resourceProxy->LoadStart();
  loader::LoadBattlefield(fight.cast());
  loader::LoadJoystick();
  resourceProxy->LoadResourceByModule("zhandou");
  // Both are captured by value, because the callback may run after this function has returned, and
  // restart() passes a local. The view needs the settings again for its own restarts.
  sceneProxy->ReplaceScene({.initScene = [battle, fight] {
    const auto scene = sceneProxy->CreateScene(SCENE_NAME_FIGHT);
    scene->addChild(std::make_shared<TestBattleView>(battle, fight));
    return scene;
  }});
}
