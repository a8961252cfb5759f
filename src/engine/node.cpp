/*
 * Keeps the tree of nodes, with their places, drawing, life in a scene and running actions. A
 * parent shares ownership of its children, while a child has a plain pointer back that is cleared
 * when the two part. Sorting and placing are lazy: changes set a flag, and the next reader does
 * the work. Entering a scene goes from parent to children, leaving it from children to parent.
 * Callbacks may change the tree or the actions, so such walks go over copies.
 */
#include "engine/node.h"

#include <algorithm>
#include <numbers>
#include <utility>

#include "engine/entry.h"
#include "engine/renderer.h"

// Shared, so that stepActions() can finish with an action that was taken off the list meanwhile;
// `stopped` tells it so. `fresh` holds until the first step.
struct Node::Running {
  ActionHandle handle;
  std::unique_ptr<Action::Run> run;
  bool fresh = true, stopped = false;
};

Node::~Node() {
  // Someone else may hold a child longer than we live, and it must not point back to us.
  for (const auto& child : children_) child->parent_ = nullptr;
}

void Node::addChild(const std::shared_ptr<Node>& child, int z, std::optional<int> tag) {
  if (!child) throw std::logic_error("addChild without a child");
  for (const Node* above = this; above; above = above->parent_) {
    // A ring would keep itself alive and send the walks up and down the tree round without end. It
    // is checked before anything changes.
    if (above == child.get()) throw std::logic_error("a node can't lie inside itself");
  }
  // Detached, not removed: moving to another parent leaves the child's actions running.
  if (child->parent_) child->detach();
  if (child->removed_) child->restore();
  child->parent_ = this;
  child->z_ = z;
  child->tag_ = tag.value_or(child->tag_);
  child->order_ = ++lastOrder_;
  // Still sorted if the new child belongs at the end: z 5 after 3 does, z 2 after 3 waits for the
  // next sort. With equal z the later one comes last.
  sorted_ = sorted_ && (children_.empty() || children_.back()->z_ <= z);
  children_.push_back(child);
  if (running_) child->enterScene();
}

void Node::removeFromParent() {
  if (parent_) parent_->remove(*this, true);
}

std::shared_ptr<Node> Node::detach() {
  // The parent may hold the last pointer to this node, so one is taken before letting go.
  const auto self = shared_from_this();
  if (parent_) parent_->remove(*this, false);
  return self;
}

void Node::removeAllChildren() {
  while (!children_.empty()) remove(*children_.back(), true);
}

void Node::remove(Node& child, bool cleanup) {
  const auto place =
      std::find_if(children_.begin(), children_.end(), [&](const auto& c) { return c.get() == &child; });
  // Keeps the child alive through the calls below once the list has dropped it. The child must be
  // in the list.
  const auto kept = *place;
  children_.erase(place);
  // Cleared before the child leaves the scene, so its onExit() finds no parent.
  child.parent_ = nullptr;
  if (child.running_) child.exitScene();
  if (!cleanup) return;
  child.cleanup();
  keepDuringEntry(kept);
}

std::weak_ptr<const void> Node::lifetime() const {
  // Made when first asked for. Holders of the weak pointer see it expire with the node, without
  // keeping the node alive.
  if (!lifetime_) lifetime_ = std::make_shared<char>();
  return lifetime_;
}

std::shared_ptr<Node> Node::getParent() const { return parent_ ? parent_->shared_from_this() : nullptr; }

std::shared_ptr<Node> Node::getChildByTag(int tag) const {
  for (const auto& child : getChildren()) {
    if (child->tag_ == tag) return child;
  }
  return nullptr;
}

// This is the living list, not a copy: adding or removing a child while walking it breaks the
// walk.
const std::vector<std::shared_ptr<Node>>& Node::getChildren() const {
  sortChildren();
  return children_;
}

void Node::sortChildren() const {
  if (sorted_) return;
  std::sort(children_.begin(), children_.end(), [](const auto& a, const auto& b) {
    // Equal z goes by the order of adding, which std::sort alone would not keep.
    return a->z_ != b->z_ ? a->z_ < b->z_ : a->order_ < b->order_;
  });
  sorted_ = true;
}

void Node::setZ(int z) {
  if (z == z_) return;
  z_ = z;
  if (parent_) parent_->sorted_ = false;
}

// A path that names each named node on the way wins; only without one may names be left out.
std::shared_ptr<Node> Node::find(std::string_view path) const {
  auto exact = search(path, false);
  return exact ? exact : search(path, true);
}

// Of several matches the child added last wins, whatever its z. For "panel.ok", an ok inside an
// unnamed node of the panel is found at once; inside a named one it takes the search that may
// leave names out.
std::shared_ptr<Node> Node::search(std::string_view path, bool mayLeaveOut) const {
  const std::size_t dot = path.find('.');
  std::shared_ptr<Node> found;
  int order = 0;
  for (auto child = children_.rbegin(); child != children_.rend(); ++child) {
    // Added before the one already found, so it could not win.
    if ((*child)->order_ < order) continue;
    std::shared_ptr<Node> match;
    if ((*child)->name_ == path.substr(0, dot)) {
      match = dot == std::string_view::npos ? *child : (*child)->search(path.substr(dot + 1), mayLeaveOut);
    }
    if (!match && (mayLeaveOut || (*child)->name_.empty())) match = (*child)->search(path, mayLeaveOut);
    if (!match) continue;
    found = std::move(match);
    order = (*child)->order_;
  }
  return found;
}

void Node::setPosition(Point position) {
  position_ = position;
  placed_ = false;
}

void Node::setAnchor(Point anchor) {
  anchor_ = anchor;
  placed_ = false;
}

void Node::setAnchorCounts(bool counts) {
  anchorCounts_ = counts;
  placed_ = false;
}

void Node::setContentSize(Size size) {
  size_ = size;
  placed_ = false;
}

void Node::setScale(float x, float y) {
  scaleX_ = x;
  scaleY_ = y;
  placed_ = false;
}

void Node::setRotation(float degrees) {
  rotation_ = degrees;
  placed_ = false;
}

void Node::setTurn(float degrees) {
  turn_ = degrees;
  placed_ = false;
}

// The colour's own alpha is ignored; opacity is set by setOpacity() alone.
void Node::setColor(Color color) { color_ = {color.r, color.g, color.b, color_.a}; }

// Clamped before the cast, which would turn 300 into 44.
void Node::setOpacity(int opacity) { color_.a = static_cast<std::uint8_t>(std::clamp(opacity, 0, 255)); }

const Transform& Node::transform() const {
  if (placed_) return transform_;
  constexpr float radian = std::numbers::pi_v<float> / 180;
  // A turn about the upright axis shows as a narrower picture: 60 degrees leave half the width.
  // The absolute value keeps it from being mirrored.
  const float squeeze = turn_ == 0 ? 1 : std::fabs(std::cos(turn_ * radian));
  const float cosine = rotation_ == 0 ? 1 : std::cos(rotation_ * radian);
  const float sine = rotation_ == 0 ? 0 : std::sin(rotation_ * radian);
  const float x = scaleX_ * squeeze, y = scaleY_;
  const Point anchor{anchor_.x * size_.width, anchor_.y * size_.height};
  // With y upwards, positive degrees turn clockwise. The shift stays 0 for now, so that the next
  // line tells where the anchor goes by scale and rotation alone.
  transform_ = {cosine * x, -sine * x, sine * y, cosine * y, 0, 0};
  const Point moved = transform_(anchor);
  // Width 100, anchor 0.5, position 10, scale 2: the anchor goes to 100. If it counts, the shift
  // is 10 - 100 = -90 and the middle lies at 10. If not, it is 60 - 100 = -40 and the middle stays
  // at 60, where it is unscaled.
  const Point origin = anchorCounts_ ? position_ : position_ + anchor;
  transform_.tx = origin.x - moved.x;
  transform_.ty = origin.y - moved.y;
  placed_ = true;
  return transform_;
}

// A scene shakes as a picture only: touches stay where the player sees the things at rest.
Transform Node::screenTransform() const {
  if (isScene()) return {};
  return parent_ ? parent_->screenTransform() * transform() : transform();
}

// In the parent's coordinates, and upright even if the node is rotated.
Rect Node::getBoundingBox() const { return transform().bounds({0, 0, size_.width, size_.height}); }

bool Node::contains(Point screen) const {
  return Rect{0, 0, size_.width, size_.height}.contains(fromScreen(screen));
}

Rect Node::getScreenBox() const { return screenTransform().bounds({0, 0, size_.width, size_.height}); }

void Node::visit(Renderer& renderer, const Transform& parent) {
  if (!visible_) return;
  const Transform here = parent * transform();
  const bool grayAbove = renderer.gray();
  // Gray is handed down: below a gray node nothing gets its colours back. The earlier state
  // returns at the end, for the neighbours.
  renderer.setGray(grayAbove || gray_);
  // The clip is the upright box around the node, so a rotated node clips more loosely than its own
  // edges.
  if (clipping_) renderer.pushClip(here.bounds({0, 0, size_.width, size_.height}));
  sortChildren();
  std::size_t i = 0;
  // Children with negative z lie behind the node's own picture; being sorted, they come first.
  for (; i < children_.size() && children_[i]->z_ < 0; ++i) children_[i]->visit(renderer, here);
  draw(renderer, here);
  for (; i < children_.size(); ++i) children_[i]->visit(renderer, here);
  if (clipping_) renderer.popClip();
  renderer.setGray(grayAbove);
}

void Node::enterScene() {
  // Set before onEnter(), so that children added there enter at once through addChild(). The loop
  // then passes over them.
  running_ = true;
  onEnter();
  for (const auto& child : std::vector(children_)) {
    // An earlier child's entry may have removed this one or moved it elsewhere.
    if (child->parent_ == this && !child->running_) child->enterScene();
  }
}

void Node::exitScene() {
  running_ = false;
  for (const auto& child : std::vector(children_)) {
    if (child->running_) child->exitScene();
  }
  onExit();
}

void Node::cleanup() {
  removed_ = true;
  stopAllActions();
  for (const auto& child : std::vector(children_)) child->cleanup();
}

// Only takes the mark off the branch; actions stopped by cleanup() don't start again.
void Node::restore() {
  removed_ = false;
  for (const auto& child : children_) child->restore();
}

Node::ActionHandle Node::runAction(const Action& action) {
  actions_.push_back(std::make_shared<Running>(++lastAction_, action.start()));
  return lastAction_;
}

void Node::stopAction(ActionHandle handle) {
  const auto action =
      std::find_if(actions_.begin(), actions_.end(), [&](const auto& a) { return a->handle == handle; });
  // An unknown handle, as of an action that has ended, does nothing.
  if (action == actions_.end()) return;
  (*action)->stopped = true;
  actions_.erase(action);
}

void Node::stopAllActions() {
  for (const auto& action : actions_) action->stopped = true;
  actions_.clear();
}

// Gathers the nodes below this one, not itself, and holds them by shared pointers, so they outlast
// changes to the tree.
void Node::collectBusy(std::vector<std::shared_ptr<Node>>& busy) const {
  for (const auto& child : children_) {
    if (!child->actions_.empty()) busy.push_back(child);
    child->collectBusy(busy);
  }
}

void Node::stepActions(double seconds) {
  const auto now = actions_;  // the calls in them may start and stop others
  for (const auto& action : now) {
    if (action->stopped) continue;
    // The first step passes no time, so an action begins at its very start and not a frame into
    // it.
    const double passed = std::exchange(action->fresh, false) ? 0 : seconds;
    bool goesOn = false;  // not after an error, which would come again with every frame
    enter("action", [&] { goesOn = action->run->step(*this, passed, action->stopped) == Action::Run::busy; });
    if (!goesOn) stopAction(action->handle);
  }
}

// Not by enter(): a scope for each node would take a tenth of the frame. The director has one for all.
void Node::settleBranch() {
  try {
    settle();
  } catch (const std::exception& error) {
    reportError("frame's end", error);
  }
  // After the node itself, and even if it failed: an error in one node does not keep its children
  // from settling.
  for (const auto& child : getChildren()) child->settleBranch();
}
