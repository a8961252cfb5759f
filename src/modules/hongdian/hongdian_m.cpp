/*
 * Keeps the lit ids in one set; names are turned into ids through the table first.
 */
#include "modules/hongdian/hongdian_m.h"

#include "data/redpoint.h"

// A name without a row counts as not lit.
bool RedpointModel::IsReddenByName(std::string_view name) const {
  const auto* row = data::redpoint_named(name);
  return row && lit_.contains(row->id);
}

void RedpointModel::UpdateRedById(int id, bool lit) {
  if (lit) {
    lit_.insert(id);
  } else {
    lit_.erase(id);
  }
}

void RedpointModel::UpdateRedByName(std::string_view name, bool lit) {
  if (const auto* row = data::redpoint_named(name)) UpdateRedById(row->id, lit);
}
