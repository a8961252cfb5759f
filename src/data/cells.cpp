#include "data/cells.h"

#include <algorithm>

namespace data {

Cells::Cells(const Json& row, std::string where) : row_(row), where_(std::move(where)) {
  if (!row.is_structured()) fail("is no row of columns");
}

void Cells::finish() const {
  if (read_.size() >= row_.size()) return;
  if (row_.is_array()) fail("has more values than there are columns");
  for (const auto& [column, cell] : row_.items())
    if (std::ranges::find(read_, &cell) == read_.end()) fail("has a column that nothing reads: " + column);
}

void Cells::fail(const std::string& fault) const { throw BadCell(where_ + ": " + fault); }

const Json* Cells::find(const char* column) const {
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

std::string Cells::placeIn(std::string_view list, std::size_t index) {
  return std::string(list) + "[" + std::to_string(index + 1) + "]";
}

}  // namespace data
