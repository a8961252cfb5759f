#pragma once

#include <cstdint>
#include <deque>

#include "engine/timers.h"
#include "engine/touch.h"

// A window on content that is longer than itself. A finger drags the content, lets it fly and feels it spring
// back at the ends; a drag that starts on a control inside takes the touch over from it.
class ScrollView : public TouchNode {
 public:
  enum class Direction { vertical, horizontal };

  static std::shared_ptr<ScrollView> create(Size view, Direction direction = Direction::vertical) {
    return std::make_shared<ScrollView>(view, direction);
  }

  ScrollView(Size view, Direction direction);
  ~ScrollView() override;

  void setContentSize(Size view) override;

  // What moves; its position is the offset. A new size, of the view or of this, leaves the start where it is,
  // unless that would leave room at the end.
  const std::shared_ptr<Node>& getContent() const { return content_; }
  void setScrollSize(Size content);
  Point getContentOffset() const { return content_->getPosition(); }
  void setContentOffset(Point offset);  // at once, even beyond the ends
  void scrollToStart();                 // the top, or the left end

  Direction getDirection() const { return direction_; }
  virtual void setDirection(Direction direction) { direction_ = direction; }

  std::function<void()> onScroll;  // after every movement

 protected:
  bool touchBegan(const Touch& touch) override;
  void touchMoved(const Touch& touch) override;
  void touchEnded(const Touch& touch) override;
  void touchCancelled(const Touch& touch) override;
  bool follows(const Node& taker) const override;
  void onExit() override;

  virtual void scrolled() {}                 // the content moved, or either size changed
  virtual void pressed(Point) {}             // a finger came down that no control inside has taken
  virtual void released(bool /*tapped*/) {}  // it lifted, began to drag or went elsewhere

 private:
  struct Ends {
    float low, high;
  };
  struct Sample {
    std::int64_t time;  // in milliseconds
    float at;
  };

  bool upright() const { return direction_ == Direction::vertical; }
  float along(Point p) const { return upright() ? p.y : p.x; }
  Point offset(float along) const { return upright() ? Point{0, along} : Point{along, 0}; }
  float way(Point from, Point to) const { return along(fromScreen(to) - fromScreen(from)); }  // of a finger
  float length(const Node& node) const;
  Ends ends() const;
  void resize(Size view, Size content);
  void moveTo(Point offset);
  float beyond() const;  // how far the content lies from its ends
  void drag(float by);
  void fly(float speed);
  void step(double seconds);
  void rest();

  std::shared_ptr<Node> content_ = Node::create();
  Direction direction_;
  bool dragging_ = false;
  Point finger_;  // where it was last
  std::deque<Sample> samples_;
  float speed_ = 0;  // points a second
  Timers::Handle flight_ = 0;
};
