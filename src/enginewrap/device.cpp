/*
 * Finds out at construction what the program runs on, and logs it. SDL's names for the platform
 * and the locale are translated into the program's own short codes, and the header's defaults stay
 * for what isn't recognized. The writable path comes from `files`, so that has to be usable before
 * a Device is made.
 */
#include "enginewrap/device.h"

#include <SDL.h>

#include <memory>
#include <utility>

#include "engine/files.h"
#include "engine/log.h"

Device::Device() : writablePath(files->writable().string() + "/") {
  constexpr std::pair<std::string_view, const char*> platforms[] = {
      {"Windows", "windows"}, {"Mac OS X", "mac"}, {"Android", "android"}, {"iOS", "ios"}};
  for (const auto& [system, name] : platforms) {
    if (system == SDL_GetPlatform()) platform = name;
  }
  if (platform == "ios") model = SDL_IsTablet() ? "ipad" : "iphone";
  if (platform == "windows") {
    directorySeparator = "\\";
    pathSeparator = ";";
  }
  // SDL hands over the list as one block to be freed with SDL_free, or null when it knows no
  // locale. The list is in order of preference, and only its first entry is read.
  const std::unique_ptr<SDL_Locale, void (*)(void*)> locale(SDL_GetPreferredLocales(), SDL_free);
  // A locale may come without a country, and a string_view must not be made from null.
  const auto text = [](const char* part) { return part ? part : ""; };
  language = locale ? languageCode(text(locale->language), text(locale->country)) : "en";

  const std::pair<const char*, const std::string&> fields[] = {{"platform", platform},
                                                               {"model", model},
                                                               {"language", language},
                                                               {"writablePath", writablePath},
                                                               {"directorySeparator", directorySeparator},
                                                               {"pathSeparator", pathSeparator}};
  for (const auto& [name, value] : fields) {
    std::string line = std::string("# device.") + name;
    // Pads the names so that the equal signs line up in the log.
    line.resize(31, ' ');
    logLine(line + "= " + value);
  }
  logLine("#");
}

std::string Device::languageCode(std::string_view language, std::string_view country) {
  // Chinese is split by country into traditional script and "cn"; without a country it is "cn".
  if (language == "zh") return country == "TW" || country == "HK" || country == "MO" ? "zh_Hant" : "cn";
  // The right-hand codes are the program's own and not always the standard ones: "de" gives "gr"
  // and "es" gives "sp". A language that isn't listed falls back to "en".
  constexpr std::pair<std::string_view, const char*> codes[] = {
      {"fr", "fr"}, {"it", "it"}, {"de", "gr"}, {"es", "sp"}, {"ru", "ru"}};
  for (const auto& [system, code] : codes) {
    if (system == language) return code;
  }
  return "en";
}
