#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <optional>
#include <span>
#include <stdexcept>
#include <string>
#include <vector>

#include "audience.h"
#include "client.h"
#include "engine/log.h"
#include "engine/node.h"

// Plays the game from a text file, one command a line, as a person would. docs/stories.md tells the commands.
class Story {
 public:
  struct Options {
    bool show = false;  // in a window, at a pace for people
    std::filesystem::path pictures;
  };

  explicit Story(Options options);
  ~Story();

  // Nothing when all lines pass; else the line that failed, why, and what was on the screen.
  std::optional<std::string> play(const std::filesystem::path& file);

 private:
  struct Word {
    std::string text;
    bool quoted = false;
  };
  using Words = std::vector<Word>;
  struct Command {
    void (Story::*run)(const Words&);
    std::size_t least, most;  // of the words that follow
    const char* form;
    bool needsClient = true;
  };
  struct Line {
    int number;
    std::string text;
  };
  struct Failure : std::runtime_error {
    using runtime_error::runtime_error;
  };

  static const std::map<std::string, Command>& commands();
  static Words split(std::string_view line);
  void playLines(std::span<const Line> lines);
  void playOnScreens(const Words& widths, std::span<const Line> lines);
  void run(const std::string& name, const Words& words);
  void server(std::string_view order);
  std::string report(const std::filesystem::path& file, const std::string& fault);

  void start(const Words& words);
  void screen(const Words& words);
  void gallery(const Words& words);
  void layout(const Words& words);
  void wait(const Words& words);
  void pass(const Words& words);
  void tap(const Words& words);
  void drag(const Words& words);
  void type(const Words& words);
  void key(const Words& words);
  void shake(const Words& words);
  void see(const Words& words);
  void notSee(const Words& words);
  void read(const Words& words);
  void picture(const Words& words);
  void secret(const Words& words);

  void frame();
  void hold(double seconds);
  void showFinger(std::optional<Point> place);
  std::filesystem::path savePicture(const std::string& name);
  static std::shared_ptr<Node> find(const Word& word);
  static std::shared_ptr<Node> need(const Word& word);

  void launch(const Words& settings);

  Options options_;
  std::filesystem::path folder_;  // the player's, kept from one start to the next
  std::string log_;               // all that was written to it
  LogSink earlier_;
  Line line_{};  // that is being played
  int width_ = 800, height_ = 480;
  std::string round_;  // ends the names of pictures when the story is played on several screens
  std::optional<Audience> audience_;
  LocalServer server_;
  std::unique_ptr<Client> client_;
};
