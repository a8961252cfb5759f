#pragma once

#include <vector>

#include "data/table.h"
#include "zarn/error.h"
#include "zarn/format.h"

// The static row of a record. A record without one, such as one that no message has filled yet, reads an
// empty row.
template <class T>
class Row {
 public:
  Row() = default;
  Row(const T* row) : row_(row) {}

  explicit operator bool() const { return row_; }
  const T* operator->() const { return &**this; }
  const T& operator*() const {
    static const T none{};
    return row_ ? *row_ : none;
  }

 private:
  const T* row_ = nullptr;
};

// The row of an id that must have one. `fault` names the id that has none: "id %s not found in rolevo".
template <class T>
const T* rowOf(const data::Table<T>& table, int id, const char* fault) {
  const T* row = table.find(id);
  if (!row) throw zarn::Error(zarn::format(fault, id));
  return row;
}

// The rows of those ids that have one, in their order.
template <class T, class Ids>
std::vector<const T*> rowsOf(const data::Table<T>& table, const Ids& ids) {
  std::vector<const T*> rows;
  for (const int id : ids)
    if (const T* row = table.find(id)) rows.push_back(row);
  return rows;
}
