/*
 * Ties the analyticsevent table to its row type, whose two columns are both text.
 */
#include "data/analyticsevent.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, AnalyticsEvent& row) { in("id", row.id)("name", row.name); }

const Table<AnalyticsEvent>& analyticsevent() { return tables->get<AnalyticsEvent>("analyticsevent"); }

}  // namespace data
