// The words and pictures of the buildings.
#include "modules/lingdi/lingdi_m.h"
#include "util/iconmanager.h"
#include "zarn/say.h"

namespace {

// A building's picture in windows. One that grows has three, and the levels at which the later two begin.
struct Icon {
  Manor building;
  const char* name;
  // A `second` of 0 marks a building with a single picture, whose name is then used as it stands.
  int second = 0, third = 0;
};

// The names of growing buildings have no number at the end, because iconName() adds it. The others
// must carry theirs here.
constexpr Icon kIcons[] = {
    {Manor::Castle, "chengbao", 4, 9},
    {Manor::HeroAltar, "guaiwujiuguan", 4, 10},
    {Manor::SoulAlter, "jinjiesuo", 4, 8},
    {Manor::GoldMiner, "jinkuang_1"},
    {Manor::JewelMiner, "shengshikuang_1"},
    {Manor::ElementMiner, "yuansujinghuakuang_1"},
    {Manor::GoldRepository, "jinku_2"},
    {Manor::JewelRepository, "shengshiku_2"},
    {Manor::ElementRepository, "yuansujinghuaku_2"},
    {Manor::DamnFactory, "zuowugongchang_1"},
    {Manor::Elves, "jinglingshengtang_1"},
    {Manor::Strengthen, "zhuangbeixunliansuo_1"},
    {Manor::Plunder, "lueduoyanjiusuo_3"},
    {Manor::Medical, "junshixueyuan_3"},
    {Manor::Skill, "jinengxunlianchang_1"},
};

// Those with a small picture of their own.
constexpr Manor kSmallIcons[] = {Manor::SoulAlter, Manor::DamnFactory,       Manor::Elves,
                                 Manor::Medical,   Manor::ElementRepository, Manor::ElementMiner};

// Gives the middle part of a picture's file name, to which the callers add prefix and ending. For
// the castle, with 4 and 9, levels up to 3 give chengbao_1, levels 4 to 8 chengbao_2 and from 9 on
// chengbao_3.
std::string iconName(Manor building, int level) {
  for (const Icon& icon : kIcons) {
    if (icon.building != building) continue;
    if (icon.second == 0) return icon.name;
    return zarn::format("%s_%d", icon.name, level < icon.second ? 1 : level < icon.third ? 2 : 3);
  }
  // Every building of the enum has an entry above, so this is reached only with a value outside
  // it.
  return "chengbao_1";
}

// The table is keyed by the server's name of a building, not by its map key or shown name.
Row<data::ManorRow> baseOf(Manor building) { return data::manor_base().find(namesOf(building).server); }

}  // namespace

std::string ManorModel::cn_convert(Manor building) { return say(namesOf(building).shown); }

std::string ManorModel::GetManorName(Manor building) { return say(baseOf(building)->name); }

// With `main` the text is the general one from the base table; otherwise it belongs to the
// building's current level.
std::string ManorModel::getManorDesc(Manor building, bool main) const {
  if (main) return say(baseOf(building)->desc);
  const data::ManorLevel* own = row(building, level(building));  // some tables describe level 0 too
  // Without a row for the current level, as for an unbuilt building whose table starts at 1, the
  // text of level 1 is shown.
  return say(Row(own ? own : row(building, 1))->desc);
}

std::string ManorModel::getManorIcon(Manor building) const {
  return zarn::format("ui_icon_lingdi_%s.png", iconName(building, level(building)));
}

// Picks the picture for something that a castle level unlocks. A defense is looked up by its id;
// any other kind is compared with the server names of the buildings in kSmallIcons. The small
// picture has an "s" after the number and follows the building's present level: an
// advance_institute at level 5 gives ui_icon_lingdi_jinjiesuo_2s.png.
std::string ManorModel::GetCastleUnLockImg(const data::CastleUnlock& unlock) const {
  if (unlock.kind == "defense") return IconManager::GetBuildIconName(unlock.id);
  for (const Manor building : kSmallIcons)
    if (namesOf(building).server == unlock.kind)
      return zarn::format("ui_icon_lingdi_%ss.png", iconName(building, level(building)));
  // Kinds that match no small picture share the castle's first one.
  return "ui_icon_lingdi_chengbao_1s.png";
}

std::string ManorModel::getElvesImg(int spirit) {
  return zarn::format("ui_icon_territory_elves_%d.png", spirit);
}

std::string ManorModel::getCurseImg(int magic) {
  return zarn::format("ui_icon_territory_cursed_%d.png", magic);
}
