/*
 * Shows how a challenge ended: a banner for win or loss, then the rewards one after another, and a
 * countdown that closes the window. Rewards and cells are paired by position, so the order in the
 * list decides the icon and the unit. Spare cells are hidden, and rewards beyond the second are
 * not shown.
 */
#include "modules/jingjichang/interface/jingjichang_result.h"

#include "config/sounds.h"
#include "proxy/uimanager.h"
#include "util/pictures.h"
#include "util/sound.h"

namespace {

using namespace action;

// The server sends coins first and holy stones second.
constexpr struct {
  const char *name, *icon, *unit;
} kCells[] = {{"daoju01", "ui_icon_props_103.png", "金币"}, {"daoju02", "ui_icon_props_106.png", "圣石"}};

void popIn(Node& node, double delay) {
  node.setScale(0);
  node.runAction(sequence({wait(delay), scaleTo(0.15, 1.15F), scaleTo(0.08, 1)}));
}

}  // namespace

ChallengeResult::ChallengeResult(bool won, const std::vector<pb::Reward>& rewards)
    : BaseWindow("jingjichang", "arena_results") {
  SetClose(false);
  const auto banner = get<Sprite>("m_commonSprite0");
  setDisplayFrame(*banner, won ? "ui_battle_arena_win.png" : "ui_battle_arena_lost.png");
  popIn(*banner, 0);
  if (won) sound->playEffect(SOUND_WIN);

  for (std::size_t i = 0; i < std::size(kCells); ++i) {
    const auto cell = get<Node>(kCells[i].name);
    cell->setVisible(i < rewards.size());
    if (i >= rewards.size()) continue;
    setSpriteFrame(*cell->get<Sprite>("m_commonSprite1"), kCells[i].icon);
    cell->get<Label>("mingc")->setString(std::to_string(rewards[i].cnt()) + say(kCells[i].unit));
    popIn(*cell, 0.2 * static_cast<double>(i + 1));
  }
  showCount();
  runAction(forever(sequence({wait(1), call([this] { tick(); })})));
}

void ChallengeResult::showCount() { get<Label>("daojishi")->setString(zarn::format("(%d)", count_)); }

void ChallengeResult::tick() {
  // The constructor has shown (5), and the first tick shows it again before counting down; (1)
  // appears at second 5, and the tick at second 6 finds 0 and closes.
  if (count_ == 0) return ToClose();
  showCount();
  --count_;
}
