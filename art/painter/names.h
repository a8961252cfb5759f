#pragma once
#include <string>
#include <vector>

// One name that a pattern stands for, and what its braces stood for.
struct Named {
  std::string name;
  std::vector<std::string> values;  // of each brace
  std::vector<int> places;          // of the value within its brace, from 0
  double phase = 0;                 // 0 for the first value of the last brace, 1 for its last

  // Puts them into a look: #0 is the whole name, #1 the first value, #t the phase, [red green blue]#1 the
  // word at the value's place, starting again when the list ends; _ stands for nothing.
  std::string fill(const std::string& look) const;
};

// "ui_icon_gem_{1..10}_{1..10}.png" names a hundred pictures, "{a,b,7..9}" five, {00..11} keeps its zeros.
std::vector<Named> expand(const std::string& pattern);

// Whether a name fits a pattern in which * stands for anything.
bool fits(const std::string& name, const std::string& pattern);
