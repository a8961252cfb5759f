// The commands that start, end and lead the client somewhere, and those that move time.
#include <cmath>

#include "config/zorder.h"
#include "engine/clock.h"
#include "engine/director.h"
#include "engine/input.h"
#include "engine/random.h"
#include "eyes.h"
#include "gallery/gallery.h"
#include "harness/layouts/workbench.h"
#include "harness/testbattle.h"
#include "harness/windows.h"
#include "modules/zhanghao/zhanghao_m.h"
#include "proxy/popupmanager.h"
#include "proxy/sceneproxy.h"
#include "story.h"
#include "ui/layouts.h"

// Asked before a client is dropped and at the end of a story, so an announced error can't be
// forgotten silently.
void Story::needExpectedError() const {
  if (client_ && client_->expectsError()) throw Failure("the expected error did not come");
}

// The check comes first: when it throws, the client is still there and the report can show its
// screen.
void Story::endClient() {
  needExpectedError();
  client_.reset();
}

// Makes a client but neither starts it nor runs a frame; start does both.
void Story::launch(const Words& settings) {
  endClient();
  fingers_.clear();
  std::filesystem::create_directories(folder_ / player_);
  // Size, elapsed time and seed live in the story, so a new client receives what earlier commands
  // and clients left there.
  App::Options options{.folder = folder_ / player_,
                       .width = width_,
                       .height = height_,
                       .hidden = !options_.show,
                       .stepped = true,
                       .elapsed = elapsed_,
                       .seed = seed_};
  // Set before the words are read, so that a server_ip=... in the story replaces it.
  options.settings["server_ip"] = "127.0.0.1:" + std::to_string(server_.webPort());
  for (const auto& [text, quoted] : settings) {
    // Only the first = parts name and value: "a=b=c" sets a to "b=c". A word without one, such as
    // "develop", becomes env.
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

void Story::stop(const Words&) { endClient(); }

// The table lets this run without a client, and it checks for one itself, because run turns away
// commands that need a client once the program has ended.
void Story::ended(const Words&) {
  if (!client_) throw Failure("nothing is running");
  await([] { return director->hasEnded(); }, 1, "the program goes on");
}

// Another device has other settings and proposes another guest name, so it leads to another account.
void Story::player(const Words& words) {
  // The name is checked before anything changes, so a bad one leaves the client and the player as
  // they were.
  const std::string& name = fileName(words[0].text);
  endClient();
  player_ = name;
  seed_ = 0;
  // The same name gives the same seed: "ab" gives 97 * 131 + 98 = 12805. This replaces an earlier
  // seed command, so seed has to come after player.
  for (const unsigned char letter : player_) seed_ = seed_ * 131 + letter;
}

void Story::companion(const Words& words) {
  // Words left out read as empty text, so the branches below need no count of their own.
  const auto word = [&words](std::size_t index) { return index < words.size() ? words[index].text : ""; };
  frame();  // the server has then handled all that the client has sent
  if (word(0) == "joins") {
    companion_.emplace(server_, word(1), word(2), word(3));
  } else if (!companion_) {
    throw Failure("no companion has joined");
  } else if (word(0) == "sends") {
    companion_->send(word(1), word(2));
  } else if (word(0) == "got") {
    if (!companion_->got(word(1), word(2))) throw Failure("the companion has not got that");
  } else if (word(0) == "leaves") {
    companion_.reset();
    server_.order("companion-left");
  } else {
    throw Failure("a companion joins, sends, got or leaves");
  }
  frame();
}

void Story::login(const Words& words) {
  // The table can only give a range of 0 to 2 words, so the single word is refused here.
  if (words.size() == 1) throw Failure("write: login [class state]");
  // The order goes out before the login button is tapped, so the server has it when the login
  // begins.
  if (!words.empty()) server_.order("arrive " + words[0].text + " " + words[1].text);
  wait({{"zhanghao.loginbtn"}, {"60"}});
  tap({{"zhanghao.loginbtn"}});
  wait({{"zhanghao.serverpane"}});
  tap({{"zhanghao.button1"}});
  // await asks this before each frame, so the popup is withdrawn whenever it turns up, not just
  // once.
  const auto arrived = [] {
    popupManager->Withdraw(DEFINE_POPUP_ACTIVity);  // it would cover the beginning of nearly every story
    const auto scene = director->getRunningScene();
    return !accountModel->GetIsInLogin() && !director->isFading() && scene->getChildByTag(TAG_MAINGAME);
  };
  await(arrived, 30, "the main screen did not come");
}

// The size is read at launch, so a running client keeps its own. Without a second word the height
// stays.
void Story::screen(const Words& words) {
  width_ = static_cast<int>(number(words[0].text));
  if (words.size() > 1) height_ = static_cast<int>(number(words[1].text));
}

// A running client is reseeded at once; otherwise the next launch passes the seed on.
void Story::seed(const Words& words) {
  seed_ = static_cast<std::uint64_t>(number(words[0].text));
  if (client_) chance->seed(seed_);
}

void Story::gallery(const Words& words) {
  // Only launched, not started: the gallery scene is put in place directly.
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
  // The layouts come into being some frames after the start, and showing one has to wait for them.
  await([] { return static_cast<bool>(layouts); }, kPatience, "the game did not begin");
  showLayout(words[0].text, words[1].text);
  frame();
}

void Story::battle(const Words& words) {
  TestBattle battle;
  for (const Word& word : words) battle.set(word.text);
  if (!client_) start({{"develop"}});
  await([] { return static_cast<bool>(layouts); }, kPatience, "the game did not begin");
  openTestBattle(battle);
  frame();
  // The command ends only when the attack button is there, so the next line can use it.
  wait({{"joystick.attack"}});
}

void Story::window(const Words& words) {
  openHarnessWindow(words[0].text);
  frame();
}

void Story::pass(const Words& words) {
  for (int left = frames(number(words[0].text)); left > 0; --left) frame();
}

// The player puts the phone away: the clocks jump, and no frames pass. The server learns of it with the next
// frame.
void Story::skip(const Words& words) {
  static const std::map<std::string, double> kUnits{
      {"seconds", 1}, {"minutes", 60}, {"hours", 3600}, {"days", 86400}};
  // A missing s is added, so "1 hour" and "2 hours" both work; the latter gives 2 * 3600 = 7200
  // seconds.
  const auto unit = kUnits.find(words[1].text + (words[1].text.ends_with('s') ? "" : "s"));
  if (unit == kUnits.end()) throw Failure("no such unit");
  const double seconds = number(words[0].text) * unit->second;
  // Counted even with no client, so that the next launch begins at the later time.
  elapsed_ += seconds;
  if (!client_) return;
  // The game handles the leaving in a frame at the old time, then the clock jumps, and a second
  // frame meets the new time.
  input->leave();
  frame();
  gameClock->advance(seconds);
  frame();
}

// The table demands a client for this command, so client_ is set here.
void Story::expectError(const Words& words) { client_->expectError(words[0].text); }
