/*
 * Sets up the search paths and the tables, runs checkData and prints what it finds. The folders
 * from the command line and the game's own must all be search paths before the tables are made.
 * The exit code is 0 without findings, 1 with some and 2 if the check can't begin.
 */
#include <iostream>

#include "checker.h"
#include "data/tables.h"

// check-data [FOLDER...]: proves the game's data, as it is with the patches in these folders.
int main(int argc, char** argv) {
  Owner owner;
  owner.make<Files>(std::filesystem::temp_directory_path());
  for (int i = 1; i < argc; ++i) {
    if (!std::filesystem::is_directory(std::filesystem::path(argv[i]) / "resource/data")) {
      std::cerr << argv[i] << " holds no resource/data\n";
      return 2;
    }
    files->addSearchPath(argv[i]);
  }
  for (const auto& folder : resourceFolders()) files->addSearchPath(folder);
  owner.make<data::Tables>();
  if (!files->find("resource/painter-report.txt")) {
    std::cerr << "The pictures have not been painted: run tools/build\n";
    return 2;
  }

  const Findings findings = checkData();
  for (const std::string& finding : findings) std::cout << finding << "\n";
  std::cout << findings.size() << " faults\n";
  return findings.empty() ? 0 : 1;
}
