#pragma once

#include "engine/layer.h"
#include "ui/widgetskin.h"

// How long something takes: its two largest units, each a number with the picture of its unit. It doesn't run
// by itself. Placed by its middle.
class TimeShow : public Layer {
 public:
  // `font` is one of ui_label().
  static std::shared_ptr<TimeShow> create(int seconds = 0, const WidgetSkin& skin = {},
                                          const std::string& font = "main_res1") {
    return std::make_shared<TimeShow>(seconds, skin, font);
  }

  TimeShow(int seconds, const WidgetSkin& skin, std::string font);

  void SetNum(int seconds);
  void SetTextSkin(const std::string& font);

 private:
  void add(int number, const std::string& unit);

  data::Skin skin_;
  std::string font_;
  int seconds_;
};
