/*
 * Lays words out with Pango at a fixed size and paints their path with cairo in two passes, first
 * the border and then a fill that fades from top to bottom.
 */
#include "lettering.h"

Lettering::Lettering(cairo_t* c, const std::string& text, const Json& style)
    : layout_(pango_cairo_create_layout(c)) {
  PangoFontDescription* font =
      pango_font_description_from_string(style.at("font").get<std::string>().c_str());
  pango_font_description_set_absolute_size(font, kSize * PANGO_SCALE);
  pango_layout_set_font_description(layout_, font);
  pango_font_description_free(font);
  pango_layout_set_alignment(layout_, PANGO_ALIGN_CENTER);
  pango_layout_set_text(layout_, text.c_str(), -1);
  pango_layout_get_pixel_extents(layout_, &ink, nullptr);
  baseline = double(pango_layout_get_baseline(layout_)) / PANGO_SCALE;
}

void inkWords(Easel& e, const Json& style, double top, double bottom, double border) {
  cairo_set_line_join(e.c, CAIRO_LINE_JOIN_ROUND);
  // Half of the stroke lies inside the path, where the fill covers it afterwards, so twice the
  // width leaves BORDER to be seen outside.
  cairo_set_line_width(e.c, border * 2);
  e.setInk(style.at("edge").get<std::string>());
  cairo_stroke_preserve(e.c);
  setFade(e.c, 0, top, 0, bottom,
          {e.colour(style.at("top").get<std::string>()), e.colour(style.at("bottom").get<std::string>())});
  cairo_fill(e.c);
}
