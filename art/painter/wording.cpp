#include "wording.h"

// The end of the row of Chinese characters that begins at the byte AT of a UTF-8 text; AT if there are none.
static size_t endOfWord(const std::string& text, size_t at) {
  while (at < text.size() && text[at] >= '\xE4' && text[at] <= '\xE9') at += 3;
  return at;
}

std::string Wording::traditional(const std::string& look) {
  std::string changed;
  for (size_t at = 0; at < look.size();) {
    const size_t end = endOfWord(look, at);
    if (end == at) {
      changed += look[at++];
      continue;
    }
    const std::string word = look.substr(at, end - at);
    if (!forms_.contains(word)) missing_.insert(word);
    changed += forms_.value(word, word);
    at = end;
  }
  return changed;
}
