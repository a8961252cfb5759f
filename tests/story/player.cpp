// The commands that play by themselves: a battle, whatever the tutorial asks, and at random.
#include <algorithm>
#include <climits>
#include <iostream>
#include <set>

#include "battle/battlefield.h"
#include "battle/character.h"
#include "battle/joystick.h"
#include "bot/bot.h"
#include "data/unlock.h"
#include "engine/director.h"
#include "enginewrap/display.h"
#include "eyes.h"
#include "modules/fuben/fuben_m.h"
#include "modules/yindao/needs.h"
#include "modules/yindao/yindao_m.h"
#include "monkey.h"
#include "story.h"
#include "ui/gamequeries.h"
#include "ways.h"

namespace {

// Steers the running game from what its screen and models show, a frame or a short wait at a time.
// Battles go to a Bot for as long as an open battlefield can be found. The tutorial is a loop in
// follow(): it waits a reaction time, lets obey() check the hints and do the first thing that
// applies, and counts looks and acts to notice that it is stuck. Errors travel as Failure, and
// act() adds the recent commands to those that come out of run().
constexpr double kLongestFight = 600, kLongestRun = 120, kPuzzledSeconds = 1, kLostSeconds = 5;
constexpr const char* kReactionSeconds = "0.4";
constexpr int kMostActs = 100;  // without a new step
constexpr int kStray = 6;       // actions
constexpr float kSwipeWay = 250;

// Depth first, and the first match wins. With the default depth it looks at the node itself, its
// children and its grandchildren; null in gives null out.
std::shared_ptr<Battlefield> findBattle(const std::shared_ptr<Node>& node, int depth = 2) {
  if (!node) return nullptr;
  if (auto field = std::dynamic_pointer_cast<Battlefield>(node)) return field;
  for (const auto& child : node->getChildren())
    if (auto field = depth > 0 ? findBattle(child, depth - 1) : nullptr) return field;
  return nullptr;
}

// The battle that the joystick steers now.
std::shared_ptr<Battlefield> openBattle() {
  auto field = findBattle(director->getRunningScene());
  // A field without a joystick, or whose attack button lies under something, counts as no battle.
  // So a window over the battle is enough to make fight({}) end.
  return field && field->joystick() && !Eyes::isCovered(*field->joystick()->find("attack")) ? field : nullptr;
}

// Without a transport the goal is the right end of the map. Callers ask again in each frame, so a
// transport that moves is followed.
Point goalOf(const Battlefield& field) {
  return field.transport ? field.transport->getPosition() : Point{field.GetMapSize().width, 0};
}

// A step may point at several widgets. Windows cover all of them but one.
std::shared_ptr<Node> hint(const char* name) {
  const auto overlay = director->getRunningScene()->find("guide");
  if (!overlay) return nullptr;
  for (const auto& element : overlay->getChildren()) {
    auto part = element->find(name);
    // The first child's visibility stands for the whole element. A part in a hidden element is
    // passed over and the search goes on.
    if (part && element->getChildren().front()->isVisible()) return part;
  }
  return nullptr;
}

// A veil hides the words until a reply has come.
bool isExplaining() {
  const auto overlay = director->getRunningScene()->find("guide");
  return overlay && overlay->isVisible() && Eyes::findElement("guide_catcher");
}

// With no current step this is 0, which follow() never takes for progress beyond a step with a
// positive number.
int currentStep() { return guideModel->GetCurrentNode() ? guideModel->GetCurrentNode()->id : 0; }

bool canGoOn() { return !guideModel->GetCurrentNode() || canPay(*guideModel->GetCurrentNode()); }

// Between two runs the player wins copies until the next step's group opens, and then goes home.
std::vector<std::string> waysOn(bool isLost) {
  // The order matters, because obey() touches the first way that is uncovered.
  std::vector<std::string> ways(std::begin(kObviousWays), std::end(kObviousWays));
  const data::GuideRow* step = guideModel->GetCurrentNode();
  if (!step || step->condition.empty()) {
    if (isLost) ways.insert(ways.end(), std::begin(kWaysHome), std::end(kWaysHome));
    return ways;
  }
  const int next = copyModel->GetRecordLevel() + 1;
  // The last copy asked for must itself be won. If finish_copy is 1005 and the record 1004, next
  // is 1005 and he still fights; with the record at 1005, next is 1006 and he leaves.
  if (next > data::function_open().find(step->condition.front())->finish_copy) {
    ways.emplace_back("exitBtn");
  } else {
    // From the innermost screen outwards: start the fight, open the copy's window, change the
    // map's view, open the map. Turned round, he would go back to an outer button instead of
    // moving on.
    ways.insert(ways.end(), {"zhandou", "copy" + std::to_string(next), "toNormal", "iconTranscriptBtn"});
  }
  return ways;
}

}  // namespace

void Story::fight(const Words& words) {
  // Without this wait a fight with no words would be over before it began, since a missing battle
  // is its sign of the end.
  await([] { return openBattle() != nullptr; }, kPatience, "there is no battle to steer");
  Bot bot;
  const auto isOver = [&] {
    const auto field = openBattle();
    // Given a word, only the appearance of that element ends the fight, and the battle may be
    // covered or gone in the meantime. Given none, it ends once no battle is open.
    if (words.empty() ? !field : find(words[0]) != nullptr) return true;
    if (field) {
      bot.play(*field, goalOf(*field));
    } else {
      bot.release();
    }
    return false;
  };
  await(isOver, kLongestFight, "the battle goes on");
}

void Story::walk(const Words& words) {
  await([] { return openBattle() != nullptr; }, kPatience, "there is no battle to steer");
  Bot bot;
  // Leaving is recognised by the battle closing, whatever closed it, not by the hero's position.
  // The place is looked up in each frame, and until the layer has it he plays on as usual.
  const auto hasLeft = [&] {
    const auto field = openBattle();
    if (!field) return true;
    const auto place = field->layer().find(words[0].text);
    if (place) {
      bot.walk(*field, place->getPosition());
    } else {
      bot.play(*field);
    }
    return false;
  };
  await(hasLeft, kLongestRun, "the hero did not get there");
}

Monkey Story::newMonkey() {
  const auto fightAWhile = [this] {
    constexpr double kSeconds = 5;
    Bot bot;
    // One move of the bot per frame, for five seconds at most; it returns early when the battle
    // closes, so the monkey gets control back.
    for (int left = frames(kSeconds); left > 0; --left) {
      const auto field = openBattle();
      if (!field) return;
      bot.play(*field, goalOf(*field));
      frame();
    }
  };
  // These callbacks hold this Story by pointer, so the Monkey must not outlive it.
  return {seed_,
          {.frame = [this] { frame(); },
           .server = [this](const std::string& order) { server_.order(order); },
           .restart = [this] { start({}); },
           .fight = fightAWhile}};
}

void Story::monkey(const Words& words) {
  Monkey monkey = newMonkey();
  const std::string faults = monkey.play(static_cast<int>(number(words[0].text)));
  // Printed before the throw, so that the seed and the counts are there for a failed run too.
  std::cout << "monkey " << seed_ << ": " << monkey.actions() << " actions, " << monkey.controlsTapped()
            << " different controls\n";
  if (!faults.empty()) throw Failure(faults);
}

void Story::act(const std::string& line) {
  constexpr std::size_t kTrailLength = 25;
  Words words = split(line);
  const std::string name = words.front().text;
  words.erase(words.begin());
  try {
    run(name, words);
  } catch (const Failure& failure) {
    std::string trail;
    for (const std::string& earlier : acts_) trail += earlier + "; ";
    throw Failure(line + ": " + failure.what() + "\n    before that: " + trail);
  }
  // A command that failed has thrown by now, so the trail holds only those that succeeded. Waits
  // are left out, as they would push the telling commands out of the last 25.
  if (name != "pass") acts_.push_back(line);
  if (acts_.size() > kTrailLength) acts_.pop_front();
}

void Story::lag(const Words& words) {
  // The player becomes as much more patient as the server becomes slow; with only one of the two
  // set, he would look for results too early or wait for nothing.
  regular_.lag = number(words[0].text);
  server_.order("slow reply " + words[0].text + " always");
}

void Story::visit(const Words&) { regular_.visit(); }
void Story::diary(const Words&) { std::cout << regular_.diary() << std::flush; }

// Whenever he has come further than ever before, the client is killed with "restarting", and with "straying"
// he first does something else.
void Story::follow(const Words& words) {
  const int last = words[0].text == "end" ? INT_MAX : static_cast<int>(number(words[0].text));
  const std::string manner = words.size() > 1 ? words[1].text : "";
  // Checked before anything is played, so a mistyped manner fails at once instead of passing as a
  // plain run.
  if (!std::set<std::string>{"", "pictures", "restarting", "straying"}.contains(manner))
    throw Failure("no such manner");
  const auto awaitStart = [this] { await(gameQueries->isGuiding, kPatience, "the tutorial does not run"); };
  awaitStart();
  Monkey monkey = newMonkey();
  int furthest = currentStep(), waited = 0, silent = 0, acts = 0;
  while (gameQueries->isGuiding() && currentStep() < last) {
    // Compared with the furthest step, not the previous one. If a restart sets the tutorial back,
    // the steps repeated on the way do not cause another restart.
    if (currentStep() > furthest) {
      furthest = currentStep();
      waited = acts = 0;
      if (manner == "restarting") {
        frame();
        start({});
        login({});
        awaitStart();
      }
      if (manner == "straying") {
        const std::string faults = monkey.stray(kStray);
        if (!faults.empty()) throw Failure(faults);
        pass({{"5"}});
      }
    }
    pass({{kReactionSeconds}});
    // The step may have changed during the wait; the last step itself is not to be acted on.
    if (currentStep() >= last) break;
    if (manner == "pictures" && (hint("frame") || hint("duihua")) && !findUncovered({"guide_kaiqi"}))
      picture({{"guide-" + std::to_string(currentStep())}});
    // With looks 0.4 seconds apart he is puzzled from the fourth look at a step on: 3 * 0.4 = 1.2
    // is the first product above 1.
    const bool isPuzzled = waited++ * number(kReactionSeconds) > kPuzzledSeconds;
    // Counts looks since the last act, and only when straying. The limit of 5 is passed at 13 *
    // 0.4 = 5.2, the fourteenth look in a row without one.
    const bool isLost = manner == "straying" && silent++ * number(kReactionSeconds) > kLostSeconds;
    if (isLost && !canGoOn()) {  // he has spent all that he is given, or all workers are busy
      server("set manor.town.silver=5000 manor.town.jewel=2000 role.military_exploit=2000 role.gold=50");
      skip({{"20"}, {"minutes"}});
    }
    if (obey(isPuzzled, isLost)) {
      ++acts;
      silent = 0;
    }
    // Both counters start again only at a new furthest step. Waiting is counted in looks, so time
    // spent inside fight() does not use up the limit.
    if (acts > kMostActs || waited * number(kReactionSeconds) > kLongestRun)
      throw Failure("the tutorial is stuck at step " + std::to_string(currentStep()));
  }
}

// The order of the cases is the order of precedence: words are tapped away before a hand or swipe
// is obeyed, and hints come before a battle. False tells follow() that nothing was done.
bool Story::obey(bool isPuzzled, bool isLost) {
  checkHints();
  if (findUncovered({"guide_kaiqi"}) || isExplaining()) {
    tapAt(display::center());
  } else if (const auto hand = hint("hand")) {
    tapAt(hand->getScreenBox().center());
  } else if (const auto swipe = hint("swipe")) {
    const std::string from = std::to_string(display::width() / 2);
    // The sign of the hint's scale gives the direction. On a screen 800 wide, a scale of -1 swipes
    // from 400 to 150, and a scale of 1 from 400 to 650.
    const std::string to = std::to_string(display::width() / 2 + swipe->getScaleX() * kSwipeWay);
    drag({{from}, {"190"}, {to}, {"190"}, {"0.2"}});
    pass({{"0.5"}});
  } else if (openBattle()) {
    fight({});
  } else {
    const std::vector<std::string> ways = waysOn(isLost);
    const auto way =
        std::ranges::find_if(ways, [](const auto& path) { return findUncovered({path}) != nullptr; });
    // A way on is taken only after he has been puzzled for a while, which gives a hint that is
    // still coming the time to appear.
    if (!isPuzzled || way == ways.end()) return false;
    touch({{*way}});
  }
  return true;
}

// The player can pay for what he is asked to do. Every element of the step is there, whole on the screen, and
// the bubble leaves the widget free.
void Story::checkHints() {
  const data::GuideRow* step = guideModel->GetCurrentNode();
  if (!step || findUncovered({"guide_kaiqi"})) return;
  const std::string where = " at step " + std::to_string(step->id);
  if (Eyes::findText("不足")) throw Failure("the player can't pay" + where);
  const auto frame = hint("frame"), bubble = hint("bubble");
  if (bubble) {
    const Rect box = bubble->getScreenBox();
    // The y axis points up, so top() is the upper edge and y the lower one.
    if (box.x < 0 || box.y < 0 || box.right() > display::width() || box.top() > display::height())
      throw Failure("the bubble leaves the screen" + where);
    if (frame && box.meets(frame->getParent()->getScreenBox()))
      throw Failure("the bubble covers its widget" + where);
  }
  const auto isBubble = [](int id) { return data::guide_resource().find(id)->way == data::kGuideBubble; };
  // A missing bubble is an error only if one of the step's animations is of the bubble kind; other
  // explanations may stand alone.
  if (!bubble && isExplaining() && std::ranges::any_of(step->animation, isBubble))
    throw Failure("the explanation has no widget" + where);
}
