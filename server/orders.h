#pragma once

#include <deque>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <utility>

#include "engine/the.h"

class Acceptor;
class Link;

// What the server is told from outside, one line an order, each answered by one line: when it is started, and
// through its control port while it runs. docs/server.md lists the orders.
class ServerOrders {
 public:
  // Gets what follows the order's name. Without an answer it is asked again as soon as something has arrived.
  using Order = std::function<std::optional<std::string>(const std::string& rest)>;

  ServerOrders(std::optional<int> port, std::function<void()> onClose);  // none: only run() gives orders
  ~ServerOrders();

  int port() const;
  void add(const std::string& name, Order order) { orders_[name] = std::move(order); }

  std::optional<std::string> run(const std::string& line);
  void answer();  // what has come through the port

 private:
  struct Line {
    std::shared_ptr<Link> from;
    std::string text;
  };

  void welcome(const std::shared_ptr<Link>& link);

  std::map<std::string, Order> orders_;
  std::deque<Line> lines_;
  std::function<void()> onClose_;
  std::unique_ptr<Acceptor> acceptor_;
};

inline constexpr The<ServerOrders> orders;

// The first word and what follows it.
std::pair<std::string, std::string> cutWord(const std::string& text);

// These refuse what else the text says: an order of which a part isn't understood does nothing.
double toNumber(const std::string& text);
void expectNothing(const std::string& text);
