#include "data/tables.h"

#include "engine/log.h"

namespace data {

void readFirstGood(const std::string& file,
                   const std::function<void(const Json& file, const std::string& where)>& use) {
  for (const auto& path : files->findAll(file)) {
    try {
      return use(Json::parse(readFile(path).value_or(""), nullptr, true, /*ignore_comments=*/true),
                 path.string());
    } catch (const std::exception& error) {
      logLine(std::string("data file passed over: ") + error.what());
    }
  }
  throw BadCell("no good " + file);
}

}  // namespace data
