/*
 * Builds a beast card from an id and a level, given directly or by a message.
 */
#include "valueobject/kapai_vo.h"

#include <common.pb.h>

Vo_Kapai_Class::Vo_Kapai_Class(int kind, int level) {
  id = kind;
  this->level = level;
  load();
}

void Vo_Kapai_Class::Update(const pb::BeastCard& message) {
  if (message.has_id()) id = message.id();
  if (message.has_level()) level = message.level();
  load();
}

void Vo_Kapai_Class::load() {
  // The row is found once and kept, but the attributes are read on each load because the level may
  // have changed.
  if (!row) row = rowOf(data::defense_beast_base_info(), id, "id %s not found in cardvo");
  Attributes::operator=(statsOf(*Row(data::defense_beast_attribute_info().find(level))));
  sp = maxsp = kMaxSp;
  takeRow(*row);
  takeBody(avatar);
  learnSkills();
}
