#pragma once
#include <pango/pangocairo.h>

#include <string>

#include "look.h"

// Words in the font of a style of words.json. They are very large, so that hinting does not change their
// shape, and are to be scaled down.
class Lettering {
 public:
  static constexpr int kSize = 100;

  Lettering(cairo_t* c, const std::string& text, const Json& style);
  ~Lettering() { g_object_unref(layout_); }
  Lettering(const Lettering&) = delete;
  Lettering& operator=(const Lettering&) = delete;

  void trace(cairo_t* c) const { pango_cairo_layout_path(c, layout_); }

  PangoRectangle ink{};
  double baseline = 0;

 private:
  PangoLayout* layout_;
};

// Fills the current path, some words from top to bottom, in a style of words.json.
void inkWords(Easel& easel, const Json& style, double top, double bottom, double border);
