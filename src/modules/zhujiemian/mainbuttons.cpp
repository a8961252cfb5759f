// What the buttons of the main screen open.
#include "config/sounds.h"
#include "modules/baoguo/events.h"
#include "modules/chongzhi/events.h"
#include "modules/fuben/events.h"
#include "modules/fuben/fuben_m.h"
#include "modules/fuben/fuben_s.h"
#include "modules/haoyou/events.h"
#include "modules/jingjichang/events.h"
#include "modules/juese/events.h"
#include "modules/juexing/events.h"
#include "modules/lianjin/events.h"
#include "modules/liaotian/events.h"
#include "modules/lingdi/events.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/lueduo/events.h"
#include "modules/meirirenwu/events.h"
#include "modules/paiming/events.h"
#include "modules/shangdian/events.h"
#include "modules/vip/events.h"
#include "modules/xitong/events.h"
#include "modules/yaosai/events.h"
#include "modules/yongbing/yongbing_s.h"
#include "modules/youjian/events.h"
#include "modules/zhujiemian/events.h"
#include "modules/zhujiemian/zhujiemian_c.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"
#include "util/sound.h"

// Makes room for a feature that takes the whole screen.
void MainGameController::cover() {
  // Set in any case, even during a jump or without a screen.
  manorModel->SetIsInManor(false);
  // In a jump the screen and the territory are left as they are, and only the chat is hidden.
  // Callers that need the screen gone then must see to it themselves, as openArena does.
  if (!jumping_ && screen_) {
    screen_->SetAllVisible(false);
    notify(Event::EVENT_MANOR_HIDE);
  }
  notify(Event::EVENT_CHAT_HIDE);
}

// Opens such a feature, which brings the screen back when it closes.
template <class Body, class... Args>
void MainGameController::callPane(const zarn::Event<Body>& show, const Args&... body) {
  // The order counts: the screen makes room and the open window closes before the event for the
  // new one goes out.
  cover();
  closeWindow();
  toggleWindow(show, body...);
}

void MainGameController::bindButtons() {
  // Shared by the hero's head and the menu's role button, so both open the same view.
  const auto openHero = [this] { callPane(Event::EVENT_ROLE_SHOW, RoleShow{.roletype = 1}); };
  const auto openGiant = [this] {
    // The resources are loaded before the event that shows the pane using them.
    resourceProxy->LoadResourceByModule("juexing");
    callPane(Event::EVENT_GIANT_SHOW);
  };
  // An entry with callPane hides the screen and closes the open window first. One that only
  // notifies leaves both alone, so its pane opens over the main screen. A new button must exist in
  // the layout under the name given here.
  const std::pair<const char*, std::function<void()>> buttons[] = {
      {"headRolebtn", openHero},
      {"main_role.vip", [this] { callPane(Event::EVENT_VIP_SHOW); }},
      {"main_role.zengjia", [] { notify(Event::EVENT_MAINGAME_BUYENERGY); }},
      {"baohuqi.zengjia", [] { notify(Event::EVENT_SHOP_SHOW, {.item = "protect"}); }},
      {"main_ziyuan.btnbuysilver", [] { notify(Event::EVENT_EXCHANGE_OPEN); }},
      {"main_ziyuan.subpane1.cangku", [] { notify(Event::EVENT_MAIN_TO_SILVER); }},
      {"main_ziyuan.subpane2.cangku", [] { notify(Event::EVENT_MAIN_TO_JEWEL); }},
      {"main_ziyuan.subpane3.cangku", [] { notify(Event::EVENT_MAIN_TO_ELEM); }},
      {"main_ziyuan.zengjia", [] { notify(Event::EVENT_RECHARGE_OPEN_RECHARGE_PANE); }},

      {"iconTranscriptBtn", [this] { openWorldMap(); }},
      {"iconPlunderBtn", [this] { openPlunder(); }},
      {"iconTaskbtn", [] { notify(Event::EVENT_TASK_SHOW); }},
      {"iconMailBtn", [this] { openMail(); }},
      {"iconRankbtn", [this] { callPane(Event::EVENT_RANK_SHOW); }},

      {"iconDefenseBtn", [this] { callPane(Event::EVENT_DEFENCE_SHOW); }},
      {"iconRoleBtn", openHero},
      {"iconBagBtn", [this] { callPane(Event::EVENT_RESLIST_SHOW); }},
      {"iconGiantBtn", openGiant},
      {"iconArenaBtn", [this] { openArena(); }},
      {"iconShopBtn", [this] { callPane(Event::EVENT_SHOP_SHOW, ShopShow{.type = ShopReturn::mainMenu}); }},
      {"iconSystembtn", [] { notify(Event::EVENT_SYSTEM_SHOW); }},
      {"iconFriendBtn", [this] { callPane(Event::EVENT_FRIENDS_SHOW); }},
  };
  // The table ends with this method, so each listener takes its own copy of the function. screen_
  // must exist by now, as it is used without a check.
  for (const auto& button : buttons)
    uiManager->AddListener(*screen_->get<MenuItem>(button.first), [open = button.second](int) { open(); });
  // The counterpart to the hiding in `cover`: the chat is there again with a freshly bound screen.
  notify(Event::EVENT_CHAT_SHOW);
}

// The map hides the main screen once it is there: its list or its extra packs may be missing.
void MainGameController::openWorldMap() {
  // Set before the list is looked at, so that it also holds when the map opens later, from the
  // reply.
  manorModel->SetIsWorldMapState(true);
  // In a jump `cover` does not touch the screen; what it does here is mark the territory as left
  // and hide the chat.
  if (jumping_) cover();
  mercenaryService->getMercenaryList();
  // Without the list the open window stays until the reply comes. With it the server is not asked
  // again, and the map opens at once.
  if (!copyModel->IsCopyListValue()) return copyService->reqGetList();  // whose reply opens the map
  closeWindow();
  toggleWindow(Event::EVENT_COPY_ONGETLIST);
}

void MainGameController::openPlunder() {
  // Only a jump needs the main menu brought back; after a tap on the button it is already there.
  if (jumping_) notify(Event::EVENT_GLOBAL_MAIN_MENU_SHOW);
  notify(Event::EVENT_PLUNDER_GET_INFO);
}

// Neither covers the screen nor closes the open window, unlike the features opened by callPane.
void MainGameController::openMail() {
  if (jumping_) sound->playMusic(BACKGROUND_MUSIC_MANOR);  // the raid's result has stopped it
  notify(Event::EVENT_MAIL_SHOW);
}

void MainGameController::openArena() {
  // Sent in both cases, because the `cover` inside callPane leaves the screen alone during a jump.
  notify(Event::EVENT_GLOBAL_MAIN_MENU_HIDE);
  // `type` tells the pane whether it was reached by a jump (true) or from the main screen.
  callPane(Event::EVENT_ARENA_MAINPANE_SHOW, ArenaShow{.type = jumping_});
}
