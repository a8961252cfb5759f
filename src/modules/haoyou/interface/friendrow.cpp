/*
 * Fills a row of the friends window from one entry: texts, stars, portrait, and a look that
 * depends on whether the friend is online. Visibility and grey are set either way, so a row can be
 * filled again for another friend.
 */
#include "modules/haoyou/interface/friendrow.h"

#include <algorithm>

#include "modules/gongyong/shared/rewardcell.h"
#include "proxy/uimanager.h"
#include "ui/starshow.h"
#include "util/iconmanager.h"
#include "util/oneline.h"

static constexpr float kPortrait = 58;
static constexpr int kMostStars = 10, kFullSizeStars = 5;  // more than these shrink to the same width
static constexpr float kStarScale = 0.4F;

std::string lastLoginText(int seconds) {
  // Less than an hour counts as one; 90000 seconds are 25 hours and read as 1 day.
  const int hours = std::max(1, seconds / 3600);
  return hours < 24 ? say("最近登录:%d小时前", hours) : say("最近登录:%d天前", hours / 24);
}

void showFriend(Node& row, const FriendEntry& entry) {
  row.get<Label>("strokelabel1")
      ->setString(say("Lv.%d %s", entry.level(), oneLine(entry.nick(), kShownNick)));
  row.get<Label>("strokelabel2")->setString(lastLoginText(entry.last_login_time()));
  row.get<Label>("strokelabel3")->setString(std::to_string(entry.power()));
  row.get<Label>("strokelabel4")->setString(std::to_string(entry.score()));
  const int stars = std::clamp(entry.star(), 0, kMostStars);
  row.get<StarShow>("star1")->SetNum(stars);
  // Up to five stars have scale 0.4; ten get 0.4 * 5 / 10 = 0.2 and fill the same width.
  row.get<StarShow>("star1")->setScale(kStarScale * kFullSizeStars /
                                       static_cast<float>(std::max(stars, kFullSizeStars)));
  showIcon(*row.get<Sprite>("m_commonSprite1"), IconManager::GetHeroIcon(entry.id()), kPortrait);

  // 0 means online, which shows button2 in place of button1 and keeps the colours.
  const bool away = entry.last_login_time() != 0;
  row.find("button1")->setVisible(away);
  row.find("button2")->setVisible(!away);
  row.find("strokelabel2")->setVisible(away);
  for (const char* name :
       {"star1", "m_commonSprite0", "m_commonSprite1", "m_commonSprite2", "m_commonSprite3"})
    row.find(name)->setGray(away);
}
