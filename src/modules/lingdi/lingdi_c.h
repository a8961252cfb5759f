#pragma once

#include <cstdint>
#include <functional>
#include <optional>

#include "engine/timers.h"
#include "modules/lingdi/events.h"
#include "modules/lingdi/interface/map/manorscene.h"
#include "modules/lingdi/interface/windows/manorwindow.h"
#include "proxy/guide.h"

// Shows the map, opens the windows of its buildings, and tells the server when their timers run out.
class ManorController : public GuidedController {
 public:
  ManorController();
  ~ManorController() override;

 private:
  // The map and the clocks (lingdi_c.cpp).
  void listenToMainScreen();
  void listenToServer();
  void listenToUnlocks();
  void show();
  void hide();
  void reshow();
  void collect(Manor mine);
  void refreshImg();
  void startCdSystem();
  void manor_cd_loop();
  void plunderCDSysetm(int seconds);
  void stopCdSystem();

  // Windows (lingdi_c_windows.cpp).
  void listenToWindows();
  void choose(const ManorChoice& choice);
  void enter(Manor building);
  void openSmithy(int page);
  void openStarUp(const RoleToAdv& request);
  void keep(Manor building, const Weak<ManorWindow>& window);
  void manorBuildingClose(bool showMenu);

  // The tutorial (lingdi_c_guide.cpp).
  void answerProbes();
  std::optional<GuideComponentInfo> locate(Manor building) const;
  static void reportPopup(Manor building);
  static void reportOpened(Manor building);
  static void reportClosed(Manor building);

  Weak<ManorScene> scene_;
  Weak<ManorWindow> window_;
  std::optional<Manor> current_;  // whose window was opened last
  bool unshowMenu_ = false;       // that window was opened from outside the territory

  bool guideWaits_ = false;  // until the queue of pop-ups lets it begin
  Timers::Handle loop_ = 0, plundered_ = 0;
  std::int64_t lastPass_ = 0;  // second of the clock
};
