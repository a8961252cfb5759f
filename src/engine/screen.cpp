/*
 * Opens a window or hidden surface with an OpenGL ES 2 context and draws the director's scene
 * there, to present it or to read it back. open() builds the context once: in the constructor for
 * a window, at the first drawing if hidden. show() and picture() share drawScene() and endFrame();
 * show() puts overlay and statistics between the two, while the renderer still collects.
 */
#include "engine/screen.h"

#include <SDL.h>
#include <SDL_opengles2.h>

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "engine/director.h"
#include "engine/label.h"

struct Screen::Target {
  SDL_Window* window = nullptr;
  SDL_GLContext context = nullptr;
  std::unique_ptr<Renderer> renderer;

  // The renderer goes first, as it deletes its GL objects while the context still exists. The
  // checks serve an open() that threw halfway.
  ~Target() {
    renderer.reset();
    if (context) SDL_GL_DeleteContext(context);
    if (window) SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
  }
};

Screen::Screen(Options options) : options_(std::move(options)) {
  if (!options_.hidden) open();
}

// Stands here because deleting the Target needs its full definition.
Screen::~Screen() = default;

Size Screen::pointsFor(int width, int height) {
  // 1920 by 1080 gives 853.3 and 1024 by 768 gives 640; 2400 by 1080 would give 1066.7 and is held
  // at 854.
  const float wide = 480.0F * static_cast<float>(width) / static_cast<float>(height);
  return {std::clamp(wide, 640.0F, 854.0F), 480};
}

void Screen::open() {
  if (target_) return;
  // Kept local until everything has succeeded: after a throw target_ is still null, and the next
  // call tries again.
  auto target = std::make_unique<Target>();
  SDL_SetHint(SDL_HINT_VIDEODRIVER, options_.hidden ? "offscreen" : nullptr);
  SDL_SetHint(SDL_HINT_OPENGL_ES_DRIVER, "1");  // not by way of a desktop's OpenGL, which may not know it
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
    throw std::runtime_error(std::string("no screen: ") + SDL_GetError());
  if (!options_.hidden && SDL_GetCurrentVideoDriver() == std::string("offscreen"))
    throw std::runtime_error("no screen");  // SDL found no display and would run without one
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
  SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
  target->window =
      SDL_CreateWindow(options_.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, options_.width,
                       options_.height, SDL_WINDOW_OPENGL | SDL_WINDOW_ALLOW_HIGHDPI | SDL_WINDOW_RESIZABLE);
  if (target->window) target->context = SDL_GL_CreateContext(target->window);
  // Without a window the context stays null too, so one test covers both.
  if (!target->context) throw std::runtime_error(std::string("no screen: ") + SDL_GetError());
  SDL_GL_SetSwapInterval(options_.hidden ? 0 : 1);
  target->renderer = std::make_unique<Renderer>();
  target_ = std::move(target);
}

Renderer& Screen::renderer() {
  open();
  return *target_->renderer;
}

Size Screen::getFrameSize() const {
  // Until open() has run, the size asked for stands in for the real one.
  int width = options_.width, height = options_.height;
  if (target_) SDL_GL_GetDrawableSize(target_->window, &width, &height);
  return {static_cast<float>(width), static_cast<float>(height)};
}

Transform Screen::toWindow() const {
  int width = 0, height = 0;
  if (target_) SDL_GetWindowSize(target_->window, &width, &height);
  const Size points = director->getSize();
  const float scale =
      std::min(static_cast<float>(width) / points.width, static_cast<float>(height) / points.height);
  // The y axis is flipped: in a window of 800 by 600 with 800 by 480 points, y = 0 lands at 540
  // and y = 480 at 60.
  return {scale,
          0,
          0,
          -scale,
          (static_cast<float>(width) - points.width * scale) / 2,
          (static_cast<float>(height) + points.height * scale) / 2};
}

void Screen::endFrame() {
  // Flushes first, as the waiting batches still point to their textures.
  target_->renderer->end();
  textures->endFrame();
}

void Screen::drawScene() {
  open();
  const Size frame = getFrameSize();
  target_->renderer->begin(director->getSize(), static_cast<int>(frame.width),
                           static_cast<int>(frame.height));
  director->draw(*target_->renderer);
}

void Screen::setStatistics(bool shown) {
  statistics_ = shown ? Label::create("", {.size = 12, .edge = Edge::outline}) : nullptr;
  if (shown) statistics_->setAnchor({0, 0});
  frames_ = 0;
  counted_ = SDL_GetTicks64();
}

void Screen::drawStatistics() {
  constexpr std::uint64_t kEvery = 500;
  ++frames_;
  const std::uint64_t now = SDL_GetTicks64();
  if (now - counted_ >= kEvery) {
    // 31 frames in 510 ms give 31000 / 510 = 60, rounded down.
    const auto rate = static_cast<std::uint64_t>(frames_) * 1000 / (now - counted_);
    statistics_->setString(std::to_string(rate) + " frames/s  " +
                           std::to_string(target_->renderer->drawCalls()) + " draw calls");
    frames_ = 0;
    counted_ = now;
  }
  statistics_->visit(*target_->renderer, {});
}

void Screen::show() {
  drawScene();
  if (overlay_) overlay_->visit(*target_->renderer, {});
  if (statistics_) drawStatistics();
  endFrame();
  SDL_GL_SwapWindow(target_->window);
}

Image Screen::picture() {
  drawScene();
  endFrame();
  int width = 0, height = 0;
  SDL_GL_GetDrawableSize(target_->window, &width, &height);
  Image image = Image::blank(width, height);
  // Read before any swap, which would leave the back buffer undefined. At four bytes a pixel, GL's
  // default row alignment adds no padding.
  glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, image.pixels.data());
  const std::size_t row = static_cast<std::size_t>(width) * 4;
  // With an odd height the middle row stays where it is.
  for (int y = 0; y < height / 2; ++y) {  // it comes bottom row first
    std::swap_ranges(image.pixels.begin() + static_cast<std::ptrdiff_t>(row * y),
                     image.pixels.begin() + static_cast<std::ptrdiff_t>(row * (y + 1)),
                     image.pixels.begin() + static_cast<std::ptrdiff_t>(row * (height - 1 - y)));
  }
  // Makes the picture opaque, whatever alpha the blending left.
  for (std::size_t i = 3; i < image.pixels.size(); i += 4) image.pixels[i] = 255;
  return image;
}
