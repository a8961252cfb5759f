/*
 * Reads the sounds of each voice; a row without `attack` gets an empty list.
 */
#include "data/music.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, MusicRow& row) {
  in("id", row.id)("desc", row.desc)("skills", row.skills)("attack", row.attack, {});
}

const Table<MusicRow>& music() { return tables->get<MusicRow>("music"); }

}  // namespace data
