#pragma once

#include <fstream>

#include "ui/layouts.h"
#include "world.h"

// Layouts of a test's own, in the directory "test" before those that ship.
struct LayoutWorld : UiWorld {
  explicit LayoutWorld(int width = 800) : UiWorld(width) { files->insertSearchPath(folder); }

  void write(const std::string& name, const std::string& text) const {
    std::filesystem::create_directories(folder / "resource/layout/test");
    std::ofstream(folder / "resource/layout/test" / (name + ".json")) << text;
    layouts->drop();
  }
  std::shared_ptr<Pane> make(const std::string& text) const {
    write("pane", text);
    return layouts->create("test", "pane");
  }
  // On a pane of 200 x 100.
  std::shared_ptr<Pane> lay(const std::string& elements) const {
    return make(R"({"size": [200, 100], "elements": [)" + elements + "]}");
  }

  const TemporaryFolder folder;
};
