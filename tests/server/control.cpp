/*
 * Runs the server as a child process and steers it over a loopback connection, one line for each
 * order and one for its answer. The function start reads the two ports from the child's output,
 * the constructor connects to the first, and order carries the rest, sync included.
 */
#include "control.h"

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <asio.hpp>
#include <sstream>

#include "engine/files.h"

// The socket is built on io, so io must be declared before it and outlive it.
struct LocalServer::Line {
  asio::io_context io;
  asio::ip::tcp::socket socket{io};
  std::string received;
};

namespace {

// Starts the program that lies beside this one and returns its number and what it first prints, "control
// PORT" and "web PORT".
std::pair<pid_t, std::string> start(std::vector<std::string> arguments) {
  arguments.insert(arguments.begin(), {(programFolder() / "server").string(), "--control", "0"});
  std::vector<char*> words;
  // These pointers lead into the strings of arguments, which must not change until the spawn.
  for (auto& argument : arguments) words.push_back(argument.data());
  words.push_back(nullptr);

  int ends[2];
  if (::pipe2(ends, O_CLOEXEC) != 0) throw std::runtime_error("no pipe");
  posix_spawn_file_actions_t actions;
  ::posix_spawn_file_actions_init(&actions);
  ::posix_spawn_file_actions_adddup2(&actions, ends[1], STDOUT_FILENO);
  pid_t process = 0;
  const int error = ::posix_spawn(&process, words[0], &actions, nullptr, words.data(), environ);
  ::posix_spawn_file_actions_destroy(&actions);
  ::close(ends[1]);

  std::string text;
  // The parent has closed its own writing end, so a server that dies early ends this loop instead
  // of blocking it.
  for (char c = 0;
       error == 0 && std::count(text.begin(), text.end(), '\n') < 2 && ::read(ends[0], &c, 1) == 1;)
    text += c;
  ::close(ends[0]);
  if (std::count(text.begin(), text.end(), '\n') < 2) throw std::runtime_error("no local server");
  return {process, text};
}

}  // namespace

LocalServer::LocalServer(const std::vector<std::string>& arguments) : line_(std::make_unique<Line>()) {
  const auto [process, ports] = start(arguments);
  process_ = process;
  std::string name;
  asio::ip::port_type control = 0;
  std::istringstream(ports) >> name >> control >> name >> webPort_;
  line_->socket.connect({asio::ip::address_v4::loopback(), control});
  line_->socket.set_option(asio::ip::tcp::no_delay(true));
}

LocalServer::~LocalServer() {
  ::kill(
      process_,
      SIGTERM);  // before the connection closes, because a signal would kill a server that is already ending
  line_.reset();
  ::waitpid(process_, nullptr, 0);
}

// Leaves the ended process uncollected, so its number cannot pass to another process before the
// destructor signals it.
void LocalServer::kill() {
  ::kill(process_, SIGKILL);
  siginfo_t end;
  ::waitid(P_PID, process_, &end, WEXITED | WNOWAIT);  // the destructor collects it
}

std::string LocalServer::order(const std::string& line) {
  asio::write(line_->socket, asio::buffer(line + "\n"));
  // The size includes the newline: "ok" gives 3. Bytes read beyond it stay in received for the
  // next answer.
  const std::size_t size = asio::read_until(line_->socket, asio::dynamic_buffer(line_->received), '\n');
  const std::string answer = line_->received.substr(0, size - 1);
  line_->received.erase(0, size);
  if (answer.starts_with("error")) throw std::runtime_error("server " + line + ": " + answer);
  return answer;
}

LocalServer::Moment LocalServer::sync(std::size_t bytesSent, std::int64_t milliseconds) {
  std::istringstream answer(order("sync " + std::to_string(bytesSent) + " " + std::to_string(milliseconds)));
  Moment moment{};
  // Stays empty if the answer has no third word, which leaves closed false.
  std::string end;
  answer >> moment.sent >> moment.next >> end;
  moment.closed = end == "closed";
  return moment;
}
