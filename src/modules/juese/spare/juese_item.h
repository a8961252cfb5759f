#pragma once

#include <functional>
#include <memory>
#include <string>

class Node;
struct Vo_Jineng_Class;

// Ready-made pieces in the look of the character screen, which doesn't use them.
namespace juese_item {

std::shared_ptr<Node> createWin(std::function<void()> closefun);
std::shared_ptr<Node> inbg();   // the inner background of that window
std::shared_ptr<Node> inbg1();  // the same, with a narrow one to its left

std::shared_ptr<Node> attributeLabel(const std::string& attribute);  // "hp", "sp", "crit", ...: name and icon
std::shared_ptr<Node> skill_item(const Vo_Jineng_Class& skill);      // of a hero or a mercenary

}  // namespace juese_item
