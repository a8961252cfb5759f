#pragma once

#include <google/protobuf/repeated_ptr_field.h>

#include <map>

#include "valueobject/zhuangbei_vo.h"

// What somebody wears, by slot: TYPE_EQUIP_WEAPON and so on.
using Equips = std::map<int, Vo_Zhuangbei_Class>;

// Brings worn equipment up to what the server lists. A piece that the tables don't know has no slot and is
// left out.
void UpdateEquips(Equips& equips, const google::protobuf::RepeatedPtrField<pb::Equip>& messages);
