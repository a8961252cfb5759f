/*
 * Plays the game by chance in outings that begin and end on the main screen. In each turn the
 * routine of restarting, declining to quit and logging in goes first; otherwise a random action
 * follows, in play() sometimes after an order that disturbs the server. The controls are gathered
 * afresh from the running scene before they are chosen from. Frames run through survive(), which
 * turns errors into faults filed with the trail of recent actions. All chance comes from dice_, so
 * the order of its draws is part of what a seed repeats.
 */
#include "monkey.h"

#include <algorithm>
#include <array>

#include "engine/director.h"
#include "engine/input.h"
#include "engine/menu.h"
#include "eyes.h"

namespace {

constexpr int kLongestOuting = 200, kLongestWayHome = 800;  // actions
constexpr std::size_t kTrailLength = 14;
constexpr double kDisturbedShare = 0.12;
// The values 0 and 20 stand twice and so have two places to be picked from.
constexpr std::array kPauses{0, 0, 2, 6, 12, 20, 20, 30, 45, 70};  // frames after an action

constexpr std::array kDisturbances{
    "drop request",          "drop reply",        "slow request 1",        "slow request 4",
    "slow request 12",       "slow reply 2",      "refuse request",        "refuse request 908",
    "garble request",        "garble reply",      "slow request 2 always", "slow reply 3 always",
    "refuse request always", "drop reply always", "twist reply",           "twist request",
    "twist reply always"};
constexpr std::array kClosings{"close", "close after request", "close after reply", "kick"};
constexpr double kClosingShare = 0.04;  // of the disturbances: a new login takes long

// Empty, negative, too large for 32 bits, with format specifiers, and in Chinese up to twenty
// characters.
constexpr std::array kTexts{
    "", "1", "-7", "99999999999", "%s%n", "勇士", "一二三四五六七八九十一二三四五六七八九十"};

// Parts of the names and captions of buttons that close something.
constexpr std::array kWaysOut{"lose", "xit",  "fanhui", "guanbi", "tuichu", "back",
                              "Back", "确定", "返回",   "退出",   "放弃"};

Rect wholeScreen() { return {0, 0, director->getSize().width, director->getSize().height}; }

// An open window covers the button, so finding it in the scene isn't enough.
bool isHome() {
  const auto button = Eyes::findElement("iconRoleBtn");
  return button && !Eyes::isCovered(*button) && Eyes::canTap(*button);
}

}  // namespace

std::string Monkey::play(int actions) {
  // goHome() is asked first, so play ends on the main screen even when the actions are used up. An
  // outing isn't cut short, so the count may pass the limit; the taps on the way home count too.
  while (goHome() && actions_ < actions) {
    for (int left = dice_(kLongestOuting); left > 0; --left) {
      if (followRoutine()) continue;
      if (dice_() < kDisturbedShare) disturb();
      act();
    }
    // The way home is looked for with a working server, or a lost reply could bar it.
    means_.server("mend");
  }
  return report();
}

std::string Monkey::stray(int actions) {
  // Counts turns, not recorded actions: a step of the routine uses one up as well.
  for (; actions > 0; --actions)
    if (!followRoutine()) act();
  goHome();
  return report();
}

std::vector<Monkey::Control> Monkey::controls() {
  std::vector<Control> found;
  if (const auto scene = director->getRunningScene()) collect(*scene, "", found);
  return found;
}

// A button is tapped in its middle; a list, a map or a backdrop anywhere.
void Monkey::collect(const Node& node, const std::string& path, std::vector<Control>& found) {
  // A hidden node hides all below it.
  if (!node.isVisible()) return;
  // Nameless nodes add nothing to the path, so several controls may share one path and with it one
  // count of taps.
  const std::string own = node.getName().empty() ? path : path + "." + node.getName();
  for (const auto& child : node.getChildren()) collect(*child, own, found);
  const auto* handler = dynamic_cast<const TouchNode*>(&node);
  if (!handler || !handler->isTouchEnabled()) return;
  const bool isButton = dynamic_cast<const MenuItem*>(handler) != nullptr;
  const Rect box = node.getScreenBox();
  // A touch node without a width is taken to listen on the whole screen.
  const Point place = isButton ? box.center() : placeIn(box.width > 0 ? box : wholeScreen());
  if (!wholeScreen().contains(place) || Eyes::isCovered(node)) return;
  // Keeps the control only if a touch at this very place would reach it.
  const auto handlers = Input::handlersAt(place);
  if (std::ranges::none_of(handlers, [&](const auto& one) { return one.get() == handler; })) return;
  // Only the last name counts, with a button's caption. ".shop.btnClose" gives "btnClose", which
  // contains "lose"; leaving out the first letter matches "close" as well.
  const std::string words = own.substr(own.rfind('.') + 1) + (isButton ? Eyes::read(node) : "");
  const auto isIn = [&](const char* part) { return words.find(part) != std::string::npos; };
  found.push_back({own, place, std::ranges::any_of(kWaysOut, isIn)});
}

// The monkey stays in the game and with its account: it declines to quit, and logs in as a person does.
bool Monkey::followRoutine() {
  constexpr int kPause = 30;
  // Comes first, as a game that has quit has nothing to tap. The server is mended before the
  // restart, so that the new login isn't disturbed.
  if (director->hasEnded()) {
    record("restart");
    means_.server("mend");
    means_.restart();
    return true;
  }
  const auto tapIfFree = [this](const std::shared_ptr<Node>& node, const std::string& what) {
    if (!node || Eyes::isCovered(*node) || !Eyes::canTap(*node)) return false;
    tap(node->getScreenBox().center(), what);
    pass(kPause);
    return true;
  };
  if (Eyes::findText("退出游戏吗?") && tapIfFree(Eyes::findText("取消"), "stay")) return true;
  // Stops at the first button that could be tapped, so one call makes one tap at most.
  return tapIfFree(Eyes::findElement("zhanghao.button1"), "enter") ||
         tapIfFree(Eyes::findElement("zhanghao.loginbtn"), "log in");
}

void Monkey::act() {
  // One roll decides: up to 70 types or taps, 75 uses two fingers, 85 taps anywhere, 95 drags and
  // 99 goes back. Typing needs an open edit box.
  const int roll = dice_(100);
  if (input->getEditBox() && roll <= 70) {
    const std::string text = dice_.pick(kTexts);
    record("type " + text);
    input->type(text);
    input->edit(nullptr);
  } else if (roll <= 70) {
    tapOneOf(controls());
  } else if (roll <= 78) {
    tapTwo(controls());
  } else if (roll <= 90) {
    tap(placeIn(wholeScreen()), "anywhere");
  } else if (roll <= 98) {
    drag();
  } else {
    record("back");
    input->back();
  }
  pass(dice_.pick(kPauses));
}

void Monkey::disturb() {
  const std::string order = dice_() < kClosingShare ? dice_.pick(kClosings) : dice_.pick(kDisturbances);
  // Mended first, so that disturbances don't pile up.
  means_.server("mend");
  means_.server(order);
  // Goes into the trail without a number, since it is no action of the monkey; the next record()
  // trims the trail.
  trail_.push_back("server " + order);
}

bool Monkey::goHome() {
  constexpr int kPause = 24;
  constexpr double kPurposefulShare = 0.7;
  for (int left = kLongestWayHome; left > 0; --left) {
    if (followRoutine()) continue;
    if (isHome()) return true;
    std::vector<Control> ways = controls();
    if (std::ranges::none_of(ways, &Control::leadsOut)) survive(means_.fight);  // some battles have no exit
    if (dice_() < kPurposefulShare && std::ranges::any_of(ways, &Control::leadsOut))
      std::erase_if(ways, [](const Control& control) { return !control.leadsOut; });
    // A second draw, now and then, drops the controls altogether, and tapOneOf() then taps
    // anywhere. This helps where a supposed way out leads nowhere.
    if (dice_() > kPurposefulShare + 0.2) ways.clear();
    tapOneOf(ways);
    pass(kPause);
  }
  complain("no way back to the main screen");
  return false;
}

// Of three controls chosen by chance, the one that was tapped least.
void Monkey::tapOneOf(const std::vector<Control>& controls) {
  if (controls.empty()) return tap(placeIn(wholeScreen()), "anywhere");
  const auto count = [this](const Control* control) {
    const auto found = taps_.find(control->path);
    return found == taps_.end() ? 0 : found->second;
  };
  // The same control may be drawn more than once. With counts of 4, 0 and 2 the second is chosen;
  // among equals, the first.
  const std::array drawn{&dice_.pick(controls), &dice_.pick(controls), &dice_.pick(controls)};
  const Control& chosen = *std::ranges::min(drawn, {}, count);
  ++taps_[chosen.path];
  tap(chosen.place, chosen.path);
}

void Monkey::tap(Point place, const std::string& what) {
  record("tap " + std::to_string(static_cast<int>(place.x)) + " " +
         std::to_string(static_cast<int>(place.y)) + " " + what);
  input->begin(0, place);
  // A frame passes between touch and release, so the game sees them apart.
  pass(1);
  input->end(0, place);
  pass(1);
}

// The first finger stays down while the second taps, so its control may be gone or covered when it lifts.
void Monkey::tapTwo(const std::vector<Control>& controls) {
  if (controls.empty()) return;
  const Control& held = dice_.pick(controls);
  trail_.push_back("hold " + held.path);
  // Finger 1 is held, because tapOneOf() uses finger 0.
  input->begin(1, held.place);
  tapOneOf(controls);
  pass(dice_.pick(kPauses));
  input->end(1, held.place);
}

void Monkey::drag() {
  const Point from = placeIn(wholeScreen()), to = placeIn(wholeScreen());
  const int steps = dice_(2, 20);
  record("drag");
  input->begin(0, from);
  for (int i = 1; i <= steps; ++i) {
    pass(1);
    // From x 100 to 300 in 4 steps the finger moves to 150, 200, 250 and 300, so it is at the end
    // before it lifts.
    input->move(0, from + (to - from) * (static_cast<float>(i) / static_cast<float>(steps)));
  }
  input->end(0, to);
}

void Monkey::pass(int frames) {
  // Stops once the game has quit. Each frame is guarded by itself, so an error in one doesn't cost
  // the rest.
  for (; frames > 0 && !director->hasEnded(); --frames) survive(means_.frame);
}

void Monkey::survive(const std::function<void()>& step) {
  // Only runtime errors are caught; any other exception ends the play.
  try {
    step();
  } catch (const std::runtime_error& error) {
    // The game refuses records with ids that it doesn't know, which twisted messages have.
    if (std::string_view(error.what()).find(" not found in ") == std::string_view::npos)
      complain(error.what());
  }
}

void Monkey::record(const std::string& action) {
  trail_.push_back(std::to_string(++actions_) + ": " + action);
  while (trail_.size() > kTrailLength) trail_.pop_front();
}

void Monkey::complain(const std::string& fault) {
  std::string trail;
  for (const std::string& action : trail_) trail += "\n        " + action;
  // emplace keeps the first entry, so a fault that comes again doesn't replace its trail.
  faults_.emplace(fault, trail);
}

std::string Monkey::report() const {
  std::string report;
  // The faults come sorted by their text, not by time.
  for (const auto& [fault, trail] : faults_) report.append(fault).append(trail).append("\n    ");
  return report;
}

Point Monkey::placeIn(const Rect& box) {
  // Braces evaluate from left to right, so x always takes the first draw and y the second, as a
  // repeatable seed needs.
  return {box.x + box.width * static_cast<float>(dice_()), box.y + box.height * static_cast<float>(dice_())};
}
