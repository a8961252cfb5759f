/*
 * Reads the game's folders once for the names of pictures and sounds, and later answers questions
 * about them. Tables are loaded when they are first asked for and then kept, and fillIn uses them
 * to replace references in a look. The files read at the start are also what writeNeeds lists for
 * the build.
 */
#include "game.h"

#include <algorithm>
#include <fstream>
#include <regex>
#include <sstream>

namespace fs = std::filesystem;

// A name follows a quote or # directly and ends at a quote, so a text with a slash in it does not
// match. Folders that do not exist are skipped.
Game::Game(std::vector<fs::path> folders) {
  // A text that begins with _ or a digit is no name, but the end of one that the code puts together.
  static const std::regex name(R"(["#]([A-Za-z][A-Za-z0-9_\-]+\.(png|jpg|mp3))\")");
  for (const fs::path& folder : folders) {
    if (!fs::exists(folder)) continue;
    folders_.push_back(folder);
    for (const fs::path& file : filesBelow(folder)) {
      read_.push_back(file);
      const std::string text = contents(file);
      for (std::sregex_iterator i(text.begin(), text.end(), name), end; i != end; ++i) names_.insert((*i)[1]);
    }
  }
}

// Only for what names() gives: such a name stands before a quote in at least one of the files
// read.
std::string Game::placeOfName(const std::string& name) const {
  const auto file = std::ranges::find_if(
      read_, [&](const fs::path& one) { return contents(one).find(name + '"') != std::string::npos; });
  return placeOf(*file, {name});
}

const Json& Game::rows(const std::string& table) {
  // Tables that were not found are kept as well, as empty lists. When several folders have the
  // table, the first one wins.
  if (auto known = tables_.find(table); known != tables_.end()) return known->second;
  for (const fs::path& folder : folders_) {
    const fs::path file = folder / "data" / (table + ".json");
    if (fs::exists(file)) return tables_[table] = readTable(file);
  }
  return tables_[table] = Json::array();
}

// Lists of numbers are joined by commas.
static std::string wordOf(const Json& cell) {
  if (cell.is_string()) return cell;
  std::string numbers = cell.dump();
  std::erase_if(numbers, [](char letter) { return letter == '[' || letter == ']'; });
  return numbers;
}

std::string Game::fillIn(std::string look) {
  for (size_t at; (at = look.find('@')) != std::string::npos;) {
    // A reference ends at the next blank or at the end of the look.
    const size_t end = std::min(look.find(' ', at), look.size());
    std::istringstream in(look.substr(at + 1, end - at - 1));
    std::string table, id, column, word;
    std::getline(in, table, '.');
    std::getline(in, id, '.');
    std::getline(in, column, ':');
    // The word after the colon stays when no row fits; without a colon it is empty and the
    // reference vanishes.
    std::getline(in, word);
    for (const Json& row : rows(table)) {
      // The id is compared as JSON text, so the number 101 fits "101", but a string id keeps its
      // quotes and does not.
      if (row.is_object() && row.contains("id") && row["id"].dump() == id && row.contains(column))
        word = wordOf(row[column]);
    }
    look.replace(at, end - at, word);
  }
  return look;
}

// In a makefile a bare blank would split a path in two.
static std::string escaped(const fs::path& path) {
  static const std::regex blank(" ");
  return std::regex_replace(path.string(), blank, "\\ ");
}

void Game::writeNeeds(const fs::path& file, const fs::path& target, const std::set<fs::path>& folders) const {
  std::ofstream out(file);
  out << escaped(target) << ":";
  for (const fs::path& read : read_) out << " \\\n " << escaped(read);
  for (const fs::path& folder : folders) out << " \\\n " << escaped(folder);
  // The folders too: their time changes when a file is added or removed.
  for (const fs::path& folder : folders_) {
    out << " \\\n " << escaped(folder);
    for (auto& entry : fs::recursive_directory_iterator(folder)) {
      if (entry.is_directory()) out << " \\\n " << escaped(entry.path());
    }
  }
  out << '\n';
}
