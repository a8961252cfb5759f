#include "data/tables.h"

#include "engine/log.h"

namespace data {

void Tables::readFirstGood(const std::string& name,
                           const std::function<void(const Json& file, const std::string& where)>& use) {
  const std::string file = "resource/data/" + name + ".json";
  for (const auto& path : files->findAll(file)) {
    try {
      const Json rows = Json::parse(readFile(path).value_or(""), nullptr, true, /*ignore_comments=*/true);
      if (!rows.is_array()) throw BadCell(path.string() + ": is no list of rows");
      return use(rows, path.string());
    } catch (const std::exception& error) {
      logLine(std::string("data file passed over: ") + error.what());
    }
  }
  throw BadCell("no good " + file);
}

}  // namespace data
