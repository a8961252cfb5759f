#pragma once

#include "modules/zhujiemian/interface/btn_container.h"

// What the activity buttons of the main screen do.
void HandleModuleBtnClick(ModuleRow& row, Module module);

// Asks the server which of them are on offer. The replies come as events, for the row that is there by then.
void GetBtnStatus(ModuleRow& row);
