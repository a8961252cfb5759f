#include "data/cells.h"

namespace data {

Cells::Cells(const Json& row, std::string where) : row_(row), where_(std::move(where)) {
  if (!row.is_structured()) fail("is no row of columns");
}

void Cells::finish() const {
  if (read_ != row_.size()) fail("has a column that nothing reads");
}

void Cells::fail(const std::string& fault) const { throw BadCell(where_ + ": " + fault); }

const Json* Cells::find(const char* column) const {
  if (row_.is_array()) return read_ < row_.size() ? &row_[read_] : nullptr;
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
