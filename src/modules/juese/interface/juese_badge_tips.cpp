#include "modules/juese/interface/juese_badge_tips.h"

#include "modules/zhuangbei/shared/tipswindow.h"
#include "util/pictures.h"

namespace juese_badge_tips {

static constexpr struct Badge {
  const char* name;
  int bonus;  // percent of all attributes
} kBadges[] = {{"自由徽章", 12}, {"镇守徽章", 8}, {"训练徽章", 5}};

std::string iconOf(int badge) {
  return badge < 1 || badge > std::ssize(kBadges) ? "" : zarn::format("ui_arena_icon%02d.png", badge);
}

void ShowTips(int badge, std::function<void()> closeEquip) {
  if (iconOf(badge).empty()) return;
  const auto tips = openTips("zhuangbei_tips_badge", std::move(closeEquip));
  const auto icon = tips->get<Sprite>("m_commonSprite2");
  setDisplayFrame(*icon, iconOf(badge));
  icon->setScale(0.6F);
  tips->get<Label>("biaoti")->setString(say(kBadges[badge - 1].name));
  tips->get<Label>("huizhang.huizhang")->setString(say("全属性加成%.2f%%", kBadges[badge - 1].bonus));
  tips->get<Label>("shijian02")->setString(say("有效时间:7天"));
  tips->get<Label>("diaoluo")->setString(say("竞技场第%d名可取得", badge));
}

}  // namespace juese_badge_tips
