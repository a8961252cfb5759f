#include "proxy/sceneproxy.h"

#include <utility>

#include "engine/director.h"
#include "proxy/loadingscene.h"
#include "proxy/resourceproxy.h"
#include "proxy/sensorproxy.h"
#include "zarn/error.h"
#include "zarn/facade.h"

static constexpr int kFramesToRead = 110;  // the tip on the loading scene, before anything is freed

void SceneProxy::ReplaceScene(SceneChange change, bool fade) {
  const auto onStart = change.onStartReplace;  // which may ask for yet another scene
  change_ = std::move(change);
  fade_ = fade;
  frames_ = 0;
  if (onStart) onStart();
  for (const auto& function : std::exchange(endFuncs_, {})) function();
  director->resume();  // a pause ends with its scene; the loading would wait for ever
  director->replaceScene(newLoadingScene(), kLoadingFade);
  if (!timer_) timer_ = timers->everyFrame([this](double) { step(); });
}

void SceneProxy::step() {
  ++frames_;
  if (frames_ == kFramesToRead) {
    resourceProxy->ClearAllResource();
  } else if (frames_ > kFramesToRead && resourceProxy->LoadEnd()) {
    show();
  }
}

void SceneProxy::show() {
  timers->cancel(std::exchange(timer_, 0));
  const SceneChange change = std::exchange(change_, {});
  appFacade->openWindows.clear();  // they went with their scene: the next toggle opens them
  const auto scene = change.initScene();
  if (GetIsChangingScene()) return;  // what was built has begun the next change already
  if (!scene) throw zarn::Error("initScene made no scene");
  director->replaceScene(scene, fade_ ? 2 : 0);
  sensorProxy->Create(*scene);  // first, so that the new view can switch the back key off
  if (change.onInitView) change.onInitView();
  if (change.onCleanLastScene) change.onCleanLastScene();
}

std::shared_ptr<Scene> SceneProxy::GetCurrentScene() {
  auto scene = director->getNextScene();
  if (scenes_.empty()) scenes_[SCENE_NAME_MAINGAME] = scene;  // on which the game began
  return scene;
}

bool SceneProxy::isAtHome() {
  const auto scene = GetCurrentScene();
  return scene == GetSceneWithName(SCENE_NAME_MAINGAME);
}

std::shared_ptr<Scene> SceneProxy::CreateScene(const std::string& name) {
  auto scene = Scene::create();
  scenes_[name] = scene;
  return scene;
}

std::shared_ptr<Scene> SceneProxy::GetSceneWithName(const std::string& name) const {
  const auto scene = scenes_.find(name);
  return scene == scenes_.end() ? nullptr : scene->second.lock();
}

std::shared_ptr<Scene> SceneProxy::RunWithScene(const std::string& name) {
  auto scene = CreateScene(name);
  sensorProxy->Create(*scene);
  RunWithOutScene(scene);
  return scene;
}

void SceneProxy::RunWithOutScene(std::shared_ptr<Scene> scene) { director->replaceScene(std::move(scene)); }
