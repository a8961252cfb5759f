/*
 * Builds the names of the numbered events once and returns an event by number: 118 takes entry 17.
 * A number outside the range makes at() throw.
 */
#include "modules/jiesuo/events.h"

#include <vector>

zarn::Event<FuncOpen> Event::EVENT_FUNC_OPEN(int function) {
  static const auto names = [] {  // an event only points at its name
    std::vector<std::string> all;
    for (int id = kFirstFunction; id <= kLastFunction; ++id)
      all.push_back("Event.EVENT_FUNC_OPEN_" + std::to_string(id));
    return all;
  }();
  return zarn::Event<FuncOpen>(names.at(static_cast<std::size_t>(function - kFirstFunction)));
}
