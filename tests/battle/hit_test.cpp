// Hits, buffs and deaths.
#include <gmock/gmock.h>
#include <role.pb.h>

#include "arena.h"
#include "battle/buff.h"
#include "battle/giant.h"
#include "battle/spare/olderbuff.h"
#include "config/fortress.h"
#include "native/flyeffect.h"
#include "valueobject/yongbing_xin_vo.h"

namespace {

using testing::ElementsAre;

// Calls the hit rules directly and checks what they do to hp, action state, speed, camps and
// events. begin() starts the battle and then copies each hurt and death report into `hurts` and
// `deaths`, which the tests read back. strike() lands a blow of the hero without animation or
// distance, so the state right after it is the result of the rules alone. Anything with a duration
// is looked at shortly before and shortly after it should end, which is why many waits come in
// pairs.
struct Hits : testing::Test, Arena {
  void begin() {
    start();
    field->AddListener(this, Event::EVENT_CHARACTER_HURT,
                       [this](const HurtReport& hurt) { hurts.push_back(hurt); });
    field->AddListener(this, Event::EVENT_CHARACTER_DIE,
                       [this](const CharacterDeath& death) { deaths.push_back(death); });
  }

  bool strike(Character& target, ActionState state = kActionStateAttack, bool knocksOut = false) const {
    // The hero's state and its knock-out flag are what the rules read as the kind of blow. Both
    // stay set after the call.
    hero().setActionState(state);
    hero().setIsKnockOut(knocksOut);
    // No reach is checked on this way, so a target at 2000 is struck from 400. The result is false
    // for a target that is not touched.
    return field->hits().CharacterHitResult(hero(), target);
  }

  Character& building(int kind) const {
    const auto& all = field->chars().GetSceneCharacters(TYPE_CHARACTER_BUILDING);
    // The kind must be among the buildings of the fight, because the result of the search is
    // dereferenced as it is.
    return **std::ranges::find(all, kind, [](const Character* one) { return one->userdata->id; });
  }

  std::vector<HurtReport> hurts;
  std::vector<CharacterDeath> deaths;
};

TEST_F(Hits, TheReactionDependsOnAttackAndTarget) {
  // A knock-out blow throws body type 1, only pushes type 2 and does not move type 5. A target in
  // the air is knocked out even by a blow that does not ask for it, and one that lies stays down.
  const struct {
    ActionState attack;
    bool knocksOut;
    ActionState target;
    int kind, bodyType;
    ActionState wanted;
    Point speed;
  } cases[] = {
      {kActionStateAttack, false, kActionStateIdle, 1003, 1, kActionStateHurt, {500, 0}},
      {kActionStateAttack, true, kActionStateIdle, 1003, 1, kActionStateKnockedOut, {70, 980}},
      {kActionStateAttack, false, kActionStateJumpRise, 1003, 1, kActionStateKnockedOut, {50, 700}},
      {kActionStateAttack, true, kActionStateLayDown, 1003, 1, kActionStateLayDown, {}},
      {kActionStateJumpAttack, false, kActionStateKnockedOut, 1003, 1, kActionStateKnockedOut, {20, 525}},
      {kActionStateAttack, true, kActionStateIdle, 1003, 2, kActionStateHurt, {500, 0}},
      {kActionStateAttack, true, kActionStateIdle, 1005, 1, kActionStateHurt, {500, 0}},  // a flyer
      {kActionStateAttack, false, kActionStateIdle, 1003, 3, kActionStateHurt, {}},
      {kActionStateAttack, true, kActionStateIdle, 1003, 5, kActionStateIdle, {}},
  };
  begin();
  for (const auto& test : cases) {
    SCOPED_TRACE(&test - cases);
    const auto record = monsterRecord(test.kind);
    record->type = test.bodyType;
    // One weight for all rows, so that the speeds can be compared.
    record->avatarInfo.weight = 19600;
    Character& target = addMonster(500, record);
    target.setActionState(test.target);
    // The blow counts in all rows, also where the target shows no reaction.
    EXPECT_TRUE(strike(target, test.attack, test.knocksOut));
    EXPECT_EQ(target.getActionState(), test.wanted);
    // Read before any frame passes, while the speed is still exactly what the hit gave.
    EXPECT_EQ(target.GetMoveNodeSpeed(), test.speed);
    EXPECT_EQ(target.GetHp(), record->maxhp - hurts.back().damage);
  }
}

TEST(HitForces, FallBackToTheDefaultsAndThenToNormal) {
  const GameWorld world;
  HitForces forces;
  EXPECT_EQ(forces.find("monster_2008", kActionStateAttack, HitType::hurt), (Point{300, 0}));
  EXPECT_EQ(forces.find("hero_1001", kActionStateSprint, HitType::hurt), Point{});
  EXPECT_EQ(forces.find("hero_1001", kActionStateAttack, HitType::none), Point{});
  // The 2 picks the second coordinate: x stays 150 and y becomes 77. The value survives the reset
  // and then serves a monster without one of its own.
  forces.SetHitForce("normal", kActionStateAttack, HitType::knockOut, 2, 77);
  forces.ResetCharacterHitForce();
  EXPECT_EQ(forces.find("monster_1003", kActionStateAttack, HitType::knockOut), (Point{150, 77}));
}

TEST_F(Hits, SomeTargetsAreNeverTouched) {
  begin();
  // Five ways to be out of reach. A blow must return false and also leave no report, which is
  // checked once for all of them at the end.
  const std::function<void(Character&)> shields[] = {
      [](Character& one) { one.Unbeatable(4); }, [](Character& one) { one.passCopy = true; },
      [](Character& one) { one.Lock(); }, [](Character& one) { one.userdata->hp = 0; },
      [&](Character& one) { field->chars().disVisible(one); }};
  for (const auto& shield : shields) {
    Character& target = addMonster(500);
    shield(target);
    EXPECT_FALSE(strike(target));
  }
  EXPECT_TRUE(hurts.empty());
}

TEST_F(Hits, WhoResistsOnceDoesNotReactForAWhile) {
  begin();
  Character& target = addMonster(900);
  // High enough to resist the first blow. It goes back to 0 before the next, so what follows comes
  // from that one resistance.
  target.userdata->revise = 1000;
  strike(target);
  EXPECT_TRUE(hurts.back().fix_action);
  target.userdata->revise = 0;
  // After 1.4 seconds even a knock-out blow brings no reaction, and after 1.6 a plain one does.
  // The blow in between does not prolong the wait.
  pass(1.4);
  strike(target, kActionStateAttack, true);
  EXPECT_EQ(target.getActionState(), kActionStateIdle);
  pass(0.2);
  strike(target);
  EXPECT_EQ(target.getActionState(), kActionStateHurt);
}

TEST_F(Hits, AResistedShotOfTheSpiritLeavesTheTargetToTheHero) {
  fight.spirit = std::make_shared<Vo_Jingling_Class>();
  pb::role::Update::Spirit message;
  message.set_id(1001);
  fight.spirit->Update(message);
  begin();
  Character& target = addMonster(700);
  // Twenty levels above the hero make the target resist the spirit.
  target.userdata->level = 30;
  ASSERT_TRUE(until([&] { return !hurts.empty(); }));
  EXPECT_EQ(hurts.back().attacker, hero().fairy.lock().get());
  target.userdata->level = hero().userdata->level;
  // Struck right after the spirit's shot. A resistance against the hero would have kept the target
  // from reacting here.
  strike(target);
  EXPECT_EQ(target.getActionState(), kActionStateHurt);
}

TEST_F(Hits, ACutEndsWithTheLastOneAndAComboAfterTwoSeconds) {
  begin();
  Character& target = addMonster(2000);
  hero().Unbeatable(5);
  // The later call counts although it is shorter: at 1.9 seconds the hero can be hurt again, long
  // before the 5 are over.
  hero().Unbeatable(1.5);
  strike(target);
  pass(1.9);
  EXPECT_TRUE(hero().abilities[enableBeHurt]);
  strike(target);
  EXPECT_EQ(hero().GetCharacterCombo(), 2);
  // The blow after 1.9 seconds still adds to the combo, the one after 2.1 starts a new one.
  pass(2.1);
  strike(target);
  EXPECT_EQ(hero().GetCharacterCombo(), 1);
}

TEST_F(Hits, AHeadShotKillsAMonsterButNoBoss) {
  begin();
  hero().userdata->headshot = 100;
  const auto boss = monsterRecord();
  boss->isboss = true;
  strike(addMonster(500, boss));
  EXPECT_FALSE(hurts.back().isHeadShot);
  Character& monster = addMonster(500);
  strike(monster, kActionStateSprint);
  // The whole 100,000 hp of the monster and 9,999 on top.
  EXPECT_EQ(hurts.back().damage, 109'999);
  EXPECT_EQ(hero().getActionState(), kActionStateRoll);
  ASSERT_EQ(deaths.size(), 1);
  EXPECT_EQ(deaths[0].attacker, &hero());
  // The boss is what is left. This number includes bosses, unlike GetMonsters().
  EXPECT_EQ(field->chars().GetCurrentMonsterNum(), 1);
  // A killed monster stays for a while and is removed later.
  EXPECT_TRUE(until([&] { return monster.isRemoved(); }));
}

TEST_F(Hits, AListenerThatKillsAllMonstersKillsEachOnce) {
  begin();
  for (const float x : {900.0F, 1000.0F, 1100.0F}) addMonster(x);
  // Registered under another owner, beside the listener that begin() added for the same event.
  field->AddListener(&deaths, Event::EVENT_CHARACTER_DIE, [this] {
    // Goes through a copy of the list, because killing changes the camp. BeKill also raises this
    // event again from within, and a monster that is already dead must not be reported twice.
    for (Character* monster : CharProxy::List(field->chars().GetCurrentMonsters())) monster->BeKill(&hero());
  });
  field->GetMonsters()[0]->BeKill(&hero());
  EXPECT_EQ(deaths.size(), 3);
}

TEST_F(Hits, PoisonTicksFourTimesAndOutlivesItsSource) {
  begin();
  Character &victim = addMonster(900, monsterRecord(1003, 1000)), &source = addMonster(1500);
  SetBuff(victim, &source, 1002, 20);
  // The source dies before the first tick, and the poison must go on without it.
  source.KillMySelf();
  std::vector<std::pair<int, double>> ticks;
  // 400 frames go well beyond the fourth tick at 240, so a fifth would be seen.
  for (int frame = 1; frame <= 400; ++frame) {
    const double before = victim.GetHp();
    frames(1);
    if (victim.GetHp() != before) ticks.emplace_back(frame, before - victim.GetHp());
  }
  EXPECT_THAT(ticks, ElementsAre(std::pair{60, 20.0}, std::pair{120, 20.0}, std::pair{180, 20.0},
                                 std::pair{240, 20.0}));
  EXPECT_EQ(victim.currentBuff(), nullptr);

  // Less than one tick of 20, so the first one kills. The death is credited to the source, and the
  // buff ends with its bearer.
  victim.userdata->hp = 15;
  SetBuff(victim, &source, 1002, 20);
  pass(1);
  EXPECT_EQ(victim.killer, &source);
  EXPECT_EQ(victim.currentBuff(), nullptr);
}

TEST_F(Hits, ANewBuffEndsTheOldOneButNotItsCuts) {
  begin();
  SetBuff(hero(), nullptr, 1005, 2);
  // The second argument of the buff is 2, which gives a ratio of 0.2.
  EXPECT_DOUBLE_EQ(hero().damageAddRatio, 0.2);
  // Neither this call nor the next may replace the buff in place, which is still 1005 two seconds
  // later.
  SetBuff(hero(), nullptr, 1011, -1);
  SetBuff(hero(), nullptr, 4711, 1);
  pass(2);
  EXPECT_EQ(hero().currentBuff()->config.id, 1005);
  SetBuff(hero(), nullptr, 1011, 1);
  // The new buff takes back what the old one had added.
  EXPECT_EQ(hero().damageAddRatio, 0);
  pass(2.9);
  // False only when both are cut. They come back together between 2.9 and 3.1 seconds.
  EXPECT_FALSE(hero().abilities[enableWalk] || hero().abilities[enableAttack]);
  pass(0.2);
  EXPECT_TRUE(hero().abilities[enableWalk] && hero().abilities[enableAttack]);
}

TEST_F(Hits, TheOlderBuffsAddUp) {
  begin();
  // 100 hp, of which the poison takes eight times its 10 and leaves 20.
  Character& target = addMonster(900, monsterRecord(1003, 100));
  for (const BuffMode mode : {MODE_BUFF_STONE, MODE_BUFF_FROZEN, MODE_BUFF_POSION})
    newBuff(&hero(), target, mode, 10);
  pass(2.9);
  // Stone, frost and poison are on the target at the same time, and both abilities must be cut.
  EXPECT_FALSE(target.abilities[enableControl] || target.abilities[enableSkill]);
  pass(7);
  EXPECT_TRUE(target.abilities[enableControl] && target.abilities[enableSkill]);
  EXPECT_EQ(target.GetHp(), 20);
  // The picture of the buff has to leave the layer as well.
  EXPECT_EQ(field->layer().find("pub_1003"), nullptr);
}

TEST_F(Hits, APhantomIsOutOfItsCampUntilItsTimeIsOverOrItAttacks) {
  begin();
  // A reference, so the camp is seen as it is at each check and not as it was here.
  const auto& camp = field->chars().GetOurCamp(SIDE_CHAR_PRO);
  SetBuff(hero(), nullptr, 1006, 1);
  pass(6.9);
  EXPECT_TRUE(camp.empty());
  // From 6.9 to 7.6 seconds: the phantom ends in between, and the hero is back in its camp.
  pass(0.7);
  EXPECT_THAT(camp, ElementsAre(&hero()));
  for (const auto act : {&Character::Attack, &Character::Jump}) {
    // Gives the action before time to end, so that the hero is free to act again.
    pass(2);
    SetBuff(hero(), nullptr, 1006, 1);
    (hero().*act)({});
    // No frame has passed, so the act itself must end the phantom.
    EXPECT_FALSE(hero().isCloaked());
  }
}

TEST_F(Hits, AStatuePlaysItsStagesInOrderAndThenDies) {
  begin();
  Character& statue = addMonster(1500, monsterRecord(9001, 1000));
  // Defence this high leaves next to nothing of the hero's own damage. The 1049 added below goes
  // past it and takes the hp from 1000 to about -50.
  statue.userdata->normal_defence = statue.userdata->unhurt = 1e9;
  hero().damageAddValue = 1049;
  strike(statue);
  EXPECT_NEAR(statue.GetHp(), -50, 10);
  std::vector<std::string> stages;
  ASSERT_TRUE(until(
      [&] {
        // Only a change of movement is noted, so a stage that lasts many frames appears once.
        if (stages.empty() || stages.back() != statue.getMovementID())
          stages.push_back(statue.getMovementID());
        // The death is reported only after the last stage, although the hp was gone from the first
        // blow.
        return !deaths.empty();
      },
      20));
  EXPECT_THAT(stages, ElementsAre("die_9", "die_8", "die_7", "die_6", "die_5", "die_4", "die_3", "die_2",
                                  "die_1", "die_0"));
  pass(3);
  EXPECT_EQ(deaths.size(), 1);
  EXPECT_EQ(deaths[0].attacker, &hero());
  // Unlike a common monster, the fallen statue stays where it is.
  EXPECT_FALSE(statue.isRemoved());
}

TEST_F(Hits, ABossFallsAndFadesAndAMonsterIsThrownAndGone) {
  begin();
  const auto record = monsterRecord(2003);
  record->isboss = true;
  Character &boss = addMonster(1000, record), &small = addMonster(1400);
  // Weak handles, because both are to be destroyed and the references must not be used after that.
  const auto bossNode = boss.weak(), smallNode = small.weak();
  boss.BeKill(&hero());
  small.BeKill(&hero());
  frames(10);
  EXPECT_GT(small.getPosition().y, kGround + 20);
  // Three seconds after the kill the monster is gone, while the boss lies there in full and only
  // then begins to fade.
  frames(170);
  EXPECT_FALSE(smallNode);
  EXPECT_EQ(boss.getMovementID(), "die");
  EXPECT_EQ(boss.getOpacity(), 255);
  EXPECT_TRUE(until([&] { return !bossNode; }, 1.3));
}

TEST_F(Hits, AFallenHeroStaysDownUntilItIsRevived) {
  begin();
  // Regeneration would show within the six seconds below if it worked on a fallen hero.
  hero().userdata->recover_hp = 50;
  hero().userdata->hp = 0;
  hero().BeKill(nullptr);
  // The second call must not report a second death.
  hero().BeKill(nullptr);
  pass(6);
  EXPECT_EQ(deaths.size(), 1);
  EXPECT_EQ(hero().GetHp(), 0);
  EXPECT_EQ(hero().getMovementID(), "wait");
  // The hp comes back first, then the character gets up. It can attack at once.
  hero().userdata->RestoreHpSp();
  hero().RecoverCharacter();
  hero().Attack({});
  EXPECT_EQ(hero().getActionState(), kActionStateAttack);
}

TEST_F(Hits, PropsHurtByTheirKind) {
  fight.building = {{std::make_shared<Vo_Jianzhu_Class>(ID_BRICK), 20, 2}};
  begin();
  Character& target = addMonster(900);
  const auto prop = PowerFlyEffect::createWithName("effect_thunder");
  prop->setActionState(kActionStateSpecialSkill);
  HitResult& hits = field->hits();
  // Without a father there is nobody to credit, so the hit is refused.
  EXPECT_FALSE(hits.FlyPropHitResult(*prop, {}, target)) << "it has no father";
  prop->setFather(hero().shared());
  // A delayed hurt does nothing yet and returns false.
  EXPECT_FALSE(hits.FlyPropHitResult(*prop, {.delay_hurt_time = 0.1}, target));
  // The hit counts and is reported, but the target does not react. The attack type comes from the
  // state that the prop itself was given.
  EXPECT_TRUE(hits.FlyPropHitResult(*prop, {.canHurt = false}, target));
  EXPECT_EQ(target.getActionState(), kActionStateIdle);
  EXPECT_EQ(hurts.back().attackType, TYPE_ATTACK_SKILL);

  const PropHurt lightning{.magicSkill = PropHurt::Magic{101, 2}};
  hits.FlyPropHitResult(*prop, lightning, target);
  EXPECT_EQ(hurts.back().damage, 3000);
  hits.FlyPropHitResult(*prop, lightning, building(ID_BRICK));
  // The same lightning does twice as much to a building as to the monster.
  EXPECT_EQ(hurts.back().damage, 6000);
  // All these hits together bring the combo of the hero to 1 only.
  EXPECT_EQ(hero().GetCharacterCombo(), 1);
}

TEST_F(Hits, ATrapFiresOnSomebodyWhoStoodOnItBeforeItWasArmed) {
  fight.building = {{std::make_shared<Vo_Jianzhu_Class>(ID_SPRING_TRAP), 10, 2}};
  const float floor = Fortress::basePoint(fight.building[0]).y;
  map.wall = {{{0, floor}, {3200, floor}}};
  begin();
  Character& trap = building(ID_SPRING_TRAP);
  // The hero is on the trap from the start and does not step onto it later, so the trap has to
  // look again once it is armed.
  hero().setPosition(trap.getPosition());
  const auto setOff = [&] { return trap.GetSkillTarget() == &hero(); };
  // The trap is armed a little after four seconds: not before them, but within the next tenth.
  EXPECT_FALSE(until(setOff, 4));
  EXPECT_TRUE(until(setOff, 0.1));
  trap.setActionState(kActionStateSpecialSkill);
  // Thrown back and up without a hurt report, which is why the list stays empty.
  field->hits().SpringHitResult(trap, hero());
  EXPECT_EQ(hero().GetMoveNodeSpeed(), (Point{-300, 800}));
  EXPECT_TRUE(hurts.empty());
}

TEST_F(Hits, StatuesChangeTheDamageOnTheirScreenAlone) {
  const auto eye = std::make_shared<Vo_Jianzhu_Class>(ID_MAGIC_EYE),
             bats = std::make_shared<Vo_Jianzhu_Class>(ID_BATHOLE);
  fight.building = {{eye, 3, 2}, {bats, 9, 5}};
  begin();
  const Fortress& fortress = field->fortress();
  // The eye adds its effect to the 500 that the hero takes, and the bats take theirs off the 500
  // meant for the eye. At 2000 no statue is on the screen, and the 500 stays as it is.
  EXPECT_EQ(fortress.statue_hurt_callback(false, hero(), 500), 500 + eye->attr->statue_effect);
  EXPECT_EQ(fortress.statue_hurt_callback(true, building(ID_MAGIC_EYE), 500),
            500 - bats->attr->statue_effect);
  EXPECT_EQ(fortress.statue_hurt_callback(true, addMonster(2000), 500), 500);
}

TEST_F(Hits, TheGiantStandsInAndHandsBackWhatIsLeft) {
  begin();
  Character& human = hero();
  const double full = human.userdata->maxhp;
  human.setActionState(kActionStateRun);
  ASSERT_TRUE(field->giant().Change(0, *scene));
  // A change that is under way cannot be started again.
  EXPECT_FALSE(field->giant().Change(0, *scene));
  pass(2.6);
  // At 2.6 seconds the human is already hidden and the AI stands still, but hero() is still the
  // human. Two seconds later hero() is the giant.
  EXPECT_EQ(&hero(), &human);
  EXPECT_FALSE(human.isVisible() || field->chars().GetIsRunAI());
  pass(2);
  // Half as much hp again, rounded down: 1001 would give 1501.
  EXPECT_EQ(hero().GetHp(), std::floor(full * 1.5));
  EXPECT_FLOAT_EQ(hero().getScaleY(), 1);
  EXPECT_EQ(hero().facing(), 1);
  EXPECT_TRUE(field->chars().GetIsRunAI());
  field->giant().BackToHero();
  EXPECT_THAT(field->chars().GetOurCamp(SIDE_CHAR_PRO), ElementsAre(&human));
  // The giant was unhurt, so the human gets back all its hp.
  EXPECT_EQ(human.GetHp(), full);

  ASSERT_TRUE(field->giant().Change(1, *scene));
  pass(5);
  Character& killer = addMonster(2000);
  // By now hero() is the giant. Its death ends the human too, and the single report names the
  // human as the one who died.
  hero().userdata->hp = 0;
  hero().BeKill(&killer);
  frames(2);
  ASSERT_EQ(deaths.size(), 1);
  EXPECT_EQ(deaths[0].target, &human);
  EXPECT_EQ(deaths[0].attacker, &killer);
}

TEST_F(Hits, TheGiantHasTheFactorsOfItsStarFromStarZeroOn) {
  struct Case {
    std::optional<int> star;
    double crit, skill, skillFactor;
  };
  const auto& hero = dynamic_cast<const Vo_Juese_Class&>(*fight.role);
  // No star at all gives nothing, while star 0 already adds to crit and skill. With star 5 a
  // skill_attack of 1000 becomes 1000 * 1.5 + 1050 = 2550. The hp factor is 1.5 for all of them.
  for (const auto& [star, crit, skill, skillFactor] :
       {Case{std::nullopt, 0, 0, 1}, {0, 5000, 100, 1}, {1, 5000, 100, 1.1}, {5, 5000, 1050, 1.5}}) {
    const auto giant = CountGaintVo(hero, star);
    EXPECT_EQ(giant->crit, hero.crit + crit) << star.value_or(-1);
    EXPECT_DOUBLE_EQ(giant->skill_attack, hero.skill_attack * skillFactor + skill) << star.value_or(-1);
    EXPECT_EQ(giant->maxhp, std::floor(hero.maxhp * 1.5)) << star.value_or(-1);
  }
}

TEST_F(Hits, TheAwakeningOfItsPlayerRaisesTheDamageOfAMercenary) {
  const auto card = std::make_shared<Vo_YongbingXin_Class>(1001, 10, 1);
  // Done before the battle starts, because the mercenary is made from this card there.
  card->Refresh(std::vector{2005});
  fight.mercenarys = {card};
  begin();
  EXPECT_NEAR(field->chars().GetCurrentMercenarys().at(0)->damageAddRatio, 0.2, 1e-9);
}

TEST_F(Hits, MercenariesCatchUpWithTheGiantAndThenWithTheHero) {
  fight.mercenarys = {std::make_shared<Vo_YongbingXin_Class>(1001, 10, 1)};
  begin();
  const Character& mercenary = *field->chars().GetCurrentMercenarys().at(0);
  const auto catchesUpAt = [&](float x) {
    // hero() is looked up anew on each call, so the same helper moves first the giant and then the
    // human.
    hero().setPosition(x, kGround);
    return until([&] { return std::fabs(mercenary.getPosition().x - x) < 50; }, 1);
  };
  ASSERT_TRUE(field->giant().Change(0, *scene));
  // Long enough for the change to be over.
  pass(5);
  EXPECT_TRUE(catchesUpAt(2000));
  field->giant().BackToHero();
  // The mercenary has to let go of the giant and follow the human, 1500 to the left within a
  // second.
  EXPECT_TRUE(catchesUpAt(500));
}

}  // namespace
