/*
 * Fills the tips window of an arena badge with its icon, name, bonus, duration and the rank that
 * earns it.
 */
#include "modules/juese/interface/juese_badge_tips.h"

#include "config/rules.h"
#include "modules/jingjichang/shared/badge.h"
#include "modules/zhuangbei/shared/tipswindow.h"
#include "util/pictures.h"

namespace juese_badge_tips {

void ShowTips(int badge, std::function<void()> closeEquip) {
  const ArenaBadge* found = arenaBadge(badge);
  // An unknown badge opens no window, and closeEquip is then dropped without being called.
  if (!found) return;
  const auto tips = openTips("zhuangbei_tips_badge", std::move(closeEquip));
  const auto icon = tips->get<Sprite>("m_commonSprite2");
  setDisplayFrame(*icon, found->icon);
  icon->setScale(0.6F);
  tips->get<Label>("biaoti")->setString(say(found->name));
  // A bonus of 5 is shown as 5.00%; the doubled sign prints one percent sign.
  tips->get<Label>("huizhang.huizhang")->setString(say("全属性加成%.2f%%", found->bonus()));
  tips->get<Label>("shijian02")->setString(say("有效时间:%d天", kBadgeDays));
  tips->get<Label>("diaoluo")->setString(say("竞技场第%d名可取得", found->rank));
}

}  // namespace juese_badge_tips
