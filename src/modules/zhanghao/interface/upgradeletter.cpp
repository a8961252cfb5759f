#include "modules/zhanghao/interface/upgradeletter.h"

#include <array>

#include "config/zorder.h"
#include "data/login.h"
#include "proxy/popupmanager.h"
#include "proxy/resourceproxy.h"
#include "proxy/sceneproxy.h"
#include "proxy/uimanager.h"

// What the letter promises, each with its number: diamonds, coins, holy stones and a weapon.
static std::array<std::string, 4> giftsOf(int level) {
  std::array<std::string, 4> gifts;
  for (const auto& row : data::compensation()) {
    if (level < row.min_level || level > row.max_level) continue;
    for (const auto& reward : row.reward) {
      if (reward.type == "gold") gifts[0] = say("钻石") + std::to_string(reward.cnt);
      if (reward.type == "silver") gifts[1] = say("，金币") + std::to_string(reward.cnt);
      if (reward.type == "jewel") gifts[2] = say("，圣石") + std::to_string(reward.cnt);
      if (reward.type == "equip") gifts[3] = say("，金色红莲武器一把");
    }
  }
  return gifts;
}

void showUpgradeLetter(int level) {
  for (const char* module : {"tongyong", "xitong"}) resourceProxy->LoadResourceByModule(module);
  const auto letter = uiManager->CreatePane<LiteFrame>("xitong", "system_gonggao");
  letter->SetTitleText(say("版本升级大礼包"));
  letter->AddListenerCLose([] { popupManager->Hide(DEFINE_POPUP_SYSTEM_NOTIC); });
  uiManager->Align(*letter);

  const auto [gold, silver, jewel, weapon] = giftsOf(level);
  const auto text = uiManager->CreateLabel(
      say("亲爱的玩家:\n\n您已经升级至新版Quellmere3Tarrowfen版，更多狂拽炫酷等你来战。\n"
          "回馈老玩家，我们准备了超级大礼包等你和你的小伙伴们来一起愉快的玩耍：\n%s%s%s%s。",
          gold, silver, jewel, weapon),
      {.size = 22, .box = {505, 0}, .edge = Edge::outline});
  const auto view = ScrollView::create({535, 300});
  view->setPosition(15, 10);
  view->setScrollSize(text->getContentSize());
  text->setAnchor({0, 0});
  text->setPosition(15, 0);
  view->getContent()->addChild(text);
  view->scrollToStart();
  letter->containLayer->addChild(view);
  sceneProxy->GetCurrentScene()->addChild(letter, ZORDER_ANNOUNCE);
}
