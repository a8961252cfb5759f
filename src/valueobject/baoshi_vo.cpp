/*
 * A stack of gems: an id, a count and the table row found for the id, from which bonus, power,
 * upgrade and fitting place are read. An unknown id is logged.
 */
#include "valueobject/baoshi_vo.h"

#include <common.pb.h>

#include "formula/equip.h"
#include "zarn/log.h"

static const data::GemRow* gemRow(int id) {
  const data::GemRow* row = data::gem().find(id);
  if (!row) vellog("id %s not found in gemvo", id);
  return row;
}

Vo_Baoshi_Class::Vo_Baoshi_Class(int id, int count) : id(id), count(count), row(gemRow(id)) {}
// Built anew, so that the row always belongs to the new id.
void Vo_Baoshi_Class::Update(const pb::Stack& message) {
  *this = Vo_Baoshi_Class(message.id(), message.count());
}

Attributes Vo_Baoshi_Class::GetAdd() const {
  Attributes add;
  // A name that is no attribute adds nothing. The bonus is that of one gem, whatever the count.
  if (const Attribute which = attribute(row->add.name)) add.*which = row->add.amount;
  return add;
}

double Vo_Baoshi_Class::GetPower() const { return formula::gem_power_new(GetAdd()); }
Row<data::GemLevelRow> Vo_Baoshi_Class::GetUpgradeInfo() const {
  return data::gem_upgrade().find(row->level);
}

Row<data::GemRow> Vo_Baoshi_Class::GetNextGem() const {
  const data::GemRow* next = data::gem().find(id + 1);
  // The next level has the next id; after the highest, that id is missing or of another type.
  return next && next->type == row->type ? next : nullptr;
}

bool Vo_Baoshi_Class::CanInsertPos(int type, int hole) const {
  return row->level == 1 && count > 0 && row->pos == type && row->hole == hole;
}

std::string Vo_Baoshi_Class::GetIconFileName() const { return zarn::format("ui_icon_gem_%s.png", row->icon); }
