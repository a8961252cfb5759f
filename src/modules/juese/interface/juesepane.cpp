/*
 * Draws one hero from a copy taken when the window opens: caption, pictures, five equipment cells
 * and the arena badge. The constructor does this once, and the button handlers read the same hero_
 * later, so a tip agrees with what is drawn even if the hero has changed since. Ways to other
 * screens are not drawn here but come in through offer().
 */
#include "modules/juese/interface/juesepane.h"

#include "config/kinds.h"
#include "config/zorder.h"
#include "modules/jingjichang/shared/badge.h"
#include "modules/juese/interface/attributewindow.h"
#include "modules/juese/interface/emptyslot.h"
#include "modules/juese/interface/juese_badge_tips.h"
#include "modules/zhuangbei/shared/itemlooks.h"
#include "modules/zhuangbei/shared/zhuangbei_tips.h"
#include "ui/textbutton.h"
#include "util/iconmanager.h"
#include "util/pictures.h"

namespace {

// The two layouts name the same parts differently, such as gem1 and gem01, so each slot carries
// the names of its own cell.
struct CellKind {
  const char* button;
  EquipCellNames names;
};
constexpr CellKind kShort{"xinxi1", {"m_image1", "pinjiekuang01", "gem1", "gem2", "m_image5"}};
constexpr CellKind kTall{"xinxi", {"m_image1", "pinjiekuang01", "gem01", "gem02", "enchant"}};

constexpr struct Slot {
  int type;
  const char* cell;
  CellKind kind;
} kSlots[] = {
    {TYPE_EQUIP_HELMET, "zhuangbei01", kShort}, {TYPE_EQUIP_ACCESSORIES, "zhuangbei02", kTall},
    {TYPE_EQUIP_CLOTH, "zhuangbei03", kShort},  {TYPE_EQUIP_WEAPON, "zhuangbei04", kTall},
    {TYPE_EQUIP_SHOES, "zhuangbei05", kTall},
};

// The cell's own named parts go as well, so the cell cannot be filled with equipment afterwards.
void showEmpty(Node& cell, int type) {
  cell.removeAllChildren();
  const auto placeholder = emptySlot(type);
  placeholder->removeAllChildren();  // the plate for a level
  placeholder->setPosition(cell.getContentSize().width / 2, cell.getContentSize().height / 2);
  cell.addChild(placeholder);
}

}  // namespace

CharacterScreen::CharacterScreen(Vo_Juese_Class hero)
    : BaseWindow("juese", "role_role"), hero_(std::move(hero)) {
  SetTitleVis(true);
  showHeroCaption(*this, hero_);
  setDisplayFrame(*get<Sprite>("juese.m_commonSprite0"), IconManager::GetHeroHalfImg(hero_.GetIcon()));
  // The last digit of the id picks the picture: an id ending in 2 gives ui_login_shuxing02.png.
  setDisplayFrame(*get<Sprite>("zhiye"), zarn::format("ui_login_shuxing0%s.png", hero_.id % 10));
  get<Button>("touxiang")->AddListener([this] { ShowMsg(); });
  showEquipment();

  const ArenaBadge* badge = arenaBadge(hero_.badge_id);
  get<Node>("huizhang")->setVisible(badge != nullptr);
  // Whatever is added below this line is skipped for a hero without a badge.
  if (!badge) return;
  get<Button>("huizhang")->SetPicture(badge->icon);
  get<Button>("huizhang")->AddListener([this] { juese_badge_tips::ShowTips(hero_.badge_id); });
}

void CharacterScreen::offer(const char* button, bool isOpen, std::function<void()> action) {
  get<Node>(button)->setVisible(true);
  get<TextButton>(button)->setEnabled(isOpen);
  get<TextButton>(button)->AddListener(std::move(action));
}

void CharacterScreen::Dismiss() {
  if (attributes_) attributes_->CloseFrame();
  CloseFrame();
}

void CharacterScreen::showEquipment() {
  for (const Slot& slot : kSlots) {
    const auto cell = get<Node>(slot.cell);
    if (!hero_.equips.contains(slot.type)) {
      showEmpty(*cell, slot.type);
      continue;
    }
    showEquipCell(*cell, hero_.equips.at(slot.type), slot.kind.names);
    // The type is copied into the handler and looked up again on a press. at() finds it then too,
    // because hero_ is const.
    cell->get<Button>(slot.kind.button)->setHandler([this, type = slot.type](int) {
      zhuangbei_tips::ShowTips(hero_.equips.at(type), {.owned = true, .withGems = true, .hero = &hero_});
    });
  }
}

void CharacterScreen::ShowMsg() {
  constexpr double kPress = 0.1;  // seconds, down and up again
  get<Node>("juese.m_commonSprite0")
      ->runAction(action::sequence({action::scaleTo(kPress, 0.8F), action::scaleTo(kPress, 1)}));
  // A press while the attribute window is still open only repeats the bounce.
  if (!attributes_) attributes_ = openWindow<AttributeWindow>(ZORDER_MANOR, hero_);
}
