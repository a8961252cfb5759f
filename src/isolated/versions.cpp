#include "isolated/versions.h"

#include <algorithm>

#include "config/build.h"
#include "engine/log.h"
#include "isolated/trial.h"
#include "native/updater.h"

static constexpr const char* kKeys[] = {kPackageKey, kExtraPackageKey};

// What is known of the versions under such a key: the last one with which the game has started, and the last
// one that kept it from starting.
static std::string goodKey(const std::string& key) { return "good-" + key; }
static std::string badKey(const std::string& key) { return "bad-" + key; }

// The application's version is recorded last, so a start that is cut off before that is repeated by the next.
void dropOldPackages() {
  if (get_apk_record() == app->version) return;
  set_current_version("");
  set_current_res_version("");
  for (const std::string key : kKeys) {
    for (const std::string& verdict : {goodKey(key), badKey(key)}) userDefault->Remove(verdict);
  }
  powerDownload->Reset();
  trial->forget();
  set_apk_record(app->version);
}

// The trial is forgotten last, for the same reason, and the files go first, to make room on a full disk.
void dropFailedPackages() {
  logLine("the game doesn't start with its packages, and goes back to its own files");
  powerDownload->Reset();
  for (const std::string key : kKeys) {
    const std::string version = userDefault->GetStringForKey(key);
    if (version.empty()) continue;
    // One that was good has been damaged since, and may come again; but only once.
    const bool wasGood = version == userDefault->GetStringForKey(goodKey(key));
    if (!wasGood) userDefault->SetStringForKey(badKey(key), version);
    userDefault->SetStringForKey(key, "");
    if (wasGood) userDefault->Remove(goodKey(key));
  }
  trial->forget();
}

void approvePackages() {
  for (const std::string key : kKeys) {
    const std::string version = userDefault->GetStringForKey(key);
    if (!version.empty() && version != userDefault->GetStringForKey(goodKey(key)))
      userDefault->SetStringForKey(goodKey(key), version);
  }
}

std::optional<std::vector<ChainEntry>> packagesToInstall(const nlohmann::json& chain,
                                                         const std::string& key) {
  auto pending = pendingPackages(chain, userDefault->GetStringForKey(key));
  const std::string bad = userDefault->GetStringForKey(badKey(key));
  if (!pending || pending->empty() || pending->back().version != bad) return pending;
  const auto good =
      std::ranges::find(*pending, userDefault->GetStringForKey(goodKey(key)), &ChainEntry::version);
  pending->erase(good == pending->end() ? pending->begin() : good + 1, pending->end());
  return pending;
}
