// The painter's own steps for panels, words and whole-picture changes.
#include <algorithm>
#include <cmath>
#include <functional>

#include "cast.h"
#include "figureart.h"
#include "lettering.h"
#include "look.h"

namespace {

void roundBox(cairo_t* c, double x, double y, double w, double h, double r) {
  trace(c, {{'R', {x, y, w, h, std::max(0.0, r)}}});
}

// box INSET CORNER COLOUR [raised | wide | sunk | flat]: a plate as large as the frame less the inset; a wide
// one is raised but hardly arched, as befits what texts lie on. Its shading lies within the corners, so that
// the middle stretches well.
void box(Easel& e, const Step& step) {
  const double inset = step.number(0, 0), corner = step.number(1, 6);
  const Colour colour = e.colour(step.at(2, "wood"));
  const std::string kind = step.at(3, "raised");
  const double w = e.w - 2 * inset, h = e.h - 2 * inset;
  roundBox(e.c, inset, inset, w, h, corner);
  if (kind == "flat") {
    setColour(e.c, colour);
    cairo_fill(e.c);
    return;
  }
  const bool raised = kind != "sunk";
  const double arch = kind == "wide" ? 0.05 : 0.16;
  setFade(e.c, 0, inset, 0, inset + h,
          {lit(colour, raised ? arch : -0.22), lit(colour, raised ? -0.1 - arch : 0.04)});
  cairo_save(e.c);
  cairo_fill_preserve(e.c);
  cairo_clip(e.c);
  const double rim = std::min(2.0, h / 8);
  cairo_set_line_width(e.c, rim);
  roundBox(e.c, inset + rim / 2, inset + rim / 2, w + 8, h + 8, corner);
  if (raised) {
    cairo_set_source_rgba(e.c, 1, 0.97, 0.85, 2.6 * arch * colour.a);
  } else {
    cairo_set_source_rgba(e.c, 0.06, 0.02, 0.1, 0.55 * colour.a);
  }
  cairo_stroke(e.c);
  roundBox(e.c, inset - 8 - rim / 2, inset - 8 - rim / 2, w + 8, h + 8, corner);
  if (raised) {
    cairo_set_source_rgba(e.c, 0.06, 0.02, 0.1, 0.35 * colour.a);
  } else {
    cairo_set_source_rgba(e.c, 1, 0.97, 0.85, 0.16 * colour.a);
  }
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
  const double share = step.number(0, 0.45), inset = std::min(5.0, e.h / 7);
  roundBox(e.c, inset, inset, e.w - 2 * inset, e.h * (share + 0.05) - inset, 5);
  setFade(e.c, 0, 0, 0, e.h * share, {{1, 1, 0.92, 0.3}, {1, 1, 0.92, 0.07}});
  cairo_fill(e.c);
}

// banner COLOUR [TRIM]: a band for a title, with forked ends that are folded behind it.
void banner(Easel& e, const Step& step) {
  const Colour cloth = e.colour(step.at(0, "crimson")), trim = e.colour(step.at(1, "gold"));
  const double h = e.h, end = h * 0.5, top = 2, foot = h * 0.86, drop = h - 2 - foot;
  for (const double side : {1.0, -1.0}) {
    cairo_save(e.c);
    cairo_translate(e.c, side > 0 ? 0 : e.w, 0);
    cairo_scale(e.c, side, 1);
    trace(e.c,
          {{'P',
            {2, h * 0.26, end * 1.6, h * 0.26, end * 1.6, foot + drop, 2, foot + drop, end * 0.5, h * 0.6}}});
    fillLit(e.c, lit(cloth, -0.22), 1.3);
    trace(e.c, {{'P', {end, foot, end * 1.6, foot, end * 1.6, foot + drop}}});
    setColour(e.c, lit(cloth, -0.66));
    cairo_fill(e.c);
    cairo_restore(e.c);
  }
  roundBox(e.c, end, top, e.w - 2 * end, foot - top, 3);
  setColour(e.c, lit(cloth, -0.78));
  cairo_set_line_width(e.c, 2.6);
  cairo_stroke_preserve(e.c);
  setFade(e.c, 0, top, 0, foot, {lit(cloth, 0.14), cloth, lit(cloth, -0.24)});
  cairo_fill(e.c);
  for (const double y : {top + 2.5, foot - 4}) cairo_rectangle(e.c, end, y, e.w - 2 * end, 1.5);
  setColour(e.c, trim);
  cairo_fill(e.c);
}

// corners DRAWING SIZE [light=]: the drawing of the upper left corner, SIZE points long, in all four.
void corners(Easel& e, const Step& step) {
  const double size = step.number(1, 20) / 100;
  for (const double x : {0.0, e.w}) {
    for (const double y : {0.0, e.h}) {
      cairo_save(e.c);
      cairo_translate(e.c, x, y);
      cairo_scale(e.c, x > 0 ? -size : size, y > 0 ? -size : size);
      e.studio.drawings.draw(e.c, step.at(0), e.studio.palette, {{"light", step.option("light", "gold")}},
                             1 / size);
      cairo_restore(e.c);
    }
  }
}

// melt FROM TO: what has been painted fades away downwards between these parts of the frame's height.
void melt(Easel& e, const Step& step) {
  cairo_set_operator(e.c, CAIRO_OPERATOR_DEST_OUT);
  setFade(e.c, 0, e.h * step.number(0, 0.5), 0, e.h * step.number(1, 1), {{0, 0, 0, 0}, {0, 0, 0, 1}});
  cairo_paint(e.c);
}

// fill COLOUR...: the whole frame, from the first colour above to the last below.
void fill(Easel& e, const Step& step) {
  std::vector<Colour> colours;
  for (size_t i = 0; i < step.arguments.size(); ++i) colours.push_back(e.colour(step.at(i)));
  setFade(e.c, 0, 0, 0, e.h, colours);
  cairo_rectangle(e.c, 0, 0, e.w, e.h);
  cairo_fill(e.c);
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

// word TEXT [STYLE] [left=1]: painted words, as large as the frame takes them, in its middle or at its left
// side. _ stands for a blank, | for a new line.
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

  const Lettering lettering(e.c, text, style);
  const PangoRectangle& ink = lettering.ink;
  const double size = std::min({room / std::max(1, ink.width), high / std::max(1, ink.height),
                                step.option("size", 1000.0) / Lettering::kSize});
  cairo_save(e.c);
  const auto [x, y] = e.place(step);
  cairo_translate(e.c, step.option("left", 0.0) > 0 ? margin + ink.width * size / 2 : x, y);
  cairo_scale(e.c, size, size);
  cairo_translate(e.c, -ink.x - ink.width / 2.0, -ink.y - ink.height / 2.0);
  lettering.trace(e.c);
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
  portray(e.c, e.studio, e.studio.cast->find(step.at(0)), step.at(1, "whole"), step.at(2), w, h);
  cairo_restore(e.c);
}

void cut(Easel& e, double radius, cairo_operator_t how) {
  cairo_push_group(e.c);
  cairo_arc(e.c, e.w / 2, e.h / 2, radius, 0, 2 * M_PI);
  cairo_fill(e.c);
  cairo_pop_group_to_source(e.c);
  cairo_set_operator(e.c, how);
  cairo_paint(e.c);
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

// tint COLOUR: lays it over what has been painted, and only there.
void tint(Easel& e, const Step& step) {
  cairo_set_operator(e.c, CAIRO_OPERATOR_ATOP);
  e.setInk(step.at(0, "ink/30"));
  cairo_paint(e.c);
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

// grey: takes the colours out of what has been painted.
void grey(Easel& e, const Step&) {
  eachRow(e, [](uint32_t* row, int width) {
    for (uint32_t* p = row; p < row + width; ++p) {
      const uint32_t light = ((*p >> 16 & 255) * 54 + (*p >> 8 & 255) * 183 + (*p & 255) * 19) >> 8;
      *p = (*p & 0xff000000) | light * 0x010101;
    }
  });
}

// mirror: turns what has been painted from left to right.
void mirror(Easel& e, const Step&) {
  eachRow(e, [](uint32_t* row, int width) { std::reverse(row, row + width); });
}

// part FIGURE NAME X Y: one part of a figure, as its sheet holds it.
void part(Easel& e, const Step& step) {
  cairo_translate(e.c, step.number(2, 0), step.number(3, 0));
  const Figure& figure = e.studio.cast->find(step.at(0));
  drawPart(e.c, e.studio, figure, partOf(figure, step.at(1)));
}

}  // namespace

const Steps basicSteps = {
    {"box", box},       {"edge", edge},         {"disc", disc},         {"gloss", gloss}, {"fill", fill},
    {"across", across}, {"word", word},         {"vignette", vignette}, {"tint", tint},   {"figure", figure},
    {"part", part},     {"cutround", cutRound}, {"cutring", cutRing},   {"oval", oval},   {"grey", grey},
    {"mirror", mirror}, {"banner", banner},     {"corners", corners},   {"melt", melt},
};
