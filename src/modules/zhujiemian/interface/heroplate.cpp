/*
 * Shows the current role on the plate and lays the activity buttons over it. The constructor
 * builds their row and at once asks the server what is on offer; refresh writes the role's values
 * into pictures, labels and bars, and then lets the row update its own buttons.
 */
#include "modules/zhujiemian/interface/heroplate.h"

#include <algorithm>

#include "formula/share.h"
#include "modules/juese/juese_m.h"
#include "modules/zhujiemian/btn_callback.h"
#include "modules/zhujiemian/interface/btn_container.h"
#include "ui/loadingbar.h"
#include "util/pictures.h"

HeroPlate::HeroPlate() : BaseCustomPane("zhujiemian", "main_role") {
  const auto row = std::make_shared<ModuleRow>(*this, HandleModuleBtnClick);
  addChild(row);
  // The plate's list of children keeps the row alive; modules() relies on it staying there.
  row_ = row;
  GetBtnStatus(*row);
}

void HeroPlate::refresh() {
  const Vo_Juese_Class& hero = roleModel->GetCurrentRole();
  // The number picks the picture: VIP 3 needs a frame named ui_main_up_vip3.png.
  setDisplayFrame(*get<Sprite>("touxiang"), zarn::format("ui_main_up_head_%d.png", hero.id));
  setDisplayFrame(*get<Sprite>("vipziti"), zarn::format("ui_main_up_vip%d.png", hero.vip));
  get<Label>("mingzi")->setString(hero.nick);
  get<Label>("jishu")->setString(std::to_string(hero.level));
  get<Label>("tili")->setString(zarn::format("%d/%d", hero.energy, hero.max_energy));
  get<LoadingBar>("tili01")->SetPercentage(shareOf(hero.energy, hero.max_energy));
  get<LoadingBar>("jingyan")->SetPercentage(shareOf(hero.exp, hero.GetMaxExp()));
  row_->refresh();
}
