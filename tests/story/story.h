#pragma once

#include <deque>
#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <span>
#include <stdexcept>
#include <string>
#include <vector>

#include "../support/temporaryfolder.h"
#include "audience.h"
#include "client.h"
#include "companion.h"
#include "engine/log.h"
#include "engine/node.h"
#include "engine/texture.h"
#include "monkey.h"
#include "regular.h"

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

  Client& client() { return *client_; }  // while one runs

 private:
  static constexpr double kPatience = 10;  // seconds of game time that a command waits unless it is told
  static constexpr double kGlance = 0.5;   // seconds that people need to see where a finger comes down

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
    std::filesystem::path file;
  };
  struct Failure : std::runtime_error {
    using runtime_error::runtime_error;
  };

  static const std::map<std::string, Command>& commands();
  static Words split(std::string_view line);
  static std::vector<Line> load(const std::filesystem::path& file);
  void playLines(std::span<const Line> lines);
  void playOnScreens(const Words& widths, std::span<const Line> lines);
  void run(const std::string& name, const Words& words);
  void server(std::string_view order);
  std::string report(const std::filesystem::path& file, const std::string& fault);

  void start(const Words& words);
  void screen(const Words& words);
  void gallery(const Words& words);
  void layout(const Words& words);
  void battle(const Words& words);
  void window(const Words& words);
  void login(const Words& words);
  void stop(const Words& words);
  void player(const Words& words);
  void companion(const Words& words);
  void include(const Words& words);
  void seed(const Words& words);
  void same(const Words& words);
  void skip(const Words& words);
  void wait(const Words& words);
  void gone(const Words& words);
  void ended(const Words& words);
  void expectError(const Words& words);
  void pass(const Words& words);
  void tap(const Words& words);
  void touch(const Words& words);
  void drag(const Words& words);
  void scroll(const Words& words);
  void finger(const Words& words);
  void holdKey(const Words& words);
  void releaseKey(const Words& words);
  void type(const Words& words);
  void key(const Words& words);
  void shake(const Words& words);
  void fight(const Words& words);
  void walk(const Words& words);
  void follow(const Words& words);
  void monkey(const Words& words);
  void lag(const Words& words);
  void visit(const Words& words);
  void diary(const Words& words);
  void see(const Words& words);
  void notSee(const Words& words);
  void read(const Words& words);
  void note(const Words& words);
  void enabled(const Words& words);
  void disabled(const Words& words);
  void covered(const Words& words);
  void strip(const Words& words);
  void picture(const Words& words);
  void secret(const Words& words);

  static double number(const std::string& text);
  static const std::string& fileName(const std::string& text);  // that can't lead into another folder
  static Point point(const Word& x, const Word& y);
  static int frames(double seconds);
  static int keyCode(const std::string& name);

  void frame();
  void hold(double seconds);
  void showFinger(std::optional<Point> place);
  std::filesystem::path savePicture(const std::string& name, const Image& image);
  static std::shared_ptr<Node> find(const Word& word);  // also what is covered
  static std::shared_ptr<Node> findUncovered(const Word& word);
  static std::shared_ptr<Node> need(const Word& word);
  void await(const std::function<bool()>& done, double seconds, const std::string& otherwise);
  // False when there is nothing to do. Who is lost closes what is open.
  bool obey(bool isPuzzled, bool isLost);
  void checkHints();
  void tapAt(Point place);
  Point reach(const Word& word);  // where to tap, once a tap would get there

  void launch(const Words& settings);
  void needExpectedError() const;
  void endClient();
  Monkey newMonkey();
  void act(const std::string& line);  // a command that the story has not written out

  Options options_;
  std::filesystem::path file_;
  TemporaryFolder folder_;  // has a folder for each player, kept from one start to the next
  std::string player_ = "first";
  std::uint64_t seed_ = 1;
  double elapsed_ = 0;  // seconds of the story's time, over all starts
  std::map<std::string, double> notes_;
  std::map<int, Point> fingers_;
  std::deque<std::string> acts_;  // the last commands of act()
  std::string log_;               // all that was written to it
  LogSink earlier_;
  Line line_{};  // that is being played
  int width_ = 800, height_ = 480;
  std::string round_;  // ends the names of pictures when the story is played on several screens
  std::optional<Audience> audience_;
  LocalServer server_;
  std::optional<Companion> companion_;
  std::unique_ptr<Client> client_;
  Regular regular_{[this](const std::string& line) { act(line); }};
};
