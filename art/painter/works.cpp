#include "works.h"

#include <algorithm>
#include <atomic>
#include <iostream>
#include <set>
#include <stdexcept>
#include <thread>

#include "sheet.h"

namespace fs = std::filesystem;

namespace {

uint64_t digest(const std::string& text, uint64_t seed = 14695981039346656037u) {
  for (const unsigned char letter : text) seed = (seed ^ letter) * 1099511628211u;
  return seed;
}

thread_local std::set<std::string> usedByThisThread;

}  // namespace

void noteUse(std::string source) { usedByThisThread.insert(std::move(source)); }

void Works::add(const std::string& target, const std::string& order, std::function<void()> run) {
  jobs_.push_back({target, order, std::move(run)});
}

void Works::run(const std::string& shared, const Sources& sources, unsigned threads) {
  const uint64_t common = digest(shared);
  std::map<std::string, uint64_t> digests;
  for (auto& [name, text] : sources) digests[name] = digest(text);
  const auto record = [&](const Job& job, const Json& used) {
    uint64_t all = digest(job.order, common);
    for (const std::string source : used)
      all = digest(source, all + (digests.contains(source) ? digests.at(source) : 0));
    return Json{{"digest", all}, {"used", used}};
  };

  const fs::path memory = out_ / "painter-memory.json";
  Json before = fs::exists(memory) ? Json::parse(contents(memory), nullptr, false) : Json::object(), now;
  if (!before.is_object()) before = Json::object();
  std::vector<const Job*> stale;
  for (const Job& job : jobs_) {
    const Json last = before.value(job.target, Json());
    now[job.target] = last;
    if (!last.is_object() || last != record(job, last.at("used")) || !fs::exists(out_ / job.target))
      stale.push_back(&job);
  }
  std::stable_sort(stale.begin(), stale.end(),
                   [](auto* a, auto* b) { return a->order.size() > b->order.size(); });

  for (auto& [target, _] : before.items()) {
    if (now.contains(target)) continue;
    fs::path gone = out_ / target;
    fs::remove(gone);
    if (gone.extension() == ".plist" || gone.extension() == ".fnt") {
      for (int page = 1; fs::remove(pageOf(fs::path(gone).replace_extension(), page)); ++page) {
      }
    }
    std::error_code notEmpty;
    fs::remove(gone.parent_path(), notEmpty);
  }

  std::atomic<size_t> next = 0;
  std::atomic<bool> failed = false;
  auto work = [&] {
    for (size_t i; (i = next++) < stale.size();) {
      try {
        usedByThisThread.clear();
        fs::create_directories((out_ / stale[i]->target).parent_path());
        stale[i]->run();
        now.at(stale[i]->target) = record(*stale[i], usedByThisThread);
      } catch (const std::exception& e) {
        std::cerr << "painter: " + stale[i]->target + ": " + e.what() + "\n";
        failed = true;
      }
    }
  };
  std::vector<std::thread> hands;
  for (unsigned i = 0; i < threads; ++i) hands.emplace_back(work);
  for (std::thread& hand : hands) hand.join();
  if (failed) throw std::runtime_error("not everything could be painted");

  save(memory, now.dump(0) + '\n');
  std::cout << "painted " << stale.size() << " of " << jobs_.size() << " files\n";
}
