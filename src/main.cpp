// The game in a window: client [name=value...], where the names are those of resource/conf.json.
#include <SDL.h>

#include <cstdio>
#include <memory>

#include "app/app.h"

int main(int count, char** arguments) {
  App::Options options;
  // SDL allocates this text, so SDL_free has to release it. It is null when SDL can't provide the
  // folder, and then the working directory serves.
  const std::unique_ptr<char, void (*)(void*)> folder(SDL_GetPrefPath("", "client"), SDL_free);
  options.folder = std::filesystem::path(folder ? folder.get() : "./").parent_path();
  for (int i = 1; i < count; ++i) {
    const std::string argument = arguments[i];
    // Only the first = divides: a=b=c sets a to "b=c", and a name alone gets an empty value.
    const auto cut = argument.find('=');
    options.settings[argument.substr(0, cut)] = cut == std::string::npos ? "" : argument.substr(cut + 1);
  }
  try {
    App game(options);
    game.startApp();
    game.run();
    return 0;
  } catch (const std::exception& error) {
    std::fprintf(stderr, "The game can't start: %s\n", error.what());
    return 1;
  }
}
