/*
 * Reads layers, the moving pictures of an animation, from lines of text. The head of a line,
 * before the first |, tells how to place and copy; what follows are keys, and without keys the
 * head names a group, which is read in the same way. Each copy starts from the unplaced originals
 * and is placed, then made to fall. As a group's own lines are placed before the line that uses
 * it, placings nest from the inside out. The remaining functions change finished layers: one
 * scales them, the other lets them run on over the end of a loop.
 */
#include "layers.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <sstream>
#include <stdexcept>

#include "chance.h"
#include "look.h"

namespace {

using Key = Layer::Key;

constexpr std::string_view kFlags[] = {"behind", "mirrored", "upturned", "grows"};
constexpr int kPieces = 4;  // straight pieces that replace a curve between two keys

// Time has its own share, so that the values can run ahead of it when a movement slows down.
Key between(const Key& from, const Key& to, double timeShare, double share) {
  const auto mixed = [&](double Key::*value) { return std::lerp(from.*value, to.*value, share); };
  return {std::lerp(from.time, to.time, timeShare),
          mixed(&Key::x),
          mixed(&Key::y),
          mixed(&Key::turn),
          mixed(&Key::scaleX),
          mixed(&Key::scaleY),
          mixed(&Key::opacity)};
}

void refuseUnknown(const Step& step, std::initializer_list<std::string_view> known) {
  for (const auto& [option, value] : step.options) {
    if (std::ranges::count(known, option) == 0)
      throw std::runtime_error("a layer has no use for " + option + "=" + value);
  }
}

// "0.2 x=40 a=0": what it does not name stays. With ~ before its time, the way to it begins fast and slows
// down.
void addKey(std::vector<Key>& keys, const Step& step) {
  refuseUnknown(step, {"x", "y", "r", "s", "sx", "sy", "a"});
  const bool slows = step.verb.starts_with('~');
  // The first key takes what it does not name from the defaults of Key.
  const Key last = keys.empty() ? Key{} : keys.back();
  const Key key{std::stod(step.verb.substr(slows)),
                step.option("x", last.x),
                step.option("y", last.y),
                step.option("r", last.turn),
                step.option("sx", step.option("s", last.scaleX)),
                step.option("sy", step.option("s", last.scaleY)),
                step.option("a", last.opacity)};
  for (int i = 1; slows && i < kPieces; ++i) {
    const double share = 1.0 * i / kPieces;
    // At a quarter, half and three quarters of the time, 0.4375, 0.75 and 0.9375 of the way is
    // done: x from 0 to 40 passes 17.5, 30 and 37.5. The opacity is set again below, as it changes
    // evenly.
    Key eased = between(last, key, share, 1 - (1 - share) * (1 - share));
    eased.opacity = std::lerp(last.opacity, key.opacity, share);
    keys.push_back(eased);
  }
  keys.push_back(key);
}

// "at=10,20" as four numbers; those that are not written are 0.
std::array<double, 4> numbers(const Step& step, const std::string& option) {
  std::array<double, 4> values{};
  std::istringstream in(step.option(option));
  std::string text;
  for (size_t i = 0; i < values.size() && std::getline(in, text, ','); ++i) values[i] = std::stod(text);
  return values;
}

// Where one copy of a layer stands, and when.
struct Placing {
  double x, y, delay, turn, scale;
};

// Braces evaluate from left to right, so the calls of chance keep their order and a line gives the
// same placing every time.
Placing placingOf(const Step& head, int copy, int copies, Chance& chance) {
  const auto at = numbers(head, "at"), each = numbers(head, "each"), vary = numbers(head, "vary");
  const double fan = head.option("fan", 0.0), wobble = head.option("wobble", 0.0);
  return {at[0] + each[0] * copy + chance(-vary[0], vary[0]),
          at[1] + each[1] * copy + chance(-vary[1], vary[1]),
          head.option("from", 0.0) + each[2] * copy + chance(0, vary[2]),
          head.option("turn", 0.0) + fan * ((copy + 0.5) / copies - 0.5) + chance(-wobble, wobble),
          head.option("size", 1.0) * (1 + each[3] * copy + chance(-vary[3], vary[3]))};
}

void place(Layer& layer, const Step& head, const Placing& placing) {
  const auto has = [&](std::string_view word) { return std::ranges::count(head.arguments, word) > 0; };
  const double across = has("mirrored") ? -1 : 1, up = has("upturned") ? -1 : 1;
  const double cosine = std::cos(placing.turn * M_PI / 180), sine = std::sin(placing.turn * M_PI / 180);
  const double flat = head.option("flat", 1.0), slow = head.option("slow", 1.0);
  for (Key& key : layer.keys) {
    // Mirroring and flattening come before the turn, and so act along the layer's own axes.
    const double x = key.x * placing.scale * across, y = key.y * placing.scale * up * flat;
    // A key at 0.5 with slow=2 and a delay of 0.1 comes at 1.1.
    key.time = key.time * slow + placing.delay;
    // With y up, a positive turn goes clockwise: at 90 degrees the point 10, 0 moves to 0, -10.
    key.x = placing.x + x * cosine + y * sine;
    key.y = placing.y - x * sine + y * cosine;
    // One mirroring reverses the direction of a turn, and two cancel out.
    key.turn = key.turn * across * up + placing.turn;
    key.scaleX *= placing.scale * across;
    key.scaleY *= placing.scale * up * flat;
  }
  // An ink set further inside a group wins over that of the line that uses the group.
  if (layer.ink.empty()) layer.ink = head.option("ink");
  layer.behind = layer.behind || has("behind");
  layer.grows = layer.grows || has("grows");
}

void letFall(Layer& layer, double gravity) {
  std::vector<Key> keys{layer.keys.front()};
  for (size_t i = 1; i < layer.keys.size(); ++i) {
    // A fall is a curve, but the way between two keys is straight, so each stretch is cut into
    // pieces first: 3 keys become 9.
    for (int piece = 1; piece <= kPieces; ++piece)
      keys.push_back(between(layer.keys[i - 1], layer.keys[i], 1.0 * piece / kPieces, 1.0 * piece / kPieces));
  }
  // The fall counts from the layer's first key: gravity 200 takes away 25 at 0.5 after it. It
  // comes after the placing, so it goes straight down however the layer is turned.
  for (Key& key : keys) key.y -= gravity * std::pow(key.time - layer.keys.front().time, 2) / 2;
  layer.keys = std::move(keys);
}

// A drawing with its keys, or a group.
std::vector<Layer> originalsOf(const Step& head, std::istream& keys, const Json& groups) {
  Layer layer{head.verb};
  // The stream stands behind the head here, so what is left are the keys.
  for (std::string key; std::getline(keys, key, '|');) addKey(layer.keys, Step(key));
  if (!layer.keys.empty()) return {layer};
  if (!groups.contains(head.verb)) throw std::runtime_error("no keys and no group of layers: " + head.verb);
  // A group must not contain itself, directly or through others, or the reading never ends.
  return readLayers(groups[head.verb], groups);
}

}  // namespace

std::vector<Layer> readLayers(const Json& lines, const Json& groups) {
  std::vector<Layer> layers;
  for (const std::string line : lines) {
    std::istringstream in(line);
    std::string text;
    std::getline(in, text, '|');
    const Step head(text);
    refuseUnknown(head, {"at", "from", "turn", "size", "flat", "slow", "ink", "fall", "n", "each", "fan",
                         "vary", "wobble"});
    for (const std::string& word : head.arguments) {
      if (std::ranges::count(kFlags, word) == 0) throw std::runtime_error("a layer has no use for " + word);
    }
    const std::vector<Layer> originals = originalsOf(head, in, groups);
    const int copies = head.option("n", 1.0);
    // Seeded by the line's text: its copies differ from each other, but come out the same in every
    // run.
    Chance chance(seedOf(line));
    for (int copy = 0; copy < copies; ++copy) {
      const Placing placing = placingOf(head, copy, copies, chance);
      // By value, so that each copy is placed from the original and not from the copy before it.
      for (Layer layer : originals) {
        place(layer, head, placing);
        if (const double gravity = head.option("fall", 0.0); gravity != 0) letFall(layer, gravity);
        layers.push_back(std::move(layer));
      }
    }
  }
  return layers;
}

void enlarge(Layer& layer, double times) {
  for (Layer::Key& key : layer.keys) {
    // Times, turns and opacity do not depend on size and stay.
    for (double Layer::Key::*length : {&Key::x, &Key::y, &Key::scaleX, &Key::scaleY}) key.*length *= times;
  }
}

// Adds a copy, one length earlier, of each layer that is still running at the end, so that its
// rest shows at the start of the next round. The length must be above 0 and each layer needs a
// key.
void wrapAround(std::vector<Layer>& layers, double length) {
  for (size_t i = 0; i < layers.size(); ++i) {
    // The small margin keeps a layer that ends at the very end from being copied over a rounding
    // error.
    if (layers[i].keys.back().time <= length + 1e-6) continue;
    Layer earlier = layers[i];
    for (Key& key : earlier.keys) key.time -= length;
    // The copy goes right behind its layer, which keeps the order of drawing, and is looked at
    // next: with length 1, a layer that ends at 2.5 gets copies that end at 1.5 and 0.5.
    layers.insert(layers.begin() + i + 1, std::move(earlier));
  }
}
