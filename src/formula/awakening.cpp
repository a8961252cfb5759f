#include "formula/awakening.h"

#include <string_view>

#include "data/giant.h"

namespace formula {

void Awakening::add(int grade) {
  static constexpr struct {
    std::string_view name;
    double Awakening::*factor;
  } bonuses[] = {{"equip_attr_add", &Awakening::equip_attr_add},
                 {"gem_attr_add", &Awakening::gem_attr_add},
                 {"enchanting_add", &Awakening::enchanting_add},
                 {"mercenary_hurt", &Awakening::mercenary_hurt},
                 {"mercenary_hp_add", &Awakening::mercenary_hp_add}};

  const data::GiantCondRow* row = data::giant_cond().find(grade);
  if (!row) return;
  for (const auto& bonus : bonuses) {
    // Of several grades with one bonus the first in the list counts, not the highest.
    if (bonus.name == row->add.name && this->*bonus.factor == 1)
      this->*bonus.factor += row->add.amount / 100.0;
  }
}

}  // namespace formula
