#include "story.h"

#include <unistd.h>

#include <fstream>
#include <iostream>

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

double number(const std::string& text) {
  try {
    return std::stod(text);
  } catch (const std::exception&) {
    throw std::invalid_argument("no number: " + text);
  }
}

}  // namespace

const std::map<std::string, Story::Command>& Story::commands() {
  static const std::map<std::string, Command> all{
      {"start", &Story::start},   {"screen", &Story::screen}, {"gallery", &Story::gallery},
      {"layout", &Story::layout}, {"wait", &Story::wait},     {"pass", &Story::pass},
      {"tap", &Story::tap},       {"drag", &Story::drag},     {"type", &Story::type},
      {"key", &Story::key},       {"shake", &Story::shake},   {"see", &Story::see},
      {"not", &Story::notSee},    {"read", &Story::read},     {"picture", &Story::picture},
      {"secret", &Story::secret},
  };
  return all;
}

Story::Story(Options options)
    : options_(std::move(options)),
      folder_(std::filesystem::temp_directory_path() / ("story" + std::to_string(::getpid()))) {
  std::filesystem::remove_all(folder_);
  std::filesystem::create_directories(folder_);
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

bool Story::play(const std::filesystem::path& file) {
  std::ifstream in(file);
  std::string line;
  int count = 0;
  try {
    if (!in) throw Failure("can't be read");
    while (std::getline(in, line)) {
      ++count;
      run(line);
    }
  } catch (const std::exception& error) {
    reportFailure(file.string() + ":" + std::to_string(count) + ": " + line, error.what());
    client_.reset();
    return false;
  }
  client_.reset();
  return true;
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

void Story::run(std::string_view line) {
  Words words = split(line);
  if (words.empty()) return;
  const std::string name = words[0].text;
  if (name == "server") return server(line.substr(line.find("server") + 7));  // it reads its orders itself
  const auto command = commands().find(name);
  if (command == commands().end()) throw Failure("no such command");
  if (!client_ && name != "start" && name != "screen" && name != "gallery" && name != "layout")
    throw Failure("nothing is running");
  words.erase(words.begin());
  (this->*command->second)(words);
}

void Story::server(std::string_view order) {
  const std::string answer = server_.order(std::string(order));
  if (order.starts_with("got ") && answer != "yes") throw Failure("the server has not got that");
}

void Story::reportFailure(const std::string& where, const std::string& fault) {
  std::cout << where << "\n    " << fault << "\n";
  if (!client_) return;
  std::cout << "    on the screen:";
  for (const auto& text : Eyes::texts()) std::cout << " \"" << text.text << "\"";
  std::cout << "\n";
  picture({{"failed"}});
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
  client_->frame();
}

void Story::screen(const Words& words) {
  width_ = static_cast<int>(number(words.at(0).text));
  if (words.size() > 1) height_ = static_cast<int>(number(words[1].text));
}

void Story::gallery(const Words& words) {
  if (!client_) launch({});
  for (const auto& scene : galleryScenes()) {
    if (scene.name != words.at(0).text) continue;
    director->replaceScene(scene.make());
    return client_->frame();
  }
  throw Failure("no such gallery");
}

void Story::layout(const Words& words) {
  if (!client_) start({{"develop"}});
  for (int left = 600; !layouts && left > 0; --left) client_->frame();  // until the game has begun
  showLayout(words.at(0).text, words.at(1).text);
  client_->frame();
}

void Story::frames(double seconds) {
  for (int left = static_cast<int>(seconds * 60 + 0.5); left > 0; --left) client_->frame();
}

std::shared_ptr<Node> Story::find(const Word& word) {
  return word.quoted ? Eyes::findText(word.text) : Eyes::findElement(word.text);
}

std::shared_ptr<Node> Story::need(const Word& word) {
  if (auto found = find(word)) return found;
  throw Failure("not on the screen");
}

void Story::wait(const Words& words) {
  const double limit = words.size() > 1 ? number(words[1].text) : kPatience;
  for (int left = static_cast<int>(limit * 60); !find(words.at(0)); --left) {
    if (left == 0) throw Failure("did not come");
    client_->frame();
  }
}

void Story::pass(const Words& words) { frames(number(words.at(0).text)); }

void Story::tap(const Words& words) {
  const Point place = words.size() == 2 ? Point{static_cast<float>(number(words[0].text)),
                                                static_cast<float>(number(words[1].text))}
                                        : need(words.at(0))->getScreenBox().center();
  input->begin(0, place);
  client_->frame();
  input->end(0, place);
  client_->frame();
}

void Story::drag(const Words& words) {
  if (words.size() != 5) throw Failure("drag x1 y1 x2 y2 seconds");
  const auto value = [&](int i) { return static_cast<float>(number(words[i].text)); };
  const Point from{value(0), value(1)}, to{value(2), value(3)};
  const int steps = std::max(1, static_cast<int>(value(4) * 60));
  input->begin(0, from);
  for (int i = 1; i <= steps; ++i) {
    client_->frame();
    input->move(0, from + (to - from) * (static_cast<float>(i) / static_cast<float>(steps)));
  }
  input->end(0, to);
  client_->frame();
}

void Story::type(const Words& words) {
  input->type(words.at(0).text);
  client_->frame();
}

void Story::key(const Words& words) {
  if (words.at(0).text == "back") {
    input->back();
  } else {
    const int code = static_cast<int>(number(words[0].text));
    input->key(code, true);
    client_->frame();
    input->key(code, false);
  }
  client_->frame();
}

void Story::shake(const Words&) {
  input->shake();
  client_->frame();
}

void Story::see(const Words& words) { need(words.at(0)); }

void Story::notSee(const Words& words) {
  if (find(words.at(0))) throw Failure("is on the screen");
}

void Story::read(const Words& words) {
  if (words.size() != 3 || words[1].text != "=") throw Failure("read <element> = \"text\"");
  const std::string text = Eyes::read(*need(words[0]));
  if (text != words[2].text) throw Failure("it says \"" + text + "\"");
}

void Story::picture(const Words& words) {
  std::filesystem::create_directories(options_.pictures);
  const auto path = options_.pictures / (words.at(0).text + ".png");
  if (!::screen->picture().save(path)) throw Failure("can't write " + path.string());
}

// Neither the word nor what admits the player to the servers may be written where others can read it.
void Story::secret(const Words& words) {
  std::string written = log_;
  for (const auto& file : std::filesystem::recursive_directory_iterator(folder_)) {
    if (file.is_regular_file() && file.path().filename() != "secrets")
      written += readFile(file.path()).value_or("");
  }
  for (const auto& text :
       {words.at(0).text, accountModel->token, protectedStore->GetStringForKey("session")}) {
    if (!text.empty() && written.find(text) != std::string::npos) throw Failure("was written down");
  }
}
