// Opens the screens of a veteran by taps, twice, and prints what each costs at the second time, when its
// files are loaded. "open" is the last tap plus the slowest frame after it. Times are the main thread's own.
#include <GLES3/gl31.h>
#include <SDL.h>
#include <unistd.h>

#include <cstdio>
#include <fstream>

#include "engine/director.h"
#include "engine/input.h"
#include "engine/renderer.h"
#include "engine/screen.h"
#include "engine/timers.h"
#include "story/eyes.h"
#include "story/story.h"

namespace {

struct Stop {
  const char* name;
  const char* button;
  const char* after;  // lines of a story
};

constexpr Stop kTour[] = {
    {"hero", "iconRoleBtn", "tap closeButton"},
    {"bag", "iconBagBtn", "tap closeButton"},
    {"shop", "iconShopBtn", "tap closeButton"},
    {"awakening", "iconGiantBtn", "tap closeButton"},
    {"tasks", "iconTaskbtn", "tap closeButton"},
    {"mail", "iconMailBtn", "tap closeButton"},
    {"friends", "iconFriendBtn", "tap closeButton"},
    {"rankings", "iconRankbtn", "tap closeButton"},
    {"arena", "iconArenaBtn", "tap fanhui"},
    {"plunder", "iconPlunderBtn", "tap closeButton"},
    {"alchemy", "main_ziyuan.btnbuysilver", "tap closepane"},
    {"fortress", "iconDefenseBtn", "tap exitBtn"},
    {"world map", "iconTranscriptBtn", ""},
    {"copy", "copy1002", ""},
    {"battle", "zhandou", "tap hpline.exit\ntap \"确定\"\npass 3"},
    {"main screen", "exitBtn", ""},
};

std::size_t countNodes(const Node& node) {
  std::size_t count = 1;
  for (const auto& child : node.getChildren()) count += countNodes(*child);
  return count;
}

// Asks the graphics driver for the size of every texture that it holds.
double textureMegabytes() {
  constexpr GLuint kLastName = 4096;
  const auto ask =
      reinterpret_cast<PFNGLGETTEXLEVELPARAMETERIVPROC>(SDL_GL_GetProcAddress("glGetTexLevelParameteriv"));
  if (!ask) throw std::runtime_error("the driver does not tell the sizes of textures");
  const auto value = [ask](GLenum what) {
    GLint answer = 0;
    ask(GL_TEXTURE_2D, 0, what, &answer);
    return static_cast<double>(answer);
  };
  GLint bound = 0;
  glGetIntegerv(GL_TEXTURE_BINDING_2D, &bound);
  double bits = 0;
  for (GLuint name = 1; name <= kLastName; ++name) {
    if (!glIsTexture(name)) continue;
    glBindTexture(GL_TEXTURE_2D, name);
    bits += value(GL_TEXTURE_WIDTH) * value(GL_TEXTURE_HEIGHT) *
            (value(GL_TEXTURE_RED_SIZE) + value(GL_TEXTURE_GREEN_SIZE) + value(GL_TEXTURE_BLUE_SIZE) +
             value(GL_TEXTURE_ALPHA_SIZE));
  }
  glBindTexture(GL_TEXTURE_2D, bound);
  return bits / 8 / 1024 / 1024;
}

class Tour {
 public:
  ~Tour() { std::filesystem::remove(file_); }

  void play(const std::string& lines) {
    std::ofstream(file_) << lines << "\n";
    if (const auto failure = story_.play(file_)) throw std::runtime_error(*failure);
  }

  void visit(const Stop& stop, bool prints) {
    play(std::string("wait ") + stop.button);
    const Point place = Eyes::findElement(stop.button)->getScreenBox().center();
    const double start = Client::threadMilliseconds();
    input->tap(place);
    const double tap = Client::threadMilliseconds() - start;
    const double slowest = measure("pass 3").slowest;
    const Client::Cost rest = measure("pass 1");
    screen->picture();
    if (prints) {
      std::printf("%-12s %8.2f %9.3f %11d %12.1f\n", stop.name, tap + slowest, rest.total / rest.frames,
                  screen->renderer().drawCalls(), textureMegabytes());
    }
    play(std::string(stop.after) + "\npass 1");
  }

 private:
  Client::Cost measure(const std::string& lines) {
    story_.client().cost = {};
    play(lines);
    return story_.client().cost;
  }

  const std::filesystem::path file_ =
      std::filesystem::temp_directory_path() / ("tour" + std::to_string(::getpid()) + ".story");
  Story story_{{.pictures = "build/pictures"}};
};

void printCounts(const char* when) {
  std::printf("%s: %zu nodes, %zu timers, %zu textures\n", when, countNodes(*director->getRunningScene()),
              timers->count(), textures->count());
}

}  // namespace

int main() try {
  Tour tour;
  tour.play("start\nlogin 1003 veteran\npass 3");
  printCounts("at the start");
  for (const Stop& stop : kTour) tour.visit(stop, false);
  printCounts("after one tour");
  std::printf("screen        open ms  frame ms  draw calls  textures MB\n");
  for (const Stop& stop : kTour) tour.visit(stop, true);
  printCounts("after two tours");
  return 0;
} catch (const std::exception& error) {
  std::fprintf(stderr, "%s\n", error.what());
  return 1;
}
