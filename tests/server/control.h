#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

// A private local server: started here, spoken to through its control port, gone with this object.
class LocalServer {
 public:
  // The arguments are those of the program: options and first orders.
  explicit LocalServer(const std::vector<std::string>& arguments = {"--stepped"});
  ~LocalServer();

  void kill();  // at once, with no time to save anything

  int webPort() const { return webPort_; }

  // Gives an order, as docs/server.md lists them. The answer is "ok" or what was asked for; an order that
  // can't be followed throws the server's objection.
  std::string order(const std::string& line);

  struct Moment {
    std::size_t sent;  // to the client, since it connected
    std::int64_t
        next;     // when the server will send more without being asked, in the time of the call; 0 for never
    bool closed;  // the server has ended the connection behind the last byte
  };

  // Waits until the server has handled all that the client's connection has sent up to this time.
  Moment sync(std::size_t bytesSent, std::int64_t milliseconds);

  // Web requests that wait because it was so ordered; all others are answered at once.
  std::size_t held() { return std::stoul(order("web")); }

 private:
  struct Line;

  int process_ = 0, webPort_ = 0;
  std::unique_ptr<Line> line_;
};
