#pragma once

#include <string>
#include <string_view>
#include <vector>

// A name or message that a table holds. A few have the key of a caption, whose text ends in a colon ("经验");
// here they are without it.
std::string sayFromTable(std::string_view key);

std::string sayLines(const std::vector<std::string>& lines);  // of a table, joined by line breaks

std::string get_currency_string();  // behind an amount of real money: "元"

// What attributes, professions and grades of suits are called on equipment.
namespace DescManager {

std::string GetAttrName(const std::string& attribute);  // itself if it has no name
// "120", or "2.5%" for what is counted in percent.
std::string GetAttrValueString(const std::string& attribute, double value);
std::string GetProfession(int profession);   // who can wear it; 0 is everybody
std::string GetEquipSuitQuality(int grade);  // 1 to 4

}  // namespace DescManager
