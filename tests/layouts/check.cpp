// Checks all layouts, on narrow, usual and wide screens, and what code asks of them: check-layouts [SOURCES]
#include "harness/layouts/check.h"

#include <iostream>
#include <set>

#include "../ui/world.h"

int main(int count, char** words) {
  std::set<std::string> faults;
  const auto add = [&faults](const std::vector<std::string>& more) {
    faults.insert(more.begin(), more.end());
  };
  for (const int width : {640, 800, 854}) {
    const UiWorld world(width);
    if (!files->find("resource/painter-report.txt")) {
      std::cerr << "The pictures have not been painted: run tools/build\n";
      return 2;
    }
    add(checkLayouts());
  }
  const UiWorld world;
  add(checkElementPaths(count > 1 ? words[1] : "src"));
  for (const auto& fault : faults) std::cout << fault << "\n";
  std::cout << faults.size() << " faults\n";
  return faults.empty() ? 0 : 1;
}
