// What the battle view lays on the map: the exit portal, the mystery door and the pick-ups.
#include "config/sounds.h"
#include "data/random_copy.h"
#include "engine/random.h"
#include "engine/sprite.h"
#include "modules/zhandou/interface/battleview.h"
#include "modules/zhandou/interface/minimap.h"
#include "modules/zhandou/shared/damagenumbers.h"
#include "modules/zhandou/shared/encounters.h"
#include "modules/zhandou/shared/gosign.h"
#include "modules/zhandou/zhandou_m.h"
#include "native/armature.h"
#include "proxy/animationproxy.h"
#include "util/sound.h"

namespace {

using namespace action;

constexpr float kDoorSink = 12;  // its glow reaches below its threshold

const std::map<std::string, const char*>& pickupFrames() {
  // typeOf() returns only keys of this map or an empty string, so at() in placeResources() finds
  // its frame. A new type needs its entry here, or its pick-ups are skipped.
  static const std::map<std::string, const char*> frames{{"element", "ui_battle_jinghua.png"},
                                                         {"jewel", "ui_battle_shengshi.png"},
                                                         {"silver", "ui_battle_jinbi.png"}};
  return frames;
}

// A map names a type, or a row of the random copies. Empty when neither is known.
std::string typeOf(const std::string& resourceId) {
  // A type's own name is returned as it is. Otherwise the text has to equal a row's id as written
  // by to_string: "12" finds row 12, "012" does not. A row whose type has no frame is passed over.
  if (pickupFrames().contains(resourceId)) return resourceId;
  for (const auto& row : data::rand_copy_base()) {
    if (std::to_string(row.id) == resourceId && pickupFrames().contains(row.resource.type))
      return row.resource.type;
  }
  return {};
}

}  // namespace

bool BattleView::ShowTransport() {
  // The flag is set even on a map without a place for the portal, so there too the first call
  // returns true and later ones false.
  if (std::exchange(isPortalOpen_, true)) return false;
  if (!field_->transport) return true;
  const auto portal = powerArmature->createEffect("effect_Delivery");
  portal->setName("portal");
  field_->transport->addChild(portal);
  if (minimap_) minimap_->AddTransport(field_->transport->getPosition());
  return true;
}

void BattleView::pointToPortal() {
  if (!field_->transport) return;
  field_->every(0, [this] {
    // The sign is asked for in every round, because the callback in watchRegion() may have removed
    // it, and the next line needs go_ to be there.
    showGo(true);
    go_->UpdateArrow(GoSign::wayTo(field_->transport->getPosition(), field_->GetHero()->getPosition()));
    return false;
  });
}

bool BattleView::IsOnTransport() const { return tryEnterGate(*field_, field_->transport); }

bool BattleView::IsEnterMystery() const { return tryEnterGate(*field_, door_); }

void BattleView::choose_mystery_monster_() {
  const auto& monsters = field_->GetMonsters();
  // There are as many draws as monsters, and the first living one in the left half of the map is
  // taken. A draw can hit the same monster twice, so with 6 monsters all six draws may miss, and
  // then this copy has no mystery door.
  for (std::size_t draw = 0; draw < monsters.size() && !mysteryMonster_; ++draw) {
    const auto monster = chance->pick(monsters).lock();
    if (monster && monster->getPosition().x < field_->GetMapSize().width / 2) mysteryMonster_ = monster.get();
  }
}

bool BattleView::IsMysteryOpen(const Character& dead) {
  // Only the address is compared, and mysteryMonster_ is not read through, so it does not matter
  // whether that monster still exists. If none was chosen the pointer is null and equals no
  // monster.
  if (&dead != mysteryMonster_) return false;
  const auto picture = Sprite::create("ui_battle_mysterydoor.png");
  picture->setAnchor({0.5F, 0});
  picture->setPosition(kGateMiddle.x, -kDoorSink);
  picture->runAction(repeat(sequence({fadeOut(0.5), fadeIn(0.5)}), 3));

  // A monster that dies in the air leaves its door on the ground below.
  const auto door = Node::create();
  door->setName("door");
  // A monster that dies at a height of 200 with 80 between it and the ground leaves its door at
  // 120.
  door->setPosition(dead.getPosition() - Point{0, field_->shadows().GetDistFromWall(dead)});
  door->addChild(picture);
  field_->layer().addChild(door, ORDER_OBJECT_MONSTER - 1);
  door_ = door;
  return true;
}

void BattleView::placeResources(const FightData& fight) {
  // fight.loot goes first, and exploreLoot counts only when that is empty.
  const std::vector<MapLoot>& loot = fight.loot.empty() ? fight.exploreLoot : fight.loot;
  if (loot.empty()) return;
  const auto* row = data::rand_copy_base().find(fight.map.copy_id);
  // If the copy has no row in the table, each pick-up is worth 1.
  const int worth = row ? data::worthOfOne(row->resource, fight.role->level) : 1;
  std::vector<Pickup> pickups;
  for (const auto& [resourceId, position] : loot) {
    const std::string type = typeOf(resourceId);
    if (type.empty()) {
      vellog("no such pick-up: %s", resourceId);
      continue;
    }
    const auto sprite = Sprite::create(pickupFrames().at(type));
    sprite->setName("pickup");
    sprite->setPosition(position);
    field_->layer().addChild(sprite, ORDER_OBJECT_MONSTER, REFRESH_TAG);
    // The sprite and its record are added together, and an unknown type adds neither. This keeps
    // both lists in step, so one index fits both in IsContactResource().
    pickups_.emplace_back(sprite);
    pickups.push_back({type, position, worth});
  }
  fightModel->SetResources(std::move(pickups));
  ShowTransport();
}

void BattleView::IsContactResource() {
  const Character& hero = *field_->GetHero();
  const Point feet = hero.getPosition();
  const auto& body = hero.userdata->avatarInfo;
  const auto width = static_cast<float>(body.width), height = static_cast<float>(body.height);
  // The hero's position is at his feet. With a width of 40 and a height of 100 at x 500, the reach
  // runs from 460 to 540 and from his feet up to 100 above them.
  const Rect reach{feet.x - width, feet.y, 2 * width, height};
  // The model's list is chosen by x alone, so what was already taken and what lies too high or too
  // low is sorted out here.
  for (const std::size_t index : fightModel->GetContactList(feet.x)) {
    const Pickup& pickup = fightModel->GetResources()[index];
    if (pickup.get || !reach.contains(pickup.position)) continue;
    // The model has to take it first, because the number shown at the end is asked from the model
    // afterwards.
    fightModel->TakeResource(index);
    pickups_[index]->removeFromParent();
    sound->playEffect(SOUND_PICKUP);
    AnimationProxy::PlayOnce(field_->layer(), "fight_ui_effect_1042", pickup.position, ORDER_OBJECT_MONSTER);
    return numbers_->show_random_resource(fightModel->GetRequiredResource());
  }
}
