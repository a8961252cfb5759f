/*
 * Builds the landscape from a data table: each row becomes a layer, each of its sprites sits in a
 * holder node, and the names in `moves` are looked up in kMotions. Several motions can run at
 * once, because travel acts on the holder, while flapping, swaying and the like act on the sprite.
 * The last row is the nearest layer, which goes on the map itself and is returned for the
 * buildings; the rest become parts of the parallax.
 */
#include "modules/lingdi/interface/map/landscape.h"

#include <algorithm>

#include "data/manor_field.h"
#include "engine/parallax.h"
#include "engine/sprite.h"
#include "zarn/log.h"

using namespace action;
using data::ManorSprite;

namespace {

// A sprite travels with its holder, so that its own motions add to the journey.
struct Motion {
  std::string_view name;
  void (*start)(Node& holder, Sprite& sprite, const ManorSprite& row);
};

Action backAndForth(double seconds, Point way) {
  return forever(sequence({moveBy(seconds, way), moveBy(seconds, way * -1)}));
}

// Pictures look to the right.
Action face(float direction) {
  return once([direction](Node& holder) { holder.setScale(direction < 0 ? -1 : 1, 1); });
}

constexpr Motion kMotions[] = {
    {"glide", [](Node& holder, Sprite&,
                 const ManorSprite& row) { holder.runAction(backAndForth(row.seconds, row.way)); }},
    {"pass",
     [](Node& holder, Sprite&, const ManorSprite& row) {
       // Travels one way and jumps back: from x 100 with a way of 300 it reaches 400, then starts
       // at 100 again.
       holder.runAction(forever(sequence({moveBy(row.seconds, row.way), place(row.at)})));
     }},
    {"stroll",
     [](Node& holder, Sprite&, const ManorSprite& row) {
       holder.runAction(forever(sequence({face(row.way.x), moveBy(row.seconds, row.way), face(-row.way.x),
                                          moveBy(row.seconds, row.way * -1)})));
     }},
    {"hop",
     [](Node&, Sprite& sprite, const ManorSprite&) {
       sprite.runAction(backAndForth(0.2, {0, 2}));
     }},
    {"flap",
     [](Node&, Sprite& sprite, const ManorSprite& row) {
       // Smaller sprites beat faster: 0.19 seconds a stroke at scale 0.5, 0.22 at scale 1.
       const double beat = 0.16 + 0.06 * row.scale;
       sprite.runAction(
           forever(sequence({scaleTo(beat, row.scale, row.scale * 0.3F), scaleTo(beat, row.scale)})));
     }},
    {"sway",
     [](Node&, Sprite& sprite, const ManorSprite& row) {
       const double breath = 1.2 + row.scale;
       sprite.runAction(forever(sequence({rotateBy(breath, 2), rotateBy(breath, -2)})));
     }},
    {"spin",
     [](Node&, Sprite& sprite, const ManorSprite& row) {
       // Turns about its middle instead of its foot; here `way` is the offset from the holder, not
       // a journey.
       sprite.setAnchor({0.5, 0.5});
       sprite.setPosition(row.way);
       sprite.runAction(forever(rotateBy(row.seconds, 360)));
     }},
    {"shimmer",
     [](Node&, Sprite& sprite, const ManorSprite& row) {
       // Starts each round at the holder and covers `way` twice, once while it fades in and once
       // while it fades out.
       sprite.runAction(
           forever(sequence({place({}), together({fadeIn(row.seconds), moveBy(row.seconds, row.way)}),
                             together({fadeOut(row.seconds), moveBy(row.seconds, row.way)})})));
     }},
};

std::shared_ptr<Node> makeSprite(const ManorSprite& row) {
  const auto sprite = Sprite::create(row.frame);
  sprite->setAnchor({0.5, 0});
  sprite->setScale(row.scale);
  auto holder = Node::create();
  holder->setPosition(row.at);
  holder->addChild(sprite);
  for (const std::string& name : row.moves) {
    const auto* motion = std::ranges::find(kMotions, name, &Motion::name);
    if (motion == std::end(kMotions)) {
      vellog("the landscape has no motion [%s]", name);
    } else {
      motion->start(*holder, *sprite, row);
    }
  }
  return holder;
}

}  // namespace

std::shared_ptr<Node> addLandscape(Node& map) {
  const auto parallax = Parallax::create();
  map.addChild(parallax);
  std::shared_ptr<Node> layer;
  for (const data::ManorLayerRow& row : data::manor_landscape()) {
    // Compares addresses, so the loop has to go through the table by reference.
    const bool nearest = &row == &data::manor_landscape().rows().back();
    layer = Node::create();
    // Depth matters on the nearest layer alone, where the buildings stand among the sprites and
    // are sorted by the same depthAt().
    for (const ManorSprite& sprite : row.sprites)
      layer->addChild(makeSprite(sprite), nearest ? depthAt(sprite.at) : 0);
    if (nearest) {
      map.addChild(layer);
    } else {
      parallax->addPart(layer, 0, {row.speed, 1});
    }
  }
  return layer;
}
