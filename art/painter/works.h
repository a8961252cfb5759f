#pragma once
#include <functional>

#include "studio.h"

// The files to be made. Only those are made again whose order changed since the last time.
class Works {
 public:
  explicit Works(std::filesystem::path out) : out_(std::move(out)) {}

  // The file TARGET below the output folder is made by RUN; its order is all that tells it from other files.
  void add(const std::string& target, const std::string& order, std::function<void()> run);

  // Does what is to be done, the largest orders first; "shared" stands for what all files depend on.
  void run(const std::string& shared, unsigned threads);

 private:
  struct Job {
    std::string target, order;
    std::function<void()> run;
  };
  std::filesystem::path out_;
  std::vector<Job> jobs_;
};
