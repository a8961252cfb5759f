/*
 * Builds the level-up scene and schedules all of its motion in the constructor. The portrait
 * unfolds first, then the level pieces, and then the attribute rows appear, the last after 1.75
 * seconds. The delays come from two tables and all count from the start, so no step waits for
 * another and nothing needs to be remembered afterwards.
 */
#include "modules/jiesuan/interface/levelupwindow.h"

#include "config/sounds.h"
#include "modules/gongyong/shared/burst.h"
#include "modules/juese/juese_m.h"
#include "proxy/uimanager.h"
#include "util/iconmanager.h"
#include "util/pictures.h"
#include "util/sound.h"

namespace {

using namespace action;

constexpr int kDarkness = 215;
constexpr Point kBurst{0, 110};  // from the middle of the screen

// The delays are seconds from the opening of the window, not from the piece before.
constexpr struct {
  const char* name;
  double delay;
} kLevelPieces[] = {{"m_commonSprite3", 0.5},
                    {"shuzi01", 0.6},
                    {"m_commonSprite2", 0.9},
                    {"m_commonSprite1", 1},
                    {"shuzi02", 1.1}};

constexpr struct {
  const char *row, *icon, *name;
  // Tells which field of LevelUp the row shows, so that one loop serves all rows.
  double LevelUp::*gain;
  double delay;
} kRows[] = {{"shuxing01", "ui_role_icon_attack.png", "普通攻击", &LevelUp::normal_attack, 1.15},
             {"shuxing02", "ui_role_icon_defense.png", "普通防御", &LevelUp::normal_defence, 1.3},
             {"shuxing03", "ui_role_icon_skillsattack.png", "技能攻击", &LevelUp::skill_attack, 1.45},
             {"shuxing04", "ui_role_icon_skilldefense.png", "技能防御", &LevelUp::skill_defence, 1.6},
             {"shuxing05", "ui_role_icon_life.png", "血量", &LevelUp::hp, 1.75}};

// Unfolds a piece from its lower (0) or upper (1) edge, with a bounce.
void unfold(Node& piece, float edge, double delay) {
  // Measured before anchor and scale change, since a flattened piece has no height left. The new
  // position keeps the piece in place: a box at y 100 with height 40 is pinned at 100 for edge 0
  // and at 140 for edge 1.
  const Rect box = piece.getBoundingBox();
  // The horizontal scale becomes the final scale of both axes.
  const float scale = piece.getScaleX();
  piece.setAnchor({0.5F, edge});
  piece.setPosition(box.x + box.width / 2, box.y + box.height * edge);
  piece.setScale(scale, 0);
  // Reaches full height in 0.1 seconds, sinks to 82% and recovers, 0.2 seconds in all after the
  // delay.
  piece.runAction(sequence(
      {wait(delay), scaleTo(0.1, scale), scaleTo(0.05, scale, 0.82F * scale), scaleTo(0.05, scale)}));
}

}  // namespace

LevelUpWindow::LevelUpWindow(const LevelUp& gains, const std::function<void()>& onTap) {
  sound->playEffect(SOUND_BUILDING_FINISH);
  addChild(newDarkLayer(kDarkness, onTap));
  const auto burst = uiManager->newStudioAnimation("ui_checkpoint_shengj", display::center() + kBurst);
  burst->setScale(2);
  addChild(burst);
  const auto pane = uiManager->CreatePane("jiesuan", "checkpoint_shengji");
  align(*pane);
  addChild(pane);

  const auto portrait = pane->get<Sprite>("m_commonSprite0");
  setDisplayFrame(*portrait, IconManager::GetHeroHalfImg(roleModel->GetCurrentRole().id));
  unfold(*portrait, 0, 0);
  pane->get<Node>("guang")->runAction(forever(rotateBy(24, 360)));
  pane->get<Label>("shuzi01")->setString(std::to_string(gains.oldLevel));
  pane->get<Label>("shuzi02")->setString(std::to_string(gains.newLevel));
  for (const auto& [name, delay] : kLevelPieces) unfold(*pane->get<Node>(name), 1, delay);

  for (const auto& [name, icon, attribute, gain, delay] : kRows) {
    const auto row = pane->get<Node>(name);
    setDisplayFrame(*row->get<Sprite>("m_commonSprite0"), icon);
    row->get<Label>("shuxing")->setString(say(attribute));
    // Gains are rounded and a loss is shown as zero: 12.6 gives "+13" and -3 gives "+0".
    row->get<Label>("shuzhi")->setString("+" + std::to_string(std::llround(std::max(0.0, gains.*gain))));
    // Hidden until its delay is over; rows simply appear and do not unfold.
    row->setVisible(false);
    row->runAction(sequence({wait(delay), show()}));
  }
  pane->get<Node>("m_commonSprite4")->runAction(forever(sequence({fadeIn(0.5), fadeOut(0.5)})));
}
