#include "proxy/sceneproxy.h"

#include <utility>

#include "engine/director.h"
#include "proxy/loadingscene.h"
#include "proxy/resourceproxy.h"
#include "proxy/sensorproxy.h"

static constexpr int kFramesToRead = 110;  // the tip on the loading scene, before anything is freed

void SceneProxy::ReplaceScene(SceneChange change, bool fade) {
  change_ = std::move(change);
  fade_ = fade;
  frames_ = 0;
  if (change_.onStartReplace) change_.onStartReplace();
  for (const auto& function : std::exchange(endFuncs_, {})) function();
  director->replaceScene(newLoadingScene(), 1);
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
  const auto scene = change.initScene();
  if (timer_) return;  // what was built has begun the next change already
  director->replaceScene(scene, fade_ ? 2 : 0);
  if (change.onInitView) change.onInitView();
  if (change.onCleanLastScene) change.onCleanLastScene();
  sensorProxy->Create(*scene);
}

std::shared_ptr<Scene> SceneProxy::GetCurrentScene() {
  auto scene = director->getNextScene();
  if (scenes_.empty()) scenes_[SCENE_NAME_MAINGAME] = scene;  // on which the game began
  return scene;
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
  director->replaceScene(scene);
  return scene;
}
