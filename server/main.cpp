// The local server: configuration, resource packages, center server and game servers in one small program.
//
//   server [--control PORT] [--web PORT] [--keep FILE] [--attached] [--stepped] [ORDER]...
//
// Without a port it takes a free one; both are printed. FILE keeps accounts and players. An attached server
// ends with its input, and has a control port only with --control. A stepped one lives in the time of the
// client that plays a story, and as long as its control connection. docs/server.md lists the orders.
#include <unistd.h>

#include <csignal>
#include <iostream>
#include <random>

#include "agenda.h"
#include "center.h"
#include "data/tables.h"
#include "engine/clock.h"
#include "engine/files.h"
#include "engine/log.h"
#include "engine/random.h"
#include "faults.h"
#include "game.h"
#include "journal.h"
#include "keeper.h"
#include "launcher.h"
#include "link.h"
#include "message/codec.h"
#include "orders.h"
#include "script.h"
#include "web.h"

namespace {

struct Options {
  std::optional<int> control;  // none: no orders while it runs
  int web = 0;
  std::filesystem::path keep;
  bool attached = false, stepped = false;
  std::vector<std::string> orders;

  Options(int count, char** arguments) {
    for (int i = 1; i < count; ++i) {
      const std::string argument = arguments[i];
      const auto value = [&] {
        return ++i < count ? arguments[i] : throw std::runtime_error(argument + " what?");
      };
      if (argument == "--control") {
        control = std::stoi(value());
      } else if (argument == "--web") {
        web = std::stoi(value());
      } else if (argument == "--keep") {
        keep = value();
      } else if (argument == "--attached") {
        attached = true;
      } else if (argument == "--stepped") {
        stepped = true;
      } else {
        orders.push_back(argument);
      }
    }
    if (!attached && !control) control = 0;
  }
};

// Looks for the server's own files as well; returns the folder of the packages.
std::filesystem::path findFiles() {
  std::filesystem::path own;
  for (const auto& folder : resourceFolders()) {
    files->addSearchPath(folder);
    if (std::filesystem::exists(folder / "server/resource")) own = folder / "server";
  }
  files->addSearchPath(own);
  return own / "packages";
}

void waitForNews() {
  const std::int64_t next = gameClock->stepped() ? 0 : agenda->next();
  if (next) {
    io->run_one_for(std::chrono::milliseconds(std::max<std::int64_t>(next - gameClock->milliseconds(), 0)));
  } else {
    io->run_one();
  }
  while (io->poll() > 0) {
  }
}

void run(const Options& options) {
  bool running = true;
  const auto stop = [&running] { running = false; };

  Owner owner;
  owner.make<asio::io_context>();
  asio::signal_set signals(*io, SIGINT, SIGTERM);
  struct sigaction hangup {};  // comes when the terminal is closed; nohup keeps it away
  if (::sigaction(SIGHUP, nullptr, &hangup) == 0 && hangup.sa_handler != SIG_IGN) signals.add(SIGHUP);
  signals.async_wait([&](std::error_code error, int) {
    if (!error) stop();
  });
  std::signal(SIGPIPE, SIG_IGN);  // the log may have lost its reader
  std::optional<asio::posix::stream_descriptor> input;
  if (options.attached) {
    input.emplace(*io, ::dup(STDIN_FILENO));
    input->async_wait(input->wait_read, [&](std::error_code) { stop(); });  // nobody writes to it
  }
  owner.make<Clock>(options.stepped ? Clock::Mode::stepped : Clock::Mode::real);
  owner.make<Random>(options.stepped ? 1 : std::random_device()());
  owner.make<Files>(std::filesystem::temp_directory_path());
  const auto packages = findFiles();
  owner.make<data::Tables>();
  owner.make<Codec>();
  owner.make<Agenda>();
  owner.make<ServerOrders>(options.control, options.stepped ? stop : std::function<void()>());
  owner.make<Web>(options.web);
  owner.make<Journal>();
  owner.make<Faults>();
  owner.make<Game>();
  owner.make<Center>();
  owner.make<Launcher>(packages);
  serveNamespaces();
  addScriptOrders();
  if (!options.keep.empty()) owner.make<Keeper>(options.keep, stop);

  for (const auto& order : options.orders) {
    if (const std::string answer = orders->run(order).value_or(""); answer.starts_with("error"))
      throw std::runtime_error(order + ": " + answer);
  }
  if (options.control) std::cout << "control " << orders->port() << "\n";
  std::cout << "web " << web->port() << std::endl;
  while (running) {
    waitForNews();
    if (!options.stepped) agenda->run();
    orders->answer();
  }

  // Now the players are saved. Ctrl-C in a terminal brings a second signal, which must not interrupt that.
  sigset_t all;
  ::sigfillset(&all);
  ::sigprocmask(SIG_BLOCK, &all, nullptr);
  if (keeper) keeper->finish();
}

}  // namespace

int main(int count, char** arguments) {
  try {
    run(Options(count, arguments));
    return 0;
  } catch (const std::exception& error) {
    logLine(error.what());
    return 1;
  }
}
