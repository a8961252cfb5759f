/*
 * Turns a figure into the description that the game reads and the rows of its picture sheet. Each
 * part is measured once to give its row on the sheet and its middle in the description, so that
 * both agree on the picture's box. Lengths are brought from units of the drawings to points by the
 * figure's size, and x and turns change sign for a figure that faces left. The layers come last,
 * because they are added to the animations already copied into the description.
 */
#include "figurefiles.h"

#include <algorithm>
#include <cmath>
#include <sstream>

#include "figureart.h"

namespace {

// The room that a part takes around its joint, in points with y down.
struct Room {
  double left, top, right, bottom;
  double middleX() const { return (left + right) / 2; }
  double middleY() const { return (top + bottom) / 2; }
};

Room measure(const Figure& figure, const Part& part, const Studio& studio) {
  const cairo_rectangle_t ink = inkOf([&](cairo_t* c) { drawPart(c, studio, figure, part); });
  const double left = std::floor(ink.x), top = std::floor(ink.y);
  // The 1 makes up for rounding the left edge down: ink from -3.1 with a width of 10 ends at 6.9,
  // but -4 + 10 is only 6.
  return {left, top, left + std::ceil(ink.width) + 1, top + std::ceil(ink.height) + 1};
}

std::string partLook(const Figure& figure, const Part& part, const Room& room) {
  std::ostringstream look;
  // Writes the size and then where the joint lies from the top left corner: a room from -4, -9 to
  // 8, 6 becomes "12x15 part", the two names, "4 9".
  look << room.right - room.left << "x" << room.bottom - room.top << " part " << figure.name << " "
       << part.name << " " << -room.left << " " << -room.top;
  return look.str();
}

// The default keeps two decimals; 1000 steps keep three and 10 keep one.
double rounded(double value, double steps = 100) { return std::round(value * steps) / steps; }

// Puts a part on the figure's sheet, and gives its picture and middle.
Json addFrame(FigureFiles& out, const Figure& figure, const Part& part, const Studio& studio) {
  const Room room = measure(figure, part, studio);
  const std::string picture = figure.name + "/" + figure.name + "_" + part.name + ".png";
  out.frames[picture] = partLook(figure, part, room);
  // The room has y down but the description has y up, hence the minus sign.
  return {{"picture", picture}, {"x", rounded(room.middleX())}, {"y", rounded(-room.middleY())}};
}

void describeLayers(FigureFiles& out, const Figure& figure, const Studio& studio) {
  const double side = figure.facesRight ? 1 : -1;
  std::map<std::string, Json> frames;
  for (const Part& part : figure.pictures) frames[part.name] = addFrame(out, figure, part, studio);
  for (const auto& [animation, layers] : figure.layers) {
    for (const Layer& layer : layers) {
      // A copy for each layer, as several layers may show the same picture with different keys. A
      // picture that the figure does not list makes at() throw.
      Json row = frames.at(layer.picture());
      // The picture on the sheet already has this scale, so the keys are divided by it: painted at
      // 3, a key of scale 1.5 becomes 0.5.
      const double painted = partOf(figure, layer.picture()).scale * figure.size;
      if (layer.behind) row["behind"] = true;
      if (layer.drawing.starts_with("warn-")) row["warns"] = true;
      for (const Layer::Key& key : layer.keys) {
        // The scales keep their sign for a figure that faces left, since drawPart has mirrored the
        // picture itself.
        row["keys"].push_back({rounded(key.time, 1000), rounded(side * key.x, 10), rounded(key.y, 10),
                               rounded(side * key.turn, 10), rounded(key.scaleX / painted),
                               rounded(key.scaleY / painted), rounded(key.opacity)});
      }
      out.description["animations"][animation]["layers"].push_back(row);
    }
  }
}

}  // namespace

FigureFiles describe(const Figure& figure, const Studio& studio) {
  FigureFiles out;
  const double side = figure.facesRight ? 1 : -1;
  Json& d = out.description;
  d = {{"size", {figure.width, figure.height}}, {"faces", figure.facesRight ? "right" : "left"}};
  d["bones"] = d["parts"] = Json::array();
  d["poses"] = d["animations"] = Json::object();
  for (const Bone& bone : figure.bones) {
    d["bones"].push_back({{"name", bone.name},
                          {"parent", bone.parent},
                          {"x", rounded(side * bone.x * figure.size)},
                          {"y", rounded(bone.y * figure.size)}});
  }
  for (const Part& part : figure.parts) {
    Json row = addFrame(out, figure, part, studio);
    row.update({{"name", part.name}, {"bone", part.bone}});
    d["parts"].push_back(row);
  }
  if (const Crown& crown = figure.crown; !crown.bone.empty()) {
    d["crown"] = {{"bone", crown.bone},
                  {"x", rounded(side * crown.x * figure.size)},
                  {"y", rounded(crown.y * figure.size)},
                  {"size", rounded(crown.size * figure.size)}};
  }
  for (auto& [pose, turns] : figure.poses.items()) {
    Json& mine = d["poses"][pose] = Json::object();
    for (auto& [bone, turn] : turns.items()) {
      // Only the shift and the angle change; further numbers, the scales and the mark for hiding,
      // are copied as they are.
      Json t = turn;
      t[0] = rounded(side * t[0].get<double>() * figure.size);
      t[1] = rounded(t[1].get<double>() * figure.size);
      t[2] = side * t[2].get<double>();
      mine[bone] = t;
    }
    if (!pose.starts_with("lie")) continue;  // on the ground
    // Raises the first bone, and with it all that hangs from it, by what the pose would sink into
    // the ground: a depth of 12 at size 1.5 adds 18 points. A pose that does not mention this bone
    // has null here and starts from zeros.
    Json& root = mine[figure.bones.at(0).name];
    if (root.is_null()) root = {0, 0, 0};
    root[1] = rounded(root[1].get<double>() + depthOf(figure, pose, studio) * figure.size);
  }
  // This replaces the whole object, so it has to come before describeLayers, which writes into it.
  if (!figure.animations.empty()) d["animations"] = figure.animations;
  describeLayers(out, figure, studio);
  return out;
}

std::string coverLook(const Figure& figure, const Figure& other, const std::string& part,
                      const Studio& studio) {
  const Room old = measure(figure, partOf(figure, part), studio);
  const Part& cover = partOf(other, part);
  const Room own = measure(other, cover, studio);
  const double x = old.middleX(), y = old.middleY();
  // Takes the longer way from the old middle to the cover's edges on both sides, so that nothing
  // is cut off: with the middle at 5 and a cover from -4 to 10, the room runs from -4 to 14.
  const double wide = std::ceil(std::max(x - own.left, own.right - x)),
               high = std::ceil(std::max(y - own.top, own.bottom - y));
  return partLook(other, cover, {x - wide, y - high, x + wide, y + high});
}
