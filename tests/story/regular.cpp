/*
 * Plays one day of a returning player. visit() goes through a fixed list of activities and comes
 * back to the main screen before each, so an activity may give up on any screen; grow() does the
 * same with a shorter list. The static helpers look at the live scene through Eyes, and actions go
 * out as command lines through play_. Waiting goes through pass(), which also counts the coins
 * that came in. Deeds gather until diary() prints and clears them, so it belongs once after each
 * day's visit.
 */
#include "regular.h"

#include <algorithm>
#include <utility>

#include "engine/director.h"
#include "engine/menu.h"
#include "eyes.h"
#include "modules/fuben/fuben_m.h"
#include "modules/juese/juese_m.h"
#include "modules/juexing/juexing_m.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/yongbing/yongbing_m.h"
#include "ui/mumloading.h"
#include "ways.h"
#include "zarn/format.h"

namespace {

void collect(const std::shared_ptr<Node>& node, const std::string& name,
             std::vector<std::shared_ptr<Node>>& found) {
  // A hidden node ends the search below it, so children that call themselves visible under a
  // hidden parent are not found.
  if (!node->isVisible()) return;
  if (node->getName() == name && Eyes::isSeen(*node) && !Eyes::isCovered(*node)) found.push_back(node);
  for (const auto& child : node->getChildren()) collect(child, name, found);
}

}  // namespace

bool Regular::sees(const std::string& element) {
  const auto node = Eyes::findElement(element);
  return node && !Eyes::isCovered(*node);
}

bool Regular::canTap(const std::string& element) {
  const auto node = Eyes::findElement(element);
  if (!node || Eyes::isCovered(*node) || !Eyes::canTap(*node)) return false;
  // A node that belongs to no button is judged by Eyes alone; one that does also needs its button
  // enabled.
  const MenuItem* button = Eyes::buttonOf(*node);
  return !button || button->isTouchEnabled();
}

bool Regular::reads(const std::string& words) {
  const auto node = Eyes::findText(words);
  return node && !Eyes::isCovered(*node);
}

int Regular::numberIn(const std::string& element) {
  // Text that does not begin with a number gives 0 as well, so 0 does not tell whether the element
  // was there.
  return sees(element) ? std::atoi(Eyes::read(*Eyes::findElement(element)).c_str()) : 0;
}

std::vector<std::shared_ptr<Node>> Regular::everyOne(const std::string& name) {
  std::vector<std::shared_ptr<Node>> found;
  if (const auto scene = director->getRunningScene()) collect(scene, name, found);
  return found;
}

void Regular::tapNode(const Node& node) {
  const Point place = node.getScreenBox().center();
  play_(zarn::format("tap %.0f %.0f", place.x, place.y));
}

bool Regular::tapIfFree(const std::string& element) {
  if (!canTap(element)) return false;
  // True means that the tap was sent, not that it had an effect; callers wait for the result
  // themselves.
  play_("touch " + element);
  return true;
}

bool Regular::isVeiled() {
  const auto scene = director->getRunningScene();
  return scene && std::ranges::any_of(scene->getChildren(), [](const auto& child) {
           return dynamic_cast<const Mumloading*>(child.get()) != nullptr;
         });
}

void Regular::pass(double seconds) {
  // Gives the veil at most 100 glances of 0.1 seconds, then goes on even if it still hangs there.
  for (int glances = 100; glances > 0 && isVeiled(); --glances) play_("pass 0.1");
  play_("pass " + std::to_string(seconds + lag));
  // Stores the new count and yields the old one. Only rises are recorded: from 500 to 800, down to
  // 300 and up to 400 makes 300 + 100 = 400 earned, whatever was spent.
  const std::int64_t before = std::exchange(coins_, manorModel->allSilver());
  if (coins_ > before) did("coins earned", static_cast<int>(coins_ - before));
}

bool Regular::await(const std::function<bool()>& isThere, double seconds) {
  constexpr double kGlance = 0.2;
  // The lag is not taken off the time left. With a lag of 1, each glance lasts 1.2 seconds, and
  // the usual 5 seconds grow to about 30. The condition is looked at once more after the last
  // wait.
  for (; seconds > 0 && !isThere(); seconds -= kGlance) pass(kGlance);
  return isThere();
}

void Regular::goHome() {
  for (int tries = 60; tries > 0; --tries) {
    // The icon alone is not enough: a notice or a pane that can be closed may be open while the
    // icon is still free.
    if (canTap("iconRoleBtn") && !sees("guide_kaiqi") && !sees("closepane")) return;
    // Stops at the first way that could be tapped, so there is one such tap per try and the screen
    // has time to change before the next look.
    const bool found = std::ranges::any_of(kWaysHome, [this](const char* way) { return tapIfFree(way); });
    if (!found && reads("确定")) tapText("确定");
    if (reads("点击屏幕")) play_("tap 400 240");
    pass(0.5);
  }
  tap("iconRoleBtn");  // fails, and says what is in the way
}

void Regular::visit() {
  // grow, advance and sweep come twice, so that what the activities between them bring in can be
  // used on the same day.
  constexpr void (Regular::*kActivities[])() = {&Regular::takeGifts,    &Regular::readMail,
                                                &Regular::collectMines, &Regular::useProps,
                                                &Regular::exchange,     &Regular::drawCards,
                                                &Regular::flipCards,    &Regular::grow,
                                                &Regular::advance,      &Regular::playSpecials,
                                                &Regular::sweep,        &Regular::repeat,
                                                &Regular::explore,      &Regular::takeStarRewards,
                                                &Regular::research,     &Regular::fortify,
                                                &Regular::raid,         &Regular::challenge,
                                                &Regular::doTasks,      &Regular::grow,
                                                &Regular::advance,      &Regular::sweep};
  pass(2);  // for the news that come after a login
  for (const auto activity : kActivities) {
    goHome();
    (this->*activity)();
  }
  goHome();
}

void Regular::grow() {
  constexpr void (Regular::*kActivities[])() = {
      &Regular::advanceEquipment, &Regular::enchantEquipment, &Regular::sell,
      &Regular::upgradeBuildings, &Regular::mountGems,        &Regular::trainSkills,
      &Regular::strengthen,       &Regular::starUp,           &Regular::awaken};
  for (const auto activity : kActivities) {
    goHome();
    (this->*activity)();
  }
}

std::string Regular::diary() {
  const Vo_Juese_Class& hero = roleModel->GetCurrentRole();
  // Both minima start at the top level, so a hero without equipment or skills is shown with that
  // level and not with 0.
  int weakest = Vo_Zhuangbei_Class::kTopLevel, quality = 0, untrained = weakest;
  for (const auto& [slot, piece] : hero.equips) {
    weakest = std::min(weakest, piece.level);
    quality += piece.quality;
  }
  const auto companion = mercenaryModel->GetMercenaryVoById(mercenaryModel->GetMaxPower().uid);
  for (const auto& [id, skill] : hero.skills) untrained = std::min(untrained, skill.level);
  std::string line = zarn::format(
      "day %2d: level %2d, power %6.0f, copy %d, castle %d, awakening %d, equipment %d (%d/5), skills %d; "
      "%d coins, %d diamonds, %d stones, %d essence, %d exploit, %d energy; a raid with his %d-star "
      "mercenary "
      "%.0f;",
      ++day_, hero.level, hero.power, copyModel->GetRecordLevel(), manorModel->getCastleLevel(),
      giantModel->known().star, weakest, quality, untrained, manorModel->allSilver(), hero.gold,
      manorModel->allJewel(), manorModel->allElement(), hero.military_exploit, hero.energy,
      companion ? companion->star : 0, companion ? companion->GetDeployCost() : 0);
  for (const auto& [deed, times] : deeds_) line += zarn::format(" %s %d,", deed, times);
  deeds_.clear();
  // Replaces the last character: the comma after the last deed or, on a day without deeds, the
  // semicolon that ends the fixed part.
  line.back() = '\n';
  return line;
}
