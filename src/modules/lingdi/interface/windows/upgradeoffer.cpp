/*
 * Builds the complete content of an upgrade window as plain data, from the model and a set of
 * wordings per family of buildings. upgradeOffer picks the wording and fills the texts, then
 * addTerms sets title, price, time and state, and addDetails adds gauges and unlocks. The last two
 * must run in this order, because addDetails overrides some of the terms.
 */
#include "modules/lingdi/interface/windows/upgradeoffer.h"

#include "modules/lingdi/starups.h"
#include "zarn/say.h"

using State = UpgradeOffer::State;

namespace {

constexpr const char* kCoinIcon = "ui_main_up_resources_icon03.png";
constexpr const char* kStoneIcon = "ui_main_up_resources_icon02.png";
constexpr const char* kEssenceIcon = "ui_main_up_resources_icon01.png";

// What a family of buildings says. A missing title is the building's name, or for an upgrade its
// information's title; titles take the next level, requirements the level that is needed.
struct Wording {
  const char* askUnlock = nullptr;
  const char* askUpgrade = "确定升级至%d级吗？";
  const char* topTitle = "已经满级";
  const char* top = "你已升到最高级了";
  const char* unlock = "解锁";
  const char* needToUnlock = "城堡等级%s级才可以解锁";
  const char* needToUpgrade = "城堡等级%s级才可以升级";
  const char* unlockCaption = "解锁需要：";
  const char* name = nullptr;
  const char* infoTitle = nullptr;  // takes the level
};

constexpr Wording kCastle{.askUnlock = "确定升级至%d级吗？",
                          .unlock = "升级",
                          .needToUnlock = "角色等级%s级才可以升级",
                          .needToUpgrade = "角色等级%s级才可以升级",
                          .unlockCaption = "下级需要："};
constexpr Wording kWorkshop{.askUnlock = "确定升级至%d级吗？", .unlock = "升级"};
// With askUnlock left null as well, no title is set for any case, so the temple is always headed
// by its information's title.
constexpr Wording kTemple{.askUpgrade = nullptr,
                          .topTitle = nullptr,
                          .needToUnlock = "解锁需要：城堡等级%s级才可以解锁",
                          .needToUpgrade = "解锁需要：城堡等级%s级才可以解锁",
                          .unlockCaption = "下级需要：",
                          .infoTitle = "Lv.%d精灵圣堂"};

// Wording keeps bare pointers, so the texts passed in must outlive it, as string literals do.
constexpr Wording laboratory(const char* name, const char* askUnlock, const char* infoTitle) {
  return {.askUnlock = askUnlock,
          .askUpgrade = "你确定升至%d级吗?",
          .topTitle = name,
          .top = "已经达到最高等级",
          .needToUnlock = "城堡等级%s级才可解锁",
          .needToUpgrade = "城堡等级%s级才可升级",
          .unlockCaption = "下级需要：",
          .name = name,
          .infoTitle = infoTitle};
}

// Buildings without a case of their own get the defaults, where a null askUnlock makes the unlock
// title the building's name.
Wording wordingOf(Manor building) {
  switch (building) {
    case Manor::Castle:
      return kCastle;
    case Manor::Skill:
    case Manor::Strengthen:
      return kWorkshop;
    case Manor::Elves:
      return kTemple;
    case Manor::SoulAlter:
      return laboratory("进阶所", "你确定解锁进阶所吗?", "进阶所 Lv.%d");
    case Manor::DamnFactory:
      return laboratory("咒物工厂", "你确定解锁咒物工厂吗?", "咒物工厂 Lv.%d");
    default:
      return {};
  }
}

std::string infoTitle(Manor building, const Wording& words) {
  const int level = manorModel->level(building);
  const std::string name = words.name ? say(words.name) : ManorModel::cn_convert(building);
  // An unbuilt building shows its bare name, without a level. A wording's own pattern takes the
  // level alone, since the name is already part of it.
  if (level == 0) return name;
  if (words.infoTitle) return say(words.infoTitle, level);
  return zarn::format(isMine(building) ? "Lv. %d%s" : "Lv.%d %s", level, name);
}

// The title, and what stands at the foot of the window.
void addTerms(UpgradeOffer& offer, const Wording& words) {
  const Manor building = offer.building;
  const data::ManorLevel* next = manorModel->nextRow(building);
  const bool built = manorModel->level(building) > 0;
  // No next row means the top level. Otherwise a building at level 4 asks about 5, and one at
  // level 0 uses the unlock text.
  const char* title = !next ? words.topTitle : built ? words.askUpgrade : words.askUnlock;
  offer.title = title ? say(title, manorModel->level(building) + 1) : offer.infoTitle;
  // Leaves before price and time are set, as there is nothing left to buy.
  if (!next) {
    offer.action = say(words.top);
    return;
  }
  offer.price = manorModel->retrunMValue(building);
  offer.time = next->time;
  if (manorModel->isQualifyUpgrade(building)) {
    offer.state = State::ready;
    offer.action = say(built ? "升级" : words.unlock);
    return;
  }
  offer.state = State::blocked;
  // The castle depends on the role's level, the other buildings on the castle's.
  offer.action = say(built ? words.needToUpgrade : words.needToUnlock,
                     building == Manor::Castle ? next->role_level : next->town_level);
  offer.priceCaption = say(built ? "下级需要：" : words.unlockCaption);
}

// The column is a pointer to a member, so one function serves any int of the level row. At level 3
// of 10 it reads now from row 3, next from row 4 and most from row 10. At the top next equals now
// and no gain is shown; the castle never shows one.
UpgradeOffer::Gauge gauge(Manor building, int data::ManorLevel::*column, const char* icon) {
  const Row now(manorModel->row(building));
  const data::ManorLevel* next = manorModel->nextRow(building);
  return {.icon = icon,
          .now = (*now).*column,
          .next = (next ? *next : *now).*column,
          .most = ManorModel::row(building, ManorModel::getMaxLevel(building))->*column,
          .showsGain = next && building != Manor::Castle,
          .hourly = column == &data::ManorLevel::prod_rate};
}

// Whatever is neither a mine nor a store of the first two kinds gets the essence icon.
const char* resourceIcon(Manor building) {
  if (building == Manor::GoldMiner || building == Manor::GoldRepository) return kCoinIcon;
  return building == Manor::JewelMiner || building == Manor::JewelRepository ? kStoneIcon : kEssenceIcon;
}

// Goes through the spirits first, then the cursed items, and matches the institute's row id
// against the cost of each star. An item whose stars 2 and 3 both need that row is listed twice,
// once with each star count. Star 0, the unlocking, is not looked at.
void addStarsOfLevel(UpgradeOffer& offer, int institute) {
  for (const auto kind : {StarUpItem::Kind::spirit, StarUpItem::Kind::magic})
    for (const StarUpItem& item : StarUpItem::all(kind))
      for (int star = 1; star <= StarUpItem::kTopStar; ++star)
        if (item.cost(star).institute == institute)
          offer.unlocks.push_back({.icon = item.GetIcon(), .stars = star});
}

// What only some buildings show.
void addDetails(UpgradeOffer& offer) {
  using data::ManorLevel;
  const Manor building = offer.building;
  const Row next(manorModel->nextRow(building));
  switch (building) {
    case Manor::Castle:
      offer.gauges = {gauge(building, &ManorLevel::silver_limit, kCoinIcon),
                      gauge(building, &ManorLevel::jewel_limit, kStoneIcon)};
      for (const data::CastleUnlock& unlock : next->unlock_list)
        offer.unlocks.push_back({.icon = manorModel->GetCastleUnLockImg(unlock), .count = unlock.num});
      break;
    case Manor::Skill:
    case Manor::Strengthen:
      offer.text = manorModel->getManorDesc(building, false);
      // Takes back the time that addTerms has set, so these buildings show none.
      offer.time.reset();
      break;
    case Manor::SoulAlter:
      if (next) addStarsOfLevel(offer, next->id);
      break;
    case Manor::Elves:
      if (next) offer.unlocks = {{.icon = ManorModel::getElvesImg(next->unlock), .grey = true}};
      break;
    case Manor::DamnFactory:
      if (next) offer.unlocks = {{.icon = ManorModel::getCurseImg(next->unlock)}};
      // A filled queue closes the upgrade even if addTerms has found it ready; price and time stay
      // in the offer. At the top level the text set there is kept.
      if (!next || manorModel->products().empty()) break;
      offer.state = State::closed;
      offer.action = say("生产中不能升级");
      break;
    default:
      // The mines and stores end up here: both have a capacity, and a mine adds its hourly rate as
      // a second gauge.
      offer.gauges = {gauge(building, &ManorLevel::capacity, resourceIcon(building))};
      if (isMine(building))
        offer.gauges.push_back(gauge(building, &ManorLevel::prod_rate, "ui_role_icon_timer.png"));
  }
}

}  // namespace

UpgradeOffer upgradeOffer(Manor building) {
  const Wording words = wordingOf(building);
  // These three ask for their information text with the second argument false, the others with
  // true.
  const bool byLevel =
      building == Manor::SoulAlter || building == Manor::DamnFactory || building == Manor::Elves;
  UpgradeOffer offer{.building = building,
                     .text = manorModel->getManorDesc(building),
                     .infoTitle = infoTitle(building, words),
                     .infoText = manorModel->getManorDesc(building, !byLevel)};
  addTerms(offer, words);
  addDetails(offer);
  return offer;
}
