#pragma once

// Opens the tips of a mercenary, a piece of equipment or a gem from anywhere, above all windows.
namespace tip_mgr {

void show_mercenary_tip(int id);  // nothing for 0
void show_equip_tip(int id, int quality, int prefix);
void show_gem_tip(int id);

}  // namespace tip_mgr
