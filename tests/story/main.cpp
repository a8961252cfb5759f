// Plays stories: story [--show] FILE...
#include <iostream>

#include "engine/files.h"
#include "story.h"

// The try covers the whole body. The result is 0 if all stories passed, 1 if one failed or the
// audience left, and 2 for any other error, such as a call without files.
int main(int count, char** arguments) try {
  std::vector<std::string> stories(arguments + 1, arguments + count);
  // The flag may stand anywhere; erasing it leaves just the files, so "--show" alone is refused
  // below.
  const Story::Options options{.show = std::erase(stories, "--show") > 0,
                               .pictures = programFolder().parent_path() / "pictures"};
  if (stories.empty()) throw std::invalid_argument("write: story [--show] FILE...");
  bool good = true;
  for (const std::string& story : stories) {
    // Each file gets a new Story, and a failure does not keep the next from being played.
    const auto failure = Story(options).play(story);
    std::cout << failure.value_or("") << (failure ? "FAILED  " : "good    ") << story << std::endl;
    good = good && !failure;
  }
  return good ? 0 : 1;
} catch (const Audience::Left&) {
  std::cout << "stopped before the end\n";
  return 1;
} catch (const std::exception& error) {
  std::cerr << error.what() << "\n";
  return 2;
}
