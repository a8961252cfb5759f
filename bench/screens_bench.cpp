// Opens every screen and window of a veteran, twice, and prints what each costs at the second time, when its
// files are loaded. "open" is the last tap plus the slowest frame after it. Times are the main thread's own.
#include <GLES3/gl31.h>
#include <SDL.h>
#include <unistd.h>

#include <cstdio>
#include <fstream>
#include <utility>

#include "engine/director.h"
#include "engine/input.h"
#include "engine/renderer.h"
#include "engine/screen.h"
#include "engine/timers.h"
#include "proxy/sceneproxy.h"
#include "story/story.h"

namespace {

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

  // Plays the whole tour, line by line.
  void make(bool prints) {
    std::ifstream tour("bench/tour.story");
    std::string screen;  // that the next line opens
    for (std::string line; std::getline(tour, line);) {
      if (line.starts_with("#") || line.empty()) {
        screen = line.substr(std::min<std::size_t>(line.size(), 2));
      } else if (screen.empty()) {
        play(line);
      } else {
        open(std::exchange(screen, {}), line, prints);
      }
    }
  }

 private:
  void open(const std::string& name, const std::string& line, bool prints) {
    constexpr std::string_view kTap = "tap ";
    const bool taps = line.starts_with(kTap);
    if (taps) play("finger 1 down " + line.substr(kTap.size()));  // it may have to wait until it can tap
    story_.client().cost = {};
    const double start = Client::threadMilliseconds();
    play(taps ? "finger 1 up" : line);
    const double whole = Client::threadMilliseconds() - start;
    const double opening = line.starts_with("wait ") ? story_.client().cost.slowest : whole;
    const double slowest = pass(3).slowest;
    const Client::Cost rest = pass(1);
    screen->picture();
    if (!prints) return;
    std::printf("%-24s %8.2f %9.3f %11d %12.1f\n", name.c_str(), opening + slowest, rest.total / rest.frames,
                screen->renderer().drawCalls(), textureMegabytes());
  }

  // The cost of this number of seconds outside the loading scene.
  Client::Cost pass(double seconds) {
    Client::Cost& cost = story_.client().cost;
    cost = {};
    while (cost.frames < seconds / Director::frameTime) {
      const Client::Cost before = cost;
      story_.client().frame();
      if (sceneProxy->GetIsChangingScene()) cost = before;
    }
    return cost;
  }

  // Beside the tour, from where that includes others.
  const std::filesystem::path file_ = "build/tour" + std::to_string(::getpid()) + ".story";
  Story story_{{.pictures = "build/pictures"}};
};

// On the main screen after a short battle, whose change of scene frees what the windows have loaded.
void printCounts(Tour& tour, const char* when) {
  tour.play("tap iconTranscriptBtn\ntap copy1002\ntap zhandou\ntap hpline.exit\ntap \"确定\"\ntap exitBtn");
  tour.play("wait iconTranscriptBtn\npass 3");
  std::printf("%s: %zu nodes, %zu timers, %zu textures\n", when, countNodes(*director->getRunningScene()),
              timers->count(), textures->count());
}

}  // namespace

int main() try {
  Tour tour;
  tour.play("start\nlogin 1003 veteran\npass 3");
  printCounts(tour, "at the start");
  tour.make(false);
  printCounts(tour, "after one tour");
  std::printf("screen                    open ms  frame ms  draw calls  textures MB\n");
  tour.make(true);
  printCounts(tour, "after two tours");
  return 0;
} catch (const std::exception& error) {
  std::fprintf(stderr, "%s\n", error.what());
  return 1;
}
