/*
 * Answers HTTP requests on the loopback address with canned pages, so that a test can talk to a
 * real socket. One thread runs serve(): it accepts a guest, lets read() take in and record the
 * request, then writes the answer, one guest at a time. requests_ is shared with the test's thread
 * under the mutex; `pages` is read without it, so it has to be filled before the first request.
 */
#pragma once

#include <asio.hpp>
#include <atomic>
#include <map>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

// A web server. It answers each path with what `pages` holds for it, else with 404; "/silent" never.
class Web {
 public:
  std::map<std::string, std::string> pages;

  Web() : thread_([this] { serve(); }) {}
  ~Web() {
    // Set before the connection is made, so that the accept it wakes finds the flag and ends the
    // loop.
    closing_ = true;
    asio::ip::tcp::socket last(io_);
    std::error_code error;
    last.connect(door_.local_endpoint(), error);  // wakes the thread
    thread_.join();
  }
  std::string url(const std::string& path) const {
    return "http://127.0.0.1:" + std::to_string(door_.local_endpoint().port()) + path;
  }

  // What it was asked for since the last time: each path with its query or form behind a "?".
  std::vector<std::string> takeRequests() {
    const std::lock_guard lock(mutex_);
    return std::exchange(requests_, {});
  }

 private:
  void serve() {
    // Holding these sockets keeps their clients waiting; letting go of them would close the
    // connections.
    std::vector<asio::ip::tcp::socket> silent;
    while (true) {
      asio::ip::tcp::socket guest = door_.accept();
      if (closing_) return;
      std::error_code error;
      const std::string request = read(guest, error);
      if (error) continue;
      const std::string path = request.substr(0, request.find('?'));
      if (path == "/silent") {
        silent.push_back(std::move(guest));
        continue;
      }
      const auto page = pages.find(path);
      const std::string body = page == pages.end() ? "" : page->second;
      asio::write(guest,
                  asio::buffer(std::string(page == pages.end() ? "HTTP/1.1 404 No" : "HTTP/1.1 200 OK") +
                               "\r\nConnection: close\r\nContent-Length: " + std::to_string(body.size()) +
                               "\r\n\r\n" + body),
                  error);
    }
  }

  std::string read(asio::ip::tcp::socket& guest, std::error_code& error) {
    std::string text;
    // More than the head may arrive at once, so `text` can already hold a part of the form; `head`
    // counts the bytes up to the end of the blank line.
    const std::size_t head = asio::read_until(guest, asio::dynamic_buffer(text), "\r\n\r\n", error);
    if (error) return "";
    std::string request = text.substr(text.find(' ') + 1);
    request.resize(request.find(' '));
    // Without this header find() gives npos, which is not below `head`, and no form is read.
    if (const auto length = text.find("Content-Length: "); length < head) {
      const std::size_t size = head + std::stoul(text.substr(length + 16));
      if (text.size() < size)
        asio::read(guest, asio::dynamic_buffer(text), asio::transfer_exactly(size - text.size()), error);
      request += "?" + text.substr(head);
    }
    const std::lock_guard lock(mutex_);
    requests_.push_back(request);
    return request;
  }

  asio::io_context io_;
  asio::ip::tcp::acceptor door_{io_, {asio::ip::address_v4::loopback(), 0}};
  std::atomic<bool> closing_ = false;
  std::mutex mutex_;  // guards requests_
  std::vector<std::string> requests_;
  // Declared last, so that the members serve() uses exist before the thread starts.
  std::thread thread_;
};
