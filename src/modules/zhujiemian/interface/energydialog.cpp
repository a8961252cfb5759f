/*
 * Fills the window that offers energy for diamonds, and on a tap closes it before calling the
 * offer's `buy`.
 */
#include "modules/zhujiemian/interface/energydialog.h"

#include "ui/resourcecount.h"
#include "ui/textbutton.h"

EnergyDialog::EnergyDialog(const EnergyOffer& offer) : BaseWindow("zhujiemian", "manor_common_12") {
  get<Label>("biaoti")->setString(say("你需要更多的%s", say("体力")));
  get<Label>("cishu")->setString(std::to_string(offer.timesLeft));
  const auto amount = get<ResourceCount>("tili");
  amount->setString(offer.amount);
  amount->SetIconVis(false);
  amount->AddWord(say("体力"));

  const auto button = get<TextButton>("anniu");
  button->AddRes(offer.cost, SPEND_GOLD);
  // `buy` is copied, because the offer is a reference that need not outlive the constructor.
  button->AddListener([this, buy = offer.buy] {
    ToClose();
    buy();
  });
}
