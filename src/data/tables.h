#pragma once

#include <any>
#include <functional>
#include <string>
#include <unordered_map>

#include "data/cells.h"
#include "data/table.h"
#include "engine/files.h"
#include "engine/the.h"

namespace data {

using UseFile = std::function<void(const Json& file, const std::string& where)>;

// Offers the data files of that name to `use`, the patched one first, until one raises no error; each that
// does is named in the log. False when none was good.
bool offerFiles(const std::string& file, const UseFile& use);

// The same for a file that the game can't do without: a BadCell when none is good.
void readFirstGood(const std::string& file, const UseFile& use);

// Loads each table at its first use and keeps it for the rest of the run. A table is a function of one line:
//
//   const Table<PropRow>& prop() { return tables->get<PropRow>("prop"); }
//
// which reads resource/data/prop.json, a list of rows, with the read() of PropRow.
class Tables {
 public:
  template <class Row>
  const Table<Row>& get(const std::string& name) {
    return made(name, [&name]() -> std::vector<Row> { throw BadCell("no good " + pathOf(name)); });
  }

  // The same for a table whose rows follow a rule and so need no file. A patch may bring one all the same.
  // `rule` is a function that returns the rows as a vector.
  template <class Rule, class Row = typename std::invoke_result_t<Rule>::value_type>
  const Table<Row>& made(const std::string& name, Rule rule) {
    auto table = loaded_.find(name);
    if (table == loaded_.end()) table = loaded_.emplace(name, load<Row>(name, rule)).first;
    return std::any_cast<Table<Row>&>(table->second);
  }

  bool loaded(const std::string& name) const { return loaded_.contains(name); }

 private:
  static std::string pathOf(const std::string& name) { return "resource/data/" + name + ".json"; }

  template <class Row, class Rule>
  static Table<Row> load(const std::string& name, const Rule& rule) {
    Table<Row> table;
    const auto use = [&table](const Json& file, const std::string& where) {
      table = parse<Row>(file, where);
    };
    if (offerFiles(pathOf(name), use)) return table;
    return Table<Row>(rule());
  }

  template <class Row>
  static Table<Row> parse(const Json& file, const std::string& where) {
    if (!file.is_array() || file.empty()) throw BadCell(where + ": is no list of rows");
    std::vector<Row> rows;
    rows.reserve(file.size());
    for (const auto& cells : file) {
      Cells in(cells, where + " " + Cells::nameOf(cells, rows.size()));
      read(in, rows.emplace_back());
      in.finish();
    }
    Table<Row> table(std::move(rows));
    if (const std::size_t twin = table.repeated())
      throw BadCell(where + " " + Cells::nameOf(file[twin - 1], twin - 1) + ": has the id of an earlier row");
    return table;
  }

  std::unordered_map<std::string, std::any> loaded_;
};

inline constexpr The<Tables> tables;

}  // namespace data
