#pragma once

#include <deque>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <utility>
#include <vector>

#include "engine/the.h"
#include "engine/touch.h"

class EditBox;

// All input of the player. The window, a test and a story pass it in here, and it is treated in the same way
// from then on.
class Input {
 public:
  using FingerId = std::int64_t;

  Input();

  // Fingers, at points of the screen. The mouse is finger 0.
  void begin(FingerId finger, Point place);
  void move(FingerId finger, Point place);
  void end(FingerId finger, Point place);
  void cancel(FingerId finger);
  void cancelAll();
  void tap(Point place);
  // Windows whose z has the same level are asked in the order in which they were opened.
  static int levelOf(int z);
  // Who would be asked about a finger at this place, in order.
  static std::vector<std::shared_ptr<TouchNode>> handlersAt(Point place);
  // Whether a touch at this place would now belong to a double tap that began on something else than this
  // node, which therefore wouldn't get it.
  bool isSecondTap(Point place, const TouchNode& node) const;
  // What the last tap was for is under way: nobody gets the second tap of a double tap there.
  void closeTap();

  // Whether a finger has come down in this part of the screen within the last so many seconds, at most one.
  bool isTapping(const Rect& part, double seconds) const;

  // Keys, by their codes (engine/keys.h). Escape is also the back key, the space bar also a shake. False when
  // nothing answers to the key.
  bool key(int code, bool down);
  bool isHeld(int code) const { return keys_.contains(code); }
  void back();
  // Hears of every key, except what is typed into a box, and says whether it answers to it.
  std::function<bool(int code, bool down)> onKey;

  // The game leaves the screen: a call comes, or the player looks at something else. No frames may pass until
  // he is back, so whoever hears of it acts at once.
  void leave();
  std::function<void()> onLeave;

  // Text from the keyboard goes into the edit box that was tapped last.
  void type(const std::string& text);
  void compose(const std::string& text);
  void edit(const std::shared_ptr<EditBox>& box);  // gives it the keyboard; null takes it away
  std::shared_ptr<EditBox> getEditBox() const;

  // How the device lies, in shares of gravity along its axes.
  void tilt(float x, float y, float z);
  void shake();

  // For nodes. take: the rest of the touch goes to this one alone. release: it gets no touch any more.
  void take(const Touch& touch, const TouchNode& node);
  void release(const TouchNode& node);

 private:
  struct Finger {
    Touch touch;
    std::vector<std::weak_ptr<TouchNode>> holders;

    bool isHeldBy(const TouchNode& node) const;
    void release(const TouchNode& node);
  };
  // A tap, and those after it that come too soon to mean anything else.
  struct LastTap {
    FingerId finger = 0;
    Point place;
    std::vector<std::weak_ptr<TouchNode>> asked;  // who could have got it
    std::int64_t frame = 0;                       // of the last touch there
    std::int64_t heardFrame = 0;                  // of the last one that somebody got
    bool isClosed = false;                        // closeTap()

    bool goesOn(Point place, std::int64_t frame) const;
    bool wasFor(const TouchNode& node) const;
  };
  struct Candidate;
  using Event = void (TouchNode::*)(const Touch&);

  static std::vector<Candidate> candidates(const Node& scene, Point place);
  bool isBusy(const TouchNode& node) const;
  static bool isCovered(const TouchNode& node, Point place);
  static void cancelCovered(Finger& finger);
  void finish(FingerId finger, Event last);
  static void tell(Finger& finger, Event event);

  std::map<FingerId, std::shared_ptr<Finger>> fingers_;
  std::optional<LastTap> last_;
  std::int64_t frame_ = 0;  // of the game; during a stall the player has seen nothing new
  std::deque<std::pair<std::int64_t, Point>> taps_;  // of the last second
  std::weak_ptr<EditBox> box_;
  std::set<int> keys_;  // that are down
  float side_ = 1;      // to which the next shake goes
};

inline constexpr The<Input> input;

// Hears of the back key and of the device's movements while it is a child of the running scene.
class SensorLayer : public Node {
 public:
  static std::shared_ptr<SensorLayer> create() { return std::make_shared<SensorLayer>(); }

  std::function<void(const std::string& event)> onKeypad;  // "backClicked"
  std::function<void(float x, float y, float z)> onAccelerate;
};
