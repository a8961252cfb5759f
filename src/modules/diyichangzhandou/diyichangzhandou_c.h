#pragma once

#include "engine/weak.h"
#include "modules/zhandou/shared/shakecounter.h"
#include "proxy/sensorproxy.h"
#include "zarn/controller.h"

class BossFight;
class FirstBattlePane;
class Lessons;
class Scene;
struct CharacterDeath;
struct FightData;

// The battle that a new account plays before it sees the main screen. This class leads from one part of it to
// the next; what happens within them is told by Lessons and BossFight. The game server knows nothing of it.
class NewbieController : public BaseController {
 public:
  NewbieController();
  ~NewbieController() override;

 private:
  void EnterSubCopy(const FightData& fight);
  void InitCopy(const FightData& fight, Scene& scene);
  void onDeath(const CharacterDeath& death);
  void CheckFinish();
  void openPortal();
  void GoNextSubCopy();
  void askToLeave();
  void ExitFirstBattle();
  void LeaveFightScene();

  Weak<FirstBattlePane> pane_;
  Weak<Lessons> lessons_;
  Weak<BossFight> boss_;
  bool entered_ = false;
  bool cleared_ = false;  // this part has no enemies left
  int wavesToCome_ = 0;

  SensorProxy::Handle shakeHandler_ = 0;
  ShakeCounter shakes_{7, 2000};
};
