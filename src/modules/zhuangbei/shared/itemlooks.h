#pragma once

#include <span>
#include <string>

class Label;
class Node;
class Sprite;
struct Vo_Fumoshi_Class;
struct Vo_Zhuangbei_Class;

// How equipment, stones and their attributes show on every screen.

// In the order in which tips and dialogs list them.
inline constexpr const char* kGrowingAttributes[] = {"normal_attack", "skill_attack", "normal_defence",
                                                     "skill_defence", "hp"};

// Shows a row with the icon and the name of an attribute. `value` is the label of the row that takes the
// text.
void showAttribute(Node& row, const std::string& attribute, const std::string& text,
                   const char* value = "shuzhi");

// A row for each attribute of the stone; the other rows of `pane` are hidden. A percentage is rounded down
// unless `exact`.
struct StoneRows {
  std::span<const char* const> names;
  const char* value = "shuzhi";
  bool exact = false;
};
void showStoneAttributes(Node& pane, const Vo_Fumoshi_Class* stone, const StoneRows& rows);

// In the colour of the prefix: "Lv.12加强铁剑", "稀有3级附魔石".
std::string titleOf(const Vo_Zhuangbei_Class& equip);
void showName(Label& label, const Vo_Zhuangbei_Class& equip);
void showName(Label& label, const Vo_Fumoshi_Class& stone);

void showPrefixFrame(Sprite& frame, int prefix);  // hidden for the plainest make

// Shows the change of a value in one of two labels, and hides the other.
void showChange(Label& gain, Label& loss, double change, const char* format = "%s%d");

// The elements of a cell that shows a worn piece, which its layouts call differently.
struct EquipCellNames {
  const char *icon, *frame, *gem1, *gem2, *stone;
};
void showEquipCell(Node& cell, const Vo_Zhuangbei_Class& equip, const EquipCellNames& names);
