#pragma once

#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <string>
#include <vector>

#include "engine/geometry.h"
#include "engine/label.h"

// What the file of a pane says. docs/layouts.md tells how to write one.
struct Layout {
  // A thing on the pane, or a group of them that stand in lines.
  struct Element {
    std::string kind, name;

    // What it shows. `sample` is what the game will show there.
    std::string frame, skin, digits, sample;
    std::string layout;                       // of a pane, or of each item of a list: its name,
    std::shared_ptr<const Layout> ownLayout;  // or what it consists of
    std::optional<std::string> text;
    std::optional<float> font;
    Point scale{1, 1};
    std::optional<Color> color;
    Edge edge = Edge::outline;
    std::optional<float> align;      // 0 is left or at the bottom, 1 right or at the top
    VAlign valign = VAlign::center;  // of a text in its box
    Size size, cell;
    bool bare = false, hidden = false;
    bool beyond = false;  // may reach out of the pane

    std::vector<Element> group;
    int columns = 1;
    float gap = 0;

    // Where it lies, and in what.
    std::string attach;
    std::optional<Point> at;
    std::optional<float> left, right, top, bottom;
    std::string in, after, before, over, under, instead;  // names of earlier elements
    Point move;

    const std::string& neighbour() const;  // the one that it is placed by; empty without
  };

  std::optional<std::string> window;  // the title, if it is one
  bool bordered = false, close = true, tall = false;
  std::string skin;
  Size size;
  std::vector<Element> elements;

  static Layout parse(const nlohmann::json& file, const std::string& where);
};
