#pragma once

#include <gmock/gmock.h>

#include <fstream>

#include "../support/temporaryfolder.h"
#include "story.h"
#include "zarn/controller.h"

struct Listener : BaseController {
  Listener() : BaseController("listener") {}
  using BaseController::on;
};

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
