// What the next level of a building takes. The server decides; these rules say what the client offers.
#include <algorithm>

#include "data/quicken.h"
#include "formula/share.h"
#include "modules/jiesuo/jiesuo_m.h"
#include "modules/juese/juese_m.h"
#include "modules/lingdi/lingdi_m.h"

// Takes the id of the last row, so the table must not be empty and must be sorted by level.
int ManorModel::getMaxLevel(Manor building) {
  return data::manor_levels(namesOf(building).server).rows().back().id;
}

// Looks up exactly this level and gives null when the table has no such row.
const data::ManorLevel* ManorModel::row(Manor building, int level) {
  return data::manor_levels(namesOf(building).server).find(level);
}

// Gives the row that describes the building now. At level 0 the first level stands in, but only if
// it has no capacity. An unbuilt mine with a capacity therefore gets null, which keeps produce()
// from filling it and makes CollectCoinOrNot() answer low.
const data::ManorLevel* ManorModel::row(Manor building) const {
  if (level(building) > 0) return row(building, level(building));
  const data::ManorLevel* first = row(building, 1);
  return first && first->capacity == 0 ? first : nullptr;
}

// For an institute the price is that of the given tech's next level, in jewels, and 0 if there is
// no next cost. For other buildings `tech` is ignored, and a jewel price above 0 goes before the
// silver one.
ManorPrice ManorModel::retrunMValue(Manor building, int tech) const {
  if (isInstitute(building))
    return {SPEND_JEWEL, this->tech(tech).GetNextCost().value_or(data::TechCost{}).jewel};
  const Row next(nextRow(building));
  return next->jewel > 0 ? ManorPrice{SPEND_JEWEL, next->jewel} : ManorPrice{SPEND_SILVER, next->silver};
}

bool ManorModel::canPay(const ManorPrice& price) const {
  // Every currency but jewels is checked as silver, which fits the two that retrunMValue() can
  // return.
  return price.currency == SPEND_JEWEL ? isEnoughJewel(price.amount) : isEnoughSilver(price.amount);
}

// Needs a next level, so it is false at the top, and both the castle and the player's role must
// have reached the levels which that row asks for.
bool ManorModel::isQualifyUpgrade(Manor building) const {
  const data::ManorLevel* next = nextRow(building);
  return next && getCastleLevel() >= next->town_level &&
         roleModel->GetCurrentRole().level >= next->role_level;
}

bool ManorModel::IsManorOpen(Manor building) { return funcModel->GetFuncSwitch(namesOf(building).function); }

bool ManorModel::CheckCanUpgrade(Manor building) const {
  if (isInstitute(building) || building == Manor::HeroAltar) return false;
  // The qualification is tested first because it makes sure that a next row exists before
  // retrunMValue() reads a price from it.
  return isQualifyUpgrade(building) && canPay(retrunMValue(building)) && !GetIsUpgrading(building) &&
         IsManorOpen(building);
}

void ManorModel::SetIsUpgrading(Manor building) { state_.records.at(indexOf(building)).remain.mark(); }

// Empty when nothing is being upgraded, when there is no next level or when that level takes no
// time. Otherwise the share is of time passed: with 200 in the table and 50 remaining, 150 of 200.
std::optional<double> ManorModel::manorProgressCount(Manor building) const {
  const data::ManorLevel* next = nextRow(building);
  if (!GetIsUpgrading(building) || !next || next->time <= 0) return {};
  return shareOf(next->time - record(building).remain, next->time);
}

// An institute is priced by the time left on the given tech, any other building by its own timer.
int ManorModel::getBRightNowGold(Manor building, int tech) const {
  return data::time_to_gold(isInstitute(building) ? this->tech(tech).remain : record(building).remain);
}
