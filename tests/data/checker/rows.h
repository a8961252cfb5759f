#pragma once

#include <concepts>
#include <set>
#include <string>
#include <type_traits>
#include <vector>

// What is wrong with the data, a line each: file, row, column, fault.
using Findings = std::vector<std::string>;

// A column by its name.
#define COLUMN(name) #name, [](const auto& row) -> decltype((row.name)) { return row.name; }

// The rows of a table on their way through its rules. A rule names a column and the test that its values must
// pass: a function that says what is wrong with a value, or nothing. The values of a list are tested one by
// one.
//
//   rows(COLUMN(skills), in(data::skill_base()));
//   rows("picture", [](const auto& row) { return row.id; }, picture("ui_icon_skills_%d.png"));
template <class Row>
class Rows {
 public:
  // `rows` are kept by reference.
  Rows(Findings& findings, std::string place, const auto& rows)
      : findings_(findings), place_(std::move(place)) {
    for (const auto& row : rows) {
      if constexpr (std::is_pointer_v<std::remove_cvref_t<decltype(row)>>) {
        rows_.push_back(row);
      } else {
        rows_.push_back(&row);
      }
    }
  }

  template <class Column, class Test>
  void operator()(const char* name, Column column, const Test& test) const {
    for (const Row* row : rows_) judge(place(*row) + ", " + name, column(*row), test);
  }

  // The same for rules that go to every table: those without the column have nothing to pass.
  template <class Column, class Test>
  void ifAny(const char* name, Column column, const Test& test) const {
    if constexpr (std::invocable<Column, const Row&>) (*this)(name, column, test);
  }

  // The ids, if there are any, count on without a gap.
  void count() const {
    if constexpr (requires(Row row) { row.id + 1 == row.id; })
      for (std::size_t i = 1; i < rows_.size(); ++i)
        if (rows_[i]->id != rows_[i - 1]->id + 1) findings_.push_back(place(*rows_[i]) + ": follows a gap");
  }

  // No value, if there are any, is less than that of the row before.
  template <class Column>
  void rise(const char* name, Column column) const {
    if constexpr (std::invocable<Column, const Row&>)
      for (std::size_t i = 1; i < rows_.size(); ++i)
        if (column(*rows_[i]) < column(*rows_[i - 1]))
          findings_.push_back(place(*rows_[i]) + ", " + name + ": less than in the row before");
  }

  // No two rows have the same value.
  template <class Column>
  void differ(const char* name, Column column) const {
    std::set<std::remove_cvref_t<std::invoke_result_t<Column, const Row&>>> seen;
    for (const Row* row : rows_)
      if (!seen.insert(column(*row)).second)
        findings_.push_back(place(*row) + ", " + name + ": the same as in an earlier row");
  }

  // Calls check(rows) with the rows that each row holds in a column.
  template <class Column, class Check>
  void inside(const char* name, Column column, const Check& check) const {
    for (const Row* row : rows_) {
      const auto& list = column(*row);
      using Inner = std::remove_cvref_t<decltype(*list.begin())>;
      check(Rows<Inner>(findings_, place(*row) + ", " + name, list));
    }
  }

 private:
  std::string place(const Row& row) const {
    if constexpr (requires { std::string(row.id); }) {
      return place_ + " " + row.id;
    } else if constexpr (requires { row.id; }) {
      return place_ + " " + std::to_string(row.id);
    } else {
      return place_;
    }
  }

  template <class Value, class Test>
  void judge(const std::string& where, const Value& value, const Test& test) const {
    if constexpr (std::invocable<Test, const Value&>) {
      if (const std::string fault = test(value); !fault.empty()) findings_.push_back(where + ": " + fault);
    } else {
      static_assert(!std::same_as<Value, std::string>, "the test is not for texts");
      for (const auto& item : value) judge(where, item, test);
    }
  }

  Findings& findings_;
  std::string place_;
  std::vector<const Row*> rows_;
};
