/*
 * Opens the training camp, turns its reports into upgrade requests and guide reports, and tells
 * the tutorial which node to point at. EVENT_SKILL_SHOW leads to open(), which attaches the
 * listeners before it starts the window; an upgrade request comes back to train(), and closing the
 * window leads to closed(). Changed role data and the upgrade opcode both redraw an open camp.
 * camp_ is a weak reference, so the handlers test it before they use it.
 */
#include "modules/jineng/jineng_c.h"

#include "config/events.h"
#include "config/opcode.h"
#include "config/zorder.h"
#include "modules/jineng/interface/jinengpane.h"
#include "modules/jineng/jineng_s.h"
#include "modules/juese/events.h"
#include "modules/lingdi/events.h"
#include "modules/shangdian/shared/checkcost.h"
#include "proxy/resourceproxy.h"

SkillController::SkillController() : GuidedController("skillController2013-03-16") {
  const auto refresh = [this] {
    if (camp_) camp_->updatePane();
  };
  on(Event::EVENT_SKILL_SHOW, [this](const SkillShow& show) { open(show); });
  on(Event::EVENT_ROLE_DATA_CHANGE, refresh);
  on(opcode::MANOR_SKILL_UPGRADE, refresh);
  on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, [this] {
    if (camp_) camp_->CloseFrame();
  });
  answerProbes();
}

void SkillController::open(const SkillShow& show) {
  if (camp_) camp_->CloseFrame();
  resourceProxy->LoadResourceByModule("jineng");
  camp_ = openWindow<TrainingCamp>(ZORDER_MANOR);
  // Holds its own copy of show, which is needed when the camp closes, after the reference passed
  // to open() may have ended.
  camp_->AddListenerCLose([this, show] { closed(show); });
  camp_->AddListener(this, Event::EVENT_SKILL_UPGRADE, [this](const SkillUpgrade& asked) { train(asked); });
  camp_->AddListener(this, Event::EVENT_SKILL_SELECTSKILL, [](int row) {
    reportGuide(GEvent::GEVENT_CLICK, {zarn::format("OP_GEVENT_SKILL_BTN%d", row + 1)});
  });
  camp_->AddListener(this, Event::EVENT_SKILL_GEVENT_INIT, [] {
    reportGuide(GEvent::GEVENT_ENTER_SKILL_PANE);
    reportGuide(GEvent::GEVENT_CLICK, {"OP_GEVENT_MANOR_TRAIN_BTN"});
  });
  camp_->Open();
}

// The effect does not wait for the answer.
void SkillController::train(const SkillUpgrade& asked) {
  // Returning here means that a training the player cannot pay for sends no request, plays no
  // effect and makes no guide report.
  if (!checkcost::canPayOrWarn(SPEND_MILTARY, asked.cost)) return;
  skillService->Upgrade(asked.skill_id);
  if (camp_) camp_->playAni(asked.btnIndex);
  reportGuide(GEvent::GEVENT_CLICK, {zarn::format("OP_GEVENT_SKILL_UPGRADE_BTN%d", asked.btnIndex + 1)});
}

void SkillController::closed(const SkillShow& show) {
  if (!show.unshow) {
    notify(Event::EVENT_GLOBAL_MAIN_MENU_SHOW);
    notify(Event::EVENT_MANOR_BUILDING_CLOSE, {});
  }
  closeWindow();
  reportGuide(GEvent::GEVENT_CLOSE, {"OP_GEVENT_SKILL_CLOSE_BTN"});
  // Comes last, so that the callback starts after the window has been closed and the guide told.
  if (show.append) show.append();
}

// A step that is about one skill gets its button until it is selected, and then the one that trains it.
void SkillController::answerProbes() {
  using namespace GEvent;
  int rows = 0;
  for (const auto& probe : {GEVENT_SKILL_1_BTN, GEVENT_SKILL_2_BTN, GEVENT_SKILL_3_BTN, GEVENT_SKILL_4_BTN}) {
    // The place in the list above fixes the row: the first probe gets 0, the fourth 3. The probes
    // must therefore stay in the order of the rows.
    onProbe(probe, [this, row = rows++](const GuideProbe& skill) {
      // number() counts from 1 and selected() from 0. With row 1 selected, a step about skill 2
      // gets null here and the upgrade button from the probe below.
      return camp_ && skill.number() != camp_->selected() + 1 ? camp_->GetSkillButton(row) : nullptr;
    });
  }
  onProbe(GEVENT_SKILL_UPGRADE_BTN, [this](const GuideProbe& skill) {
    return camp_ && skill.isAbout(camp_->selected() + 1) ? camp_->GetUpgradeButton() : nullptr;
  });
  onProbe(GEVENT_SKILL_CLOSE_BTN, [this] { return Weak<Node>(camp_ ? camp_->GetCloseBtn() : nullptr); });
  onProbe(GEVENT_SKILL_OP_DESC, [this] { return camp_ ? camp_->GetSkillDecBg() : nullptr; });
}
