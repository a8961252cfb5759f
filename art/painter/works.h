#pragma once
#include <functional>
#include <set>

#include "studio.h"

// Notes that the file which this thread is making depends on an entry of the tables, such as "drawing sword".
void noteUse(std::string source);
// Notes that this thread has written a file, which is made again when it is gone.
void noteFile(const std::filesystem::path& file);

// The files to be made. A file is made again only when its order, or an entry that it used, has changed.
class Works {
 public:
  explicit Works(std::filesystem::path out) : out_(std::move(out)) {}

  // The file TARGET below the output folder is made by RUN. ORDER must contain everything in which it differs
  // from other files.
  void add(const std::string& target, const std::string& order, std::function<void()> run);

  std::set<std::filesystem::path> folders() const;  // of all files

  // Does all that is outstanding, the largest orders first; "shared" stands for what all files depend on.
  void run(const std::string& shared, const Sources& sources, unsigned threads);

 private:
  struct Job {
    std::string target, order;
    std::function<void()> run;
  };

  uint64_t digestOf(const Job& job, const Json& used) const;    // of all it depends on
  std::vector<const Job*> findStale(const Json& memory) const;  // the largest orders first
  void remove(const std::string& target) const;
  bool make(const std::vector<const Job*>& stale, Json& memory,
            unsigned threads) const;  // false if one failed

  std::filesystem::path out_;
  std::vector<Job> jobs_;
  uint64_t shared_ = 0;                      // digests of what all files depend on,
  std::map<std::string, uint64_t> sources_;  // and of each entry of the tables
};
