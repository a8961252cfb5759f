// Every skill of every monster, boss, companion and building, played in a battle.
#include <role.pb.h>

#include <set>

#include "battle/buff.h"
#include "battle/skill/handlers.h"
#include "config/fortress.h"
#include "data/skill_pattern.h"
#include "data/tables.h"
#include "skills.h"
#include "valueobject/yongbing_xin_vo.h"

namespace {

// Puts casters into a running battle one after another, has them use their skills on a target with
// a great deal of hp, and measures how long the first hit takes. use() plays one skill from one
// distance, expectAllHit() goes through the skills of a caster, and begin() must come first
// because its listener fills `firstHit`. Fairies and buildings are part of the fight data instead,
// so they get a new battle for each case. The last test compares the names in the skill tables
// with the handlers that exist.
constexpr int kBossAttributes = 1016, kFirstBoss = 2000;
// Tried in this order until a hit is found, so the wind-up is measured at the first distance that
// works.
constexpr float kDistances[] = {150, 300, 220, 420, 90, 650};  // a skill hits at one of them at least
constexpr double kLongestSkill = 6;                            // seconds

struct Enemies : SkillArena {
  // One hero takes the skills of all the monsters in turn and must outlive them.
  Enemies() { fight.role->hp = fight.role->maxhp = 1e9; }

  // Seconds from the start of the skill to its first hit, if there is one.
  std::optional<double> use(Character& caster, int slot, Character& target, float distance) {
    caster.setPosition(1600, kGround);
    // The target is to the left of the caster: a distance of 650 puts it at 950.
    target.setPosition(1600 - distance, kGround);
    frames(2);
    const std::int64_t begun = field->now();
    // Cleared only after the two frames, so that a late hit from before is not taken for one of
    // this skill.
    firstHit.reset();
    // Full sp and no cooldowns, or a slot could be refused because of the skills played before it.
    caster.userdata->sp = caster.userdata->maxsp;
    caster.GetSkill()->setCooldowns(0);
    caster.behaviour.Start(BEHAVIOUR_SKILL, &target, {.param = slot});
    EXPECT_TRUE(caster.GetIsSkilling());
    // Both must be idle and no prop may be left, as a prop still under way could hit during the
    // next skill.
    const auto isOver = [&] {
      return caster.getActionState() == kActionStateIdle && target.getActionState() == kActionStateIdle &&
             props().empty();
    };
    EXPECT_TRUE(until(isOver, kLongestSkill));
    // The clock counts milliseconds: begun at 2000 and hit at 2600 gives 0.6.
    return firstHit ? std::optional(static_cast<double>(*firstHit - begun) / 1000) : std::nullopt;
  }

  void expectAllHit(Character& caster, std::size_t skills, Character& target, double windUp) {
    // Slots count from 1.
    for (int slot = 1; slot <= static_cast<int>(skills); ++slot) {
      SCOPED_TRACE(zarn::format("%d, skill %d", caster.userdata->id, slot));
      std::optional<double> hit;
      for (const float distance : kDistances) {
        // After the first hit the other distances are skipped.
        if (!hit) hit = use(caster, slot, target, distance);
      }
      // A skill without a hit counts as -1 and so fails even where the wind-up may be 0.
      EXPECT_GE(hit.value_or(-1), windUp);
    }
    // The next caster comes into the same battle and must find this one gone.
    caster.KillMySelf();
  }

  void begin() {
    start().AddListener(field.get(), Event::EVENT_CHARACTER_HURT, [this](const HurtReport&) {
      // Keeps the first hit only, until use() clears it. Whoever is hurt counts.
      if (!firstHit) firstHit = field->now();
    });
  }

  std::optional<std::int64_t> firstHit;
};

TEST_F(Enemies, EverySkillHitsAfterAWindUpAndEnds) {
  begin();
  std::set<std::string> seen;
  for (const auto& kind : data::monster_base()) {
    // Kinds above 2000 get the attributes of a boss, the others those of row 1006.
    const auto record =
        std::make_shared<Vo_Guaiwu_Class>(kind.id, kind.id > kFirstBoss ? kBossAttributes : 1006);
    record->ai_id = 0;
    // One kind per look is enough. A kind without skills is passed over before its look is noted,
    // so a later kind with the same look and some skills is still played.
    if (kind.skills.empty() || !seen.insert(record->GetAvatarName()).second) continue;
    expectAllHit(addMonster(1600, record), kind.skills.size(), hero(), 0.5);
  }
}

// A crowd could keep the hero from ever striking otherwise.
TEST_F(Enemies, APlainBlowOfAMonsterHasAWindUpAndFellsNobodyAlsoInTheAir) {
  begin();
  std::set<std::string> seen;
  for (const auto& kind : data::monster_base()) {
    if (kind.id > kFirstBoss || !seen.insert(monsterRecord(kind.id)->GetAvatarName()).second) continue;
    // Once on the ground and once from 60 above it, since a blow in the air is a different action.
    for (const float height : {0.0F, 60.0F}) {
      SCOPED_TRACE(zarn::format("%d, height %s", kind.id, height));
      Character& monster = addMonster(1600, monsterRecord(kind.id));
      monster.setPosition(1600, kGround + height);
      hero().setPosition(1540, kGround);
      frames(2);
      const std::int64_t begun = field->now();
      firstHit.reset();
      // One and a half seconds of attacking in every frame, towards the hero at the left.
      for (int frame = 0; frame < 90; ++frame) {
        monster.Attack({-1, 0});
        frames(1);
        // Checked in each frame, because a knock-out could be over by the end.
        EXPECT_NE(hero().getActionState(), kActionStateKnockedOut);
      }
      // No hit counts as 1000 milliseconds and passes. Only a blow that lands before 330 fails.
      EXPECT_GE(firstHit.value_or(begun + 1000) - begun, 330);
      monster.KillMySelf();
      EXPECT_TRUE(until([this] { return props().empty(); }));
    }
  }
}

TEST_F(Enemies, EverySkillOfAMercenaryHitsAndEnds) {
  begin();
  // One target for all mercenaries, with hp enough for all their skills.
  Character& dummy = addMonster(1000, monsterRecord(1002, 1e9));
  for (const auto& kind : data::mercenary_all_base()) {
    const auto record = std::make_shared<Vo_YongbingXin_Class>(kind.id, 1, 1);
    record->ai_id = 0;
    // A head shot kills whatever the hp and would take the dummy away from those that follow.
    record->headshot = 0;
    // A mercenary may hit at once, but it has to hit.
    expectAllHit(field->CreateMainCharHelper(record), kind.skills.size(), dummy, 0);
  }
}

TEST_F(Enemies, EveryFairyShootsWhatIsAhead) {
  for (const auto& kind : data::spirit_base()) {
    pb::role::Update::Spirit message;
    message.set_id(kind.id);
    message.set_level(1);
    // The spirit is read from the fight data, so each one needs a battle of its own.
    fight.spirit = std::make_shared<Vo_Jingling_Class>();
    fight.spirit->Update(message);
    start();
    EXPECT_GT(hitsOn(addMonster(800, monsterRecord(1001)), 5), 0) << kind.id;
    field->removeFromParent();
  }
}

TEST_F(Enemies, AFairyAfflictsAllButBosses) {
  for (const auto& [kind, condition] :
       {std::pair{1001, "zhong_du"}, {1002, "bing_dong"}, {1004, "xuan_yun"}}) {
    for (const bool boss : {false, true}) {
      SCOPED_TRACE(zarn::format("%d, boss %d", kind, boss ? 1 : 0));
      pb::role::Update::Spirit message;
      message.set_id(kind);
      message.set_level(30);  // where every shot takes effect
      fight.spirit = std::make_shared<Vo_Jingling_Class>();
      fight.spirit->Update(message);
      start();
      const auto record = monsterRecord(1001);
      // With this much hp the shots leave the monster standing, and its buff can still be read.
      record->hp = record->maxhp = 1e9;
      Character& monster = addMonster(800, record);
      // Set on the record after the monster was made, which works because the character goes on
      // using this same record.
      record->isboss = boss;
      ASSERT_TRUE(until([&] { return monster.GetHp() < record->maxhp; }, 5));
      // A boss has no buff at all, which is compared here as an empty type.
      EXPECT_EQ(monster.currentBuff() ? monster.currentBuff()->config.type : "", boss ? "" : condition);
      field->removeFromParent();
    }
  }
}

TEST_F(Enemies, TowersKeepFiringAndTrapsGoOffOnce) {
  constexpr struct {
    int kind;
    float distance;
    int leastHits;
    bool ends;
  } kCases[] = {
      {ID_ARROW, 500, 2, false},     {ID_DRAGON, 460, 2, false},        {ID_GOBLIN, 350, 2, false},
      {ID_MAGIC_EYE, 60, 1, false},  {ID_BATHOLE, 60, 1, false},        {ID_STAB, 0, 3, false},
      {ID_FREEZEN_TRAP, 0, 1, true}, {ID_SPRING_TRAP, 0, 0, true},      {ID_BOOM_TRAP, 0, 1, true},
      {ID_BOOM_BALLOON, 0, 1, true}, {ID_FOLLOW_BALLOON, 300, 3, true},
  };
  for (const auto& [kind, distance, leastHits, ends] : kCases) {
    // A new record for each kind, because its hp tells at the end whether the building is used up.
    const auto record = std::make_shared<Vo_Jianzhu_Class>(kind);
    fight.building = {{record, 20, 2}};
    const Point base = Fortress::basePoint(fight.building[0]);
    // The base point is at the left edge. Half the occupied cells times the width of a cell lead
    // to the middle, from where the distance is measured.
    const float middle =
        base.x + static_cast<float>(record->row->occupy_space.width * DEFENCE_DESIGN_GRID_WIDTH) / 2;
    // A floor along the whole map, 10 above the base, so the hero stands level with the building
    // at any distance.
    map.wall = {{{0, base.y + 10}, {3200, base.y + 10}}};
    fight.rolePosition = Point{middle - distance, base.y + 10};
    start();
    hero().abilities.setBase(enableHurtAction, false);  // so that it stays in the line of fire
    // The spring trap needs no hit, since it throws its victim without hurting it.
    EXPECT_GE(hitsOn(hero(), 10), leastHits) << kind;
    // Works both ways: a trap must have no hp left, and a tower must still have some.
    EXPECT_EQ(record->hp <= 0, ends) << kind;
    field->removeFromParent();
  }
}

TEST_F(Enemies, EveryHandlerHasAUser) {
  // These are put in place by other handlers.
  std::set<std::string> used{"SkillHeroFastMove", "SkillStopMove", "SkillStayOnGround"};
  for (const auto& set : data::skill_set()) {
    // All three columns name handlers, so one use in any of them is enough.
    for (const auto& entry : set.entries) used.insert({entry.startFunc, entry.frameFunc, entry.updateFunc});
  }
  for (const auto family : {movementHandlers(), volleyHandlers(), strikeHandlers(), trapHandlers()}) {
    for (const SkillHandler& handler : family)
      EXPECT_THAT(used, testing::Contains(std::string(handler.name)));
  }
  // Patterns are named in the same columns as the handlers and must have a user too.
  for (const auto& pattern : data::skill_pattern()) EXPECT_THAT(used, testing::Contains(pattern.id));
}

}  // namespace
