#pragma once

#include <array>
#include <functional>
#include <memory>
#include <mutex>
#include <vector>

#include "engine/geometry.h"
#include "engine/layer.h"
#include "engine/the.h"

class Renderer;

// Runs the frames: which scene is shown, what happens in which order, and whether time passes at all.
class Director {
 public:
  // Game time always moves by this, in a window and without one.
  static constexpr double frameTime = 1.0 / 60;
  // A sum of frame times can miss a whole number of seconds by less than this, and still counts as it.
  static constexpr double timeTolerance = 1e-6;

  // `size` is the design screen: 480 high, as wide as the window's shape allows.
  explicit Director(Size size) : size_(size) {}

  Size getSize() const { return size_; }

  // Takes effect at the start of the next frame. With a fade the old scene darkens for half the time, then
  // dies, and the new one brightens; touches wait until the end. A fade during a fade goes on from the
  // darkness that there is.
  void replaceScene(std::shared_ptr<Scene> scene, double fadeSeconds = 0);
  std::shared_ptr<Scene> getRunningScene() const { return scene_; }
  std::shared_ptr<Scene> getNextScene() const { return next_ ? next_ : scene_; }  // what the next frame shows
  bool isFading() const { return fade_.length > 0; }
  void closeScenes();  // at the end, before what the screens use is gone

  // While paused, timers, actions, figures and physics stand still. Touches, network and drawing go on.
  void pause() { paused_ = true; }
  void resume() { paused_ = false; }
  bool isPaused() const { return paused_ || !shown_; }

  // A game that nobody can see stands still too, whoever resumes it.
  void setShown(bool shown) { shown_ = shown; }
  bool isShown() const { return shown_; }

  // Calls `function` on the main thread at the start of a coming frame. The one operation that any thread may
  // use.
  void post(std::function<void()> function);

  // The parts of a frame, in this order, after what was posted. Timers and actions come between network and
  // figures and are the director's own; other layers hang their work into the rest once, at start. The
  // network goes on while the game is paused, and so does input, which comes between the frames.
  enum class Phase { network, figures, physics, contacts, camera, count };
  void onFrame(Phase phase, std::function<void(double seconds)> work);

  void step();                    // one frame of game time
  void draw(Renderer& renderer);  // the scene as it stands

  void end() { ended_ = true; }
  bool hasEnded() const { return ended_; }

 private:
  struct Fade {
    std::shared_ptr<Scene> from;
    double length = 0, passed = 0;

    double darkness() const;  // 0 to 1
  };

  void switchScene();
  void runPosted();
  void run(Phase phase);
  void stepActions();
  void play();

  Size size_;
  std::shared_ptr<Scene> scene_, next_;
  double nextFade_ = 0;
  Fade fade_;
  bool paused_ = false, shown_ = true, ended_ = false;
  std::array<std::vector<std::function<void(double)>>, static_cast<int>(Phase::count)> work_;

  std::mutex mutex_;  // guards posted_
  std::vector<std::function<void()>> posted_;
};

inline constexpr The<Director> director;
