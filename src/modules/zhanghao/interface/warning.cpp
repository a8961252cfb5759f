/*
 * Shows the text as a message of kind MSG_WARM.
 */
#include "modules/zhanghao/interface/warning.h"

#include "proxy/uimanager.h"

void warn(const std::string& text) { uiManager->CreateMsg({.text = text, .kind = MSG_WARM, .up = 155}); }
