// Plays stories: story [--show] FILE...
#include <iostream>

#include "engine/files.h"
#include "story.h"

int main(int count, char** arguments) {
  Story::Options options{.pictures = programFolder().parent_path() / "pictures"};
  bool good = true;
  for (int i = 1; i < count; ++i) {
    const std::string argument = arguments[i];
    if (argument == "--show") {
      options.show = true;
      continue;
    }
    const bool passed = Story(options).play(argument);
    std::cout << (passed ? "good    " : "FAILED  ") << argument << "\n";
    good = good && passed;
  }
  return good ? 0 : 1;
}
