#pragma once

#include <string>

#include "engine/geometry.h"
#include "valueobject/prefix.h"

// The colours, cards and words for how good something is.
namespace qualitymgr {

inline constexpr Color disabledColor{32, 32, 64}, colorWhite{255, 255, 255}, colorGreen{42, 171, 71},
    colorBlue{44, 112, 193}, colorPurple{179, 42, 190}, colorYellow{186, 153, 50}, colorRed{137, 34, 38};

Color qualityToColor(int quality);     // 0 to 5; green for any other
Color prefixToColor(int prefix = -1);  // of equipment, 0 to 5; white for any other

std::string GetCardBtnSkin(int quality);     // a row of cfg_skin(); none for the highest
using ::GetEquipPrefix;                      // "加强", before the name of the piece
std::string qualityEquipToStr(int quality);  // the suit that a piece belongs to

}  // namespace qualitymgr
