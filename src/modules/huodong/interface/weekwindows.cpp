/*
 * Builds windows whose tabs each open a page of tiers. A tap goes to choose(), which runs the
 * tab's build function if there is no page yet; that leads, at once or after a server reply, to
 * addPage(), which stores the page and calls choose() again to show it. Three activities with
 * claims share addClaims() and differ only in a PaidActivity constant, while the online and
 * ranking pages only inform.
 */
#include "modules/huodong/interface/weekwindows.h"

#include "data/activity.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "modules/huodong/huodong_s.h"
#include "modules/huodong/interface/callactivity.h"
#include "proxy/uimanager.h"

// One of the three activities whose tiers are claimed. They differ in their messages and texts alone.
struct PaidActivity {
  using OnStatus = std::function<void(const std::vector<bool>& able)>;  // by position
  using OnClaimed = std::function<void(const pb::activity::Tier& tier)>;

  // A function, not a table, so that a constant can hold it and the table is fetched only when it
  // is used.
  const data::Table<data::ActivityTier>& (*tiers)();
  const char* rules;   // a row of activity_payment_week
  const char* badges;  // the format of their frames
  std::size_t most;    // tiers that have a badge
  void (*ask)(Node& window, const OnStatus& done);
  void (*claim)(Node& window, int tier, const OnClaimed& done, const ClaimTexts& texts,
                const std::function<void()>& failed, const std::vector<data::Reward>& rewards);
  ClaimTexts texts;
};

namespace {

namespace activity = pb::activity;

constexpr std::size_t kOnlineTiers = 4;
constexpr int kVipBadges = 3;

// Turns a reply type and a service method into a plain function that fits PaidActivity::ask. For
// an activity that is not open it shows an alert and does not call `done`; the tab then gets no
// page, so the next tap asks again.
template <class Reply, void (ActivityService::*request)()>
void ask(Node& window, const PaidActivity::OnStatus& done) {
  const auto answered = [done](const Reply& reply) {
    if (!reply.isopen()) return showAlert({say("没有开放的活动")});
    std::vector<bool> able;
    for (const auto& item : reply.items()) able.push_back(item.able());
    done(able);
  };
  callActivity<Reply>(
      window, [] { ((*activityService).*request)(); }, answered);
}

template <class Reply, void (ActivityService::*request)(int)>
void claim(Node& window, int tier, const PaidActivity::OnClaimed& done, const ClaimTexts& texts,
           const std::function<void()>& failed, const std::vector<data::Reward>& rewards) {
  callActivity<Reply>(
      window, [tier] { ((*activityService).*request)(tier); },
      [done](const Reply& reply) { done(reply.item()); }, texts, failed, rewards);
}

constexpr PaidActivity kSinglePayment{
    .tiers = data::activity_payment_single,
    .rules = "danbichongzhi",
    .badges = "ui_huodong_dangci%02d.png",
    .most = 5,
    .ask = ask<activity::OnGetPaymentSingleStatus, &ActivityService::GetPaymentSingleStatus>,
    .claim = claim<activity::OnAcceptPaymentSingle, &ActivityService::AcceptPaymentSingle>};

constexpr PaidActivity kTotalPayment{
    .tiers = data::activity_payment_accum,
    .rules = "leijichongzhi",
    .badges = "ui_huodong_chongzhi%02d.png",
    .most = 9,
    .ask = ask<activity::OnGetPaymentAccumStatus, &ActivityService::GetPaymentAccumStatus>,
    .claim = claim<activity::OnAcceptPaymentAccum, &ActivityService::AcceptPaymentAccum>,
    .texts = {.lost = "没有回包", .refused = "领取累计充值奖励失败"}};

constexpr PaidActivity kTotalSpending{
    .tiers = data::activity_cost_accum,
    .rules = "leijixiaofei",
    .badges = "ui_huodong_xiaofei%02d.png",
    .most = 7,
    .ask = ask<activity::OnGetCostAccumStatus, &ActivityService::GetCostAccumStatus>,
    .claim = claim<activity::OnAcceptCostAccum, &ActivityService::AcceptCostAccum>,
    .texts = {.lost = "服务器没有回包"}};

// An unknown id gives empty rules, which make a page without text or rankings.
data::ActivityRules rulesOf(const char* id) {
  const auto* row = data::activity_payment_week().find(id);
  return row ? *row : data::ActivityRules();
}

std::shared_ptr<TierPage> onlinePage() {
  std::vector<Tier> tiers;
  for (const auto& row : data::activity_online_reward()) {
    if (tiers.size() == kOnlineTiers) break;
    // The VIP badges end at kVipBadges: rows 1 to 4 get vip01, vip02, vip03 and vip03. No action
    // is set, because a row with a VIP badge shows none.
    tiers.push_back({.badge = zarn::format("ui_huodong_leiji%02d.png", row.id),
                     .award = row.award,
                     .vipBadge = zarn::format("ui_huodong_vip%02d.png", std::min(row.id, kVipBadges)),
                     .vipAward = row.vip_award});
  }
  return std::make_shared<TierPage>("activity_online", rulesOf("leijizaixian").desc, std::move(tiers));
}

std::shared_ptr<TierPage> rankingPage(const char* id, const std::vector<int>& badges) {
  const data::ActivityRules rules = rulesOf(id);
  std::vector<Tier> tiers;
  // A tier needs both a badge and an award, so the shorter list decides: badges {1, 2, 3, 6} with
  // three awards give three tiers, and badge 6 is not used. Their action stays none, which hides
  // the claim button.
  for (std::size_t i = 0; i < std::min(badges.size(), rules.award.size()); ++i)
    tiers.push_back({zarn::format("ui_huodong_mingci%02d.png", badges[i]), rules.award[i]});
  // Picked before `tiers` is moved from. Without tiers, as for the tab that lists no badges, the
  // layout for rules alone is used.
  const char* layout = tiers.empty() ? "activity_rules" : "activity_tiers";
  return std::make_shared<TierPage>(layout, rules.desc, std::move(tiers));
}

Tier::Action actionOf(bool able) { return able ? Tier::claimable : Tier::locked; }

}  // namespace

void TierWindow::addTab(const std::string& button, std::function<void()> build) {
  tabs_[button].build = std::move(build);
  get<TextButton>(button)->AddListener([this, button] { choose(button); });
}

void TierWindow::choose(const std::string& button) {
  const Tab& chosen = tabs_.at(button);
  // The tab shown before stays in view until addPage() has a page and calls this again. An unknown
  // button makes at() throw, so addTab() has to come first.
  if (!chosen.page) return chosen.build();
  for (const auto& [name, tab] : tabs_)
    if (tab.page) tab.page->setVisible(name == button);
  buttons_.SetSelectBtn(get<TextButton>(button));
}

void TierWindow::addPage(const std::string& button, const std::shared_ptr<TierPage>& page) {
  get<Node>("pages")->addChild(page);
  // Stored before choose(), which would otherwise find no page and run the build again. The tab
  // holds the page weakly; as a child of `pages` it lives on.
  tabs_.at(button).page = page;
  choose(button);
}

// `activity` is captured by reference in callbacks that run long after this returns, so it must be
// a constant that lasts as long as the program. States are matched by position, but setAction()
// and find() take a row id, so the ids have to run 1, 2, 3 in table order.
void TierWindow::addClaims(const std::string& button, const PaidActivity& activity,
                           const std::vector<bool>& able) {
  std::vector<Tier> tiers;
  for (const auto& row : activity.tiers()) {
    const std::size_t place = tiers.size();
    if (place == activity.most) break;
    // A state that `able` lacks counts as false: with five tiers and three states, the last two
    // are locked.
    tiers.push_back(
        {zarn::format(activity.badges, row.id), row.award, actionOf(place < able.size() && able[place])});
  }
  const auto page =
      std::make_shared<TierPage>("activity_tiers", rulesOf(activity.rules).desc, std::move(tiers));
  // A plain pointer, since this lambda ends up in the page's own onClaim and a shared_ptr would
  // make the page hold itself.
  const auto claimed = [page = page.get()](const pb::activity::Tier& tier) {
    page->setAction(tier.index(), actionOf(tier.able()));
  };
  // Runs when a claim fails and sets the rows again from a new status. Rows beyond the end of
  // `able` keep the action they had.
  const auto refresh = [this, &activity, page = page.get()] {
    activity.ask(*this, [&activity, page](const std::vector<bool>& able) {
      for (std::size_t place = 0; const auto& row : activity.tiers()) {
        if (place == std::min(able.size(), activity.most)) break;
        page->setAction(row.id, actionOf(able[place++]));
      }
    });
  };
  page->onClaim = [this, &activity, claimed, refresh](int tier) {
    const auto* row = activity.tiers().find(tier);
    activity.claim(*this, tier, claimed, activity.texts, refresh,
                   row ? row->award : std::vector<data::Reward>());
  };
  addPage(button, page);
}

SupremeWeekWindow::SupremeWeekWindow(const std::string& tab) : TierWindow("activity_zhishang") {
  const struct {
    const char *key, *button;
    const PaidActivity* activity;
  } rows[] = {{"single_charge", "anniu01", &kSinglePayment},
              {"acc_charge", "anniu02", &kTotalPayment},
              {"acc_cost", "anniu03", &kTotalSpending},
              {"online_reward", "anniu04", nullptr}};
  // Each lambda copies its row, since the array is gone once the constructor ends. A row without
  // an activity builds its page from local data, without asking the server. If `tab` matches no
  // key, no tab is chosen at first.
  for (const auto& row : rows) {
    addTab(row.button, [this, row] {
      if (row.activity) {
        askStatus(row.button, *row.activity);
      } else {
        addPage(row.button, onlinePage());
      }
    });
    if (tab == row.key) choose(row.button);
  }
}

void SupremeWeekWindow::askStatus(const std::string& button, const PaidActivity& activity) {
  activity.ask(
      *this, [this, button, &activity](const std::vector<bool>& able) { addClaims(button, activity, able); });
}

// The first tab is built from the `able` passed in, so it opens without a request; the server is
// asked for states again only after a failed claim.
PaymentWeekWindow::PaymentWeekWindow(const std::vector<bool>& able) : TierWindow("activity_chongzhihuodong") {
  addTab("anniu01", [this, able] { addClaims("anniu01", kSinglePayment, able); });

  const struct {
    const char *button, *rules;
    std::vector<int> badges;
  } rankings[] = {{"anniu02", "jingjichangpaimi", {1, 2, 3, 4, 5}},
                  {"anniu03", "jingjichangzhanli", {}},
                  {"anniu04", "kuaisuchongji", {1, 2, 3, 6}},
                  {"anniu05", "chongguanyingxiong", {1, 2, 3, 6}}};
  // The row is copied with its badges, as the page is built only when its tab is first chosen.
  for (const auto& row : rankings)
    addTab(row.button, [this, row] { addPage(row.button, rankingPage(row.rules, row.badges)); });
  choose("anniu01");
}
