/*
 * Parses drawings from lines of text and paints them with cairo. Drawings::add fills the table
 * through parseShape; Drawings::draw then takes the shapes of a drawing in order, sets up
 * mirroring and clipping, and hands each to paintShape, or calls itself for a nested one. Helpers
 * such as curve and box only add to cairo's current path, which the painters then use up. Later
 * shapes lie over earlier ones.
 */
#include "drawing.h"

#include <algorithm>
#include <cmath>
#include <sstream>
#include <stdexcept>

#include "works.h"

namespace {

constexpr double kOutline = -0.78;  // by which an outline is darker than its shape

// A smooth curve through the points. At each point its direction is that of the line between the two
// neighbours.
void curve(cairo_t* c, const std::vector<double>& n, bool closed) {
  const int count = n.size() / 2;
  auto at = [&](int i) {
    // A closed curve wraps around for its neighbours. An open one repeats its end points, so the
    // index may run from -1 to count + 1.
    i = closed ? (i + count) % count : std::clamp(i, 0, count - 1);
    return std::pair{n[2 * i], n[2 * i + 1]};
  };
  cairo_move_to(c, n[0], n[1]);
  for (int i = 0; i < (closed ? count : count - 1); ++i) {
    const auto [ax, ay] = at(i - 1);
    const auto [bx, by] = at(i);
    const auto [cx, cy] = at(i + 1);
    const auto [dx, dy] = at(i + 2);
    // The control points lie a sixth of the line between the neighbours away from b and c. With a
    // = (0,0), b = (6,0) and c = (12,6), the first one is (8,1).
    cairo_curve_to(c, bx + (cx - ax) / 6, by + (cy - ay) / 6, cx - (dx - bx) / 6, cy - (dy - by) / 6, cx, cy);
  }
  if (closed) cairo_close_path(c);
}

void corners(cairo_t* c, const std::vector<double>& n, bool closed) {
  // Without a current point cairo_line_to acts as a move, so the same loop serves to begin a path
  // and to continue one.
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
  // Cairo keeps the finished path when the matrix is restored. Undoing the scale here keeps a
  // later stroke equally wide all around the oval.
  cairo_restore(c);
}

void box(cairo_t* c, double x, double y, double w, double h, double r) {
  // Larger corners would overlap: a box 10 wide and 40 high gets at most 5.
  r = std::min({r, w / 2, h / 2});
  cairo_new_sub_path(c);
  cairo_arc(c, x + w - r, y + r, r, -M_PI / 2, 0);
  cairo_arc(c, x + w - r, y + h - r, r, 0, M_PI / 2);
  cairo_arc(c, x + r, y + h - r, r, M_PI / 2, M_PI);
  cairo_arc(c, x + r, y + r, r, M_PI, 3 * M_PI / 2);
  cairo_close_path(c);
}

// A row of arcs. The points are by turns one that an arc bends toward and one where it ends.
void bows(cairo_t* c, const std::vector<double>& n) {
  for (size_t i = 0; i + 3 < n.size(); i += 4) {
    double x, y;
    cairo_get_current_point(c, &x, &y);
    // Cairo has only cubic curves, so both control points are put two thirds of the way from an
    // end to the point bent toward. From 0 toward 3 to 6 they are 2 and 4.
    const double tx = 2 * n[i], ty = 2 * n[i + 1], ex = n[i + 2], ey = n[i + 3];
    cairo_curve_to(c, (x + tx) / 3, (y + ty) / 3, (ex + tx) / 3, (ey + ty) / 3, ex, ey);
  }
}

// Fills the part of the shape that is left free when a copy of the shape is moved: a sickle on one side. The
// caller has made the shape the clip.
void sickle(cairo_t* c, const cairo_path_t* shape, double dx, double dy, Colour colour) {
  cairo_save(c);
  cairo_append_path(c, shape);
  // Only the second copy is moved. The even-odd rule leaves out where the two overlap, and the
  // clip cuts off what the moved copy has outside the shape.
  cairo_translate(c, dx, dy);
  cairo_append_path(c, shape);
  cairo_set_fill_rule(c, CAIRO_FILL_RULE_EVEN_ODD);
  setColour(c, colour);
  cairo_fill(c);
  cairo_restore(c);
}

void fillFading(cairo_t* c, Colour colour, double degrees) {
  double x0, y0, x1, y1;
  cairo_path_extents(c, &x0, &y0, &x1, &y1);
  const double x = (x0 + x1) / 2, dx = std::cos(degrees * M_PI / 180) * (x1 - x0) / 2;
  const double y = (y0 + y1) / 2, dy = std::sin(degrees * M_PI / 180) * (y1 - y0) / 2;
  const auto share = [&](double opacity) { return Colour{colour.r, colour.g, colour.b, colour.a * opacity}; };
  // The fade runs through the middle of the path's box. At 0 degrees it goes from the left edge,
  // clear, to the right edge, full.
  setFade(c, x - dx, y - dy, x + dx, y + dy, {share(0), share(0.55), share(0.9), colour});
  cairo_fill(c);
}

void paintShape(cairo_t* c, const Shape& shape, Colour colour, double outline) {
  trace(c, shape.path);
  if (shape.kind == Shape::Solid) return fillLit(c, colour, outline);
  if (shape.kind == Shape::Fade) return fillFading(c, colour, shape.width);
  if (shape.kind == Shape::Glow) {
    double x0, y0, x1, y1;
    cairo_path_extents(c, &x0, &y0, &x1, &y1);
    // Only the box of the path matters here; paintGlow drops the path itself.
    return paintGlow(c, (x0 + x1) / 2, (y0 + y1) / 2, (x1 - x0) / 2, (y1 - y0) / 2, colour);
  }
  cairo_set_line_cap(c, CAIRO_LINE_CAP_ROUND);
  cairo_set_line_join(c, CAIRO_LINE_JOIN_ROUND);
  if (shape.kind == Shape::Rod) {
    setColour(c, lit(colour, kOutline));
    // The dark stroke goes below the coloured one and sticks out by `outline` on both sides: a
    // width of 6 with an outline of 1.5 is stroked at 9, then at 6. The path must be preserved for
    // the second stroke.
    cairo_set_line_width(c, shape.width + 2 * outline);
    cairo_stroke_preserve(c);
  }
  setColour(c, colour);
  cairo_set_line_width(c, shape.width);
  if (shape.kind == Shape::Flat) {
    cairo_fill(c);
  } else {
    cairo_stroke(c);
  }
}

}  // namespace

// The leading words are recognised only in this order: both, inside, the kind with its number, the
// colour.
Shape parseShape(const std::string& line) {
  std::istringstream in(line);
  Shape shape;
  std::string word;
  in >> word;
  if (word == "both") {
    shape.both = true;
    in >> word;
  }
  if (word == "inside") {
    shape.inside = true;
    in >> word;
  }
  if (word == "draw") {
    shape.kind = Shape::Nested;
    in >> shape.colour;
    // A nested drawing has no path of its own. This entry just collects its x, y, scale and turn,
    // which Drawings::draw reads; trace knows no such command.
    shape.path.push_back({'@', {}});
  } else {
    if (word == "flat" || word == "glow") {
      shape.kind = word == "flat" ? Shape::Flat : Shape::Glow;
      in >> word;
    } else if (word == "line" || word == "rod" || word == "fade") {
      shape.kind = word == "rod" ? Shape::Rod : word == "fade" ? Shape::Fade : Shape::Line;
      in >> shape.width >> word;
    }
    shape.colour = word;
  }
  while (in >> word) {
    // A letter opens a command and the numbers after it belong to it, so "P 0 0 9 0 9 9" becomes
    // one entry with six numbers.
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
    // L, Q and Z go on from the current point. The others must drop it, or a line would join them
    // to the figure before.
    if (command != 'L' && command != 'Q' && command != 'Z') cairo_new_sub_path(c);
    switch (command) {
      case 'M':
      case 'L':
        corners(c, n, false);
        break;
      case 'Q':
        bows(c, n);
        break;
      case 'Z':
        cairo_close_path(c);
        break;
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

void setColour(cairo_t* c, Colour k) { cairo_set_source_rgba(c, k.r, k.g, k.b, k.a); }

void setFade(cairo_t* c, double x0, double y0, double x1, double y1, const std::vector<Colour>& colours) {
  cairo_pattern_t* fade = cairo_pattern_create_linear(x0, y0, x1, y1);
  // Three colours get the stops 0, 0.5 and 1. The lower limit avoids dividing by zero for a single
  // colour.
  const double last = std::max(1.0, colours.size() - 1.0);
  for (size_t i = 0; i < colours.size(); ++i) {
    const Colour k = colours[i];
    cairo_pattern_add_color_stop_rgba(fade, i / last, k.r, k.g, k.b, k.a);
  }
  cairo_set_source(c, fade);
  // The context holds its own reference to the pattern, so this one can be given up.
  cairo_pattern_destroy(fade);
}

void fillLit(cairo_t* c, Colour colour, double outline) {
  // In the frame's own points, so that the light comes from the upper left also when a drawing is turned or
  // mirrored.
  cairo_matrix_t place;
  cairo_get_matrix(c, &place);
  // The matrix is about to be reset, so its scale is put into the outline here: at scale 2 an
  // outline of 1 becomes 2. Mirroring makes the determinant negative, hence the inner abs.
  outline *= std::sqrt(std::abs(place.xx * place.yy - place.xy * place.yx));
  cairo_save(c);
  cairo_identity_matrix(c);

  double x0, y0, x1, y1;
  cairo_path_extents(c, &x0, &y0, &x1, &y1);
  cairo_path_t* shape = cairo_copy_path(c);
  if (outline > 0) {
    setColour(c, lit(colour, kOutline));
    // Half of the stroke falls inside the shape and is covered by the fill, so `outline` remains
    // visible outside.
    cairo_set_line_width(c, outline * 2);
    cairo_set_line_join(c, CAIRO_LINE_JOIN_ROUND);
    cairo_stroke_preserve(c);
  }
  setFade(c, x0, y0, x0 + (x1 - x0) * 0.4, y1, {lit(colour, 0.14), colour, lit(colour, -0.12)});
  cairo_fill_preserve(c);
  // This also empties the path, which sickle needs, as it appends its own copies.
  cairo_clip(c);

  // Both widths grow more slowly on large shapes: shade is 2.6 for a narrow side of 20, but 8 for
  // one of 100.
  const double narrow = std::min(x1 - x0, y1 - y0), shade = std::min(narrow * 0.13, 4 + narrow * 0.04),
               shine = std::min(narrow * 0.07, 1 + narrow * 0.012);
  // Moving the copy up and left leaves a dark edge at the lower right; the next call does the
  // reverse for a light edge.
  sickle(c, shape, -shade, -shade * 0.8, {0.2, 0.04, 0.24, 0.24 * colour.a});
  sickle(c, shape, shine * 0.8, shine, {1, 0.98, 0.88, 0.36 * colour.a});
  cairo_path_destroy(shape);
  cairo_restore(c);
}

// Neither radius may be 0, since cairo can't invert such a scale.
void paintGlow(cairo_t* c, double x, double y, double rx, double ry, Colour k) {
  cairo_save(c);
  cairo_translate(c, x, y);
  cairo_scale(c, rx, ry);
  cairo_pattern_t* light = cairo_pattern_create_radial(0, 0, 0, 0, 0, 1);
  const Colour core = mix(k, {1, 1, 1, k.a}, 0.45);
  cairo_pattern_add_color_stop_rgba(light, 0, core.r, core.g, core.b, k.a);
  for (const auto& [at, strength] : {std::pair{0.3, 0.75}, {0.6, 0.32}, {0.82, 0.09}, {1.0, 0.0}})
    cairo_pattern_add_color_stop_rgba(light, at, k.r, k.g, k.b, k.a * strength);
  cairo_set_source(c, light);
  cairo_pattern_destroy(light);
  cairo_new_path(c);
  // The corners of this square lie beyond the gradient's last stop, which is clear, so the light
  // still ends as an oval.
  cairo_rectangle(c, -1, -1, 2, 2);
  cairo_fill(c);
  cairo_restore(c);
}

void Drawings::add(const Json& table) {
  for (auto& [name, lines] : table.items()) {
    std::vector<Shape> shapes;
    for (const std::string line : lines) shapes.push_back(parseShape(line));
    // Tables may be added one after another, but a name that an earlier one has brought is
    // refused.
    if (!drawings_.emplace(name, std::move(shapes)).second)
      throw std::runtime_error("two drawings named " + name);
  }
}

// An unknown name gives false. Nested drawings are searched too, so a drawing must not contain
// itself, even through others.
bool Drawings::varies(const std::string& name, const std::string& variant) const {
  if (drawings_.contains(name + variant)) return true;
  const auto found = drawings_.find(name);
  return found != drawings_.end() && std::ranges::any_of(found->second, [&](const Shape& shape) {
           return shape.kind == Shape::Nested && varies(shape.colour, variant);
         });
}

void Drawings::draw(cairo_t* c, const std::string& name, const Palette& palette, const Inks& inks,
                    double outline, const std::string& variant) const {
  if (!variant.empty()) {
    noteUse("drawing " + name + variant);
    // The replacement is drawn without the variant, so drawings nested in it are taken exactly as
    // named. If there is none, the variant is passed down to the nested ones instead.
    if (drawings_.contains(name + variant)) return draw(c, name + variant, palette, inks, outline);
  }
  noteUse("drawing " + name);
  const auto found = drawings_.find(name);
  if (found == drawings_.end()) throw std::runtime_error("no drawing named " + name);
  const Shape* whole = nullptr;
  for (const Shape& shape : found->second) {
    if (!shape.inside) whole = &shape;
    for (const int side : {1, -1}) {
      if (side < 0 && !shape.both) continue;
      cairo_save(c);
      cairo_new_path(c);
      // The second pass mirrors at x = 0. It comes before the clip, so that the clip is mirrored
      // along with the shape.
      cairo_scale(c, side, 1);
      // With no whole shape before it, an inside shape is painted unclipped.
      if (shape.inside && whole) {
        trace(c, whole->path);
        cairo_clip(c);
      }
      if (shape.kind == Shape::Nested) {
        const auto& n = shape.path[0].numbers;
        cairo_translate(c, n.at(0), n.at(1));
        if (n.size() > 3) cairo_rotate(c, n[3] * M_PI / 180);
        cairo_scale(c, n.at(2), n.at(2));
        // Enlarged drawings keep the outline's width, and reduced ones thin it by the root of the
        // scale. An outline of 2 is passed as 1 at scale 2 and appears as 2; at scale 0.25 it is
        // passed as 4 and appears as 1.
        draw(c, shape.colour, palette, inks, outline / std::sqrt(n[2] * std::max(1.0, n[2])), variant);
      } else {
        paintShape(c, shape, palette.get(shape.colour, inks), shape.inside ? outline / 2 : outline);
      }
      cairo_restore(c);
    }
  }
}
