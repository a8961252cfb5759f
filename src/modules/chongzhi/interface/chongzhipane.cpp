/*
 * Shows the player's VIP progress above a table of products. The product list is fetched once at
 * construction and both cell callbacks index into it, so a row means the same product in fill()
 * and in buy(). Taps leave the window only as events, and updatePane() redraws both parts from the
 * models.
 */
#include "modules/chongzhi/interface/chongzhipane.h"

#include "modules/chongzhi/chongzhi_m.h"
#include "modules/chongzhi/events.h"
#include "modules/juese/juese_m.h"
#include "modules/vip/vip_m.h"
#include "proxy/uimanager.h"
#include "util/descmanager.h"
#include "util/pictures.h"

static constexpr const char* kMonthCardTitle = "ui_kfhuodong_chongzhi_text01.png";

RechargeWindow::RechargeWindow()
    : BaseWindow("chongzhi", "activity_chongzhi"), products_(RechargeModel::products()) {
  SetTitleVis(true);
  showVip();
  get<TextButton>("bt01")->AddListener([this] {
    Dispatch(Event::EVENT_RECHARGE_OP_CLICK_VIPBTN);
    ToClose();
  });
  get<CustomTableView>("liebiao")->AddCell(
      {.total = static_cast<int>(products_.size()),
       .update = [this](Node& cell, int index, auto&) { fill(cell, index); },
       .tap = [this](Node& cell, int index, auto&) { buy(cell, index); }});
}

void RechargeWindow::updatePane() {
  showVip();
  get<CustomTableView>("liebiao")->DoUpdate();
}

void RechargeWindow::showVip() {
  const int level = roleModel->GetCurrentRole().vip;
  setDisplayFrame(*get<Sprite>("dengji"), zarn::format("ui_vip_vip%d.png", level));
  setDisplayFrame(*get<Sprite>("viptext01"), zarn::format("ui_vip_vip_b%d.png", level));
  get<LoadingBar>("vip")->SetPercentage(VipModel::progress());
  for (const char* name : {"wenzi02", "zuanshi", "wenzi03", "viptext02"})
    get<Node>(name)->setVisible(!VipModel::isHighest());
  // At the highest level there is no next one to show, so the four nodes about it stay hidden and
  // level + 1 is never used.
  if (VipModel::isHighest()) return;
  setDisplayFrame(*get<Sprite>("viptext02"), zarn::format("ui_vip_vip_b%d.png", level + 1));
  get<ResourceCount>("zuanshi")->setString(VipModel::missingGrowth());

  // Measured after setString(), because the width depends on the digits. Positions are centres:
  // with the number ending at 200 and a word 60 wide, the word is centred at 234, and x moves on
  // to 264 for the next one.
  float x = get<Node>("zuanshi")->getBoundingBox().right();  // the words follow the number
  for (const char* name : {"wenzi03", "viptext02"}) {
    const auto word = get<Node>(name);
    const float width = word->getBoundingBox().width;
    word->setPosition(x + 4 + width / 2, word->getPosition().y);
    x += 4 + width;
  }
}

void RechargeWindow::fill(Node& cell, int index) const {
  const data::RechargeRow& product = *products_[index];
  const data::MonthCardRow* card = data::month_card().find(product.card_id);
  const auto& status = rechargeModel->GetStatusList();
  // The list may be empty or shorter than the table while the server has not told of it. A missing
  // entry counts as not bought, so the text for a first purchase is shown.
  const bool bought = index < std::ssize(status) && status[index];
  cell.setName(zarn::format("product%s", product.id));
  setSpriteFrame(*cell.get<Sprite>("icon01"), card ? card->title_icon : product.icon);
  setDisplayFrame(*cell.get<Sprite>("text01"), card ? kMonthCardTitle : product.title);
  cell.get<Label>("jiage")->setString(std::to_string(product.money) + get_currency_string());
  // A month card shows its own text whether it was bought or not; only other products switch
  // between the two descriptions.
  const std::string& text = card ? card->desc : bought ? product.desc : product.first_desc;
  cell.get<Label>("miaoshu")->setString(text.empty() ? text : say(text));
}

void RechargeWindow::buy(Node& cell, int index) {
  const auto face = cell.get<Node>("face");
  // A second tap during the bounce starts it afresh, so two scalings never compete; the sequence
  // ends at the normal size.
  face->stopAllActions();
  face->runAction(
      action::sequence({action::scaleTo(0.08, 0.9F), action::wait(0.1), action::scaleTo(0.05, 1)}));
  Dispatch(Event::EVENT_RECHARGE_OP_CLICK_ITEM, products_[index]->id);
}
