/*
 * Applies the rules of a raid to the battlefield and fills the outcome that goes to the server.
 * The constructor counts the defences, prepares one box entry per screen and closes the border
 * before the beast's lair. From then on hurts and deaths come in through countHurt() and
 * countDeath(), which update the counters, the boxes and the stars. advance() reads those counters
 * to open the way and then to wake the beast. A falling brick kills what it carried, so
 * countDeath() can be entered again before it has returned.
 */
#include "modules/lueduo/raid.h"

#include <algorithm>
#include <array>

#include "config/fortress.h"
#include "enginewrap/display.h"
#include "native/physics.h"

namespace {

constexpr std::array kTraps{ID_FREEZEN_TRAP, ID_SPRING_TRAP, ID_BOOM_BALLOON, ID_FOLLOW_BALLOON,
                            ID_BOOM_TRAP};
constexpr std::array kAttackers{ID_ARROW, ID_MAGIC_EYE, ID_SPIDER, ID_DRAGON, ID_GOBLIN};
constexpr int kBrickCells = 2;
constexpr int kStarsBeforeBeast = 2, kAllStars = 3;
constexpr float kLairWidth = display::CONFIG_SCREEN_WIDTH * DEFENCE_MAP_CAMERA_SCALE;
constexpr float kLockedReach = 400;   // into the lair
constexpr Point kLairEntry{10, 200};  // where the mercenaries are put

// 0 for anything but a building: heroes and mercenaries have ids of the same range.
int kindOf(const Character& character) {
  return character.c_type == TYPE_CHARACTER_BUILDING ? character.userdata->id : 0;
}

bool isAttacker(int kind) { return std::ranges::count(kAttackers, kind) > 0; }

}  // namespace

bool Raid::isTrap(const Character& character) { return std::ranges::count(kTraps, kindOf(character)) > 0; }

// The carried buildings and the boxes are copies of the fortress's lists, from which entries are
// struck as they fall.
Raid::Raid(Battlefield& field, const FightData& fight)
    : field_(field),
      beast_(field.GetBoss()),
      lair_(field.GetMapSize().width - kLairWidth),
      carried_(field.fortress().GetFloatBuilding()),
      boxes_(field.fortress().GetTreasureBox()) {
  for (const PlacedBuilding& building : fight.building) {
    if (isAttacker(building.vo->id)) ++attackers_;
    if (building.vo->id == ID_STAB) ++stabs_;
  }
  outcome_.set_star(0);
  outcome_.set_beastdead(0);
  // Every screen gets an entry, even one without a box, because entryOf() finds it by place:
  // screen 3 is entry 2.
  for (int screen = 1; screen <= fight.defenceSize; ++screen) {
    auto& box = *outcome_.add_box();
    box.set_screen(screen);
    box.set_hurt(0);
  }
  buildBricks();
  letTrapsSleep();
  // The hero may look a little way into the lair but not cross it until advance() moves the
  // border.
  field_.SetBorder(0, lair_ + kLockedReach);
  if (!beast_) return;
  beast_->Lock();
  beast_->setVisible(true);
  field.chars().RemoveFromCamp(*beast_);  // or the mercenaries would wait for it at the border
}

void Raid::buildBricks() {
  constexpr float kSide = kBrickCells * Fortress::kCell;
  for (const Fortress::Brick& brick : field_.fortress().GetBrickPosition()) {
    const auto [x, y] = brick.position;
    // The first corner is repeated at the end to close the outline.
    const Outline outline{{x, y}, {x, y + kSide}, {x + kSide, y + kSide}, {x + kSide, y}, {x, y}};
    bricks_.push_back({brick, field_.world().createBrick(outline)});
    for (Fortress::FloatBuilding& building : carried_) {
      // A building rests on a brick when it lies just past it by column and at most one row off. A
      // brick at row 4, column 6 carries what is at column 8 in rows 3 to 5. One at row 5 can thus
      // rest on the bricks of rows 4 and 6, and falls only when both are gone.
      if (building.column == brick.column + kBrickCells && std::abs(building.row - brick.row) <= 1)
        building.brickHold.push_back({brick.row, brick.column});
    }
  }
}

// Until the hero's first step. One at the entrance would go off before the player can do anything.
void Raid::letTrapsSleep() {
  const auto setAwake = [this](bool awake) {
    for (Character* building : field_.chars().GetSceneCharacters(TYPE_CHARACTER_BUILDING))
      if (isTrap(*building) || kindOf(*building) == ID_STAB) building->abilities.setBase(enableSkill, awake);
  };
  setAwake(false);
  // Compares x alone with the place where the hero started, so a move straight up or down wakes
  // nothing.
  field_.every(0, [this, setAwake, start = field_.GetHero()->getPosition().x] {
    if (field_.GetHero()->getPosition().x == start) return false;
    setAwake(true);
    return true;
  });
}

// Looks only among the boxes that still stand. Once checkStars() has struck a box off, its entry
// can't be reached or changed through here.
pb::plunder::over::Box* Raid::entryOf(const Character& box) {
  for (const auto& [screen, standing] : boxes_) {
    if (standing.userdata == &box && screen >= 1 && screen <= outcome_.box_size())
      return outcome_.mutable_box(screen - 1);
  }
  return nullptr;
}

bool Raid::countHurt(const HurtReport& hurt) {
  auto* entry = entryOf(*hurt.target);
  if (!entry) return false;
  // Health is read after the hit and may be below zero. A hit of 100 that leaves -30 counts as 70,
  // so a box never reports more than it had.
  const double overkill = std::max(0.0, -hurt.target->GetHp());
  entry->set_hurt(entry->hurt() + std::llround(hurt.damage - overkill));
  return true;
}

// The collapse comes before the stars are checked, so what fell with the brick is already gone
// when isCleared() counts.
void Raid::countDeath(Character& dead) {
  if (isAttacker(kindOf(dead))) attackers_ = std::max(0, attackers_ - 1);
  if (kindOf(dead) == ID_STAB) --stabs_;
  if (kindOf(dead) == ID_BRICK) collapse(dead);
  std::erase_if(carried_, [&dead](const auto& building) { return building.userdata == &dead; });
  if (dead.side == SIDE_CHAR_CON) checkStars(dead);
}

void Raid::collapse(const Character& dead) {
  const auto isDead = [&dead](const Brick& standing) { return standing.brick.userdata == &dead; };
  const auto found = std::ranges::find_if(bricks_, isDead);
  if (found == bricks_.end()) return;
  // A copy, because the deaths below come back into countDeath() and may change bricks_ before the
  // fixture is removed.
  const Brick fallen = *found;
  const auto isFallen = [&fallen](Fortress::Cell cell) {
    return cell.row == fallen.brick.row && cell.column == fallen.brick.column;
  };

  std::vector<Character*> falling;  // their deaths change the list
  for (Fortress::FloatBuilding& building : carried_) {
    // Only a building that has just lost its last brick falls. One that never rested on any has
    // nothing to erase and stays.
    if (std::erase_if(building.brickHold, isFallen) > 0 && building.brickHold.empty())
      falling.push_back(building.userdata);
  }
  for (Character* building : falling) {
    // The full health is written as damage before the kill, as the death strikes the box from
    // boxes_ and entryOf() would then return null.
    if (auto* entry = entryOf(*building)) entry->set_hurt(std::llround(boxes_.at(entry->screen()).hp));
    field_.showEffect(building->getPosition(), "effect_Death_boon");
    building->KillMySelf();
  }
  field_.world().removeFixture(fallen.fixture);
  std::erase_if(bricks_, isDead);
}

// A character that is just dying is still registered. It is counted as a building and subtracted here.
bool Raid::isCleared() const {
  const int bricks = static_cast<int>(bricks_.size());
  const int buildings = std::max(field_.chars().GetCurrentBuildingsNum() - 1, bricks);
  return field_.chars().GetCurrentMonsterNum() + buildings - bricks - stabs_ <= 0;
}

// Each flag gives its star once, and the two together reach two at most. The third comes only with
// the beast's death.
void Raid::awardOnce(bool& given) {
  if (outcome_.star() >= kStarsBeforeBeast || std::exchange(given, true)) return;
  outcome_.set_star(outcome_.star() + 1);
}

void Raid::checkStars(Character& dead) {
  if (isCleared()) awardOnce(clearanceStar_);
  std::erase_if(boxes_, [&dead](const auto& box) { return box.second.userdata == &dead; });
  if (boxes_.empty()) awardOnce(treasureStar_);
  if (&dead == beast_) {
    // The beast gives all three stars at once, whatever was earned before.
    outcome_.set_star(kAllStars);
    outcome_.set_beastdead(1);
  }
  // One star is enough to win; without any, the field stays unset.
  if (outcome_.star() > 0) outcome_.set_winner(1);
}

Raid::Phase Raid::advance() {
  // Both the attackers and the boxes must be gone. A map that has neither opens at the first call.
  if (phase_ == Phase::locked && attackers_ == 0 && boxes_.empty()) {
    phase_ = Phase::open;
    field_.SetBorder(0, field_.GetMapSize().width);
  }
  // Not an else: a hero who already stands inside the lair when it opens wakes the beast in the
  // same call.
  if (phase_ == Phase::open && field_.GetHero()->getPosition().x > lair_) {
    phase_ = Phase::boss;
    wakeBeast();
  }
  return phase_;
}

void Raid::wakeBeast() {
  // The left border moves up to the lair, so the hero can't go back.
  field_.SetBorder(lair_, field_.GetMapSize().width);
  for (const Weak<Character>& mercenary : field_.GetMercenary()) {
    if (mercenary) mercenary->setPosition(kLairEntry + Point{lair_, 0});
  }
  // The mercenaries would go for what still stands outside.
  for (Character* enemy : CharProxy::List(field_.chars().GetOurCamp(SIDE_CHAR_CON))) {
    if (enemy->getPosition().x < lair_) field_.chars().RemoveFromCamp(*enemy);
  }
  if (!beast_) return;
  // Undoes the removal made in the constructor, so that the mercenaries can now aim at the beast.
  field_.chars().AddToCamp(*beast_);
  beast_->UnLock();
}
