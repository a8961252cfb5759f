/*
 * Shows a card's attributes as they were at its old star and, after half a second, lets the new
 * values count up from zero beside them. Both sets are computed by the model from the same card.
 */
#include "modules/yongbing/interface/starupresult.h"

#include "modules/yongbing/interface/cardstats.h"
#include "proxy/numberactionproxy.h"
#include "ui/textbutton.h"
#include "util/pictures.h"

static constexpr double kRollDelay = 0.5;  // seconds

static void rollUp(Node& row, double value) {
  const auto label = row.get<Label>("shuxing02");
  label->setString("0");
  label->setVisible(true);
  row.get<Sprite>("jiantou")->setVisible(true);
  numberActionProxy->RollByTime({.font = label, .start = 0, .stop = value});
}

StarUpResult::StarUpResult(const MercenaryCard& card, int oldStar, std::function<void()> closed)
    : BaseWindow("yongbing", "tishi_rbshengjie") {
  SetCloseVisible(false);
  get<TextButton>("jieguo.anniu01")->AddListener([this, closed = std::move(closed)] {
    CloseFrame();
    closed();
  });
  get<Label>("jieguo.biaoti")->setString(say("恭喜升到%d星", card.star));

  // Only the star is set back in this copy; experience and the other fields are those after the
  // star-up.
  MercenaryCard earlier = card;
  earlier.star = oldStar;
  const auto before = MercenaryModel::CreateMercenaryVo(earlier),
             after = MercenaryModel::CreateMercenaryVo(card);
  for (const CardStat& stat : kCardStats) {
    const auto row = get<Node>("jieguo")->get<Node>(stat.resultRow);
    setDisplayFrame(*row->get<Sprite>("shuxingicon"), stat.icon);
    row->get<Label>("shuxing")->setString(say(stat.caption));
    row->get<Label>("shuxing01")->setString(zarn::format("%s", (*before).*stat.value));
    // The new value and its arrow stay hidden until rollUp shows them at the end of the wait.
    row->get<Label>("shuxing02")->setVisible(false);
    row->get<Sprite>("jiantou")->setVisible(false);
    // Copies the number, since `after` no longer exists when the action runs.
    const auto roll = [value = (*after).*stat.value](Node& node) { rollUp(node, value); };
    row->runAction(action::sequence({action::wait(kRollDelay), action::once(roll)}));
  }
}
