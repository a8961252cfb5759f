/*
 * Gives the gallery's scenes their common ground: a dark backdrop with a heading, a way to set up
 * a node with a caption, and pictures that are computed at run time. Each picture is a function
 * from a point to a colour, which add() samples pixel by pixel and registers among the sprite
 * frames under a name. galleryStage() makes the pictures before it builds the scene, so nodes
 * created after it can use them by name.
 */
#include "harness/gallery/stage.h"

#include <algorithm>
#include <cmath>
#include <functional>

#include "engine/director.h"
#include "engine/spriteframes.h"

namespace {

// The colour at a point, in pixels from the picture's middle, y downwards.
using Paint = std::function<Color(float x, float y)>;

// Blends the channels, alpha included, in a straight line and rounds: from 100 to 200 with a share
// of 0.25 gives 125. The share isn't clamped, so one beyond 0 to 1 runs past the end colours, and
// the result still has to fit a byte.
Color mix(Color a, Color b, float share) {
  const auto part = [share](int from, int to) {
    return static_cast<std::uint8_t>(
        std::lround(static_cast<float>(from) + static_cast<float>(to - from) * share));
  };
  return {part(a.r, b.r), part(a.g, b.g), part(a.b, b.b), part(a.a, b.a)};
}

void add(const std::string& name, int width, int height, const Paint& paint) {
  constexpr int fine = 4;  // samples along each side of a pixel
  Image image = Image::blank(width, height);
  for (int y = 0; y < height; ++y) {
    for (int x = 0; x < width; ++x) {
      int sum[4] = {};
      // The 16 samples lie at the centres of a 4 by 4 grid, at 0.125, 0.375, 0.625 and 0.875 of
      // the pixel's side, so edges come out smooth.
      for (int i = 0; i < fine * fine; ++i) {
        const int column = i % fine, row = i / fine;
        const float across = static_cast<float>(x) + (static_cast<float>(column) + 0.5F) / fine;
        const float down = static_cast<float>(y) + (static_cast<float>(row) + 0.5F) / fine;
        const Color c = paint(across - static_cast<float>(width) / 2, down - static_cast<float>(height) / 2);
        // Colours are weighted by their alpha, so the stored pixels are premultiplied. If 8 of the
        // 16 samples are opaque with a red of 240 and the others clear, the pixel gets a red of
        // 120 and an alpha of 127.
        sum[0] += c.r * c.a / 255;
        sum[1] += c.g * c.a / 255;
        sum[2] += c.b * c.a / 255;
        sum[3] += c.a;
      }
      for (int part = 0; part < 4; ++part) {
        image.pixels[(static_cast<std::size_t>(y) * width + x) * 4 + part] =
            static_cast<std::uint8_t>(sum[part] / (fine * fine));
      }
    }
  }
  spriteFrames->add(name, SpriteFrame::of(std::make_shared<Texture>(std::move(image))));
}

// How far a point lies inside a rectangle with round corners.
float inside(float x, float y, float width, float height, float corner) {
  // Positive inside, 0 on the edge, negative outside, and never more than `corner`. For 46 by 46
  // with a corner of 10, the middle gives 10, and the point (22, 0) has a dx of 9 and so gives 1.
  const float dx = std::max(0.0F, std::fabs(x) - width / 2 + corner),
              dy = std::max(0.0F, std::fabs(y) - height / 2 + corner);
  return corner - std::hypot(dx, dy);
}

constexpr Color kClear{0, 0, 0, 0}, kInk{43, 23, 32}, kGold{242, 184, 60}, kCream{255, 242, 210};

}  // namespace

std::shared_ptr<Scene> galleryStage(const std::string& title) {
  galleryFrames();
  auto scene = Scene::create();
  const Size size = director->getSize();
  // The order of -1 keeps the backdrop behind the heading and whatever a scene adds later.
  scene->addChild(ColorLayer::create({44, 38, 58, 255}, size), -1);
  auto heading =
      Label::create(title, {.font = "Arial-BoldMT", .size = 20, .color = kGold, .edge = Edge::shadow});
  heading->setPosition(size.width / 2, size.height - 18);
  scene->addChild(heading);
  return scene;
}

void exhibit(Node& scene, const std::shared_ptr<Node>& node, Point place, const std::string& caption,
             float below) {
  node->setPosition(place);
  scene.addChild(node);
  auto label = Label::create(caption, {.size = 12, .color = {200, 196, 214}});
  // Scenes count y upwards, so the caption sits `below` points under the node's position.
  label->setPosition(place - Point{0, below});
  scene.addChild(label);
}

void galleryFrames() {
  // The panel stands for the whole set. A second call finds it and returns, so nothing is painted
  // twice.
  if (spriteFrames->find("gallery_panel.png")) return;
  add("gallery_panel.png", 48, 48, [](float x, float y) {
    // The shape is 46 wide in a picture of 48, which leaves a clear pixel around it. The depth
    // then picks the band: ink up to 2, a light rim up to 5, the brown ground beyond.
    const float depth = inside(x, y, 46, 46, 10);
    if (depth < 0) return kClear;
    if (depth < 2) return kInk;
    if (depth < 5) return mix(kCream, kGold, (y + 24) / 48);
    return mix({122, 81, 56}, {90, 62, 47}, (y + 24) / 48);
  });
  add("gallery_gem.png", 56, 56, [](float x, float y) {
    const float depth = inside(x, y, 54, 54, 12);
    if (depth < 0) return kClear;
    if (depth < 3) return kInk;
    // Positive inside a diamond around (0, -1) that reaches about 21 to either side and 25 up and
    // down.
    const float gem = 19 - std::fabs(x) * 0.9F - std::fabs(y + 1) * 0.75F;
    if (gem > 0)
      return mix(x < 0 ? Color{147, 205, 236} : Color{61, 124, 204}, {255, 255, 255}, y < -4 ? 0.45F : 0);
    return mix({108, 66, 159}, {28, 21, 40}, std::hypot(x, y) / 36);
  });
  add("gallery_arrow.png", 48, 32, [](float x, float y) {  // looks to the right
    // min() intersects and max() unites: the head is a triangle from x = 0 to its tip at 22, the
    // shaft a strip 14 high from -22 to 2. They overlap between 0 and 2, so no gap opens where
    // they meet.
    const float head = 22 - x - std::fabs(y) * 1.3F, shaft = std::min(x + 22, 7 - std::fabs(y));
    const float depth = std::max(std::min(head, x - 0.0F), std::min(shaft, 2 - x));
    if (depth < 0) return kClear;
    return depth < 2 ? kInk : mix({230, 120, 60}, kGold, (14 - y) / 28);
  });
  add("gallery_bar.png", 132, 18, [](float x, float y) {
    if (inside(x, y, 132, 18, 6) < 0) return kClear;
    // The colours run out after 14 of the 18 rows; without the clamp the share would reach almost
    // 1.29 at the bottom.
    return mix({255, 200, 120}, {207, 63, 60}, std::clamp((y + 9) / 14, 0.0F, 1.0F));
  });
  add("gallery_trough.png", 140, 26, [](float x, float y) {
    const float depth = inside(x, y, 140, 26, 9);
    return depth < 0 ? kClear : depth < 2 ? mix(kGold, kInk, 0.3F) : kInk;
  });
  add("gallery_mask.png", 70, 70, [](float x, float y) { return std::hypot(x, y) < 33 ? Color{} : kClear; });
  add("gallery_fill.png", 90, 110, [](float x, float y) {
    // The surface swings between 36 and 44 above the middle, and what lies higher stays clear.
    const float wave = -40 + 4 * std::sin(x / 6);
    return y < wave ? kClear : mix({255, 217, 76}, {207, 63, 60}, (y + 50) / 100);
  });
  for (int i = 0; i < 8; ++i) {  // a coin that turns
    // Frame 0 shows the full face and frame 4 the edge, where the cosine is nearly 0. The floor of
    // 0.12 keeps the division below sound and leaves a sliver about 2 to either side.
    const float wide = std::max(0.12F, std::fabs(std::cos(static_cast<float>(i) * 3.14159F / 8)));
    add("gallery_coin0" + std::to_string(i) + ".png", 40, 40, [wide](float x, float y) {
      const float radius = std::hypot(x / wide, y);
      if (radius > 18) return kClear;
      if (radius > 16) return kInk;
      return radius > 12 ? kGold : mix(kCream, kGold, (y + 12) / 24);
    });
  }
  for (int i = 0; i < 3; ++i) {  // hills, the nearest last
    const Color near[] = {{98, 110, 160}, {74, 110, 110}, {86, 130, 66}};
    // A whole number from 1 to 3, so both waves below, with periods of 512 and 128 divided by it,
    // fit the width of 512 exactly. The left and right ends thus meet when the picture is
    // repeated.
    const float rough = static_cast<float>(i + 1);
    add("gallery_hills" + std::to_string(i) + ".png", 512, 160, [=](float x, float y) {
      const float ground =
          std::sin(x * 3.14159F / 256 * rough) * 20 + std::sin(x * 3.14159F / 64 * rough) * 9;
      const float depth = y - ground + 30;
      return depth < 0 ? kClear : mix(mix(near[i], kCream, 0.4F), near[i], std::min(1.0F, depth / 12));
    });
  }
}
