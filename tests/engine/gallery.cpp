// Saves the gallery's scenes as pictures: gallery FOLDER [WIDTH [HEIGHT]]
#include "harness/gallery/gallery.h"

#include <string>

#include "native/figures.h"
#include "world.h"

int main(int count, char** words) {
  const std::string folder = count > 1 ? words[1] : "build/pictures";
  std::filesystem::create_directories(folder);
  // Words that aren't numbers end the program, since std::stoi throws and nothing here catches it.
  const int width = count > 2 ? std::stoi(words[2]) : 800, height = count > 3 ? std::stoi(words[3]) : 480;
  World world(width, height);
  makeFigures(world.owner);
  for (const auto& [name, make] : galleryScenes()) {
    director->replaceScene(make());
    World::pass(0.5);
    // The half second lets a scene settle first. The width is part of the name, as in
    // gallery-NAME-800.png, but the height isn't, so runs that differ just in height overwrite
    // each other.
    screen->picture().save(folder + "/gallery-" + name + "-" + std::to_string(width) + ".png");
  }
}
