#include "modules/zhujiemian/zhujiemian_c.h"

#include "config/events.h"
#include "config/sounds.h"
#include "config/zorder.h"
#include "enginewrap/display.h"
#include "modules/juese/juese_m.h"
#include "modules/zhanghao/zhanghao_m.h"
#include "modules/zhujiemian/mainscene.h"
#include "proxy/resourceproxy.h"
#include "proxy/sceneproxy.h"
#include "proxy/sensorproxy.h"
#include "proxy/uimanager.h"
#include "util/pictures.h"
#include "util/sound.h"

MainGameController::MainGameController() : BaseController("mainGameLayerController2013-1-16") {
  on(Event::EVENT_START_APP, [this] {
    const auto scene = sceneProxy->GetCurrentScene();
    scene->removeAllChildren();  // the launcher's picture
    sensorProxy->Create(*scene);
    toggleWindow(Event::EVENT_ACCOUNT_SHOW);
  });
  on(Event::EVENT_NEWBIE_FIGHT_ENTER, [] { notify(Event::EVENT_MODULE_ENTER_MAIN); });
  on(Event::EVENT_MODULE_ENTER_MAIN, [this] { openMainScene([this] { show(); }); });
  on(Event::EVENT_MODULE_TO_MANOR_DOOR, [this] { show(); });
  on(Event::EVENT_ROLE_NTF_INFO, [this] {
    refresh();
    notify(Event::EVENT_ROLE_DATA_CHANGE);
  });
}

void MainGameController::show() {
  for (const char* module : {"tongyong", "zhujiemian"}) resourceProxy->LoadResourceByModule(module);
  const auto screen = uiManager->CreatePane("zhujiemian", "main_hero");
  spread(*screen);
  const std::string& avatar = roleModel->GetCurrentRole().GetAvatarName();
  resourceProxy->LoadCharacterResource(avatar);
  screen->get<Node>("yingxiong")->addChild(uiManager->newStudioAnimation(avatar));
  sceneProxy->GetCurrentScene()->addChild(screen, ZORDER_MAINGAME, TAG_MAINGAME);
  screen_ = screen;
  refresh();
  sound->playMusic(BACKGROUND_MUSIC_MANOR);
}

void MainGameController::refresh() {
  if (!screen_) return;
  const Vo_Juese_Class& hero = roleModel->GetCurrentRole();
  setDisplayFrame(*screen_->get<Sprite>("touxiang"), hero.GetCircleAvatarName());
  screen_->get<Label>("mingzi")->setString(hero.nick);
  screen_->get<Label>("jishu")->setString(std::to_string(hero.level));
  screen_->get<Label>("tili")->setString(zarn::format("%d/%d", hero.energy, hero.max_energy));
  for (const auto& [element, kind] : {std::pair{"jinbi", DLL_SILVER},
                                      {"shengshi", DLL_JEWEL},
                                      {"jinghua", DLL_ELEM},
                                      {"zuanshi", DLL_GOLD},
                                      {"jungong", DLL_MILTARY}})
    screen_->get<ResourceCount>(element)->SetText(roleModel->GetResource(kind));
}
