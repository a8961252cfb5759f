/*
 * Fills one row with a raid report and starts a revenge for it. showReport writes the name and the
 * age, hands the row to showResult for the outcome and the amounts and to showHeads for the
 * portraits, and sets up the revenge button last. takeRevenge draws no row: it sends the request
 * at once, or puts a question first when the player is still protected, and both ways run the same
 * request.
 */
#include "modules/youjian/shared/reportrow.h"

#include <algorithm>
#include <climits>

#include "config/color.h"
#include "config/zorder.h"
#include "data/spirit.h"
#include "engine/clock.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "modules/juese/juese_m.h"
#include "modules/lueduo/events.h"
#include "modules/lueduo/lueduo_s.h"
#include "proxy/uimanager.h"
#include "util/iconmanager.h"
#include "util/oneline.h"
#include "util/pictures.h"
#include "util/timetext.h"

namespace {

constexpr int kStars = 3, kHeads = 4;
constexpr float kHeadSide = 60;

// The colour is set for either sign, so a row that is filled again does not keep the red of an
// earlier report.
void showNumber(Node& row, const char* name, int number) {
  row.get<Label>(name)->setString(std::to_string(number));
  row.get<Label>(name)->setColor(number < 0 ? config_color_red1 : config_color_white1);
}

void showResult(Node& row, const PlunderReport& report, ReportType type) {
  const bool raiderWon = report.star > 0;
  // A score other than 0 decides by its sign. At 0 the stars decide, and they count for the
  // raider: a defence report with 2 stars is lost and one with none is won, while for an attack
  // report it is the other way round.
  const bool won = report.score != 0 ? report.score > 0 : raiderWon == (type == ReportType::attack);
  for (const char* name : {"chenggong01", "chenggong02", "xian01"}) row.get<Node>(name)->setVisible(won);
  for (const char* name : {"shibai01", "shibai02", "xian02"}) row.get<Node>(name)->setVisible(!won);
  const std::string title =
      zarn::format("ui_youjian_%s_%s.png", type == ReportType::defence ? "fangyu" : "lueduo",
                   won ? "chenggong" : "shibai");
  setDisplayFrame(*row.get<Sprite>("biaoti01"), title);
  showNumber(row, "shuzi01", report.all_score);
  showNumber(row, "shuzi02", report.score);
  for (int star = 1; star <= kStars; ++star)
    row.get<Node>("xingxing0" + std::to_string(star))->setVisible(star <= report.star);
  row.get<Label>("ldziyuan01.shuzi02")->setString(std::to_string(report.silver));
  row.get<Label>("ldziyuan02.shuzi02")->setString(std::to_string(report.jewel));
  row.get<Label>("ldziyuan03.shuzi02")->setString(std::to_string(report.element));
}

void showHeads(Node& row, const PlunderReport& report, ReportType type) {
  // The other player's hero comes first. A defence report adds up to two mercenaries and a spirit,
  // which makes four at the most, as many as kHeads. A spirit without a row in the table adds no
  // head.
  std::vector heads{IconManager::GetHeroIcon(report.hero_id)};
  if (type == ReportType::defence) {
    for (const int kind : report.mercenaries) heads.push_back(IconManager::GetMercenaryIcon(kind));
    if (const auto* spirit = data::spirit_base().find(report.spirit))
      heads.push_back(zarn::format("ui_icon_territory_elves_%d.png", spirit->icon));
  }
  for (int index = 0; index < kHeads; ++index) {
    const auto piece = row.get<Node>("role0" + std::to_string(index + 1));
    // Places beyond the end of the list are hidden, and heads[index] is read only for a visible
    // one, which keeps the index in range.
    piece->setVisible(index < std::ssize(heads));
    if (piece->isVisible()) showIcon(*piece->get<Sprite>("role01"), heads[index], kHeadSide);
  }
}

std::string timeSince(const std::optional<std::int64_t>& moment) {
  if (!moment) return say("时间出错");
  const std::int64_t now = gameClock->seconds();
  // A moment in the future counts as now, and a very old one is cut to INT_MAX seconds, so the
  // difference fits an int. With now at 5000, a moment of 5030 gives an age of 0.
  return TimeToStr(static_cast<int>(now - std::clamp<std::int64_t>(*moment, now - INT_MAX, now)));
}

}  // namespace

void showReport(Node& row, const PlunderReport& report, ReportType type) {
  row.get<Label>("mingzi")->setString(oneLine(report.nick, kShownNick));
  row.get<Label>("shijian")->setString(timeSince(report.over));
  showResult(row, report, type);
  showHeads(row, report, type);

  const auto revenge = row.get<TextButton>("anniu02");
  const bool done = report.status == kRevenged, barred = report.status == kNoRevenge;
  revenge->setVisible(type == ReportType::defence);
  revenge->setEnabled(!done && !barred);
  revenge->setString(done ? say("已复仇") : barred ? say("不能复仇") : say("复仇"));
}

Weak<Node> takeRevenge(Node& mailbox, int rival_id, int position) {
  const auto begin = whileAlive(
      &mailbox, [](const pb::plunder::onRevenge& reply) { notify(Event::EVENT_PLUNDER_ON_REVENGE, reply); });
  // Both ways run this, so the model learns the position only when a request goes out, not when
  // the player declines the question.
  const auto ask = [rival_id, position, begin] {
    plunderService->revenge(rival_id, begin);
    mailModel->SetRevengeIndex(position);
  };
  if (roleModel->GetCurrentRole().protected_.remain <= 0) {
    ask();
    return nullptr;
  }
  const auto confirmed = [ask] {
    plunderService->cancelProtectedForRevenge();
    ask();
  };
  return askYesNo(ZORDER_MAIN_DAILOG,
                  {.content = say("你还在保护期中，复仇会使保护失效。"), .yes = confirmed, .height = 300});
}
