/*
 * Picks the word by number, so 3 gives the third, "加强".
 */
#include "valueobject/prefix.h"

#include "zarn/say.h"

std::string GetEquipPrefix(int prefix) {
  static constexpr const char* words[] = {"破碎", "普通", "加强", "稀有", "超级"};
  return prefix < 1 || prefix > 5 ? " " : say(words[prefix - 1]);
}
