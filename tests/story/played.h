#pragma once

#include <gmock/gmock.h>
#include <unistd.h>

#include <fstream>

#include "story.h"
#include "zarn/controller.h"

struct Listener : BaseController {
  Listener() : BaseController("listener") {}
  using BaseController::on;
};

// A test that plays lines of a story, and between them looks into the running game.
class Played : public testing::Test {
 protected:
  Played() { std::filesystem::create_directories(folder_); }
  ~Played() override { std::filesystem::remove_all(folder_); }

  void play(const std::string& lines) {
    std::ofstream(folder_ / "played.story") << lines;
    EXPECT_EQ(story_.play(folder_ / "played.story").value_or(""), "");
  }
  void login(const std::string& state) { play("start\nlogin 1001 " + state + "\npass 1.2"); }

  Client& client() { return story_.client(); }
  std::vector<std::string> heard;

 private:
  const std::filesystem::path folder_ =
      std::filesystem::temp_directory_path() / ("played" + std::to_string(::getpid()));
  Story story_{{.pictures = folder_}};
};
