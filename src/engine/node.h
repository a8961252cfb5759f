#pragma once

#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "engine/action.h"
#include "engine/geometry.h"
#include "engine/weak.h"

class Renderer;

// A thing on the screen, or a group of things. A parent owns its children and places them from its lower left
// corner. Everything on the screen is a node; subclasses draw.
class Node : public std::enable_shared_from_this<Node> {
 public:
  static std::shared_ptr<Node> create() { return std::make_shared<Node>(); }

  Node() = default;
  Node(const Node&) = delete;
  virtual ~Node();

  // The tree. Siblings are drawn by z, then in the order of adding; those with a z below 0 lie under the
  // parent's own picture. A node that has a parent already moves. It keeps its tag unless it is given one.
  // What is removed stays in memory until the engine's present call into the game returns, so a handler may
  // close its own window and go on.
  void addChild(const std::shared_ptr<Node>& child, int z = 0, std::optional<int> tag = {});
  void removeFromParent();         // harmless without a parent; stops all actions of the branch
  std::shared_ptr<Node> detach();  // the same, but its actions only rest until it is attached again
  void removeAllChildren();
  std::shared_ptr<Node> getParent() const;
  std::shared_ptr<Node> getChildByTag(int tag) const;             // the first with that tag
  const std::vector<std::shared_ptr<Node>>& getChildren() const;  // in drawing order
  int getZ() const { return z_; }
  void setZ(int z);
  int getOrder() const { return order_; }  // grows with every child that the parent gets
  int getTag() const { return tag_; }
  void setTag(int tag) { tag_ = tag; }

  // Elements have names. A path such as "subpane1.shuzi" leads through them; nameless nodes between them only
  // group them. If nothing lies at the end of it, parts in between may have been left out. Of several with
  // one name the last added counts.
  const std::string& getName() const { return name_; }
  void setName(std::string name) { name_ = std::move(name); }
  std::shared_ptr<Node> find(std::string_view path) const;
  template <class T>
  std::shared_ptr<T> get(std::string_view path) const {
    if (auto element = std::dynamic_pointer_cast<T>(find(path))) return element;
    throw std::logic_error("no such element: " + std::string(path) + " in " + name_);
  }

  Point getPosition() const { return position_; }
  void setPosition(Point position);
  void setPosition(float x, float y) { setPosition(Point{x, y}); }
  Point getAnchor() const { return anchor_; }
  void setAnchor(Point anchor);  // as shares of the size: the point that is placed, scaled and turned about
  // Layers are placed by their lower left corner whatever their anchor, and still turn about it.
  void setAnchorCounts(bool counts);
  Size getContentSize() const { return size_; }  // before scaling
  virtual void setContentSize(Size size);
  float getScaleX() const { return scaleX_; }
  float getScaleY() const { return scaleY_; }
  void setScale(float x, float y);
  void setScale(float scale) { setScale(scale, scale); }
  float getRotation() const { return rotation_; }
  void setRotation(float degrees);  // clockwise
  void setTurn(float degrees);      // about the upright axis, drawn as a squeeze
  bool isVisible() const { return visible_; }
  void setVisible(bool visible) { visible_ = visible; }

  // Limits drawing and touches of the whole branch to the node's box.
  bool isClipping() const { return clipping_; }
  void setClipping(bool clipping) { clipping_ = clipping; }

  // Colour and opacity belong to the node alone; grey passes to everything below it.
  Color getColor() const { return color_; }
  virtual void setColor(Color color);  // keeps the opacity
  int getOpacity() const { return color_.a; }
  virtual void setOpacity(int opacity);
  bool isGray() const { return gray_; }
  void setGray(bool gray) { gray_ = gray; }

  Rect getBoundingBox() const;  // in the parent's points, scaled
  Rect getScreenBox() const;
  Point toScreen(Point own) const { return screenTransform()(own); }
  Point fromScreen(Point screen) const { return screenTransform().inverse()(screen); }
  bool contains(Point screen) const;  // within the node's box

  using ActionHandle = int;
  ActionHandle runAction(const Action& action);
  void stopAction(ActionHandle handle);
  void stopAllActions();
  std::size_t countActions() const { return actions_.size(); }

  bool isRunning() const { return running_; }  // on the running scene
  bool isRemoved() const { return removed_; }  // alone or with its branch, and not added again
  // Expires with the node. Unlike weak_from_this() it can be taken in a constructor.
  std::weak_ptr<const void> lifetime() const;
  virtual bool isScene() const { return false; }

  // Draws the branch. `parent` leads from the parent's points to the screen's.
  void visit(Renderer& renderer, const Transform& parent);

 protected:
  virtual void draw(Renderer&, const Transform&) {}
  virtual void onEnter() {}  // the node came onto the running scene
  virtual void onExit() {}   // and left it
  // At the end of every frame, when all else has moved. It may only move its children.
  virtual void settle() {}

  const Transform& transform() const;

 private:
  friend class Director;
  struct Running;

  std::shared_ptr<Node> search(std::string_view path, bool mayLeaveOut) const;
  void sortChildren() const;
  void remove(Node& child, bool cleanup);
  void enterScene();
  void exitScene();
  void cleanup();
  void restore();
  void collectBusy(std::vector<std::shared_ptr<Node>>& busy) const;
  void stepActions(double seconds);
  void settleBranch();
  Transform screenTransform() const;

  mutable std::shared_ptr<const void> lifetime_;  // made when it is first asked for
  Node* parent_ = nullptr;
  mutable std::vector<std::shared_ptr<Node>> children_;
  mutable bool sorted_ = true;
  int z_ = 0, tag_ = 0, order_ = 0, lastOrder_ = 0;
  std::string name_;

  Point position_, anchor_;
  Size size_;
  float scaleX_ = 1, scaleY_ = 1, rotation_ = 0, turn_ = 0;
  Color color_;
  bool anchorCounts_ = true, visible_ = true, gray_ = false, clipping_ = false;
  bool running_ = false, removed_ = false;
  mutable bool placed_ = false;  // transform_ is up to date
  mutable Transform transform_;

  std::vector<std::shared_ptr<Running>> actions_;
  ActionHandle lastAction_ = 0;
};
