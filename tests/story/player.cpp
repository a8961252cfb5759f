// The commands that play by themselves: a battle, and whatever the tutorial asks.
#include "battle/battlefield.h"
#include "bot/bot.h"
#include "engine/director.h"
#include "enginewrap/display.h"
#include "eyes.h"
#include "modules/yindao/yindao_m.h"
#include "story.h"

namespace {

constexpr double kLongestFight = 600, kLongestStep = 20;  // seconds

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

int currentStep() { return guideModel->GetCurrentNode() ? guideModel->GetCurrentNode()->id : 0; }

}  // namespace

void Story::fight(const Words& words) {
  await([] { return openBattle() != nullptr; }, kPatience, "there is no battle to steer");
  Bot bot;
  await(
      [&] {
        const auto field = openBattle();
        if (!words.empty() ? find(words[0]) != nullptr : !field) return true;
        if (!field) return bot.release(), false;
        bot.play(*field, field->transport ? field->transport->getPosition() : Point{field->GetMapSize().width, 0});
        return false;
      },
      kLongestFight, "the battle goes on");
}

void Story::follow(const Words& words) {}
bool Story::obey() { return false; }
void Story::checkHints() {}
