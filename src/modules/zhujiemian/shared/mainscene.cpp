/*
 * Hands the scene proxy a factory for the main game's scene together with the caller's callback,
 * and loads pictures one module at a time.
 */
#include "modules/zhujiemian/shared/mainscene.h"

#include "proxy/resourceproxy.h"
#include "proxy/sceneproxy.h"

void openMainScene(std::function<void()> fill) {
  sceneProxy->ReplaceScene({.initScene = [] { return sceneProxy->CreateScene(SCENE_NAME_MAINGAME); },
                            .onInitView = std::move(fill)});
}

void loadMainScreen() {
  for (const char* module : {"tongyong", "zhujiemian", "lingdi", "liaotian", "yaosai"})
    resourceProxy->LoadResourceByModule(module);
}
