/*
 * Turns the JSON of a pane into a Layout. Layout::parse hands the list of elements to read, which
 * makes one element of a line, or several if its name is numbered, and calls itself for the parts
 * of a group. A pane written out inside an element goes through Layout::parse again. The elements
 * keep the order of the file, which counts because an element can only be placed by an earlier
 * one.
 */
#include "ui/layout.h"

#include <map>
#include <regex>

#include "config/color.h"
#include "data/cells.h"
#include "data/point.h"

using data::BadCell, data::Cells, data::Json;

namespace {

// Another plain text needs a field in Element and a row here; read goes over the whole table.
constexpr struct {
  const char* column;
  std::string Layout::Element::*text;
} kTexts[] = {
    {"frame", &Layout::Element::frame},   {"skin", &Layout::Element::skin},
    {"digits", &Layout::Element::digits}, {"layout", &Layout::Element::layout},
    {"sample", &Layout::Element::sample}, {"attach", &Layout::Element::attach},
    {"in", &Layout::Element::in},         {"after", &Layout::Element::after},
    {"before", &Layout::Element::before}, {"over", &Layout::Element::over},
    {"under", &Layout::Element::under},   {"instead", &Layout::Element::instead},
};

// A word of the file as the value that it stands for.
template <class T>
void word(Cells& in, const char* column, T& value, const std::map<std::string, T>& words) {
  std::string given;
  // Without the column the value keeps its default, while a word that the map lacks is an error.
  if (!in.has(column)) return;
  in(column, given);
  const auto found = words.find(given);
  if (found == words.end()) in.fail(std::string(column) + " can't be " + given);
  value = found->second;
}

void read(Cells& in, Layout::Element& element) {
  static const std::map<std::string, std::optional<float>> shares{
      {"left", 0}, {"bottom", 0}, {"center", 0.5F}, {"right", 1}, {"top", 1}};
  static const std::map<std::string, VAlign> valigns{
      {"top", VAlign::top}, {"center", VAlign::center}, {"bottom", VAlign::bottom}};
  static const std::map<std::string, Edge> edges{
      {"none", Edge::none}, {"outline", Edge::outline}, {"shadow", Edge::shadow}};

  for (const auto& [column, text] : kTexts) in.maybe(column, element.*text);
  in.maybe("text", element.text).maybe("font", element.font).maybe("scale", element.scale);
  word(in, "align", element.align, shares);
  word(in, "valign", element.valign, valigns);
  word(in, "edge", element.edge, edges);
  if (std::string name; in.has("color")) {
    in("color", name);
    const Color* color = namedColor(name);
    if (!color) in.fail("there is no color " + name);
    element.color = *color;
  }
  in.maybe("size", element.size).maybe("cell", element.cell);
  in.maybe("bare", element.bare).maybe("hidden", element.hidden).maybe("beyond", element.beyond);
  in.maybe("columns", element.columns).maybe("gap", element.gap);
  in.maybe("at", element.at).maybe("move", element.move);
  in.maybe("left", element.left).maybe("right", element.right);
  in.maybe("top", element.top).maybe("bottom", element.bottom);
}

// "slot{1..5}" stands for slot1 to slot5.
struct Numbered {
  // Of "slot{08..12}" this keeps slot in before, 2 digits, 8 as first and a count of 5. A text
  // without a range stays whole in before, with a count of 0.
  explicit Numbered(const std::string& text) : before(text) {
    static const std::regex numbers(R"((.*)\{(\d{1,3})\.\.(\d{1,3})\}(.*))");
    std::smatch found;
    if (!std::regex_match(text, found, numbers)) return;
    before = found[1];
    behind = found[4];
    digits = found[2].length();
    first = std::stoi(found[2]);
    count = std::stoi(found[3]) - first + 1;
  }

  std::string nth(int place) const {
    if (count == 0) return before;
    const std::string number = std::to_string(first + place);
    // Place 0 of "slot{08..12}" is slot08 and place 2 slot10. The min keeps the unsigned
    // difference from wrapping when a number outgrows the digits, as 10 does in "{8..12}".
    return before + std::string(digits - std::min(digits, number.size()), '0') + number + behind;
  }

  std::string before, behind;
  std::size_t digits = 0;
  int first = 0, count = 0;
};

// What a line for several elements says of one of them. Of a list of texts each gets its own.
Json nth(const Json& line, std::size_t place, const std::string& where) {
  Json own = line;
  for (Json& value : own) {
    if (value.is_string()) {
      // Only the start of a value's own range counts: "pic{1..2}" at place 3 gives pic4.
      value = Numbered(value.get<std::string>()).nth(static_cast<int>(place));
    } else if (value.is_array() && !value.empty() && value[0].is_string()) {
      if (place >= value.size()) throw BadCell(where + ": there are too few texts");
      value = Json(value[place]);
    }
  }
  return own;
}

void read(const Json& lines, const std::string& where, std::vector<Layout::Element>& elements) {
  if (!lines.is_array()) throw BadCell(where + ": has no list of elements");
  for (const Json& line : lines) {
    // The kind is the one capital key. It holds the element's name, or what a group consists of.
    Json rest = line, what;
    std::string kind;
    for (const auto& [key, value] : line.items()) {
      if (std::isupper(static_cast<unsigned char>(key[0]))) {
        kind = key;
        what = value;
      }
    }
    const std::string here = where + ": " + kind + " " + (what.is_string() ? what.get<std::string>() : "");
    if (kind.empty()) throw BadCell(here + "no kind in " + line.dump());
    if (what.is_array() != (kind == "Row" || kind == "Column" || kind == "Grid"))
      throw BadCell(here + ": a Row, Column or Grid holds a list, any other kind a name");
    rest.erase(kind);

    const Numbered names(what.is_string() ? what.get<std::string>() : "");
    for (int place = 0; place < std::max(1, names.count); ++place) {
      // The reference holds through the body, as the parts of a group go into element.group and
      // not into this vector.
      Layout::Element& element = elements.emplace_back();
      element.kind = kind;
      element.name = names.nth(place);
      // A number or an object gets here too, and read throws because it is no list.
      if (!what.is_string()) read(what, where, element.group);
      Json own = names.count > 0 ? nth(rest, place, here) : rest;
      // An object is a pane written out in place. It has to leave own, because kTexts reads the
      // same column as text.
      if (const auto layout = own.find("layout"); layout != own.end() && layout->is_object()) {
        element.ownLayout = std::make_shared<const Layout>(Layout::parse(*layout, here));
        own.erase(layout);
      }
      // One number counts for both directions: 2 becomes [2, 2], since scale is a Point.
      if (const auto scale = own.find("scale"); scale != own.end() && scale->is_number())
        *scale = Json::array({*scale, *scale});
      Cells in(own, here);
      read(in, element);
      in.finish();
    }
  }
}

}  // namespace

Layout Layout::parse(const Json& file, const std::string& where) {
  Layout layout;
  Json rest = file;
  // A file that is no object, or has no elements, yields null, at which read throws. That has to
  // happen before the erase, which works by key on objects only.
  read(file.is_object() ? file.value("elements", Json()) : Json(), where, layout.elements);
  rest.erase("elements");
  Cells in(rest, where);
  in("size", layout.size).maybe("window", layout.window).maybe("skin", layout.skin);
  in.maybe("close", layout.close).maybe("bordered", layout.bordered).maybe("tall", layout.tall);
  in.finish();
  return layout;
}

const std::string& Layout::Element::neighbour() const {
  // The first name that is set wins. With both after and over, the element in after gives the
  // room, and corner() in layouts.cpp then goes to its right as well as above it.
  for (const std::string* name : {&in, &after, &before, &over, &under}) {
    if (!name->empty()) return *name;
  }
  return instead;
}
