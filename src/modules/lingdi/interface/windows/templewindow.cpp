/*
 * Shows the first spirits of the table on fixed cards and unlocks them through the server. Each
 * refresh fills the cards anew from the model and from unlocked_. A successful reply adds to that
 * set and refreshes, so the button goes away without waiting for the push.
 */
#include "modules/lingdi/interface/windows/templewindow.h"

#include "config/color.h"
#include "config/sounds.h"
#include "data/spirit.h"
#include "modules/lingdi/interface/windows/pieces.h"
#include "modules/lingdi/lingdi_s.h"
#include "modules/lingdi/starups.h"
#include "proxy/callserver.h"
#include "proxy/uimanager.h"
#include "util/pictures.h"
#include "util/sound.h"

static constexpr int kCards = 4;
static constexpr int kUnlockStar = 0;  // unlocking is priced like a star

static StarUpItem spiritItem(int spirit) { return {StarUpItem::Kind::spirit, spirit}; }

TempleWindow::TempleWindow() : ManorWindow("lingdi", "manor_temple") {
  SetTitleVis(true);
  TempleWindow::refreshOnce();
}

void TempleWindow::refreshOnce() {
  for (int number = 1; number <= kCards; ++number) {
    const auto card = get<Node>(zarn::format("jingling%d", number));
    // nth is asked with numbers from 1, like the card names. A card without a row is hidden.
    const data::SpiritRow* row = data::nth(data::spirit_base().rows(), number);
    card->setVisible(row != nullptr);
    if (row) showCard(*card, row->id);
  }
}

void TempleWindow::showCard(const Node& card, int spirit) {
  const StarUpItem item = spiritItem(spirit);
  const bool locked = manorModel->getElvesLevel() < item.unlockLevel();
  setSpriteFrame(*card.get<Sprite>("jingling01"), item.GetIcon());
  card.get<Label>("mingzi")->setString(item.GetName());
  card.get<Label>("xingxing")->setString(std::to_string(item.star()));
  card.get<Label>("shuzhi")->setString(
      zarn::format("%s%s", data::spirit_base().find(spirit)->attack_rate, say("次/秒")));
  card.get<Label>("shuoming01")->setString(item.effectText(item.star()));
  // Being locked by level comes first, then ownership; a spirit that can be unlocked but is not
  // owned shows no text.
  card.get<Label>("shuoming02")
      ->setString(locked           ? item.GetUnlockDest()
                  : item.isOwned() ? say("已解锁")
                                   : "");
  if (locked) {
    for (const char* element : {"jingling01", "m_image1", "m_image3", "m_image4"})
      card.get<Node>(element)->setGray(true);
    for (const char* element : {"mingzi", "shuoming01"})
      card.get<Node>(element)->setColor(config_color_grey2);
    for (const char* element : {"mingzi2", "shuzhi"}) card.get<Node>(element)->setColor(config_color_grey1);
  }

  const StarUpCost cost = item.cost(kUnlockStar);
  const auto button = card.get<TextButton>("jiesuo");
  // Three things hide the button: a temple level that is too low, a spirit already owned, and a
  // reply that has reported the unlocking.
  button->setVisible(!locked && !item.isOwned() && !unlocked_.contains(spirit));
  // Cards are filled again at each refresh and setPropPrice adds a price, so the former one has to
  // go first.
  button->DelRes();
  setPropPrice(*button, cost.prop, cost.amount);
  button->AddListener([this, spirit] { unlock(spirit); });
}

void TempleWindow::unlock(int spirit) {
  const StarUpCost cost = spiritItem(spirit).cost(kUnlockStar);
  // A shortage ends here with a report, and no order is sent.
  if (!cost.isAffordable()) return reportShortage(cost.currency, cost.amount, cost.prop);
  const auto tell = [](int status) {
    isWithoutReply(status) ? toastFailure(status) : uiManager->CreateAlert({say("解锁失败")});
  };
  // Captures the spirit only and uses nothing of the window.
  const auto missed = [spirit](const auto&) {
    uiManager->CreateMsg({.text = spiritItem(spirit).GetName() + say("已解锁"), .sound = SOUND_ADVANCE});
  };
  const auto done = [this, spirit](const auto&) {
    sound->playEffect(SOUND_ADVANCE);
    // Must come before the refresh, or the button would be drawn again while the model does not
    // have the spirit yet.
    unlocked_.insert(spirit);
    refreshOnce();
  };
  callServer<pb::manor::OnSpiritUnlock>(this, {.send = [spirit] { manorService->SpiritUnlock(spirit); },
                                               .done = done,
                                               .tell = tell,
                                               .missed = missed});
}
