/*
 * Shows the arena badges as cards with two sides and lets the player claim the one that his rank
 * earns. The constructor fills the cards from kArenaBadges and then asks the server for the
 * player's state. refreshServer() stores that state in takeableRank_ and taken_, from which
 * showMarks() draws the marks and take() decides how to answer a tap.
 */
#include "modules/jingjichang/interface/badgereward_pane.h"

#include "config/rules.h"
#include "modules/jingjichang/jingjichang_s.h"
#include "proxy/uimanager.h"
#include "util/pictures.h"

// The two sides of each rank's card.
static constexpr struct {
  const char *front, *back, *rankArt;
} kCards[] = {{"huizhan03", "huizhan06", "ui_arena_text14.png"},
              {"huizhan02", "huizhan05", "ui_arena_text13.png"},
              {"huizhan01", "huizhan04", "ui_arena_text12.png"}};

BadgeWindow::BadgeWindow() : BaseWindow("jingjichang", "arena_badge") {
  SetTitleVis(true);
  for (const ArenaBadge& badge : kArenaBadges) fill(badge);
  showMarks();
  arenaService->openBadgeWindow();
}

void BadgeWindow::fill(const ArenaBadge& badge) {
  // Ranks count from 1 and kCards from 0, so rank 3 uses the last entry. A badge of rank 4 would
  // need a fourth entry, and the entries must stay in the order of the ranks.
  const auto& card = kCards[badge.rank - 1];
  const auto front = get<Node>(card.front), back = get<Node>(card.back);
  for (const auto& face : {front, back}) {
    setDisplayFrame(*face->get<Sprite>("m_commonSprite1"), card.rankArt);
    face->get<Label>("mingcheng")->setString(say(badge.name));
    face->get<Button>("anniu02")->SetDownScale(0.95F);
  }
  back->get<Label>("shuxing")->setString(say("主角全属性加成%.2f%%", badge.bonus()));
  back->get<Label>("yxq")->setString(say("有效期%d天", kBadgeDays));
  // The same button name has two jobs: on the back it turns the card to its front, while on the
  // front it claims the badge.
  back->get<Button>("anniu02")->AddListener([this, rank = badge.rank] { turn(rank, false); });

  const auto icon = front->get<Sprite>("m_commonSprite3");
  setDisplayFrame(*icon, badge.icon);
  front->get<Node>("m_commonSprite2")->runAction(action::forever(action::rotateBy(20, 360)));
  // The glow is a child of the icon, so its position is the icon's middle: (50, 40) for an icon of
  // 100 by 80. The order of -1 puts it behind the icon.
  const auto glow = uiManager->newStudioAnimation(
      "ui_effect_huizhangef", {icon->getContentSize().width / 2, icon->getContentSize().height / 2});
  icon->addChild(glow, -1);
  front->get<Button>("anniu02")->AddListener([this, rank = badge.rank] { take(rank); });
  front->get<Button>("anniu01")->AddListener([this, rank = badge.rank] { turn(rank, true); });
}

void BadgeWindow::refreshServer(int takeableRank, bool taken) {
  takeableRank_ = takeableRank;
  taken_ = taken;
  showMarks();
}

void BadgeWindow::showMarks() {
  for (const ArenaBadge& badge : kArenaBadges) {
    const auto mark = get<Node>(kCards[badge.rank - 1].front)->get<Sprite>("m_commonSprite4");
    // With takeableRank_ at 2 only the card of rank 2 is marked; 0 matches no card.
    mark->setVisible(badge.rank == takeableRank_);
    setDisplayFrame(*mark, taken_ ? "ui_arena_text19.png" : "ui_arena_text18.png");
  }
}

void BadgeWindow::turn(int rank, bool toBack) {
  get<Node>(kCards[rank - 1].front)->setVisible(!toBack);
  get<Node>(kCards[rank - 1].back)->setVisible(toBack);
}

void BadgeWindow::take(int rank) const {
  // Zero has to be tested first, because the comparison below would otherwise tell the player that
  // his rank is wrong.
  if (!takeableRank_) return arenaService->openBadgeWindow();  // its reply was lost
  if (rank != takeableRank_)
    return uiManager->CreateMsg({say("亲!排名第%d才能领取哦！加油吧", rank), MSG_WARM});
  if (taken_) return uiManager->CreateMsg({say("已领取"), MSG_WARM});
  // The marks stay as they are here and change when refreshServer() is called.
  arenaService->getBadge();
}
