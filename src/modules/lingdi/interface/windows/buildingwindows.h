#pragma once

#include "modules/lingdi/interface/windows/manorwindow.h"
#include "modules/lingdi/shared/buildings.h"

// The window in which a building does its work. One that does none shows its upgrade.
Weak<ManorWindow> openEnterWindow(Manor building);

Weak<ManorWindow> openUpgradeWindow(Manor building);
