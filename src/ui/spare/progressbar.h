#pragma once

#include <string>

#include "engine/bar.h"

// The bars of the main screen and of the territory: full at first, placed by the lower left corner, with
// their ground behind them.
struct ProgressBarOptions {
  std::string progressimg, progressbg;
  std::string progressbg2;  // above the other ground, if there is one
  float x = 0, y = 0;
  float xpadding = 0, ypadding = 0;  // of the ground
  Point mid;                         // {1, 0} fills from the right
  float scale = 1;
};

// Its ground has the tag 11.
std::shared_ptr<ProgressSprite> newProgressBar(const ProgressBarOptions& options);

// With a second bar behind its right end (tag 2) and a text below it (tag 1).
std::shared_ptr<ProgressSprite> newDoubleProgressBar(const ProgressBarOptions& options,
                                                     const std::string& second = "ui_camp_progress4.png");
