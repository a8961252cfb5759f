/*
 * Builds two lists of cards. The handbook makes one item for each kind, once, in its constructor.
 * The owned list keeps only uids and counts in `entries_`, and its cells look the card up in the
 * model when they are filled, so Refresh has to run again after cards come or go.
 */
#include "modules/yongbing/shared/cardlists.h"

#include <algorithm>

#include "config/color.h"
#include "config/sounds.h"
#include "modules/gongyong/shared/qualitypage.h"
#include "modules/yongbing/shared/cardinfo.h"
#include "modules/yongbing/shared/carditem.h"
#include "proxy/resourceproxy.h"
#include "util/sound.h"
#include "util/windoworder.h"

static constexpr Size kCell{120, 176};
static constexpr int kBestQuality = 4;

MercenaryHandbook::MercenaryHandbook(Size view) : ScrollView(view, Direction::vertical) {
  resourceProxy->LoadResourceByModule("yongbing");
  std::vector<MercenaryCard> kinds = MercenaryModel::GetLibraryData();
  std::erase_if(kinds, [](const auto& kind) { return kind.is_material; });
  // The same power that ShowKind prints, so the order agrees with the numbers on the cards.
  const auto shownPower = [](const auto& kind) { return Vo_YongbingXin_Class(kind.mercenary_id).power; };
  // Sorts by power alone; the quality goes along with each card for showByQuality to group by.
  std::ranges::stable_sort(kinds, std::greater(), shownPower);
  std::vector<QualityCard> cards;
  for (const MercenaryCard& kind : kinds) cards.push_back({kind.quality, newCard(kind.mercenary_id)});
  showByQuality(*this, kCell, cards);
}

std::shared_ptr<MenuItem> MercenaryHandbook::newCard(int kind) {
  const auto item = MercenaryItem::Create(MercenaryItem::Form::library);
  item->ShowKind(kind);
  return MenuItem::create(item, item, item, [this, kind](int) {
    sound->playEffect(SOUND_FUNCTION_CLICK);
    showCardKind(kind, orderAbove(*this, ZORDER_MANOR));
  });
}

OwnedCardList::OwnedCardList(Size view) : CustomTableView(view, kCell) {
  resourceProxy->LoadResourceByModule("yongbing");
  const auto note = Label::create(say("还没有佣兵，去酒馆招募吧"), {.size = 20, .color = config_color_grey1});
  note->setPosition(view.width / 2, view.height / 2);
  addChild(note);
  emptyNote_ = note;
  // Last, because Refresh already uses the note to tell whether the list is empty.
  Refresh();
}

void OwnedCardList::Refresh() {
  // These pointers into the model's list are used only during this call; the entries keep uids
  // instead.
  std::vector<const MercenaryCard*> cards;
  for (const auto& [uid, card] : mercenaryModel->GetMercenaryList())
    if (card.quality >= 1 && card.quality <= kBestQuality) cards.push_back(&card);
  // Pairs compare quality first: quality 4 with power 100 comes before quality 3 with power 900.
  std::ranges::stable_sort(cards, std::greater(),
                           [](const auto* card) { return std::pair(card->quality, card->power); });

  entries_.clear();
  std::map<int, std::size_t> stacks;  // the entry of each kind of material
  for (const MercenaryCard* card : cards) {
    // An ordinary card always gets an entry. For a material, emplace succeeds only for the first
    // card of its kind and notes the index that its entry is about to take. Three cards of one
    // material kind thus become a single entry with count 3 and the uid of the first. Ordinary
    // cards keep count 0, which hides the count.
    if (!card->is_material || stacks.emplace(card->mercenary_id, entries_.size()).second)
      entries_.push_back({card->id});
    if (card->is_material) ++entries_[stacks.at(card->mercenary_id)].count;
  }
  emptyNote_->setVisible(entries_.empty());
  const auto fill = [this](Node& item, int index, auto&) {
    auto& widget = static_cast<MercenaryItem&>(item);
    widget.Update(entries_[index].uid);
    widget.SetCount(entries_[index].count);
  };
  const auto explain = [this](Node&, int index, auto&) {
    showOwnedCard(entries_[index].uid, orderAbove(*this, ZORDER_MANOR));
  };
  AddCell({.total = static_cast<int>(entries_.size()),
           .size = kCell,
           .make = [](const auto&) { return MercenaryItem::Create(MercenaryItem::Form::library); },
           .update = fill,
           .tap = explain});
}
