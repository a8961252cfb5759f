/*
 * Turns fingers, keys and movements of the device into calls on nodes, edit boxes and listeners. A
 * touch is offered from front to back in begin; the nodes that accept it become the finger's
 * holders, and these alone hear of its moves and its end. Beside the fingers runs a record of the
 * last tap, which keeps the second half of a double tap from nodes that the first half wasn't
 * offered to. Handlers may change fingers and holders while they run, so the code works on copies
 * and looks things up again.
 */
#include "engine/input.h"

#include <algorithm>
#include <cmath>

#include "engine/director.h"
#include "engine/editbox.h"
#include "engine/entry.h"
#include "engine/keys.h"

static constexpr int kExitQuestion = 40000;  // the z of the question whether to leave, which nothing blocks

// Two taps that are no farther apart are at the same place: half a fingertip, in points.
static constexpr float kFinger = 30;
// In frames. A tap that comes sooner after the last one was meant for what was there before. Who goes on
// tapping like that, to get through several windows, is heard again after a while.
static constexpr std::int64_t kDoubleTap = 18, kImpatience = 60;
static constexpr std::int64_t kTapsKept = 60;

// A node under a finger, and the child of the scene that it lies in.
struct Input::Candidate {
  std::shared_ptr<TouchNode> node;
  const Node* window;

  // A lower touch number goes first, but as a rule only within one window. From -1000 down it also
  // passes other windows: -1001 gets ahead of -128 in a window at z 10000, but not in one at z
  // 40000.
  bool overtakes(const Candidate& ahead) const {
    constexpr int kAboveAll = -1000;
    const int number = node->getTouchNumber();
    if (number >= ahead.node->getTouchNumber()) return false;
    return (number <= kAboveAll && ahead.window->getZ() < kExitQuestion) ||
           (window == ahead.window && !node->manner_.behind);
  }

  // From front to back, the reverse of the drawing order.
  static void collect(const std::shared_ptr<Node>& node, const Node* window, Point place,
                      std::vector<Candidate>& found) {
    if (!node->isVisible() || (node->isClipping() && !node->contains(place))) return;
    const auto& children = node->getChildren();
    auto child = children.rbegin();
    // Relies on children sorted by z. Those from 0 up lie over their parent and are asked before
    // it, the negative ones after it.
    for (; child != children.rend() && (*child)->getZ() >= 0; ++child) collect(*child, window, place, found);
    if (auto touchNode = std::dynamic_pointer_cast<TouchNode>(node);
        touchNode && touchNode->isTouchEnabled() && touchNode->isUnder(place)) {
      const Candidate candidate{std::move(touchNode), window};
      // Moves forward only until the first one it can't overtake, so nodes with equal numbers stay
      // in front-to-back order.
      auto at = found.end();
      while (at != found.begin() && candidate.overtakes(at[-1])) --at;
      found.insert(at, candidate);
    }
    for (; child != children.rend(); ++child) collect(*child, window, place, found);
  }
};

Input::Input() {
  director->onFrame(Director::Phase::network, [this](double) { ++frame_; });
}

// Of the windows, of the dialogs and of the alerts above them, the one opened last is on top, whatever its
// exact z.
int Input::levelOf(int z) {
  // So 10005 and 20000 both give 10000, while 9999 stays as it is.
  for (const int lowest : {kExitQuestion, 30002, 20001, 10000}) {
    if (z >= lowest) return lowest;
  }
  return z;
}

std::vector<Input::Candidate> Input::candidates(const Node& scene, Point place) {
  // A copy, so that the scene's own order of children stays as it is.
  auto windows = scene.getChildren();
  std::sort(windows.begin(), windows.end(), [](const auto& a, const auto& b) {
    const int la = levelOf(a->getZ()), lb = levelOf(b->getZ());
    return la != lb ? la > lb : a->getOrder() > b->getOrder();
  });
  std::vector<Candidate> found;
  for (const auto& window : windows) Candidate::collect(window, window.get(), place, found);
  return found;
}

std::vector<std::shared_ptr<TouchNode>> Input::handlersAt(Point place) {
  std::vector<std::shared_ptr<TouchNode>> handlers;
  const auto scene = director->getRunningScene();
  if (!scene || director->isFading()) return handlers;
  for (const Candidate& candidate : candidates(*scene, place)) handlers.push_back(candidate.node);
  return handlers;
}

void Input::begin(FingerId id, Point place) {
  cancel(id);  // in case its last event got lost
  std::erase_if(taps_, [this](const auto& tap) { return frame_ - tap.first > kTapsKept; });
  // Noted before the checks below, so isTapping also knows of touches during a fade.
  taps_.emplace_back(frame_, place);
  const auto scene = director->getRunningScene();
  if (!scene || director->isFading()) return;
  // Shared, because a handler may cancel this finger and so take it out of the map while the loop
  // still uses it.
  const auto finger = std::make_shared<Finger>(Finger{{id, place, place}, {}});
  fingers_[id] = finger;
  LastTap tap{id, place, {}, frame_, frame_};
  const bool isSecond = last_ && last_->goesOn(place, frame_);
  if (isSecond) {
    // The place and the nodes asked stay those of the first tap, so a series of taps can't wander
    // across the screen. Only the finger and the time are new.
    tap = *last_;
    tap.finger = id;
    tap.frame = frame_;
  }
  std::shared_ptr<TouchNode> taker;
  for (const auto& candidate : candidates(*scene, place)) {
    const auto& node = candidate.node;
    if (!node->isRunning()) continue;  // one before it has removed it
    // Once a node has swallowed the touch, only those that follow it are still asked.
    if (taker && !node->follows(*taker)) continue;
    if (!node->manner_.many && isBusy(*node)) continue;
    // What has come into the place of what was tapped keeps the second tap from those behind, unheard.
    bool claimed = isSecond && !tap.wasFor(*node);
    if (!claimed) {
      // Noted even if the node then refuses, since the second tap may be offered to whoever was
      // offered the first.
      if (!isSecond) tap.asked.push_back(node);
      // Held before it is asked, so that a take or release from within touchBegan finds it among
      // the holders.
      finger->holders.push_back(node);
      enter("touch", [&] { claimed = node->touchBegan(finger->touch); });
      if (!claimed) finger->release(*node);
    }
    if (claimed && node->manner_.swallows) {
      finger->touch.taken = true;
      if (!taker) taker = node;
    }
  }
  last_ = std::move(tap);
  // A touch that the active edit box doesn't hold takes the keyboard from it.
  if (const auto box = getEditBox(); box && !finger->isHeldBy(*box)) edit(nullptr);
}

bool Input::LastTap::goesOn(Point touch, std::int64_t now) const {
  // With a tap heard at frame 100 and unheard ones every 10 frames after it, those up to 150 go
  // on, and the one at 160 counts as new, as 60 frames have passed. After closeTap the one at 120
  // would already be new.
  return (touch - place).length() < kFinger && now - frame < kDoubleTap &&
         now - heardFrame < (isClosed ? kDoubleTap : kImpatience);
}

bool Input::LastTap::wasFor(const TouchNode& node) const {
  // A node that is gone locks to null, so a new one at the same address isn't mistaken for it.
  return node.takesEvery_ ||
         std::ranges::any_of(asked, [&](const auto& one) { return one.lock().get() == &node; });
}

void Input::closeTap() {
  if (!last_) return;
  // With nobody on the list, only nodes with takesEvery_ still get the second tap.
  last_->asked.clear();
  last_->isClosed = true;
}

bool Input::isSecondTap(Point place, const TouchNode& node) const {
  return last_ && last_->goesOn(place, frame_) && !last_->wasFor(node);
}

bool Input::isTapping(const Rect& part, double seconds) const {
  return std::ranges::any_of(
      taps_, [&, since = frame_ - std::llround(seconds / Director::frameTime)](const auto& tap) {
        return tap.first >= since && part.contains(tap.second);
      });
}

void Input::move(FingerId id, Point place) {
  const auto found = fingers_.find(id);
  if (found == fingers_.end()) return;
  if (director->isFading()) return cancel(id);
  const auto finger = found->second;
  finger->touch.place = place;
  tell(*finger, &TouchNode::touchMoved);
}

void Input::end(FingerId id, Point place) {
  const auto finger = fingers_.find(id);
  if (finger == fingers_.end()) return;
  finger->second->touch.place = place;
  if (director->isFading()) return cancel(id);
  // Has to come before finish, or covered nodes would get touchEnded instead of touchCancelled.
  cancelCovered(*finger->second);
  finish(id, &TouchNode::touchEnded);
}

void Input::cancel(FingerId id) { finish(id, &TouchNode::touchCancelled); }

void Input::cancelAll() {
  while (!fingers_.empty()) cancel(fingers_.begin()->first);
}

void Input::leave() {
  cancelAll();
  enter("leaving the screen", [this] { tellListener(onLeave); });
}

void Input::tap(Point place) {
  begin(0, place);
  end(0, place);
}

// Goes through the handlers from the front until it meets the node. A PriorityLayer before it
// covers it, unless the node follows that layer. A node that isn't met counts as covered only if
// it or a parent is hidden too.
bool Input::isCovered(const TouchNode& node, Point place) {
  bool covered = false;
  for (const auto& handler : handlersAt(place)) {
    if (handler.get() == &node) return covered;
    covered = covered || (dynamic_cast<const PriorityLayer*>(handler.get()) && !node.follows(*handler));
  }
  // What covers the node may also have hidden it.
  for (const Node* above = &node; above; above = above->getParent().get()) {
    if (!above->isVisible()) return covered;
  }
  return false;
}

// Another finger or a reply may have opened a window over what this one holds.
void Input::cancelCovered(Finger& finger) {
  Finger covered{finger.touch, {}};
  std::erase_if(finger.holders, [&](const auto& holder) {
    const auto node = holder.lock();
    if (!node || !isCovered(*node, finger.touch.start)) return false;
    covered.holders.push_back(holder);
    return true;
  });
  tell(covered, &TouchNode::touchCancelled);
}

void Input::finish(FingerId id, Event last) {
  const auto found = fingers_.find(id);
  if (found == fingers_.end()) return;
  const auto finger = found->second;
  // Taken out before the holders are told, so that they no longer count as busy in their handlers.
  fingers_.erase(found);
  if (last_ && last_->finger == id) {
    if ((finger->touch.place - finger->touch.start).length() >= kFinger) {
      last_.reset();  // it was a drag
    } else if (!finger->holders.empty()) {
      // The time for a second tap runs from the lifting of the finger, so a long press doesn't use
      // it up.
      last_->frame = last_->heardFrame = frame_;
    }
  }
  tell(*finger, last);
}

void Input::tell(Finger& finger, Event event) {
  // Goes through a copy, as handlers may change the holders. The check below then skips those that
  // an earlier handler has released.
  for (const auto& holder : std::vector(finger.holders)) {
    const auto node = holder.lock();
    if (!node || !node->isRunning() || !finger.isHeldBy(*node)) continue;
    enter("touch", [&] { (*node.*event)(finger.touch); });
  }
}

void Input::take(const Touch& touch, const TouchNode& node) {
  const auto found = fingers_.find(touch.finger);
  if (found == fingers_.end()) return;
  const auto finger = found->second;
  Finger others = *finger;
  others.release(node);
  // The holders are cut down before the others hear of it, so a tell under way passes them over
  // too.
  std::erase_if(finger->holders, [&](const auto& holder) { return holder.lock().get() != &node; });
  tell(others, &TouchNode::touchCancelled);
}

void Input::release(const TouchNode& node) {
  // The node gets no touchCancelled for this.
  for (const auto& [id, finger] : fingers_) finger->release(node);
}

bool Input::isBusy(const TouchNode& node) const {
  return std::any_of(fingers_.begin(), fingers_.end(),
                     [&](const auto& finger) { return finger.second->isHeldBy(node); });
}

bool Input::Finger::isHeldBy(const TouchNode& node) const {
  return std::any_of(holders.begin(), holders.end(),
                     [&](const auto& holder) { return holder.lock().get() == &node; });
}

void Input::Finger::release(const TouchNode& node) {
  std::erase_if(holders, [&](const auto& holder) { return holder.lock().get() == &node; });
}

bool Input::key(int code, bool down) {
  if (down) {
    keys_.insert(code);
  } else {
    keys_.erase(code);
  }
  // Only presses go to the box; a key that comes up still reaches onKey.
  if (const auto box = getEditBox(); box && down) {
    enter("key", [&] { box->press(code); });
    return true;
  }
  bool answered = code == Key::escape || code == Key::space;
  // Calls a copy, so that the listener may replace onKey while it runs.
  enter("key", [&, listener = onKey] { answered |= listener && listener(code, down); });
  if (down && code == Key::escape) back();
  if (down && code == Key::space) shake();
  return answered;
}

void Input::type(const std::string& text) {
  if (const auto box = getEditBox()) enter("key", [&] { box->type(text); });
}

void Input::compose(const std::string& text) {
  if (const auto box = getEditBox()) enter("key", [&] { box->compose(text); });
}

void Input::edit(const std::shared_ptr<EditBox>& box) {
  const auto before = getEditBox();
  // A box that has stopped editing counts as none here, so it can be given the keyboard again.
  if (before == box) return;
  box_ = box;
  if (before) enter("key", [&] { before->end(); });
  if (box) enter("key", [&] { box->begin(); });
}

std::shared_ptr<EditBox> Input::getEditBox() const {
  auto box = box_.lock();
  return box && box->isEditing() ? box : nullptr;
}

namespace {
template <class Call>
void forSensors(const Call& call) {
  const auto scene = director->getRunningScene();
  if (!scene || director->isFading()) return;
  // A copy, since a listener may add or remove children of the scene.
  for (const auto& child : std::vector(scene->getChildren())) {
    if (const auto layer = std::dynamic_pointer_cast<SensorLayer>(child))
      enter("sensor", [&] { call(*layer); });
  }
}
}  // namespace

void Input::back() {
  forSensors([](const SensorLayer& layer) { tellListener(layer.onKeypad, "backClicked"); });
}

void Input::tilt(float x, float y, float z) {
  forSensors([=](const SensorLayer& layer) { tellListener(layer.onAccelerate, x, y, z); });
}

void Input::shake() {
  // Changes sides each time: the first shake tilts to -1, the next to 1.
  side_ = -side_;
  tilt(side_, 0, -1);
}
