/*
 * Looks up the file of a number font by its row name and makes a label from it; an unknown name
 * throws std::logic_error instead of giving a null label.
 */
#include "ui/number.h"

#include "data/sheets.h"

std::shared_ptr<Label> ui_label(const std::string& font, const std::string& text, Align align) {
  const auto* row = data::PNGTable().find(font);
  if (!row) throw std::logic_error("no such number font: " + font);
  return labelBMFont(text, row->file, align);
}

std::shared_ptr<Label> labelBMFont(const std::string& text, const std::string& file, Align align,
                                   float width) {
  auto label = Label::create(text, TextStyle{.font = file, .box = {width, 0}, .align = align});
  label->setAnchor({0, 0});
  return label;
}
