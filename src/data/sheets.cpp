/*
 * Reads which sheets and fonts the screens use, and answers which picture belongs to a screen and
 * which names deserve full colour depth.
 */
#include "data/sheets.h"

#include <algorithm>

#include "data/tables.h"

namespace data {

struct NamesRow {
  std::string id;
  std::vector<std::string> names;
};

static void read(Cells& in, NamesRow& list) { in("id", list.id)("names", list.names); }
static void read(Cells& in, SheetsRow& list) { in("id", list.id)("sheets", list.sheets); }
static void read(Cells& in, FontRow& font) { in("id", font.id)("file", font.file); }

const Table<SheetsRow>& cfg_res() { return tables->get<SheetsRow>("cfg_res"); }
const Table<FontRow>& PNGTable() { return tables->get<FontRow>("font"); }

std::optional<std::string> GetPNGPath(const std::string& screen) {
  const SheetsRow* list = cfg_res().find(screen);
  // An unknown screen and one without sheets give the same answer; front() needs at least one
  // entry.
  if (!list || list->sheets.empty()) return std::nullopt;
  const std::string& sheet = list->sheets.front();
  // Swaps the ending: "ui/common.plist" becomes "resource/ui/common.png". A name without a dot is
  // kept whole and gets ".png" added.
  return "resource/" + sheet.substr(0, sheet.rfind('.')) + ".png";
}

std::optional<std::string> common_png() { return GetPNGPath("tongyong"); }

// Looks through the lists of all rows, whatever their ids; the name must match exactly, ending
// included.
bool rgba8888(std::string_view name) {
  return std::ranges::any_of(tables->get<NamesRow>("rgba8888"), [name](const NamesRow& list) {
    return std::ranges::find(list.names, name) != list.names.end();
  });
}

}  // namespace data
