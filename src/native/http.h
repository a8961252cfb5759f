#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/the.h"

// Requests to web servers, several at once. Every callback comes exactly once, on a later frame, whatever
// happens.
class Http {
 public:
  // Status 0: no answer, or none in time.
  using Answer = std::function<void(int status, const std::string& body)>;
  using Progress = std::function<void(int percent)>;

  Http();
  ~Http();

  void httpGet(const std::string& url, Answer answer, double seconds = 3, Progress progress = nullptr);
  // Follows no redirect: the form may hold a password, which is meant for this address alone.
  void httpPost(const std::string& url, Answer answer, const std::string& form, double seconds = 3);

  // Writes the body to a file instead, which is whole when the status is 200. Gives up when a minute
  // brings less than 60 KB, or when the body is longer than `mostBytes`; the status is kNoRoom when the file
  // can't be written.
  static constexpr int kNoRoom = -1;
  void download(const std::string& url, const std::string& path, std::size_t mostBytes, Progress progress,
                std::function<void(int status)> end);

  std::string trustedCertificates;  // a PEM file in the place of the system's

  std::size_t waiting() const { return requests_.size(); }

  // For a scripted run that waits between frames: lets the requests go on for a moment and tells how many are
  // still without their answer. The others are told of in the next frame.
  std::size_t transfer();

 private:
  struct Request;

  Request& start(const std::string& url);
  void step();
  void finish(Request& request, bool answered);

  void* multi_;
  std::vector<std::unique_ptr<Request>> requests_;
};

inline constexpr The<Http> http;
