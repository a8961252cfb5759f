/*
 * Drives each frame, holding the shown scene, the scene to come and the fade between them. step()
 * changes scenes first, then runs posted calls, network work, timers and, unless paused, actions
 * and the remaining phases. Posted calls and phase work run through enter(), so an exception in
 * one does not stop the rest. draw() only reads the state that step() left.
 */
#include "engine/director.h"

#include <utility>

#include "engine/clock.h"
#include "engine/entry.h"
#include "engine/renderer.h"
#include "engine/timers.h"

void Director::replaceScene(std::shared_ptr<Scene> scene, double fadeSeconds) {
  next_ = std::move(scene);
  nextFade_ = fadeSeconds;
}

void Director::switchScene() {
  if (fade_.length > 0) {
    fade_.passed += frameTime;
    // At full darkness the old scene leaves; an empty `from` then makes draw() turn to the new
    // one.
    if (fade_.passed >= fade_.length / 2 && fade_.from) {
      std::exchange(fade_.from, nullptr)->exitScene();
    }
    if (fade_.passed >= fade_.length) fade_ = {};
  }
  if (!next_) return;
  const auto old = std::exchange(scene_, std::exchange(next_, nullptr));
  const Fade before = std::exchange(fade_, {});
  // If the earlier fade was still darkening, its old scene is what the player sees, and the scene
  // in between was never drawn.
  const auto shown = before.from ? before.from : old;
  // The new fade starts where its darkness equals the present one: at darkness 0.5 and a fade of 1
  // second, passed starts at 0.25, and 1 - |2 * 0.25 - 1| is 0.5 again.
  if (shown && shown != scene_ && nextFade_ > 0)
    fade_ = {shown, nextFade_, before.darkness() * nextFade_ / 2};
  for (const auto& scene : {before.from, old}) {
    if (scene && scene != scene_ && scene != fade_.from) scene->exitScene();
  }
  if (!scene_->isRunning()) scene_->enterScene();
}

double Director::Fade::darkness() const { return length > 0 ? 1 - std::fabs(2 * passed / length - 1) : 0; }

void Director::closeScenes() {
  next_ = nullptr;
  {
    const std::lock_guard lock(mutex_);
    posted_.clear();
  }
  for (const auto& scene : {std::exchange(fade_, {}).from, std::exchange(scene_, nullptr)}) {
    if (scene) enter("end", [&] { scene->exitScene(); });
  }
}

void Director::post(std::function<void()> function) {
  const std::lock_guard lock(mutex_);
  posted_.push_back(std::move(function));
}

void Director::runPosted() {
  std::vector<std::function<void()>> now;
  {
    const std::lock_guard lock(mutex_);
    // Swapped out so that the calls run without the lock, which a call that posts again needs.
    // What it posts waits for the next frame.
    now.swap(posted_);
  }
  for (const auto& function : now) enter("posted call", function);
}

void Director::onFrame(Phase phase, std::function<void(double)> work) {
  work_[static_cast<int>(phase)].push_back(std::move(work));
}

void Director::run(Phase phase) {
  for (const auto& work : work_[static_cast<int>(phase)]) enter("frame", [&] { work(frameTime); });
}

void Director::stepActions() {
  // Gathered before any action runs, since actions may change the tree. The shared pointers keep
  // the nodes alive, and isRunning() skips those that have left meanwhile.
  std::vector<std::shared_ptr<Node>> busy;
  for (const auto& scene : {fade_.from, scene_}) {
    if (!scene) continue;
    if (scene->countActions() > 0) busy.push_back(scene);
    scene->collectBusy(busy);
  }
  for (const auto& node : busy) {
    if (node->isRunning()) node->stepActions(frameTime);
  }
}

void Director::step() {
  if (gameClock->stepped()) gameClock->advance(frameTime);
  enter("scene change", [&] { switchScene(); });
  runPosted();
  run(Phase::network);
  timers->step(frameTime, isPaused());
  if (!isPaused()) play();
  const EntryScope scope;
  for (const auto& scene : {fade_.from, scene_}) {
    if (scene) scene->settleBranch();
  }
}

void Director::play() {
  stepActions();
  for (const Phase phase : {Phase::figures, Phase::physics, Phase::contacts, Phase::camera}) run(phase);
}

void Director::draw(Renderer& renderer) {
  const auto& shown = fade_.from ? fade_.from : scene_;
  if (shown) shown->visit(renderer, {});
  if (!isFading()) return;
  const auto dark = static_cast<std::uint8_t>(255 * fade_.darkness());
  renderer.fill({0, 0, size_.width, size_.height}, {}, {0, 0, 0, dark});
}
