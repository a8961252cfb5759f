/*
 * Fills a horizontal table with offers, either the whole catalogue or the stored buildings of one
 * tab. list() replaces the offers and forgets what was known by position; the table then calls
 * fill() to dress a card for a position and touchBuild() when one is tapped. Positions are indexes
 * into offers_, so they hold only until the next list().
 */
#include "modules/yaosai/interface/buildlist.h"

#include <algorithm>

#include "ui/textbutton.h"

namespace {

constexpr Size kCell{216, 350};

struct Tab {
  const char* button;
  std::array<int, 4> kinds;
};
constexpr Tab kTabs[] = {{"anniu01", {ID_ARROW, ID_SPIDER, ID_DRAGON, ID_GOBLIN}},
                         {"anniu02", {ID_MAGIC_EYE, ID_BATHOLE, ID_BRICK}},
                         {"anniu03", {ID_FREEZEN_TRAP, ID_SPRING_TRAP, ID_BOOM_TRAP}},
                         {"anniu04", {ID_BOOM_BALLOON, ID_FOLLOW_BALLOON, ID_STAB}}};

}  // namespace

BuildListWindow::BuildListWindow(OnSelect onSelect)
    : BaseWindow("yaosai", "fort_build"), onSelect_(std::move(onSelect)) {
  SetTitleText(say("设施"));
  AddResource();
  for (const Tab& tab : kTabs) find(tab.button)->setVisible(false);
  std::vector<BuildOffer> offers;
  // Only the kind is set: without a stored number the offer counts as new.
  for (const data::DefenseCell& cell : data::defense_build_list())
    offers.push_back({fortress::Kind(cell.kind)});
  list(std::move(offers));
}

BuildListWindow::BuildListWindow(OnSelect onSelect, std::vector<StoredBuildings> stored)
    : BaseWindow("yaosai", "fort_build"), onSelect_(std::move(onSelect)), stored_(std::move(stored)) {
  AddResource();
  for (int tab = 0; tab < std::ssize(kTabs); ++tab)
    get<TextButton>(kTabs[tab].button)->AddListener([this, tab] { reloadList(tab); });
  reloadList(0);
}

void BuildListWindow::reloadList(int tab) {
  for (const Tab& other : kTabs) get<TextButton>(other.button)->setSelected(&other == &kTabs[tab]);
  std::vector<BuildOffer> offers;
  for (const auto& [kind, level, count] : stored_) {
    // Tabs with three kinds have a 0 in the fourth place, so the kind must also exist before its
    // id is looked up.
    if (kind.exists() && std::ranges::count(kTabs[tab].kinds, kind.id) > 0)
      offers.push_back({kind, level, count});
  }
  // Groups the kinds and puts the highest level first: levels 1, 3 and 2 become 3, 2 and 1.
  std::ranges::sort(offers, {}, [](const BuildOffer& offer) { return std::pair(offer.kind, -offer.level); });
  list(std::move(offers));
}

void BuildListWindow::list(std::vector<BuildOffer> offers) {
  offers_ = std::move(offers);
  // These positions belong to the old offers and would turn the wrong cards.
  turned_.clear();
  cards_.clear();
  find("kong")->setVisible(offers_.empty());
  table_->AddCell(
      {.total = static_cast<int>(offers_.size()),
       .size = kCell,
       .make = [](const auto&) { return std::make_shared<BuildCard>(); },
       .update = [this](Node& card, int position, auto&) { fill(static_cast<BuildCard&>(card), position); },
       .tap = [this](Node& card, int position,
                     auto&) { touchBuild(static_cast<BuildCard&>(card), position); },
       .direction = ScrollView::Direction::horizontal});
}

void BuildListWindow::fill(BuildCard& card, int position) {
  // A reused card leaves its old position first. One that moved from 0 to 5 would otherwise be
  // found under both.
  std::erase_if(cards_, [&card](const auto& entry) { return entry.second.lock().get() == &card; });
  cards_[position] = card.shared_from_this();
  card.setName(zarn::format("card%d", position));
  // The turned state is kept by position, so a card scrolled away and back shows the same side.
  card.show(offers_[position], turned_.contains(position));
  card.AddInfoListener([this, &card, position] {
    turned_.insert(position);
    card.turn(true);
  });
}

void BuildListWindow::touchBuild(BuildCard& card, int position) {
  // A tap on a turned card only turns it back; choosing the offer takes another tap.
  if (turned_.erase(position) > 0) return card.turn(false);
  if (!offers_[position].isAvailable()) return;
  CloseFrame();
  onSelect_(offers_[position], position);
}

// One that has been scrolled away is somewhere in the list.
std::optional<GuideComponentInfo> BuildListWindow::get_build_spider(int position) const {
  if (position < 0 || position >= std::ssize(offers_) || offers_[position].stored) return {};
  const auto found = cards_.find(position);
  const auto card = found == cards_.end() ? nullptr : found->second.lock();
  // A card may exist and still lie outside the visible part, so its center must be within the
  // table.
  if (card && table_->contains(card->getScreenBox().center())) return get_guide_component_info(card, true);
  GuideComponentInfo list = *get_guide_component_info(table_, true);
  // The offset is negative once the row has scrolled. At -500, position 1 starts at 216 and gives
  // 1, as it lies to the left; position 4 starts at 864 and gives 2.
  list.inEyes = kCell.width * static_cast<float>(position) < -table_->getContentOffset().x ? 1 : 2;
  return list;
}
