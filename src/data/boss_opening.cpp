/*
 * Reads boss entrances, where only the id and the two zooms must be given and all else falls back
 * to a default.
 */
#include "data/boss_opening.h"

#include <map>

#include "data/tables.h"

namespace data {

static OpeningEffect readEffect(Cells& in, const char* column) {
  using enum OpeningEffect;
  const std::map<std::string, OpeningEffect> known = {
      {"", none}, {"single", single}, {"rain", rain}, {"row", row}};
  std::string name;
  // An absent column leaves the name empty, which stands for none; an unknown word fails here, so
  // at() finds its key below.
  in.maybe(column, name);
  if (!known.contains(name)) in.fail("no opening effect is called " + name);
  return known.at(name);
}

static void read(Cells& in, BossOpeningRow& row) {
  in("id", row.id)("CameraScale", row.CameraScale)("EndCameraScale", row.EndCameraScale);
  in.maybe("CheckDistance", row.CheckDistance).maybe("effect", row.effect);
  in.maybe("dx", row.dx).maybe("dy", row.dy).maybe("scale", row.scale);
  row.startFunc = readEffect(in, "startFunc");
  row.eventFunc = readEffect(in, "eventFunc");
}

const Table<BossOpeningRow>& boss_opening() { return tables->get<BossOpeningRow>("boss_opening"); }

}  // namespace data
