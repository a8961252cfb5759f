#include "cast.h"

#include <algorithm>
#include <stdexcept>

#include "motions.h"
#include "studio.h"
#include "works.h"

namespace {

constexpr const char* kVariant = "-pained";  // ends the names of drawings of a face in pain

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

// Hidden bones are hidden in every pose, except those that the pose names.
void hideBones(Json& poses, const Json& bones) {
  for (Json& pose : poses) {
    for (const Json& b : bones) {
      if (b.size() > 4 && !pose.contains(b[0])) pose[b[0].get<std::string>()] = {0, 0, 0, 1, 1, 0};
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

// A face that can show pain is painted twice. The second picture covers the first in the poses that name its
// bone; others hide it. Above it is a place for a crown.
void addPainedFace(Figure& figure, const Json& crown, const Drawings& drawings) {
  const auto face = std::ranges::find_if(
      figure.parts, [&](const Part& part) { return drawings.varies(part.drawing, kVariant); });
  if (face == figure.parts.end()) {
    for (Json& pose : figure.poses) pose.erase(kPain);
    return;
  }
  for (Json& pose : figure.poses) {
    if (!pose.contains(kPain)) pose[kPain] = {0, 0, 0, 1, 1, 0};
  }
  const double scale = face->scale;
  figure.crown = {face->bone, scale * crown[0].get<double>(), scale * crown[1].get<double>(),
                  scale * crown[2].get<double>()};
  Part pained = *face;
  pained.name = pained.bone = kPain;
  pained.variant = kVariant;
  figure.bones.push_back({kPain, face->bone, 0, 0});
  figure.parts.insert(face + 1, pained);
}

Figure figureOf(const Named& one, const Json& row, const Json& body, const Json& motions,
                const Json& layerGroups, const Drawings& drawings) {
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
  addPainedFace(f, row.value("crown", Json{3, 32, 1.2}), drawings);
  return f;
}

}  // namespace

Cast::Cast(const Drawings& drawings, Json bodies, Json motions, Json layerGroups)
    : drawings_(drawings),
      bodies_(std::move(bodies)),
      motions_(std::move(motions)),
      layerGroups_(std::move(layerGroups)) {}

void Cast::add(const std::string& pattern, const Json& row) {
  const Json body = whole(bodies_, row.at("body"));
  for (const Named& one : expand(pattern)) {
    if (std::ranges::count(figures_, one.name, &Figure::name) > 0)
      throw std::runtime_error("a second figure " + one.name);
    figures_.push_back(figureOf(one, row, body, motions_, layerGroups_, drawings_));
  }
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
