/*
 * Checks how scripts choose what a character does next: which groups of events apply, with what
 * weights, and how combos, sequences and running behaviours change the choice. The fixture sets a
 * hero and an ogre at a known distance, and a test moves the ogre or changes its health before it
 * asks. Run makes one decision and pass lets time go by, so the tests can tell a count of
 * decisions from a count of seconds. The last tests cover the queries, the heroes' blow at close
 * quarters and the simpler AI.
 */
#include <gmock/gmock.h>

#include "arena.h"
#include "battle/ai/airunner.h"
#include "battle/spare/aiqueries.h"
#include "battle/spare/baseai.h"
#include "zarn/format.h"

namespace {

constexpr int kOgre = 1002;  // its attack range is 120
// The distances in the tests are measured from here.
constexpr float kHeroX = 200;

// A hero, and an ogre who decides by whichever script a test gives it.
struct Ai : testing::Test, Arena {
  Ai() {
    // The start point has to be set before start() puts the hero there. The battle is then held
    // back; the test of the simpler AI, which needs it running, starts it itself.
    map.startpoint = Point{kHeroX, kGround};
    start().SetBattleIsStart(false);
    ogre = &spawn(100);
  }

  Character& spawn(float distance) {
    Character& monster = addMonster(kHeroX + distance, monsterRecord(kOgre, 1000));
    // With 200 sp and 1000 hp, a percentage becomes points by a factor of 2 or 10.
    monster.userdata->maxsp = monster.userdata->sp = 200;
    return monster;
  }

  // A negative distance puts the ogre on the other side of the hero.
  void place(float distance) { ogre->setPosition(kHeroX + distance, ogre->getPosition().y); }

  // "201:5 203:10 | 201:8" for two groups that apply.
  static std::string options(const AiRunner& runner) {
    // A later group without candidates still leaves its bar, as in the row of script 5005, which
    // ends in "|". Without any text the search gives npos, and npos + 1 is 0, so the result is
    // empty.
    std::string text;
    for (const AiGroup* group : runner.applyingGroups()) {
      if (!text.empty()) text += "| ";
      for (const auto& event : runner.candidates(*group))
        text += zarn::format("%d:%d ", event.id, event.weight);
    }
    return text.substr(0, text.find_last_not_of(' ') + 1);
  }

  // What one decision starts, with the time of the one before over.
  std::optional<BehaviourKind> decide(AiRunner& runner) {
    // A behaviour that is still running would hold the runner, so it is cleared first. No value
    // means that the decision started nothing.
    ogre->behaviour.clear();
    runner.Run();
    return ogre->behaviour.GetName();
  }

  Character* ogre = nullptr;
};

TEST_F(Ai, ScriptsOfferTheirEventsAtTheirWeights) {
  const struct {
    int script;
    float distance;
    double hp, sp;  // percent
    const char* options;
  } cases[] = {
      {1001, 800, 100, 100, "201:8 202:10"},
      {1001, 700, 100, 100, "201:5 203:10"},
      {1001, 120, 100, 100, "201:5 204:12 205:8 206:10"},
      {1002, 100, 100, 100, "205:100"},
      {1002, 350, 100, 100, "201:80 203:100 206:80"},
      {1003, 100, 100, 100, "201:50 205:100 206:150"},
      {1004, 300, 100, 100, "201:5 202:10 203:10 205:8"},
      {1005, 100, 100, 100, "201:1 206:4"},
      {1101, 900, 10, 100, "201:40 203:10"},
      {2001, 100, 20, 100, "204:10 205:12 206:15"},
      {2002, 150, 50, 100, "201:100 202:100 203:30 207:100 | 204:100 205:100 206:30 207:100"},
      {2003, 300, 49, 100, "201:100 202:80 203:60 204:100 207:60"},
      {2003, 1200, 100, 100, ""},
      {2004, 100, 19.9, 100, "204:100 205:120 206:150"},
      {2005, 600, 10, 100, "201:80 202:80 207:120 208:150 210:60 211:60"},
      {2007, 601, 100, 100, "210:100"},
      {2008, 99, 50, 100, "201:60 202:80 203:50 204:100 211:80 | 201:60 202:80 207:150 208:80 209:40 211:80"},
      {2008, 301, 20.9, 100, "205:60 206:80 207:150 208:80 210:40"},
      {2009, 201, 20, 100, "205:60 206:80 207:150 208:80 210:80"},
      {2012, 100, 20, 100, "201:60"},
      {2013, 100, 5, 100, "201:60 202:80 203:150 204:80"},
      {2015, 250, 30, 100, "201:60 203:80 209:150 210:80"},
      {2021, 121, 21, 100, ""},
      {2022, 120, 20, 100, "203:14 204:10 205:6 207:10"},
      {2024, 500, 20, 100, "207:3"},
      {2025, 700, 19, 100, "201:8 202:8 203:12 204:15 210:6"},
      {2025, 200, 20, 100, "208:8"},
      {2026, 100, 20, 100, "201:8 202:10 203:10 204:12"},
      {3001, 100, 100, 100, "207:70 208:250 214:100"},
      {3002, 440, 100, 100, "201:100 203:100 202:100 214:100"},
      {3003, 200, 100, 100, "201:100 209:100 213:100"},
      {3003, 801, 100, 100, "206:100"},
      {3009, 60, 100, 100, "201:100 208:100 213:100"},
      {3010, 100, 100, 100, ""},
      {3011, 260, 100, 100, "201:100 210:50 203:100 202:100 209:100 213:150"},
      {20031, 400, 100, 100, "201:100 203:100 202:100 209:100 211:50"},
      {20061, 149, 100, 100, "201:100 207:70 209:80 211:60 212:80 213:80"},
      {4001, 650, 100, 100, "201:1"},
      {4001, 651, 100, 100, ""},
      {5002, 100, 100, 100, "201:100 205:20 207:70 208:250"},
      {5004, 260, 100, 100, "202:100 | 201:100 210:50 203:100 209:100"},
      {5005, 120, 100, 100, "201:250 202:60 204:100 206:100 |"},
      {6001, 500, 100, 30.5, "218:1"},
      {6001, 500, 100, 47, "201:100 209:100 215:100 226:20"},
      {6002, 60, 100, 70, "201:100 213:100 214:100"},
      {6003, 50, 100, 100, "208:100 225:100"},
      {6004, 50, 100, 100, ""},
  };
  // Many rows stand right beside a limit: script 4001 offers 201 at 650 and nothing at 651. Each
  // row gets a new runner, so no combo or sequence carries over.
  for (const auto& [script, distance, hp, sp, expected] : cases) {
    place(distance);
    // 19.9 percent become 199 hp, and 30.5 percent become 61 sp.
    ogre->userdata->hp = 10 * hp;
    ogre->userdata->sp = 2 * sp;
    EXPECT_EQ(options(AiRunner(*ogre, script)), expected) << script << " at " << distance << ", hp " << hp;
  }
}

TEST_F(Ai, ChanceFollowsTheWeights) {
  place(800);
  AiRunner runner(*ogre, 1001);
  int stops = 0;
  for (int i = 0; i < 1800; ++i) stops += decide(runner) == BEHAVIOUR_STOP;
  // At 800 the script offers 201 with 8 and 202 with 10, and the first is the stop: 1800 * 8 / 18
  // = 800. The spread of such a count is about 21, so 60 leaves room for nearly three times that.
  EXPECT_NEAR(stops, 800, 60);
}

TEST_F(Ai, DefaultDurationsDependOnTheForm) {
  const auto time = [](int script, int event) {
    return aiScripts().find(script)->event(event)->params.action_t;
  };
  EXPECT_EQ(time(6003, 211), 4000);
  EXPECT_EQ(time(1001, 206), 1000);
  // Two events of one script differ here, so the default comes from the event and not from the
  // script.
  EXPECT_EQ(time(5004, 204), 400);
  EXPECT_EQ(time(5004, 209), 0);
}

TEST_F(Ai, AComboTakesADecisionForEachEventAndOneMore) {
  // The ogre stands at 100, so this condition fails and event 3 can't start.
  const AiCondition far{
      .property = AiProperty::enemyDistance, .comparison = AiComparison::greater, .value = 500};
  const AiScript script{.events = {{.id = 1, .combo = {2, 3, 4}},
                                   {.id = 2, .behaviour = BEHAVIOUR_RETREAT},
                                   {.id = 3, .behaviour = BEHAVIOUR_STOP, .when = {far}},
                                   {.id = 4, .behaviour = BEHAVIOUR_CALL}},
                        .weight = {{.bound_event = {{1, 1}}}}};
  AiRunner runner(*ogre, script);
  // The first decision only picks the combo. Event 2 retreats, event 3 starts nothing but uses up
  // its turn, and event 4 calls. The fifth decision finds the combo at its end, the sixth picks it
  // anew, and the seventh retreats again.
  const std::optional<BehaviourKind> expected[] = {{}, BEHAVIOUR_RETREAT, {}, BEHAVIOUR_CALL, {},
                                                   {}, BEHAVIOUR_RETREAT};
  // The difference of the addresses is the number of the decision, for the message.
  for (const auto& kind : expected) EXPECT_EQ(decide(runner), kind) << &kind - expected;
}

TEST_F(Ai, TheActionSequenceRepeatsAfterItsFirstPass) {
  const AiScript script{.events = {{.id = 1, .behaviour = BEHAVIOUR_RETREAT},
                                   {.id = 2, .behaviour = BEHAVIOUR_STOP},
                                   {.id = 3, .behaviour = BEHAVIOUR_CALL}},
                        .weight = {{.bound_event = {{AiBound::kSequenceStep, 1}}}},
                        .actions = {2, 3},
                        .action_first = {1}};
  AiRunner runner(*ogre, script);
  // action_first is gone through once, then actions repeats: 1, then 2, 3, 2.
  for (const auto kind : {BEHAVIOUR_RETREAT, BEHAVIOUR_STOP, BEHAVIOUR_CALL, BEHAVIOUR_STOP})
    EXPECT_EQ(decide(runner), kind);
  runner.ResetAction();
  // No time passes between the decisions, so the delay of 1 costs one decision. The one after it
  // begins with action_first again because of the reset.
  runner.SetDelayActive(1);
  EXPECT_EQ(decide(runner), std::nullopt);
  EXPECT_EQ(decide(runner), BEHAVIOUR_RETREAT);
}

TEST_F(Ai, ARunningBehaviourHoldsTheRunner) {
  ogre->behaviour.Start(BEHAVIOUR_CALL, nullptr, {.action_t = 500});
  AiRunner runner(*ogre, 1002);
  // action_t is in milliseconds and pass takes seconds: after 0.4 the call still runs, after 0.6
  // it is over. The ogre stands at 100, where script 1002 offers only event 205, so the attack is
  // certain.
  pass(0.4);
  runner.Run();
  EXPECT_EQ(ogre->behaviour.GetName(), BEHAVIOUR_CALL);
  pass(0.2);
  runner.Run();
  EXPECT_EQ(ogre->behaviour.GetName(), BEHAVIOUR_ATTACK);
}

TEST_F(Ai, TwoConditionsMayBeMetByDifferentEnemiesAndTheLastNamesTheTarget) {
  Character& second = spawn(400);
  spawn(500);
  // The enemies stand at 100, 400 and 500, none of them between 200 and 300. The ogre meets the
  // first condition, and the second one is met by the enemy at 400, who becomes the target.
  const AiRunner runner(*field->GetHero(), 5002);
  const auto events = runner.candidates(*runner.applyingGroups().at(0));
  const auto follow = std::ranges::find(events, 210, &AiRunner::Candidate::id);  // below 300, and above 200
  ASSERT_NE(follow, events.end());
  EXPECT_EQ(follow->target, &second);
}

TEST_F(Ai, TheEnvironmentAnswersForOneCharacter) {
  Character &hero = *field->GetHero(), &far = spawn(400);
  far.userdata->hp = 300;
  const AiQueries ours(hero), theirs(*ogre);
  using enum AiQueries::Measure;
  EXPECT_EQ(ours.getMinHero(perHp), &far);
  // The ogre counts among its own here, with more hp than the other, but the search for the
  // nearest below leaves it out.
  EXPECT_EQ(theirs.getMaxHero(hp, AiQueries::own), ogre);
  EXPECT_EQ(theirs.getMinDistanceHero(AiQueries::own).character, &far);
  EXPECT_EQ(ours.getMaxEnemyDistance(), 400);
  // Asked about one enemy, the distance is the gap between the bodies, so half of each width is
  // taken off; the greatest distance above goes from middle to middle.
  EXPECT_EQ(ours.getMinEnemyDistance(&far),
            400 - (far.userdata->avatarInfo.width + hero.userdata->avatarInfo.width) / 2);
  EXPECT_EQ(ours.getEnemyHeroAmount({.job = TYPE_CHARACTER_MONSTER}), 2);
  EXPECT_EQ(ours.getHeroByJob(TYPE_CHARACTER_BEAST), nullptr);
  EXPECT_EQ(ours.getHeroById(far.uniqueId), &far);
  EXPECT_TRUE(theirs.isFirst() && !AiQueries(far).isFirst());
  // 300 of 1000 hp are 30 percent. The limit itself doesn't count as below, and a query without
  // any property isn't met.
  EXPECT_TRUE(ours.ltProp({.hp = 31}) && !ours.ltProp({.hp = 30}) && !ours.gtProp({}));
  EXPECT_TRUE(ours.isNoHaveEnemyOnBack() && !theirs.isEdge());
  // This puts the ogre at x = 50, behind the hero and near the end of the field.
  place(-150);
  EXPECT_TRUE(!ours.isNoHaveEnemyOnBack() && theirs.isEdge());

  // Without parameters the retreat lasts about a second: it is busy after 0.9 and over after 1.1.
  theirs.command(BEHAVIOUR_RETREAT, nullptr);
  pass(0.9);
  EXPECT_TRUE(ogre->behaviour.isBusy());
  pass(0.2);
  EXPECT_FALSE(ogre->behaviour.isBusy());
}

TEST(ArenaAi, HeroesWhoStartNothingAtCloseQuartersStrikeAfterAWhile) {
  Arena arena;
  arena.fight.enemy = Arena::heroRecord(1004);
  arena.fight.enemyPosition = *arena.map.startpoint + Point{40, 0};
  Battlefield& field = arena.start();
  // The heroes stand 40 apart, and the borders lie 40 beyond each of them.
  field.SetBorder(arena.map.startpoint->x - 40, arena.map.startpoint->x + 80);  // no room to part
  for (Character* hero : {field.GetHero(), field.GetEnemyArena()}) field.chars().AddAI(*hero);
  // The blow is due at about six seconds, so one look comes just before and one just after it.
  Arena::pass(5.9);
  EXPECT_EQ(field.GetHero()->behaviour.GetName(), std::nullopt);
  Arena::pass(0.2);
  EXPECT_EQ(field.GetHero()->behaviour.GetName(), BEHAVIOUR_AUTOATTACK);
  EXPECT_EQ(field.GetEnemyArena()->behaviour.GetName(), BEHAVIOUR_AUTOATTACK);
}

TEST_F(Ai, TheSimplerAiChasesAndStrikesOnceItIsStarted) {
  place(350);
  BaseAi ai;
  // At 350 the hero is within view but out of reach, so the ogre has to walk before it can strike.
  ai.newOneMonsterAI(*ogre, *field->GetHero(), {.viewRange = 600, .attackRange = 80});
  field->SetBattleIsStart(true);
  pass(3);
  // A running battle isn't enough: until startAI is called the ogre stays where it is.
  EXPECT_EQ(ogre->getPosition().x, kHeroX + 350);
  ai.startAI();
  bool struck = false;
  field->AddListener(scene.get(), Event::EVENT_CHARACTER_HURT, [&](const HurtReport&) { struck = true; });
  pass(20);
  EXPECT_TRUE(struck);
}

}  // namespace
