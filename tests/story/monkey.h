#pragma once

#include <deque>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/geometry.h"
#include "engine/random.h"

class Node;

// Taps, drags and presses back at random while the server misbehaves, and looks for the way back to the main
// screen after every outing. It prefers what it has tapped least. The same seed plays the same game.
class Monkey {
 public:
  struct Means {
    std::function<void()> frame;  // throws when the game has survived an error
    std::function<void(const std::string& order)> server;
    std::function<void()> restart;  // the client, after it has quit
    std::function<void()> fight;    // steers the running battle for a while, if there is one
  };

  Monkey(std::uint64_t seed, Means means) : dice_(seed), means_(std::move(means)) {}

  // Returns each error and dead end once, with the actions that led to it; empty when all went well.
  std::string play(int actions);

  // The same for one short outing, with a server that does its work.
  std::string stray(int actions);

  int actions() const { return actions_; }
  std::size_t controlsTapped() const { return taps_.size(); }

 private:
  struct Control {
    std::string path;
    Point place;
    bool leadsOut;
  };

  std::vector<Control> controls();
  void collect(const Node& node, const std::string& path, std::vector<Control>& found);
  bool followRoutine();
  void act();
  void disturb();
  bool goHome();

  void tapOneOf(const std::vector<Control>& controls);
  void tap(Point place, const std::string& what);
  void tapTwo(const std::vector<Control>& controls);
  void drag();
  void pass(int frames);
  void survive(const std::function<void()>& step);
  void record(const std::string& action);
  void complain(const std::string& fault);
  std::string report() const;
  Point placeIn(const Rect& box);

  Random dice_;
  Means means_;
  int actions_ = 0;
  std::map<std::string, int> taps_;            // by path
  std::deque<std::string> trail_;              // the last actions
  std::map<std::string, std::string> faults_;  // and the trail at their first time
};
