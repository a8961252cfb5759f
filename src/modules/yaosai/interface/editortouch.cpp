/*
 * Turns one finger into calls of the editor through a small state machine. A touch starts as
 * resting, becomes panning, dragging or spent at its first real movement, and is spent again when
 * it ends. Two timers run beside it: one lifts the building under a finger that stays still, the
 * other turns the screen while a dragged building waits at its edge. Both are stopped at the end
 * of a touch, so that neither acts without a finger.
 */
#include "modules/yaosai/interface/editortouch.h"

#include "enginewrap/display.h"
#include "modules/yaosai/interface/yaosaipane.h"
#include "modules/yaosai/yaosai_m.h"

namespace {

constexpr double kHoldSeconds = 1, kEdgeSeconds = 1.5;
constexpr float kTremble = 8, kSwipeLength = 200;  // points
constexpr int kEdgeRows = 2;

Action after(double seconds, std::function<void()> function) {
  return action::sequence({action::wait(seconds), action::call(std::move(function))});
}

}  // namespace

bool EditorTouch::touchBegan(const Touch& touch) {
  start_ = finger_ = touch.place;
  held_ = false;
  gesture_ = editor_.isFilled() ? Gesture::resting : Gesture::spent;
  if (gesture_ == Gesture::spent) return true;
  editor_.removeBuildHightLight();
  // A touch beside a lifted building puts it back, and the same tap may then lift another. A new
  // building stays in hand.
  if (editor_.carried() && editor_.carried()->isLifted() && !isOnCarried(start_)) editor_.Hide_DragLayer();
  holdTimer_ = runAction(after(kHoldSeconds, [this] { hold(); }));
  return true;
}

void EditorTouch::touchMoved(const Touch& touch) {
  if (gesture_ == Gesture::resting) {
    // finger_ still equals start_ here, so the first step after the tremble covers the whole way
    // and the strip doesn't lag behind.
    if ((touch.place - start_).length() < kTremble) return;
    stopAction(holdTimer_);
    gesture_ = startMoving();
  }
  const float travel = touch.place.x - finger_.x;
  finger_ = touch.place;
  if (gesture_ == Gesture::panning) editor_.view().panBy(travel);
  if (gesture_ == Gesture::dragging) drag();
}

void EditorTouch::touchEnded(const Touch& touch) {
  stopAction(holdTimer_);
  waitAtEdge({});
  const Gesture gesture = std::exchange(gesture_, Gesture::spent);
  if (gesture == Gesture::panning) return endSwipe(touch.place.x - start_.x);
  // After a hold the release drops the building even if it never moved, while a plain tap leaves
  // it lifted with its menu open.
  if (gesture == Gesture::dragging || held_) return editor_.drop();
  if (gesture == Gesture::resting && !editor_.carried()) select(start_);
}

void EditorTouch::touchCancelled(const Touch&) {
  stopAction(holdTimer_);
  waitAtEdge({});
  const Gesture gesture = std::exchange(gesture_, Gesture::spent);
  // A node that no longer runs must not start new movements in the editor.
  if (!isRunning()) return;
  if (gesture == Gesture::panning) endSwipe(0);
  if (gesture == Gesture::dragging && editor_.carried() && editor_.carried()->isLifted())
    editor_.Hide_DragLayer();
}

// As if the strip had already arrived at the screen that it turns to.
Point EditorTouch::onStrip(Point screen) const {
  return screen + Point{editor_.view().offsetOf(editor_.curPage()), 0};
}

bool EditorTouch::isOnCarried(Point screen) const {
  return editor_.carried() && editor_.find("dragLayer")->getBoundingBox().contains(onStrip(screen));
}

bool EditorTouch::select(Point screen) {
  for (const auto& [uid, building] : defenceModel->grid().buildings()) {
    // The grid holds the buildings of all screens, but only those of the current one can be under
    // the finger.
    if (building.cell.screen() != editor_.curPage()) continue;
    if (!editor_.view().pictureOf(uid)->getBoundingBox().contains(onStrip(screen))) continue;
    editor_.initDragLayer(building);
    return true;
  }
  return false;
}

void EditorTouch::hold() {
  if (!isOnCarried(start_)) held_ = select(start_);
}

EditorTouch::Gesture EditorTouch::startMoving() {
  if (!isOnCarried(start_)) return Gesture::panning;
  const Carried& carried = *editor_.carried();
  if (!carried.isLifted() || !defenceModel->grid().isLocked(carried.building)) return Gesture::dragging;
  // This clears what is carried, so the reference above must not be used afterwards.
  editor_.refuseToMove();
  return Gesture::spent;
}

void EditorTouch::drag() {
  if (!editor_.carried()) return waitAtEdge({});
  editor_.dragTo(editor_.view().get_grid_by_position(onStrip(finger_)));

  const fortress::Building& building = editor_.carried()->building;
  const int page = editor_.curPage();
  int side = 0;
  // If a page had rows 1 to 12, rows 1 and 2 would wait at the left, 11 and 12 at the right. The
  // bound is the number of building screens, so a drag doesn't lead to the guard's.
  if (building.cell.row < fortress::firstRow(page) + kEdgeRows && page > 1) side = -1;
  if (building.cell.row > fortress::lastRow(page) - kEdgeRows && page < defenceModel->grid().screens())
    side = 1;
  waitAtEdge(side == 0 || building.kind == ID_BOX ? EdgeWait{} : EdgeWait{side, building.cell.column});
}

void EditorTouch::waitAtEdge(EdgeWait wait) {
  // The same side and column let the timer run on; another column starts it anew.
  if (wait == edge_) return;
  edge_ = wait;
  stopAction(edgeTimer_);
  editor_.hud().showEdgeGlow(wait.side);
  if (wait.side == 0) return;
  edgeTimer_ = runAction(after(kEdgeSeconds, [this] {
    if (editor_.carried()) editor_.turnTo(editor_.curPage() + edge_.side);
    // Clearing the wait after the turn lets drag() begin a new one even at the same side and
    // column, so a finger that stays there turns screen after screen.
    waitAtEdge({});
    drag();  // the building stays under the finger
  }));
}

// While a new building is being placed, a swipe never changes the screen: the strip springs back.
void EditorTouch::endSwipe(float travel) {
  const bool turns = std::abs(travel) >= kSwipeLength && !editor_.carried();
  // At 200 points or more a finger going left turns to the next screen: -250 on screen 2 leads to
  // 3, -150 back to 2. turnTo() keeps the result within the strip.
  editor_.turnTo(editor_.curPage() + (!turns ? 0 : travel < 0 ? 1 : -1));
}
