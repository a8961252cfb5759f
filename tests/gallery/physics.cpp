/*
 * Builds a scene in which two figures act by themselves in one physics world. The ground lines are
 * drawn first, and both figures are bound to that world before their looping actions start. One
 * walks a course over platform, hill and wall. The other keeps attacking, and its "shoot" news is
 * answered with a thrown bomb.
 */
#include <string>

#include "engine/director.h"
#include "gallery/gallery.h"
#include "gallery/stage.h"
#include "native/flyeffect.h"
#include "native/hero.h"

using namespace action;

namespace {

constexpr float kGround = 60, kPlatform = 220;

// Each point ends in a star, the last one too: {0, 60} becomes "{0.000000,60.000000}*".
std::string outline(std::initializer_list<Point> points) {
  std::string text;
  for (const auto [x, y] : points) text += "{" + std::to_string(x) + "," + std::to_string(y) + "}*";
  return text;
}

std::shared_ptr<PowerHero> addBody(PowerBoxWorld& world, const char* avatar, float x) {
  auto hero = PowerHero::createWithCharacter(avatar);
  hero->setPosition(x, kGround);
  hero->setScale(0.7F);
  hero->setMyPhysicsMoveNode(world.bindNodeWithBody(hero, BodyKind::player));
  // The world must already hang in a parent. The figure becomes its sibling, so both use the same
  // coordinates.
  world.getParent()->addChild(hero);
  return hero;
}

// Up through the platform, down through it again, over the hill against the wall, and back.
Action round(PowerHero& hero, float way) {
  // The calls run long after this function has returned and hold the hero by reference, so the
  // hero must outlive the action.
  const auto walk = [&hero](float direction, double seconds) {
    return sequence({call([&hero, direction] {
                       hero.walkWithDirection({direction, 0});
                     }),
                     wait(seconds), call([&hero] { hero.idle(); }), wait(0.4)});
  };
  // Distance over speed: 473 points at a speed of 200 take 2.365 seconds. The way out gets half a
  // second more, the way back does not.
  const double seconds = way / hero.getWalkSpeed();
  return sequence({wait(0.2), call([&hero] { hero.jumpRiseWithDirection({}); }), wait(1.4), call([&hero] {
                     hero.setActionState(kActionStateJumpDown);
                     hero.playAnimationWithStr("jumpfall");
                   }),
                   wait(1), walk(1, seconds + 0.5), walk(-1, seconds)});
}

void throwBomb(PowerBoxWorld& world, const PowerHero& thrower) {
  const auto bomb = PowerFlyEffect::createWithName("monster_1004_skill_101");
  if (!bomb) return;
  bomb->setMyPhysicsMoveNode(world.bindNodeWithBody(bomb, BodyKind::flyProp));
  // The speed belongs to the move node, so the bomb must be bound first. It flies left and up.
  bomb->getMyPhysicsMoveNode()->setMoveNodeSpeed({-340, 780});
  bomb->setPosition(thrower.getPosition() + Point{-20, 70});
  bomb->playAnimationWithStr("skill_101_a");
  bomb->setOverAni("skill_101_b");
  bomb->setFlyType(FlyType::thrown);
  thrower.getParent()->addChild(bomb);
}

}  // namespace

std::shared_ptr<Scene> galleryPhysics() {
  auto scene = galleryStage("物理 Physics");
  const float width = director->getSize().width, start = width * 0.15F, hill = width * 0.48F,
              wall = width * 0.76F;
  const auto world =
      galleryGround(*scene, {outline({{0, kGround}, {width, kGround}}),
                             outline({{hill - 110, kGround}, {hill, kGround + 55}, {hill + 110, kGround}}),
                             outline({{wall, kGround}, {wall, kGround + 90}})});
  // The platform is centred above the hero's starting place, where the jump goes up.
  world->createPlatforms(outline({{start - 70, kPlatform}, {start + 70, kPlatform}}));
  world->setIsDrawDebug(true);
  scene->addChild(ColorLayer::create({0, 0, 0, 70}, {width, kGround}), -1);
  // Empty nodes serve as exhibits here, since just the captions are wanted.
  for (const auto& [x, caption] :
       {std::pair{start, "a platform, open from below"}, {hill, "a hill"}, {wall, "a wall"}})
    exhibit(*scene, Node::create(), {x, kGround}, caption, 24);

  const auto hero = addBody(*world, "hero_1001", start);
  // Must come before round(), which reads the speed once to work out its walking times.
  hero->setWalkSpeed(200);
  hero->runAction(forever(round(*hero, wall - 15 - start)));

  const auto goblin = addBody(*world, "monster_1004", width * 0.9F);
  // Plain references, because a shared pointer to the goblin in its own handler would keep it
  // alive.
  goblin->setVelFuncPreEnter([&world = *world, &thrower = *goblin](const PowerHero::News& news) {
    if (news.name == "shoot") throwBomb(world, thrower);
    return false;
  });
  goblin->runAction(
      forever(sequence({wait(0.4), call([&thrower = *goblin] { thrower.attack(); }), wait(1.6)})));
  return scene;
}
