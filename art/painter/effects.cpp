// Steps for light and magic. PHASE runs from 0 to 1 over the frames of an animation.
#include <cmath>

#include "chance.h"
#include "look.h"

namespace {

// The same random numbers for all frames of an animation. The names of these frames differ only in the number
// at the end.
unsigned seriesSeed(const Easel& e) {
  return seedOf(std::string_view(e.name).substr(0, e.name.find_last_not_of("0123456789.pngj") + 1));
}

// glow COLOUR [SIZE] [PHASE]: an oval of light. It fades out at the edge of the frame, or of the share SIZE
// of it.
void glow(Easel& e, const Step& step) {
  Colour colour = e.colour(step.at(0, "gold"));
  colour.a *= std::sin(M_PI * (0.08 + step.number(2, 0.5) * 0.84));
  const double size = step.number(1, 1) / 2;
  paintGlow(e.c, e.w / 2, e.h / 2, e.w * size, e.h * size, colour);
}

// ring COLOUR PHASE: a wave that runs outwards.
void ring(Easel& e, const Step& step) {
  const double phase = step.number(1, 0.5), r = std::min(e.w, e.h) * (0.1 + phase * 0.34);
  Colour k = e.colour(step.at(0, "gold"));
  cairo_save(e.c);
  cairo_translate(e.c, e.w / 2, e.h / 2);
  cairo_scale(e.c, 1, step.option("flat", 1.0));
  for (int i = 0; i < 4; ++i) {
    cairo_new_path(e.c);
    cairo_arc(e.c, 0, 0, r, 0, 2 * M_PI);
    cairo_set_source_rgba(e.c, k.r + (1 - k.r) * i / 4, k.g + (1 - k.g) * i / 4, k.b + (1 - k.b) * i / 4,
                          k.a * (1 - phase * 0.85) * 0.45);
    cairo_set_line_width(e.c, (4 - i) * std::min(e.w, e.h) * 0.022 * (1.3 - phase));
    cairo_stroke(e.c);
  }
  cairo_restore(e.c);
}

// sparks COLOUR PHASE [COUNT] [DRAWING]: they fly apart, slow down and go out.
void sparks(Easel& e, const Step& step) {
  const double phase = step.number(1, 0.5), size = std::min(e.w, e.h), fall = step.option("fall", 0.0);
  const std::string drawing = step.at(3, "spark");
  Chance chance(seriesSeed(e));
  for (int i = 0; i < step.number(2, 10); ++i) {
    const double turn = chance(0, 2 * M_PI), speed = chance(0.5, 1), delay = chance(0, 0.3),
                 big = chance(0.06, 0.15);
    const double own = (phase - delay) / (1 - delay);
    if (own < 0) continue;
    const double far = size * 0.44 * speed * (1 - (1 - own) * (1 - own));
    cairo_save(e.c);
    cairo_translate(e.c, e.w / 2 + std::cos(turn) * far,
                    e.h / 2 + std::sin(turn) * far + fall * own * own * size);
    cairo_rotate(e.c, turn + own * 2);
    cairo_scale(e.c, size * big / 50 * (1.1 - own * 0.8), size * big / 50 * (1.1 - own * 0.8));
    cairo_push_group(e.c);
    e.studio.drawings.draw(e.c, drawing, e.studio.palette, {{"light", step.at(0, "gold")}}, 0);
    cairo_pop_group_to_source(e.c);
    cairo_paint_with_alpha(e.c, std::min(1.0, 1.6 * (1 - own)));
    cairo_restore(e.c);
  }
}

// rays COLOUR [COUNT] [TURN]: beams of light from the middle.
void rays(Easel& e, const Step& step) {
  const Colour k = e.colour(step.at(0, "sun"));
  const int count = step.number(1, 12);
  const double r = std::min(e.w, e.h) / 2, turn = step.number(2, 0) * 2 * M_PI / count;
  cairo_pattern_t* p = cairo_pattern_create_radial(e.w / 2, e.h / 2, r * 0.08, e.w / 2, e.h / 2, r);
  cairo_pattern_add_color_stop_rgba(p, 0, k.r, k.g, k.b, k.a * 0.85);
  cairo_pattern_add_color_stop_rgba(p, 1, k.r, k.g, k.b, 0);
  cairo_new_path(e.c);
  for (int i = 0; i < count; ++i) {
    const double from = turn + 2 * M_PI * i / count, half = M_PI / count * (i % 2 ? 0.35 : 0.6);
    cairo_move_to(e.c, e.w / 2, e.h / 2);
    cairo_line_to(e.c, e.w / 2 + std::cos(from - half) * r, e.h / 2 + std::sin(from - half) * r);
    cairo_line_to(e.c, e.w / 2 + std::cos(from + half) * r, e.h / 2 + std::sin(from + half) * r);
    cairo_close_path(e.c);
  }
  cairo_set_source(e.c, p);
  cairo_pattern_destroy(p);
  cairo_fill(e.c);
}

// flames COLOUR PHASE: fire that licks upwards over the whole frame.
void flames(Easel& e, const Step& step) {
  const double phase = step.number(1, 0);
  const Colour k = e.colour(step.at(0, "ember"));
  Chance chance(seriesSeed(e));
  for (const double depth : {1.0, 0.72, 0.44}) {
    std::vector<double> edge{e.w * (0.5 - 0.4 * depth), e.h * 0.9};
    for (int i = 1; i < 8; ++i) {
      const double x = 0.5 + depth * (i / 8.0 - 0.5) * 0.86, high = std::sin(M_PI * i / 8) * depth;
      const double lick = std::sin(2 * M_PI * (phase + chance(0, 1))) * 0.08 + (i % 2 ? 0.12 : -0.1);
      edge.insert(edge.end(), {e.w * x, e.h * (0.92 - high * (0.62 + lick))});
    }
    edge.insert(edge.end(), {e.w * (0.5 + 0.4 * depth), e.h * 0.9, e.w * 0.5, e.h * 0.97});
    trace(e.c, {{'C', edge}});
    Colour own = mix(k, {1, 0.96, 0.7, 1}, 1 - depth);
    cairo_set_source_rgba(e.c, own.r, own.g, own.b, k.a * 0.8);
    cairo_fill(e.c);
  }
}

// bolt COLOUR PHASE: lightning from above to below, another one in every frame.
void bolt(Easel& e, const Step& step) {
  const Colour k = e.colour(step.at(0, "bolt"));
  Chance chance(seriesSeed(e) + static_cast<unsigned>(step.number(1, 0) * 1000));
  for (int branch = 0; branch < 3; ++branch) {
    double x = e.w / 2 + chance(-0.1, 0.1) * e.w;
    cairo_move_to(e.c, x, 0);
    for (int i = 1; i <= 9; ++i) {
      x += chance(-0.14, 0.14) * e.w;
      if (i == 9) x = e.w / 2;
      cairo_line_to(e.c, x, e.h * i / 9.2);
    }
    cairo_path_t* path = cairo_copy_path(e.c);
    for (const double width : {9.0, 5.0, 2.0}) {
      cairo_new_path(e.c);
      cairo_append_path(e.c, path);
      const double white = 1 - width / 10;
      cairo_set_source_rgba(e.c, k.r + (1 - k.r) * white, k.g + (1 - k.g) * white, k.b + (1 - k.b) * white,
                            width > 8 ? 0.3 : 0.85);
      cairo_set_line_width(e.c, width * e.w / 150 * (branch ? 0.6 : 1));
      cairo_stroke(e.c);
    }
    cairo_path_destroy(path);
  }
}

}  // namespace

const Steps effectSteps = {{"glow", glow}, {"ring", ring},     {"sparks", sparks},
                           {"rays", rays}, {"flames", flames}, {"bolt", bolt}};
