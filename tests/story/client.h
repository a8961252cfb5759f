#pragma once

#include <memory>

#include "engine/layer.h"
#include "engine/the.h"

// The game as a story plays it: time moves by frames, and nobody needs to look.
class Client {
 public:
  struct Options {
    int width = 800, height = 480;
    bool show = false;
  };

  explicit Client(const Options& options);

  void frame();
  void show(std::shared_ptr<Scene> scene);

 private:
  Owner owner_;
  bool show_;
};
