/*
 * Includes one list twice, first to declare its functions, then to call them.
 */
#include "game.h"

#define SERVE(serve) void serve();
#include "namespaces.h"
#undef SERVE

void serveNamespaces() {
#define SERVE(serve) serve();
#include "namespaces.h"
#undef SERVE
}
