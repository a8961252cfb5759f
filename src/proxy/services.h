#pragma once

#include "engine/the.h"

// Makes the services that screens use, and answers with them what the widgets and the router ask. What the
// services ask in turn (see UIManager) the boot answers after this.
void makeServices(Owner& owner);
