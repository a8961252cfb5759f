/*
 * Lets the player pick one card from tabs by quality and gives its uid to the caller's function.
 * The constructor copies and sorts the model's cards; showTab filters that copy into `shown_` and
 * sets up the list, and a tap on a cell sets `chosen_`, which the two lower buttons act on. The
 * window also serves the tutorial: the getters at the end give it the tab, card and button to
 * point at, and taps are reported back to it.
 */
#include "modules/yongbing/shared/cardpicker.h"

#include <algorithm>

#include "modules/yongbing/shared/carditem.h"
#include "proxy/guide.h"
#include "proxy/resourceproxy.h"
#include "ui/textbutton.h"

namespace {

// From quality 1 on.
constexpr const char* kTabs[] = {"textbutton1", "textbutton4", "textbutton5", "textbutton6"};
constexpr int kQualities = std::size(kTabs);
constexpr const char *kConfirm = "textbutton2", *kDetails = "textbutton3";
constexpr Size kCell{136, 170};

}  // namespace

Weak<MercenaryPicker> MercenaryPicker::Show(const CardPick& pick) {
  resourceProxy->LoadResourceByModule("yongbing");
  return openWindow<MercenaryPicker>(ZORDER_MANOR, pick);
}

MercenaryPicker::MercenaryPicker(CardPick pick)
    : BaseWindow("yaosai", "fort_card_no_gray"), pick_(std::move(pick)) {
  // The cards are copied, so the set and order listed stay fixed while the window is open, though
  // each cell reads its details from the model.
  for (const auto& [uid, card] : mercenaryModel->GetMercenaryList()) {
    cards_.push_back(card);
    if (!card.is_material && card.status == CARD_FREE)
      bestFreeQuality_ = std::max(bestFreeQuality_, card.quality);
  }
  // Cards in use come first, then the strongest; for materials, the weakest.
  std::ranges::stable_sort(cards_, std::greater(), [this](const MercenaryCard& card) {
    // The order is descending, so negating the power puts weak cards first: 10 and 50 become -10
    // and -50, and 10 leads.
    return std::pair(card.status, picksMaterial() ? -card.power : card.power);
  });

  for (int quality = 1; quality <= kQualities; ++quality) {
    get<TextButton>(kTabs[quality - 1])->AddListener([this, quality] {
      showTab(quality);
      reportTab();
    });
  }
  get<TextButton>(kConfirm)->setString(say("确定"));
  get<TextButton>(kConfirm)->AddListener([this] { confirm(); });
  get<TextButton>(kDetails)->AddListener([this] { tellListener(pick_.infoFunc, chosen_); });
  // Calls showTab without reportTab, since only the player's own taps on a tab count for the
  // tutorial.
  showTab(1);
}

// Cards already in the star-up table are left out only while it has a main card. Material cards
// are listed only when a material is wanted.
bool MercenaryPicker::lists(const MercenaryCard& card) const {
  const CardChoice& table = mercenaryModel->GetUpgradeTable();
  const bool inSlot = table.mainCard != 0 && table.holds(card.id);
  return card.quality == quality_ && !inSlot && (picksMaterial() || !card.is_material);
}

void MercenaryPicker::showTab(int quality) {
  quality_ = quality;
  // A choice does not outlast its tab: both lower buttons stay disabled until a card of the new
  // tab is tapped.
  chosen_ = 0;
  target_ = {};
  for (int tab = 1; tab <= kQualities; ++tab) get<TextButton>(kTabs[tab - 1])->setSelected(tab == quality);
  for (const char* button : {kConfirm, kDetails}) get<TextButton>(button)->setEnabled(false);

  shown_.clear();
  std::ranges::copy_if(cards_, std::back_inserter(shown_), [this](const auto& card) { return lists(card); });
  get<Label>("kong")->setVisible(shown_.empty());
  list_->AddCell({.total = static_cast<int>(shown_.size()),
                  .size = kCell,
                  .make = [](const auto&) { return MercenaryItem::Create(); },
                  .update = [this](Node& item, int index, auto&) { fill(item, shown_[index]); },
                  .tap = [this](Node& item, int index, auto&) { choose(item, shown_[index].id); },
                  .direction = ScrollView::Direction::horizontal});
}

void MercenaryPicker::reportTab() {
  // Stores the new state and yields the previous one. Say the tutorial has pointed at tab 3: a tap
  // on it reports a click, a tap on tab 1 after that sends the tutorial back one node, and a
  // further tap on tab 2 sends nothing.
  const bool wasOnPointedTab = std::exchange(onPointedTab_, tabPointedAt_ && quality_ == bestFreeQuality_);
  if (onPointedTab_) {
    reportGuide(GEvent::GEVENT_CLICK, {"OP_GEVENT_DEFENSE_BEAST_TAB_BTN"});
  } else if (wasOnPointedTab) {
    notify(GEvent::GEVENT_GO_TO_LAST_NODE);
  }
}

void MercenaryPicker::fill(Node& item, const MercenaryCard& card) {
  auto& widget = static_cast<MercenaryItem&>(item);
  widget.Update(card.id);
  if (pick_.forRaid) widget.ShowRaidFee(card.id, card.id == pick_.paid);
  // After Update, which clears the selection.
  widget.SetSelected(card.id == chosen_);

  // The first free card that is filled stays the target until its cell is reused.
  if (target_.lock().get() == &item) target_ = {};
  if (!target_ && quality_ == bestFreeQuality_ && card.status == CARD_FREE) target_ = item.shared_from_this();
}

void MercenaryPicker::choose(Node& item, int uid) {
  chosen_ = uid;
  // Lets the cells be filled again, so that the mark moves from the card chosen before to this
  // one.
  list_->DoUpdate();
  item.runAction(action::sequence({action::scaleTo(0.1, 0.95F), action::scaleTo(0.1, 1)}));

  const MercenaryCard* card = mercenaryModel->GetMercenaryDataById(uid);
  get<TextButton>(kDetails)->setEnabled(card != nullptr);
  // A card in use can't be taken as a material, though its details can be viewed. For other
  // purposes it can be confirmed, busy or not.
  get<TextButton>(kConfirm)->setEnabled(card && (!picksMaterial() || card->status == CARD_FREE));
  reportGuide(GEvent::GEVENT_CLICK, {"OP_GEVENT_DEFENSE_BEAST_CARD"});
}

void MercenaryPicker::confirm() {
  // The picker is already hidden when the caller's function runs.
  Hide();
  tellListener(pick_.deployFunc, chosen_);
}

std::optional<GuideComponentInfo> MercenaryPicker::GetBeastHighestTab() {
  // A quality without a tab gives the tutorial nothing to point at and leaves the flag unset, so
  // reportTab stays silent. Qualities 1 to 4 are kTabs[0] to kTabs[3].
  if (bestFreeQuality_ < 1 || bestFreeQuality_ > kQualities) return {};
  tabPointedAt_ = true;
  return get_guide_component_info(get<TextButton>(kTabs[bestFreeQuality_ - 1]), true);
}

// Depends on `target_`, which `fill` sets, so it has a card to give only after the tab with the
// best free quality has filled a free one.
std::optional<GuideComponentInfo> MercenaryPicker::GetBeastHighestTabCard() const {
  return get_guide_component_info(target_, true);
}

std::optional<GuideComponentInfo> MercenaryPicker::GetBeastDispatchBtn() const {
  // Before a card is chosen there is nothing to confirm.
  if (chosen_ == 0) return {};
  return get_guide_component_info(get<TextButton>(kConfirm), true);
}
