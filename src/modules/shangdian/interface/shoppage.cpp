/*
 * Equips shop pages with the player's holdings, a back button that closes before it reports, and a
 * redraw every second.
 */
#include "modules/shangdian/interface/shoppage.h"

#include "ui/button.h"

ShopPage::ShopPage(const std::string& layout) : BaseWindow("shangdian", layout) {
  AddResource();
  get<Button>("fanhui")->AddListener([this] {
    CloseFrame();
    if (onBack) onBack();
  });
}

void ShopPage::redrawEverySecond() {
  runAction(action::forever(action::sequence({action::wait(1), action::call([this] { redraw(); })})));
}
