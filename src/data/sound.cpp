/*
 * Reads the sound table; a row may do without its `des`.
 */
#include "data/sound.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, SoundRow& row) { in("id", row.id)("name", row.name)("des", row.des, ""); }

const Table<SoundRow>& sound() { return tables->get<SoundRow>("sound"); }

}  // namespace data
