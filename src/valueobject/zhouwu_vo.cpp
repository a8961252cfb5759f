/*
 * Copies the fields that the message has and finds the row once; an id without one throws, after
 * the fields are taken.
 */
#include "valueobject/zhouwu_vo.h"

#include <role.pb.h>

void Vo_Zhouwu_Class::Update(const pb::role::Update::Magic& message) {
  if (message.has_id()) id = message.id();
  if (message.has_level()) level = message.level();
  if (message.has_count()) count = message.count();
  remain = message.remain();  // none when the message names none
  if (!row) row = rowOf(data::magic_upgrade(), id, "id %s not found in magicvo");
}
