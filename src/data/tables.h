#pragma once

#include <any>
#include <functional>
#include <string>
#include <unordered_map>
#include <unordered_set>

#include "data/cells.h"
#include "data/table.h"
#include "engine/files.h"
#include "engine/the.h"

namespace data {

// Offers the data files of that name to `use`, the patched one first, until one raises no error; each that
// does is named in the log.
void readFirstGood(const std::string& file,
                   const std::function<void(const Json& file, const std::string& where)>& use);

// Loads each table at its first use and keeps it for the rest of the run. A table is a function of one line:
//
//   const Table<PropRow>& prop() { return tables->get<PropRow>("prop"); }
//
// which reads resource/data/prop.json, a list of rows, with the read() of PropRow.
class Tables {
 public:
  template <class Row>
  const Table<Row>& get(const std::string& name) {
    std::any& slot = loaded_[name];
    if (!slot.has_value()) slot = load<Row>(name);
    return std::any_cast<Table<Row>&>(slot);
  }

  // The same for a table whose rows follow a rule: `rows` makes them at the first use.
  template <class Row>
  const Table<Row>& made(const std::string& name, std::vector<Row> (*rows)()) {
    std::any& slot = loaded_[name];
    if (!slot.has_value()) slot = Table<Row>(rows());
    return std::any_cast<Table<Row>&>(slot);
  }

  bool loaded(const std::string& name) const { return loaded_.contains(name); }

 private:
  template <class Row>
  static Table<Row> load(const std::string& name) {
    std::vector<Row> rows;
    readFirstGood("resource/data/" + name + ".json", [&rows](const Json& file, const std::string& where) {
      if (!file.is_array()) throw BadCell(where + ": is no list of rows");
      std::unordered_set<typename Table<Row>::Key> ids;
      rows.clear();
      rows.reserve(file.size());
      for (const auto& cells : file) {
        Cells in(cells, where + " row " + std::to_string(rows.size() + 1));
        read(in, rows.emplace_back());
        in.finish();
        if (!ids.insert(rows.back().id).second) in.fail("has the id of an earlier row");
      }
    });
    return Table<Row>(std::move(rows));
  }

  std::unordered_map<std::string, std::any> loaded_;
};

inline constexpr The<Tables> tables;

}  // namespace data
