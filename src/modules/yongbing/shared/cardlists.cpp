#include "modules/yongbing/shared/cardlists.h"

#include <algorithm>

#include "config/color.h"
#include "config/sounds.h"
#include "modules/yongbing/shared/cardinfo.h"
#include "modules/yongbing/shared/carditem.h"
#include "proxy/resourceproxy.h"
#include "util/sound.h"
#include "util/windoworder.h"

namespace {

constexpr int kPerRow = 6;
constexpr Size kCell{120, 176};
constexpr float kBannerHeight = 40;

// From the top of a list down.
constexpr struct {
  int quality;
  const char *banner, *title;
} kGroups[] = {{4, "ui_color_bg.png", "金色品质"},
               {3, "ui_color_bg2.png", "紫色品质"},
               {2, "ui_color_bg3.png", "蓝色品质"},
               {1, "ui_color_bg4.png", "绿色品质"}};

std::vector<MercenaryCard> kindsOf(int quality, std::vector<MercenaryCard> kinds) {
  std::erase_if(kinds, [quality](const auto& kind) { return kind.quality != quality || kind.is_material; });
  std::ranges::stable_sort(kinds, std::greater(), &MercenaryCard::power);
  return kinds;
}

std::shared_ptr<Sprite> newBanner(const char* frame, const std::string& title) {
  auto banner = Sprite::create(frame);
  const auto label = Label::create(title, {.size = 18, .edge = Edge::outline});
  label->setPosition(banner->getContentSize().width / 2, banner->getContentSize().height / 2);
  banner->addChild(label);
  return banner;
}

}  // namespace

MercenaryHandbook::MercenaryHandbook(Size view) : ScrollView(view, Direction::vertical) {
  resourceProxy->LoadResourceByModule("yongbing");
  const auto page = Menu::create();  // filled from its origin downwards
  const auto all = MercenaryModel::GetLibraryData();
  const float margin = (view.width - kPerRow * kCell.width) / 2;
  float y = 0;
  for (const auto& group : kGroups) {
    const auto kinds = kindsOf(group.quality, all);
    if (kinds.empty()) continue;
    const auto banner = newBanner(group.banner, say(group.title));
    banner->setPosition(view.width / 2, y - kBannerHeight / 2);
    page->addChild(banner);
    y -= kBannerHeight;
    for (std::size_t i = 0; i < kinds.size(); ++i) {
      const auto column = static_cast<float>(i % kPerRow);
      if (column == 0) y -= kCell.height;
      addCard(*page, kinds[i].mercenary_id, {margin + column * kCell.width, y});
    }
  }
  page->setPosition(0, -y);
  getContent()->addChild(page);
  setScrollSize({view.width, -y});
  scrollToStart();
}

void MercenaryHandbook::addCard(Menu& menu, int kind, Point place) {
  const auto item = MercenaryItem::Create(MercenaryItem::Form::library);
  item->ShowKind(kind);
  const auto button = MenuItem::create(item, item, item, [this, kind](int) {
    sound->playEffect(SOUND_FUNCTION_CLICK);
    showCardKind(kind, orderAbove(*this, ZORDER_MANOR));
  });
  button->setAnchor({0, 0});
  button->setPosition(place);
  menu.addChild(button);
}

OwnedCardList::OwnedCardList(Size view) : CustomTableView(view, kCell) {
  resourceProxy->LoadResourceByModule("yongbing");
  const auto note = Label::create(say("还没有佣兵，去酒馆招募吧"), {.size = 20, .color = config_color_grey1});
  note->setPosition(view.width / 2, view.height / 2);
  addChild(note);
  emptyNote_ = note;
  Refresh();
}

void OwnedCardList::Refresh() {
  entries_.clear();
  std::map<int, std::size_t> stacks;  // the entry of each kind of material
  for (const auto& group : kGroups) {
    for (const auto& [uid, card] : mercenaryModel->GetMercenaryList()) {
      if (card.quality != group.quality) continue;
      if (!card.is_material || stacks.emplace(card.mercenary_id, entries_.size()).second)
        entries_.push_back({uid});
      if (card.is_material) ++entries_[stacks.at(card.mercenary_id)].count;
    }
  }
  emptyNote_->setVisible(entries_.empty());
  const auto fill = [this](Node& item, int index, auto&) {
    auto& widget = static_cast<MercenaryItem&>(item);
    widget.Update(entries_[index].uid);
    widget.SetCount(entries_[index].count);
  };
  const auto explain = [this](Node&, int index, auto&) {
    sound->playEffect(SOUND_FUNCTION_CLICK);
    showOwnedCard(entries_[index].uid, orderAbove(*this, ZORDER_MANOR));
  };
  AddCell({.total = static_cast<int>(entries_.size()),
           .size = kCell,
           .make = [](const auto&) { return MercenaryItem::Create(MercenaryItem::Form::library); },
           .update = fill,
           .tap = explain});
}
