// The attacks and skills of heroes and giants, played against monsters.
#include "battle/giant.h"
#include "battle/inputstates.h"
#include "skills.h"
#include "valueobject/korrin_vo.h"

// Each test runs once for every hero listed below. The role has to be set before start(), which
// puts that hero into the battle.
struct MovesTest : SkillArena, testing::WithParamInterface<int> {
  MovesTest() {
    fight.role = heroRecord(GetParam());
    start();
  }

  // Presses attack in every frame, and gives the animations that land a hit.
  std::string chain(const Character& target, ActionState state) {
    // A hit is noticed as a change in the target's health from one frame to the next and is
    // credited to the animation playing at that moment. An animation whose hits fall in two
    // different frames is named twice.
    std::string landed;
    hero().Attack({});
    // The loop lasts as long as the hero stays in the given state, so the attack above must have
    // put him there at once, or the result is empty.
    for (double hp = target.GetHp(); hero().getActionState() == state; frames(1)) {
      if (std::exchange(hp, target.GetHp()) != target.GetHp()) landed += hero().getMovementID() + " ";
      // Pressing stops at the last link, four on the ground and three in the air. Further presses
      // could start the chain again and keep the loop running.
      if (!hero().getMovementID().ends_with(state == kActionStateAttack ? "four" : "three"))
        hero().Attack({});
    }
    return landed;
  }
};

INSTANTIATE_TEST_SUITE_P(Heroes, MovesTest, testing::Values(1001, 1002, 1003, 1004));

TEST_P(MovesTest, TheChainLaunchesAndTheHeroCanFollow) {
  const Character& monster = addMonster(510);
  hero().Attack({});
  ASSERT_TRUE(until([&] {
    // No more presses during the last attack, which is the one expected to launch the monster.
    if (hero().getMovementID() != "attackfour") hero().Attack({});
    return monster.getActionState() == kActionStateKnockedOut;
  }));
  EXPECT_EQ(hero().GetCharacterCombo(), 4);

  hero().Jump({});
  // The hero has to be high enough to reach the launched monster before his air chain begins. The
  // expected text then means one hit from each of the three air attacks, in that order.
  ASSERT_TRUE(until([&] { return hero().getPosition().y > kGround + 170; }, 0.6));
  EXPECT_EQ(chain(monster, kActionStateJumpAttack), "airattackone airattacktwo airattackthree ");
}

TEST_P(MovesTest, EverySkillHitsAndEnds) {
  // The least number of hits for each hero, by slot: the second skill of 1002 must land 5, found
  // at index 2 - 1.
  const std::map<int, std::array<int, 4>> leastHits = {
      {1001, {1, 4, 4, 1}}, {1002, {1, 5, 4, 3}}, {1003, {1, 3, 4, 2}}, {1004, {1, 4, 4, 1}}};
  for (int slot = 1; slot <= 4; ++slot) {
    // A skill may carry the hero along, so the next monster is placed 120 from wherever he now
    // stands.
    Character& monster = addMonster(hero().getPosition().x + 120);
    hero().userdata->sp = BattleUnit::kMaxSp;
    // The third skill is tried on a target in the air, and the third and fourth are used from a
    // jump. The ten frames below give both of them time to rise.
    if (slot == 3) monster.knockoutWithDamage({30, 800});
    if (slot >= 3) hero().Jump({});
    frames(10);
    hero().Skill(slot);
    EXPECT_EQ(hero().GetCurrentSkillId(), slot);
    EXPECT_GE(hitsOn(monster, 3), leastHits.at(GetParam())[slot - 1]) << slot;
    EXPECT_EQ(hero().getActionState(), kActionStateIdle) << slot;
    EXPECT_EQ(hero().getPosition().y, kGround) << slot;
    // Removes the target, so the next skill's hits are counted on a fresh monster.
    monster.KillMySelf();
  }
}

// The jump must come through within 0.5 of the skill's start. After a pause for everything to
// finish, a second skill is asked for straight after the first and has to take over within 0.9.
TEST_P(MovesTest, AJumpOrAnotherSkillCutsASkillShort) {
  hero().userdata->sp = BattleUnit::kMaxSp;
  hero().Skill(1);
  hero().Jump({});
  EXPECT_TRUE(until([&] { return hero().getActionState() == kActionStateJumpRise; }, 0.5));
  pass(4);
  hero().Skill(2);
  hero().Skill(1);
  EXPECT_TRUE(until([&] { return hero().GetCurrentSkillId() == 1; }, 0.9));
}

TEST_P(MovesTest, EverySkillOfItsGiantReachesASmallMonster) {
  Character& giant = field->CreateGaint(std::make_shared<Vo_Korrin_Class>(*fight.role), {400, kGround});
  giant.RecoverCharacter();
  // The skill set is found by the giant's name with a suffix. GetSkill() below works with the set
  // chosen here.
  giant.SetSkillWithName(giant.getName() + "_gaint");
  giant.flipSpriteForVelocity({1, 0});
  for (int slot = 1; slot <= 4; ++slot) {
    Character& spider = addMonster(giant.getPosition().x + 280, monsterRecord(1001, 1e7));
    frames(2);
    ASSERT_TRUE(giant.GetSkill()->Start(giant, Character::SwitchNumToState(slot)));
    EXPECT_GE(hitsOn(spider, 2), 1) << slot;
    EXPECT_EQ(giant.getActionState(), kActionStateIdle) << slot;
    spider.KillMySelf();
  }
}

// Compares damage per second against one monster: the hero's plain attacks, then the giant's free
// attack, then each of its skills that costs points.
TEST_P(MovesTest, AGiantStrikesHarderThanItsHeroAndHardestWithEnergy) {
  Character& monster = addMonster(510, monsterRecord(1003, 1e9));
  // A monster that flinched or was knocked away would escape part of the attacks and spoil the
  // comparison.
  for (const Ability ability : {enableHurtAction, enableKnockAction})
    monster.abilities.setBase(ability, false);
  const auto perSecond = [&](double seconds, const std::function<void()>& attack) {
    const double before = monster.GetHp();
    // The attack is asked for in each frame, so 5 seconds mean 300 requests, and the character
    // decides which of them count.
    for (int left = static_cast<int>(seconds * 60); left > 0; --left) {
      attack();
      frames(1);
    }
    return (before - monster.GetHp()) / seconds;
  };
  const double byHero = perSecond(5, [&] { hero().Attack({}); });

  Character& giant = field->CreateGaint(CountGaintVo(*fight.role, 0), monster.getPosition() - Point{110, 0});
  giant.RecoverCharacter();
  giant.SetSkillWithName(giant.getName() + "_gaint");
  giant.flipSpriteForVelocity({1, 0});
  giant.setType(kChaBossBig);
  giant.userdata->sp = 0;
  const double free = perSecond(5, [&] { PreEnter_Module::GaintInput(giant, {{}, kTagButtonA}); });
  EXPECT_GT(free, 1.5 * byHero);

  for (int slot = 1; slot <= 4; ++slot) {
    // A skill without a cost is left out, as only those that use energy have to beat the free
    // attack.
    if (giant.userdata->GetSkillByIndex(slot)->row->sp_cost == 0) continue;
    giant.userdata->sp = BattleUnit::kMaxSp;
    monster.setPosition(giant.getPosition() + Point{giant.facing() * 180, 0});
    // Measured over exactly one cooldown, so the wait counts against the skill: 900 damage with a
    // cooldown of 3 is worth 300 a second.
    const double cooldown = giant.GetSkillInfo(Character::SwitchNumToState(slot))->row->cd;
    EXPECT_GT(perSecond(cooldown, [&] { giant.Skill(slot); }), free) << slot;
  }
}
