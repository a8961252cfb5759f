#pragma once

#include <initializer_list>
#include <string>

#include "engine/node.h"
#include "modules/lingdi/lingdi_m.h"
#include "ui/customtableview.h"

class TextButton;

// Small pieces that several windows of the territory share.

void setShown(const Node& pane, std::initializer_list<const char*> elements, bool shown);

// Fills a list that scrolls sideways. Items that all fit stand still, in its middle.
void fillRow(CustomTableView& list, std::size_t total, CustomTableView::ItemCall update);

// A pane of the layouts common_loading_* with a time: what is left of `total` seconds.
void showProgress(const Node& pane, int remain, int total);

// A pane of the layouts common_bnshengji*: what is missing for something, and what it will cost.
void showRequirement(const Node& pane, const std::string& text, const ManorPrice& price);

// A pane of the layout manor_common_2. What is 0 is left out.
struct IconCell {
  std::string icon;
  int count = 0, stars = 0;
  bool grey = false;
};
void showIconCell(const Node& cell, const IconCell& content);

// For a research that has ended: a fanfare, and a burst on the picture of its cell.
void celebrate(const Node& list, const std::string& cell);

// Puts a price in props on a button, red if the player has fewer.
void setPropPrice(TextButton& button, int prop, int count);

// The currency or prop that the player lacks; the main screen tells him.
void reportShortage(Spend currency, int amount, int prop);
