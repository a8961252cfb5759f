/*
 * Answers what the advance institute asks about spirits and cursed items: who owns them, what the
 * next star costs and what stands in the way. A StarUpItem holds only a kind and an id, and each
 * question is looked up anew, in the current role's records for the player's progress and in the
 * data tables for costs and texts. Copies of an item therefore never go stale. forEachStarUpTimer
 * works the other way round and hands out the role's own timers, so that a visitor can change
 * them.
 */
#include "modules/lingdi/starups.h"

#include <algorithm>

#include "data/magic.h"
#include "data/spirit.h"
#include "formula/effect.h"
#include "modules/beibao/beibao_m.h"
#include "modules/juese/juese_m.h"
#include "modules/lingdi/lingdi_m.h"
#include "valueobject/yongbing_vo.h"
#include "zarn/say.h"

namespace {

struct Owned {
  int star, remain;
};

// Returns a copy of the two numbers, or nothing if the role has no record of the item. The generic
// lambda lets the spirits and the magics share one lookup although their records differ in type.
std::optional<Owned> find(const StarUpItem& item) {
  const auto among = [&](const auto& records) -> std::optional<Owned> {
    const auto found = records.find(item.id);
    if (found == records.end()) return {};
    return Owned{found->second.level, found->second.remain};
  };
  const Vo_Juese_Class& hero = roleModel->GetCurrentRole();
  return item.kind == StarUpItem::Kind::spirit ? among(hero.spirits) : among(hero.magics);
}

Row<data::SpiritRow> spiritRow(int id) { return data::spirit_base().find(id); }
Row<data::MagicRow> magicRow(int id) { return data::magic_upgrade().find(id); }

}  // namespace

// The timers are references into the role that is current now, and the walk runs over its live
// containers. A visitor may change a timer but must not add or remove records. Mercenaries of
// another class than Vo_Yongbing_Class are passed over.
void forEachStarUpTimer(const std::function<void(const char*, int, JobTimer&)>& visit) {
  Vo_Juese_Class& hero = roleModel->GetCurrentRole();
  visit("hero", hero.id, hero.remain);
  for (auto& [id, spirit] : hero.spirits) visit("spirit", id, spirit.remain);
  for (auto& [id, magic] : hero.magics) visit("magic", id, magic.remain);
  for (const auto& [key, mercenary] : hero.mercenarys)
    if (auto* companion = dynamic_cast<Vo_Yongbing_Class*>(mercenary.get()))
      visit("mercenary", companion->id, companion->remain);
}

bool StarUpCost::isAffordable() const {
  // Every currency but SPEND_PROP is checked as silver, which fits the two that cost() hands out.
  return currency == SPEND_PROP ? bagModel->GetPropNum(prop) >= amount : manorModel->isEnoughSilver(amount);
}

std::vector<StarUpItem> StarUpItem::all(Kind kind) {
  std::vector<StarUpItem> items;
  const auto list = [&](const auto& table) {
    for (const auto& row : table) items.push_back({kind, row.id});
  };
  if (kind == Kind::spirit) {
    list(data::spirit_base());
  } else {
    list(data::magic_upgrade());
  }
  return items;
}

// Spirits are searched before cursed items, and the first with time left is returned. An item that
// is not owned has 0 seconds left and so never counts as running.
std::optional<StarUpItem> StarUpItem::running() {
  for (const Kind kind : {Kind::spirit, Kind::magic})
    for (const StarUpItem& item : all(kind))
      if (item.remain() > 0) return item;
  return {};
}

bool StarUpItem::isOwned() const { return find(*this).has_value(); }
// Without a record, the value-initialized Owned gives star 0, so nextStar() is 1 and the cost of
// the first star can be shown before the item is unlocked.
int StarUpItem::star() const { return find(*this).value_or(Owned{}).star; }
int StarUpItem::nextStar() const { return std::min(star() + 1, kTopStar); }
int StarUpItem::remain() const { return find(*this).value_or(Owned{}).remain; }

bool StarUpItem::needsHigherInstitute() const {
  return manorModel->getAdvInsLevel() < cost(nextStar()).institute;
}

// The order decides what the player is told. Ownership comes first, as an item without a record
// would pass for star 0, and the institute last. While any item is running, all owned ones below
// the top are waiting, including the running one itself.
StarUpItem::State StarUpItem::state() const {
  if (!isOwned()) return State::locked;
  if (star() >= kTopStar) return State::top;
  if (running()) return State::waiting;
  return needsHigherInstitute() ? State::instituteLow : State::ready;
}

// All spirits share one table of steps and differ only in the prop they take; each cursed item has
// steps of its own and costs silver. `star` is the star to be reached, from 1, not the present
// one.
StarUpCost StarUpItem::cost(int star) const {
  if (kind == Kind::spirit) {
    const Row step(data::spirit_child().find(star));
    return {step->advance_institute_level, step->time, SPEND_PROP, step->num, spiritRow(id)->prop};
  }
  const Row step(data::nth(magicRow(id)->child, star));
  return {step->advance_institute_level, step->time, SPEND_SILVER, step->silver};
}

std::string StarUpItem::GetName() const {
  return say(kind == Kind::spirit ? spiritRow(id)->name : magicRow(id)->name);
}

std::string StarUpItem::GetIcon() const {
  return kind == Kind::spirit ? ManorModel::getElvesImg(id) : ManorModel::getCurseImg(id);
}

std::string StarUpItem::GetUnlockIcon() const {
  if (kind == Kind::spirit) return "ui_icon_territory_elves_1001_hui.png";
  return zarn::format("ui_icon_territory_cursed_%d_2.png", id);
}

int StarUpItem::unlockLevel() const {
  const Manor source = kind == Kind::spirit ? Manor::Elves : Manor::DamnFactory;
  // The first level whose unlock is this id wins. 0 stands for none, and GetUnlockDest() then
  // shows the general text for locked items.
  for (const data::ManorLevel& level : data::manor_levels(namesOf(source).server))
    if (level.unlock == id) return level.id;
  return 0;
}

std::string StarUpItem::GetUnlockDest() const {
  const int level = unlockLevel();
  if (level == 0) return say("未解锁");
  return kind == Kind::spirit ? say("精灵圣堂%d级解锁", level) : say("咒物工厂%d级解锁", level);
}

std::string StarUpItem::effectText(int star) const {
  if (kind == Kind::magic) return say(magicRow(id)->desc, formula::effect(magicRow(id)->duration, star, id));
  const auto spirit = spiritRow(id);
  // The odds are a fraction and are shown as a percentage: 0.25 becomes 25.
  return say(spirit->desc, formula::effect(spirit->barrage_hurt, star),
             formula::effect(spirit->fire_odds, star) * 100);
}
