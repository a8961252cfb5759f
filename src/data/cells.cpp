/*
 * Finds the cells of a row for the typed readers, checks that none is left over and words the
 * faults. The addresses of cells already read are kept in read_, and their count is also the
 * position of the next value in a row without names. So there the order of a reader's calls
 * decides which value goes where.
 */
#include "data/cells.h"

#include <algorithm>

namespace data {

Cells::Cells(const Json& row, std::string where) : row_(row), where_(std::move(where)) {
  if (!row.is_structured()) fail("is no row of columns");
}

void Cells::finish() const {
  // Counting suffices while a reader names each column once; the search by address below only
  // serves to name the stray one.
  if (read_.size() >= row_.size()) return;
  if (row_.is_array()) fail("has more values than there are columns");
  for (const auto& [column, cell] : row_.items())
    if (std::ranges::find(read_, &cell) == read_.end()) fail("has a column that nothing reads: " + column);
}

void Cells::fail(const std::string& fault) const { throw BadCell(where_ + ": " + fault); }

const Json* Cells::find(const char* column) const {
  // After two reads the next value is row_[2], whatever the column's name; past the end the column
  // counts as absent.
  if (row_.is_array()) return read_.size() < row_.size() ? &row_[read_.size()] : nullptr;
  const auto cell = row_.find(column);
  return cell == row_.end() ? nullptr : &*cell;
}

Cells Cells::open(const Json& cell, std::string_view column) const {
  return {cell, where_ + " " + std::string(column)};
}

void Cells::fail(std::string_view column, std::string_view fault) const {
  fail(std::string(column).append(" ").append(fault));
}

std::string Cells::nameOf(const Json& row, std::size_t index) {
  const Json* id = nullptr;
  if (row.is_object() && row.contains("id")) id = &row["id"];
  if (row.is_array() && !row.empty()) id = &row[0];
  if (id && id->is_string()) return "id " + id->get<std::string>();
  return id && id->is_number_integer() ? "id " + id->dump() : "row " + std::to_string(index + 1);
}

// "gives[1]" for the first, "events[id 204]" where the items have ids.
std::string Cells::placeIn(std::string_view list, const Json& items, std::size_t index) {
  const Json& item = items[index];
  const std::string place =
      item.is_object() && item.contains("id") ? nameOf(item, index) : std::to_string(index + 1);
  return std::string(list) + "[" + place + "]";
}

}  // namespace data
