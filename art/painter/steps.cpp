// The painter's own steps for panels, words and whole-picture changes.
#include <pango/pangocairo.h>

#include <algorithm>
#include <cmath>
#include <functional>

#include "figure.h"
#include "look.h"

namespace {

void roundBox(cairo_t* c, double x, double y, double w, double h, double r) {
  trace(c, {{'R', {x, y, w, h, std::max(0.0, r)}}});
}

void fade(cairo_t* c, double x0, double y0, double x1, double y1, Colour from, Colour to) {
  cairo_pattern_t* p = cairo_pattern_create_linear(x0, y0, x1, y1);
  cairo_pattern_add_color_stop_rgba(p, 0, from.r, from.g, from.b, from.a);
  cairo_pattern_add_color_stop_rgba(p, 1, to.r, to.g, to.b, to.a);
  cairo_set_source(c, p);
  cairo_pattern_destroy(p);
}

// box INSET CORNER COLOUR [raised | sunk | flat]: a plate as large as the frame less the inset. Its shading
// lies within the corners, so that the middle stretches well.
void box(Easel& e, const Step& step) {
  const double inset = step.number(0, 0), corner = step.number(1, 6);
  const Colour colour = e.colour(step.at(2, "wood"));
  const std::string kind = step.at(3, "raised");
  const double w = e.w - 2 * inset, h = e.h - 2 * inset;
  roundBox(e.c, inset, inset, w, h, corner);
  if (kind == "flat") {
    cairo_set_source_rgba(e.c, colour.r, colour.g, colour.b, colour.a);
    cairo_fill(e.c);
    return;
  }
  const bool raised = kind == "raised";
  fade(e.c, 0, inset, 0, inset + h, lit(colour, raised ? 0.22 : -0.22), lit(colour, raised ? -0.22 : 0.06));
  cairo_save(e.c);
  cairo_fill_preserve(e.c);
  cairo_clip(e.c);
  const double rim = std::min(2.0, h / 8);
  cairo_set_line_width(e.c, rim);
  roundBox(e.c, inset + rim / 2, inset + rim / 2, w + 8, h + 8, corner);
  raised ? cairo_set_source_rgba(e.c, 1, 0.97, 0.85, 0.45 * colour.a)
         : cairo_set_source_rgba(e.c, 0.06, 0.02, 0.1, 0.55 * colour.a);
  cairo_stroke(e.c);
  roundBox(e.c, inset - 8 - rim / 2, inset - 8 - rim / 2, w + 8, h + 8, corner);
  raised ? cairo_set_source_rgba(e.c, 0.06, 0.02, 0.1, 0.35 * colour.a)
         : cairo_set_source_rgba(e.c, 1, 0.97, 0.85, 0.16 * colour.a);
  cairo_stroke(e.c);
  cairo_restore(e.c);
}

// edge INSET CORNER COLOUR [width]: a line along the frame.
void edge(Easel& e, const Step& step) {
  const double width = step.number(3, 1.5), inset = step.number(0, 0) + width / 2;
  roundBox(e.c, inset, inset, e.w - 2 * inset, e.h - 2 * inset, step.number(1, 6) - width / 2);
  e.setInk(step.at(2, "gold"));
  cairo_set_line_width(e.c, width);
  cairo_stroke(e.c);
}

// disc INSET COLOUR [line]: the round plate of medals and round buttons.
void disc(Easel& e, const Step& step) {
  const double r = std::min(e.w, e.h) / 2 - step.number(0, 0);
  cairo_new_path(e.c);
  cairo_arc(e.c, e.w / 2, e.h / 2, std::max(1.0, r), 0, 2 * M_PI);
  fillLit(e.c, e.colour(step.at(1, "gold")), step.number(2, 0));
}

// gloss [share]: light that lies on the upper part of a button.
void gloss(Easel& e, const Step& step) {
  const double share = step.number(0, 0.45);
  cairo_push_group(e.c);
  roundBox(e.c, 4, 3, e.w - 8, e.h * share, std::min(6.0, e.h * share / 2));
  fade(e.c, 0, 0, 0, e.h * share, {1, 1, 0.92, 0.34}, {1, 1, 0.92, 0.04});
  cairo_fill(e.c);
  cairo_pop_group_to_source(e.c);
  cairo_paint(e.c);
}

// fill COLOUR [COLOUR]: the whole frame, from the first colour above to the second below.
void fill(Easel& e, const Step& step) {
  fade(e.c, 0, 0, 0, e.h, e.colour(step.at(0)), e.colour(step.at(1, step.at(0))));
  cairo_paint(e.c);
}

// across COLOUR [power]: a band that fades out to both sides.
void across(Easel& e, const Step& step) {
  const Colour k = e.colour(step.at(0));
  cairo_pattern_t* p = cairo_pattern_create_linear(0, 0, e.w, 0);
  for (const auto& [at, a] : {std::pair{0.0, 0.0}, {0.22, 0.85}, {0.5, 1.0}, {0.78, 0.85}, {1.0, 0.0}}) {
    cairo_pattern_add_color_stop_rgba(p, at, k.r, k.g, k.b, k.a * a);
  }
  cairo_set_source(e.c, p);
  cairo_pattern_destroy(p);
  const double inset = step.number(1, 0);
  cairo_rectangle(e.c, 0, inset, e.w, e.h - 2 * inset);
  cairo_fill(e.c);
}

// vignette COLOUR: clear in the middle, coloured toward the edges.
void vignette(Easel& e, const Step& step) {
  const Colour k = e.colour(step.at(0, "night"));
  cairo_save(e.c);
  cairo_scale(e.c, e.w / 2, e.h / 2);
  cairo_pattern_t* p = cairo_pattern_create_radial(1, 1, step.number(1, 0.55), 1, 1, 1.35);
  cairo_pattern_add_color_stop_rgba(p, 0, k.r, k.g, k.b, 0);
  cairo_pattern_add_color_stop_rgba(p, 1, k.r, k.g, k.b, k.a);
  cairo_set_source(e.c, p);
  cairo_pattern_destroy(p);
  cairo_rectangle(e.c, 0, 0, 2, 2);
  cairo_fill(e.c);
  cairo_restore(e.c);
}

// word TEXT [STYLE]: painted words, as large as the frame takes them. _ stands for a blank, | for a new line.
void word(Easel& e, const Step& step) {
  std::string text = step.at(0);
  for (char& letter : text) {
    if (letter == '_') letter = ' ';
    if (letter == '|') letter = '\n';
  }
  const Json& style = e.studio.words.at(step.at(1, "gold"));
  const double border = style.value("border", 2.0), margin = border + step.option("margin", 0.5);
  const double room = e.w * step.option("wide", 1.0) - 2 * margin,
               high = e.h * step.option("high", 1.0) - 2 * margin;

  PangoLayout* layout = pango_cairo_create_layout(e.c);
  PangoFontDescription* font =
      pango_font_description_from_string(style.value("font", "Noto Sans CJK SC Bold").c_str());
  pango_layout_set_text(layout, text.c_str(), -1);
  pango_layout_set_alignment(layout, PANGO_ALIGN_CENTER);
  // Measured once at a size that needs no hinting, then scaled to the room there is.
  pango_font_description_set_absolute_size(font, 100 * PANGO_SCALE);
  pango_layout_set_font_description(layout, font);
  PangoRectangle ink;
  pango_layout_get_pixel_extents(layout, &ink, nullptr);
  const double size = std::min(
      {room / std::max(1, ink.width), high / std::max(1, ink.height), step.option("size", 1000.0) / 100});
  cairo_save(e.c);
  const auto [x, y] = e.place(step);
  cairo_translate(e.c, x, y);
  cairo_scale(e.c, size, size);
  cairo_translate(e.c, -ink.x - ink.width / 2.0, -ink.y - ink.height / 2.0);
  pango_cairo_layout_path(e.c, layout);
  g_object_unref(layout);
  pango_font_description_free(font);

  inkWords(e, style, ink.y, ink.y + ink.height, border / size);
  cairo_restore(e.c);
}

// figure NAME [whole | bust | head] [POSE] [margin=] [at= high=]: somebody of the cast, filling the frame or,
// with high, a part of its height around a point.
void figure(Easel& e, const Step& step) {
  const double margin = step.option("margin", 0.0), high = step.option("high", 1.0);
  const auto [x, y] = e.place(step);
  cairo_save(e.c);
  cairo_rectangle(e.c, margin, margin, e.w - 2 * margin, e.h - 2 * margin);
  cairo_clip(e.c);
  const double w = e.w - 2 * margin, h = (e.h - 2 * margin) * high;
  cairo_translate(e.c, x - w / 2, y - h / 2);
  if (step.option("turned", 0.0) > 0) {
    cairo_translate(e.c, w, 0);
    cairo_scale(e.c, -1, 1);
  }
  e.studio.cast->portray(e.c, e.studio, step.at(0), step.at(1, "whole"), step.at(2), w, h);
  cairo_restore(e.c);
}

void cut(Easel& e, double radius, cairo_operator_t how) {
  cairo_push_group(e.c);
  cairo_arc(e.c, e.w / 2, e.h / 2, radius, 0, 2 * M_PI);
  cairo_fill(e.c);
  cairo_pop_group_to_source(e.c);
  cairo_set_operator(e.c, how);
  cairo_paint(e.c);
  cairo_set_operator(e.c, CAIRO_OPERATOR_OVER);
}

// cutround [INSET]: cuts everything outside the largest circle away.
void cutRound(Easel& e, const Step& step) {
  cut(e, std::min(e.w, e.h) / 2 - step.number(0, 0), CAIRO_OPERATOR_DEST_IN);
}

// cutring RADIUS: cuts a round window out of the middle.
void cutRing(Easel& e, const Step& step) { cut(e, step.number(0, 10), CAIRO_OPERATOR_DEST_OUT); }

// oval COLOUR: a soft one that fills the frame, such as a shadow on the ground.
void oval(Easel& e, const Step& step) {
  trace(e.c, {{'O', {e.w / 2, e.h / 2, e.w / 2, e.h / 2}}});
  e.setInk(step.at(0, "ink/40"));
  cairo_fill(e.c);
}

// Lays a colour over what has been painted, and only there.
void tint(Easel& e, const Step& step) {
  cairo_set_operator(e.c, CAIRO_OPERATOR_ATOP);
  e.setInk(step.at(0, "ink/30"));
  cairo_paint(e.c);
  cairo_set_operator(e.c, CAIRO_OPERATOR_OVER);
}

// Calls change(row, width) for each row of premultiplied pixels.
void eachRow(Easel& e, const std::function<void(uint32_t*, int)>& change) {
  cairo_surface_flush(e.surface);
  unsigned char* pixels = cairo_image_surface_get_data(e.surface);
  for (int y = 0; y < cairo_image_surface_get_height(e.surface); ++y) {
    change(reinterpret_cast<uint32_t*>(pixels + y * cairo_image_surface_get_stride(e.surface)),
           cairo_image_surface_get_width(e.surface));
  }
  cairo_surface_mark_dirty(e.surface);
}

void grey(Easel& e, const Step&) {
  eachRow(e, [](uint32_t* row, int width) {
    for (uint32_t* p = row; p < row + width; ++p) {
      const uint32_t light = ((*p >> 16 & 255) * 54 + (*p >> 8 & 255) * 183 + (*p & 255) * 19) >> 8;
      *p = (*p & 0xff000000) | light * 0x010101;
    }
  });
}

void mirror(Easel& e, const Step&) {
  eachRow(e, [](uint32_t* row, int width) { std::reverse(row, row + width); });
}

// part FIGURE NAME X Y: one part of a figure, as its sheet holds it.
void part(Easel& e, const Step& step) {
  cairo_translate(e.c, step.number(2, 0), step.number(3, 0));
  e.studio.cast->drawPart(e.c, e.studio, step.at(0), step.at(1));
}

}  // namespace

void inkWords(Easel& e, const Json& style, double top, double bottom, double border) {
  cairo_set_line_join(e.c, CAIRO_LINE_JOIN_ROUND);
  cairo_set_line_width(e.c, border * 2);
  e.setInk(style.value("edge", "ink"));
  cairo_stroke_preserve(e.c);
  fade(e.c, 0, top, 0, bottom, e.colour(style.value("top", "white")),
       e.colour(style.value("bottom", "gold")));
  cairo_fill(e.c);
}

const Steps basicSteps = {
    {"box", box},         {"edge", edge},     {"disc", disc}, {"gloss", gloss},
    {"fill", fill},       {"across", across}, {"word", word}, {"vignette", vignette},
    {"tint", tint},       {"figure", figure}, {"part", part}, {"cutround", cutRound},
    {"cutring", cutRing}, {"oval", oval},     {"grey", grey}, {"mirror", mirror},
};
