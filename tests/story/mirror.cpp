/*
 * Copies what the client's models hold into the server's own message type, and compares two such
 * messages by protobuf reflection. The writers fill the role, manor, plunder and giant parts; the
 * manor's buildings are reached by field name through kManors. Comparison then descends through
 * both messages in step, carries the path of field names along and gathers text about what
 * differs. A field left unwritten is read as its default, so the writers can leave out what the
 * models lack.
 */
#include "mirror.h"

#include <google/protobuf/text_format.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <memory>
#include <set>

#include "modules/juese/juese_m.h"
#include "modules/juexing/juexing_m.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/lueduo/lueduo_m.h"
#include "valueobject/yongbing_vo.h"
#include "zarn/format.h"

using google::protobuf::FieldDescriptor;
using google::protobuf::Message;

namespace {

// The hole's number goes out as the position, by which compareLists pairs the holes later.
void writeEquip(pb::Equip& out, const Vo_Zhuangbei_Class& equip) {
  out.set_id(equip.id);
  out.set_level(equip.level);
  out.set_prefix(equip.prefix);
  out.set_quality(equip.quality);
  out.set_normal_attack_rand(equip.rand.normal_attack);
  out.set_normal_defence_rand(equip.rand.normal_defence);
  out.set_skill_attack_rand(equip.rand.skill_attack);
  out.set_skill_defence_rand(equip.rand.skill_defence);
  out.set_hp_rand(equip.rand.hp);
  for (const auto& [hole, gem] : equip.holes) {
    auto& set = *out.add_holes();
    set.set_gem_id(gem.id);
    set.set_pos(hole);
  }
  // Without a stone its eight fields stay unset and read as their defaults in the comparison.
  if (!equip.enchstone) return;
  const Vo_Fumoshi_Class& stone = *equip.enchstone;
  out.set_ench_stone_level(stone.level);
  out.set_ench_stone_prefix(stone.prefix);
  out.set_ench_stone_quality(stone.quality);
  out.set_attr_one(stone.attrs[0]);
  out.set_attr_two(stone.attrs[1]);
  out.set_attr_three(stone.attrs[2]);
  out.set_attr_four(stone.attrs[3]);
  out.set_enchanting_rand(stone.enchanting_rand);
}

// Serves the hero and the mercenaries alike, so it may touch only what both kinds of fighter and
// both message types have. The slot of an equip isn't written.
template <class Out, class Fighter>
void writeFighter(Out& out, const Fighter& fighter) {
  out.set_id(fighter.id);
  out.set_level(fighter.level);
  out.set_exp(fighter.exp);
  out.set_star(fighter.star);
  out.set_remain(fighter.remain);
  for (const auto& [id, skill] : fighter.skills) {
    auto& known = *out.add_skills();
    known.set_id(id);
    known.set_level(skill.level);
  }
  for (const auto& [slot, equip] : fighter.equips) writeEquip(*out.add_equips(), equip);
}

void writeStacks(auto& out, const auto& stacks) {
  for (const auto& [id, stack] : stacks) {
    auto& held = *out.Add();
    held.set_id(id);
    held.set_count(stack.count);
  }
}

// Most values come from the record, but the energy purchases, the first and second mercenary and
// the copy spirit are asked of roleModel.
void writeRole(pb::role::Update& out, const Vo_Juese_Class& hero) {
  out.set_gold(hero.gold);
  out.set_nick(hero.nick);
  out.set_cur_activity(hero.cur_activity);
  out.set_max_activity(hero.max_activity);
  out.set_military_exploit(hero.military_exploit);
  out.set_friendship_point(hero.friendship_point);
  out.set_energy(hero.energy);
  out.set_max_energy(hero.max_energy);
  out.set_buy_energy_times(roleModel->GetEnerBuyTime());
  out.set_arena_badge(hero.arena_badge);
  out.set_arena_integral(hero.arena_integral);
  out.set_arena_rank(hero.arena_rank);
  out.set_model_clothes_id(hero.model_clothes_id);
  out.set_mercenary_first_id(roleModel->GetMercenaryFirst());
  out.set_mercenary_second_id(roleModel->GetMercenarySecond());
  out.set_mercenary_dispatch_id(hero.mercenary_dispatch_id);
  out.set_copy_spirit_id(roleModel->GetCopySpriteId());
  out.mutable_protected_()->set_remain(hero.protected_.remain);
  out.mutable_protected_()->set_cdtime(hero.protected_.cdtime);
  out.mutable_vip()->set_level(hero.vip);
  out.mutable_vip()->set_can_award(hero.vip_canAward);
  out.mutable_vip()->set_growth_value(hero.vip_growthValue);
  // Writes the part shared with the mercenaries; the badge and the evaluations are the hero's
  // alone and follow separately.
  writeFighter(*out.mutable_hero(), hero);
  out.mutable_hero()->set_badge_id(hero.badge_id);
  out.mutable_hero()->mutable_giant_evaluate()->Add(hero.giant_evaluate.begin(), hero.giant_evaluate.end());
  // The map holds pointers to a base type. An entry that is null or of another class than
  // Vo_Yongbing_Class is skipped.
  for (const auto& [id, mercenary] : hero.mercenarys)
    if (const auto* companion = dynamic_cast<const Vo_Yongbing_Class*>(mercenary.get()))
      writeFighter(*out.add_mercenarys(), *companion);
  for (const auto& [id, spirit] : hero.spirits) {
    auto& known = *out.add_spirits();
    known.set_id(id);
    known.set_level(spirit.level);
    known.set_remain(spirit.remain);
  }
  for (const auto& [id, magic] : hero.magics) {
    auto& known = *out.add_magics();
    known.set_id(id);
    known.set_level(magic.level);
    known.set_count(magic.count);
    known.set_remain(magic.remain);
  }
  writeStacks(*out.mutable_gems(), hero.gems);
  writeStacks(*out.mutable_runes(), hero.runes);
}

void writeTechs(auto& out, const auto& techs) {
  for (const auto& [id, tech] : techs) {
    pb::Tech& known = *out.Add();
    known.set_id(id);
    known.set_level(tech.level);
    known.set_remain(tech.remain);
  }
}

void writeManor(pb::manor::Update& out) {
  for (const ManorNames& names : kManors) {
    // FindFieldByName returns null for an unknown name, so each server name in kManors must be a
    // field of pb::manor::Update.
    const FieldDescriptor* field = pb::manor::Update::descriptor()->FindFieldByName(names.server);
    // MutableMessage takes singular fields only. The lists of techs are filled by writeTechs
    // below.
    if (field->is_repeated()) continue;
    const ManorRecord& record = manorModel->record(names.building);
    Message& part = *pb::manor::Update::GetReflection()->MutableMessage(&out, field);
    const auto* type = part.GetDescriptor();
    // Reflection checks the type of a field, so level and remain must be int32 in each building's
    // message, and store int64 where there is one.
    part.GetReflection()->SetInt32(&part, type->FindFieldByName("level"), record.level);
    part.GetReflection()->SetInt32(&part, type->FindFieldByName("remain"), record.remain);
    if (const auto* store = type->FindFieldByName("store"))
      part.GetReflection()->SetInt64(&part, store, record.store);
  }
  // The town gets the total less what the repository holds: of 900 silver in all with 300 in the
  // GoldRepository, 600 are the town's. Jewels are split the same way.
  out.mutable_town()->set_silver(manorModel->allSilver() - manorModel->record(Manor::GoldRepository).store);
  out.mutable_town()->set_jewel(manorModel->allJewel() - manorModel->record(Manor::JewelRepository).store);
  for (const MagicBatch& batch : manorModel->products()) {
    auto& product = *out.mutable_magic_factory()->add_products();
    product.set_id(batch.id);
    product.set_remain(batch.remain);
  }
  writeTechs(*out.mutable_military_institute(), manorModel->getTechs_data());
  writeTechs(*out.mutable_plunder_institute(), manorModel->GetPlunder_data());
}

// Compares two messages of one type field by field.
class Comparison {
 public:
  // Both messages must be of one type, because the server's field descriptors are used to read the
  // client's message too.
  void compare(const Message& server, const Message& client, const std::string& path) {
    for (int i = 0; i < server.GetDescriptor()->field_count(); ++i) {
      const FieldDescriptor* field = server.GetDescriptor()->field(i);
      const std::string name = path + field->name();
      // The whole path has to match, so "role.hero.hp" leaves out the hero's hp but no field of
      // that name elsewhere. A message or list named here is skipped with all that is in it.
      if (kNotKept.contains(name)) continue;
      if (field->is_repeated()) {
        compareLists(server, client, field, name);
      } else if (field->cpp_type() == FieldDescriptor::CPPTYPE_MESSAGE) {
        // GetMessage gives the default instance for an absent part, so the descent needs no check
        // for presence.
        compare(server.GetReflection()->GetMessage(server, field),
                client.GetReflection()->GetMessage(client, field), name + ".");
      } else {
        compareValues(read(server, field), read(client, field), field, name);
      }
    }
  }

  // Each entry begins with its own line break and indent, so the text can follow a heading
  // directly.
  std::string found;

 private:
  // The client asks for these elsewhere, or has no use for them.
  static inline const std::set<std::string> kNotKept{"plunder.score", "role.mail",  "role.friend",
                                                     "role.func",     "role.guide", "role.hero.hp"};

  // An index of -1 is what TextFormat expects for a singular field; elements of a list need their
  // index from 0.
  static std::string read(const Message& message, const FieldDescriptor* field, int index = -1) {
    std::string text;
    google::protobuf::TextFormat::PrintFieldValueToString(message, field, index, &text);
    return text;
  }

  // The client's clock starts with the main screen, a few seconds after the login.
  void compareValues(const std::string& server, const std::string& client, const FieldDescriptor* field,
                     const std::string& name) {
    // Looked up by the field's own name and not by its path, so the leeway holds at any depth.
    static const std::map<std::string, double> kLeeway{
        {"remain", 5}, {"cd_time", 5}, {"cdtime", 5}, {"store", 60}};
    if (server == client) return;
    if (field->cpp_type() != FieldDescriptor::CPPTYPE_STRING) {
      // Numbers below zero count as 0, so a remain of -3 matches one of 4, being 4 apart with 5
      // allowed. A store of 100 against 161 is 61 apart and is reported. Fields without a leeway
      // get 1e-6, which only absorbs rounding.
      const double apart = std::abs(std::max(0.0, std::stod(server)) - std::max(0.0, std::stod(client)));
      if (apart <= (kLeeway.contains(field->name()) ? kLeeway.at(field->name()) : 1e-6)) return;
    }
    found += "\n      " + name + ": the server has " + server + ", the client " + client;
  }

  // Records are matched by their id, or by their place if they have one.
  void compareLists(const Message& server, const Message& client, const FieldDescriptor* field,
                    const std::string& name) {
    // Plain values are compared as sets of text: 3, 3, 5 equals 5, 3, and no leeway applies.
    if (field->cpp_type() != FieldDescriptor::CPPTYPE_MESSAGE) {
      const auto valuesOf = [field](const Message& message) {
        std::set<std::string> values;
        for (int i = 0; i < message.GetReflection()->FieldSize(message, field); ++i)
          values.insert(read(message, field, i));
        return values;
      };
      if (valuesOf(server) != valuesOf(client)) found += "\n      " + name + " differs";
      return;
    }
    // The place goes first because an id need not be unique: two holes may hold the same gem.
    const auto* place = field->message_type()->FindFieldByName("pos");
    // A record type in a list must have one of the two fields, as an int32, since the key is
    // turned back into a number below.
    const auto* key = place ? place : field->message_type()->FindFieldByName("id");
    const auto recordsOf = [field, key](const Message& message) {
      std::map<std::string, const Message*> records;
      for (int i = 0; i < message.GetReflection()->FieldSize(message, field); ++i) {
        const Message& record = message.GetReflection()->GetRepeatedMessage(message, field, i);
        // The map points into the message, which must outlive it. Of two records with the same key
        // the later one stands.
        records[read(record, key)] = &record;
      }
      return records;
    };
    const auto known = recordsOf(client);
    auto told = recordsOf(server);
    // Adds the keys that only the client has, with null for the server's record; emplace leaves
    // existing ones alone. Server 1, 2 and client 2, 3 give 1, 2 and a null 3.
    for (const auto& [id, record] : known) told.emplace(id, nullptr);
    for (const auto& [id, record] : told) {
      // One side has the record for certain, and it supplies the type for the blank one.
      const Message& either = record ? *record : *known.at(id);
      std::unique_ptr<Message> none(either.New());
      // The blank record gets the key, so that the key itself isn't reported. If only the client
      // has 4 of gem 7, the one line is for role.gems[7].count, 0 against 4.
      none->GetReflection()->SetInt32(none.get(), key, std::stoi(id));
      compare(record ? *record : *none, known.contains(id) ? *known.at(id) : *none, name + "[" + id + "].");
    }
  }
};

}  // namespace

pb::player::Update heldByModels() {
  pb::player::Update held;
  writeRole(*held.mutable_role(), roleModel->GetCurrentRole());
  writeManor(*held.mutable_manor());
  held.mutable_plunder()->set_cd_time(plunderModel->GetPlunderCD());
  // Without a giant the part stays unset, which compares like one full of defaults.
  if (const Vo_Juexing_Class* giant = giantModel->GetVo()) {
    pb::giant::Info& out = *held.mutable_giant();
    out.set_star(giant->star);
    out.set_energy(giant->energy);
    out.set_is_giant(giant->is_giant);
    out.mutable_conditions()->Add(giant->conditions.begin(), giant->conditions.end());
    for (const auto& [id, count] : giant->giant_shred) {
      pb::Stack& shred = *out.add_giant_shred();
      shred.set_id(id);
      shred.set_count(count);
    }
  }
  return held;
}

// The path starts empty, so names begin with the top part, as in role.gold.
std::string differences(const pb::player::Update& server, const pb::player::Update& client) {
  Comparison comparison;
  comparison.compare(server, client, "");
  return comparison.found;
}
