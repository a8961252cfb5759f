#pragma once

#include <string>

#include "engine/label.h"

// A number in the characters of a bitmap font, a row of PNGTable(), placed by its lower left corner. The font
// has its own size and colour.
//
//   pane->addChild(ui_label("main_res1", "120"));
std::shared_ptr<Label> ui_label(const std::string& font, const std::string& text = "0",
                                Align align = Align::left);
std::shared_ptr<Label> labelBMFont(const std::string& text, const std::string& file,
                                   Align align = Align::left, float width = 0);
