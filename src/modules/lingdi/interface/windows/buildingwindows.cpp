/*
 * Picks the window for a building: the first entry of a table that names it decides, and a
 * building without an entry gets its upgrade window instead. Both ways in load the shared pictures
 * before they open anything.
 */
#include "modules/lingdi/interface/windows/buildingwindows.h"

#include "config/zorder.h"
#include "modules/lingdi/interface/windows/advancewindow.h"
#include "modules/lingdi/interface/windows/factorywindow.h"
#include "modules/lingdi/interface/windows/institutewindow.h"
#include "modules/lingdi/interface/windows/templewindow.h"
#include "modules/lingdi/interface/windows/upgradewindow.h"
#include "modules/lingdi/lingdi_m.h"
#include "proxy/resourceproxy.h"

namespace {

// The arguments are template values, so each instance is a plain function without captures and
// fits the table's function pointer.
template <class Window, auto... arguments>
Weak<ManorWindow> open() {
  return openWindow<Window>(ZORDER_MANOR, arguments...);
}

// A building that gains a row here no longer falls through to the upgrade window.
constexpr std::pair<Manor, Weak<ManorWindow> (*)()> kWorkshops[] = {
    {Manor::Medical, open<InstituteWindow, Manor::Medical>},
    {Manor::Plunder, open<InstituteWindow, Manor::Plunder>},
    {Manor::SoulAlter, open<AdvanceInstituteWindow>},
    {Manor::DamnFactory, open<FactoryWindow>},
    {Manor::Elves, open<TempleWindow>},
};

// The star-up window also opens over scenes that have no map.
void loadPictures() {
  for (const char* module : {"lingdi", "soulalterpane"}) resourceProxy->LoadResourceByModule(module);
}

}  // namespace

Weak<ManorWindow> openEnterWindow(Manor building) {
  loadPictures();
  for (const auto& [workshop, openIt] : kWorkshops)
    if (workshop == building) return openIt();
  return openUpgradeWindow(building);
}

Weak<ManorWindow> openUpgradeWindow(Manor building) {
  loadPictures();
  return openWindow<UpgradeWindow>(ZORDER_MANOR, upgradeOffer(building));
}
