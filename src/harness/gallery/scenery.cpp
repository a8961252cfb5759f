/*
 * Builds three ranges of hills behind a row of numbered gems and slides the ground to and fro, so
 * that the difference in their speeds can be seen. It also lists scenes by name for whoever wants
 * to open one.
 */
#include "engine/director.h"
#include "engine/parallax.h"
#include "engine/sprite.h"
#include "harness/gallery/gallery.h"
#include "harness/gallery/stage.h"

using namespace action;

std::shared_ptr<Scene> galleryScenery() {
  auto scene = galleryStage("远景 Scenery");
  auto ground = Layer::create();
  auto scenery = Parallax::create();
  // The ratio is the share of the ground's movement that a range takes. When the ground goes 900
  // to the left, the ranges go 180, 450 and 900, and the nearest keeps pace with the gems.
  const Point ratios[] = {{0.2F, 0.4F}, {0.5F, 0.7F}, {1, 1}};
  for (int distance = 0; distance < 3; ++distance) {
    auto hills = Node::create();
    for (int i = 0; i < 5; ++i) {
      auto hill = Sprite::create("gallery_hills" + std::to_string(distance) + ".png");
      hill->setAnchor({0, 0});
      hill->setPosition(static_cast<float>(i) * 512, 0);
      hill->setScale(1, 1.5F);
      hills->addChild(hill);
    }
    // The distance is also the drawing order, so nearer hills cover farther ones. Their heights
    // fall from 110 to 50 and -10.
    scenery->addPart(hills, distance, ratios[distance], {0, 110 - 60.0F * static_cast<float>(distance)});
  }
  ground->addChild(scenery);
  for (int i = 0; i < 12; ++i)
    exhibit(*ground, Sprite::create("gallery_gem.png"), {150.0F * static_cast<float>(i), 120},
            std::to_string(i), 38);
  scene->addChild(ground);
  ground->runAction(forever(sequence({moveBy(4, {-900, 0}), moveBy(4, {900, 0})})));
  return scene;
}

std::vector<GalleryScene> galleryScenes() {
  // The entries hold functions, so a scene is built only when its make is called.
  return {{"texts", galleryTexts},
          {"pictures", galleryPictures},
          {"actions", galleryActions},
          {"scenery", galleryScenery}};
}
