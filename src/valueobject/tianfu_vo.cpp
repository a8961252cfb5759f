/*
 * Turns a talent's row and the stars of its card into a number, a description and picture names.
 */
#include "valueobject/tianfu_vo.h"

#include "zarn/say.h"

Vo_Tianfu_Class::Vo_Tianfu_Class(int id)
    : id(id), row(rowOf(data::mercenary_talent(), id, "id %s not found in talentvo")) {}

// With coefficients 5 and 2, three stars give 5 + 2 * 3 = 11.
int Vo_Tianfu_Class::GetFactor(int star) const { return row->coefficient_a + row->coefficient_b * star; }

std::string Vo_Tianfu_Class::GetFullDesc(int star) const {
  // The factor is passed twice, for texts that show it in two places.
  return say(row->detail, GetFactor(star), GetFactor(star));
}

std::string Vo_Tianfu_Class::GetIcon() const { return zarn::format("ui_icon_talent_%s.png", row->icon); }
std::string Vo_Tianfu_Class::GetNameIcon() const {
  return zarn::format("ui_icon_talent_name_%s.png", row->icon);
}
