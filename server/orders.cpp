/*
 * Turns lines of text into calls of orders registered by name. Bytes from a link are gathered into
 * lines, which wait in one queue shared by the links until answer() runs them in order of arrival
 * and writes each result back to its sender. run() also works directly, without a port, and turns
 * a standard exception from an order into a line that starts with "error: ".
 */
#include "orders.h"

#include <charconv>

#include "link.h"
#include "zarn/text.h"

ServerOrders::ServerOrders(std::optional<int> port, std::function<void()> onClose)
    : onClose_(std::move(onClose)) {
  if (port) acceptor_ = std::make_unique<Acceptor>(*port, [this](const auto& link) { welcome(link); });
}

ServerOrders::~ServerOrders() = default;

// Only for an object made with a port: without one acceptor_ stays null.
int ServerOrders::port() const { return acceptor_->port(); }

// A web page can make the browser of a developer send a form here, whose lines would be orders, or a TLS
// greeting, which has room for some.
static bool isFromBrowser(const std::string& line) {
  constexpr char kGreeting = 0x16;
  if (line.starts_with(kGreeting)) return true;
  const std::size_t last = line.rfind(' ');
  // In "GET / HTTP/1.1" the last space is at 5, and the six characters from there are compared.
  return last != line.npos && line.compare(last, 6, " HTTP/") == 0;
}

void ServerOrders::welcome(const std::shared_ptr<Link>& link) {
  // The callback belongs to the link, so it holds a plain pointer: a shared one would keep the
  // link alive through itself. Its line keeps an unfinished order until more bytes come.
  link->onReceive = [this, link = link.get(), line = std::string()](std::string_view bytes) mutable {
    constexpr std::size_t kLongest = 4 << 20, kMostLines = 10'000;  // of those that wait
    for (const char c : bytes) {
      if (line.size() == kLongest || lines_.size() == kMostLines) return link->close();
      if (c == '\n') {
        if (isFromBrowser(line)) return link->close();
        // The queued pointer keeps the link alive until its line is answered, and the exchange
        // leaves an empty line for the next order.
        lines_.push_back({link->shared_from_this(), std::exchange(line, {})});
      } else if (c != '\r') {
        line += c;
      }
    }
  };
  link->onClose = onClose_;
}

std::optional<std::string> ServerOrders::run(const std::string& line) {
  const auto [name, rest] = cutWord(line);
  const auto order = orders_.find(name);
  if (order == orders_.end()) return "error: no such order";
  try {
    return order->second(rest);
  } catch (const std::exception& error) {
    return std::string("error: ") + error.what();
  }
}

void ServerOrders::answer() {
  while (!lines_.empty()) {
    const auto answer = run(lines_.front().text);
    // The line stays in front, so it is run again at the next call, and those behind it wait.
    if (!answer) return;
    lines_.front().from->write(*answer + "\n");
    lines_.pop_front();
  }
}

std::pair<std::string, std::string> cutWord(const std::string& text) {
  // Without a space find() gives npos, which min() turns into the size: "stop" becomes "stop" and
  // an empty rest.
  const std::size_t end = std::min(text.find(' '), text.size());
  return {text.substr(0, end), std::string(zarn::trim(std::string_view(text).substr(end)))};
}

double toNumber(const std::string& text) {
  double number = 0;
  const char* const end = text.data() + text.size();
  // Stopping early means that something else follows, as in "12x". Empty text ends at once, so it
  // needs its own check.
  if (std::from_chars(text.data(), end, number).ptr != end || text.empty())
    throw std::runtime_error("no number: " + text);
  return number;
}

void expectNothing(const std::string& text) {
  if (!text.empty()) throw std::runtime_error("nothing reads " + text);
}
