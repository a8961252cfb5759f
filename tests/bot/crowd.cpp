/*
 * Finds the spot of a copy where monsters stand thickest and measures there how a lone hero fares:
 * how long he goes without a blow, and how long he needs to get away. Both measurements build a
 * Melee, which starts the fight with the hero already in the crowd, then alternate between orders
 * to its bot and step(). Each Melee replaces the scene of the global director, so they have to run
 * one after another.
 */
#include "bot/crowd.h"

#include <algorithm>
#include <cmath>

#include "battle/battlefield.h"
#include "battle/character.h"
#include "battle/map/maplayout.h"
#include "bot/advisedhero.h"
#include "bot/bot.h"
#include "engine/director.h"
#include "modules/zhandou/shared/fightbuilders.h"
#include "proxy/loader.h"

namespace {

constexpr float kNoticed = 700;  // points from which nearly all monsters attack
constexpr int kFramesPerSecond = 60, kFramesPerTap = 10;
constexpr int kSettling = 30;  // frames until all stand on the ground
constexpr int kLongestFight = 20 * kFramesPerSecond;

// One fight in the midst of a crowd.
class Melee {
 public:
  Melee(const data::CopyRow& copy, const Crowd& crowd, int hero_id) : record_(advisedHero(hero_id, copy)) {
    FightData fight = meta::GetFightData(Vo_Fuben_Class(copy.id), crowd.sub);
    fight.role = record_;
    fight.rolePosition = Point{crowd.x, groundAt(mapLayout(copy.id, crowd.sub), crowd.x)};
    loader::LoadBattlefield(fight.cast());
    const auto scene = Scene::create();
    field_ = Battlefield::Create(fight);
    scene->addChild(field_);
    field_->newJoystick(*scene);
    director->replaceScene(scene);
    for (int frame = 0; frame < kSettling; ++frame) director->step();
    if (Character* boss = field_->GetBoss()) boss->Lock();
    field_->SetBattleIsStart(true);
  }

  Character& hero() const { return *field_->GetHero(); }
  float x() const { return hero().getPosition().x; }

  void step() {
    // Refilled before the frame, through the record shared with the fight, so each frame starts
    // from full hit points.
    record_->hp = record_->maxhp;
    director->step();
    ++frame_;
  }

  bool isTapDue() const { return frame_ % kFramesPerTap == 0; }
  bool isWon() const { return field_->chars().GetEnemyCamp(hero().side).empty(); }

  // Away from an end of the map, else to the side on which fewer monsters stand.
  float wayOut() const {
    constexpr float kCornered = 700;
    if (x() < kCornered) return 1;
    if (x() > field_->GetMapSize().width - kCornered) return -1;
    int right = 0;
    const auto& enemies = field_->chars().GetEnemyCamp(hero().side);
    for (const Character* enemy : enemies) right += enemy->getPosition().x > x();
    // Of five monsters, three on the right make 6 > 5, so he goes left; a tie, such as two of
    // four, sends him right.
    return 2 * right > std::ssize(enemies) ? -1.0F : 1.0F;
  }

  Bot bot;

 private:
  // Interpolates between the two corners around x: from (0, 100) to (200, 140), x = 50 gives 100 +
  // 0.25 * 40 + 2 = 112. The corners must run from left to right here, and x must lie between the
  // first and the last, or there is no pair to take.
  static float groundAt(const MapLayout& map, float x) {
    const Outline& ground = map.wall.at(0);
    const auto next = std::ranges::find_if(ground, [x](Point corner) { return corner.x > x; });
    const Point from = *std::prev(next);
    return std::lerp(from.y, next->y, (x - from.x) / (next->x - from.x)) + 2;
  }

  std::shared_ptr<Vo_Juese_Class> record_;
  std::shared_ptr<Battlefield> field_;
  int frame_ = 0;
};

// By then the first blow of every class has landed.
bool strikes(const Character& hero) {
  constexpr int kBlowFrame = 8;
  const ActionState state = hero.getActionState();
  return (state == kActionStateAttack || state == kActionStateJumpAttack) &&
         hero.getCurrentFrame() >= kBlowFrame;
}

}  // namespace

Crowd largestCrowd(const data::CopyRow& copy) {
  Crowd largest;
  for (int sub = 1; sub <= std::ssize(copy.map); ++sub) {
    const auto& monsters = mapLayout(copy.id, sub).monster;
    for (const MapMonster& middle : monsters) {
      const auto notices = [&](const MapMonster& each) {
        return each.monsterId != copy.boss_type && std::abs(each.position.x - middle.position.x) < kNoticed;
      };
      const int count = static_cast<int>(std::ranges::count_if(monsters, notices));
      // The strict comparison keeps the first of equal crowds. A copy without such monsters leaves
      // the count at 0, which callers can test.
      if (count > largest.monsters) largest = {sub, middle.position.x, count};
    }
  }
  return largest;
}

double longestWait(const data::CopyRow& copy, const Crowd& crowd, int hero_id, Thumb thumb) {
  Melee melee(copy, crowd, hero_id);
  int wait = 0, longest = 0;
  for (int frame = 0; frame < kLongestFight && !melee.isWon(); ++frame) {
    if (thumb == Thumb::holds) {
      melee.bot.hold(Bot::Button::attack);
    } else if (melee.isTapDue()) {
      melee.bot.tap(Bot::Button::attack);
    }
    melee.step();
    // The wait before the first blow and one still open at the end count too; 90 frames without a
    // blow make 1.5 s.
    wait = strikes(melee.hero()) ? 0 : wait + 1;
    longest = std::max(longest, wait);
  }
  return static_cast<double>(longest) / kFramesPerSecond;
}

double timeToEscape(const data::CopyRow& copy, const Crowd& crowd, int hero_id, Escape escape) {
  constexpr int kUntilSurrounded = 5 * kFramesPerSecond;
  constexpr float kOutOfReach = 200;
  Melee melee(copy, crowd, hero_id);
  for (int frame = 0; frame < kLongestFight && !melee.isWon(); ++frame) {
    // For five seconds the crowd may gather; from then on the first frame in which he is hurt
    // starts the escape.
    if (frame > kUntilSurrounded && melee.hero().getActionState() == kActionStateHurt) break;
    if (melee.isTapDue()) melee.bot.tap(Bot::Button::attack);
    melee.step();
  }
  const float from = melee.x();
  melee.bot.steer({melee.wayOut(), 0});
  int frames = 0;
  // Only the horizontal distance counts. If he never gets 200 points away, the answer is the full
  // 20 s.
  for (; frames < kLongestFight && std::abs(melee.x() - from) < kOutOfReach; ++frames) {
    if (melee.isTapDue()) melee.bot.tap(escape == Escape::sprint ? Bot::Button::sprint : Bot::Button::jump);
    melee.step();
  }
  return static_cast<double>(frames) / kFramesPerSecond;
}
