#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/action.h"
#include "engine/layer.h"
#include "engine/timers.h"
#include "engine/weak.h"

inline constexpr const char* SCENE_NAME_MAINGAME = "main_scene";
inline constexpr const char* SCENE_NAME_FIGHT = "fight_scene";

struct SceneChange {
  std::function<std::shared_ptr<Scene>()> initScene;  // builds the new scene, once its pictures are there
  std::function<void()> onInitView = {};              // the new scene is the current one
  std::function<void()> onCleanLastScene = {};
  std::function<void()> onStartReplace = {};
};

// Changes from one scene to the next. A loading scene is shown while the pictures of the old one are freed
// and those of the new one are loaded.
class SceneProxy {
 public:
  static constexpr double kLoadingFade = 1;  // seconds, of which the old scene has half

  // A change that is under way already gives way to the new one.
  void ReplaceScene(SceneChange change, bool fade = false);
  bool GetIsChangingScene() const { return timer_ != 0; }  // until the new scene is built

  // The change to a scene that is built already.
  static SceneChange CreateSceneObject(std::shared_ptr<Scene> scene) {
    return {.initScene = [scene = std::move(scene)] { return scene; }};
  }

  // Calls `function` once, when the next change begins: for what has to be forgotten with its scene.
  void AddChangingEndFunc(std::function<void()> function) { endFuncs_.push_back(std::move(function)); }

  // Where windows and toasts belong. While a scene loads it is the loading scene.
  std::shared_ptr<Scene> GetCurrentScene();
  bool isAtHome();  // whether that is the main scene, not a fight or a loading scene

  std::shared_ptr<Scene> CreateScene(const std::string& name);
  std::shared_ptr<Scene> GetSceneWithName(const std::string& name) const;  // null when there is none
  std::shared_ptr<Scene> RunWithScene(const std::string& name);            // a new one, shown at once
  void RunWithOutScene(std::shared_ptr<Scene> scene);  // the same for one that has no name

 private:
  void step();
  void show();

  std::map<std::string, Weak<Scene>> scenes_;
  std::vector<std::function<void()>> endFuncs_;

  // Of the change that is under way.
  SceneChange change_;
  bool fade_ = false;
  int frames_ = 0;
  Timers::Handle timer_ = 0;
};

inline constexpr The<SceneProxy> sceneProxy;

// Lets a window darken with its scene, which is about to be replaced. Removed at once, it would leave a black
// screen until the loading scene shows. The caller forgets it.
template <class Window>
void leaveWithScene(Weak<Window>& window) {
  if (const Weak<Window> leaving = std::exchange(window, Weak<Window>()))
    leaving->runAction(action::sequence({action::wait(SceneProxy::kLoadingFade / 2), action::removeSelf()}));
}
