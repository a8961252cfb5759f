/*
 * Shows each gallery scene in two separate runs at two widths and expects equal pixels, so nothing
 * in a scene may depend on chance or real time.
 */
#include "gallery/gallery.h"

#include <gtest/gtest.h>

#include "../proxy/world.h"

namespace {

std::vector<Image> pictures(int width) {
  GameWorld world(width, 480);
  std::vector<Image> taken;
  for (const auto& scene : galleryScenes()) {
    // The change takes 0.2 s, so the first picture falls within it and the second after it.
    director->replaceScene(scene.make(), 0.2);
    for (const double seconds : {0.1, 1.3}) {
      World::pass(seconds);
      taken.push_back(screen->picture());
    }
  }
  return taken;
}

}  // namespace

TEST(Gallery, TwoRunsGiveTheSamePictures) {
  for (const int width : {640, 854}) {
    const auto first = pictures(width), second = pictures(width);
    for (std::size_t i = 0; i < first.size(); ++i) EXPECT_EQ(first[i].pixels, second[i].pixels) << i;
  }
}
