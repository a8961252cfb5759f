#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/node.h"

// Overlays that tell the story. They take all touches, and end with their scene without calling back.

namespace black_word {

struct Caption {
  std::string text;
  float fontSize = 16;
  std::function<void()> func = {};   // when it has ended, by itself or by a tap
  std::shared_ptr<Node> scene = {};  // the current one if not told
};

// Types a caption onto a black screen. One that is showing there ends first.
void newGuide(const Caption& caption);

}  // namespace black_word

namespace exchange_word {

struct Line {
  std::string icon;  // "hero", or anything else for the boss
  std::string text;
};

// Hero and boss talk along the lower edge of the screen, a line a tap.
void Show(const std::vector<Line>& lines, const std::function<void()>& onDone = {});

}  // namespace exchange_word
