/*
 * Fills two popups that tell the player of raids on the town, one for past raids and one for a
 * raid in progress. Their layouts use the same names for title and button, so prepare() sets up
 * both; the constructors do the rest, and the data arrives later through Show and ChangePlunded.
 */
#include "modules/lueduo/interface/popups.h"

#include "ui/textbutton.h"
#include "ui/timeshow.h"
#include "util/oneline.h"
#include "util/timetext.h"

namespace {

constexpr int kRows = 5;

void prepare(BaseWindow& popup, const std::function<void()>& onButton) {
  popup.get<Label>("strokelabel1")->setString(say("提示"));
  popup.get<TextButton>("textbutton1")->AddListener([&popup, onButton] {
    popup.removeFromParent();
    onButton();
  });
}

}  // namespace

OfflineReportPopup::OfflineReportPopup(const std::function<void()>& onOk)
    : BaseWindow("lueduo", "plunder_prompt") {
  prepare(*this, onOk);
}

void OfflineReportPopup::Show(const pb::plunder::Notify& report) {
  get<Label>("labelatlas1")->setString(std::to_string(report.score()));
  for (int index = 0; index < kRows; ++index) {
    const auto row = get<Node>(zarn::format("subpane%d", index + 1));
    // The layout has five fixed rows. With two raids, subpane1 and subpane2 are shown and the
    // other three hidden; the loop must skip those, as the report has no item for them. Items
    // beyond the fifth are not shown.
    row->setVisible(index < report.item_size());
    if (!row->isVisible()) continue;
    const auto& raid = report.item(index);
    row->get<Label>("strokelabel2")
        ->setString(zarn::format("Lv.%d %s", raid.level(), oneLine(raid.nick(), kShownNick)));
    row->get<Label>("strokelabel1")->setString(TimeToStr(raid.after_plunder_time()) + say("前"));
  }
}

BeingPlunderedPopup::BeingPlunderedPopup(const std::function<void()>& onGo)
    : BaseWindow("lueduo", "plunder_prompt_3") {
  prepare(*this, onGo);
  // Without the close button, the button set up by prepare() is the way out that this popup
  // offers.
  SetCloseVisible(false);
}

void BeingPlunderedPopup::ChangePlunded(int seconds) {
  const auto time = get<TimeShow>("timer1");
  // The timer is made visible with each new time, so it appears with the first one at the latest.
  time->setVisible(true);
  time->SetNum(seconds);
}
