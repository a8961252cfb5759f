#pragma once

#include "engine/node.h"
#include "modules/zhandou/shared/shakecounter.h"
#include "proxy/sensorproxy.h"

class Battlefield;
class Character;
class HpLine;

// The awakening in a dungeon: kills fill the gauge; the button, a gesture or shaking the phone spends it on
// the giant, whose time then runs down. It lies in the HUD, where it shows the giant's portrait.
class GiantForm : public Node {
 public:
  GiantForm(Battlefield& field, HpLine& hud, bool suitsTheCopy);

  void gainEnergy(const Character& killed);
  void showEnergy(int energy);
  void request();
  void hold(bool held);  // no change and no button for the time being
  void forbid();         // for good: the battle is decided

 protected:
  void onEnter() override;
  void onExit() override;

 private:
  void countTime();
  void end();

  Battlefield& field_;
  HpLine& hud_;
  ShakeCounter shakes_{4, 1000};
  SensorProxy::Handle sensor_ = 0;
  bool suitsTheCopy_, isHeld_ = false, isForbidden_ = false;
};
