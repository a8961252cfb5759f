#pragma once

#include <concepts>
#include <nlohmann/json.hpp>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "data/table.h"

namespace data {

using Json = nlohmann::json;

// A value in a data file that can't be what its column asks for. The message names file, row and column.
class BadCell : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

// One row of a data file on its way into a struct. A table's reader names each column once:
//
//   void read(Cells& in, PropRow& row) {
//     in("id", row.id)("name", row.name)("quality", row.quality, 1)("gives", row.gives, {});
//   }
//
// With a third argument the column may be absent; without one, its absence is an error. Structs nest: a
// column whose type has a read() of its own, or a list or Table of such, needs nothing more. A type may have
// only one read() in the whole program: of two, the linker would keep either. A short row may leave out the
// names and list its values in the reader's order: ["silver", 0, 500].
class Cells {
 public:
  Cells(const Json& row, std::string where);

  template <class T>
  Cells& operator()(const char* column, T& value) {
    const Json* cell = find(column);
    if (!cell) fail(column, "is missing");
    convert(*cell, value, column);
    read_.push_back(cell);
    return *this;
  }

  template <class T>
  Cells& operator()(const char* column, T& value, std::type_identity_t<T> absent) {
    if (find(column)) return (*this)(column, value);
    value = std::move(absent);
    return *this;
  }

  // A column that may be absent: `value` then stays as it is.
  template <class T>
  Cells& maybe(const char* column, T& value) {
    return find(column) ? (*this)(column, value) : *this;
  }

  // Whether the row has this column, for a reader that must know more than the value.
  bool has(const char* column) const { return find(column) != nullptr; }
  bool isText(const char* column) const { return has(column) && find(column)->is_string(); }

  // Called after the last column: a column that no reader asked for is a misspelt one.
  void finish() const;

  [[noreturn]] void fail(const std::string& fault) const;

  // A row as faults tell of it: "id 10601", or "row 1" for the first when it has no id.
  static std::string nameOf(const Json& row, std::size_t index);

 private:
  const Json* find(const char* column) const;
  Cells open(const Json& cell, std::string_view column) const;
  [[noreturn]] void fail(std::string_view column, std::string_view fault) const;

  static std::string placeIn(std::string_view list, const Json& items, std::size_t index);

  template <class T>
  void convert(const Json& cell, T& value, std::string_view column) const {
    if constexpr (std::same_as<T, bool>) {
      if (!cell.is_boolean()) fail(column, "is not true or false");
      value = cell.get<bool>();
    } else if constexpr (std::integral<T>) {
      if (!cell.is_number_integer()) fail(column, "is no whole number");
      const bool fits = cell.is_number_unsigned() ? std::in_range<T>(cell.get<Json::number_unsigned_t>())
                                                  : std::in_range<T>(cell.get<Json::number_integer_t>());
      if (!fits) fail(column, "is out of range");
      value = cell.get<T>();
    } else if constexpr (std::floating_point<T>) {
      if (!cell.is_number()) fail(column, "is no number");
      value = cell.get<T>();
    } else if constexpr (std::same_as<T, std::string>) {
      if (!cell.is_string()) fail(column, "is no text");
      value = cell.get<std::string>();
    } else if constexpr (requires {
                           value.emplace();
                           value.has_value();
                         }) {
      convert(cell, value.emplace(), column);
    } else if constexpr (requires { T(value.rows()); }) {
      auto rows = value.rows();
      convert(cell, rows, column);
      value = T(std::move(rows));
      if (const auto twin = value.repeated())
        fail(placeIn(column, cell, twin - 1), "has the id of an earlier row");
    } else if constexpr (requires { value.emplace_back(); }) {
      if (!cell.is_array()) fail(column, "is no list");
      value.clear();
      for (const auto& item : cell) {
        const std::string place = placeIn(column, cell, value.size());
        convert(item, value.emplace_back(), place);
      }
    } else {
      Cells inner = open(cell, column);
      read(inner, value);
      inner.finish();
    }
  }

  const Json& row_;
  std::string where_;
  std::vector<const Json*> read_;
};

}  // namespace data
