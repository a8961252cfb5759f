#pragma once

#include <vector>

#include "engine/touch.h"
#include "modules/lingdi/interface/map/buildingpopup.h"
#include "modules/lingdi/interface/map/buildingsite.h"
#include "zarn/subject.h"

struct ManorChoice {
  Manor building = Manor::Castle;
  ManorAction action = ManorAction::visit;
};

// What the map reports to its controller.
namespace Event {
inline constexpr zarn::Event<ManorChoice> EVENT_MANOR_CLICK{"Event.EVENT_MANOR_CLICK"};
inline constexpr zarn::Event<Manor> EVENT_MANOR_PANE_CLICK{"Event.EVENT_MANOR_PANE_CLICK"};  // a popup opened
inline constexpr zarn::Event<Manor> EVENT_MINER_COLEECT{"Event.EVENT_MINER_COLEECT"};
inline constexpr zarn::Event<> EVENT_MANOR_GUIDE_SLIDE{"Event.EVENT_MANOR_GUIDE_SLIDE"};
inline constexpr zarn::Event<> EVENT_MANOR_GUIDE_TOMANOR{"Event.EVENT_MANOR_GUIDE_TOMANOR"};
}  // namespace Event

// The map of the territory, behind the main screen. It pans sideways under a finger; a tap on a building
// collects it, opens its popup or asks for its window.
class ManorScene : public TouchNode, public subject {
 public:
  ManorScene();

  void refreshView();    // every second
  void refreshBidImg();  // after a push
  void removeLastAct();  // no building is selected any more
  void closePopup();

  void reveal(Manor building);  // the tavern reveals all others, too
  void playUnlock(Manor building);
  void scaleLayer();  // zooms out and in, by turns

  // For the tutorial.
  const Weak<Node>& GetManorLayer() const { return map_; }
  const BuildingSite* site(Manor building) const;  // null for a repository
  int GetManorVisible(Manor building) const;       // 0 in view, 1 left of it, 2 right of it
  std::shared_ptr<Node> popupButton(Manor building, ManorAction action) const;

 protected:
  bool isUnder(Point) const override { return true; }
  bool touchBegan(const Touch& touch) override;
  void touchMoved(const Touch& touch) override;
  void touchEnded(const Touch& touch) override;
  void touchCancelled(const Touch&) override { removeLastAct(); }

 private:
  float clamped(float x) const;
  void fling(float direction);

  void tap(BuildingSite& site);
  void openPopup(BuildingSite& site);

  Weak<Node> map_;
  std::vector<BuildingSite> sites_;  // in the order of the buildings' numbers
  Weak<BuildingPopup> popup_;
  float fingerX_ = 0;
};
