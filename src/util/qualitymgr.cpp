/*
 * Maps small numbers to colours, card names and words through lists. nth counts from 1, so each
 * value is raised by one, and a value outside the list gets the function's fallback.
 */
#include "util/qualitymgr.h"

#include "data/table.h"
#include "zarn/say.h"

namespace qualitymgr {

Color qualityToColor(int quality) {
  const std::vector<Color> colors{disabledColor, colorGreen, colorBlue, colorPurple, colorYellow, colorRed};
  const Color* color = data::nth(colors, quality + 1);
  return color ? *color : colorGreen;
}

Color prefixToColor(int prefix) {
  // One step behind the colours of qualities: 2 is green here and blue there.
  const std::vector<Color> colors{disabledColor, colorWhite, colorGreen, colorBlue, colorPurple, colorYellow};
  const Color* color = data::nth(colors, prefix + 1);
  return color ? *color : colorWhite;
}

std::string GetCardBtnSkin(int quality) {
  // Five names only, so quality 5 finds none.
  const std::vector<std::string> skins{"grayCard", "greenCard", "blueCard", "purpleCard", "goldCard"};
  const std::string* skin = data::nth(skins, quality + 1);
  return skin ? *skin : "";
}

std::string qualityEquipToStr(int quality) {
  const std::vector<const char*> suits{"逗B套装",  "训练兵套装", "奇行者套装",
                                       "红莲套装", "自由套装",   "牛B套装"};
  const char* const* suit = data::nth(suits, quality + 1);
  // Falls back to the name of quality 1.
  return say(suit ? *suit : suits[1]);
}

}  // namespace qualitymgr
