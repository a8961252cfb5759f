#pragma once

#include <functional>
#include <map>
#include <string>

#include "engine/layer.h"
#include "engine/the.h"

// Hears of the phone's back key and of its shaking, on every scene. The back key asks whether to leave the
// game.
class SensorProxy {
 public:
  using Handle = int;
  using Keypad = std::function<void(const std::string& event)>;  // "backClicked"

  void Create(Scene& scene);  // what makes a scene listen, once for each

  // Until the next scene.
  void SetIsResponseBackClicked(bool asks) { asks_ = asks; }

  // Handlers stay over changes of scene. 0 is nobody's handle.
  Handle RegisterKeypadHandler(Keypad handler);
  Handle RegisterAccelerateHandler(std::function<void()> handler);  // of shakes
  void UnRegisterKeypadHandler(Handle handle) { keypad_.erase(handle); }
  void UnRegisterAccelerateHandler(Handle handle) { shakes_.erase(handle); }
  void Dispose();

 private:
  void press(const std::string& event);
  void tilt(float x, float y, float z);

  std::map<Handle, Keypad> keypad_;
  std::map<Handle, std::function<void()>> shakes_;
  Handle last_ = 0;
  float x_ = 0, y_ = 0, z_ = 0;
  bool asks_ = true;
  Weak<Node> question_;
};

inline constexpr The<SensorProxy> sensorProxy;
