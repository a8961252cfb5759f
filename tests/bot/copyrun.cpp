/*
 * Lets the bot play a copy from its first sub-map to its last and grades the result. Each sub-map
 * gets a new scene with a battlefield and a Referee, who brings in waves, opens regions, reveals
 * the boss and decides when the sub-map is passed. In every frame the bot acts, the director
 * steps, and then the hero's health and the referee are asked for the outcome. The same hero
 * object goes through all sub-maps, and nothing here heals him in between.
 */
#include "bot/copyrun.h"

#include <cmath>

#include "battle/battlefield.h"
#include "battle/character.h"
#include "battle/skill/skills.h"
#include "bot/bot.h"
#include "engine/director.h"
#include "modules/zhandou/shared/fightbuilders.h"
#include "proxy/loader.h"

namespace {

constexpr int kFramesPerSecond = 60;
constexpr int kLongestSubMap = 300;  // seconds; a bot that needs more is stuck

// The rules of one sub-map.
class Referee : public Node {
 public:
  Referee(Battlefield& field, bool isLast) : field_(field), isLast_(isLast) {}

  // The listeners and the region and boss have to be ready before the battle is started in the
  // last line. A sub-map without monsters counts as cleared from the outset.
  void begin() {
    field_.AddListener(this, Event::EVENT_CHARACTER_PRESENT, [this](const MonsterWave& wave) {
      wave.init(wave.monsters);
      wavesToCome_ = wave.remain_present_monster_num;
    });
    field_.AddListener(this, Event::EVENT_CHARACTER_DIE,
                       [this](const CharacterDeath& death) { count(*death.target); });
    if (field_.GetMapLockTable().size() > 1) prepareRegion();
    if (field_.GetBoss()) prepareBoss(*field_.GetBoss());
    cleared_ = field_.chars().GetCurrentMonsterNum() == 0;
    field_.SetBattleIsStart(true);
  }

  // Without a portal a cleared sub-map passes just when it is the last one. With a portal the hero
  // must also come within 100 points of its centre, even on the last.
  bool isPassed() const {
    constexpr Point kPortalCentre{25, 40};
    constexpr float kPortalRadius = 100;
    if (!cleared_ || !field_.transport) return cleared_ && isLast_;
    return (field_.transport->getPosition() + kPortalCentre - hero().getPosition()).length() < kPortalRadius;
  }

 private:
  Character& hero() const { return *field_.GetHero(); }

  void prepareRegion() {
    for (const auto& monster : field_.GetRegionMonster()) monster->Lock();
    // Checked again and again until it returns true. Once the hero is past the first border he is
    // shut in between the first two, and the living monsters of the region wake.
    field_.every(0, [this, borders = field_.GetMapLockTable()] {
      if (hero().getPosition().x <= borders[0]) return false;
      field_.SetBorder(borders[0], borders[1]);
      for (const auto& monster : field_.GetRegionMonster())
        if (monster && monster->GetHp() > 0) monster->UnLock();
      return true;
    });
  }

  void prepareBoss(Character& boss) {
    constexpr float kPlainReveal = 450;
    BossOpening& opening = field_.skills().opening();
    const auto* entry = opening.GetOpenAniInfo(boss);
    boss.setVisible(false);
    boss.SetIsRunAI(false);
    boss.abilities.set(enableBeHurt, false);
    // `entry` is copied because this check outlives the call; `boss` and `opening` refer to
    // objects that belong to the field. The boss stays hidden, idle and unhurt until the hero is
    // nearer than the row's CheckDistance, or 450 without a row.
    field_.every(0, [&, entry] {
      if (std::abs(hero().getPosition().x - boss.getPosition().x) >=
          (entry ? entry->CheckDistance : kPlainReveal))
        return false;
      boss.SetIsRunAI(true);
      boss.setVisible(true);
      if (entry) {
        opening.StartAni(hero(), boss);
      } else {
        boss.abilities.set(enableBeHurt, true);
        field_.camera().RunCameraOneAction(1.5F, 1);
      }
      return true;
    });
    // A boss with an opening can be hurt from the "enterend" frame on; one without an opening
    // already since its reveal.
    field_.AddListener(this, Event::EVENT_OPENING_ANIMATION_FRAME, [&](const OpeningFrame& frame) {
      if (frame.eventStr != "enterend") return opening.EventHandle(frame.eventStr);
      opening.EndAni();
      frame.character->abilities.set(enableBeHurt, true);
    });
  }

  // The dead one is still registered.
  void count(const Character& dead) {
    constexpr float kReopenedShortOf = 100;
    if (dead.c_type != TYPE_CHARACTER_MONSTER) return;
    // A count of 1 is the dead one himself, so nobody else is left.
    const bool lastHere = field_.chars().GetCurrentMonsterNum() <= 1;
    if (lastHere && field_.GetMapLockTable().size() > 1)
      field_.after(1, [this] { field_.SetBorder(0, field_.GetMapSize().width - kReopenedShortOf); });
    // A boss's death clears the sub-map even while other monsters live. Otherwise the last monster
    // must fall with no more to come.
    if (dead.userdata->isboss || (lastHere && wavesToCome_ == 0)) cleared_ = true;
  }

  Battlefield& field_;
  bool isLast_, cleared_ = false;
  // As the latest wave told it; 0 as long as none has come.
  int wavesToCome_ = 0;
};

std::string describe(Battlefield& field) {
  std::string text;
  for (const Character* each : field.chars().GetSceneCharacters())
    text += zarn::format("\n  %s at %.0f, %.0f: %s, health %d%%", each->getName(), each->getPosition().x,
                         each->getPosition().y, each->getMovementID(), each->userdata->getHpPercent());
  return text;
}

// Adds the time that it took to `result`.
CopyResult::Ending playSubMap(const data::CopyRow& copy, const std::shared_ptr<Vo_Juese_Class>& hero,
                              const std::function<void(Battlefield&)>& watch, CopyResult& result) {
  // `sub` counts from 1, the list from 0.
  const data::SubCopy& part = copy.map.at(result.sub - 1);
  const auto scene = Scene::create();
  FightData fight = meta::GetFightData(Vo_Fuben_Class(copy.id), result.sub);
  // The battle works on this very object, which is why the loop below can read the hero's health
  // from it.
  fight.role = hero;
  loader::LoadBattlefield(fight.cast());
  const auto field = Battlefield::Create(fight);
  const auto referee = std::make_shared<Referee>(*field, result.sub == std::ssize(copy.map));
  scene->addChild(field);
  scene->addChild(referee);
  field->newJoystick(*scene);
  director->replaceScene(scene);
  director->step();
  referee->begin();

  const bool timed = part.pass_mode == TYPE_COPY_CLEAR_COMPAT || part.pass_mode == TYPE_COPY_CLEAR_LIVE;
  Bot bot;
  // A time_length of 90 gives 5400 steps. The other modes have no limit of their own and get
  // kLongestSubMap.
  for (int frames = kFramesPerSecond * (timed ? part.time_length : kLongestSubMap); frames > 0; --frames) {
    bot.play(*field, field->layout().transport);
    director->step();
    result.seconds += 1.0 / kFramesPerSecond;
    if (watch) watch(*field);
    // Asked before the referee, so a hero who falls in the frame that clears the sub-map has died.
    if (hero->hp <= 0) return CopyResult::died;
    if (referee->isPassed()) return CopyResult::won;
  }
  // Where the aim is to stay alive, running out of time is the victory.
  if (part.pass_mode == TYPE_COPY_CLEAR_LIVE) return CopyResult::won;
  result.scene = describe(*field);
  return CopyResult::stuck;
}

}  // namespace

CopyResult playCopy(const data::CopyRow& copy, const std::shared_ptr<Vo_Juese_Class>& hero,
                    const std::function<void(Battlefield&)>& watch) {
  CopyResult result;
  do {
    ++result.sub;
    // A sub-map that isn't won ends the copy, and `sub` then tells where.
    result.ending = playSubMap(copy, hero, watch, result);
  } while (result.ending == CopyResult::won && result.sub < std::ssize(copy.map));

  // A last blow can take health below zero.
  result.health = std::max(0.0, hero->hp / hero->maxhp);
  if (result.ending == CopyResult::won)
    result.stars = 1 + (result.seconds <= copy.pass_time) + (100 * result.health > copy.pass_hp);
  return result;
}
