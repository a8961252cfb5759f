/*
 * Fills the panels of one window from server replies and model data, and turns taps into requests
 * or an event. Choosing a tab stores it in tab_, lays out the row of buttons again and, for level
 * gifts and energy, asks the server; the answer comes in later through RefreshLvGift() or
 * RefreshPower(). The month card is drawn from the model at once, while the sign-in and gift code
 * tabs ask for nothing when chosen.
 */
#include "modules/huodong/interface/huodongpane.h"

#include <map>

#include "config/claims.h"
#include "config/functions.h"
#include "config/rules.h"
#include "data/recharge.h"
#include "isolated/confmanager.h"
#include "modules/huodong/gift_s.h"
#include "modules/huodong/huodong_m.h"
#include "modules/huodong/viscosity_s.h"
#include "modules/jiesuo/jiesuo_m.h"
#include "proxy/animationproxy.h"
#include "proxy/uimanager.h"

namespace {

constexpr std::size_t kLongestCode = 40;

// The order here is the order of the buttons on screen, since isopen() walks the table from left
// to right; it need not follow the values of Tab. A function of 0, as for levelGift and monthCard,
// means that no switch is looked up.
constexpr struct {
  ActivitiesWindow::Tab tab;
  const char *button, *page;
  int function = 0;  // that has to be open
} kTabs[] = {
    {ActivitiesWindow::signIn, "anniu01", "tianshu", kSignInFunction},
    {ActivitiesWindow::levelGift, "anniu05", "levelgift"},
    {ActivitiesWindow::energy, "anniu02", "tili", kEnergyFunction},
    {ActivitiesWindow::giftCode, "anniu03", "jihuoma", kGiftCodeFunction},
    {ActivitiesWindow::monthCard, "anniu04", "yueka"},
};

// A status that is neither accepted nor acceptable, an unknown one included, counts as notYet.
claim_code::Code codeOf(const std::string& status) {
  if (status == accept_status::kAccepted) return claim_code::claimed;
  return status == accept_status::kAcceptable ? claim_code::claimable : claim_code::notYet;
}

claim_code::Code codeOf(int status) {
  if (status == claim_code::claimed) return claim_code::claimed;
  return status == claim_code::claimable ? claim_code::claimable : claim_code::notYet;
}

}  // namespace

ActivitiesWindow::ActivitiesWindow()
    : BaseWindow("huodong", "activity_7tian"),
      days_(get<CustomTableView>("tianshu"), {.claim = [](int day) { viscosityService->accept7Login(day); },
                                              .list = [] { viscosityService->getLoginList(); }}),
      levels_(get<CustomTableView>("levelgift"),
              {.claim = [](int level) { viscosityService->AcceptLvGift(level); },
               .list = [] { viscosityService->GetLevelGiftList(); }}) {
  get<Label>("tili.times")->setString(say("每日%s %s发放", kEnergyTimes[0], kEnergyTimes[1]));
  for (const auto& row : kTabs)
    get<TextButton>(row.button)->AddListener([this, tab = row.tab] { SetTextButton(tab); });
  wirePanels();
  SetTextButton(signIn);
}

void ActivitiesWindow::wirePanels() {
  get<TextButton>("yueka.anniu")->AddListener([this] { Dispatch(Event::EVENT_ACTIVITIES_CLICK_MONTH_CARD); });

  AnimationProxy::Play(*get<Sprite>("tili.sparkle"), "rewardstar_effect", {.times = AnimationProxy::forever});
  get<TextButton>("tili.anniu")->AddListener([this] {
    // Disabled before the request goes out, so that a second tap cannot send another.
    // RefreshPower() sets it again from can_accept().
    get<TextButton>("tili.anniu")->setEnabled(false);
    viscosityService->acceptEnergy();
  });

  const auto ground = get<Node>("jihuoma.m_commonSprite2");
  const Size size = ground->getContentSize();
  code_ = EditBox::create({size.width - 12, size.height});
  code_->setName("code");
  code_->setStyle({.size = 18});
  code_->setPlaceholder(say("请输入"), {.size = 18, .color = {170, 160, 150}});
  code_->setMaxLength(kLongestCode);
  // The box owns this handler, so the handler takes a plain pointer; a shared_ptr would make the
  // box keep itself alive.
  code_->onEvent = [box = code_.get()](EditBox::Event event) {  // showActivating() leaves this text there
    if (event == EditBox::Event::began && box->getText() == say("请输入")) box->setText("");
  };
  code_->setPosition(size.width / 2, size.height / 2);
  ground->addChild(code_);
  get<TextButton>("jihuoma.anniu")->AddListener([this] { giftService->reqActivating(code_->getText()); });
}

// Moves the buttons together, so that a tab that is not open leaves no gap.
void ActivitiesWindow::isopen() {
  const auto first = get<TextButton>(kTabs[0].button);
  constexpr float kGap = 4;
  // A closed button is placed too but does not move `place` on, so the next one takes the same
  // spot. With buttons 100 wide and the first at x = 50, a closed second tab puts the third at 154
  // instead of 258. The first button gets its own position back, so repeated calls do not shift
  // the row.
  Point place = first->getPosition();
  for (const auto& row : kTabs) {
    const bool open = (!row.function || funcModel->GetFuncSwitch(row.function)) &&
                      (row.tab != giftCode || confManager->IsOpenActivity());
    const auto button = get<TextButton>(row.button);
    button->setVisible(open);
    button->setPosition(place);
    if (open) place.x += first->getContentSize().width + kGap;
    get<Node>(row.page)->setVisible(open && row.tab == tab_);
    if (row.tab != tab_) continue;
    tabs_.SetSelectBtn(button);
    // A chosen tab that is closed stays selected, but its page is hidden and this node shown
    // instead.
    get<Node>("choose")->setVisible(!open);
  }
}

void ActivitiesWindow::SetTextButton(Tab tab) {
  // Has to be set before isopen(), which reads it to pick the page and the selected button.
  tab_ = tab;
  isopen();
  if (tab == levelGift) {
    // Empties the row, so that cards from an earlier reply do not stand there while the new one is
    // on its way.
    levels_.show({});
    viscosityService->GetLevelGiftList();
  } else if (tab == energy) {
    get<TextButton>("tili.anniu")->setEnabled(false);
    get<Label>("tili.wenzi01")->setString(say("领取体力"));
    viscosityService->getEnergyList();
  } else if (tab == monthCard) {
    refreshMonthCard();
  }
}

// One button serves both to recharge and to claim: its text follows `held`, but a tap sends the
// same event either way. An empty status leaves the day count blank and disables the button, as
// does a reward already accepted. The first row of the month card table must exist and hold a
// reward, whose count is the number of diamonds.
void ActivitiesWindow::refreshMonthCard() {
  const std::string& status = viscosityModel->GetAcceptStatus();
  const bool held = status != accept_status::kUnacceptable;
  get<Node>("yueka.biaoti01")->setVisible(!held);
  get<Node>("yueka.biaoti02")->setVisible(held);
  const std::string days = status.empty() ? "" : say("%s天", viscosityModel->GetValidDays());
  const std::string diamonds = say("%d钻石", data::month_card().rows().front().reward_list.front().cnt);
  get<Label>("yueka.wenzi01")->setString(held ? days : diamonds);
  get<Label>("yueka.wenzi02")->setString(diamonds);
  const auto button = get<TextButton>("yueka.anniu");
  button->setString(held ? say("领取") : say("充值"));
  button->setEnabled(!status.empty() && status != accept_status::kAccepted);
}

void ActivitiesWindow::refresh(const pb::viscosity::onGetLoginList& list) {
  // Keyed by day, so the order of the reply does not matter and the last entry for a day wins.
  // Cards run from day 1 to the first gap: days 1, 2 and 4 give two cards.
  std::map<int, int> status;
  for (const auto& day : list.list()) status[day.id()] = day.status();
  std::vector<GiftCard> cards;
  for (int day = 1; status.contains(day); ++day)
    cards.push_back({day, say("第 %d 天", day), viscosityModel->signInRewards(day), codeOf(status[day])});
  days_.show(std::move(cards));
}

void ActivitiesWindow::RefreshLvGift(const pb::viscosity::OnGetLevelGiftList& list) {
  std::vector<GiftCard> cards;
  // Statuses carry no level here and are matched by position, the first with the first level of
  // the array. A reply with three statuses gives three cards, and further levels are left out.
  for (const int level : ViscosityModel::LvGiftBaseIndexArray()) {
    const int place = static_cast<int>(cards.size());
    if (place == list.list_size()) break;
    cards.push_back({level, say("%s级礼包", level), ViscosityModel::levelRewards(level),
                     codeOf(list.list(place).status())});
  }
  levels_.show(std::move(cards));
}

void ActivitiesWindow::RefreshPower(const pb::viscosity::onGetEnergyList& handOut) {
  get<Label>("tili.shuliang01")->setString(zarn::format("+%s", handOut.energy()));
  get<Label>("tili.wenzi01")->setString(say("体力"));
  get<TextButton>("tili.anniu")->setEnabled(handOut.can_accept());
}

void ActivitiesWindow::showActivating() { code_->setText(say("请输入")); }
