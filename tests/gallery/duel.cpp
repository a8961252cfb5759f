/*
 * Plays a fight without a player between two heroes and three monsters. One repeating action of
 * the scene calls think on each fighter, which picks the nearest enemy and then walks, waits or
 * attacks. The rest comes back through callbacks: hear gets news from the running animation and
 * may fire a bolt, and a contact of a fighter or a bolt ends in hit, which pushes and hurts the
 * other. Fighters need a physics body before the first think, as that reads it at once.
 */
#include <cmath>

#include "engine/director.h"
#include "engine/sprite.h"
#include "engine/spriteframes.h"
#include "gallery/gallery.h"
#include "gallery/stage.h"
#include "native/armature.h"
#include "native/flyeffect.h"
#include "native/hero.h"

using namespace action;

namespace {

// Fights by the simplest of rules: go to the nearest enemy, strike when it is near, rest.
class Duellist : public PowerHero {
 public:
  // What tells one fighter from another. Speed and reach are in scene units; a pause of 0 marks a
  // fighter that chains its attacks.
  struct Kind {
    const char* avatar;
    StandType side;
    float x, speed, reach;
    double pause;
  };

  Duellist(PowerBoxWorld& world, const Kind& kind)
      : PowerHero(kind.avatar), world_(world), reach_(kind.reach), pause_(kind.pause) {
    setCharacterBoneFilter(kind.side);
    setPosition(kind.x, 300);
    setWalkSpeed(kind.speed);
    // The callbacks are kept by this very object, so a plain this is enough and makes no ring of
    // owners.
    setVelFuncPreEnter([this](const News& news) { return hear(news); });
    setVelFuncAttack([this](PowerHero& other) {
      hit(*this, other);
      return true;
    });
  }

  void think(const std::vector<std::shared_ptr<Duellist>>& all) {
    const auto& body = getMyPhysicsMoveNode();
    const auto ahead = static_cast<float>(getDirectionX());
    // The speed is set again on every call while an attack moves forward, until the "stop" news
    // puts it back to 0.
    if (getActionState() == kActionStateAttack && getAttackMoveSpeed() > 0)
      body->setMoveNodeSpeed({getAttackMoveSpeed() * ahead, 0});
    const Duellist* enemy = nullptr;
    for (const auto& one : all) {
      // The fighter itself is in the list too and drops out here, being on its own side. Whoever
      // lies down is no longer a target.
      if (one->getStandType() == getStandType() || one->getActionState() == kActionStateLayDown) continue;
      // Compares distances without their sign, so an enemy behind counts like one in front. On a
      // tie the earlier one in the list stays.
      if (!enemy || std::fabs(way(*one)) < std::fabs(way(*enemy))) enemy = one.get();
    }
    const ActionState state = getActionState();
    // Hurt, knocked out or in some other state, a fighter takes no decisions until it is idle,
    // walking or attacking again.
    if (!enemy || (state != kActionStateIdle && state != kActionStateWalk && state != kActionStateAttack))
      return;
    const Point direction{way(*enemy), 0};
    if (std::fabs(direction.x) > reach_) {
      // An attack under way is not broken off to follow an enemy who has left the reach.
      if (state != kActionStateAttack) moveWithDirection(direction);
    } else if (state == kActionStateAttack) {
      // Only for a pause of 0, here hero_1001: asked for during the attack, and hear then responds
      // to the preEnter news.
      if (pause_ == 0) setPreEnterIsActive(true);
    } else {
      // Turns before striking, because hit and shoot take their direction from the way the fighter
      // faces. With a reach of 120, an enemy at -100 is struck to the left and one at -150 is
      // walked to.
      flipSpriteForVelocity(direction);
      if (state == kActionStateWalk) idle();
      if (getActionTime() > pause_) attack();
    }
  }

 private:
  PowerBoxWorld& world_;
  const float reach_;
  const double pause_;

  // Signed: from 100 to 250 it is 150, and back again -150.
  float way(const Node& other) const { return other.getPosition().x - getPosition().x; }

  bool hear(const News& news) {
    // The tests are separate, not a chain, so one piece of news can set off more than one of them.
    if (news.kind == News::preEnter) modifyKeyFrameTimer();
    if (news.name == "attack") shoot();
    if (news.name == "knockout") setIsKnockOut(true);
    if (news.name == "stop") setAttackMoveSpeed(0);
    if (news.name.starts_with("move")) setAttackMoveSpeed(150);
    return false;
  }

  void shoot() {
    const auto ahead = static_cast<float>(getDirectionX());
    const auto bolt = PowerFlyEffect::createWithName("effect_hero1003_attack");
    if (!bolt) return;
    // The body is bound first, since the next lines reach it through the bolt. Without gravity the
    // bolt flies level.
    bolt->setMyPhysicsMoveNode(world_.bindNodeWithBody(bolt, BodyKind::flyProp));
    bolt->getMyPhysicsMoveNode()->setGravityScale(0);
    bolt->getMyPhysicsMoveNode()->setMoveNodeSpeed({600 * ahead, 0});
    bolt->setPosition(getPosition() + Point{50 * ahead, 50});
    bolt->setCharacterBoneFilter(getStandType());
    bolt->setOverAni("effect_attack3");
    bolt->setFlyType(FlyType::missile);
    bolt->setActiveTime(0.6);
    // The bolt stores this callback, so it captures itself as a plain pointer; a shared one would
    // keep it alive forever. The shooter is a plain pointer too and must outlive the bolt.
    bolt->setVelFuncAttack([this, bolt = bolt.get()](PowerHero& other) {
      hit(*bolt, other);
      bolt->playOverAni();
      return true;
    });
    getParent()->addChild(bolt, 6);
  }

  // The direction comes from what touched the other, fighter or bolt, but the knockout flag comes
  // from this fighter, also when its bolt hits.
  void hit(const Fighter& from, PowerHero& other) {
    const auto ahead = static_cast<float>(from.getDirectionX());
    const auto& body = other.getMyPhysicsMoveNode();
    const Rect reach = from.getBoneAABB("b2attack"), box = other.getBoneAABB("b2hurt");
    // Shown where the two boxes overlap: spans of 100 to 160 and 140 to 200 share 140 to 160, so
    // the effect stands at 150.
    powerArmature->showEffect(common(reach, box).center(), "effect_Hit_1001");
    if (getIsKnockOut()) {
      other.knockoutWithDamage({ahead, 0});
      body->setMoveNodeSpeed({ahead * 250, 420});
    } else {
      // A plain hit changes only the speed across and keeps the vertical one, so someone in the
      // air goes on rising or falling; a knockout also throws upwards.
      body->setMoveNodeSpeed({ahead * 400, body->getMoveNodeSpeed().y});
      other.hurtWithDamage({ahead, 0});
    }
  }
};

}  // namespace

std::shared_ptr<Scene> galleryDuel() {
  auto scene = galleryStage("");
  const auto world = galleryGround(*scene, {"{-500,132}*{9000,132}"});
  // The sheets are loaded before the first lay, which looks up its pieces by frame name.
  for (const char* sheet : {"cunzhuang_01", "cunzhuang_02"})
    spriteFrames->addSheet("resource/map/" + std::string(sheet) + ".plist");
  const auto lay = [&scene](const char* frame, Point place) {
    auto piece = Sprite::create(frame);
    piece->setAnchor({0, 0});
    piece->setPosition(place);
    scene->addChild(piece);
  };
  for (const float x : {0.0F, 512.0F}) lay("cunzhuang_background_1_a.png", {x, 120});
  for (const float x : {0.0F, 480.0F}) lay("cunzhuang_ground_1_a.png", {x, -35});

  const float width = director->getSize().width;
  world->setBorder({80, 0}, {width - 130, 0});  // whoever dies, dies on the screen
  powerArmature->setParentLayer(scene);
  powerArmature->setOrder(10);
  // Shared with the action below, which keeps the list and the fighters in it alive as long as it
  // runs.
  auto all = std::make_shared<std::vector<std::shared_ptr<Duellist>>>();
  const Duellist::Kind kinds[] = {{"hero_1001", StandType::player, width * 0.3F, 240, 120, 0},
                                  {"hero_1003", StandType::player, width * 0.1F, 200, 260, 0.2},
                                  {"monster_1002", StandType::enemy, width * 0.6F, 120, 120, 1},
                                  {"monster_1003", StandType::enemy, width * 0.7F, 120, 100, 0.9},
                                  {"monster_1007", StandType::enemy, width * 0.8F, 80, 320, 1.5}};
  for (const auto& kind : kinds) {
    auto one = std::make_shared<Duellist>(*world, kind);
    // Done here and not in the constructor, because binding takes the shared pointer, which
    // doesn't exist until the fighter is built.
    one->setMyPhysicsMoveNode(world->bindNodeWithBody(one, BodyKind::player));
    scene->addChild(one, kind.side == StandType::player ? 5 : 3);
    all->push_back(one);
  }
  // All think in one pass in list order, so a later fighter already sees what an earlier one has
  // just done.
  scene->runAction(forever(call([all] {
    for (const auto& one : *all) one->think(*all);
  })));
  return scene;
}
