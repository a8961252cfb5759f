#include "drawing.h"

#include <algorithm>
#include <cmath>
#include <sstream>
#include <stdexcept>

namespace {

// A curve through the points: each piece leaves a point toward the next but one.
void curve(cairo_t* c, const std::vector<double>& n, bool closed) {
  const int count = n.size() / 2;
  auto at = [&](int i) {
    i = closed ? (i + count) % count : std::clamp(i, 0, count - 1);
    return std::pair{n[2 * i], n[2 * i + 1]};
  };
  cairo_move_to(c, n[0], n[1]);
  for (int i = 0; i < (closed ? count : count - 1); ++i) {
    const auto [ax, ay] = at(i - 1);
    const auto [bx, by] = at(i);
    const auto [cx, cy] = at(i + 1);
    const auto [dx, dy] = at(i + 2);
    cairo_curve_to(c, bx + (cx - ax) / 6, by + (cy - ay) / 6, cx - (dx - bx) / 6, cy - (dy - by) / 6, cx, cy);
  }
  if (closed) cairo_close_path(c);
}

void corners(cairo_t* c, const std::vector<double>& n, bool closed) {
  for (size_t i = 0; i + 1 < n.size(); i += 2) cairo_line_to(c, n[i], n[i + 1]);
  if (closed) cairo_close_path(c);
}

void oval(cairo_t* c, double x, double y, double rx, double ry) {
  cairo_save(c);
  cairo_translate(c, x, y);
  cairo_scale(c, rx, ry);
  cairo_new_sub_path(c);
  cairo_arc(c, 0, 0, 1, 0, 2 * M_PI);
  cairo_close_path(c);
  cairo_restore(c);
}

void box(cairo_t* c, double x, double y, double w, double h, double r) {
  r = std::min({r, w / 2, h / 2});
  cairo_new_sub_path(c);
  cairo_arc(c, x + w - r, y + r, r, -M_PI / 2, 0);
  cairo_arc(c, x + w - r, y + h - r, r, 0, M_PI / 2);
  cairo_arc(c, x + r, y + h - r, r, M_PI / 2, M_PI);
  cairo_arc(c, x + r, y + r, r, M_PI, 3 * M_PI / 2);
  cairo_close_path(c);
}

void source(cairo_t* c, Colour colour) { cairo_set_source_rgba(c, colour.r, colour.g, colour.b, colour.a); }

}  // namespace

Shape parseShape(const std::string& line) {
  std::istringstream in(line);
  Shape shape;
  std::string word;
  in >> word;
  if (word == "both") {
    shape.both = true;
    in >> word;
  }
  if (word == "draw") {
    shape.kind = Shape::Nested;
    in >> shape.colour;
    shape.path.push_back({'@', {}});
  } else {
    if (word == "flat") {
      shape.kind = Shape::Flat;
      in >> word;
    } else if (word == "line" || word == "rod") {
      shape.kind = word == "rod" ? Shape::Rod : Shape::Line;
      in >> shape.width >> word;
    }
    shape.colour = word;
  }
  while (in >> word) {
    if (std::isalpha(static_cast<unsigned char>(word[0]))) {
      shape.path.push_back({word[0], {}});
    } else if (!shape.path.empty()) {
      shape.path.back().numbers.push_back(std::stod(word));
    } else {
      throw std::runtime_error("a number without its command in: " + line);
    }
  }
  return shape;
}

void trace(cairo_t* c, const std::vector<Shape::Figure>& path) {
  for (const auto& [command, n] : path) {
    cairo_new_sub_path(c);
    switch (command) {
      case 'P':
        corners(c, n, true);
        break;
      case 'p':
        corners(c, n, false);
        break;
      case 'C':
        curve(c, n, true);
        break;
      case 'c':
        curve(c, n, false);
        break;
      case 'O':
        oval(c, n.at(0), n.at(1), n.at(2), n.size() > 3 ? n[3] : n[2]);
        break;
      case 'R':
        box(c, n.at(0), n.at(1), n.at(2), n.at(3), n.size() > 4 ? n[4] : 0);
        break;
      default:
        throw std::runtime_error(std::string("no path command ") + command);
    }
  }
}

void fillLit(cairo_t* c, Colour colour, double outline) {
  // In pixels, so that the sun stays where it is when a drawing is turned or mirrored.
  cairo_matrix_t place;
  cairo_get_matrix(c, &place);
  outline *= std::sqrt(std::abs(place.xx * place.yy - place.xy * place.yx));
  cairo_save(c);
  cairo_identity_matrix(c);

  double x0, y0, x1, y1;
  cairo_fill_extents(c, &x0, &y0, &x1, &y1);
  cairo_path_t* path = cairo_copy_path(c);

  if (outline > 0) {
    Colour dark = lit(colour, -0.72);
    dark.a = colour.a;
    source(c, dark);
    cairo_set_line_width(c, outline * 2);
    cairo_set_line_join(c, CAIRO_LINE_JOIN_ROUND);
    cairo_stroke_preserve(c);
  }

  cairo_pattern_t* light = cairo_pattern_create_linear(x0, y0, x0 + (x1 - x0) * 0.55, y1);
  const Colour top = lit(colour, 0.28), bottom = lit(colour, -0.30);
  cairo_pattern_add_color_stop_rgba(light, 0, top.r, top.g, top.b, colour.a);
  cairo_pattern_add_color_stop_rgba(light, 0.5, colour.r, colour.g, colour.b, colour.a);
  cairo_pattern_add_color_stop_rgba(light, 1, bottom.r, bottom.g, bottom.b, colour.a);
  cairo_set_source(c, light);
  cairo_pattern_destroy(light);

  // The same outline, moved inwards and cut off at the edge, leaves a bright rim on the lit side and a dark
  // one on the other.
  const double rim = std::min({outline > 0 ? outline : 2.5, (x1 - x0) * 0.12, (y1 - y0) * 0.12});
  cairo_save(c);
  cairo_fill_preserve(c);
  cairo_clip(c);
  cairo_set_line_width(c, rim * 1.8);
  for (const double side : {1.0, -1.0}) {
    cairo_save(c);
    cairo_translate(c, side * rim * 0.55, side * rim * 0.75);
    cairo_append_path(c, path);
    if (side > 0) {
      cairo_set_source_rgba(c, 1, 0.98, 0.88, 0.42 * colour.a);
    } else {
      cairo_set_source_rgba(c, 0.09, 0.03, 0.14, 0.26 * colour.a);
    }
    cairo_stroke(c);
    cairo_restore(c);
  }
  cairo_restore(c);
  cairo_path_destroy(path);
  cairo_new_path(c);
  cairo_restore(c);
}

void Drawings::add(const Json& table) {
  for (auto& [name, lines] : table.items()) {
    std::vector<Shape> shapes;
    for (const std::string line : lines) shapes.push_back(parseShape(line));
    if (!drawings_.emplace(name, std::move(shapes)).second)
      throw std::runtime_error("two drawings named " + name);
  }
}

void Drawings::draw(cairo_t* c, const std::string& name, const Palette& palette, const Inks& inks,
                    double outline) const {
  const auto found = drawings_.find(name);
  if (found == drawings_.end()) throw std::runtime_error("no drawing named " + name);
  for (const Shape& shape : found->second) {
    for (const int side : {1, -1}) {
      if (side < 0 && !shape.both) continue;
      cairo_save(c);
      cairo_scale(c, side, 1);
      if (shape.kind == Shape::Nested) {
        const auto& n = shape.path[0].numbers;
        cairo_translate(c, n.at(0), n.at(1));
        if (n.size() > 3) cairo_rotate(c, n[3] * M_PI / 180);
        cairo_scale(c, n.at(2), n.at(2));
        draw(c, shape.colour, palette, inks, outline / n[2]);
      } else {
        cairo_new_path(c);
        trace(c, shape.path);
        const Colour colour = palette.get(shape.colour, inks);
        if (shape.kind == Shape::Solid) {
          fillLit(c, colour, outline);
        } else {
          cairo_set_line_cap(c, CAIRO_LINE_CAP_ROUND);
          cairo_set_line_join(c, CAIRO_LINE_JOIN_ROUND);
          if (shape.kind == Shape::Rod) {
            source(c, lit(colour, -0.72));
            cairo_set_line_width(c, shape.width + 2 * outline);
            cairo_stroke_preserve(c);
          }
          source(c, colour);
          cairo_set_line_width(c, shape.width);
          shape.kind == Shape::Flat ? cairo_fill(c) : cairo_stroke(c);
        }
      }
      cairo_restore(c);
    }
  }
}
