#pragma once

#include <common.pb.h>

#include <vector>

#include "battle/fightdata.h"

class Battlefield;

// A dungeon battle that is interrupted by a mystery copy. The records are the live ones, with their hit
// points.
struct RecoverRecord {
  Point hero;
  std::vector<std::shared_ptr<Mercenary>> mercenarys;
  std::vector<PlacedMonster> monsters;  // with the boss

  static RecoverRecord of(Battlefield& field);
};

// The fortress that a raid goes against.
struct PlunderTarget {
  pb::Rival rival;
  std::vector<pb::Building> defenceInfo;
  pb::Mercenary beastInfo;
  formula::MilitaryTechs techs;

  template <class Reply>  // plunder.onMatch or plunder.onRevenge
  static PlunderTarget of(const Reply& reply) {
    return {reply.rival(),
            {reply.defenceinfo().begin(), reply.defenceinfo().end()},
            reply.mercenary(),
            formula::MilitaryTechs(reply.military())};
  }
};

// What each kind of battle starts from. The hero and its mercenaries are the model's own records, so their
// hit points carry over from one part of a copy to the next. A missing map raises an error.
namespace meta {

FightData GetFightData(const Vo_Fuben_Class& copy, int sub);
FightData GetNewbieData(const Vo_Fuben_Class& copy, int sub);
FightData GetRecoverFightData(const Vo_Fuben_Class& copy, int sub, const RecoverRecord& saved);
FightData GetMysteryFightData(const Vo_Fuben_Class& copy, int sub);
FightData GetExploreFightData(const Vo_Fuben_Class& copy, int sub);
FightData GetArenaData(int copyId = kArenaMapFolder, int sub = 1);  // the caller adds `enemy`
FightData GetPlunderData(const PlunderTarget& target);              // uses up the raid team's fairy

std::vector<const data::MapSheetsRow*> get_spcial_map_resource();  // the arena's sheets

}  // namespace meta
