#include "figure.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <sstream>
#include <stdexcept>

#include "look.h"
#include "names.h"
#include "windup.h"
#include "works.h"

namespace {

// "0 ready 0.12 windup 0.2 strike" as [[0, "ready"], [0.12, "windup"], [0.2, "strike"]].
Json timeline(const std::string& text) {
  Json keys = Json::array();
  std::istringstream in(text);
  double time;
  for (std::string name; in >> time >> name;) {
    const size_t sign = name.find('=');  // an event with a value
    keys.push_back(sign == std::string::npos ? Json{time, name}
                                             : Json{time, name.substr(0, sign), name.substr(sign + 1)});
  }
  return keys;
}

// A motion of the table, for this figure. When the figure throws something, the motion has an event instead
// of a blow.
Json animate(const Json& motion, const Figure& figure, const std::string& blow) {
  Json out = {{"length", motion.at("length")}, {"keys", timeline(motion.value("keys", ""))}};
  for (const char* key : {"loop", "next", "follow"}) {
    if (motion.contains(key)) out[key] = motion[key];
  }
  Json events = timeline(motion.value("events", ""));
  if (motion.contains("hit")) {
    const double from = motion["hit"][0], to = motion["hit"][1], reach = motion.value("reach", 1.0);
    if (!blow.empty() && motion.value("blow", false)) {
      events.push_back({from, blow});
    } else if (motion.contains("box")) {
      const Json& box = motion["box"];
      out["attack"] = {from, to, box.at(0), box.at(1), box.at(2), box.at(3)};
    } else if (motion.value("around", false)) {
      out["attack"] = {from, to, -figure.width / 2, 0, figure.width, figure.height};
    } else {
      out["attack"] = {from, to, 0, figure.height * 0.1, figure.width / 2 + 100 * reach, figure.height * 0.9};
    }
  }
  std::stable_sort(events.begin(), events.end(), [](const Json& a, const Json& b) { return a[0] < b[0]; });
  if (!events.empty()) out["events"] = events;
  return out;
}

// Where every bone is in a pose, in units of the drawings with y down; without those that the pose hides.
std::map<std::string, cairo_matrix_t> stand(const Figure& figure, const std::string& pose) {
  std::map<std::string, cairo_matrix_t> places;
  const Json turns = figure.poses.value(pose, Json::object());
  for (const Bone& bone : figure.bones) {
    cairo_matrix_t m;
    cairo_matrix_init_identity(&m);
    const Json turn = turns.value(bone.name, Json::array({0, 0, 0}));
    if (turn.size() > 5 && turn[5] == 0) continue;
    if (!bone.parent.empty()) m = places.at(bone.parent);
    cairo_matrix_translate(&m, bone.x + turn[0].get<double>(), -bone.y - turn[1].get<double>());
    cairo_matrix_rotate(&m, turn[2].get<double>() * M_PI / 180);
    if (turn.size() > 3) cairo_matrix_scale(&m, turn[3], turn[4]);
    places[bone.name] = m;
  }
  return places;
}

const Json& named(const std::string& name, const Json& rows, const std::string& kind) {
  if (!rows.contains(name)) throw std::runtime_error("no " + kind + " named " + name);
  return rows[name];
}

// The body of this name. What it lacks is taken from the one that it names as `like`.
Json whole(const Json& rows, const std::string& name) {
  const Json& own = named(name, rows, "body");
  Json row = own.contains("like") ? whole(rows, own["like"]) : Json::object();
  row.merge_patch(own);
  row.erase("like");
  return row;
}

// The same for a set of motions. A motion replaces the whole one of the same name that is inherited.
Json wholeMotions(const Json& rows, const std::string& name) {
  const Json& own = named(name, rows, "set of motions");
  Json row = own.contains("like") ? wholeMotions(rows, own["like"]) : Json::object();
  Json poses = row.value("poses", Json::object());
  poses.update(own.value("poses", Json::object()));
  row.update(own);
  row.erase("like");
  row["poses"] = poses;
  return row;
}

// Adds the poses that keys join: "lunge+chop" is the pose "lunge", with the bones that "chop" moves placed as
// in "chop".
void joinPoses(Json& poses, const Json& keys) {
  for (const Json& key : keys) {
    const std::string name = key[1];
    if (poses.contains(name)) continue;
    Json joined = Json::object();
    std::istringstream in(name);
    for (std::string part; std::getline(in, part, '+');) {
      if (!poses.contains(part)) throw std::runtime_error("no pose named " + part);
      joined.update(poses[part]);
    }
    poses[name] = joined;
  }
}

std::string pictureOf(const Layer& layer) {
  return layer.ink.empty() ? layer.drawing : layer.drawing + "_" + layer.ink;
}

// Each drawing of the layers is painted once, as large as it is ever shown but no larger than the body's
// parts.
void addPictures(Figure& figure) {
  std::map<std::string, Part> pictures;
  for (const auto& [animation, layers] : figure.layers) {
    for (const Layer& layer : layers) {
      const std::string name = pictureOf(layer);
      Part& part = pictures.try_emplace(name, Part{name, "", layer.drawing, 0.1, layer.ink}).first->second;
      for (const Layer::Key& key : layer.keys)
        part.scale =
            std::max({part.scale, std::abs(key.scaleX) / figure.size, std::abs(key.scaleY) / figure.size});
      part.scale = std::min(part.scale, 1.0);
    }
  }
  for (auto& [name, part] : pictures) figure.pictures.push_back(std::move(part));
}

// A motion is either the name of another motion, which is then used, or an object. An object with "like"
// takes from that motion what it does not say itself.
Json wholeMotion(const Json& motions, const Json& row) {
  if (row.is_string()) return wholeMotion(motions, motions.at(row.get<std::string>()));
  if (!row.contains("like")) return row;
  Json motion = wholeMotion(motions, row["like"]);
  motion.update(row);
  return motion;
}

void addMotions(Figure& figure, const Json& motions, const Json& layerGroups, const Named& one,
                const std::string& blow) {
  for (auto& [name, row] : motions.items()) {
    const Json motion = wholeMotion(motions, row);
    Json drawn = animate(motion, figure, blow);
    joinPoses(figure.poses, drawn["keys"]);
    std::vector<Layer> layers = readLayers(motion.value("layers", Json::array()), layerGroups);
    if (motion.contains("hold")) hold(drawn, layers, motion["hold"].at(0), motion["hold"].at(1));
    if (motion.contains("warn")) {
      for (Layer& layer : readLayers(Json::array({warningOf(drawn, motion["warn"])}), layerGroups))
        layers.push_back(std::move(layer));
    }
    if (motion.value("loop", false)) wrapAround(layers, motion["length"]);
    for (const Named& own : expand(one.fill(name))) {
      figure.animations[own.name] = drawn;
      figure.layers[own.name] = layers;
    }
  }
  addPictures(figure);
}

// Hidden bones are hidden in every pose, except those that the pose names.
void hideBones(Json& poses, const Json& bones) {
  for (Json& pose : poses) {
    for (const Json& b : bones) {
      if (b.size() > 4 && !pose.contains(b[0])) pose[b[0].get<std::string>()] = {0, 0, 0, 1, 1, 0};
    }
  }
}

// The box that a drawing fills, found by drawing it without keeping the picture.
cairo_rectangle_t inkOf(const std::function<void(cairo_t*)>& draw) {
  cairo_surface_t* nowhere = cairo_recording_surface_create(CAIRO_CONTENT_COLOR_ALPHA, nullptr);
  cairo_t* trial = cairo_create(nowhere);
  draw(trial);
  cairo_rectangle_t box;
  cairo_recording_surface_ink_extents(nowhere, &box.x, &box.y, &box.width, &box.height);
  cairo_destroy(trial);
  cairo_surface_destroy(nowhere);
  return box;
}

// The limbs of the far side have the names of the near ones with "back" at the end.
std::string nearSide(const std::string& part) {
  return part.ends_with("back") ? part.substr(0, part.size() - 4) : part;
}

// In units of the drawings, looking right.
void sketch(cairo_t* c, const Figure& figure, const Part& part, const Studio& studio, double outline) {
  cairo_save(c);
  cairo_scale(c, part.scale, part.scale);
  const bool borrows = studio.cast->knows(part.ink);
  Inks inks = borrows ? studio.cast->find(part.ink).inks : figure.inks;
  if (!borrows && !part.ink.empty()) inks["light"] = part.ink;
  studio.drawings.draw(c, part.drawing, nearSide(part.name) == part.name ? studio.palette : studio.shaded,
                       inks, outline / part.scale);
  cairo_restore(c);
}

// In points, as its sheet holds it.
void draw(cairo_t* c, const Figure& figure, const Part& part, const Studio& studio) {
  cairo_scale(c, (figure.facesRight ? 1 : -1) * figure.size, figure.size);
  const double outline = 1.2 / std::pow(std::max(1.0, figure.size), 0.5);
  sketch(c, figure, part, studio, outline);
}

// The room that a part takes around its joint, in points with y down.
struct Room {
  double left, top, right, bottom;
  double middleX() const { return (left + right) / 2; }
  double middleY() const { return (top + bottom) / 2; }
};

Room measure(const Figure& figure, const Part& part, const Studio& studio) {
  const cairo_rectangle_t ink = inkOf([&](cairo_t* c) { draw(c, figure, part, studio); });
  const double left = std::floor(ink.x), top = std::floor(ink.y);
  return {left, top, left + std::ceil(ink.width) + 1, top + std::ceil(ink.height) + 1};
}

// How far a pose reaches below the ground, in units of the drawings, not counting what is held or hangs down.
double depth(const Figure& figure, const std::string& pose, const Studio& studio) {
  const auto places = stand(figure, pose);
  const cairo_rectangle_t ink = inkOf([&](cairo_t* c) {
    for (const Part& part : figure.parts) {
      const bool hangs =
          part.name == "weapon" || part.name == "cape" || part.name == "hair" || part.name == "shield";
      if (hangs || !places.contains(part.bone)) continue;
      cairo_set_matrix(c, &places.at(part.bone));
      sketch(c, figure, part, studio, 0);
    }
  });
  return ink.y + ink.height;
}

std::string partLook(const Figure& figure, const Part& part, const Room& room) {
  std::ostringstream look;
  look << room.right - room.left << "x" << room.bottom - room.top << " part " << figure.name << " "
       << part.name << " " << -room.left << " " << -room.top;
  return look.str();
}

const Part& partOf(const Figure& figure, const std::string& name) {
  for (const auto* parts : {&figure.parts, &figure.pictures}) {
    const auto part = std::ranges::find(*parts, name, &Part::name);
    if (part != parts->end()) return *part;
  }
  throw std::runtime_error(figure.name + " has no part " + name);
}

double rounded(double value, double steps = 100) { return std::round(value * steps) / steps; }

// Puts a part on the figure's sheet, and gives its picture and middle.
Json addFrame(FigureFiles& out, const Figure& figure, const Part& part, const Studio& studio) {
  const Room room = measure(figure, part, studio);
  const std::string picture = figure.name + "/" + figure.name + "_" + part.name + ".png";
  out.frames[picture] = partLook(figure, part, room);
  return {{"picture", picture}, {"x", rounded(room.middleX())}, {"y", rounded(-room.middleY())}};
}

void describeLayers(FigureFiles& out, const Figure& figure, const Studio& studio) {
  const double side = figure.facesRight ? 1 : -1;
  std::map<std::string, Json> frames;
  for (const Part& part : figure.pictures) frames[part.name] = addFrame(out, figure, part, studio);
  for (const auto& [animation, layers] : figure.layers) {
    for (const Layer& layer : layers) {
      Json row = frames.at(pictureOf(layer));
      const double painted = partOf(figure, pictureOf(layer)).scale * figure.size;
      if (layer.behind) row["behind"] = true;
      if (layer.drawing.starts_with("warn-")) row["warns"] = true;
      for (const Layer::Key& key : layer.keys) {
        row["keys"].push_back({rounded(key.time, 1000), rounded(side * key.x, 10), rounded(key.y, 10),
                               rounded(side * key.turn, 10), rounded(key.scaleX / painted),
                               rounded(key.scaleY / painted), rounded(key.opacity)});
      }
      out.description["animations"][animation]["layers"].push_back(row);
    }
  }
}

std::vector<Bone> bonesOf(const Json& body, const Json& row) {
  const Json joints = row.value("joints", Json::object());
  std::vector<Bone> bones;
  for (const Json& b : body.at("bones")) {
    const Json joint = joints.value(b[0].get<std::string>(), Json::array({b[2], b[3]}));
    bones.push_back({b[0], b[1], joint[0], joint[1]});
  }
  return bones;
}

std::vector<Part> partsOf(const Json& body, const Json& row, const Named& one) {
  Json wear = body.value("wear", Json::object());
  wear.update(row.value("wear", Json::object()));
  std::vector<Part> parts;
  for (const Json& p : body.at("parts")) {
    const std::string name = p[0];
    const std::string drawing =
        one.fill(wear.value(name, wear.value(nearSide(name), p[2].get<std::string>())));
    if (!drawing.empty()) parts.push_back({name, p[1], drawing, p.size() > 3 ? p[3].get<double>() : 1});
  }
  return parts;
}

// Instead of its bones, a pose may have the name of another pose. It then looks like that one.
Json posesOf(const Json& body, const Json& moves, const Json& row) {
  Json poses = body.at("poses");
  poses.update(moves.at("poses"));
  poses.merge_patch(row.value("poses", Json::object()));
  for (Json& pose : poses) {
    while (pose.is_string()) pose = Json(poses.at(pose.get<std::string>()));
  }
  return poses;
}

Figure figureOf(const Named& one, const Json& row, const Json& body, const Json& motions,
                const Json& layerGroups) {
  Figure f;
  f.name = one.name;
  f.width = row.value("size", body.at("size"))[0];
  f.height = row.value("size", body.at("size"))[1];
  f.size = row.value("scale", body.value("scale", f.height / body.at("size")[1].get<double>()));
  f.facesRight = row.value("faces", body.value("faces", "left")) == "right";
  f.isLook = row.value("look", false);
  f.sheet = body.value("sheet", "");
  f.inks = body.value("inks", Inks{});
  for (auto& [role, ink] : row.value("inks", Inks{})) f.inks[role] = one.fill(ink);
  f.bones = bonesOf(body, row);
  f.parts = partsOf(body, row, one);
  Json moves = wholeMotions(motions, row.value("moves", body.at("moves").get<std::string>()));
  f.poses = posesOf(body, moves, row);
  moves.erase("poses");
  moves.update(row.value("animations", Json::object()));
  addMotions(f, moves, layerGroups, one, one.fill(row.value("throws", "")));
  hideBones(f.poses, body.at("bones"));
  return f;
}

}  // namespace

Cast::Cast(const Json& bodies, const Json& motions, const Json& layerGroups, const Json& rows) {
  for (auto& [pattern, row] : rows.items()) {
    naming("figure " + pattern, [&] {
      const Json body = whole(bodies, row.at("body"));
      for (const Named& one : expand(pattern))
        figures_.push_back(figureOf(one, row, body, motions, layerGroups));
    });
  }
}

void Cast::portray(cairo_t* c, const Studio& studio, const std::string& name, const std::string& view,
                   const std::string& pose, double w, double h) const {
  const Figure& figure = find(name);
  const std::string first = figure.animations.at(
      figure.animations.contains("idle") ? "idle" : figure.animations.begin().key())["keys"][0][1];
  const auto places = stand(figure, pose.empty() ? first : pose);
  auto draw = [&](cairo_t* to, const std::string& only, double outline) {
    for (const Part& part : figure.parts) {
      if (!places.contains(part.bone) || (!only.empty() && part.bone != only)) continue;
      if (view == "head" && part.name == "weapon") continue;
      cairo_save(to);
      cairo_transform(to, &places.at(part.bone));
      sketch(to, figure, part, studio, outline);
      cairo_restore(to);
    }
  };
  auto room = [&](const std::string& only) { return inkOf([&](cairo_t* to) { draw(to, only, 0); }); };
  cairo_rectangle_t box = room("");
  const cairo_rectangle_t head = places.contains("head") ? room("head") : cairo_rectangle_t{};
  if (view != "whole" && head.width > 10) {
    const double size = view == "head" ? 76 : 96;
    if (places.contains(
            "chest")) {  // people have their face always in the same place, whatever they wear on their head
      const cairo_matrix_t& neck = places.at("head");
      box = {neck.x0 + 2 - size / 2, neck.y0 - (view == "head" ? 64 : 70), size, size};
    } else {
      const double all = std::max(size * 0.76, std::max(head.width, head.height) * 1.06);
      box = {head.x + (head.width - all) / 2, head.y + (head.height - all) / 2, all, all};
    }
  }
  const double grow = std::min(w / box.width, h / box.height) * (view == "whole" ? 0.96 : 1);
  const double x = box.x + box.width / 2, y = box.y + box.height / 2;
  cairo_save(c);
  cairo_translate(c, w / 2, h / 2);
  cairo_scale(c, grow, grow);
  cairo_translate(c, -x, -y);
  draw(c, "", std::clamp(1.2 / std::sqrt(grow), 0.5, 2.0));
  cairo_restore(c);
}

bool Cast::knows(const std::string& name) const {
  noteUse("figure " + name);
  return std::any_of(figures_.begin(), figures_.end(), [&](auto& f) { return f.name == name; });
}

const Figure& Cast::find(const std::string& name) const {
  noteUse("figure " + name);
  const auto figure = std::find_if(figures_.begin(), figures_.end(), [&](auto& f) { return f.name == name; });
  if (figure == figures_.end()) throw std::runtime_error("no figure named " + name);
  return *figure;
}

void Cast::drawPart(cairo_t* c, const Studio& studio, const std::string& name,
                    const std::string& part) const {
  const Figure& figure = find(name);
  draw(c, figure, partOf(figure, part), studio);
}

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
  for (auto& [pose, turns] : figure.poses.items()) {
    Json& mine = d["poses"][pose] = Json::object();
    for (auto& [bone, turn] : turns.items()) {
      Json t = turn;
      t[0] = rounded(side * t[0].get<double>() * figure.size);
      t[1] = rounded(t[1].get<double>() * figure.size);
      t[2] = side * t[2].get<double>();
      mine[bone] = t;
    }
    if (pose != "lie") continue;
    Json& root = mine[figure.bones.at(0).name];
    if (root.is_null()) root = {0, 0, 0};
    root[1] = rounded(root[1].get<double>() + depth(figure, pose, studio) * figure.size);
  }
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
  const double wide = std::ceil(std::max(x - own.left, own.right - x)),
               high = std::ceil(std::max(y - own.top, own.bottom - y));
  return partLook(other, cover, {x - wide, y - high, x + wide, y + high});
}
