#pragma once

#include "ui/basepane.h"

// Makes one gem out of gems of the level below and recipes of its own level.
class GemComposer : public BaseWindow {
 public:
  // Gems of the first and the last level are not composed: they show their tips, and there is no window.
  static Weak<GemComposer> MainShow(int product);

  explicit GemComposer(int product);

 private:
  struct Input {
    const char *icon, *count, *glow;
    int held, needed;
    bool grey;
  };
  void showInput(const Input& input);
};
