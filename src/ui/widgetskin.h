#pragma once

#include <memory>
#include <string>

#include "data/skin.h"

// How its maker wants a widget to look: a row of cfg_skin() by its name, or pictures of the maker's own.
// Where they name no picture, or the row isn't there, the widget keeps its usual one.
//
//   Button::create({.skin = "btnjia"})
//   LoadingBar::create({.skin = data::Skin{.bar_loading = {"ui_main_loading.png"}}})
class WidgetSkin {
 public:
  WidgetSkin() = default;
  WidgetSkin(const char* row) : WidgetSkin(std::string(row)) {}
  WidgetSkin(const std::string& row) : pictures_(data::cfg_skin().find(row), [](const auto*) {}) {}
  WidgetSkin(data::Skin own) : pictures_(std::make_shared<const data::Skin>(std::move(own))) {}

  // The pictures for a kind of widget, a row of widget_skin().
  data::Skin over(const std::string& widget) const;

  const data::Skin* get() const { return pictures_.get(); }  // null when nothing is asked for

 private:
  std::shared_ptr<const data::Skin> pictures_;
};
