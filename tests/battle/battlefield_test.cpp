// The battlefield's clock, its waves, its camera, and its end.
#include <gmock/gmock.h>

#include "arena.h"
#include "battle/buff.h"
#include "battle/giant.h"
#include "engine/log.h"
#include "valueobject/yongbing_xin_vo.h"
#include "zarn/log.h"

namespace {

using testing::ElementsAre;

// Plays battles in the simulated world of Arena and reads the outcome from the battlefield's own
// state, its events and the drawn picture. A test first edits `map` and `fight`, because start()
// builds the battle from them, and then moves characters by hand or lets time pass before it
// checks. `field` holds the current battle, while `map` and `fight` stay as they are between
// battles of one test. Tests that play several battles therefore take the old field out of the
// scene and, where records would carry over, make new ones.
struct Field : testing::Test, Arena {
  // A hero and a mercenary against a crowd, all with their AI.
  void crowd() {
    // New records for hero, mercenary and monsters, so that a second crowd in the same test does
    // not begin with the wounds of the first.
    fight.role = heroRecord(1003);
    fight.mercenarys = {std::make_shared<Vo_YongbingXin_Class>(1001, 10, 1)};
    // The list outlives a battle. Without this a second call would bring ten monsters instead of
    // five.
    fight.monster.clear();
    // These records are made directly, because monsterRecord() sets ai_id to 0 and would take
    // their AI away. They stand 80 to the right of the hero's start at 400.
    for (const int kind : {1002, 1003, 1004, 1005, 1007})
      fight.monster.push_back({std::make_shared<Vo_Guaiwu_Class>(kind, 1006), {480, kGround}});
    // The hero gets its AI after start(), since there is no hero before.
    start().chars().AddAI(hero(), 6001);
  }

  float cameraX() const { return field->camera().GetCameraPosition().x; }
};

// Walks the tree from the node down. The pointers are weak so that the list itself keeps no node
// alive and can later show which ones are gone.
void collect(const Node& node, std::vector<std::weak_ptr<const Node>>& all) {
  all.push_back(node.weak_from_this());
  for (const auto& child : node.getChildren()) collect(*child, all);
}

TEST_F(Field, RegeneratesAndSendsWavesEvenWhilePaused) {
  map.monsterenter = {{900, kGround}, {1200, kGround}};
  map.monster = {{1003, 1006}};
  map.region = {800, 1600};
  // start() has set the battle going, so it is halted again here. Regeneration and waves must go
  // on regardless.
  start().SetBattleIsStart(false);
  BattleUnit& unit = *hero().userdata;
  unit.sp = 197;
  unit.hp = 1;
  unit.recover_hp = 7;
  std::vector<int> remaining;
  field->AddListener(this, Event::EVENT_CHARACTER_PRESENT, [&](const MonsterWave& wave) {
    remaining.push_back(wave.remain_present_monster_num);
    // The listener itself hands the wave's monsters to init, as whoever receives this event has to
    // do something with them.
    wave.init(wave.monsters);
  });
  pass(37);
  EXPECT_EQ(unit.sp, 200);
  // From 1 to 50 takes seven gains of 7, which within 37 seconds fits one about every five
  // seconds.
  EXPECT_EQ(unit.hp, 50);
  EXPECT_THAT(remaining, ElementsAre(9, 8, 7, 6, 5, 4, 3, 2, 1, 0));
  // Ten waves, counted down from 9 to 0, with two monsters in a wave, as many as `monsterenter`
  // has points.
  EXPECT_EQ(field->GetRegionMonster().size(), 20);
}

TEST_F(Field, AViewHasNoCharactersAndAnEmptyListBringsNoWave) {
  // There is a point to enter at, but `map.monster` stays empty, so no wave may be announced.
  map.monsterenter = {{900, kGround}};
  map.transport = Point{3000, kGround};
  // Without isSchedule the battlefield is only a view: GetHero() gives null, yet the transport is
  // put in its place.
  fight.isSchedule = false;
  start().AddListener(this, Event::EVENT_CHARACTER_PRESENT, [] { ADD_FAILURE(); });
  pass(4);
  EXPECT_EQ(field->GetHero(), nullptr);
  EXPECT_EQ(field->transport->getPosition().x, 3000);
}

TEST_F(Field, SpawnsOnlyLivingMercenariesAndKeepsBossesApart) {
  for (const int kind : {1001, 1002})
    fight.mercenarys.push_back(std::make_shared<Vo_YongbingXin_Class>(kind, 1, 1));
  // With no hp left, this one must not appear, so the first mercenary found below is 1002.
  fight.mercenarys[0]->hp = 0;
  for (const int kind : {2001, 1003, 2002}) {
    fight.monster.push_back({monsterRecord(kind), {2000, kGround}});
    // 2001 and 2002 become bosses. GetBoss() gives the later of them, and GetMonsters() counts
    // just 1003.
    fight.monster.back().vo->isboss = kind > 2000;
  }
  start();
  field->CreateBgMonster(1003, {});
  field->CreateBgMercenary(1001, {});
  field->CreateMainCharHelper(std::make_shared<Vo_YongbingXin_Class>(1003, 1, 1));
  ASSERT_EQ(field->GetMercenary().size(), 2);
  EXPECT_EQ(field->GetMercenary()[0]->userdata->id, 1002);
  EXPECT_EQ(field->GetBoss()->userdata->id, 2002);
  EXPECT_EQ(field->GetBoss()->facing(), -1);
  EXPECT_EQ(field->GetMonsters().size(), 1);
  std::vector<std::string> names;
  for (const Character* each : field->chars().GetSceneCharacters()) names.push_back(each->getName());
  // Hero, living mercenary and the three monsters come in the order of creation. Of the three
  // calls after start() only one adds a name. Names follow the look and not the id, so two
  // mercenaries share one.
  EXPECT_THAT(names, ElementsAre("hero_1001", "s_soldier_1001", "monster_2001", "monster_1003",
                                 "monster_2002", "s_soldier_1001"));
  // The monsters stand at 2000, far outside the view around the hero at 400.
  EXPECT_EQ(field->chars().GetViewEnemyCampNum(), 0);
}

// A crown needs both the boss flag and an ordinary kind: 1012 gets one as a boss and none
// otherwise, and 2001 gets none although it is a boss.
TEST_F(Field, ABossAmongHisLikeWearsACrown) {
  constexpr Color kMagenta{255, 0, 255};
  const struct {
    int kind;
    bool isBoss, isCrowned;
  } cases[] = {{1012, true, true}, {1012, false, false}, {2001, true, false}};
  for (const auto& [kind, isBoss, isCrowned] : cases) {
    // The earlier battle has to leave the scene, or its crown would be counted in the next
    // picture. In the first round there is none yet.
    if (field) field->removeFromParent();
    start();
    // A plain magenta square takes the place of the crown's picture before the monster is made, so
    // a crown can be found by counting pixels of that colour.
    spriteFrames->add("effect_crown.png",
                      SpriteFrame::of(std::make_shared<Texture>(Image::blank(40, 40, kMagenta))));
    const auto record = monsterRecord(kind);
    record->isboss = isBoss;
    addMonster(600, record);
    pass(0.2);
    const Image picture = screen->picture();
    int crowned = 0;
    for (int x = 0; x < picture.width; ++x)
      for (int y = 0; y < picture.height; ++y) crowned += pixel(picture, x, y) == kMagenta;
    EXPECT_EQ(crowned > 0, isCrowned) << kind;
  }
}

TEST_F(Field, DelayedCallsEndWithTheirCharacterUnlessTheyFinishItOff) {
  start();
  Character& trap = addMonster(900);
  std::string calls;
  // All three calls are due at the same time, and this one comes first. The plain call is then
  // dropped with its character, while the one marked `true` still runs.
  field->chars().AddCharacterDelayFunc(
      trap, [&] { trap.KillMySelf(); }, 0.1);
  field->chars().AddCharacterDelayFunc(
      trap, [&] { calls += "plain"; }, 0.1);
  field->chars().AddCharacterDelayFunc(
      trap, [&] { calls += "last"; }, 0.1, true);
  pass(1);
  EXPECT_EQ(calls, "last");
}

TEST_F(Field, BehavioursEndByArrivalOrByTime) {
  start();
  Character& monster = addMonster(600);
  Behaviour& behaviour = monster.behaviour;
  // Nine seconds are allowed but two must do, so it is the arrival about 20 from the hero that
  // ends the tracking.
  behaviour.Start(BEHAVIOUR_TRACK, &hero(), {.action_t = 9000});
  EXPECT_TRUE(until([&] { return !behaviour.isBusy(); }, 2));
  EXPECT_NEAR(monster.getPosition().x, 420, 5);

  // Running away has no goal and ends after its 1000 milliseconds, some 120 further on. The second
  // after that shows that the monster has come to rest.
  behaviour.Start(BEHAVIOUR_RUNAWAY, &hero(), {.action_t = 1000});
  pass(2);
  EXPECT_NEAR(monster.getPosition().x, 540, 15);
  EXPECT_EQ(monster.getActionState(), kActionStateIdle);

  behaviour.Start(BEHAVIOUR_PATROL, nullptr, {.action_t = 20'000, .range = 50});
  // The condition must stay false for all 15 seconds. 75 is the range of 50 plus room for a start
  // that was only near 540.
  EXPECT_FALSE(until([&] { return std::fabs(monster.getPosition().x - 540) > 75; }, 15));

  // Begun while the patrol still has time left. An attack is done with as soon as it has started,
  // so the behaviour is free again at once despite its 4000 milliseconds.
  behaviour.Start(BEHAVIOUR_ATTACK, &hero(), {.action_t = 4000});
  EXPECT_EQ(monster.getActionState(), kActionStateAttack);
  EXPECT_FALSE(behaviour.isBusy());
}

TEST_F(Field, AFlyerThatTracksComesDownToItsTarget) {
  start();
  // It starts 300 above the ground and 1800 away from the hero. Only the height is checked, which
  // must end between 25 and 115 above the ground.
  Character& bat = field->CreateMonster(monsterRecord(1005), {2200, kGround + 300});
  bat.behaviour.Start(BEHAVIOUR_TRACK, &hero(), {.action_t = 20'000});
  pass(13);
  EXPECT_NEAR(bat.getPosition().y, kGround + 70, 45);
}

TEST_F(Field, TheCameraWalksToAFarAimAndKeepsItsBorders) {
  BattleCamera& camera = start().camera();
  EXPECT_EQ(camera.GetCameraPosition(), (Point{400, kGround + 180}));
  hero().setPosition(500, kGround);
  std::vector<float> left;
  for (int frame = 0; frame < 6; ++frame) {
    frames(1);
    left.push_back(500 - cameraX());
  }
  // The distance still to go after each frame, from 100 at first. The camera walks 20 a frame down
  // to 40, then 10 a frame, and covers the last 20 in one go.
  EXPECT_THAT(left, ElementsAre(80, 60, 40, 30, 20, 0));
  EXPECT_FLOAT_EQ(field->layer().toScreen(hero().getPosition()).x, 400);
  camera.SetLockBorder({.lock_left = 1000, .lock_right = 1600});
  pass(2);
  // The borders are 600 apart, less than the 800 that the screen shows, so both cannot hold. The
  // right one wins: 1600 less half a screen is 1200.
  EXPECT_EQ(cameraX(), 1200);
}

TEST_F(Field, TheCameraShowsNothingBeyondTheBordersOfAFight) {
  start().SetBorder(900, 1900);
  // A camera centred on the hero at 900 would show the map from 500 on, so it has to stop short of
  // the hero at both ends.
  for (const float place : {900, 1900}) {
    hero().setPosition({place, kGround});
    pass(2);
    EXPECT_GE(field->camera().view().x, 900);
    EXPECT_LE(field->camera().view().right(), 1900);
  }
}

TEST_F(Field, CompanionsStandOnlyWhereTheHeroCould) {
  map.halfwall = {{{380, 960}, {380, 0}}};
  map.wall = {{{-100, kGround}, {400, kGround}, {600, kGround + 100}, {3300, kGround + 100}}};
  // The start is squeezed in: the half wall is 16 to the left and the slope begins 4 to the right,
  // so a careless spread of companions lands inside one of them.
  map.startpoint = Point{396, kGround};
  // Forty, so that a wrong place has many chances to show.
  for (int i = 0; i < 40; ++i)
    fight.mercenarys.push_back(std::make_shared<Vo_YongbingXin_Class>(1001, 10, 1));
  start().SetBattleIsStart(false);
  pass(1);
  for (const auto& companion : field->GetMercenary()) {
    EXPECT_GT(companion->getPosition().x, 390) << "in the wall";
    EXPECT_GE(companion->getPosition().y, kGround) << "under the hill";
  }
}

TEST_F(Field, RivalsDoNotStandInTheSamePlace) {
  fight.enemy = heroRecord(1001);
  fight.enemyPosition = map.startpoint;
  // With the AI off neither of the two walks away by itself. The gap has to come from the
  // battlefield, and it must open to the right of the hero.
  start().chars().SetIsRunAI(false);
  pass(1);
  EXPECT_GT(field->GetEnemyArena()->getPosition().x - hero().getPosition().x, 50);
}

TEST_F(Field, TheCameraLogsWhereItIs) {
  start();
  // No frame passes after this, so the log has the hero at 500 while the camera still stands at
  // 400.
  hero().setPosition(500, kGround);
  owner.make<zarn::DebugLog>(zarn::DebugLog::Options{.open = true});
  std::string log;
  const LogSink before = setLogSink([&log](std::string_view line) { log += line; });
  field->camera().VelLogOut();
  // The sink writes into the local `log`, so the earlier one has to be back before the test ends.
  setLogSink(before);
  EXPECT_EQ(log, "[VEL_LOG] camera 400 240 400 500");
}

TEST_F(Field, TheCameraZoomsInTimeButNotBelowItsFloor) {
  BattleCamera& camera = start().camera();
  camera.RunCameraOneAction(1.5, 1);
  pass(0.5);
  // Halfway through a change from 1 to 1.5 that takes one second.
  EXPECT_NEAR(camera.GetScaleCamera(), 1.25, 0.01);
  // This is the floor. The next action aims at 0.7 and must end at 1.5.
  camera.SetMapScale(1.5);
  camera.RunCameraOneAction(0.7F, 0.3);
  pass(1);
  EXPECT_EQ(camera.GetScaleCamera(), 1.5);
  // Centred on the hero at 400, a scale of 1.5 would put the map's origin at -200 on the screen.
  EXPECT_NEAR(field->layer().toScreen({}).x, 0, 0.01) << "the map's left edge stays on the screen's";
}

TEST_F(Field, TheFloorIsTheHighestWallUnderTheFeet) {
  map.wall = {{{0, 100}, {500, 100}, {700, 300}}, {{100, 0}, {110, 250}}};
  map.platform = {{{0, 200}, {500, 200}}};
  const Shadows& shadows = start().shadows();
  // At (200, 300) the platform at 200 does not count, only the wall at 100. At (105, 300) the
  // steep wall would be at 125 but is passed over as well. At (600, 250) the slope is at 200,
  // which leaves 50. Under the slope the result is 0, while beyond the walls or under the flat one
  // the height is measured from 0.
  const std::pair<Point, float> cases[] = {{{200, 300}, 200}, {{105, 300}, 200}, {{600, 250}, 50},
                                           {{650, 150}, 0},   {{900, 80}, 80},   {{200, 40}, 40}};
  for (const auto& [place, height] : cases) {
    // The height is read before any frame passes, so the hero has no time to fall.
    hero().setPosition(place);
    EXPECT_FLOAT_EQ(shadows.GetDistFromWall(hero()), height) << place.x << " " << place.y;
  }
}

TEST_F(Field, AFightReplaysFromItsSeed) {
  const auto play = [this](std::uint64_t seed) {
    // Seeded before the battle is built, so that whatever is drawn while building it repeats too.
    chance->seed(seed);
    crowd();
    std::string log;
    field->AddListener(this, Event::EVENT_CHARACTER_HURT, [&](const HurtReport& hurt) {
      // Time and uniqueId are part of the log, so equal logs also require that clock and ids start
      // over with a new battle.
      log += zarn::format("%d:%d:%d ", field->now(), hurt.target->uniqueId, hurt.damage);
    });
    pass(10);
    field->removeFromParent();
    return log;
  };
  const std::string first = play(7);
  // Two empty logs would be equal as well and prove nothing.
  EXPECT_NE(first, "");
  EXPECT_EQ(play(7), first);
  EXPECT_NE(play(8), first);
}

TEST_F(Field, AListenerMayDoAnythingInsideAContact) {
  // Each deed takes away or changes somebody, or the whole battle, while the contact that reports
  // the hurt is still being worked out.
  const std::function<void(const HurtReport&)> deeds[] = {
      [](const HurtReport& hurt) { hurt.target->KillMySelf(); },
      [](const HurtReport& hurt) { hurt.attacker->BeKill(hurt.target); },
      [](const HurtReport& hurt) { hurt.target->Lock(); },
      [](const HurtReport& hurt) { hurt.attacker->GaintHideCharacter(); },
      [](const HurtReport& hurt) { hurt.target->field().chars().RemoveCharacter(*hurt.attacker); },
      [](const HurtReport& hurt) { hurt.target->removeFromParent(); },
      [this](const HurtReport&) { field->Dispose(); },
      [this](const HurtReport&) { std::exchange(field, nullptr)->removeFromParent(); },
  };
  // An exception that reaches the handler becomes a failure of this test. The handler is global
  // and is put back at the end.
  const auto earlier =
      setErrorHandler([](const char*, const std::exception& error) { ADD_FAILURE() << error.what(); });
  for (const auto& deed : deeds) {
    crowd();
    int contacts = 0;
    field->AddListener(this, Event::EVENT_CHARACTER_HURT, [&](const HurtReport& hurt) {
      // Counted before the deed, which may end the battle that this listener belongs to.
      ++contacts;
      deed(hurt);
    });
    pass(3);
    EXPECT_GT(contacts, 0) << &deed - deeds;
    // Cleared through the scene, because the last deed leaves `field` null.
    scene->removeAllChildren();
  }
  setErrorHandler(earlier);
}

TEST_F(Field, FiftyBattlesLeaveNothingBehind) {
  // Taken before the first battle, as the number to come back to.
  const std::size_t timersBefore = timers->count();
  std::vector<std::weak_ptr<const Node>> nodes;
  map.monsterenter = {{900, kGround}};
  for (int round = 0; round < 50; ++round) {
    // Keeps the previous battle alive while crowd() puts a new one into `field`.
    const auto old = field;
    crowd();  // while the old one still runs
    // Even rounds dispose of the old battle before it is removed, odd ones only remove it. Both
    // ways must let go of everything.
    if (old && round % 2 == 0) old->Dispose();
    if (old) old->removeFromParent();
    // The buff, the giant's change and the joystick are still at work when the next round ends
    // this battle after 0.7 seconds. That is when something could be left behind.
    SetBuff(hero(), nullptr, 1002, 20);
    if (round % 5 == 0) field->giant().Change(1, *field);
    field->newJoystick(*field);
    pass(0.7);
    EXPECT_NEAR(field->GetMonsters()[0]->getPosition().x, 480, 500);
    EXPECT_GE(hero().getPosition().y, kGround - 1);
    collect(*field, nodes);
  }
  std::exchange(field, nullptr)->removeFromParent();
  frames(1);
  // The list also holds the nodes of the last battle, which was released just before.
  EXPECT_EQ(std::ranges::count_if(nodes, [](const auto& node) { return !node.expired(); }), 0);
  EXPECT_EQ(timers->count(), timersBefore);
}

}  // namespace
