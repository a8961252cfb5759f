/*
 * Reads a bonus from its name and amount, both required.
 */
#include "data/bonus.h"

#include "data/cells.h"

namespace data {

void read(Cells& in, Bonus& bonus) { in("name", bonus.name)("amount", bonus.amount); }

}  // namespace data
