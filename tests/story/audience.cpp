/*
 * Runs the window that people watch: the title shows the line, an overlay on the screen shows the
 * finger, and due_ sets the pace from one awaitFrame to the next. hold draws and waits by turns
 * without advancing the game.
 */
#include "audience.h"

#include <SDL.h>

#include <algorithm>
#include <thread>

#include "engine/director.h"
#include "engine/screen.h"
#include "engine/shape.h"

void Audience::showLine(const std::string& line) {
  SDL_SetWindowTitle(SDL_GL_GetCurrentWindow(), line.c_str());
}

void Audience::showFinger(std::optional<Point> place) {
  if (!place) return screen->setOverlay(nullptr);
  const auto finger = Node::create();
  finger->setPosition(*place);
  for (const float radius : {13, 14, 15, 16, 17}) {
    const auto ring = Shape::circle(radius);
    // The outermost and innermost rings are black, so the finger has an edge on bright ground too.
    if (radius == 13 || radius == 17) ring->setColor({0, 0, 0});
    finger->addChild(ring);
  }
  screen->setOverlay(finger);
}

void Audience::awaitFrame() {
  using namespace std::chrono;
  for (SDL_Event event; SDL_PollEvent(&event);) {
    if (event.type == SDL_QUIT || (event.type == SDL_KEYDOWN && event.key.keysym.sym == SDLK_ESCAPE))
      throw Left{};
  }
  // After a late frame the count starts again from now, so lost time is not made up by a rush of
  // frames.
  due_ =
      std::max(due_ + duration_cast<nanoseconds>(duration<double>(Director::frameTime)), steady_clock::now());
  std::this_thread::sleep_until(due_);
}

void Audience::hold(double seconds) {
  const auto end = std::chrono::steady_clock::now() + std::chrono::duration<double>(seconds);
  while (std::chrono::steady_clock::now() < end) {
    screen->show();
    awaitFrame();
  }
}
