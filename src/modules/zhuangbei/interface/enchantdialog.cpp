/*
 * Shows the stone on a piece beside the one offered, with the change in power, the chance of
 * success and the price of certainty. Both buttons end in enchant, which closes the window and
 * hands the choice to the callback given at construction. The certain way first passes a check of
 * the player's diamonds and a second confirmation. The dialog sends no enchanting request itself;
 * that is left to the callback.
 */
#include "modules/zhuangbei/interface/enchantdialog.h"

#include "modules/juese/juese_m.h"
#include "modules/shangdian/events.h"
#include "modules/shangdian/shared/costgold.h"
#include "modules/zhuangbei/shared/itemlooks.h"
#include "ui/textbutton.h"
#include "util/pictures.h"
#include "util/qualitymgr.h"

// A piece without a stone counts as 0, so its first stone shows its whole power as gain. A stone
// of 300 over one of 350 gives -50.
int powerChange(const Vo_Zhuangbei_Class& piece, const Vo_Fumoshi_Class& stone) {
  return equipModel->GetPower(stone) - (piece.enchstone ? equipModel->GetPower(*piece.enchstone) : 0);
}

// A null stone is a valid input: the attribute rows are hidden by showStoneAttributes, the name
// and the pictures here, and the return keeps the null from being read.
static void showStone(Node& panel, const char* icon, const Vo_Fumoshi_Class* stone) {
  static constexpr const char* kRows[] = {"shuxing01", "shuxing02", "shuxing03", "shuxing04"};
  showStoneAttributes(panel, stone, {.names = kRows});
  for (const char* name : {"mingzi", "m_commonSprite2", icon}) panel.get<Node>(name)->setVisible(stone);
  if (!stone) return;
  showName(*panel.get<Label>("mingzi"), *stone);
  setDisplayFrame(*panel.get<Sprite>(icon), stone->GetIconFileName());
}

EnchantDialog::EnchantDialog(const Vo_Zhuangbei_Class& piece, const Vo_Fumoshi_Class& stone, Confirm confirm)
    : BaseWindow("zhuangbei", "manor_blacksmith_fumo"), cost_(stone.GetCost()), confirm_(std::move(confirm)) {
  SetTitleText(zarn::format("Lv%d%s", piece.level, piece.GetNameByQuality()));
  SetTitleColor(qualitymgr::prefixToColor(piece.prefix));
  showStone(*get<Node>("fumohou01"), "m_commonSprite3", piece.enchstone ? &*piece.enchstone : nullptr);
  showStone(*get<Node>("fumohou02"), "m_commonSprite4", &stone);
  get<Node>("shuoming02")->setVisible(!piece.enchstone);
  showChange(*get<Label>("zhanli02"), *get<Label>("zhanli"), powerChange(piece, stone));
  get<Label>("baifengbi")->setString(zarn::format("%d%%", stone.GetRatio()));
  get<TextButton>("anniu01")->AddListener([this] { enchant(EquipService::byChance); });
  get<TextButton>("anniu02")->AddRes(cost_, SPEND_GOLD);
  get<TextButton>("anniu02")->AddListener([this] { askForDiamonds(); });
}

void EnchantDialog::enchant(EquipService::Enchanting how) {
  ToClose();
  confirm_(how);
}

// When the diamonds fall short, the shop opens instead and the callback is not called.
void EnchantDialog::askForDiamonds() {
  if (!roleModel->IsEnoughResource(DLL_GOLD, cost_)) {
    ToClose();
    return notify(Event::EVENT_SHOP_SHOW, {.item = "recharge"});
  }
  // The confirmation is a window of its own, so its callback is tied to the life of this one,
  // whose members enchant uses.
  costgold::Show({.title = say("确定?"),
                  .content = say("你确认100%附魔吗?"),
                  .cost = cost_,
                  .btnText = say("附魔"),
                  .func = whileAlive(this, [this] { enchant(EquipService::forCertain); })});
}
