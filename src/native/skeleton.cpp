#include "native/skeleton.h"

#include <algorithm>
#include <cctype>
#include <stdexcept>

#include "engine/files.h"
#include "engine/json.h"
#include "engine/log.h"

namespace {

using Json = nlohmann::json;
using Places = std::unordered_map<std::string, int>;  // in a list, by name

void require(bool good, const char* what) {
  if (!good) throw std::runtime_error(what);
}

Point point(const Json& row) { return {row.at("x"), row.at("y")}; }

// Numbers left out at the end keep their defaults. A layer's key [0.2, 5, 0, 90], read from index
// 1, gives x 5, y 0 and 90 degrees, with scales and opacity at 1. The check on the count keeps the
// loop inside `fields`.
Skeleton::Turn readTurn(const Json& numbers, std::size_t first = 0) {
  Skeleton::Turn turn;
  float* const fields[] = {&turn.x, &turn.y, &turn.degrees, &turn.scaleX, &turn.scaleY, &turn.opacity};
  require(numbers.size() <= first + std::size(fields), "a turn of too many numbers");
  for (std::size_t i = first; i < numbers.size(); ++i) *fields[i - first] = numbers[i];
  return turn;
}

// Bones that the pose doesn't name keep the default turn, so the list always matches the bones in
// length and order.
Skeleton::Pose readPose(const Json& turns, const Places& bones) {
  Skeleton::Pose pose(bones.size());
  for (const auto& [bone, numbers] : turns.items()) pose[bones.at(bone)] = readTurn(numbers);
  return pose;
}

Skeleton::Layer readLayer(const Json& row) {
  Skeleton::Layer layer{spriteFrames->get(row.at("picture")),
                        point(row),
                        row.value("behind", false),
                        row.value("warns", false),
                        {}};
  for (const Json& key : row.at("keys")) layer.keys.push_back({key.at(0), readTurn(key, 1)});
  require(std::ranges::is_sorted(layer.keys, {}, &Skeleton::Layer::Key::time), "keys out of order");
  return layer;
}

std::string lower(std::string text) {
  for (char& c : text) c = static_cast<char>(std::tolower(static_cast<unsigned char>(c)));
  return text;
}

Skeleton::Span span(const Json& numbers) { return {numbers.at(0), numbers.at(1)}; }

// For a figure drawn facing left, a box from 20 to 80 ahead of it becomes one from -80 to -20.
Skeleton::Box box(const Json& numbers, int faces) {
  Rect where{numbers.at(2), numbers.at(3), numbers.at(4), numbers.at(5)};
  if (faces < 0) where.x = -where.right();  // the file counts it the way the figure looks
  return {span(numbers), where};
}

Skeleton::Animation readAnimation(const Json& row, const Places& poses, int faces) {
  Skeleton::Animation a;
  a.length = row.at("length");
  require(a.length >= 0.01, "an animation without length");
  a.loop = row.value("loop", false);
  a.next = row.value("next", "");
  for (const Json& key : row.at("keys")) a.keys.push_back({key.at(0), poses.at(key.at(1))});
  for (const Json& event : row.value("events", Json::array()))
    a.events.push_back(
        {event.at(0), lower(event.at(1)), event.size() > 2 ? event[2].get<std::string>() : ""});
  // The file may list events in any order; those of the same time keep the order written.
  std::ranges::stable_sort(a.events, {}, &Skeleton::Event::time);
  for (const Json& layer : row.value("layers", Json::array())) a.layers.push_back(readLayer(layer));
  // Without these entries the spans stay at 0 to -1, which holds no time at all.
  if (row.contains("follow")) a.follow = span(row["follow"]);
  if (row.contains("attack")) a.attack = box(row["attack"], faces);
  if (row.contains("hurt")) a.hurt = box(row["hurt"], faces);
  return a;
}

Skeleton read(const Json& file) {
  Skeleton s;
  s.size = {file.at("size").at(0), file.at("size").at(1)};
  s.faces = file.at("faces") == "left" ? -1 : 1;

  Places bones, poses;
  for (const Json& row : file.at("bones")) {
    const std::string parent = row.at("parent");
    // Only bones already read can be found here, so a parent's index is always below its child's.
    s.bones.push_back({row.at("name"), parent.empty() ? -1 : bones.at(parent), point(row)});
    bones[s.bones.back().name] = static_cast<int>(s.bones.size()) - 1;
  }
  // Two bones of one name are refused as well: they share an entry in `bones`, which then is
  // smaller than the list.
  require(s.bones.size() <= Skeleton::mostBones && bones.size() == s.bones.size(), "too many bones");
  for (const Json& row : file.at("parts")) {
    const std::string picture = row.at("picture");
    s.parts.push_back({picture, bones.at(row.at("bone")), point(row), spriteFrames->get(picture)});
  }
  if (file.contains("crown")) {
    const Json& row = file["crown"];
    s.crown = {bones.at(row.at("bone")), point(row), row.at("size")};
  }
  for (const auto& [name, turns] : file.at("poses").items()) {
    poses[name] = static_cast<int>(s.poses.size());
    s.poses.push_back(readPose(turns, bones));
  }
  for (const auto& [name, row] : file.at("animations").items())
    s.animations[name] = readAnimation(row, poses, s.faces);
  // Only the keys are taken: length, events and boxes of `lacking` stay at their defaults.
  if (s.has("idle")) s.lacking.keys = s.animations["idle"].keys;
  return s;
}

constexpr const char* kStranger = "stranger";

}  // namespace

const Skeleton::Animation& Skeleton::get(const std::string& animation) const {
  const auto found = animations.find(animation);
  return found == animations.end() ? lacking : found->second;
}

void Skeletons::LoadArmatureRes(const std::string& folder, const std::string& name) {
  const std::string path = folder + name;
  // The sheet goes in first, because reading the skeleton looks up its frames by name.
  if (files->find(path + ".plist")) spriteFrames->addSheet(path + ".plist");
  const auto text = files->read(path + ".json");
  if (!text) return;
  try {
    // The entry is assigned only after reading has succeeded, so a bad file leaves an earlier
    // skeleton of that name in place.
    skeletons_[name] = std::make_shared<Skeleton>(read(parseCommented(*text)));
  } catch (const std::exception& error) {
    logLine("no good skeleton: " + path + ".json: " + error.what());
  }
}

void Skeletons::RemoveArmatureRes(const std::string& folder, const std::string& name) {
  skeletons_.erase(name);
  const std::string path = folder + name;
  if (files->find(path + ".plist")) spriteFrames->removeSheet(path + ".plist");
}

SkeletonPtr Skeletons::find(const std::string& name) {
  auto found = skeletons_.find(name);
  // The handler may have loaded the skeleton, so the map is searched again.
  if (found == skeletons_.end() && onMissing && onMissing(name)) found = skeletons_.find(name);
  return found == skeletons_.end() ? nullptr : found->second;
}

SkeletonPtr Skeletons::characterOf(const std::string& name) {
  if (auto found = find(name)) return found;
  logLine("no skeleton of " + name);
  // Goes past find(), so `onMissing` isn't asked for the stranger. If it can't be loaded, callers
  // get an empty skeleton, and the next call tries again.
  if (!skeletons_.contains(kStranger))
    LoadArmatureRes("resource/character/" + std::string(kStranger) + "/", kStranger);
  const auto stranger = skeletons_.find(kStranger);
  return stranger == skeletons_.end() ? std::make_shared<Skeleton>() : stranger->second;
}
