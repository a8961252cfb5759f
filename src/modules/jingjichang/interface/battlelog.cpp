/*
 * Turns the arena's fight log into coloured lines of text and lays them out in a pane. Each entry
 * is looked up in a table by who attacked and how it ended, and the row found gives the words, the
 * colour and whether the rank follows. The layout walks the log in the order given and stops when
 * the pane is full.
 */
#include "modules/jingjichang/interface/battlelog.h"

#include "config/codes.h"
#include "config/color.h"
#include "engine/jointtext.h"
#include "proxy/uimanager.h"
#include "util/oneline.h"

namespace {

constexpr int kChallenged = 1;  // by the player
constexpr float kLineHeight = 24;

// The result is the attacker's, while isGood is the player's view: an attacker who lost against
// the player is shown in green.
constexpr struct {
  bool byPlayer;
  int result;
  const char* text;
  bool isGood, withRank;
} kOutcomes[] = {
    {true, arena_result::lost, "失败！", false, false},
    {true, arena_result::wonInPlace, "胜利！但排名不变", true, false},
    {true, arena_result::promoted, "胜利！你的排名上升至", true, true},
    {false, arena_result::lost, "失败！", true, false},
    {false, arena_result::demoted, "胜利！你的排名降低至", false, true},
};

}  // namespace

std::vector<TextPart> logLineOf(const ColiseumModel::LogEntry& entry) {
  const bool byPlayer = entry.operate() == kChallenged;
  for (const auto& outcome : kOutcomes) {
    if (outcome.byPlayer != byPlayer || outcome.result != entry.result()) continue;
    const TextPart name{oneLine(entry.nick(), kShownNick), config_color_yellow1};
    const TextPart end{say(outcome.text) + (outcome.withRank ? std::to_string(entry.rank()) : ""),
                       outcome.isGood ? config_color_green1 : config_color_red3};
    if (byPlayer) return {{say("你挑战"), COLOR_WHITE}, name, end};
    return {name, {say("挑战你"), COLOR_WHITE}, end};
  }
  return {};
}

void showBattleLog(Node& pane, const std::vector<ColiseumModel::LogEntry>& log) {
  pane.get<Label>("wenzi01")->setString(log.empty() ? say("暂无战报") : "");
  const auto lines = pane.get<Node>("lines");
  lines->removeAllChildren();
  float top = lines->getContentSize().height;
  for (const auto& entry : log) {
    // A pane 100 high takes four lines, centred at 88, 64, 40 and 16; the 4 left over are too
    // little for a fifth.
    if (top < kLineHeight) break;
    const auto line = JointText::create({.size = 18}, logLineOf(entry));
    line->setAnchor({0, 0.5F});
    line->setPosition(0, top - kLineHeight / 2);
    // Only shrinks a line that is too wide; the floor of 1 avoids a division by zero for an empty
    // line.
    line->setScale(
        std::min(1.0F, lines->getContentSize().width / std::max(1.0F, line->getContentSize().width)));
    lines->addChild(line);
    top -= kLineHeight;
  }
}
