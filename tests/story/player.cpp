// The commands that play by themselves: a battle, and whatever the tutorial asks.
#include <algorithm>
#include <climits>

#include "battle/battlefield.h"
#include "battle/character.h"
#include "battle/joystick.h"
#include "bot/bot.h"
#include "engine/director.h"
#include "enginewrap/display.h"
#include "eyes.h"
#include "modules/yindao/yindao_m.h"
#include "story.h"
#include "ui/gamequeries.h"

namespace {

constexpr double kLongestFight = 600, kLongestRun = 60, kPuzzledSeconds = 1;
constexpr const char* kReactionSeconds = "0.4";
constexpr int kMostActs = 40;  // without coming any further
constexpr float kSwipeWay = 250;

// What players tap without being shown.
constexpr const char* kObviousWays[] = {"checkpoint_card_4"};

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
  const auto button = field ? Eyes::findElement("joystick.attack") : nullptr;
  return field && field->joystick() && !(button && Eyes::isCovered(*button)) ? field : nullptr;
}

Point goalOf(const Battlefield& field) {
  return field.transport ? field.transport->getPosition() : Point{field.GetMapSize().width, 0};
}

// A step may point at several widgets, of which the windows leave one in sight.
std::shared_ptr<Node> hint(const char* name) {
  const auto overlay = director->getRunningScene()->find("guide");
  if (!overlay) return nullptr;
  for (const auto& element : overlay->getChildren()) {
    auto part = element->find(name);
    if (part && element->getChildren().front()->isVisible()) return part;
  }
  return nullptr;
}

int currentStep() { return guideModel->GetCurrentNode() ? guideModel->GetCurrentNode()->id : 0; }

}  // namespace

void Story::fight(const Words& words) {
  await([] { return openBattle() != nullptr; }, kPatience, "there is no battle to steer");
  Bot bot;
  const auto isOver = [&] {
    const auto field = openBattle();
    if (words.empty() ? !field : find(words[0]) != nullptr) return true;
    field ? bot.play(*field, goalOf(*field)) : bot.release();
    return false;
  };
  await(isOver, kLongestFight, "the battle goes on");
}

// With "restarting", the client is killed whenever it has come further than ever before.
void Story::follow(const Words& words) {
  const int last = words[0].text == "end" ? INT_MAX : static_cast<int>(number(words[0].text));
  const std::string manner = words.size() > 1 ? words[1].text : "";
  const auto awaitStart = [this] { await(gameQueries->isGuiding, kPatience, "the tutorial does not run"); };
  awaitStart();
  int furthest = currentStep(), waited = 0, acts = 0;
  while (gameQueries->isGuiding() && currentStep() < last) {
    if (currentStep() > furthest) {
      furthest = currentStep();
      waited = acts = 0;
      if (manner == "restarting") {
        frame();
        start({});
        login({});
        awaitStart();
      }
    }
    pass({{kReactionSeconds}});
    if (currentStep() >= last) break;
    if (manner == "pictures" && (hint("frame") || hint("duihua")) && !findUncovered({"guide_kaiqi"}))
      picture({{"guide-" + std::to_string(currentStep())}});
    if (obey(waited++ * number(kReactionSeconds) > kPuzzledSeconds)) ++acts;
    if (acts > kMostActs || waited * number(kReactionSeconds) > kLongestRun)
      throw Failure("the tutorial is stuck at step " + std::to_string(currentStep()));
  }
}

bool Story::obey(bool isPuzzled) {
  checkHints();
  if (findUncovered({"guide_kaiqi"}) || Eyes::findElement("guide_catcher")) {
    tapAt(display::center());
  } else if (const auto hand = hint("hand")) {
    tapAt(hand->getScreenBox().center());
  } else if (const auto swipe = hint("swipe")) {
    const std::string from = std::to_string(display::width() / 2);
    const std::string to = std::to_string(display::width() / 2 + swipe->getScaleX() * kSwipeWay);
    drag({{from}, {"190"}, {to}, {"190"}, {"0.2"}});
    pass({{"0.5"}});
  } else if (openBattle()) {
    fight({});
  } else {
    const auto isThere = [](const char* path) { return findUncovered({path}) != nullptr; };
    const auto* way = std::ranges::find_if(kObviousWays, isThere);
    if (!isPuzzled || way == std::end(kObviousWays)) return false;
    touch({{*way}});
  }
  return true;
}

// Every element of the step is there, whole on the screen, and the bubble leaves the widget free.
void Story::checkHints() {
  const data::GuideRow* step = guideModel->GetCurrentNode();
  if (!step || findUncovered({"guide_kaiqi"})) return;
  const std::string where = " at step " + std::to_string(step->id);
  const auto frame = hint("frame"), bubble = hint("bubble");
  if (bubble) {
    const Rect box = bubble->getScreenBox();
    if (box.x < 0 || box.y < 0 || box.right() > display::width() || box.top() > display::height())
      throw Failure("the bubble leaves the screen" + where);
    if (frame && box.meets(frame->getParent()->getScreenBox()))
      throw Failure("the bubble covers its widget" + where);
  }
  const auto isBubble = [](int id) { return data::guide_resource().find(id)->way == data::kGuideBubble; };
  if (!bubble && Eyes::findElement("guide_catcher") && std::ranges::any_of(step->animation, isBubble))
    throw Failure("the explanation has no widget" + where);
}
