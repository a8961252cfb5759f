#include "data/tables.h"

#include "engine/json.h"
#include "engine/log.h"

namespace data {

bool offerFiles(const std::string& file, const UseFile& use) {
  for (const auto& path : files->findAll(file)) {
    try {
      use(parseCommented(readFile(path).value_or("")), path.string());
      return true;
    } catch (const std::exception& error) {
      // Errors of a reader begin with the name of the file; those of the JSON parser don't have it.
      const std::string fault = error.what();
      logLine("data file passed over: " + (fault.starts_with(path.string()) ? "" : path.string() + ": ") +
              fault);
    }
  }
  return false;
}

void readFirstGood(const std::string& file, const UseFile& use) {
  if (!offerFiles(file, use)) throw BadCell("no good " + file);
}

}  // namespace data
