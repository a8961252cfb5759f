#include "motions.h"

#include <algorithm>
#include <cmath>
#include <sstream>
#include <stdexcept>

#include "windup.h"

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
  for (const char* key : {"loop", "next", "follow", "hurt"}) {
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

// Each drawing of the layers is painted once, as large as it is ever shown but no larger than the body's
// parts.
void addPictures(Figure& figure) {
  std::map<std::string, Part> pictures;
  for (const auto& [animation, layers] : figure.layers) {
    for (const Layer& layer : layers) {
      const std::string name = layer.picture();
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

}  // namespace

void addMotions(Figure& figure, const Json& motions, const Json& layerGroups, const Named& one,
                const std::string& blow) {
  for (auto& [name, row] : motions.items()) {
    const Json motion = wholeMotion(motions, row);
    Json drawn = animate(motion, figure, blow);
    joinPoses(figure.poses, drawn["keys"]);
    std::vector<Layer> layers = readLayers(motion.value("layers", Json::array()), layerGroups);
    for (Layer& layer : layers) {
      if (layer.grows) enlarge(layer, figure.height / 100);
    }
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
