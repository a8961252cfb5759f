/*
 * Makes the controller, which counts nothing until EVENT_CDTIME_INIT.
 */
#include "modules/cdtime/cdtime_c.h"

void makeCdtime(Owner& game) { game.make<CdtimeController>(); }
