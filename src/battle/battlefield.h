#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "battle/camera.h"
#include "battle/charproxy.h"
#include "battle/events.h"
#include "battle/fightdata.h"
#include "battle/fortress.h"
#include "battle/hitresult.h"
#include "battle/shadows.h"
#include "engine/node.h"
#include "zarn/subject.h"

class BattleSkills;
class EffectFigure;
class GiantChange;
class Joystick;
class PowerBoxWorld;

// One battle: its map, its characters and its clock. It is a node that owns all of them, and it runs while it
// is on the running scene. It reports by the events of battle/events.h.
//
//   auto field = Battlefield::Create(fight);
//   scene->addChild(field);
//   field->AddListener(this, Event::EVENT_CHARACTER_DIE, [this](const CharacterDeath& death) { ... });
//   field->newJoystick(*hud);
//   field->SetBattleIsStart(true);
class Battlefield : public Node, public subject {
 public:
  using Characters = std::vector<Weak<Character>>;

  static std::shared_ptr<Battlefield> Create(const FightData& fight);  // raises when the map is missing
  explicit Battlefield(const FightData& fight);
  ~Battlefield() override;

  // Characters act only while the battle is started. Regeneration, waves and timers go on regardless.
  void SetBattleIsStart(bool started);
  bool isStarted() const { return started_; }
  // Ends the battle before its scene ends: empties the layer and drops timers and listeners. Safe to repeat.
  void Dispose();
  // Ends it too, but leaves it visible for a fade-out: no more timers, hits, reports or input.
  void Freeze();

  // Its parts.
  Node& layer() const { return *layer_; }  // what the camera moves; its points are those of the map
  const MapLayout& layout() const { return layout_; }
  PowerBoxWorld& world() const { return *world_; }
  CharProxy& chars() { return chars_; }
  HitResult& hits() { return hits_; }
  BattleCamera& camera() { return camera_; }
  Shadows& shadows() { return shadows_; }
  Fortress& fortress() { return fortress_; }
  BattleSkills& skills() { return *skills_; }
  GiantChange& giant() { return *giant_; }
  Weak<Joystick> joystick() const { return joystick_; }  // false until there is one
  Weak<Joystick> newJoystick(Node& parent);              // it steers the main hero

  // The battle's clock counts frames, so a fight replays exactly. It starts far above 0, which means "never".
  std::int64_t now() const;  // milliseconds
  std::int64_t inSeconds(double seconds) const { return now() + std::llround(seconds * 1000); }
  // Timers that end with the battle. A repeated call also ends when it answers true.
  void after(double seconds, std::function<void()> call);
  void every(double seconds, std::function<bool()> call);  // 0 for every frame

  // An effect on the layer, in front of the characters. It removes itself unless its animation is a loop.
  std::shared_ptr<EffectFigure> showEffect(Point place, const std::string& name);

  // The map.
  Size GetMapSize() const { return {layout_.width, layout_.height}; }
  const std::vector<float>& GetMapLockTable() const { return layout_.region; }
  void SetBorder(float left, float right);  // holds the fighters, and what the camera shows, between the two
  std::pair<float, float> GetFightArea() const { return fightArea_; }  // the borders, else the map's ends
  Weak<Node> transport;                                                // marks the exit; false without one

  // The characters. The dead stay in the lists; a weak handle on one turns false when it has left the screen.
  Character* GetHero() const { return chars_.GetMainChar(); }  // the giant, while the hero is changed into it
  Character* GetEnemyArena() const;
  Character* GetBoss() const;                                  // or the guard beast
  const Characters& GetMonsters() const { return monsters_; }  // without bosses
  const Characters& GetRegionMonster() const { return regionMonsters_; }
  const Characters& GetMercenary() const { return mercenarys_; }
  void SetMainChar(Character& character);  // the camera and the joystick follow

  // Spawning.
  Character& CreateMonster(const std::shared_ptr<BattleUnit>& unit, Point place);
  Character& CreateGaint(const std::shared_ptr<BattleUnit>& unit, Point place);
  Character& CreateMainCharHelper(const std::shared_ptr<Mercenary>& unit);
  Character& CreateBgMonster(int id, Point place);  // scenery: it neither acts nor is hit
  Character& CreateBgMercenary(int id, Point place);

  // For its parts.
  void reportHurt(const HurtReport& report);
  void reportSprint(double cooldown);
  void reportDeath(Character* killer, Character& dead);

 protected:
  void settle() override;

 private:
  struct Recipe;
  struct Timer {
    std::function<bool()> call;
    std::int64_t frames, due;
  };

  void build(const FightData& fight);
  void InitCharacters(const FightData& fight);
  Character& spawn(const Recipe& recipe, const std::shared_ptr<BattleUnit>& unit, Point place);
  Character& spawnHero(const Recipe& recipe, const std::shared_ptr<BattleUnit>& unit,
                       std::optional<Point> place);
  Character& spawnMercenary(const Recipe& recipe, const std::shared_ptr<BattleUnit>& unit, bool byBodyType);
  Character& needHero() const;
  void spawnFairy(const std::shared_ptr<Vo_Jingling_Class>& unit);
  void spawnBeast(const std::shared_ptr<BattleUnit>& unit);
  void spawnBuilding(const PlacedBuilding& placed);
  void openPortals();
  void sendWave(int remaining);
  void update();
  void partRivals();
  void runTimers();
  void regenerateSp();
  void regenerateHp();

  const MapLayout& layout_;
  const std::shared_ptr<Node> layer_;
  const std::shared_ptr<PowerBoxWorld> world_;
  CharProxy chars_{*this};
  HitResult hits_;
  BattleCamera camera_{*this};
  Shadows shadows_;
  Fortress fortress_;
  const std::unique_ptr<GiantChange> giant_;
  std::unique_ptr<BattleSkills> skills_;
  Weak<Joystick> joystick_;

  Weak<Character> enemy_, boss_;
  Characters monsters_, regionMonsters_, mercenarys_;
  std::pair<float, float> fightArea_;
  std::vector<std::shared_ptr<Timer>> timers_;
  std::int64_t frame_ = 0, settledFrame_ = 0;
  bool live_ = false, started_ = false, disposed_ = false;
};
