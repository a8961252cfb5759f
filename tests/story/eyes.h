#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/node.h"

class MenuItem;

// What a player sees of the running scene, and where.
class Eyes {
 public:
  struct Text {
    std::string text;
    std::shared_ptr<Node> node;
  };

  // All texts that are visible and on the screen, the topmost last.
  static std::vector<Text> texts();

  // Whether its middle is on the screen, and within the list that it is a row of.
  static bool isSeen(const Node& node);
  // Whether a window, a veil or whatever else keeps touches from what is behind it lies over the node.
  static bool isCovered(const Node& node);
  // Whether a finger on the node's middle would reach it, or a control that it is a part of.
  static bool canTap(const Node& node);
  // Itself or what it is a part of; null if there is none.
  static const MenuItem* buttonOf(const Node& node);

  // The topmost text that equals `words`, or else contains them; one that is not covered, if there is one.
  static std::shared_ptr<Node> findText(std::string_view words);
  // The element at this path, if it can be seen.
  static std::shared_ptr<Node> findElement(std::string_view path);

  static std::string pathOf(const Node& node);  // the names that lead to it

  // What an element says: its own text, or the first one shown inside it.
  static std::string read(const Node& node);
};
