#pragma once
#include <set>
#include <string>

#include "drawing.h"

// Turns the words in looks into Traditional Chinese.
class Wording {
 public:
  explicit Wording(Json forms) : forms_(std::move(forms)) {}  // of traditional.json, by the Simplified word

  std::string traditional(const std::string& look);

  const std::set<std::string>& missing() const { return missing_; }  // words without a Traditional form

 private:
  Json forms_;
  std::set<std::string> missing_;
};
