#include "story.h"

#include <unistd.h>

#include <charconv>
#include <fstream>
#include <sstream>

#include "engine/director.h"
#include "engine/input.h"
#include "engine/keys.h"
#include "engine/screen.h"
#include "enginewrap/userdefault.h"
#include "eyes.h"
#include "harness/gallery/gallery.h"
#include "harness/layouts/workbench.h"
#include "modules/zhanghao/zhanghao_m.h"
#include "ui/layouts.h"

namespace {

constexpr double kPatience = 10;  // seconds of game time that "wait" waits without being told
constexpr double kGlance = 0.5;   // seconds that people need to see where a finger comes down

double number(const std::string& text) {
  double value = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  if (error != std::errc{} || *end != '\0') throw std::invalid_argument("no number: " + text);
  return value;
}

Point point(const std::string& x, const std::string& y) {
  return {static_cast<float>(number(x)), static_cast<float>(number(y))};
}

int frames(double seconds) { return static_cast<int>(roundHalfUp(seconds / Director::frameTime)); }

}  // namespace

const std::map<std::string, Story::Command>& Story::commands() {
  static const std::map<std::string, Command> all{
      {"start", {&Story::start, 0, 99, "[product|develop] [name=value ...]", false}},
      {"screen", {&Story::screen, 1, 2, "width [height]", false}},
      {"gallery", {&Story::gallery, 1, 1, "<name>", false}},
      {"layout", {&Story::layout, 2, 2, "<directory> <name>", false}},
      {"wait", {&Story::wait, 1, 2, R"("text"|<element> [seconds])"}},
      {"pass", {&Story::pass, 1, 1, "seconds"}},
      {"tap", {&Story::tap, 1, 2, R"("text"|<element>|x y)"}},
      {"drag", {&Story::drag, 5, 5, "x1 y1 x2 y2 seconds"}},
      {"type", {&Story::type, 1, 1, R"("text")"}},
      {"key", {&Story::key, 1, 1, "back|enter|backspace|<code>"}},
      {"shake", {&Story::shake, 0, 0, ""}},
      {"see", {&Story::see, 1, 1, R"("text"|<element>)"}},
      {"not", {&Story::notSee, 1, 1, R"("text"|<element>)"}},
      {"read", {&Story::read, 3, 3, R"(<element> = "text")"}},
      {"picture", {&Story::picture, 1, 1, "<name>"}},
      {"secret", {&Story::secret, 1, 1, R"("text")"}},
  };
  return all;
}

Story::Story(Options options)
    : options_(std::move(options)),
      folder_(std::filesystem::temp_directory_path() / ("story" + std::to_string(::getpid()))) {
  std::filesystem::remove_all(folder_);
  std::filesystem::create_directories(folder_);
  if (options_.show) audience_.emplace();
  earlier_ = setLogSink([this](std::string_view line) {
    log_ += line;
    if (earlier_) earlier_(line);
  });
}

Story::~Story() {
  client_.reset();
  setLogSink(earlier_);
  std::filesystem::remove_all(folder_);
}

std::optional<std::string> Story::play(const std::filesystem::path& file) {
  std::ifstream in(file);
  std::vector<Line> lines;
  for (std::string text; std::getline(in, text);) lines.push_back({static_cast<int>(lines.size()) + 1, text});
  if (lines.empty()) return file.string() + " can't be read\n";
  try {
    playLines(lines);
    return std::nullopt;
  } catch (const std::exception& error) {
    return report(file, error.what());
  }
}

// Words are parted by blanks; "quoted words" stay together, and # begins a remark.
Story::Words Story::split(std::string_view line) {
  Words words;
  for (std::size_t at = 0;
       (at = line.find_first_not_of(" \t\r", at)) != std::string::npos && line[at] != '#';) {
    const bool quoted = line[at] == '"';
    if (quoted) ++at;
    const std::size_t end = std::min(line.find_first_of(quoted ? "\"" : " \t\r", at), line.size());
    words.push_back({std::string(line.substr(at, end - at)), quoted});
    at = end + (quoted ? 1 : 0);
  }
  return words;
}

void Story::playLines(std::span<const Line> lines) {
  for (std::size_t i = 0; i < lines.size(); ++i) {
    line_ = lines[i];
    Words words = split(line_.text);
    if (words.empty()) continue;
    const std::string name = words[0].text;
    words.erase(words.begin());
    if (audience_ && client_) audience_->showLine(line_.text);
    if (name == "screens") return playOnScreens(words, lines.subspan(i + 1));
    if (name == "server") {
      server(std::string_view(line_.text).substr(line_.text.find(name) + name.size()));
    } else {
      run(name, words);
    }
  }
}

void Story::playOnScreens(const Words& widths, std::span<const Line> lines) {
  if (widths.empty()) throw Failure("write: screens width...");
  for (const Word& width : widths) {
    client_.reset();
    screen({width});
    round_ = "-" + width.text;
    playLines(lines);
  }
}

void Story::run(const std::string& name, const Words& words) {
  const auto found = commands().find(name);
  if (found == commands().end()) throw Failure("no such command");
  const Command& command = found->second;
  if (words.size() < command.least || words.size() > command.most)
    throw Failure("write: " + name + " " + command.form);
  if (command.needsClient && !client_) throw Failure("nothing is running");
  (this->*command.run)(words);
}

// The server reads its orders itself.
void Story::server(std::string_view order) {
  order.remove_prefix(std::min(order.find_first_not_of(" \t"), order.size()));
  const std::string answer = server_.order(std::string(order));
  if (order.starts_with("got ") && answer != "yes") throw Failure("the server has not got that");
}

std::string Story::report(const std::filesystem::path& file, const std::string& fault) {
  std::ostringstream out;
  out << file.string() << ":" << line_.number << ": " << line_.text << "\n    " << fault << "\n";
  if (!client_) return out.str();
  out << "    on the screen:";
  for (const auto& text : Eyes::texts()) out << " \"" << text.text << "\"";
  out << "\n    " << savePicture("failed-" + file.stem().string()).string() << "\n";
  hold(3);
  return out.str();
}

void Story::launch(const Words& settings) {
  client_.reset();
  App::Options options{.folder = folder_,
                       .width = width_,
                       .height = height_,
                       .hidden = !options_.show,
                       .stepped = true,
                       .seed = 1};
  options.settings["server_ip"] = "127.0.0.1:" + std::to_string(server_.webPort());
  for (const auto& [text, quoted] : settings) {
    const std::size_t cut = text.find('=');
    if (cut == std::string::npos) {
      options.settings["env"] = text;
    } else {
      options.settings[text.substr(0, cut)] = text.substr(cut + 1);
    }
  }
  client_ = std::make_unique<Client>(options, server_);
}

void Story::start(const Words& words) {
  launch(words);
  client_->start();
  frame();
}

void Story::screen(const Words& words) {
  width_ = static_cast<int>(number(words[0].text));
  if (words.size() > 1) height_ = static_cast<int>(number(words[1].text));
}

void Story::gallery(const Words& words) {
  if (!client_) launch({});
  for (const auto& scene : galleryScenes()) {
    if (scene.name != words[0].text) continue;
    director->replaceScene(scene.make());
    return frame();
  }
  throw Failure("no such gallery");
}

void Story::layout(const Words& words) {
  if (!client_) start({{"develop"}});
  for (int left = frames(kPatience); !layouts && left > 0; --left) frame();  // until the game has begun
  showLayout(words[0].text, words[1].text);
  frame();
}

void Story::frame() {
  client_->frame();
  if (audience_) audience_->awaitFrame();
}

void Story::hold(double seconds) {
  if (audience_) audience_->hold(seconds);
}

void Story::showFinger(std::optional<Point> place) {
  if (audience_) audience_->showFinger(place);
}

std::shared_ptr<Node> Story::find(const Word& word) {
  return word.quoted ? Eyes::findText(word.text) : Eyes::findElement(word.text);
}

std::shared_ptr<Node> Story::need(const Word& word) {
  if (auto found = find(word)) return found;
  throw Failure("not on the screen");
}

void Story::wait(const Words& words) {
  for (int left = frames(words.size() > 1 ? number(words[1].text) : kPatience); !find(words[0]); --left) {
    if (left <= 0) throw Failure("did not come");
    frame();
  }
}

void Story::pass(const Words& words) {
  for (int left = frames(number(words[0].text)); left > 0; --left) frame();
}

void Story::tap(const Words& words) {
  const Point place =
      words.size() == 2 ? point(words[0].text, words[1].text) : need(words[0])->getScreenBox().center();
  showFinger(place);
  hold(kGlance);
  input->begin(0, place);
  frame();
  hold(kGlance / 3);
  input->end(0, place);
  showFinger({});
  frame();
}

void Story::drag(const Words& words) {
  const Point from = point(words[0].text, words[1].text), to = point(words[2].text, words[3].text);
  const int steps = std::max(1, frames(number(words[4].text)));
  showFinger(from);
  hold(kGlance);
  input->begin(0, from);
  for (int i = 1; i <= steps; ++i) {
    frame();
    const Point place = from + (to - from) * (static_cast<float>(i) / static_cast<float>(steps));
    input->move(0, place);
    showFinger(place);
  }
  input->end(0, to);
  showFinger({});
  frame();
}

void Story::type(const Words& words) {
  if (!input->getEditBox()) throw Failure("no edit box has the keyboard");
  input->type(words[0].text);
  frame();
  hold(kGlance);
}

void Story::key(const Words& words) {
  const std::string& name = words[0].text;
  if (name == "back") {
    input->back();
  } else {
    const int code = name == "enter"       ? Key::enter
                     : name == "backspace" ? Key::backspace
                                           : static_cast<int>(number(name));
    input->key(code, true);
    frame();
    input->key(code, false);
  }
  frame();
}

void Story::shake(const Words&) {
  input->shake();
  frame();
}

void Story::see(const Words& words) { need(words[0]); }

void Story::notSee(const Words& words) {
  if (find(words[0])) throw Failure("is on the screen");
}

void Story::read(const Words& words) {
  if (words[1].text != "=") throw Failure("no \"=\" before the text");
  const std::string text = Eyes::read(*need(words[0]));
  if (text != words[2].text) throw Failure("it says \"" + text + "\"");
}

void Story::picture(const Words& words) {
  savePicture(words[0].text);
  hold(2 * kGlance);
}

std::filesystem::path Story::savePicture(const std::string& name) {
  std::filesystem::create_directories(options_.pictures);
  auto path = options_.pictures / (name + round_ + ".png");
  if (!::screen->picture().save(path)) throw Failure("can't write " + path.string());
  return path;
}

// Neither the word nor what admits the player to the servers may be written where others can read it.
void Story::secret(const Words& words) {
  std::string written = log_;
  for (const auto& file : std::filesystem::recursive_directory_iterator(folder_)) {
    if (file.is_regular_file() && file.path().filename() != "secrets")
      written += readFile(file.path()).value_or("");
  }
  for (const auto& text : {words[0].text, accountModel->token, protectedStore->GetStringForKey("session")}) {
    if (!text.empty() && written.find(text) != std::string::npos) throw Failure("was written down");
  }
}
