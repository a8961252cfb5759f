/*
 * Stages an endless fight between one hero and two monsters on a walled ground. A repeated action
 * lets each fighter think, which picks an enemy and starts a walk or a strike. The strike's
 * animation then calls back through hear and hit, which set speeds and pass on the damage. The
 * fighters share one list, in which each finds its enemies.
 */
#include <cmath>
#include <map>

#include "engine/director.h"
#include "engine/sprite.h"
#include "engine/spriteframes.h"
#include "harness/gallery/gallery.h"
#include "harness/gallery/stage.h"
#include "native/armature.h"
#include "native/hero.h"

using namespace action;

namespace {

// One who fights by the simplest of rules: go to the nearest enemy, strike when it is near. Whoever loses his
// last point lies down, and gets up as fresh as ever.
class Duellist : public PowerHero {
 public:
  Duellist(const std::string& avatar, StandType side, float x, float speed) : PowerHero(avatar) {
    setCharacterBoneFilter(side);
    setPosition(x, 300);
    setWalkSpeed(speed);
    setVelFuncPreEnter([this](const News& news) { return hear(news); });
    // The cast holds because each fighter of this scene is made as a Duellist.
    setVelFuncAttack([this](PowerHero& other) { hit(static_cast<Duellist&>(other)); });
  }

  void think(const std::vector<std::shared_ptr<Duellist>>& all) {
    const auto& body = getMyPhysicsMoveNode();
    const auto ahead = static_cast<float>(getDirectionX());
    // While a strike carries a speed, it is set anew on each call. This comes before the search,
    // so a lunge goes on even when no enemy is left standing.
    if (getActionState() == kActionStateAttack && getAttackMoveSpeed() > 0)
      body->setMoveNodeSpeed({getAttackMoveSpeed() * ahead, 0});
    const Duellist* enemy = nullptr;
    for (const auto& one : all) {
      // The test of sides also keeps a fighter from choosing himself.
      if (one->getStandType() == getStandType() || one->getActionState() == kActionStateLayDown) continue;
      // Only the horizontal distance counts, and of two equally near enemies the earlier in the
      // list stays chosen.
      if (!enemy || std::fabs(way(*one)) < std::fabs(way(*enemy))) enemy = one.get();
    }
    const ActionState state = getActionState();
    // In other states, such as being hurt or lying down, the running animation is left to finish.
    if (!enemy || (state != kActionStateIdle && state != kActionStateWalk && state != kActionStateAttack))
      return;
    const Point direction{way(*enemy), 0};
    // A fighter at 200 walks towards an enemy at 350, for 150 is more than 120. At 250 the
    // distance is 100 and he strikes. A strike that has begun is not broken off for a walk.
    if (std::fabs(direction.x) > 120) {
      if (state != kActionStateAttack) moveWithDirection(direction);
    } else if (state == kActionStateAttack) {
      setPreEnterIsActive(true);
    } else {
      // He may stand with his back to the enemy, so he turns before the blow.
      flipSpriteForVelocity(direction);
      attack();
    }
  }

 private:
  float way(const Node& other) const { return other.getPosition().x - getPosition().x; }

  // Names in the animation steer the strike: one that starts with "move" sets the speed that think
  // passes to the body, "stop" ends it, and "knockout" marks the blow that hit will treat as a
  // throw.
  bool hear(const News& news) {
    if (news.kind == News::preEnter) modifyKeyFrameTimer();
    if (news.name == "knockout") setIsKnockOut(true);
    if (news.name == "stop") setAttackMoveSpeed(0);
    if (news.name.starts_with("move")) setAttackMoveSpeed(150);
    return false;
  }

  void hit(Duellist& other) {
    const auto ahead = static_cast<float>(getDirectionX());
    const auto& body = other.getMyPhysicsMoveNode();
    // The effect appears in the middle of where the striker's weapon box and the victim's body box
    // overlap.
    const Rect reach = getBoneAABB("b2attack"), box = other.getBoneAABB("b2hurt");
    powerArmature->showEffect(common(reach, box).center(), "effect_Hit_1001");
    if (getIsKnockOut()) {
      other.knockoutWithDamage({ahead, 0});
      // The victim flies the way the striker faces, and upwards as well. A plain blow pushes him
      // along the ground and keeps his vertical speed.
      body->setMoveNodeSpeed({ahead * 250, 420});
    } else {
      body->setMoveNodeSpeed({ahead * 400, body->getMoveNodeSpeed().y});
      other.hurtWithDamage({ahead, 0});
    }
  }
};

}  // namespace

std::shared_ptr<Scene> galleryDuel() {
  auto scene = galleryStage("");
  // This clears the physics world, so it has to come before the fighters get their bodies.
  galleryGround(*scene, {"{-500,112}*{9000,112}"});
  for (const char* sheet : {"cunzhuang_01", "cunzhuang_02"})
    spriteFrames->addSheet("resource/map/" + std::string(sheet) + ".plist");
  const auto lay = [&scene](const char* frame, Point place) {
    auto piece = Sprite::create(frame);
    piece->setAnchor({0, 0});
    piece->setPosition(place);
    scene->addChild(piece);
  };
  for (const float x : {0.0F, 512.0F}) lay("cunzhuang_background_1_a.png", {x, 120});
  for (const float x : {0.0F, 480.0F}) lay("cunzhuang_ground_1_a.png", {x, -55});

  const float width = director->getSize().width;
  powerArmature->setParentLayer(scene);
  // Order 10 lies above the 5 and 3 that the fighters get below.
  powerArmature->setOrder(10);
  // The list is shared because the repeated action goes on using it after this function has
  // returned.
  auto all = std::make_shared<std::vector<std::shared_ptr<Duellist>>>();
  const auto enter = [&](const char* avatar, StandType side, float x, float speed) {
    auto one = std::make_shared<Duellist>(avatar, side, x, speed);
    // Binding takes the shared pointer, which does not exist yet while the constructor runs.
    one->setMyPhysicsMoveNode(PowerMoveNode::bindNodeWithBody(one, BodyKind::player));
    scene->addChild(one, side == StandType::player ? 5 : 3);
    all->push_back(one);
  };
  enter("hero_1001", StandType::player, width * 0.2F, 240);
  enter("monster_1002", StandType::enemy, width * 0.8F, 120);
  enter("monster_1003", StandType::enemy, width * 0.95F, 120);
  scene->runAction(forever(call([all] {
    for (const auto& one : *all) one->think(*all);
  })));
  return scene;
}
