/*
 * Loads the text tables and looks up texts by key. load() reads the table of a language and,
 * unless that is the fallback, joins it with the fallback's. translate() searches the current
 * language, then the fallback, and uses the key itself when both fail; keys that the current
 * language lacks can be noted in a file.
 */
#include "zarn/say.h"

#include <fstream>

#include "engine/files.h"
#include "engine/json.h"
#include "engine/log.h"
#include "zarn/error.h"
#include "zarn/text.h"

namespace zarn {

static std::map<std::string, std::string, std::less<>> readTexts(const std::string& language) {
  const std::string name = "resource/lang/" + language + ".json";
  for (const auto& path : files->findAll(name)) {  // a patched table first
    try {
      return parseCommented(readFile(path).value_or(""));
    } catch (const nlohmann::json::exception& fault) {
      logLine(path.string() + " is not used: " + fault.what());
    }
  }
  throw Error("no good " + name);
}

void I18n::load(const std::string& language) {
  setnamespace(language);
  // A copy, because the loop below adds keys to the stored table and must not find those as
  // wordings.
  const Texts translations = texts_[language] = readTexts(language);
  if (language == fallback_) return;
  // A translation belongs to the wording of the fallback, so that a new wording needs a new translation.
  texts_[fallback_] = readTexts(fallback_);
  for (const auto& [key, wording] : texts_[fallback_]) {
    // With "ok": "Confirm" in the fallback and "Confirm": "Valider" in the translation, "ok"
    // becomes "Valider".
    if (const auto found = translations.find(wording); found != translations.end())
      texts_[language][key] = found->second;
  }
}

std::string I18n::translate(std::string_view key, std::initializer_list<Arg> args) {
  const std::string* text = find(current_, key);
  if (!text) {
    if (!missing_.empty()) collect(key);
    text = find(fallback_, key);
  }
  return formatAll(text ? std::string_view(*text) : key, args);
}

const std::string* I18n::find(const std::string& language, std::string_view key) const {
  const auto texts = texts_.find(language);
  if (texts == texts_.end()) return nullptr;
  const auto text = texts->second.find(key);
  return text == texts->second.end() ? nullptr : &text->second;
}

void I18n::collect(std::string_view key) {
  if (collected_.empty()) {
    for (auto& line : explode(readFile(missing_).value_or(""), "\n")) collected_.insert(std::move(line));
  }
  // Line breaks are escaped so that a key keeps to one line.
  const std::string start = replaceAll(key, "\n", "\\n") + ",";
  // Lines that begin with `start` sort from here on, so one look is enough; the comma keeps "ok"
  // from matching "okay".
  const auto line = collected_.lower_bound(start);
  if (line != collected_.end() && line->starts_with(start)) return;
  collected_.insert(start + start);
  std::ofstream(missing_, std::ios::app) << start << start.substr(0, start.size() - 1) << "\n";
}

}  // namespace zarn
