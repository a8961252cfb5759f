// How the regular player spends what he has: on equipment, skills, mercenaries, buildings.
#include <algorithm>

#include "config/functions.h"
#include "engine/director.h"
#include "enginewrap/display.h"
#include "eyes.h"
#include "formula/blacksmith.h"
#include "modules/jiesuo/jiesuo_m.h"
#include "modules/juese/juese_m.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/lingdi/shared/buildings.h"
#include "modules/yaosai/yaosai_m.h"
#include "modules/yongbing/yongbing_m.h"
#include "modules/zhuangbei/zhuangbei_m.h"
#include "regular.h"
#include "zarn/format.h"

namespace {

// Spends what the player has gathered, in the buildings of the town and in the fortress. Helpers
// lead the way: reachBuilding scrolls a building into view, openSmithy and reachSlot lead to a
// worn piece, pickCard to a mercenary. The methods then choose by the models or by what the screen
// offers, tap, and note the deed with did(). Two goods are shared between them: silver, which
// strengthen holds back for savingGoal, and workers, of which upgradeBuildings and fortify leave
// one for urgent work. bestSpares names the pieces in the bag that are worth saving for.
constexpr int kSlots = 5;
constexpr int kWorthALevel = 20;    // a level may cost this part of what he saves for
constexpr int kWorkerKept = 1;      // for the castle, the smithy and the camp: other work can take days
constexpr double kHammering = 1.1;  // seconds from one to the next

bool isOpen(int function) { return funcModel->GetFuncSwitch(function); }
Vo_Juese_Class& hero() { return roleModel->GetCurrentRole(); }

const Vo_Zhuangbei_Class* wornIn(int slot) {
  // Slots 4 and 5 are crossed: slot 4 looks up type 5 and slot 5 type 4. The slot must be 1 to 5,
  // and an empty one gives null.
  constexpr int kTypes[] = {1, 2, 3, 5, 4};
  const auto worn = equipModel->GetHeroEquips().find(kTypes[slot - 1]);
  return worn == equipModel->GetHeroEquips().end() ? nullptr : &worn->second;
}

}  // namespace

// Drags the town until the building's centre is more than 90 from either edge, and looks it up
// again after each drag. At x = 40 the finger goes from 300 to 480 and pulls the left part in.
// False means that the building is missing, hidden or still outside after eight drags. On true the
// caller does the tapping.
bool Regular::reachBuilding(const std::string& key) {
  constexpr float kMargin = 90;
  for (int tries = 8; tries > 0; --tries) {
    const auto building = director->getRunningScene()->find("buildings." + key);
    if (!building || !building->isVisible()) return false;
    const float x = building->getScreenBox().center().x;
    if (x > kMargin && x < display::width() - kMargin) return true;
    play_(x < kMargin ? "drag 300 170 480 170 0.2" : "drag 480 170 300 170 0.2");
    pass(0.8);
  }
  return false;
}

void Regular::collectMines() {
  for (const Manor mine : kMines) {
    if (manorModel->level(mine) == 0 || manorModel->getManorIsUpgrading(mine)) continue;
    // reachBuilding comes last, because it moves the town, while the checks before it need the
    // model alone.
    if (manorModel->CollectCoinOrNot(mine) == MineFill::low || !reachBuilding(namesOf(mine).key)) continue;
    tap(std::string("buildings.") + namesOf(mine).key);
    pass(1);
    did("collect");
  }
}

void Regular::upgradeBuildings() {
  // The order is the priority, as earlier entries get the free workers first. The second value is
  // the popup button that leads to the upgrade window; null means that there is no such button to
  // tap.
  constexpr std::pair<Manor, const char*> kUpgrades[] = {{Manor::Castle, nullptr},
                                                         {Manor::Strengthen, "popup.anniu01"},
                                                         {Manor::Skill, "popup.pushbutton2"},
                                                         {Manor::GoldMiner, nullptr},
                                                         {Manor::JewelMiner, nullptr},
                                                         {Manor::ElementMiner, nullptr},
                                                         {Manor::SoulAlter, "popup.pushbutton1"},
                                                         {Manor::Elves, "popup.pushbutton2"}};
  for (const auto& [building, button] : kUpgrades) {
    const std::string place = std::string("buildings.") + namesOf(building).key;
    const bool isUrgent = building == Manor::Castle || building == Manor::Strengthen ||
                          building == Manor::Skill || manorModel->level(building) == 0;
    // Workers are counted afresh for each building. With one free worker the castle goes ahead,
    // since 1 <= 0 is false, but a gold mine of level 3 is passed over, since 1 <= 1 is true. At
    // level 0 the same mine is urgent and goes ahead.
    if (hero().cur_activity <= (isUrgent ? 0 : kWorkerKept) || !manorModel->CheckCanUpgrade(building))
      continue;
    if (!reachBuilding(namesOf(building).key)) continue;
    tap(place);
    if (button) tap(button);
    if (isMine(building) && !await([] { return sees("manor_common"); }, 1)) tap(place);  // it was collected
    tap("manor_common.textbutton1");
    pass(1.5);
    did(std::string("upgrade ") + namesOf(building).key);
    // The next building has to be reached from the town, not from an open window.
    goHome();
  }
}

// On true the smithy stays open at the chosen page, and the callers go on from there. On false
// nothing has been opened.
bool Regular::openSmithy(int function, const std::string& button) {
  if (!isOpen(function) || !reachBuilding("Strengthen")) return false;
  tap("buildings.Strengthen");
  tap("popup." + button);
  pass(0.5);
  return true;
}

// Three of the five are in view.
void Regular::reachSlot(int slot) {
  const std::string name = "slot" + std::to_string(slot);
  for (int tries = 6; tries > 0 && !canTap(name); --tries) {
    // If slot1 or slot2 can be tapped, the list is near its beginning and moves on; otherwise it
    // moves back. For slot5 with 1 to 3 in view he drags from 150 to 330, for slot1 with 3 to 5 in
    // view from 330 to 150.
    play_(canTap("slot1") || canTap("slot2") ? "drag 95 150 95 330 0.3" : "drag 95 330 95 150 0.3");
    pass(1.5);  // until it rests
  }
  tap(name);
}

// The next large expense that is worth more than a dear level of strengthening: a better piece that waits in
// the bag, or a better camp once no skill can be trained any more.
int Regular::savingGoal() {
  const int cap = formula::level_cap("training", manorModel->GetSkillLevel());
  const bool isCapped =
      std::ranges::all_of(hero().skills, [cap](const auto& skill) { return skill.second.level >= cap; });
  // The camp goes first: when it qualifies, the pieces aren't considered.
  if (isCapped && manorModel->isQualifyUpgrade(Manor::Skill))
    return manorModel->retrunMValue(Manor::Skill).amount;
  // The cheapest piece is the goal: costs of 3000 and 1800 give 1800. A piece below its next_lv
  // doesn't count yet. With 0 there is nothing to save for, and strengthen holds nothing back.
  int goal = 0;
  for (const int id : bestSpares()) {
    const Vo_Zhuangbei_Class& piece = equipModel->GetEquipList().at(id).eq;
    const int cost = formula::advance_cost(piece.info().coefficient);
    if (piece.level >= piece.info().next_lv && (goal == 0 || cost < goal)) goal = cost;
  }
  return goal;
}

// For each slot the best piece of the bag, if it is better than the worn one.
std::set<int> Regular::bestSpares() {
  std::set<int> spares;
  for (const auto& [type, worn] : equipModel->GetHeroEquips()) {
    // The worn piece sets the mark, and a spare must be stronger, not equal. Worn 500 with spares
    // of 480, 620 and 620 gives the first 620. An id of 0 stands for none. A type that he doesn't
    // wear has no entry here and so gets no spare.
    int best = 0, most = equipModel->GetPower(worn);
    for (const auto& [id, seen, piece] : equipModel->GetCanUpgradeMaterial(worn)) {
      if (!canAdvance(worn, piece) || equipModel->GetPower(piece) <= most) continue;
      best = id;
      most = equipModel->GetPower(piece);
    }
    if (best) spares.insert(best);
  }
  return spares;
}

void Regular::strengthen() {
  if (!openSmithy(108, "anniu02")) return;
  int selected = 0;
  // The choice is made anew for each tap, because a level gained changes both the cost of that
  // piece and the silver left.
  for (int taps = 150; taps > 0; --taps) {
    const int cap = formula::level_cap("smithy", manorModel->level(Manor::Strengthen));
    int best = 0, cheapest = 0;
    for (int slot = 1; slot <= kSlots; ++slot) {
      const auto* worn = wornIn(slot);
      if (!worn || worn->level >= cap) continue;
      const int cost = formula::strengthen_cost(worn->level, worn->info().coefficient);
      if (best && cost >= cheapest) continue;
      best = slot;
      cheapest = cost;
    }
    // With a goal of 20000 a level for up to 1000 is paid from all the silver. One for 1200 is
    // dear, so the whole goal is kept back and he needs 21200.
    const int goal = cheapest > savingGoal() / kWorthALevel ? savingGoal() : 0;
    if (!best || cheapest > manorModel->allSilver() - goal) return;
    // The slot is tapped when the choice moves to another piece. No slot is 0, so the first choice
    // is tapped too.
    if (std::exchange(selected, best) != best) reachSlot(best);
    tap("qianghua.anniu");
    pass(kHammering);
    did("strengthen");
  }
}

void Regular::trainSkills() {
  if (!isOpen(namesOf(Manor::Skill).function) || !reachBuilding("Skill")) return;
  tap("buildings.Skill");
  tap("popup.pushbutton1");
  pass(0.3);
  // Each tap goes to the lowest skill that is open, below the cap and within his exploits; among
  // equals the upper row wins. Levels 5, 3, 3 and 4 give row 2.
  for (int taps = 60; taps > 0; --taps) {
    const int cap = formula::level_cap("training", manorModel->GetSkillLevel());
    int best = 0, lowest = 0;
    for (int row = 1; row <= 4; ++row) {
      if (!isOpen(kFirstSkillFunction + row - 1)) continue;
      const auto skill = hero().skills.find(hero().row->skill_open.at(row - 1));
      if (skill == hero().skills.end() || skill->second.level >= cap) continue;
      // Passed over rather than ending the search, so that a cheaper skill can still be trained.
      if (skill->second.GetExploits() > hero().military_exploit) continue;
      if (best && skill->second.level >= lowest) continue;
      best = row;
      lowest = skill->second.level;
    }
    if (!best) return;
    tap("skill" + std::to_string(best));
    tap("manor_camp.anniu01");
    pass(kHammering);
    did("train");
  }
}

void Regular::advanceEquipment() {
  if (!openSmithy(146, "anniu04")) return;
  for (int slot = 1; slot <= kSlots; ++slot) {
    reachSlot(slot);
    pass(0.3);
    if (!sees("card1.labelatlas1")) continue;
    tap("card1");
    pass(0.3);
    // Without a free button the window over the smithy is closed first, or it would be in the way
    // of the next slot.
    if (!tapIfFree("manor_blacksmith_sj_2.anniu01")) {
      tapIfFree("closeButton");
      continue;
    }
    pass(2);
    // The list shows just some of its slots, so either end is enough to tell that the smithy is
    // still open.
    if (!sees("slot1") && !sees("slot5")) {  // short of coins: the way to alchemy
      tapIfFree("closeButton");
      return;
    }
    did("advance");
  }
}

void Regular::enchantEquipment() {
  if (!openSmithy(147, "anniu05")) return;
  // One enchantment for each slot and visit, with the first card offered.
  for (int slot = 1; slot <= kSlots; ++slot) {
    reachSlot(slot);
    pass(0.3);
    if (!sees("card1.labelatlas1")) continue;
    tap("card1");
    tap("manor_blacksmith_fumo.anniu01");
    pass(2);
    did("enchant");
  }
}

void Regular::mountGems() {
  if (!openSmithy(109, "anniu03")) return;
  for (int slot = 1; slot <= kSlots; ++slot) {
    reachSlot(slot);
    pass(0.3);
    for (const char* hole : {"baoshi01.anniu01", "baoshi02.anniu01"}) {
      // A hole whose button isn't free is passed over, and the other one is still tried.
      if (!tapIfFree(hole)) continue;
      pass(1.2);
      if (!sees("baoshi01")) return;  // short of coins
      did("gem");
    }
  }
}

// In the window that lists the player's cards by quality.
void Regular::pickCard(int uid) {
  // Indexed by quality - 1, so the quality must be 1 to 4; quality 3 opens textbutton5.
  constexpr const char* kTabs[] = {"textbutton1", "textbutton4", "textbutton5", "textbutton6"};
  // The uid must belong to a card he has, as the pointer is followed unchecked. starUp rules out 0
  // before it comes here.
  const MercenaryCard card = *mercenaryModel->GetMercenaryDataById(uid);
  const std::string name = data::mercenary_all_base().find(card.mercenary_id)->name;
  await([] { return sees("fort_card_no_gray"); });
  tap("fort_card_no_gray." + std::string(kTabs[card.quality - 1]));
  pass(0.3);
  for (int drags = 10; drags > 0 && !reads(name); --drags) {
    play_("drag 600 240 250 240 0.3");
    pass(1);
  }
  tapText(name);
  tap("fort_card_no_gray.textbutton2");
  pass(0.5);
}

// The strongest mercenary, by the cards that are only made for it.
void Regular::starUp() {
  if (!isOpen(namesOf(Manor::SoulAlter).function) || manorModel->getAdvInsLevel() == 0) return;
  const int uid = mercenaryModel->GetMaxPower().uid;
  const auto hasMaterial = [] {
    return std::ranges::any_of(mercenaryModel->GetMercenaryList(),
                               [](const auto& entry) { return entry.second.is_material; });
  };
  const auto learnt = [uid] {
    const MercenaryCard* card = mercenaryModel->GetMercenaryDataById(uid);
    return card ? card->exp : 0;
  };
  // What the models can tell is asked before the town is moved.
  if (uid == 0 || !hasMaterial() || !reachBuilding("SoulAlter")) return;
  tap("buildings.SoulAlter");
  tap("popup.pushbutton3");
  tap("manor_advanced_role.button1");
  pickCard(uid);
  while (hasMaterial() && canTap("manor_advanced_role.zipane01.anniu01")) {
    // Experience that stays the same means that the tap had no effect. Without this exit he would
    // tap on as long as the material and the button are there.
    const int before = learnt();
    tap("manor_advanced_role.zipane01.anniu01");
    pass(1.5);
    while (tapIfFree("jieguo.anniu01")) pass(0.5);
    if (learnt() == before) return;
    did("star up");
  }
}

void Regular::awaken() {
  if (!tapIfFree("iconGiantBtn")) return;
  await([] { return sees("giant_giant"); });
  if (!tapIfFree("giant_giant.anniu02")) return;
  pass(2);
  did("awaken");
}

// The first tech that can be paid.
void Regular::research() {
  // At most one tech for each institute and visit. goHome closes the first window before the
  // second institute is looked for.
  for (const Manor institute : {Manor::Medical, Manor::Plunder}) {
    goHome();
    if (!isOpen(namesOf(institute).function) || !reachBuilding(namesOf(institute).key)) continue;
    tap(std::string("buildings.") + namesOf(institute).key);
    pass(0.5);
    for (const data::TechRow& tech : data::manor_base().find(namesOf(institute).server)->child) {
      const std::string button = "tech" + std::to_string(tech.id) + ".textbutton1";
      if (!canTap(button) || !manorModel->canPay(manorModel->retrunMValue(institute, tech.id))) continue;
      tap(button);
      tap("manor_common_5.textbutton1");
      pass(1);
      did("research");
      break;
    }
  }
}

// New buildings as long as workers and stones last, then higher ones.
void Regular::fortify() {
  if (!tapIfFree("iconDefenseBtn") || !await([] { return canTap("showBuildBtn"); })) return;
  constexpr int kCardsInView = 3;
  for (const data::DefenseCell& cell : data::defense_build_list()) {
    const fortress::Kind kind(cell.kind);
    const bool isWanted = defenceModel->GetCurrentDeployNum(kind) < DefenceModel::GetMaxDeployNum(kind) &&
                          defenceModel->GetCurrentSrceenDeployNum(kind) < kind->screen_num;
    // The ids count as places in the row of cards, so 0, 1 and 2 are in view and the loop ends at
    // 3. It also ends when one worker is left.
    if (hero().cur_activity <= kWorkerKept || cell.id >= kCardsInView) break;
    if (isWanted && kind.at(1).jewel <= manorModel->allJewel()) build(cell.id);
  }
  // Works on a copy, since the grid may change while the upgrades are under way.
  for (const auto& [uid, building] : std::map(defenceModel->grid().buildings())) {
    const std::string picture = "building" + std::to_string(static_cast<int>(uid));
    if (hero().cur_activity <= kWorkerKept) return;
    // A building that is out of reach on the screen is left out too; nothing is scrolled here.
    if (building.isWorking() || building.next().jewel > manorModel->allJewel() || !canTap(picture)) continue;
    tap(picture);
    pass(0.3);
    if (!tapIfFree("info_upgradeBtn")) continue;
    pass(0.5);
    if (!tapIfFree("fort_common.anniu01")) {
      tapIfFree("closeButton");
      continue;
    }
    pass(0.5);
    did("fortify");
  }
}

// The card's building appears at the left, and goes to the first place that is free.
void Regular::build(int card) {
  constexpr int kStep = 67;
  tap("showBuildBtn");
  pass(0.5);
  tap("card" + std::to_string(card));
  pass(0.5);
  // x merely counts the tries: 60, 127 and so on to 730, which makes eleven. The real place is
  // read from the layer before each drag, so a drag that falls short doesn't add up to an error.
  for (int x = 60; x < 760 && sees("dragLayer"); x += kStep) {
    if (!sees("dragLayer.warningIcon")) {
      tap("confirm_icon");
      pass(0.5);
      return did("build");
    }
    const Point place = Eyes::findElement("dragLayer")->getScreenBox().center();
    play_(zarn::format("drag %.0f %.0f %.0f %.0f 0.3", place.x, place.y, place.x + kStep, place.y));
    pass(0.2);
  }
  tapIfFree("cancel_icon");
}
