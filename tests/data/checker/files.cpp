/*
 * Walks the JSON files below resource/data in the search paths and tests the strings in them
 * without knowing any table's columns. dataFiles settles which file stands for a name, testFiles
 * parses it and descends through objects and lists, and the ending of a string decides which test
 * from Judge it gets. What fails lands in findings_ with the path that led to it.
 */
#include "data/tables.h"
#include "engine/filesbelow.h"
#include "engine/json.h"
#include "judge.h"

namespace fs = std::filesystem;

namespace {

// The data files by their names, patched ones in place of those that they replace.
std::map<std::string, fs::path> dataFiles() {
  std::map<std::string, fs::path> found;
  // emplace keeps the entry that is already there, so the folder that comes first in the search
  // paths wins. The key is the path below resource/data without its ending, such as server/filter.
  for (const fs::path& folder : files->searchPaths()) {
    const fs::path top = folder / "resource/data";
    for (const fs::path& file : filesBelow(top, {".json"}))
      found.emplace(file.lexically_relative(top).replace_extension().string(), file);
  }
  return found;
}

std::string idOf(const data::Json& row) {
  if (row.is_array()) return row.empty() ? "" : row[0].dump();
  for (const char* id : {"id", "level", "star"})
    if (row.contains(id)) return row[id].is_string() ? row[id].get<std::string>() : row[id].dump();
  return "";
}

// In UTF-8 the lead bytes E4 to E9 begin the characters U+4000 to U+9FFF. The other bytes of a
// character are 80 to BF and can't be mistaken for them. Punctuation such as U+3002 begins with E3
// and doesn't count.
bool isChinese(std::string_view text) {
  return std::ranges::any_of(text, [](char c) { return '\xE4' <= c && c <= '\xE9'; });
}

}  // namespace

void Judge::testFiles() {
  const std::set<std::string> neverShown = {"analyticsevent", "cnword", "music", "server/filter", "sound"};
  const auto texts = [](const char* name) { return parseCommented(files->read(name).value_or("{}")); };
  const auto wordings = texts("resource/lang/zh.json"), traditional = texts("resource/lang/tw.json");
  const std::pair<const char*, NameTest> names[] = {{".png", picture()},
                                                    {".jpg", picture()},
                                                    {".plist", file("resource/%s")},
                                                    {".mp3", file("resource/music/%s")},
                                                    {".fnt", file("%s")}};

  for (const auto& [name, path] : dataFiles()) {
    // With exceptions off, a broken file parses to a discarded value, which is no array and so is
    // reported below instead of ending the test.
    const auto rows =
        data::Json::parse(readFile(path).value_or(""), nullptr, false, /*ignore_comments=*/true);
    if (!rows.is_array()) findings_.push_back(name + ": is no list of rows");
    if (!name.starts_with("server/") && !data::tables->loaded(name))
      findings_.push_back(name + ": has no reader");

    const std::function<void(const data::Json&, const std::string&)> test = [&](const data::Json& value,
                                                                                const std::string& where) {
      if (value.is_object()) {
        for (const auto& [column, cell] : value.items()) test(cell, where + ", " + column);
      } else if (value.is_array()) {
        for (const data::Json& cell : value) test(cell, where);
      } else if (value.is_string()) {
        const std::string text = value;
        for (const auto& [ending, known] : names)
          if (const std::string fault = text.ends_with(ending) ? known(text) : ""; !fault.empty())
            findings_.push_back(where + ": " + fault);
        // A text is first replaced by its wording in zh.json, if it has one, and that wording must
        // then be a key in tw.json.
        if (isChinese(text) && !neverShown.contains(name) &&
            !traditional.contains(wordings.value(text, text)))
          findings_.push_back(where + ": has no Traditional form; run tools/traditional");
      }
    };
    for (const data::Json& row : rows) test(row, name + " " + idOf(row));
  }
}
