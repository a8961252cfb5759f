#pragma once

#include <string>

#include "enginewrap/userdefault.h"

// What is installed, as the user defaults keep it from run to run. An empty text means nothing yet.

// Empties the patch folder when it belongs to another version of the application.
void dropOldPackages();

// The application that the patch folder belongs to.
inline std::string get_apk_record() { return userDefault->GetStringForKey("current-apk-code"); }
inline void set_apk_record(const std::string& version) {
  userDefault->SetStringForKey("current-apk-code", version);
}

// The last package of the hot update.
inline std::string get_current_version() { return userDefault->GetStringForKey("current-version-code"); }
inline void set_current_version(const std::string& version) {
  userDefault->SetStringForKey("current-version-code", version);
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
