#pragma once

#include <optional>
#include <string>
#include <vector>

#include "enginewrap/userdefault.h"
#include "isolated/chain.h"

// What is installed, as the user defaults keep it from run to run. An empty text means nothing yet.

// While the disk can't give them, nothing is known of the player and his packages, and the game doesn't
// begin.
inline bool areSettingsRead() { return userDefault->wasRead() && protectedStore->wasRead(); }

// Empties the patch folder when it belongs to another version of the application.
void dropOldPackages();

// Goes back to the game's own files, because it doesn't start with what is installed.
void dropFailedPackages();
// It does start with it.
void approvePackages();

// The packages of the chain that come after the one on record under `key`. A last one that has failed is not
// installed again, nor what came with it, until there is a newer one.
std::optional<std::vector<ChainEntry>> packagesToInstall(const nlohmann::json& chain, const std::string& key);

// The application that the patch folder belongs to.
inline std::string get_apk_record() { return userDefault->GetStringForKey("current-apk-code"); }
inline void set_apk_record(const std::string& version) {
  userDefault->SetStringForKey("current-apk-code", version);
}

// The last package of the hot update.
inline constexpr const char* kPackageKey = "current-version-code";
inline std::string get_current_version() { return userDefault->GetStringForKey(kPackageKey); }
inline void set_current_version(const std::string& version) {
  userDefault->SetStringForKey(kPackageKey, version);
}

// The last of the world map's extra packages.
inline constexpr const char* kExtraPackageKey = "current-res-version-code";
inline std::string get_current_res_version() { return userDefault->GetStringForKey(kExtraPackageKey); }
inline void set_current_res_version(const std::string& version) {
  userDefault->SetStringForKey(kExtraPackageKey, version);
}

// Whether a notice has been read: "1", or nothing.
inline std::string get_notic_read(const std::string& notice) { return userDefault->GetStringForKey(notice); }
inline void set_notic_read(const std::string& notice) { userDefault->SetStringForKey(notice, "1"); }
