/*
 * Reads the JSON settings of the developer tools into a TestConfig. Plain values are taken over
 * directly, while records that have a protobuf message go through protobuf's own JSON parser. Keys
 * read with at() must be there: a missing one throws and does not fall back to the default in the
 * struct.
 */
#include "harness/testconfig.h"

#include <google/protobuf/util/json_util.h>

#include <algorithm>

#include "engine/files.h"
#include "engine/json.h"
#include "zarn/error.h"
#include "zarn/log.h"

namespace {

using nlohmann::json;

constexpr const char* kFile = "resource/harness.json";

template <class Message>
Message messageOf(const json& record) {
  Message message;
  // The record is turned back into text because the parser takes a string. With its default
  // options it refuses unknown fields, so a mistyped name ends in the error below.
  const auto status = google::protobuf::util::JsonStringToMessage(record.dump(), &message);
  if (!status.ok()) throw zarn::Error(std::string(kFile) + ": " + status.ToString());
  return message;
}

template <class Message>
std::vector<Message> messagesOf(const json& records) {
  std::vector<Message> messages;
  for (const json& record : records) messages.push_back(messageOf<Message>(record));
  return messages;
}

void readBattle(const json& file, TestConfig& config) {
  file.at("copy_id").get_to(config.copy_id);
  file.at("copy_sub_id").get_to(config.copy_sub_id);
  if (file.at("customMapResource").get<bool>()) config.MapResource = file.at("MapResource").get<int>();
  if (file.at("customMonsterPresent").get<bool>()) {
    // The list is created before it is filled: with the switch on and no entries, it is present
    // but empty, and placeMonsters() then places nobody. With the switch off it stays absent, and
    // the monsters of the map are used.
    auto& monsters = config.customMonsters.emplace();
    for (const json& monster : file.at("customMonsters"))
      monsters.push_back({.monsterId = monster.at("monsterId"), .attrId = monster.at("attrId")});
  }
  if (file.at("m_useConfig") == 1) config.hitPoints = {file.at("m_heroHP"), file.at("m_robotHP")};
}

void readPlayer(const json& file, TestConfig& config) {
  config.role = messageOf<pb::role::Update>(file.at("role"));
  pb::Hero& hero = *config.role.mutable_hero();
  // The role has to be parsed first, because its hero's id selects the list: hero 1001 gets the
  // skills under "1001". They are added to those that the role record may already contain.
  for (const int id : file.at("skills").at(std::to_string(hero.id()))) {
    pb::Skill& skill = *hero.add_skills();
    skill.set_id(id);
    skill.set_level(1);
  }
  config.giant = messageOf<pb::giant::Info>(file.at("giant"));
  config.mercenarys = messagesOf<pb::Mercenary>(file.at("mercenarys"));
  file.at("playedMercenarys").get_to(config.playedMercenarys);
  file.at("playedSpirit").get_to(config.playedSpirit);
}

TestConfig::Plunder plunderOf(const json& record) {
  TestConfig::Plunder plunder{messageOf<pb::Rival>(record.at("rival")),
                              messagesOf<pb::Building>(record.value("defence_info", json::array()))};
  if (record.contains("beast_info")) plunder.beast_info = messageOf<pb::Mercenary>(record.at("beast_info"));
  return plunder;
}

}  // namespace

TestConfig TestConfig::read() {
  const json file = parseCommented(files->read(kFile).value_or(""));
  TestConfig config;
  file.at("snippet").get_to(config.snippet);
  readBattle(file, config);
  readPlayer(file, config);
  config.plunder = plunderOf(file.at("plunder"));
  file.at("module_res").get_to(config.modules);
  // Comes after get_to(), which replaces the whole list, so this module stands last.
  config.modules.push_back(file.at("module_name"));
  file.at("heroTable").get_to(config.heroTable);
  file.at("enemyTable").get_to(config.enemyTable);
  file.at("heroJsonTable").get_to(config.heroJsonTable);
  config.test_enemy = file.at("test_enemy") == 1;
  return config;
}

std::string TestConfig::nameAfter(const std::string& name, int steps) const {
  const auto found = std::ranges::find(heroJsonTable, name);
  if (found == heroJsonTable.end()) return name;
  const auto count = std::ssize(heroJsonTable);
  // The remainder of `steps` may be negative but stays above -count, so adding count once is
  // enough. With 4 names, 6 steps back from index 1 give (1 + 4 - 2) % 4 = 3. A name that was
  // found means count is at least 1.
  return heroJsonTable[(found - heroJsonTable.begin() + count + steps % count) % count];
}

// The set's own row comes first, then its shared ones in their listed order. Only one level is
// followed: what a shared set shares in turn is not looked up. An unknown id gives an empty list.
std::vector<const data::MapSheetsRow*> GetMapResource(int id) {
  const data::MapSheetsRow* own = data::copy_map_base().find(id);
  if (!own) return {};
  std::vector sheets{own};
  for (const int shared : own->shared) {
    vellog("Extra", shared);
    if (const auto* row = data::copy_map_base().find(shared)) sheets.push_back(row);
  }
  for (const auto* row : sheets) vellog("加载地图:", row->name, row->num);
  return sheets;
}
