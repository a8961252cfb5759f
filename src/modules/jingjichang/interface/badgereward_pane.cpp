#include "modules/jingjichang/interface/badgereward_pane.h"

#include "modules/jingjichang/jingjichang_s.h"
#include "proxy/uimanager.h"
#include "util/pictures.h"

struct BadgeWindow::Badge {
  int rank;
  const char *front, *back, *name, *rankArt;
  double bonus;  // per cent

  static const std::array<Badge, 3> all;
};

const std::array<BadgeWindow::Badge, 3> BadgeWindow::Badge::all{{
    {3, "huizhan01", "huizhan04", "训练徽章", "ui_arena_text12.png", 5},
    {2, "huizhan02", "huizhan05", "镇守徽章", "ui_arena_text13.png", 8},
    {1, "huizhan03", "huizhan06", "自由徽章", "ui_arena_text14.png", 12},
}};

BadgeWindow::BadgeWindow() : BaseWindow("jingjichang", "arena_badge") {
  SetTitleVis(true);
  for (const Badge& badge : Badge::all) fill(badge);
  showMarks();
  arenaService->openBadgeWindow();
}

void BadgeWindow::fill(const Badge& badge) {
  const auto front = get<Node>(badge.front), back = get<Node>(badge.back);
  for (const auto& face : {front, back}) {
    setDisplayFrame(*face->get<Sprite>("m_commonSprite1"), badge.rankArt);
    face->get<Label>("mingcheng")->setString(say(badge.name));
    face->get<Button>("anniu02")->SetDownScale(0.95F);
  }
  back->get<Label>("shuxing")->setString(say("主角全属性加成%.2f%%", badge.bonus));
  back->get<Label>("yxq")->setString(say("有效期7天"));
  back->get<Button>("anniu02")->AddListener([this, &badge] { turn(badge, false); });

  const auto icon = front->get<Sprite>("m_commonSprite3");
  setDisplayFrame(*icon, zarn::format("ui_arena_icon%02d.png", badge.rank));
  front->get<Node>("m_commonSprite2")->runAction(action::forever(action::rotateBy(20, 360)));
  const auto glow = uiManager->newStudioAnimation(
      "ui_effect_huizhangef", {icon->getContentSize().width / 2, icon->getContentSize().height / 2});
  icon->addChild(glow, -1);
  front->get<Button>("anniu02")->AddListener([this, &badge] { take(badge.rank); });
  front->get<Button>("anniu01")->AddListener([this, &badge] { turn(badge, true); });
}

void BadgeWindow::refreshServer(int takeableRank, bool taken) {
  takeableRank_ = takeableRank;
  taken_ = taken;
  showMarks();
}

void BadgeWindow::showMarks() {
  for (const Badge& badge : Badge::all) {
    const auto mark = get<Node>(badge.front)->get<Sprite>("m_commonSprite4");
    mark->setVisible(badge.rank == takeableRank_);
    setDisplayFrame(*mark, taken_ ? "ui_arena_text19.png" : "ui_arena_text18.png");
  }
}

void BadgeWindow::turn(const Badge& badge, bool toBack) {
  get<Node>(badge.front)->setVisible(!toBack);
  get<Node>(badge.back)->setVisible(toBack);
}

void BadgeWindow::take(int rank) const {
  if (!takeableRank_) return arenaService->openBadgeWindow();  // its reply was lost
  if (rank != takeableRank_)
    return uiManager->CreateMsg({say("亲!排名第%d才能领取哦！加油吧", rank), MSG_WARM});
  if (taken_) return uiManager->CreateMsg({say("已领取"), MSG_WARM});
  arenaService->getBadge();
}
