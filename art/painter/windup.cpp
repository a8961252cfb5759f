/*
 * Delays an animation at one moment and writes the line for the zone that warns of its blow. The
 * zone's time is read from the animation, so a hold that delays the blow has to come before
 * warningOf.
 */
#include "windup.h"

#include <algorithm>
#include <sstream>

namespace {

constexpr double kZoneWidth = 100;  // of the group "zone", which lasts one second
constexpr double kZoneHeight = 1.6;
constexpr double kBody = 100;  // width of a hero, whose feet may stand beside the blow that meets his body

}  // namespace

void hold(Json& animation, std::vector<Layer>& layers, double at, double seconds) {
  const auto later = [&](double time) { return time > at ? time + seconds : time; };
  Json keys = Json::array();
  for (const Json& key : animation["keys"]) {
    keys.push_back({later(key[0]), key[1]});
    // The copied key keeps the pose still. Holding 0.3 at 0.2 turns keys at 0, 0.2 and 0.5 into 0,
    // 0.2, 0.5 and 0.8; without a key exactly at `at`, the movement is only stretched.
    if (key[0] == at) keys.push_back({at + seconds, key[1]});
  }
  animation["keys"] = keys;
  animation["length"] = later(animation["length"]);
  for (const char* span : {"attack", "follow"}) {
    if (!animation.contains(span)) continue;
    for (const int end : {0, 1}) animation[span][end] = later(animation[span][end]);
  }
  if (animation.contains("events")) {
    for (Json& event : animation["events"]) event[0] = later(event[0]);
  }
  for (Layer& layer : layers) {
    for (Layer::Key& key : layer.keys) key.time = later(key.time);
  }
}

std::string warningOf(const Json& animation, const Json& warn) {
  const bool own = warn.is_boolean();
  const double left = own ? animation.at("attack")[2] : warn.at(0);
  // Half a body is added on each side.
  const double width = kBody + (own ? animation.at("attack")[4] : warn.at(1)).get<double>();
  const double until = own ? animation.at("attack")[0] : animation.at("events")[0][0];
  const double size = width / kZoneWidth;
  std::ostringstream line;
  // A blow from 50 that is 220 wide gives at=160, size=3.2 and flat=0.5.
  line << "zone behind at=" << left + (width - kBody) / 2 << ",0 size=" << size
       << " flat=" << std::min(1.0, kZoneHeight / size) << " slow=" << until;
  return line.str();
}
