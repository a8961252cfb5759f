/*
 * Fills two kinds of tips, one for a piece of equipment and one for an enchanting stone. For a
 * piece, ShowTips first settles what to show, the piece as it is or a copy reset by asNew, and
 * which layout suits its type. Then each helper fills one block of the window and hides the rows
 * or the block that have no data. Both kinds get their window from openTips and by default measure
 * power for the player's current hero.
 */
#include "modules/zhuangbei/shared/zhuangbei_tips.h"

#include <algorithm>

#include "config/color.h"
#include "config/kinds.h"
#include "formula/blacksmith.h"
#include "modules/juese/juese_m.h"
#include "modules/zhuangbei/shared/itemlooks.h"
#include "modules/zhuangbei/shared/tipswindow.h"
#include "util/descmanager.h"
#include "util/iconmanager.h"
#include "util/pictures.h"

namespace {

// Tall pieces and square ones have a layout each.
struct Shape {
  const char *layout, *icon, *owner;
};
constexpr Shape kTall{"zhuangbei_tips_equip_1", "zhuangbei01.m_commonSprite1", "mingcheng01"};
constexpr Shape kSquare{"zhuangbei_tips_equip_2", "zhuangbei02.m_commonSprite5", "mingcheng02"};

// The place of a hero's id, counted from 1, is his profession: 1003 stands second, so
// ownProfession gives 2. The order matters, not the size of the ids.
constexpr int kHeroOfProfession[] = {1001, 1003, 1002, 1004};

int ownProfession() {
  const auto* hero = std::ranges::find(kHeroOfProfession, roleModel->GetCurrentRole().id);
  return static_cast<int>(hero - std::begin(kHeroOfProfession)) + 1;
}

// A reward has no factors until the server has drawn them, so it shows the least that its prefix promises.
Vo_Zhuangbei_Class asNew(Vo_Zhuangbei_Class equip) {
  // The piece came by value, so these changes don't reach the caller's. Refresh has to follow them
  // all, or it would work from the old level, gems, stone and factors.
  equip.level = 1;
  equip.holes.clear();
  equip.enchstone.reset();
  for (const char* name : kGrowingAttributes) {
    double& factor = equip.rand.*attribute(name);
    // Factors that are already drawn stay as they are; a zero is what marks a missing one.
    if (factor == 0) factor = formula::make_factor(equip.prefix, 0);
  }
  equip.Refresh();
  return equip;
}

// Profession 0 suits every hero: the name is white and the icon of the layout is left alone. Any
// other is white just for a hero of that profession, and red for the rest.
void showOwner(Node& tips, Label& owner, int profession) {
  owner.setString(DescManager::GetProfession(profession));
  owner.setColor(profession == 0 || profession == ownProfession() ? COLOR_WHITE : config_color_red3);
  if (profession != 0)
    setDisplayFrame(*tips.get<Sprite>("m_commonSprite9"), IconManager::GetProfessionIcon(ownProfession()));
}

void showAttributes(Node& tips, const Vo_Zhuangbei_Class& equip) {
  constexpr int kRows = 5;  // values have the odd ones, their growths the even ones
  const auto row = [&tips](int number) { return tips.get<Node>(zarn::format("shuxing%02d", number)); };
  for (int number = 1; number <= kRows; ++number) row(number)->setVisible(false);
  int next = 1;
  for (const std::string name : kGrowingAttributes) {
    const double growth = value(equip.GetGrow(), name);
    // An attribute without growth is skipped and takes no row, so the next one moves up. Five rows
    // hold three attributes at most; a fourth finds next at 7 and is left out.
    if (growth <= 0 || next > kRows) continue;
    showAttribute(*row(next), name, zarn::format("%d", value(equip.base, name)));
    // The third attribute has its value in row 5 and no row left for its growth. The first two
    // fill rows 1 and 2, then 3 and 4.
    if (next < kRows) showAttribute(*row(next + 1), name + "_grow", zarn::format("%.1f", growth));
    next += 2;
  }
}

void showStone(Node& block, const std::optional<Vo_Fumoshi_Class>& stone) {
  // The numbers go on from the five rows that showAttributes fills in the same window.
  static constexpr const char* kRows[] = {"shuxing06", "shuxing07", "shuxing08", "shuxing09"};
  block.setVisible(stone.has_value());
  if (!stone) return;
  showName(*block.get<Label>("fmshi"), *stone);
  setDisplayFrame(*block.get<Sprite>("m_commonSprite2"), stone->GetSmallIconFileName());
  showStoneAttributes(block, &*stone, {.names = kRows, .exact = true});
}

// The map is ordered by position, and the rows are filled from the top: a single gem in position 2
// appears in baishi01, and baishi02 is hidden. A third gem would not be shown.
void showGems(Node& block, const std::map<int, Vo_Baoshi_Class>& holes) {
  block.setVisible(!holes.empty());
  auto hole = holes.begin();
  for (const char* name : {"baishi01", "baishi02"}) {
    const auto row = block.get<Node>(name);
    row->setVisible(hole != holes.end());
    if (hole == holes.end()) continue;
    const Vo_Baoshi_Class& gem = hole++->second;
    setDisplayFrame(*row->get<Sprite>("m_commonSprite2"), gem.GetIconFileName());
    row->get<Label>("baoshi")->setString(say(gem.row->name));
    showAttribute(*row->get<Node>("shuxing07"), gem.row->add.name, zarn::format("+%s", gem.row->add.amount));
  }
}

}  // namespace

void zhuangbei_tips::ShowTips(const Vo_Zhuangbei_Class& equip, const EquipTips& how) {
  // Everything below reads this copy, except the type, which asNew doesn't change.
  const Vo_Zhuangbei_Class shown = how.owned ? equip : asNew(equip);
  const Vo_Juese_Class& hero = how.hero ? *how.hero : roleModel->GetCurrentRole();
  const bool square = equip.row->type == TYPE_EQUIP_HELMET || equip.row->type == TYPE_EQUIP_ACCESSORIES;
  const Shape& shape = square ? kSquare : kTall;

  const auto tips = openTips(shape.layout, how.closeEquip);
  setDisplayFrame(*tips->get<Sprite>(shape.icon), shown.GetIconFileName());
  showName(*tips->get<Label>("biaoti"), shown);
  // An owned piece is rated for one hero and his awakening; a new one gets a power that takes no
  // hero into account.
  const double power = how.owned ? shown.GetPower(hero.id, hero.giant_evaluate) : shown.GetPower_null();
  tips->get<Label>("zhanli")->setString(zarn::format("%d", power));
  tips->get<Label>("diaoluo")->setString(say("(%s掉落)", say(shown.info().source)));
  showOwner(*tips, *tips->get<Label>(shape.owner), shown.row->profession);
  showAttributes(*tips, shown);
  showStone(*tips->get<Node>("fumoshi"), shown.enchstone);
  // An empty map hides the block. A piece that isn't owned lost its gems in asNew, so withGems
  // changes nothing for it.
  showGems(*tips->get<Node>(square ? "zhuangbei02.baoshi" : "zhuangbei01.baoshi"),
           how.withGems ? shown.holes : std::map<int, Vo_Baoshi_Class>());
}

void zhuangbei_stone_tips::ShowTips(const Vo_Fumoshi_Class& stone, std::function<void()> closeEquip) {
  static constexpr const char* kRows[] = {"shuxing01", "shuxing02", "shuxing03", "shuxing04"};
  const auto tips = openTips("zhuangbei_tips_stone", std::move(closeEquip));
  showName(*tips->get<Label>("biaoti"), stone);
  tips->get<Label>("zhanli")->setString(zarn::format("%d", stone.GetPower(roleModel->GetCurrentRole().id)));
  setDisplayFrame(*tips->get<Sprite>("fumoshi.m_commonSprite2"), stone.GetIconFileName());
  // The ratio must be a percentage already, as it is printed unscaled: 12.5 reads 12.50%.
  tips->get<Label>("shijian")->setString(say("附魔成功率%.2f%%", stone.GetRatio()));
  tips->get<Label>("diaoluo")->setString(Vo_Fumoshi_Class::GetSource());
  // Without `exact` the percentages are rounded down here, while the stone inside the tips of a
  // piece shows them in full.
  showStoneAttributes(*tips, &stone, {.names = kRows});
}
