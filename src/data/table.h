#pragma once

#include <string>
#include <unordered_map>
#include <vector>

namespace data {

// The rows of one static table, in the order of its file, found by their `id`, a number or a text. Rows are
// const and live as long as the running game.
//
//   if (const PropRow* row = data::prop().find(10601)) ...
template <class Row>
class Table {
 public:
  using Key = decltype(Row::id);

  Table() = default;
  explicit Table(std::vector<Row> rows) : rows_(std::move(rows)) {
    places_.reserve(rows_.size());
    for (std::size_t i = 0; i < rows_.size(); ++i) places_.emplace(rows_[i].id, i);
  }

  const Row* find(const Key& id) const {
    const auto place = places_.find(id);
    return place == places_.end() ? nullptr : &rows_[place->second];
  }

  // The place, from 1, of the first row whose id an earlier one has; 0 when all ids differ.
  std::size_t repeated() const {
    for (std::size_t i = 0; i < rows_.size(); ++i)
      if (find(rows_[i].id) != &rows_[i]) return i + 1;
    return 0;
  }

  auto begin() const { return rows_.begin(); }
  auto end() const { return rows_.end(); }
  std::size_t size() const { return rows_.size(); }
  const std::vector<Row>& rows() const { return rows_; }

 private:
  std::vector<Row> rows_;
  std::unordered_map<Key, std::size_t> places_;
};

// The entry at a place counted from 1, as skill slots, levels and stars are; null when the list has none
// there.
template <class T>
const T* nth(const std::vector<T>& list, int place) {
  return place < 1 || place > std::ssize(list) ? nullptr : &list[place - 1];
}

}  // namespace data
