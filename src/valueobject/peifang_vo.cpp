/*
 * Takes over a stack of runes; an unknown id is logged and leaves an empty row.
 */
#include "valueobject/peifang_vo.h"

#include <common.pb.h>

#include "zarn/log.h"

void Vo_Peifang_Class::Update(const pb::Stack& message) {
  id = message.id();
  count = message.count();
  row = data::rune().find(id);
  if (!row) vellog("id %s not found in runevo", id);
}
