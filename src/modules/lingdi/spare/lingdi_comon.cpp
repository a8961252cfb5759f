/*
 * Builds windows, bars and strips for the territory's screens from a few general widgets and fixed
 * pictures. Each call makes a new node and hands it to the caller; nothing is kept here. The two
 * storage bars come from one helper and differ only in fill and icon. Some captions start with
 * sample text, and the caller reaches them by tag to set the real one.
 */
#include "modules/lingdi/spare/lingdi_comon.h"

#include "engine/nineslice.h"
#include "proxy/uimanager.h"
#include "ui/spare/progressbar.h"
#include "ui/spare/winframe.h"
#include "util/iconmanager.h"

namespace {

// Callers look captions up by these numbers, so they can't be changed here alone. The first must
// match the tag that newDoubleProgressBar() gives its label; the second is assigned in
// storageBar().
constexpr int kLimitCaption = 1, kStorageCaption = 3;

std::shared_ptr<Node> storageBar(const char* fill, const char* icon) {
  const auto bar = newProgressBar(
      {.progressimg = fill, .progressbg = "ui_territory_resources_bg03.png", .xpadding = -5, .ypadding = -4});
  const Size size = bar->getContentSize();
  const auto caption = Label::create(say("金币上限+1000"), {.size = 16, .edge = Edge::outline});
  caption->setPosition(size.width / 2, -16);
  bar->addChild(caption, 0, kStorageCaption);
  // Both pictures share one spot beyond the bar's left end. The frame is added first so that the
  // icon lies over it.
  for (const char* frame : {"ui_territory_resources_bg05.png", icon}) {
    const auto sprite = Sprite::create(frame);
    sprite->setPosition(-24, size.height / 2);
    bar->addChild(sprite);
  }
  return bar;
}

const char* ownedCaption(Spend currency) {
  switch (currency) {
    case SPEND_GOLD:
      return "拥有钻石";
    case SPEND_SILVER:
      return "拥有金币";
    case SPEND_ELMENT:
      return "精华";
    case SPEND_MILTARY:
      return "拥有军功";
    // Jewels have no case of their own and end up here, together with any currency not named
    // above.
    default:
      return "拥有圣石";
  }
}

}  // namespace

namespace lingdi_comon {

std::shared_ptr<Layer> manorBigWin(const std::string& title, std::function<void()> close) {
  return newTitledWindow({.title = title, .func = std::move(close)});
}

std::shared_ptr<Layer> manorMsgWin(const std::string& title, std::function<void()> close) {
  // Only the width is halved; the height is that of the whole screen.
  const Size half{display::width() / 2, display::height()};
  auto window = newTitledWindow({.width = half.width + 45,
                                 .height = half.height,
                                 .titleimg = "ui_title02.png",
                                 .title = title,
                                 .func = std::move(close)});
  // The inner panel is 38 narrower than the window: 18 on the left and 20 on the right. Of the 70
  // taken off the height, 14 lies on the side it is placed from and 56 on the other. Changing the
  // window's size means changing these numbers too.
  const auto inside = NineSlice::create("ui_bg_inside.png", {half.width + 7, half.height - 70});
  inside->setAnchor({0, 0});
  inside->setPosition(18, 14);
  window->addChild(inside);
  window->setPosition(0, 0);
  return window;
}

std::shared_ptr<Node> manorWithBackBlack(Size size) {
  // A size of zero stands for "not given", so it can't be used to ask for an empty panel.
  if (size == Size()) size = {display::width() / 2, display::height() / 2};
  auto panel = LiteFrame::create({.width = size.width, .height = size.height, .skin = "default02"});
  align(*panel);
  return panel;
}

std::shared_ptr<Node> WinBg() {
  // The width is fixed, while the height follows the screen and leaves 40 free.
  return NineSlice::create("ui_territory_bg04.png", {388, display::height() - 40});
}

std::shared_ptr<Node> createProgressItem() {
  auto bar = newDoubleProgressBar({.progressimg = "ui_camp_progress.png",
                                   .progressbg = "ui_camp_progress_bg.png",
                                   .xpadding = -25,
                                   .ypadding = -8});
  // The cast is unchecked, so the child with this tag has to exist and be a Label.
  std::static_pointer_cast<Label>(bar->getChildByTag(kLimitCaption))->setString(say("上限1000000"));
  return bar;
}

std::shared_ptr<Node> createGold_p() {
  return storageBar("lingdi_storage_bar.png", "ui_main_up_resources_icon03.png");
}

std::shared_ptr<Node> createJewel_p() {
  return storageBar("ui_territory_resources_bg04.png", "ui_main_up_resources_icon02.png");
}

std::shared_ptr<TextButton> createBtnItem(const std::string& text, int price, Spend currency) {
  auto button = TextButton::create({.text = text, .width = 180, .height = 70});
  button->AddRes(price, currency);
  button->setStandalone();
  return button;
}

std::shared_ptr<Node> createCDItem(int seconds) {
  auto row = uiManager->CreatePane("lingdi", "manor_time_row");
  row->get<Label>("shijian")->setString(numToday(seconds));
  return row;
}

std::shared_ptr<Node> downGoldNode(std::int64_t amount, Spend currency) {
  auto strip = uiManager->CreatePane("lingdi", "manor_owned");
  strip->get<Label>("silverWord")->setString(say(ownedCaption(currency)));
  // Military merit has a picture of its own; the other currencies get theirs from IconManager.
  strip->get<ResourceCount>("shuliang")
      ->ChangeIcon(currency == SPEND_MILTARY ? "ui_jungong.png" : IconManager::GetReourceIcon(currency));
  strip->get<ResourceCount>("shuliang")->setString(amount);
  return strip;
}

// Whole minutes only, the seconds are dropped: 100000 seconds are 1666 minutes or 27 hours, shown
// as 1 day, 3 hours and 46 minutes. Anything under 60 seconds shows as zero throughout.
std::string numToday(int seconds) {
  const int minutes = seconds / 60, hours = minutes / 60;
  return say("%d天%d小时%d分", hours / 24, hours % 24, minutes % 60);
}

}  // namespace lingdi_comon
