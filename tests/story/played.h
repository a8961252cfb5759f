#pragma once

#include <gmock/gmock.h>

#include <fstream>

#include "../support/temporaryfolder.h"
#include "engine/node.h"
#include "story.h"
#include "zarn/controller.h"

struct Listener : BaseController {
  Listener() : BaseController("listener") {}
  using BaseController::on;
};

// The first node of that class among `node` and all below it; null without one.
template <class Wanted>
Wanted* findIn(Node& node) {
  if (auto* found = dynamic_cast<Wanted*>(&node)) return found;
  for (const auto& child : node.getChildren()) {
    if (auto* found = findIn<Wanted>(*child)) return found;
  }
  return nullptr;
}

// A test that plays lines of a story and, between them, looks into the running game.
class Played : public testing::Test {
 protected:
  void play(const std::string& lines) {
    std::ofstream(folder_ / "played.story") << lines;
    EXPECT_EQ(story_.play(folder_ / "played.story").value_or(""), "");
  }
  void login(const std::string& state) { play("start\nlogin 1001 " + state + "\npass 1.2"); }

  Client& client() { return story_.client(); }
  std::vector<std::string> heard;

 private:
  const TemporaryFolder folder_;
  Story story_{{.pictures = folder_}};
};
