#pragma once

#include "modules/yaosai/interface/actionmenu.h"
#include "modules/yaosai/interface/draglayer.h"
#include "modules/yaosai/interface/editorhud.h"
#include "modules/yaosai/shared/fortressview.h"
#include "zarn/subject.h"

// The screen on which the player arranges the fortress. It shows the model, and keeps only what is in the
// player's hand. EditorTouch turns the finger into its operations; the controller binds its other buttons.
class FortressEditor : public Node, public subject {
 public:
  FortressEditor();  // the scenery and the exit

  void InitUserBuild();  // all the rest, from the model; it may be called again
  bool isFilled() const { return filled_; }
  void refresh();  // after any change of the buildings
  void showGuard();
  void celebrate(fortress::Uid uid);  // it has reached a level

  int curPage() const { return curPage_; }
  void turnTo(int screen);

  const std::optional<Carried>& carried() const { return carried_; }
  bool carries(fortress::Uid uid) const;
  bool isOnValidCell() const;                                                     // of what is carried
  void initNewDragLayer(fortress::Kind kind, int level, Carried::Origin origin);  // on the first free cell
  void initDragLayer(const fortress::Building& building);                         // lifts it
  void dragTo(fortress::Cell cell);
  void drop();            // a lifted building moves if it may, and else returns
  void refuseToMove();    // a lifted brick carries something
  void Hide_DragLayer();  // whatever is carried is put back or given up
  void removeBuildHightLight();

  FortressView& view() { return *view_; }
  EditorHud& hud() { return *hud_; }
  ActionMenu& menu() { return *menu_; }
  Weak<Node> GetBuildToUpgrade(int kind) const;  // on the first screen, the lowest in level

 private:
  void buildStrip(int buildingScreens);
  void bindButtons();
  void jumpTo(int screen);
  void showCarried();
  void clearExit();  // so that no building lies under it
  void hideBuildInfoMenu();

  std::shared_ptr<FortressView> view_;
  const std::shared_ptr<DragLayer> dragLayer_ = std::make_shared<DragLayer>();
  const std::shared_ptr<EditorHud> hud_ = std::make_shared<EditorHud>();
  const std::shared_ptr<ActionMenu> menu_ = std::make_shared<ActionMenu>();
  std::optional<Carried> carried_;
  Weak<Node> badge_;
  int curPage_ = 1;
  bool filled_ = false;
};

// Editor to controller: the player has dropped a building on a cell where it may stand.
struct BuildingMove {
  fortress::Uid uid = {};
  fortress::Cell cell;
};
inline constexpr zarn::Event<BuildingMove> EVENT_DEFENCE_MOVE{"Event.EVENT_DEFENCE_MOVE"};
