/*
 * Turns a look, a line of text, into painting on an Easel. paint() cuts the line at " + " and
 * makes a Step of each piece; run() then tries the painter's own steps, the named looks, whose
 * text goes back into paint() with the arguments filled in, and last the drawings. A Step
 * remembers what was asked of it, and finish() throws on the rest, so it has to come after the
 * work. The frame's size, seed and cairo state are put back once a step is done, which lets looks
 * nest.
 */
#include "look.h"

#include <algorithm>
#include <cmath>
#include <sstream>
#include <stdexcept>
#include <tuple>

#include "works.h"

namespace {

std::vector<std::string> split(const std::string& text, const std::string& mark) {
  std::vector<std::string> parts;
  for (size_t at = 0;;) {
    const size_t next = text.find(mark, at);
    parts.push_back(text.substr(at, next - at));
    if (next == std::string::npos) return parts;
    at = next + mark.size();
  }
}

// Puts the arguments of a named look in place of its $1, $2...; "$1:gold" is gold when the step has none.
std::string fillIn(const std::string& look, const Step& step) {
  std::string out;
  for (size_t i = 0; i < look.size(); ++i) {
    if (look[i] != '$') {
      out += look[i];
      continue;
    }
    // One digit only: "$12" is the first argument followed by a 2. In "$1:gold/0.5" the fallback
    // stops at the slash, so "/0.5" stays in the look behind it.
    const size_t index = look[++i] - '1';
    std::string fallback;
    if (i + 1 < look.size() && look[i + 1] == ':') {
      const size_t end = std::min(look.find_first_of(" +-/=", i + 2), look.size());
      fallback = look.substr(i + 2, end - i - 2);
      i = end - 1;
    }
    out += step.at(index, fallback);
  }
  return out;
}

void placeDrawing(Easel& e, const Step& step) {
  Inks inks;
  for (const auto& [key, value] : step.options) {
    // Only a pair of palette names recolours the drawing. Other options are not touched here, so
    // finish() still reports a misspelt one.
    if (e.studio.palette.knows(key) && e.studio.palette.knows(value)) inks[key] = step.option(key);
  }
  const double size = std::min(e.w, e.h) * step.option("size", 0.82);
  const auto [x, y] = e.place(step);
  cairo_save(e.c);
  cairo_translate(e.c, x, y);
  cairo_rotate(e.c, step.option("turn", 0.0) * M_PI / 180);
  // 100 units of the drawing become SIZE points, so the line's width is converted back: at size 50
  // it is 50 * 0.028 = 1.4 points, which are 2.8 units.
  cairo_scale(e.c, size / 100 * step.option("wide", 1.0), size / 100);
  // Small pictures need a line that can still be seen. Large ones have at most the width of a brush.
  e.studio.drawings.draw(e.c, step.verb, e.studio.palette, inks,
                         step.option("line", std::clamp(size * 0.028, 0.9, 2.4)) * 100 / size);
  cairo_restore(e.c);
}

void (*ownStep(const std::string& verb))(Easel&, const Step&) {
  for (const Steps* steps : {&basicSteps, &scenerySteps, &effectSteps, &chartSteps}) {
    if (auto known = steps->find(verb); known != steps->end()) return known->second;
  }
  return nullptr;
}

}  // namespace

Step::Step(const std::string& text) {
  std::istringstream in(text);
  in >> verb;
  for (std::string word; in >> word;) {
    const size_t equals = word.find('=');
    if (equals == std::string::npos) {
      arguments.push_back(word);
    } else {
      options[word.substr(0, equals)] = word.substr(equals + 1);
    }
  }
}

std::string Step::at(size_t i, std::string fallback) const {
  // The arguments before it count as read too: at(2) makes read_ at least 3.
  read_ = std::max(read_, i + 1);
  return i < arguments.size() ? arguments[i] : fallback;
}
double Step::number(size_t i, double fallback) const {
  const std::string text = at(i);
  return text.empty() ? fallback : std::stod(text);
}
std::string Step::option(const std::string& key, std::string fallback) const {
  return has(key) ? options.find(key)->second : fallback;
}
double Step::option(const std::string& key, double fallback) const {
  return has(key) ? std::stod(options.find(key)->second) : fallback;
}
bool Step::has(const std::string& key) const {
  readOptions_.insert(key);
  return options.contains(key);
}

// Marks what it returns as read, so a step that passes it on to another look leaves nothing of it
// for finish() to report.
std::string Step::rest(size_t first) const {
  std::string look;
  for (size_t i = first; i < arguments.size(); ++i) look += at(i) + " ";
  for (const auto& [key, value] : options)
    if (!readOptions_.contains(key)) look += key + "=" + option(key) + " ";
  return look;
}

void Step::finish() const {
  const std::string unread = rest(read_);
  if (!unread.empty())
    throw std::runtime_error(verb + " has no use for " + unread.substr(0, unread.find(' ')));
}

Easel::Easel(const Studio& s, std::string n, double width, double height, int density)
    : studio(s), name(std::move(n)), w(width), h(height) {
  surface = cairo_image_surface_create(CAIRO_FORMAT_ARGB32, std::ceil(w) * density, std::ceil(h) * density);
  cairo_surface_set_device_scale(surface, density, density);
  c = cairo_create(surface);
  seed = 2166136261u;
  for (const unsigned char letter : name) seed = (seed ^ letter) * 16777619u;
}

Easel::~Easel() {
  cairo_destroy(c);
  cairo_surface_destroy(surface);
}

void Easel::setInk(std::string_view ink) const { setColour(c, colour(ink)); }

std::pair<double, double> Easel::place(const Step& step) const {
  const std::string at = step.option("at", "0.5,0.5");
  // stod() stops at the comma. Without a comma, npos + 1 is 0 and the same number counts twice:
  // at=0.3 means 0.3,0.3.
  return {w * std::stod(at), h * std::stod(at.substr(at.find(',') + 1))};
}

void Easel::paint(const std::string& look) {
  for (const std::string& part : split(look, " + ")) {
    const Step step(part);
    if (step.verb.empty()) continue;
    const auto whole = std::tuple(w, h, seed);
    cairo_save(c);
    if (const auto in = split(step.option("in"), ","); in.size() == 4) {
      const double x = w * std::stod(in[0]), y = h * std::stod(in[1]);
      cairo_translate(c, x, y);
      w *= std::stod(in[2]);
      h *= std::stod(in[3]);
      // So that chance can differ between two places of a frame that hold the same look.
      seed += static_cast<int>(x * 7 + y * 13);
    }
    const bool apart = step.has("alpha") || step.has("haze");
    if (apart) cairo_push_group(c);
    run(step);
    step.finish();
    if (apart) {
      // ATOP colours only what the step has painted in the group, not the empty part round it.
      // Popping the group puts the operator back for the frame.
      cairo_set_operator(c, CAIRO_OPERATOR_ATOP);
      setInk(step.option("haze", "ink/0"));
      cairo_paint(c);
      cairo_pop_group_to_source(c);
      cairo_paint_with_alpha(c, step.option("alpha", 1.0));
    }
    cairo_restore(c);
    std::tie(w, h, seed) = whole;
  }
}

void Easel::run(const Step& step) {
  if (const auto own = ownStep(step.verb)) return own(*this, step);
  noteUse("look " + step.verb);
  // Only plain arguments reach a named look; an option such as size=0.5 stays unread, and finish()
  // throws.
  if (auto named = studio.looks.find(step.verb); named != studio.looks.end())
    return locating(studio.tables / "looks.json", {step.verb}, [&] { paint(fillIn(*named, step)); });
  if (!studio.drawings.knows(step.verb)) throw std::runtime_error("no look or drawing named " + step.verb);
  placeDrawing(*this, step);
}

void checkNames(const Studio& studio) {
  for (auto& [name, _] : studio.looks.items()) {
    if (studio.drawings.knows(name) || ownStep(name))
      throw std::runtime_error("two things are named " + name);
  }
}
