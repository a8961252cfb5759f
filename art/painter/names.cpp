/*
 * Turns patterns with braces into lists of names, and puts what a name's braces stood for back
 * into text. expand() splits off the first brace, has options() list its values, expands the rest
 * by recursion and joins each value to each result, so the first brace varies slowest. fill()
 * reads the values, places and phase that expand() recorded. fits() stands apart and needs none of
 * this.
 */
#include "names.h"

#include <cmath>
#include <cstdio>
#include <sstream>

namespace {

std::vector<std::string> options(const std::string& brace) {
  std::vector<std::string> out;
  // The extra comma keeps an empty last word, which getline would drop: "a," gives "a" and "".
  std::istringstream in(brace + ",");
  for (std::string word; std::getline(in, word, ',');) {
    const size_t dots = word.find("..");
    if (dots == std::string::npos) {
      out.push_back(word);
      continue;
    }
    const std::string first = word.substr(0, dots);
    for (int i = std::stoi(first); i <= std::stoi(word.substr(dots + 2)); ++i) {
      std::string number = std::to_string(i);
      // Only a first number written with a leading zero sets a width: 08..11 gives 08, 09, 10, 11.
      if (first[0] == '0' && number.size() < first.size())
        number.insert(0, first.size() - number.size(), '0');
      out.push_back(number);
    }
  }
  return out;
}

}  // namespace

std::vector<Named> expand(const std::string& pattern) {
  const size_t open = pattern.find('{');
  if (open == std::string::npos) return {{pattern, {}, {}, 0}};
  const size_t close = pattern.find('}', open);
  const auto values = options(pattern.substr(open + 1, close - open - 1));
  const auto rests = expand(pattern.substr(close + 1));
  std::vector<Named> out;
  for (size_t i = 0; i < values.size(); ++i) {
    for (const Named& rest : rests) {
      Named one = rest;
      one.name = pattern.substr(0, open) + values[i] + rest.name;
      one.values.insert(one.values.begin(), values[i]);
      one.places.insert(one.places.begin(), i);
      // Only the last brace sets the phase, and the braces before it copy it. Three values get 0,
      // 0.5 and 1; a single one keeps 0, which avoids dividing by zero.
      if (rest.values.empty() && values.size() > 1) one.phase = i / (values.size() - 1.0);
      out.push_back(std::move(one));
    }
  }
  return out;
}

std::string Named::fill(const std::string& look) const {
  std::string out;
  for (size_t i = 0; i < look.size(); ++i) {
    const size_t close = look[i] == '[' ? look.find("]#", i) : std::string::npos;
    if (close != std::string::npos) {
      std::istringstream in(look.substr(i + 1, close - i - 1));
      std::vector<std::string> words;
      for (std::string word; in >> word;) {
        const size_t times = word.find('*');
        words.insert(words.end(), times == std::string::npos ? 1 : std::stoi(word.substr(times + 1)),
                     word.substr(0, times));
      }
      // With [red green blue]#1, place 4 gives 4 % 3 = 1, so green. A digit without a brace makes
      // at() throw.
      const std::string& word = words[places.at(look[close + 2] - '1') % words.size()];
      if (word != "_") out += word;
      i = close + 2;
    } else if (look[i] == '#' && i + 1 < look.size() && look[i + 1] == 't') {
      char number[16];
      std::snprintf(number, sizeof number, "%.3f", phase);
      out += number;
      ++i;
    } else if (look[i] == '#' && i + 1 < look.size() &&
               std::isdigit(static_cast<unsigned char>(look[i + 1]))) {
      ++i;
      out += look[i] == '0' ? name : values.at(look[i] - '1');
    } else {
      out += look[i];
    }
  }
  return out;
}

bool fits(const std::string& name, const std::string& pattern) {
  size_t n = 0, p = 0, star = std::string::npos, again = 0;
  while (n < name.size()) {
    if (p < pattern.size() && pattern[p] == '*') {
      star = p++;
      again = n;
    } else if (p < pattern.size() && pattern[p] == name[n]) {
      ++n;
      ++p;
    } else if (star != std::string::npos) {
      // A mismatch goes back to the latest star and lets it take one more letter. For "aab" and
      // "*ab" the star first takes nothing, fails at the second a, then takes one a and fits.
      p = star + 1;
      n = ++again;
    } else {
      return false;
    }
  }
  while (p < pattern.size() && pattern[p] == '*') ++p;
  return p == pattern.size();
}
