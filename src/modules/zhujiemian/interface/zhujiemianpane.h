#pragma once

#include <vector>

#include "config/adapter.h"
#include "config/events.h"
#include "engine/node.h"
#include "zarn/subject.h"

class FeatureMenu;
class HeroPlate;
class ModuleRow;
class ResourceBar;

// The player has slid the menu in (true) or out.
inline constexpr zarn::Event<bool> EVENT_MENU_OPEN_CLICK{"EVENT_MENU_OPEN_CLICK"};

// All that lies over the territory: the hero, what he has, and the buttons of the features. Its parts stand
// in nine containers, fixed to the corners, the edges and the middle of the screen. It shows what the models
// say; the controller gives the buttons their actions.
class MainScreen : public Node, public subject {
 public:
  MainScreen();

  void refreshView();
  void refreshProtected();
  void RefreshPlunderCD();
  void RefreshRedPoint();
  void RefreshModuleBtn();
  ModuleRow& modules();  // the activity buttons
  void RefleshFriendTip(int invitations);

  void refreshFuncOpen(int function, bool cant);  // with `cant` some buttons wait for the animation
  void playBuildingUnlockAni(int group);

  void SetAllVisible(bool visible);
  void hideHandler(const MainMenuHide& how);

 private:
  void place(Adapter corner, const std::shared_ptr<Node>& pane, Point offset = {});
  Node& container(Adapter corner) { return *containers_.at(corner - ADAPTER_TOPLEFT).lock(); }
  void fitNarrowScreen(Node& middle);
  void applySwitch(int function);

  std::vector<Weak<Node>> containers_;
  Weak<HeroPlate> plate_;
  Weak<ResourceBar> resources_;
  Weak<FeatureMenu> menu_;
};
