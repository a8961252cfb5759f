/*
 * Finds the folder of a named state and pours its JSON files into a player, then gives the rewards
 * they list and runs the onState rules.
 */
#include "states.h"

#include <filesystem>

#include "data/cells.h"
#include "engine/files.h"
#include "engine/filesbelow.h"
#include "game.h"
#include "money.h"

namespace fs = std::filesystem;

// The first resource folder that has the state wins; folders aren't merged.
static std::vector<fs::path> filesOf(const std::string& state) {
  for (const auto& folder : resourceFolders()) {
    const fs::path states = folder / "server/resource/states";
    if (!fs::is_directory(states)) continue;
    for (const auto& known : fs::directory_iterator(states)) {
      if (known.path().filename() == state) return filesBelow(known.path(), {".json"});
    }
  }
  throw std::runtime_error("no state is called " + state);
}

void needState(const std::string& state) { filesOf(state); }

void applyState(Player& player, const std::string& state) {
  // Collected from all files and given after the last one is loaded, so that no later load can
  // overwrite them.
  std::vector<data::Reward> rewards;
  for (const fs::path& file : filesOf(state)) {
    Json parts = parseCommented(readFile(file).value());
    std::vector<data::Reward> own;
    data::Cells(parts, file.filename()).maybe("rewards", own);
    rewards.insert(rewards.end(), own.begin(), own.end());
    // Rewards are no part of the player, so load mustn't see them.
    parts.erase("rewards");
    player.parts.load(parts);
  }
  for (const data::Reward& reward : rewards) give(player, reward);
  for (const auto& rule : game->onState) rule(player, state);
}
