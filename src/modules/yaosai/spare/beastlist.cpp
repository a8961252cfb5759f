/*
 * Shows beast cards in a scrolling row, one quality at a time, in three forms that differ in
 * layout, tabs and filter. The constructor gathers the cards once; showTab() then copies the
 * matching ones to shown_, and the table's callbacks index into that copy. A tap stores the card's
 * uid in selectId_, which the picking forms hand to the caller's functions, while the library
 * opens a large card at once.
 */
#include "modules/yaosai/spare/beastlist.h"

#include <algorithm>

#include "modules/yaosai/shared/spare/beastcard.h"
#include "proxy/uimanager.h"
#include "util/iconmanager.h"
#include "util/pictures.h"

namespace {

using Form = BeastListWindow::Form;

constexpr Size kCell{136, 170};
// These names hold for the two picking layouts; in the library's, the same button names are tabs.
constexpr const char *kConfirm = "textbutton2", *kDetails = "textbutton3", *kEmptyNote = "kong";

struct Look {
  const char* layout;
  std::array<const char*, 5> tabs;  // by quality; null for none
};
// In the order of the forms.
constexpr Look kLooks[] = {
    {"fort_card_no_gray", {nullptr, "textbutton1", "textbutton4", "textbutton5", "textbutton6"}},
    {"fort_card", {"textbutton1", "textbutton4", "textbutton5", "textbutton6", "textbutton7"}},
    {"fort_tujian", {"textbutton1", "textbutton2", "textbutton3", "textbutton4", "textbutton5"}}};

// The form's number is the index, so a new form needs its look at the same place in kLooks.
const Look& lookOf(Form form) { return kLooks[static_cast<int>(form)]; }

}  // namespace

BeastListWindow::BeastListWindow(Form form, Pick pick)
    : BaseWindow("yaosai", lookOf(form).layout), form_(form), pick_(std::move(pick)) {
  if (form == Form::library) {
    // A kind has no uid of its own, so its id serves as both, and selection works as for owned
    // cards.
    for (const data::BeastRow& kind : data::defense_beast_base_info()) cards_.push_back({kind.id, kind.id});
  } else {
    for (const auto& [uid, card] : defenceModel->getUserGuardCardTable()) cards_.push_back(card);
    get<TextButton>(kConfirm)->setString(say("确定"));
    get<TextButton>(kConfirm)->AddListener([this] {
      CloseFrame();
      pick_.deployFunc(selectId_);
    });
    get<TextButton>(kDetails)->AddListener([this] { pick_.infoFunc(selectId_); });
  }
  get<Label>(kEmptyNote)->setString(say("暂时没有该品质卡牌"));
  const auto& tabs = lookOf(form).tabs;
  for (int quality = 0; quality < std::ssize(tabs); ++quality) {
    // The index is the quality the tab stands for; the main card's form has none for quality 0.
    if (tabs[quality]) get<TextButton>(tabs[quality])->AddListener([this, quality] { showTab(quality); });
  }
  // Opens on the lowest quality that has a tab: 1 for the main card, 0 for the others.
  showTab(tabs[0] ? 0 : 1);
}

// Cards already in the upgrade table are left out, so none can be used twice. The deployed guard
// may be upgraded but not used up.
bool BeastListWindow::lists(const BeastCard& card) const {
  if (form_ == Form::library) return true;
  if (form_ == Form::material && card.uid == defenceModel->getUserDeployGuard()) return false;
  return !defenceModel->getUpgradeCardTable().holds(card.uid);
}

void BeastListWindow::showTab(int quality) {
  const auto& tabs = lookOf(form_).tabs;
  for (const char* tab : tabs) {
    if (tab) get<TextButton>(tab)->setSelected(tab == tabs[quality]);
  }
  // A selection from the old tab would otherwise stay confirmable while out of sight.
  selectId_ = 0;
  enableButtons();
  // Must be refilled before AddCell, whose total and callbacks rely on it.
  shown_.clear();
  std::ranges::copy_if(cards_, std::back_inserter(shown_),
                       [&](const BeastCard& card) { return card.row().quality == quality && lists(card); });
  find(kEmptyNote)->setVisible(shown_.empty());
  table_->AddCell({.total = static_cast<int>(shown_.size()),
                   .size = kCell,
                   .make = [](const auto&) { return uiManager->CreatePane("yaosai", "fort_card_2"); },
                   .update = [this](Node& item, int index, auto&) { fill(item, shown_[index]); },
                   .tap = [this](Node& item, int index, auto&) { selectCard(item, shown_[index]); },
                   .direction = ScrollView::Direction::horizontal});
}

// Runs again on each update of a cell, so it sets every part, also those that another card left
// different.
void BeastListWindow::fill(Node& item, const BeastCard& card) const {
  const auto ground = item.get<PushButton>("pushbutton1");
  ground->SetTextureNormal(IconManager::GetCardSmallBgViaQuality(card.row().quality));
  ground->setSelected(card.uid == selectId_);
  setDisplayFrame(*item.get<Sprite>("m_commonSprite0"), IconManager::GetCardBigIcon(card.id));
  item.get<Label>("strokelabel1")->setString(form_ == Form::library ? "" : zarn::format("Lv.%d", card.level));
  item.get<Label>("strokelabel2")->setString(say(card.row().name));
  // Marks the deployed guard. The material form does not list it, and the library has no owned
  // cards.
  item.find("m_commonSprite1")
      ->setVisible(form_ == Form::mainCard && card.uid == defenceModel->getUserDeployGuard());
}

void BeastListWindow::selectCard(Node& item, const BeastCard& card) {
  selectId_ = card.uid;
  // Redraws the cells through fill(), which moves the mark from the old selection to the new.
  table_->DoUpdate();
  enableButtons();
  item.runAction(action::sequence({action::scaleTo(0.1, 0.95F), action::scaleTo(0.1, 1)}));
  if (form_ == Form::library)
    showBeastCard(card.row().quality == 0 ? Class_Card_Gray(card.id) : Class_Card_Normal(card.id));
}

void BeastListWindow::enableButtons() {
  // Without this, the two names would disable tabs of the library.
  if (form_ == Form::library) return;
  for (const char* button : {kConfirm, kDetails}) get<TextButton>(button)->setEnabled(selectId_ != 0);
}
