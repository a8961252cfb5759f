// How the battlefield turns records into characters.
#include <algorithm>

#include "battle/battlefield.h"
#include "battle/character.h"
#include "battle/skill/skillset.h"
#include "config/fortress.h"
#include "data/fighter.h"
#include "engine/random.h"
#include "formula/effect.h"
#include "proxy/uimanager.h"
#include "valueobject/guaiwu_vo.h"
#include "valueobject/yongbing_xin_vo.h"

// What all characters of a kind have in common.
struct Battlefield::Recipe {
  // Handed to setCharacterName(). The figure doesn't depend on it: spawn() takes that from the
  // unit's avatar name.
  const char* name;
  // Settles more than whom the character fights for: spawn() derives its facing, its bone filter,
  // the kind of its body and the tag of its node from it.
  CharacterSide side;
  CharacterType type;
  int z;
  // Bits of Trait joined with |, which gives an int. 0 means a character with body, shadow, zoom
  // and registration.
  int traits = 0;
};

namespace {

// How a recipe differs from the usual.
enum Trait {
  // Each trait is a bit of its own, so they can be combined freely. The scenery set is 1 + 2 + 8 =
  // 11: it leaves out noZoom, so background figures still take the zoom of their unit.
  noBody = 1,
  noShadow = 2,
  noZoom = 4,
  unregistered = 8,  // and never hit
  scenery = noBody | noShadow | unregistered,
};

// 9993, one step below the ordinary monsters at 9994, so that bosses, boxes and background figures
// don't cover them.
constexpr int kBehindMonsters = ORDER_OBJECT_MONSTER - 1;
constexpr Point kFairyStart{-30, 50};  // from the hero
constexpr float kBeastHeight = 350;
constexpr int kArenaAi = 6001, kFairyAi = 3101;
constexpr int kSceneryAttributes = 1001;
constexpr const char* kSkyBoss = "monster_2012";  // hangs behind the ground's scenery
constexpr double kArmingTime = 4.05;              // of traps, in seconds
constexpr int kBricksPerLine = 75;                // of the widest fortress
constexpr std::array kTraps{ID_STAB,         ID_FREEZEN_TRAP,   ID_SPRING_TRAP,
                            ID_BOOM_BALLOON, ID_FOLLOW_BALLOON, ID_BOOM_TRAP};

// Takes abilities away from bodies that can't attack, be knocked back or flinch. It only ever
// switches off: a body type without a row keeps what the character was created with. A big body
// also changes the type, so a caller that wants another type has to set it afterwards.
void InitActionWithType(Character& character) {
  const data::BodyTypeRow* body = data::body_type().find(character.userdata->type);
  if (!body) return;
  if (!body->attack) character.abilities.setBase(enableAttack, false);
  if (!body->knock) character.abilities.setBase(enableKnockAction, false);
  if (!body->hurt) character.abilities.setBase(enableHurtAction, false);
  if (body->big) character.setType(kChaBossBig);
}

// A building that stays where it is put, and fights with its skills alone.
void InitDefense(Character& building) {
  building.setWalkSpeed(0);
  building.setRunSpeed(0);
  building.setType(kChaBossBig);
  building.abilities.setBase(enableAttack, false);
  building.abilities.setBase(enableKnockAction, false);
  // Needs the skill set to exist already. A rate of zero or less leaves the cooldowns of the
  // skills as they are.
  if (building.GetSkill() && building.userdata->attack_rate > 0)
    building.GetSkill()->setCooldowns(building.userdata->attack_rate);
}

// Picks the skill set by the unit's id, for example "mercenary_12" for id 12. A card's attack rate
// is a factor, while damageAddRatio is what comes on top: 1.25 becomes 0.25. Units that aren't
// cards, as a beast may be, keep their ratio.
void armMercenary(Character& character) {
  character.SetSkillWithName("mercenary_" + std::to_string(character.userdata->id));
  if (const auto* card = dynamic_cast<const Vo_YongbingXin_Class*>(character.userdata.get()))
    character.damageAddRatio = card->add_attack_rate - 1;
}

// Figures of one kind share a texture. Drawn one after the other, a crowd takes a draw call for each kind
// rather than for each monster.
void groupByFigure(Node& layer, Battlefield::Characters monsters) {
  // The list comes by value, so monsters_ itself keeps the order of creation. The sort is stable:
  // within a figure, too, the monsters stay in that order.
  std::ranges::stable_sort(monsters, {}, [](const auto& monster) { return monster->getName(); });
  for (const auto& monster : monsters) layer.addChild(monster.lock(), monster->getZ());
}

// Compares text, not numbers. That gives the right order for these names because their numbers all
// have four digits.
bool hasOwnDeath(const std::string& boss) { return boss >= "monster_2001" && boss <= "monster_2012"; }

}  // namespace

// Sets up all sides of a fight. The hero comes first because mercenaries and the fairy ask for him
// through needHero(), which throws without one. The beast comes after the monsters, so boss_ ends
// up pointing to it when a fight has both.
void Battlefield::InitCharacters(const FightData& fight) {
  if (fight.role) {
    Character& hero = spawnHero({"Hero", SIDE_CHAR_PRO, TYPE_CHARACTER_HERO, ORDER_OBJECT_HERO, noZoom},
                                fight.role, fight.rolePosition);
    hero.canGaint = true;
    shadows_.AddCharacterPositionWake(hero);
    chars_.SetMainChar(&hero);
  }
  // The opposing hero stands at the mercenaries' depth, 9996, so the player's own hero at 9997 is
  // drawn over him.
  if (fight.enemy) {
    enemy_ = spawnHero({"Hero", SIDE_CHAR_CON, TYPE_CHARACTER_HERO, ORDER_OBJECT_MERCENARY, noZoom},
                       fight.enemy, fight.enemyPosition)
                 .weak();
    chars_.AddAI(*GetEnemyArena(), kArenaAi);
  }
  for (const auto& unit : fight.mercenarys) {
    // A mercenary without hit points is left out of the fight altogether.
    if (unit->hp <= 0) continue;
    shadows_.AddCharacterPositionWake(
        spawnMercenary({"", SIDE_CHAR_PRO, TYPE_CHARACTER_MERCENARY, ORDER_OBJECT_MERCENARY}, unit, true));
  }
  if (fight.spirit) spawnFairy(fight.spirit);
  for (const auto& [vo, position] : fight.monster) CreateMonster(vo, position);
  // Has to wait until the loop above has filled monsters_. Bosses aren't in that list and keep
  // their place.
  groupByFigure(*layer_, monsters_);
  if (fight.beast) spawnBeast(fight.beast);
  for (const PlacedBuilding& building : fight.building) spawnBuilding(building);
}

// The one path by which all characters here enter the battlefield: it creates the figure, applies
// the recipe and puts the node on the layer. The functions around it add what is special to a
// kind, such as AI, skills, type and way of dying, to the reference it returns.
Character& Battlefield::spawn(const Recipe& recipe, const std::shared_ptr<BattleUnit>& unit, Point place) {
  // Only monster records name a function of creation. For other units the cast gives null and the
  // name stays empty.
  const auto* monster = dynamic_cast<const Vo_Guaiwu_Class*>(unit.get());
  Character& character =
      chars_.CreateCharacter(unit->GetAvatarName(), unit, monster ? monster->row->create_func : "");
  const bool isEnemy = recipe.side == SIDE_CHAR_CON;
  character.setCharacterName(recipe.name);
  character.setPosition(place);
  // Figures look to the right by default here, so only the enemy side is turned to face the
  // player's.
  if (isEnemy) character.FlipDirection({-1, 0});
  if (!isEnemy) character.hideWarnings();
  // The zoom of a unit is in percent: 150 gives a scale of 1.5.
  if (!(recipe.traits & noZoom)) character.SetScale(static_cast<float>(unit->zoom) / 100);
  if (unit->dressup) uiManager->changeCharacterDisplay(character, unit->dressup->id);
  // Without Classify() the character belongs to no side's list, which is what keeps scenery out of
  // the fight.
  if (!(recipe.traits & unregistered)) {
    chars_.Classify(character, recipe.side, recipe.type);
    character.setCharacterBoneFilter(isEnemy ? StandType::enemy : StandType::player);
  }
  if (!(recipe.traits & noBody)) {
    character.setMyPhysicsMoveNode(
        world_->bindNodeWithBody(character.shared(), isEnemy ? BodyKind::enemy : BodyKind::player));
  }
  if (!(recipe.traits & noShadow)) shadows_.AddCharacterShadow(character);
  layer_->addChild(character.shared(), recipe.z, isEnemy ? REFRESH_TAG : HERO_TAG);
  character.idle();
  return character;
}

// Shared by the player's hero and the arena opponent. Without a place of its own the hero stands
// at the start point of the map, and if the map has none, at kDefaultStart.
Character& Battlefield::spawnHero(const Recipe& recipe, const std::shared_ptr<BattleUnit>& unit,
                                  std::optional<Point> place) {
  Character& hero = spawn(recipe, unit, place.value_or(layout_.startpoint.value_or(kDefaultStart)));
  hero.setType(kChaHero);
  hero.setDeath(Character::Death::lies);
  return hero;
}

// Built like a hero on the player's side, but the place is the caller's choice, and neither AI nor
// main character is set here.
Character& Battlefield::CreateGaint(const std::shared_ptr<BattleUnit>& unit, Point place) {
  Character& giant =
      spawn({"Gaint", SIDE_CHAR_PRO, TYPE_CHARACTER_HERO, ORDER_OBJECT_HERO, noZoom}, unit, place);
  giant.setType(kChaHero);
  return giant;
}

// Puts a companion next to the hero, arms it and gives it AI. InitCharacters() asks for the limits
// of its body type with byBodyType; CreateMainCharHelper() doesn't.
Character& Battlefield::spawnMercenary(const Recipe& recipe, const std::shared_ptr<BattleUnit>& unit,
                                       bool byBodyType) {
  Character& hero = needHero();
  Character& mercenary = spawn(recipe, unit, hero.getPosition());
  // A random shift between -20 and 20 keeps several companions from standing on exactly the same
  // spot.
  mercenary.standBeside(hero, static_cast<float>((*chance)(-20, 20)));
  armMercenary(mercenary);
  if (byBodyType) InitActionWithType(mercenary);
  // Must follow InitActionWithType(), as it replaces the type which that sets for a big body.
  mercenary.setType(mercenary.getName().starts_with("mons") ? kChaMonster : kChaHero);
  mercenary.owner = hero.weak();
  chars_.AddAI(mercenary);
  mercenarys_.push_back(mercenary.weak());
  return mercenary;
}

// A helper called in during the fight. It is drawn at the monsters' depth, 9994, instead of the
// mercenaries' 9996.
Character& Battlefield::CreateMainCharHelper(const std::shared_ptr<Mercenary>& unit) {
  return spawnMercenary({"Mercenary", SIDE_CHAR_PRO, TYPE_CHARACTER_MERCENARY, ORDER_OBJECT_MONSTER}, unit,
                        false);
}

// Turns a missing hero into an error at once, so that callers can use the reference without a
// check.
Character& Battlefield::needHero() const {
  if (!GetHero()) throw zarn::Error("a companion needs a hero");
  return *GetHero();
}

// Starts up and to the left of the hero: with him at (200, 100) the fairy appears at (170, 150).
// The two refer to each other weakly, so neither keeps the other alive.
void Battlefield::spawnFairy(const std::shared_ptr<Vo_Jingling_Class>& unit) {
  Character& hero = needHero();
  Character& fairy =
      spawn({"Fairy", SIDE_CHAR_PRO, TYPE_CHARACTER_SPIRIT, ORDER_OBJECT_HERO, noBody | noShadow}, unit,
            hero.getPosition() + kFairyStart);
  fairy.setType(kChaHero);
  fairy.owner = hero.weak();
  hero.fairy = fairy.weak();
  fairy.StartFairyFollow();
  chars_.AddAI(fairy, kFairyAi);
}

Character& Battlefield::CreateMonster(const std::shared_ptr<BattleUnit>& unit, Point place) {
  const bool inSky = unit->GetAvatarName() == kSkyBoss;
  // The sky boss gets depth 2 - 1 = 1, among the background layers; another boss gets 9993 and an
  // ordinary monster 9994.
  const int z = inSky ? ORDER_LAYER_MIDDLE - 1 : unit->isboss ? kBehindMonsters : ORDER_OBJECT_MONSTER;
  Character& monster =
      spawn({"Robot", SIDE_CHAR_CON, TYPE_CHARACTER_MONSTER, z, inSky ? noShadow : 0}, unit, place);
  InitActionWithType(monster);
  if (inSky) monster.setIsFlyMode(true);
  // Asks the character and not inSky, since a monster may also be a flier by its own making.
  // Without this, gravity would pull it down.
  if (monster.getIsFlyMode()) monster.SetGravityScale(0);
  chars_.AddAI(monster);
  if (unit->isboss) {
    // Kinds below kFirstBossKind are ordinary monsters promoted for this fight, so a crown marks
    // them.
    if (unit->id < data::kFirstBossKind) monster.crown("effect_crown.png");
    if (hasOwnDeath(monster.getName())) monster.setDeath(Character::Death::fades);
    boss_ = monster.weak();
  } else {
    if (!inSky) monster.setDeath(Character::Death::isThrown);
    monsters_.push_back(monster.weak());
  }
  // Counts bosses too, unlike monsters_. With a single region the list isn't filled.
  if (layout_.region.size() > 1) regionMonsters_.push_back(monster.weak());
  return monster;
}

void Battlefield::spawnBeast(const std::shared_ptr<BattleUnit>& unit) {
  Character& beast =
      spawn({"DEFENCE_BOSS", SIDE_CHAR_CON, TYPE_CHARACTER_BEAST, ORDER_OBJECT_MONSTER, noShadow}, unit, {});
  // The place depends on the width of the figure, which is known only after spawn(), so it is
  // created at the origin first. On a map 2000 wide, a figure 300 wide lands at x = 1700, against
  // the right edge.
  beast.setPosition(layout_.width - beast.getContentSize().width, kBeastHeight);
  InitActionWithType(beast);
  if (beast.hasHeroFigure()) beast.setType(kChaHero);
  armMercenary(beast);
  chars_.AddAI(beast);
  boss_ = beast.weak();
}

void Battlefield::spawnBuilding(const PlacedBuilding& placed) {
  const Vo_Jianzhu_Class& unit = *placed.vo;
  const int kind = unit.id;
  // Buildings whose avatar begins with "rec" are fixed, except the spider. Fixed ones get no body
  // and no basic attack; the others keep both and can move.
  const bool isFixed = unit.avatar.starts_with("rec") && kind != ID_SPIDER;
  // Bricks are ordered by their cell, so that neighbours overlap evenly: column 2, row 3 gets 2 *
  // 75 + 3 = 153. This stays unambiguous as long as rows are below kBricksPerLine.
  const int z = kind == ID_BRICK ? placed.column * kBricksPerLine + placed.row
                : kind == ID_BOX ? kBehindMonsters
                                 : ORDER_OBJECT_MONSTER;
  const int traits = noShadow | noZoom | (isFixed ? noBody : 0);
  // Half the width of the cells it occupies, which centres the figure: a building two cells wide
  // moves by one cell. One that isn't fixed also starts 10 points higher.
  const Point offset{static_cast<float>(unit.row->occupy_space.width) * Fortress::kCell / 2,
                     isFixed ? 0.0F : 10.0F};
  Character& building = spawn({"BUILDING", SIDE_CHAR_CON, TYPE_CHARACTER_BUILDING, z, traits}, placed.vo,
                              Fortress::basePoint(placed) + offset);
  if (isFixed) InitDefense(building);
  building.SetScale(Fortress::kCell / DEFENCE_DESIGN_GRID_WIDTH);  // its figure is drawn for smaller cells
  if (unit.row->disvisible) chars_.disVisible(building);
  building.trapDetectiveDiVisible = unit.row->anti_disvisible;
  chars_.AddAI(building);

  if (std::ranges::find(kTraps, kind) != kTraps.end()) {
    building.damageByMaxHp = formula::BoomHurtByMaxHp(kind);
    // The trap starts to detect only after the delay. The callback holds a plain reference, so it
    // must not outlive the building it is registered for.
    chars_.AddCharacterDelayFunc(
        building, [&building] { building.SetTrapDetective(true); }, kArmingTime);
  }
  if (kind == ID_SPRING_TRAP) {
    building.setVelFuncAttack([this, &building](PowerHero& other) {
      return hits_.SpringHitResult(building, static_cast<Character&>(other));
    });
  }
  if (kind == ID_MAGIC_EYE || kind == ID_BATHOLE) building.abilities.setBase(enableFlip, false);
  if (kind == ID_SPIDER || kind == ID_BRICK) building.abilities.setBase(enableHurtAction, false);
  if (kind == ID_BRICK) {
    building.needUpdateState = false;
    // The level picks the picture by letter, counting from 1: level 1 gives "rec_1012_a", level 3
    // "rec_1012_c".
    building.playAnimationWithStr(std::string("rec_1012_") + static_cast<char>('a' + unit.level - 1));
  }
  fortress_.add(building, placed);
}

// A monster that is only looked at: it has no body, shadow or AI and isn't added to monsters_, so
// it doesn't count as an opponent. Being on the enemy side, it still faces left.
Character& Battlefield::CreateBgMonster(int id, Point place) {
  return spawn({"Robot", SIDE_CHAR_CON, TYPE_CHARACTER_MONSTER, kBehindMonsters, scenery},
               std::make_shared<Vo_Guaiwu_Class>(id, kSceneryAttributes), place);
}

// The counterpart on the player's side, so it isn't turned around. It needs no hero, as it doesn't
// go through spawnMercenary().
Character& Battlefield::CreateBgMercenary(int id, Point place) {
  Character& mercenary =
      spawn({"Mercenary", SIDE_CHAR_PRO, TYPE_CHARACTER_MERCENARY, kBehindMonsters, scenery},
            std::make_shared<Vo_YongbingXin_Class>(id, 1, 1), place);
  mercenary.setType(kChaHero);
  return mercenary;
}
