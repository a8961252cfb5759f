/*
 * Draws the cards for miners, workers and unlockable things. UnlockCard turns one state into a
 * complete look: each call of setState sets the greying, the marks and the place of the number
 * plate anew, so states can follow each other in any order. Progress is written separately and
 * does not change which bar is visible. BuildingIconCard chooses its picture once, when it is
 * built, and afterwards only its lock and level change.
 */
#include "modules/lingdi/spare/unlockcards.h"

#include "data/magic.h"
#include "modules/lingdi/lingdi_m.h"
#include "proxy/uimanager.h"
#include "util/iconmanager.h"
#include "util/pictures.h"

namespace {

// What a card shows in one state only.
constexpr std::pair<const char*, UnlockCard::State> kMarks[] = {
    {"progressbar", UnlockCard::UPGRADING}, {"treat_progressbar", UnlockCard::TREATING},
    {"yellowStar", UnlockCard::HAVECONIN},  {"redStar", UnlockCard::HAVECONIN_F},
    {"lockWord", UnlockCard::CANLOCK},      {"unlockWord", UnlockCard::UNCANLOCK},
};

// Only the tavern uses `id`; the cursed items and techs are found by their place, so `num` must
// lie within the list of the building. With num 2, the factory gives the picture of the second row
// of magic_upgrade. A building that is neither of these nor an institute gets the miners' picture.
std::string iconOf(Manor building, int num, int id) {
  if (building == Manor::HeroAltar) return IconManager::GetMercenaryIcon(id);
  if (building == Manor::DamnFactory)
    return ManorModel::getCurseImg(Row(data::nth(data::magic_upgrade().rows(), num))->id);
  if (!isInstitute(building)) return "ui_icon_territory_miners.png";
  const auto& techs = data::manor_base().find(namesOf(building).server)->child.rows();
  return ManorModel::getTechImg(Row(data::nth(techs, num))->id);
}

}  // namespace

UnlockCard::UnlockCard(int num)
    : BaseCustomPane("lingdi", "manor_card"), platePlace_(get<Node>("numbg")->getPosition()) {
  get<Label>("numbg.num")->setString(std::to_string(num));
  setState(NORMAL);
}

void UnlockCard::setState(State state) {
  if (state == UNLOCKING) return;
  const bool locked = state == CANLOCK || state == UNCANLOCK;
  for (const char* face : {"bg", "miner"}) get<Node>(face)->setGray(locked);
  // A state without an entry in kMarks, such as NORMAL, CANUP or CANOTUP, hides all marks, so
  // these three look the same.
  for (const auto& [element, shownIn] : kMarks) get<Node>(element)->setVisible(state == shownIn);
  get<Node>("numbg")->setVisible(!locked);
  // Only the x changes for an upgrade; the place remembered from the layout brings the plate back
  // in the next state.
  get<Node>("numbg")->setPosition(state == UPGRADING ? Point{0, platePlace_.y} : platePlace_);
}

// Takes percent from 0 to 100, while the bars take a share: 40 becomes 0.4. Both bars are filled,
// since the state decides which one is seen.
void UnlockCard::setProgressbar(float percent, int secondsLeft) {
  for (const char* bar : {"progressbar", "treat_progressbar"}) {
    get<Node>(bar)->get<LoadingBar>("loadingbar1")->SetPercentage(percent / 100);
    get<Node>(bar)->get<TimeShow>("timer1")->SetNum(secondsLeft);
  }
}

BuildingIconCard::BuildingIconCard(Manor building, int num, int id)
    : BaseCustomPane("lingdi", "manor_icon_card") {
  setSpriteFrame(*get<Sprite>("icon"), iconOf(building, num, id));
  get<Label>("minernum")->setString(std::to_string(num));
  get<Label>("minerLevel")->setString("");
}

void BuildingIconCard::setLocked(bool locked) {
  get<Node>("icon")->setGray(locked);
  get<Node>("lock")->setVisible(locked);
}

void BuildingIconCard::setLevel(int level) {
  get<Label>("minerLevel")->setString(zarn::format("Lv.%d", level));
}
