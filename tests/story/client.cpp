#include "client.h"

#include <utility>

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
#include "native/figures.h"

Client::Client(const Options& options) : show_(options.show) {
  owner_.make<Clock>(Clock::Mode::stepped);
  owner_.make<Random>();
  owner_.make<Files>(std::filesystem::temp_directory_path());
  for (const auto& folder : resourceFolders()) files->addSearchPath(folder);
  owner_.make<Screen>(Screen::Options{.width = options.width, .height = options.height, .hidden = !show_});
  owner_.make<Textures>();
  owner_.make<SpriteFrames>();
  owner_.make<Fonts>();
  owner_.make<Timers>();
  owner_.make<Director>(Screen::pointsFor(options.width, options.height));
  owner_.make<Input>();
  makeFigures(owner_);
}

void Client::frame() {
  director->step();
  if (show_) screen->show();
}

void Client::show(std::shared_ptr<Scene> scene) {
  director->replaceScene(std::move(scene));
  frame();
}
