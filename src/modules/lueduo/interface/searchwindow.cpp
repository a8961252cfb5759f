/*
 * Shows the player's score, tokens and cooldown beside the search button, and plays the animation
 * of a search. The window decides nothing about paying: it reports the tap as one of two events,
 * depending on the cooldown. Its numbers come from the plunder model and are read again when one
 * of the refresh methods is called. The animation loops until its owner removes it, and reports
 * the end of its first round.
 */
#include "modules/lueduo/interface/searchwindow.h"

#include "config/build.h"
#include "data/rival.h"
#include "engine/editbox.h"
#include "modules/lueduo/events.h"
#include "modules/lueduo/lueduo_m.h"
#include "modules/lueduo/lueduo_s.h"
#include "modules/xitong/events.h"
#include "native/armature.h"
#include "proxy/uimanager.h"
#include "ui/controls.h"
#include "zarn/facade.h"

namespace {

constexpr int kPlunderHelp = 6;
constexpr Size kAccountBox{150, 30};

}  // namespace

SearchWindow::SearchWindow() : BaseWindow("lueduo", "plunder_searchprompt") {
  get<Label>("strokelabel1")->setString(say("掠夺"));
  get<Label>("labelatlas1")->setString("0");
  get<Button>("help")->AddListener([] { notify(Event::EVENT_SYSTEM_HELP_SHOW, {.type = kPlunderHelp}); });
  get<TextButton>("textbutton1")->AddListener([this] {
    if (!hasInfo_) return plunderService->getInfo();  // its reply was lost
    // The cooldown is read at the moment of the tap, not taken from what the timer shows.
    Dispatch(plunderModel->GetPlunderCD() > 0 ? Event::EVENT_PLUNDER_FIGHT_CD
                                              : Event::EVENT_PLUNDER_COST_TO_PLUNDER);
  });
  if (app->env == APP_DEVELOP) addAccountBox();
  UpdatePlunderToken();
  RefreshCooldown();
}

void SearchWindow::addAccountBox() {
  const auto caption = get<Label>("accountCaption");
  const auto box = newEditbox(kAccountBox);
  box->setName("account");
  box->setPosition(caption->getPosition() - Point{0, kAccountBox.height});
  caption->setVisible(true);
  caption->getParent()->addChild(box);
  account_ = box;
}

std::string SearchWindow::GetTargetName() const { return account_ ? account_->getText() : ""; }

void SearchWindow::RefreshMyPlunder() {
  const auto& info = plunderModel->GetPlunderInfo();
  hasInfo_ = true;
  get<Label>("labelatlas1")->setString(std::to_string(info.score()));
  // A search that is already paid shows a price of 0.
  get<TextButton>("textbutton1")->AddRes(info.is_paid() ? 0 : static_cast<int>(info.cost()), SPEND_JEWEL);
  get<Label>("ready")->setString(info.is_paid() ? say("上次的寻找仍然有效")
                                                : say("每次寻找消耗%d枚掠夺币", data::tokensPerMatch()));
  RefreshCooldown();
}

void SearchWindow::RefreshCooldown() {
  // During a search the timer and the button's text stay as they were at the tap. The call from
  // setSearching(false) catches up.
  if (searching_) return;
  const int seconds = plunderModel->GetPlunderCD();
  for (const char* name : {"m_commonSprite1", "strokelabel2", "timer1"})
    get<Node>(name)->setVisible(seconds > 0);
  get<Node>("ready")->setVisible(seconds <= 0);
  get<TimeShow>("timer1")->SetNum(seconds);
  get<TextButton>("textbutton1")->setString(seconds > 0 ? say("立刻掠夺") : say("寻找对手"));
}

void SearchWindow::UpdatePlunderToken() {
  get<Label>("ziyuanshu01")->setString(std::to_string(plunderModel->GetPlunderTokenNum()));
}

void SearchWindow::setSearching(bool searching) {
  // The flag has to change before RefreshCooldown() is called, which would otherwise return early
  // at the end of a search.
  searching_ = searching;
  get<TextButton>("textbutton1")->setEnabled(!searching);
  RefreshCooldown();
}

MatchingShow::MatchingShow(const std::function<void()>& onEnd)
    : BaseCustomPane("lueduo", "plunder_matching") {
  align(*this);
  const auto place = get<Node>("glass");
  const auto effect = uiManager->newStudioAnimation("ui_xunzhaoduishou", place->getPosition());
  addChild(effect);
  glass_ = effect;
  // lookOn() replaces this callback with one that only plays on, so onEnd is called once. It comes
  // last because it may lead to the removal of this pane.
  powerArmature->setCallBackFunc(effect, whileAlive(this, [this, onEnd] {
                                   lookOn();
                                   onEnd();
                                 }));
}

void MatchingShow::lookOn() {
  powerArmature->play(glass_, "play");
  // The callback is set again for each round, which keeps the animation going.
  powerArmature->setCallBackFunc(glass_, whileAlive(this, [this] { lookOn(); }));
}
