#pragma once

#include <gmock/gmock.h>
#include <unistd.h>

#include <nlohmann/json.hpp>

#include "../native/web.h"
#include "../support/temporaryfolder.h"
#include "app/app.h"
#include "engine/director.h"
#include "engine/files.h"
#include "engine/label.h"
#include "engine/log.h"
#include "native/http.h"
#include "native/updater.h"
#include "pack.h"

namespace fs = std::filesystem;

// A player's folder, the servers that the game talks to before it begins, and the log of all that it writes.
class Play : public testing::Test {
 protected:
  using Json = nlohmann::json;

  Play() {
    options.settings["server_ip"] = web.url("");
    earlier_ = setLogSink([this](std::string_view line) { log += std::string(line) + "\n"; });
  }
  ~Play() override { setLogSink(earlier_); }

  // Serves a document with this record of the application, and with the servers.
  void serve(const Json& version) {
    web.pages["/client/pel.conf"] =
        Json{{"1.4", version},
             {"outer_network", {{"center", web.url("/center")}, {"datacenter", web.url("/data")}}}}
            .dump();
  }
  // Serves a package with a file of its name and `more`, and gives its entry for the chain.
  Json package(const std::string& version, const std::string& next = "", std::vector<PackedFile> more = {}) {
    more.insert(more.end(), {{"resource/" + version, version}, {"resource/last", version}});
    const std::string bytes = pack(more);
    web.pages["/" + version] = bytes;
    Json entry{{"url", web.url("/" + version)}, {"md5", md5(bytes)}};
    if (!next.empty()) entry["next"] = next;
    return entry;
  }

  bool booted() const { return log.find("the game begins") != std::string::npos; }

  // One frame. All that it asks for arrives before the next one, however slow the machine is.
  static void frame(App& game) {
    game.frame();
    while (http->transfer() > 0) {
    }
    powerDownload->await();
  }
  // Plays until the game begins, or until nothing more happens, and gives all texts on the screen.
  std::string play(App& game) {
    for (int still = 0; still < 5 * 60 && !booted() && !director->hasEnded(); ++still) {
      if (http->waiting() > 0 || powerDownload->busy()) still = 0;
      frame(game);
    }
    return texts(*director->getRunningScene());
  }
  std::string start() {
    log.clear();
    App game(options);
    game.startApp();
    return play(game);
  }

  // The same, and the player looks at what he has come to for a while.
  std::string stay() {
    log.clear();
    App game(options);
    game.startApp();
    const std::string seen = play(game);
    for (int i = 0; i < 90; ++i) frame(game);
    return seen;
  }

  static std::string texts(const Node& node) {
    const auto* label = dynamic_cast<const Label*>(&node);
    std::string found = label ? label->getString() + "\n" : "";
    for (const auto& child : node.getChildren()) found += texts(*child);
    return found;
  }

  Web web;
  const TemporaryFolder folder;
  App::Options options{.folder = folder, .hidden = true, .stepped = true, .seed = 1};
  std::string log;

 private:
  LogSink earlier_;
};
