/*
 * Runs only those jobs whose results are out of date. Jobs are added first; then `run` compares
 * each with the memory file of the last run, removes the results of targets that no longer exist,
 * and has threads make the stale ones. While a job runs, noteUse and noteFile collect what it
 * reads and writes, so they must be called on the job's own thread. These lists and a digest
 * become its new entry in the memory.
 */
#include "works.h"

#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <iostream>
#include <set>
#include <stdexcept>
#include <thread>

#include "sheet.h"

namespace fs = std::filesystem;

namespace {

// With the digest of one text as the seed of the next, several can be chained, and their order
// counts. Results are kept between runs, so another formula makes every job stale once.
uint64_t digest(const std::string& text, uint64_t seed = 14695981039346656037u) {
  for (const unsigned char letter : text) seed = (seed ^ letter) * 1099511628211u;
  return seed;
}

// One pair for each thread, so that jobs running side by side don't mix their lists.
thread_local std::set<std::string> usedByThisThread, filesOfThisThread;

// On a terminal, in the place of what it said before.
void tellProgress(const std::string& text) {
  static const bool isTerminal = isatty(STDOUT_FILENO) != 0;
  if (isTerminal) std::cout << "\r\033[K" + text << std::flush;
}

}  // namespace

void noteUse(std::string source) { usedByThisThread.insert(std::move(source)); }
void noteFile(const fs::path& file) { filesOfThisThread.insert(file.filename()); }

void Works::add(const std::string& target, const std::string& order, std::function<void()> run) {
  jobs_.push_back({target, order, std::move(run)});
}

std::set<fs::path> Works::folders() const {
  std::set<fs::path> all;
  for (const Job& job : jobs_) all.insert((out_ / job.target).parent_path());
  return all;
}

uint64_t Works::digestOf(const Job& job, const Json& used) const {
  // Starting from the shared digest makes every job stale when the shared text changes. A source
  // that has vanished counts as 0, which changes the digest as well.
  uint64_t all = digest(job.order, shared_);
  for (const std::string source : used) {
    const auto text = sources_.find(source);
    all = digest(source, all + (text == sources_.end() ? 0 : text->second));
  }
  return all;
}

std::vector<const Works::Job*> Works::findStale(const Json& memory) const {
  std::vector<const Job*> stale;
  for (const Job& job : jobs_) {
    // Null for a job that is new or failed last time, which makes it stale.
    const Json last = memory.value(job.target, Json());
    const auto isGone = [&](const std::string file) {
      // Only names are noted, so a job's files are looked for in its target's folder.
      return !fs::exists((out_ / job.target).replace_filename(file));
    };
    if (!last.is_object() || last.at("digest") != digestOf(job, last.at("used")) ||
        std::ranges::any_of(last.at("files"), isGone))
      stale.push_back(&job);
  }
  // Long orders start first, so that a big job is less likely to be left alone at the end.
  std::stable_sort(stale.begin(), stale.end(),
                   [](auto* a, auto* b) { return a->order.size() > b->order.size(); });
  return stale;
}

// A sheet or a font has its pages removed, too.
void Works::remove(const std::string& target) const {
  fs::path gone = out_ / target;
  fs::remove(gone);
  if (gone.extension() == ".plist" || gone.extension() == ".fnt") {
    // Pages count from 1; the first number without a file ends the loop.
    for (int page = 1; fs::remove(pageOf(fs::path(gone).replace_extension(), page)); ++page) {
    }
  }
  std::error_code notEmpty;
  // Fails on a folder that still holds something, and the error is ignored on purpose.
  fs::remove(gone.parent_path(), notEmpty);
}

bool Works::make(const std::vector<const Job*>& stale, Json& memory, unsigned threads) const {
  std::atomic<size_t> next = 0;
  std::atomic<bool> failed = false;
  auto work = [&] {
    // The shared counter hands each job to one thread only.
    for (size_t i; (i = next++) < stale.size();) {
      const Job& job = *stale[i];
      tellProgress("painting " + std::to_string(100 * i / stale.size()) + "%");
      try {
        usedByThisThread.clear();
        filesOfThisThread.clear();
        fs::create_directories((out_ / job.target).parent_path());
        job.run();
        // `run` has put in an entry for every target, so threads only write to separate entries
        // and never insert, and need no lock. After an error the entry stays null.
        memory.at(job.target) = {{"digest", digestOf(job, usedByThisThread)},
                                 {"used", usedByThisThread},
                                 {"files", filesOfThisThread}};
      } catch (const std::exception& e) {
        std::cerr << "painter: " + job.target + ": " + e.what() + "\n";
        failed = true;
      }
    }
  };
  std::vector<std::thread> hands;
  for (unsigned i = 0; i < threads; ++i) hands.emplace_back(work);
  for (std::thread& hand : hands) hand.join();
  return !failed;
}

void Works::run(const std::string& shared, const Sources& sources, unsigned threads) {
  shared_ = digest(shared);
  for (auto& [name, text] : sources) sources_[name] = digest(text);

  const fs::path file = out_ / "painter-memory.json";
  Json before = fs::exists(file) ? Json::parse(contents(file), nullptr, false) : Json::object(), now;
  // An unreadable memory counts as empty, and everything is painted again.
  if (!before.is_object()) before = Json::object();
  for (const Job& job : jobs_) now[job.target] = before.value(job.target, Json());
  // Comes before findStale, so that a job which loses a file here is made again, and before
  // painting, so that no new file is removed.
  for (auto& [target, _] : before.items()) {
    if (!now.contains(target)) remove(target);
  }
  const auto stale = findStale(before);
  const auto remember = [&] { save(file, now.dump(0) + '\n'); };
  for (const Job* job : stale) now[job->target] = nullptr;
  remember();  // who is stopped now has to make these again
  const bool good = make(stale, now, threads);
  // Also after failures, so that the finished jobs needn't be repeated.
  remember();
  if (!good) throw std::runtime_error("not everything could be painted");
  tellProgress("painted " + std::to_string(stale.size()) + " of " + std::to_string(jobs_.size()) +
               " files\n");
}
