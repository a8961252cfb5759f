/*
 * Shows the kinds of windows with made-up contents, a scene for each: a large one with tabs and a
 * list, a small one with a text and buttons, an older bordered one, and a titled window beside a
 * side window. Each scene starts from galleryStage() with an empty heading and adds its window to
 * that. The list's rows are built by goods() and filled separately by an update callback, so the
 * names set in goods() have to match those the callback asks for.
 */
#include "config/color.h"
#include "config/zorder.h"
#include "engine/director.h"
#include "engine/nineslice.h"
#include "harness/gallery/gallery.h"
#include "harness/gallery/stage.h"
#include "ui/customtableview.h"
#include "ui/frame.h"
#include "ui/liteframe.h"
#include "ui/loadingbar.h"
#include "ui/older/winframe.h"
#include "ui/tabgroup.h"
#include "ui/textbutton.h"
#include "ui/toast.h"

namespace {

// A row of a list: an icon, a name, a bar and a button.
std::shared_ptr<Node> goods(Size size) {
  auto row = Layer::create(size);
  // Children that nobody looks up later, such as the backgrounds, keep the empty name.
  const auto add = [&](const std::shared_ptr<Node>& node, float x, float y, const char* name = "") {
    node->setName(name);
    node->setPosition(x, y);
    row->addChild(node);
  };
  add(NineSlice::create("ui_tongyong_bg01.png", {size.width - 8, size.height - 6}), size.width / 2,
      size.height / 2);
  const auto icon = Sprite::create("ui_icon_props_103.png");
  icon->setScale(0.6F);
  add(icon, 44, size.height / 2, "icon");
  const TextStyle style{.size = 18, .color = config_color_orange1, .edge = Edge::outline};
  // Created empty because the list's update callback sets the text. The anchor at the left edge
  // keeps the start at 84 however long the name is.
  const auto name = Label::create("", style);
  name->setAnchor({0, 0.5});
  add(name, 84, size.height * 0.66F, "name");
  const auto ground = NineSlice::create("ui_territory_resources_bg14.png", {170, 24});
  ground->setAnchor({0, 0.5});
  add(ground, 84, size.height * 0.3F);
  // The bar lies in the ground with 6 points to spare at either end: it starts at 90 instead of
  // 84, and 90 + 158 is 6 short of 84 + 170.
  const auto bar = LoadingBar::create({.skin = "defenceBuildBar03", .width = 158, .height = 13});
  bar->SetBarSize(158, 13);
  bar->setAnchor({0, 0.5});
  add(bar, 90, size.height * 0.3F, "bar");
  const auto buy = textButtonRow({{.text = "购买", .skin = "textButton7", .width = 92, .height = 40}});
  buy->Child()->AddListener([] { showToast({.text = "购买成功"}); });
  add(buy, size.width - 62, size.height / 2, "buy");
  return row;
}

}  // namespace

std::shared_ptr<Scene> galleryWindow() {
  auto scene = galleryStage("");
  const auto window = LiteFrame::create({.width = 800, .height = 480});
  window->SetTitleText("资源列表");
  // The callback is empty, as are those of the tabs below: pressing them has no effect of its own
  // here.
  window->AddMsgButton([] {});
  window->AddResource();
  align(*window);
  scene->addChild(window, ZORDER_MANOR);

  TabGroup tabs;
  float x = 144;
  for (const char* name : {"佣兵", "装备", "宝石", "消耗品"}) {
    const auto tab =
        textButtonRow({{.text = name, .skin = "textButton6", .width = 120, .height = 40, .fontSize = 18}});
    tabs.AddBtn(tab, [] {});
    // True in the first round only, before 132 is added to x, so the first tab starts out
    // selected. The comparison is exact because 144 has an exact float value.
    if (x == 144) tabs.SetSelectBtn(tab);
    window->containLayer->addChild(tab);
    tab->SetPosition(x, 400);
    x += 132;
  }

  const auto list = CustomTableView::create({724, 300}, {});
  list->SetPosition(38, 70);
  window->containLayer->addChild(list);
  // A cell of 362 is half the list's width of 724, which leaves room for two side by side; the odd
  // total of 11 leaves one over. The size given to goods() has to agree with `.size`, since the
  // row places its children by it.
  list->AddCell({.total = 11,
                 .size = {362, 80},
                 .make =
                     [](const auto&) {
                       return goods({362, 80});
                     },
                 .update =
                     [](Node& item, int index, auto&) {
                       item.get<Label>("name")->setString("强化石 Lv." + std::to_string(index));
                       // Positions count from 1, so the bars climb from 1/11 to full at the
                       // eleventh row.
                       item.get<LoadingBar>("bar")->SetPercentage(static_cast<float>(index) / 11);
                       // Rows 4 and 8 show the button disabled.
                       item.get<TextButton>("buy")->setEnabled(index % 4 != 0);
                     }});
  return scene;
}

std::shared_ptr<Scene> gallerySmallWindow() {
  auto scene = galleryStage("");
  const auto window = LiteFrame::create({.width = 520, .height = 320, .skin = "default02"});
  window->SetTitleText("系统设置");
  align(*window);
  scene->addChild(window, ZORDER_MANOR);
  // The height is left at 0 so that the text can wrap freely. A width of 420 around the middle at
  // 260 leaves 50 at each side of the window.
  const auto text = Label::create("每天可以免费领取一次奖励，次日零点刷新。",
                                  {.size = 18, .color = config_color_white1, .box = {420, 0}});
  text->setPosition(260, 190);
  window->containLayer->addChild(text);
  const auto buttons = textButtonRow({{.text = "音乐开", .skin = "textButton7", .width = 120, .height = 42},
                                      {.text = "音效开"},
                                      {.text = "帮助"}},
                                     20);
  buttons->SetPosition(260, 60);
  window->containLayer->addChild(buttons);
  return scene;
}

// Unlike the LiteFrame scenes, this one neither aligns the frame nor gives it an order, so the
// frame stays where its creation puts it.
std::shared_ptr<Scene> galleryOlderWindow() {
  auto scene = galleryStage("");
  scene->addChild(BorderedFrame::create({.title = "掠夺战报"}));
  return scene;
}

std::shared_ptr<Scene> gallerySideWindow() {
  auto scene = galleryStage("");
  const float width = director->getSize().width;
  const auto titled = newTitledWindow({.width = width / 2, .titleimg = "ui_title.png", .title = "城堡"});
  scene->addChild(titled);
  // Fills the right half less a gap of 20. On a screen 854 wide it measures 407 and is placed at
  // 447, which together make 854 again.
  const auto side = newSideWindow({.width = width / 2 - 20, .height = 440});
  side->setPosition(width / 2 + 20, 20);
  scene->addChild(side);
  return scene;
}
