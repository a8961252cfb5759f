#pragma once
#include <map>
#include <set>

#include "studio.h"

// The code and the data of the game, which ask for pictures and sounds by name.
class Game {
 public:
  explicit Game(std::vector<std::filesystem::path> folders);

  // Every "....png", "....jpg" and "....mp3" in them.
  const std::set<std::string>& names() const { return names_; }
  std::string placeOfName(const std::string& name) const;  // "src/config/sounds.h:12"

  // The rows of the table NAME of the game's data; none when the game has no such table.
  const Json& rows(const std::string& table);

  // Puts the game's own words into a look: "@skill_base.101.name:技能" is the name in that row, or else 技能.
  std::string fillIn(std::string look);

  // Writes the files that were read and FOLDERS, as what TARGET depends on, for the build.
  void writeNeeds(const std::filesystem::path& file, const std::filesystem::path& target,
                  const std::set<std::filesystem::path>& folders) const;

 private:
  std::vector<std::filesystem::path> folders_, read_;
  std::set<std::string> names_;
  std::map<std::string, Json> tables_;
};
