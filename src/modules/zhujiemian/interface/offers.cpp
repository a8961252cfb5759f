/*
 * Builds the dialogs that sell energy, or the missing part of a resource, for diamonds. Both fill
 * their texts from the offer and leave the button to `sell`, which adds the price and the listener
 * that closes the dialog and then buys.
 */
#include "modules/zhujiemian/interface/offers.h"

#include <cmath>

#include "formula/wholepart.h"
#include "ui/resourcecount.h"
#include "ui/textbutton.h"
#include "ui/windowparts.h"
#include "util/iconmanager.h"
#include "util/pictures.h"

// Whatever is not silver, jewel or essence gets the name of military exploit, so a new kind needs
// a line of its own.
std::string nameOfResource(Spend kind) {
  if (kind == SPEND_SILVER) return say("金币");
  if (kind == SPEND_JEWEL) return say("圣石");
  return kind == SPEND_ELMENT ? say("精华") : say("军功");
}

static void sell(LiteFrame& dialog, TextButton& button, int cost, const std::function<void()>& buy) {
  restUnderTaps(button);  // the offer comes with a reply
  button.AddRes(cost, SPEND_GOLD);
  // `buy` is copied, since the offer may be gone by the time of the tap. The dialog can be held by
  // reference because the button is part of it.
  button.AddListener([&dialog, buy] {
    // Closing comes first, so a `cancel` runs before `buy` and must not undo what `buy` relies on.
    dialog.ToClose();
    buy();
  });
}

EnergyDialog::EnergyDialog(const EnergyOffer& offer) : BaseWindow("zhujiemian", "manor_common_12") {
  get<Label>("biaoti")->setString(say("你需要更多的%s", say("体力")));
  get<Label>("cishu")->setString(std::to_string(offer.timesLeft));
  const auto amount = get<ResourceCount>("tili");
  amount->setString(offer.amount);
  amount->SetIconVis(false);
  amount->AddWord(say("体力"));
  sell(*this, *get<TextButton>("anniu"), offer.cost, offer.buy);
}

ResourceDialog::ResourceDialog(const ResourceOffer& offer) : BaseWindow("lingdi", "manor_common_7") {
  get<Label>("strokelabel1")->setString(say("你需要更多的%s", nameOfResource(offer.kind)));
  get<Label>("strokelabel2")->setString(say("要购买所缺的"));
  get<Label>("subpane1.labelatlas1")->setString(std::to_string(offer.amount));
  // Military exploit has its picture named here; the other kinds get theirs from IconManager.
  setDisplayFrame(*get<Sprite>("subpane1.m_commonSprite0"),
                  offer.kind == SPEND_MILTARY ? "ui_jungong.png" : IconManager::GetReourceIcon(offer.kind));
  get<Label>("strokelabel3")->setString(say("吗"));
  const auto button = get<TextButton>("textbutton1");
  button->setString(say("购买"));
  // A fraction counts as a whole diamond: 2.1 is shown as 3, while 2.0 stays 2.
  sell(*this, *button, wholePart(std::ceil(offer.cost)), offer.buy);
  if (offer.cancel) AddListenerCLose(offer.cancel);
}
