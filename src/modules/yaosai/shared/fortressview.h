#pragma once

#include <common.pb.h>

#include <map>

#include "modules/yaosai/shared/buildingpicture.h"

inline constexpr int defence_build_order = 10000;  // buildings and the guard; bricks lie below
inline constexpr int defence_drag_order = 10001;

// A fortress from the side: its scenery, its building screens and then the screen of its guard. The node is
// the whole strip; it stands at the screen's lower left corner and moves to the left.
//
//   const auto view = FortressView::ofRival(reply.rival().town_level(), reply.defenceinfo());
//   view->showGuard(reply.mercenary().mercenary_id(), reply.mercenary().star());
class FortressView : public Node {
 public:
  // What a raider or visitor sees: nothing hidden or unfinished. Fingers drag it. Bad entries are logged and
  // skipped.
  static std::shared_ptr<FortressView> ofRival(
      int castleLevel, const google::protobuf::RepeatedPtrField<pb::Building>& entries);

  explicit FortressView(int buildingScreens);

  void show(const fortress::Grid& grid);  // makes, updates and removes pictures as needed
  std::shared_ptr<BuildingPicture> pictureOf(fortress::Uid uid) const;  // null when there is none
  void showGuard(int mercenary, int star);                              // nobody for an unknown kind

  int guardScreen() const { return screens_ + 1; }
  void panBy(float distance);  // no farther than its ends
  void slideTo(int screen);
  float offsetOf(int screen) const;  // how far the strip has moved when that screen shows

  Point get_position_by_grid(fortress::Cell cell) const;
  fortress::Cell get_grid_by_position(Point place) const;  // whose lower left corner is nearest, roughly

 private:
  void addScenery();
  void addDragging();
  float groundLevel() const { return get_position_by_grid({1, fortress::kGroundColumn}).y; }

  const int screens_;
  const DefenceGrid cells_;
  const float lowered_;  // by what the top column would reach beyond a wide screen
  std::map<fortress::Uid, std::shared_ptr<BuildingPicture>> pictures_;
  Weak<Node> guard_;
  ActionHandle slide_ = 0;
  float fingerX_ = 0;
};
