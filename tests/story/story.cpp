/*
 * Plays a story file line by line against a client and the local server. play loads the lines, and
 * playLines splits each into words and hands it to the server, to a round of screen widths or,
 * through run, to a method from the command table. Methods tell of trouble by throwing; play
 * catches it and returns a report that names the line kept in line_. The client's frames run
 * through frame, which keeps elapsed_ in step, and await builds on it to wait for a condition.
 */
#include "story.h"

#include <charconv>
#include <fstream>
#include <sstream>

#include "engine/director.h"
#include "engine/screen.h"
#include "eyes.h"

// Each entry holds the method, the least and greatest number of words, the form shown when the
// count is wrong, and false where no running client is needed. The words screens and server are
// missing because playLines handles them before it looks here.
const std::map<std::string, Story::Command>& Story::commands() {
  static const std::map<std::string, Command> all{
      {"start", {&Story::start, 0, 99, "[product|develop] [name=value ...]", false}},
      {"screen", {&Story::screen, 1, 2, "width [height]", false}},
      {"battle", {&Story::battle, 0, 99, "[name=value ...]", false}},
      {"gallery", {&Story::gallery, 1, 1, "<name>", false}},
      {"layout", {&Story::layout, 2, 2, "<directory> <name>", false}},
      {"login", {&Story::login, 0, 2, "[class state]"}},
      {"stop", {&Story::stop, 0, 0, "", false}},
      {"ended", {&Story::ended, 0, 0, "", false}},
      {"player", {&Story::player, 1, 1, "<name>", false}},
      {"companion",
       {&Story::companion, 1, 4, R"(joins <nick> class state|sends|got <message> ["fields"]|leaves)"}},
      {"include", {&Story::include, 1, 1, "<file>", false}},
      {"seed", {&Story::seed, 1, 1, "number", false}},
      {"skip", {&Story::skip, 2, 2, "number seconds|minutes|hours|days", false}},
      {"window", {&Story::window, 1, 1, "<name>"}},
      {"error", {&Story::expectError, 1, 1, R"("text")"}},
      {"wait", {&Story::wait, 1, 2, R"("text"|<element> [seconds])"}},
      {"gone", {&Story::gone, 1, 2, R"("text"|<element> [seconds])"}},
      {"walk", {&Story::walk, 1, 1, "<element>"}},
      {"fight", {&Story::fight, 0, 1, R"(["text"|<element>])"}},
      {"follow", {&Story::follow, 1, 2, "<step>|end [pictures|restarting|straying]"}},
      {"monkey", {&Story::monkey, 1, 1, "actions"}},
      {"lag", {&Story::lag, 1, 1, "seconds"}},
      {"visit", {&Story::visit, 0, 0, ""}},
      {"diary", {&Story::diary, 0, 0, ""}},
      {"pass", {&Story::pass, 1, 1, "seconds"}},
      {"tap", {&Story::tap, 1, 2, R"("text"|<element>|x y)"}},
      {"touch", {&Story::touch, 1, 1, R"("text"|<element>)"}},
      {"drag", {&Story::drag, 5, 5, "x1 y1 x2 y2 seconds"}},
      {"scroll", {&Story::scroll, 2, 2, R"(<list> "text"|<element>)"}},
      {"finger", {&Story::finger, 2, 4, R"(id down|move|up|cancel ["text"|<element>|x y])"}},
      {"type", {&Story::type, 1, 1, R"("text")"}},
      {"key", {&Story::key, 1, 1, "back|enter|backspace|<code>"}},
      {"hold", {&Story::holdKey, 1, 1, "<key>"}},
      {"release", {&Story::releaseKey, 1, 1, "<key>"}},
      {"shake", {&Story::shake, 0, 0, ""}},
      {"see", {&Story::see, 1, 1, R"("text"|<element>)"}},
      {"not", {&Story::notSee, 1, 1, R"("text"|<element>)"}},
      {"covered", {&Story::covered, 1, 1, R"("text"|<element>)"}},
      {"enabled", {&Story::enabled, 1, 1, R"("text"|<element>)"}},
      {"disabled", {&Story::disabled, 1, 1, R"("text"|<element>)"}},
      {"read", {&Story::read, 3, 3, R"(<element> = "text", or <element> =|<|>|<=|>= number|note[+-number])"}},
      {"note", {&Story::note, 2, 2, "<name> <element>"}},
      {"picture", {&Story::picture, 1, 1, "<name>"}},
      {"strip", {&Story::strip, 1, 3, "<name> [pictures] [frames between them]"}},
      {"same", {&Story::same, 0, 0, ""}},
      {"secret", {&Story::secret, 1, 1, R"("text")"}},
  };
  return all;
}

Story::Story(Options options) : options_(std::move(options)) {
  if (options_.show) audience_.emplace();
  // The sink that was there before still gets each line. The lambda holds this, so the destructor
  // has to put the earlier sink back.
  earlier_ = setLogSink([this](std::string_view line) {
    log_ += line;
    if (earlier_) earlier_(line);
  });
}

Story::~Story() {
  // The client goes first, so that whatever it logs while ending still finds this sink and log_
  // alive.
  client_.reset();
  setLogSink(earlier_);
}

// Returns nothing on success and the report on failure; standard exceptions do not leave this
// method.
std::optional<std::string> Story::play(const std::filesystem::path& file) {
  file_ = file;
  try {
    const auto lines = load(file);
    // A file of blanks and remarks alone would otherwise pass without having tested anything.
    if (std::ranges::all_of(lines, [](const Line& line) { return split(line.text).empty(); }))
      throw Failure("tells nothing");
    playLines(lines);
    // An error announced in the last lines has no later stop or start to check for it, so it is
    // checked here.
    needExpectedError();
    return std::nullopt;
  } catch (const std::exception& error) {
    return report(file, error.what());
  }
}

// Words are parted by blanks; "quoted words" stay together, and # begins a remark.
Story::Words Story::split(std::string_view line) {
  Words words;
  // The # counts only where a word would begin, so a#b stays one word. For example, tap "a b" # x
  // gives the words tap and a b, the second marked as quoted.
  for (std::size_t at = 0;
       (at = line.find_first_not_of(" \t\r", at)) != std::string::npos && line[at] != '#';) {
    const bool quoted = line[at] == '"';
    if (quoted) ++at;
    // Without a closing quote the word runs to the end of the line.
    const std::size_t end = std::min(line.find_first_of(quoted ? "\"" : " \t\r", at), line.size());
    words.push_back({std::string(line.substr(at, end - at)), quoted});
    // Steps over the closing quote, which would otherwise open a new word. After an unclosed quote
    // this lands beyond the end, where the next search finds nothing and the loop stops.
    at = end + (quoted ? 1 : 0);
  }
  return words;
}

void Story::playLines(std::span<const Line> lines) {
  for (std::size_t i = 0; i < lines.size(); ++i) {
    // Kept before anything runs, so that a failure is reported with the line that caused it.
    line_ = lines[i];
    Words words = split(line_.text);
    if (words.empty()) continue;
    const std::string name = words[0].text;
    words.erase(words.begin());
    if (audience_ && client_) audience_->showLine(line_.text);
    // The rest of the lines belongs to playOnScreens, which plays them once for each width; hence
    // the return, or they would run once more.
    if (name == "screens") return playOnScreens(words, lines.subspan(i + 1));
    if (name == "server") {
      // The server gets the raw rest of the line and not the words, since split would take the
      // quotes out of its JSON.
      server(std::string_view(line_.text).substr(line_.text.find(name) + name.size()));
    } else {
      run(name, words);
    }
  }
}

void Story::playOnScreens(const Words& widths, std::span<const Line> lines) {
  if (widths.empty()) throw Failure("write: screens width...");
  // Only the client is ended between rounds: the server, the seed and the elapsed time carry on.
  // With "screens 800 960" the lines play twice, with round_ at "-800" and then "-960".
  for (const Word& width : widths) {
    endClient();
    screen({width});
    round_ = "-" + width.text;
    playLines(lines);
  }
}

void Story::run(const std::string& name, const Words& words) {
  const auto found = commands().find(name);
  if (found == commands().end()) throw Failure("no such command");
  const Command& command = found->second;
  // The methods index their words without checking, so the least count in the table must cover
  // each word that a method takes for granted.
  if (words.size() < command.least || words.size() > command.most)
    throw Failure("write: " + name + " " + command.form);
  if (command.needsClient && !client_) throw Failure("nothing is running");
  // The director is asked only after the check for a client, so the order of these two lines
  // matters.
  if (command.needsClient && director->hasEnded()) throw Failure("the program has ended");
  (this->*command.run)(words);
}

// The server reads its orders itself.
void Story::server(std::string_view order) {
  // An order of blanks alone finds no first letter, and the minimum then removes the whole text
  // instead of going past its end.
  order.remove_prefix(std::min(order.find_first_not_of(" \t"), order.size()));
  const std::string answer = server_.order(std::string(order));
  // Only questions that begin with got can fail the story here; answers to other orders are
  // ignored.
  if (order.starts_with("got ") && answer != "yes") throw Failure("the server has not got that");
}

std::string Story::report(const std::filesystem::path& file, const std::string& fault) {
  std::ostringstream out;
  // A line from an included file is named with that file. With no line number yet, as when the
  // story itself can't be read, the story's own name stands in.
  out << (line_.number ? line_.file : file).string() << ":" << line_.number << ": " << line_.text << "\n    "
      << fault << "\n";
  // Without a client there is no screen to describe or to picture.
  if (!client_) return out.str();
  out << "    on the screen:";
  for (const auto& text : Eyes::texts()) out << " \"" << text.text << "\"";
  out << "\n    " << savePicture("failed-" + file.stem().string(), ::screen->picture()).string() << "\n";
  hold(3);
  return out.str();
}

std::vector<Story::Line> Story::load(const std::filesystem::path& file) {
  std::ifstream in(file);
  std::vector<Line> lines;
  for (std::string text; std::getline(in, text);)
    lines.push_back({static_cast<int>(lines.size()) + 1, text, file});
  // A missing file and an empty one both give no lines, and both fail here.
  if (lines.empty()) throw Failure(file.string() + " can't be read");
  return lines;
}

// file_ stays the story that play was given, so a file included by an included one is also looked
// up in the story's folder.
void Story::include(const Words& words) { playLines(load(file_.parent_path() / words[0].text)); }

double Story::number(const std::string& text) {
  double value = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  // The whole text must be a number: for "5x" reading stops at the x, not at the closing zero
  // byte, and the word is refused.
  if (error != std::errc{} || *end != '\0') throw Failure("no number: " + text);
  return value;
}

// The name becomes part of a path, so an empty one, a leading dot or a slash is refused. The
// result is the argument itself and lives no longer than that.
const std::string& Story::fileName(const std::string& text) {
  if (text.empty() || text[0] == '.' || text.find('/') != std::string::npos)
    throw Failure("no plain name: " + text);
  return text;
}

Point Story::point(const Word& x, const Word& y) {
  return {static_cast<float>(number(x.text)), static_cast<float>(number(y.text))};
}

// Rounds to the nearest frame, so a division that falls just short of a whole number doesn't lose
// one.
int Story::frames(double seconds) { return static_cast<int>(roundHalfUp(seconds / Director::frameTime)); }

// Needs a client; commands that may run without one have to launch it or return before they come
// here.
void Story::frame() {
  client_->frame();
  elapsed_ += Director::frameTime;
  if (audience_) audience_->awaitFrame();
}

void Story::await(const std::function<bool()>& done, double seconds, const std::string& otherwise) {
  // The condition is asked before each frame and once after the last. With 2 frames allowed it is
  // asked up to three times, and one that already holds costs no frame.
  for (int left = frames(seconds); !done(); --left) {
    if (left <= 0) throw Failure(otherwise);
    frame();
  }
}

// Does nothing unless someone is watching, and leaves elapsed_ alone.
void Story::hold(double seconds) {
  if (audience_) audience_->hold(seconds);
}
