/*
 * Walks the server's JSON tables row by row and tests their ids and rewards against the game's own
 * tables. One shared `place` string names what is under test, and `note` puts it before each
 * non-empty fault, so `place` has to be set before a test runs. Rewards of differing shapes are
 * turned into a data::Reward and judged by the one test `gift`.
 */
#include "data/tables.h"
#include "engine/files.h"
#include "engine/filesbelow.h"
#include "engine/json.h"
#include "every_table.h"
#include "judge.h"

using data::Json;

// The client has no structs for these tables, so their rows are taken as they stand in the files.
void Judge::testServerFiles() {
  std::string place;
  const auto note = [&](const std::string& fault) {
    if (!fault.empty()) findings_.push_back(place + ": " + fault);
  };
  // A row is named by its first cell if it is an array, else by its "id": a pump_mer row [5, ...]
  // becomes "server/pump_mer 5".
  const auto each = [&](const std::string& name, const std::function<void(const Json&)>& test) {
    data::readFirstGood("resource/data/server/" + name + ".json", [&](const Json& rows, const std::string&) {
      for (const Json& row : rows) {
        place = "server/" + name + " " + (row.is_array() ? row.at(0) : row.at("id")).dump();
        test(row);
      }
    });
  };
  const RewardTest gift = reward();
  const auto gifts = [&](const Json& list) {
    for (const Json& cells : list) {
      data::Cells in(cells, place);
      data::Reward reward;
      read(in, reward);
      note(gift(reward));
    }
  };

  for (const char* name : {"back_reward", "channel_login_reward", "grow_fund"})
    each(name, [&](const Json& row) { gifts(row.at("reward")); });
  // Rewards are nested one level deeper here, so `gifts` gets each inner list in turn.
  each("28_login_reward", [&](const Json& row) { std::ranges::for_each(row.at("reward"), gifts); });

  each("intergral_exchange", [&](const Json& row) {
    for (const auto& [type, pool] : row.items()) {
      // Plain fields stand beside the pools in a row; only objects are pools, and their key is the
      // reward type.
      if (!pool.is_object()) continue;
      for (const Json& drop : pool.at("id_arr"))
        note(gift({.type = type, .id = drop.at(0), .cnt = drop.at(1), .quality = pool.value("quality", 0)}));
    }
  });

  each("pump_mer", [&](const Json& row) {
    for (const int id : row.at(3)) note(gift({.type = "mercenary", .id = id}));
  });
  for (const char* name : {"pump_stage1", "pump_stage2", "pump_stage3"})
    each(name, [&](const Json& card) {
      if (!card.contains("item")) return;
      note(gift({.type = card.at("type") == "rising" ? "mercenary" : card.at("type"),
                 .id = card.at("item"),
                 .quality = card.value("quality", 0),
                 .prefix = card.value("prefix", 0)}));
    });

  each("robot_base", [&](const Json& row) {
    note(in(data::mercenary_all_base())(row.at("mer_id")));
    for (const Json& building : row.at("defenseInfo")) {
      const data::DefenseRow* kind = data::defense().find(building.at(0));
      // `kind` is tested first because nth reads its children.
      if (!kind || !data::nth(kind->child, building.at(1))) note("no building " + building.dump());
    }
  });
  const auto before = given_;  // what states give can't be had in the game
  for (const auto& folder : resourceFolders()) {
    for (const auto& file : filesBelow(folder / "server/resource/states", {".json"})) {
      // These files don't go through `each`, so the place is set by hand from folder and file
      // name.
      place = file.parent_path().filename().string() + "/" + file.filename().string();
      gifts(parseCommented(readFile(file).value()).value("rewards", Json::array()));
    }
  }
  // Undoes what the states added to given_, while their faults stay in findings_.
  given_ = before;
  each("skill_copy_attr", [&](const Json& row) { note(in(data::skill_base())(row.at("id"))); });
}
