/*
 * Links a dungeon to its table row and answers questions about its parts and their sprite sheets.
 * The part lookups go through GetSubCopy, which may give null. The row has to be loaded, by the
 * constructor with an id or by Update, before the parts are asked for.
 */
#include "valueobject/fuben_vo.h"

#include <copy.pb.h>

#include "config/kinds.h"

Vo_Fuben_Class::Vo_Fuben_Class(int copy_id, int star)
    : copy_id(copy_id),
      star(star),
      row(rowOf(data::copy_config(), copy_id, "copy id %s not found in copyvo")) {}

void Vo_Fuben_Class::Update(const pb::copy::onGetList::Copy& message) {
  if (message.has_copy_id()) copy_id = message.copy_id();
  if (message.has_star()) star = message.star();
  // Comes after copy_id is taken over, since the lookup uses it.
  if (!row) row = rowOf(data::copy_config(), copy_id, "copy id %s not found in copyvo");
}

const data::SubCopy* Vo_Fuben_Class::GetSubCopy(int sub) const { return data::nth(row->map, sub); }

bool Vo_Fuben_Class::IsTimeLimitedMode(int sub) const {
  const data::SubCopy* part = GetSubCopy(sub);
  return part && (part->pass_mode == TYPE_COPY_CLEAR_COMPAT || part->pass_mode == TYPE_COPY_CLEAR_LIVE);
}

int Vo_Fuben_Class::GetTimeLength(int sub) const { return Row(GetSubCopy(sub))->time_length; }

// A scenery other than 0 wins over the part's own res_id, even if there is no such part.
Row<data::MapSheetsRow> Vo_Fuben_Class::GetResourceInfo(int sub, int scenery) const {
  const data::SubCopy* part = GetSubCopy(sub);
  return data::copy_map_base().find(scenery || !part ? scenery : part->res_id);
}

// Gives an empty list when the part or its own sheet is missing, so shared sheets never come
// alone.
std::vector<const data::MapSheetsRow*> Vo_Fuben_Class::GetMapResource(int sub, int scenery) const {
  const auto own = GetResourceInfo(sub, scenery);
  if (!GetSubCopy(sub) || !own) return {};
  auto sheets = rowsOf(data::copy_map_base(), own->shared);
  sheets.insert(sheets.begin(), &*own);
  return sheets;
}
