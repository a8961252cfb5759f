/*
 * Draws the giant's stage, the grades and shreds asked for, and the effect of an upgrade. update()
 * reads the model anew and sets each part from it, so the window keeps no copy of the giant. A tap
 * on the upgrade button disables it, starts a timer and calls the upgrade action;
 * playUpgradeEffect() then replaces that timer by one that redraws when the effect has ended. Both
 * timers share refresh_ and end in update().
 */
#include "modules/juexing/interface/giantwindow.h"

#include "config/sounds.h"
#include "modules/juexing/interface/giantfigure.h"
#include "modules/juexing/interface/giantskills.h"
#include "modules/juexing/interface/shredtips.h"
#include "modules/juexing/interface/stagelist.h"
#include "modules/juexing/juexing_m.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"
#include "util/iconmanager.h"
#include "util/sound.h"

namespace {

constexpr double kEffectSeconds = 1.6;
constexpr double kPatienceSeconds = 5;  // after which a request without an answer may be repeated

// By item, from 1.
constexpr struct {
  const char *button, *label;
} kGrades[] = {{"pingjia02", "m_commonSprite3"},
               {"pingjia04", "m_commonSprite7"},
               {"pingjia01", "m_commonSprite8"},
               {"pingjia06", "m_commonSprite4"},
               {"pingjia03", "m_commonSprite6"}};
constexpr int kItems = std::size(kGrades);

}  // namespace

GiantWindow::GiantWindow(const Actions& actions) : BaseWindow("juexing", "giant_giant") {
  SetTitleVis(true);
  for (int item = 1; item <= kItems; ++item) {
    const auto button = pane_->get<Button>(kGrades[item - 1].button);
    button->SetDownScale(0.92F);
    button->AddListener([explain = actions.explainGrade, item] { explain(item); });
  }
  pane_->get<Button>("anniu01")->AddListener([] { openWindow<StageList>(kOrder + 1); });
  pane_->get<TextButton>("anniu02")->AddListener([this, upgrade = actions.upgrade] {
    // Stays off until update() sets it again: after the patience time without an answer, or after
    // the effect.
    pane_->get<TextButton>("anniu02")->setEnabled(false);
    refresh_ =
        runAction(action::sequence({action::wait(kPatienceSeconds), action::call([this] { update(); })}));
    upgrade();
  });
  pane_->get<Button>("juren")->AddListener([] {
    // Asked at the tap, not at construction, since the server may tell of the giant in between.
    const Vo_Juexing_Class* giant = giantModel->GetVo();
    if (giant && giant->IsActive()) openWindow<GiantSkillWindow>(kOrder + 1, *giant);
  });
  update();
}

void GiantWindow::update() {
  const Vo_Juexing_Class giant = giantModel->known();
  showStageName(*pane_->get<Sprite>("m_commonSprite2"), giant.star);
  showGiant(*pane_->get<Node>("scrollView"), giant.star);
  pane_->get<Node>("m_commonSprite10")->setVisible(!giant.IsActive());
  pane_->get<Node>("tishi")->setVisible(giant.IsActive());

  const int seconds = giant.stage()->duration_time;
  pane_->get<Label>("shijian")->setString(seconds > 0 ? say("变身有效时间：%s秒", seconds) : "");
  pane_->get<TextButton>("anniu02")->setEnabled(giant.CanUpgrade());
  for (const char* part : {"anniu02", "wenzi01"}) pane_->get<Node>(part)->setVisible(!giant.IsTop());
  pane_->get<Node>("m_commonSprite9")->setVisible(giant.IsTop());
  showGrades(giant);
  showShreds(giant);
}

// An item whose id is 0 is not asked for at this stage, and its button and label are hidden. The
// top stage counts each shown grade as achieved without searching; below it the search result is
// used at once, so a nonzero id has to be among the current conditions.
void GiantWindow::showGrades(const Vo_Juexing_Class& giant) {
  const auto asked = giant.GetCurrentConditions();
  for (int item = 1; item <= kItems; ++item) {
    const auto& names = kGrades[item - 1];
    const int id = giant.GetCondId(item);
    for (const char* part : {names.button, names.label}) pane_->get<Node>(part)->setVisible(id != 0);
    if (id == 0) continue;
    const bool achieved =
        giant.IsTop() || std::ranges::find(asked, id, &Vo_Juexing_Class::Condition::itemId)->achieve;
    pane_->get<Button>(names.button)
        ->SetPicture(IconManager::GiantGetPingjiaIcon(formula::giant_parse_appraisal(id), achieved));
  }
}

void GiantWindow::showShreds(const Vo_Juexing_Class& giant) {
  // The top stage takes no shreds; it shows those that led to it.
  const Row stage(data::giant_base().find(std::min(giant.star, Vo_Juexing_Class::kTopStar - 1)));
  const auto button = pane_->get<Button>("daoju01");
  button->SetPicture(IconManager::GetPropsIcon(stage->material.id));
  button->AddListener([id = stage->material.id] { showShredTips(id); });

  pane_->get<Node>("shuzidi")->setVisible(!giant.IsTop());
  const std::string count = zarn::format("%s/%s", giant.MaterialCount(), stage->material.num);
  // Both get the same text, but at most one shows: shuzi01 when EnoughMaterial() holds, shuzi02
  // when not, and neither at the top stage.
  for (const auto& [name, enough] : {std::pair("shuzi01", true), std::pair("shuzi02", false)}) {
    pane_->get<Label>(name)->setString(count);
    pane_->get<Label>(name)->setVisible(!giant.IsTop() && giant.EnoughMaterial() == enough);
  }
}

void GiantWindow::playUpgradeEffect() {
  sound->playEffect(SOUND_ADVANCE);
  for (const auto& grade : kGrades)
    if (pane_->get<Node>(grade.button)->isVisible())
      burst("ui_effect_jurenhua2", *pane_->get<Button>(grade.button));
  burst("ui_effect_jurenhua2", *pane_->get<Button>("daoju01"));
  burst("ui_effect_jurenhua", *pane_->get<Sprite>("m_commonSprite0"));
  // An answer 4 seconds after the tap would otherwise have the patience timer redraw the window 1
  // second into the effect of 1.6.
  stopAction(refresh_);
  refresh_ = runAction(action::sequence({action::wait(kEffectSeconds), action::call([this] { update(); })}));
}

void GiantWindow::burst(const std::string& effect, const Node& over) {
  static constexpr float kEffectWidth = 120;  // of its visible part
  resourceProxy->LoadCharacterResource(effect);
  const Size size = over.getContentSize();
  // Goes by way of the screen, since over measures from its own corner and the figure from the
  // pane's.
  const auto figure = uiManager->newStudioAnimation(
      effect, pane_->fromScreen(over.toScreen({size.width / 2, size.height / 2})));
  // A node 60 wide gets the effect at half size.
  figure->setScale(size.width / kEffectWidth);
  pane_->addChild(figure, 1);
  // One pass starts the animation and waits 0.8 seconds; two fill 1.6, and the figure then removes
  // itself. The cast relies on the sequence running on that figure.
  const Action pass = action::sequence(
      {action::once([](Node& node) { static_cast<EffectFigure&>(node).playAnimationWithStr("play"); }),
       action::wait(kEffectSeconds / 2)});
  figure->runAction(action::sequence({action::repeat(pass, 2), action::removeSelf()}));
}
