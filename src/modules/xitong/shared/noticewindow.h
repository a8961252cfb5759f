#pragma once

#include <string>

// Shows a long text as the pop-up DEFINE_POPUP_SYSTEM_NOTIC; the next pop-up follows when it closes.
void showNoticeWindow(const std::string& title, const std::string& text);
