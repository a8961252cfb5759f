#pragma once

#include <common.pb.h>

#include "../proxy/world.h"
#include "battle/battlefield.h"
#include "battle/character.h"
#include "valueobject/guaiwu_vo.h"

// A battle on flat ground, without a window. Monsters have no AI and resist nothing unless a test says so.
struct Arena : GameWorld {
  static constexpr float kGround = 100;

  static std::shared_ptr<Vo_Juese_Class> heroRecord(int id = 1001, int level = 10) {
    pb::Hero message;
    message.set_id(id);
    message.set_level(level);
    const auto record = std::make_shared<Vo_Juese_Class>();
    record->UpdateHero(message);
    for (const int skill : record->skill_ids) record->skills[skill] = Vo_Jineng_Class(skill);
    record->revise = -1000;
    return record;
  }

  static std::shared_ptr<Vo_Guaiwu_Class> monsterRecord(int kind = 1003, double hp = 100'000) {
    const auto record = std::make_shared<Vo_Guaiwu_Class>(kind, 1006);
    record->hp = record->maxhp = hp;
    record->ai_id = 0;
    record->revise = 0;
    return record;
  }

  // Builds the battle from `map` and `fight`, starts it, and lets everybody find their feet.
  Battlefield& start() {
    field = Battlefield::Create(fight);
    scene->addChild(field);
    field->SetBattleIsStart(true);
    frames(2);
    return *field;
  }

  Character& hero() const { return *field->GetHero(); }

  Character& addMonster(float x, const std::shared_ptr<BattleUnit>& record = monsterRecord()) const {
    return field->CreateMonster(record, {x, kGround});
  }

  // Lets frames pass until `done` holds; false when it never does.
  template <class Test>
  static bool until(Test done, double seconds = 5) {
    for (int left = static_cast<int>(seconds * 60); left > 0 && !done(); --left) director->step();
    return done();
  }

  MapLayout map{.width = 3200,
                .height = 960,
                .startpoint = Point{400, kGround},
                .wall = {{{-100, kGround}, {3300, kGround}}}};
  FightData fight{.layout = &map, .isSchedule = true, .role = heroRecord()};
  std::shared_ptr<Battlefield> field;
};
