#pragma once

#include <cstdint>
#include <functional>
#include <optional>

#include "engine/geometry.h"
#include "engine/weak.h"

class Battlefield;
class Character;

// Chooses the part of the map that the screen shows, by moving and scaling the battle layer. A zoom above 1
// shows more of the map.
class BattleCamera {
 public:
  struct LockBorder {
    std::optional<float> lock_left, lock_right;  // bound what is seen
    std::optional<float> lock_up, lock_down;     // bound the centre
  };

  explicit BattleCamera(Battlefield& field) : field_(field) {}

  void InitCamera(Character* target);
  void Update();  // one frame

  void SetCameraFollowTarget(Character* target);
  void SetCameraFollowFunc(std::function<Point()> aim) { aim_ = std::move(aim); }  // wins over the target
  void SetLockBorder(const LockBorder& border) { lock_ = border; }
  void SetCameraPos(Point centre);  // at once
  Point GetCameraPosition() const { return centre_; }
  Rect view() const;  // what the screen shows, in map points

  void SetScaleCamera(float zoom);
  float GetScaleCamera() const { return zoom_; }
  void RunCameraOneAction(float zoom, double seconds);  // ignored below the floor
  void SetMapScale(float floor) { zoomFloor_ = floor; }
  void SetCameraShake(int preset);
  void VelLogOut() const;

 private:
  struct Shake {
    int id = 0, frames = 0;
    float x = 0, y = 0;
    bool decays = false;
  };
  struct Zoom {
    std::int64_t start = 0;
    double duration = 0;  // milliseconds
    float from = 1, to = 1;
  };

  Point aim() const;
  Point halfView() const;
  Point clamp(Point centre) const;
  Point catchUp(Point aim);
  Point shakeOffset();
  void stepZoom();
  void place(Point centre);

  Battlefield& field_;
  Weak<Character> target_;
  std::function<Point()> aim_;
  LockBorder lock_;
  Point centre_;
  float zoom_ = 1, zoomFloor_ = 0.4F;
  std::optional<Zoom> zooming_;
  Shake shake_;
  int shakeLeft_ = 0;  // frames
  bool catchingUp_ = false;
};
