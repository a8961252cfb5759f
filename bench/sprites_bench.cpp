// Moving sprites, drawn by the game's renderer and by SDL's own: the same pictures in a window of the same
// size that nobody sees.
#include <SDL.h>
#include <SDL_opengles2.h>
#include <benchmark/benchmark.h>

#include <cmath>
#include <functional>
#include <memory>

#include "../tests/engine/world.h"
#include "engine/sprite.h"

namespace {

constexpr int kWidth = 800, kHeight = 480, kSide = 32;

// A sheet of 4 x 4 coins.
Image sheet() {
  Image image = Image::blank(4 * kSide, 4 * kSide);
  for (int y = 0; y < image.height; ++y) {
    for (int x = 0; x < image.width; ++x) {
      // The half measures from the middle of a pixel: columns 15 and 16 of a coin lie at -0.5 and
      // 0.5, which keeps it symmetric. Pixels beyond the radius stay blank.
      const double far = std::hypot(x % kSide - kSide / 2 + 0.5, y % kSide - kSide / 2 + 0.5);
      if (far > kSide / 2) continue;
      auto* pixel = &image.pixels[(static_cast<std::size_t>(y) * image.width + x) * 4];
      pixel[0] = 255;
      // Both colours fit into a byte, as x and y end at 127 and the sum at 187. They differ across
      // the sheet, so the coins can be told apart.
      pixel[1] = static_cast<std::uint8_t>(60 + x);
      pixel[2] = static_cast<std::uint8_t>(y);
      pixel[3] = 255;
    }
  }
  return image;
}

// Depends on nothing but the sprite and the frame, so both renderers get the same places. The
// radii stay below 380 and 220, which keeps a coin centred there inside the window: 379 + 16 is
// less than 400, and 219 + 16 less than 240. Sprite 400 has radii of 20 and 180.
Point placeOf(int sprite, int frame) {
  const float phase = static_cast<float>(sprite) * 2.4F + static_cast<float>(frame) * 0.02F;
  return {kWidth / 2 + std::cos(phase) * static_cast<float>(sprite % 380),
          kHeight / 2 + std::sin(phase) * static_cast<float>(sprite % 220)};
}

// The first frames don't count: they open the window and compile the shaders.
void measure(benchmark::State& state, const std::function<void(int frame)>& draw) {
  int frame = 0;
  const auto next = [&] {
    draw(++frame);
    // Waits until the commands are carried out; otherwise the time might cover little more than
    // queueing them.
    glFinish();
  };
  while (frame < 3) next();
  for (auto _ : state) next();
}

void ours(benchmark::State& state) {
  World world(kWidth, kHeight);
  const auto texture = std::make_shared<Texture>(sheet());
  std::vector<std::shared_ptr<Sprite>> sprites;
  for (int i = 0; i < state.range(0); ++i) {
    // Picks the cells row by row and starts again after 16: sprite 6 takes the one at x = 64, y =
    // 32. sdl() must choose the same cells.
    const auto x = static_cast<float>(i % 4 * kSide), y = static_cast<float>(i / 4 % 4 * kSide);
    sprites.push_back(Sprite::create(SpriteFrame::of(texture, {x, y, kSide, kSide})));
    world.scene->addChild(sprites.back());
  }
  measure(state, [&](int frame) {
    for (int i = 0; i < state.range(0); ++i) sprites[i]->setPosition(placeOf(i, frame));
    screen->show();
  });
  state.counters["draw calls"] = screen->renderer().drawCalls();
}

void sdl(benchmark::State& state) {
  SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
  SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2");
  // SDL leaves batching off by default when a render driver is chosen by hint, so it is asked for
  // here. The hints have to come before the renderer and the texture, which read them when they
  // are made.
  SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
  SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");  // as ours
  SDL_InitSubSystem(SDL_INIT_VIDEO);
  SDL_Window* window = SDL_CreateWindow("", 0, 0, kWidth, kHeight, SDL_WINDOW_OPENGL);
  SDL_Renderer* renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED);
  const Image image = sheet();
  SDL_Texture* texture = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC,
                                           image.width, image.height);
  // The last argument is the length of a row in bytes, 512 for 128 pixels.
  SDL_UpdateTexture(texture, nullptr, image.pixels.data(), image.width * 4);
  SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
  measure(state, [&](int frame) {
    SDL_RenderClear(renderer);
    for (int i = 0; i < state.range(0); ++i) {
      const Point place = placeOf(i, frame);
      const SDL_Rect from{i % 4 * kSide, i / 4 % 4 * kSide, kSide, kSide};
      // SDL places a picture by its top left corner, so half a side is taken off to centre it on
      // the place.
      const SDL_FRect to{place.x - kSide / 2, place.y - kSide / 2, kSide, kSide};
      SDL_RenderCopyF(renderer, texture, &from, &to);
    }
    SDL_RenderPresent(renderer);
  });
  // The texture goes first, because destroying the renderer frees its textures too.
  SDL_DestroyTexture(texture);
  SDL_DestroyRenderer(renderer);
  SDL_DestroyWindow(window);
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

}  // namespace

BENCHMARK(ours)->Arg(500)->Arg(5000)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->UseRealTime();
BENCHMARK(sdl)->Arg(500)->Arg(5000)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->UseRealTime();

BENCHMARK_MAIN();
