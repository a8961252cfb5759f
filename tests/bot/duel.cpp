#include "bot/duel.h"

#include "battle/battlefield.h"
#include "battle/character.h"
#include "bot/advisedhero.h"
#include "engine/director.h"
#include "modules/zhandou/shared/fightbuilders.h"

std::optional<double> playDuel(int left_hero, int right_hero) {
  constexpr int kFramesPerSecond = 60, kLongest = 600;
  const data::CopyRow& level = *data::copy_config().find(data::copyId(data::kNormalCopy, 3, 12));
  FightData fight = meta::GetArenaData();
  fight.role = advisedHero(left_hero, level);
  fight.enemy = advisedHero(right_hero, level);
  const auto scene = Scene::create();
  const auto field = Battlefield::Create(fight);
  scene->addChild(field);
  director->replaceScene(scene);
  field->chars().AddAI(*field->GetHero());
  field->chars().AddAI(*field->GetEnemyArena());
  field->SetBattleIsStart(true);

  for (int frame = 1; frame <= kLongest * kFramesPerSecond; ++frame) {
    director->step();
    if (fight.role->hp <= 0 || fight.enemy->hp <= 0) return static_cast<double>(frame) / kFramesPerSecond;
  }
  return std::nullopt;
}
