/*
 * Files each equipment message under its table type, so a second piece of one type updates the
 * entry already in that slot.
 */
#include "valueobject/equips.h"

#include <common.pb.h>

#include "zarn/log.h"

void UpdateEquips(Equips& equips, const google::protobuf::RepeatedPtrField<pb::Equip>& messages) {
  for (const pb::Equip& message : messages) {
    const data::EquipRow* row = data::base_equip().find(message.id());
    if (row)
      equips[row->type].Update(message);
    else
      vellog("id %s not found in equipvo", message.id());
  }
}
