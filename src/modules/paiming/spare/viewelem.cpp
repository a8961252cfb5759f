/*
 * Builds rows, a titled background and buttons as separate nodes, which the caller places and adds
 * to a screen. A ranking row is a friend row with two more children: the rank at its left and the
 * value at its right. Children are placed by coordinates within their plate, so they move with it.
 */
#include "modules/paiming/spare/viewelem.h"

#include "engine/nineslice.h"
#include "proxy/uimanager.h"

namespace viewelem {
namespace {

constexpr Size kRow{420, 70}, kList{460, 330}, kButton{130, 42};
constexpr std::array kTrophies{"ui_ranking_champion.png", "ui_ranking_firstrunner-up.png",
                               "ui_ranking_bronze.png"};

void put(Node& plate, const std::shared_ptr<Node>& piece, Point place) {
  piece->setPosition(place);
  plate.addChild(piece);
}

std::shared_ptr<Label> text(const std::string& words) {
  return Label::create(words, {.size = 20, .edge = Edge::outline});
}

std::shared_ptr<TextButton> button(const std::string& words, const char* skin) {
  return TextButton::create({.text = words, .skin = skin, .width = kButton.width, .height = kButton.height});
}

}  // namespace

std::shared_ptr<Node> friendItem(const RankRow& row) {
  auto plate = NineSlice::create("ui_tongyong_bg01.png", kRow);
  put(*plate, text(say("Lv.%d %s", row.level, row.nick)), {kRow.width / 2, kRow.height / 2});
  return plate;
}

std::shared_ptr<Node> rankingRow(const RankRow& row) {
  auto plate = friendItem(row);
  const Point place{44, kRow.height / 2};
  // Ranks count from 1 and the array from 0: rank 3 takes kTrophies[2]. Rank 4, and also 0 or
  // less, falls through to the plain number.
  if (row.ranking >= 1 && row.ranking <= std::ssize(kTrophies)) {
    put(*plate, Sprite::create(kTrophies[row.ranking - 1]), place);
  } else {
    put(*plate, text(std::to_string(row.ranking)), place);
  }
  put(*plate, text(std::to_string(row.value)), {kRow.width - 56, place.y});
  return plate;
}

std::shared_ptr<Node> listBackground(const std::string& title) {
  auto plate = NineSlice::create("ui_bg027.png", kList);
  put(*plate, text(title), {kList.width / 2, kList.height - 24});
  return plate;
}

std::shared_ptr<Node> plainButton(const std::string& text, const std::function<void()>& onTap) {
  auto plain = button(text, "textButton7");
  plain->setStandalone();
  plain->AddListener(onTap);
  return plain;
}

std::shared_ptr<Node> modeMenu(const std::function<void(int tag)>& onChoice) {
  auto menu = RadioMenu::create();
  for (const auto& [tag, words] : {std::pair{kSectionTag, "本区排行"}, {kWholeTag, "全区排行"}}) {
    const auto item = button(say(words), "textButton6");
    // The middles lie at -65 and 65, half of the width of 130, so that the two buttons meet at 0
    // without a gap.
    item->setPosition((tag == kSectionTag ? -kButton.width : kButton.width) / 2, 0);
    item->setSelected(tag == kSectionTag);
    item->AddListener(onChoice);
    menu->addChild(item, 0, tag);
  }
  // With a size of zero the menu's middle is also its origin, so the buttons lie evenly about the
  // point where the menu is placed.
  menu->setContentSize({});
  return menu;
}

}  // namespace viewelem
