#pragma once

#include "engine/clock.h"
#include "engine/director.h"
#include "engine/files.h"
#include "engine/font.h"
#include "engine/input.h"
#include "engine/random.h"
#include "engine/screen.h"
#include "engine/spriteframes.h"
#include "engine/texture.h"
#include "engine/timers.h"

// What every test of the engine stands on: a hidden screen and a clock that moves by frames.
struct World {
  explicit World(int width = 800, int height = 480) {
    owner.make<Clock>(Clock::Mode::stepped);
    owner.make<Random>();
    owner.make<Files>(std::filesystem::temp_directory_path());
    for (const auto& folder : resourceFolders()) files->addSearchPath(folder);
    owner.make<Screen>(Screen::Options{.width = width, .height = height, .hidden = true});
    owner.make<Textures>();
    owner.make<SpriteFrames>();
    owner.make<Fonts>();
    owner.make<Timers>();
    owner.make<Director>(Screen::pointsFor(width, height));
    owner.make<Input>();
    director->replaceScene(scene);
    director->step();
  }

  static void pass(double seconds) {
    for (int frames = static_cast<int>(seconds * 60 + 0.5); frames > 0; --frames) director->step();
  }

  // What a frame shows at (x, y) from the bottom left, in pixels.
  static Color pixel(const Image& frame, int x, int y) {
    const auto* p = &frame.pixels[(static_cast<std::size_t>(frame.height - 1 - y) * frame.width + x) * 4];
    return {p[0], p[1], p[2]};
  }

  Owner owner;
  std::shared_ptr<Scene> scene = Scene::create();
};
