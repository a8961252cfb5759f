/*
 * Shows the kinds of windows, each on a stage with an empty title. The first comes from a layout
 * file, and its parts are fetched by name and filled. The second is made from options alone and
 * gets its content through containLayer. The other two show the bordered frame and a titled window
 * with a side window next to it.
 */
#include "config/color.h"
#include "config/zorder.h"
#include "engine/director.h"
#include "engine/nineslice.h"
#include "gallery/gallery.h"
#include "gallery/stage.h"
#include "ui/customtableview.h"
#include "ui/frame.h"
#include "ui/layouts.h"
#include "ui/liteframe.h"
#include "ui/loadingbar.h"
#include "ui/spare/winframe.h"
#include "ui/tabgroup.h"
#include "ui/textbutton.h"
#include "ui/toast.h"
#include "zarn/facade.h"

std::shared_ptr<Scene> galleryWindow() {
  auto scene = galleryStage("");
  const auto window = layouts->create<LiteFrame>("harness", "bag");
  window->SetTitleText(say("资源列表"));
  window->AddMsgButton([] {});
  window->AddResource();
  align(*window);
  scene->addChild(window, ZORDER_MANOR);

  TabGroup tabs;
  // The layout must hold buttons named anniu1 to anniu4.
  for (int i = 1; i <= 4; ++i) tabs.AddBtn(window->get<Button>("anniu" + std::to_string(i)), [] {});
  tabs.SetSelectBtn(window->get<Button>("anniu1"));
  window->get<CustomTableView>("liebiao")->AddCell(
      {.total = 11, .update = [](Node& item, int index, auto&) {
         // The index counts from 0 and the level from 1. Index 3 gives level 4, a bar at 4 / 11,
         // about 0.36, and a disabled button, as does level 8. The 11.0 keeps the division from
         // being cut to a whole number.
         const int level = index + 1;
         item.get<Label>("mingzi")->setString("强化石 Lv." + std::to_string(level));
         item.get<LoadingBar>("jindutiao")->SetPercentage(level / 11.0);
         item.get<TextButton>("goumai")->setEnabled(level % 4 != 0);
         item.get<TextButton>("goumai")->AddListener([] { showToast({.text = "购买成功"}); });
       }});
  return scene;
}

std::shared_ptr<Scene> gallerySmallWindow() {
  auto scene = galleryStage("");
  const auto window = LiteFrame::create({.width = 520, .height = 320, .skin = "default02"});
  window->SetTitleText("系统设置");
  align(*window);
  scene->addChild(window, ZORDER_MANOR);
  // Wraps at 420, which leaves 50 on either side of the 520 wide window. The text and the buttons
  // are both placed at 260, half that width.
  const auto text = Label::create("每天可以免费领取一次奖励，次日零点刷新。",
                                  {.size = 18, .color = config_color_white1, .box = {420, 0}});
  text->setPosition(260, 190);
  window->containLayer->addChild(text);
  // The first button names its skin and size, and the others take the defaults.
  const auto buttons = textButtonRow({{.text = "音乐开", .skin = "textButton7", .width = 120, .height = 42},
                                      {.text = "音效开"},
                                      {.text = "帮助"}},
                                     20);
  buttons->setPosition(260, 60);
  window->containLayer->addChild(buttons);
  return scene;
}

std::shared_ptr<Scene> galleryOlderWindow() {
  auto scene = galleryStage("");
  scene->addChild(BorderedFrame::create({.title = "掠夺战报"}));
  return scene;
}

std::shared_ptr<Scene> gallerySideWindow() {
  auto scene = galleryStage("");
  const float width = director->getSize().width;
  // Both widths hang on the screen's: at 800 the titled window is 470 wide, and the side window is
  // 310 wide and placed at 482.
  const auto titled = newTitledWindow({.width = width / 2 + 70, .title = "城堡"});
  scene->addChild(titled);
  const auto side = newSideWindow({.width = width / 2 - 90, .height = 440});
  side->setPosition(width / 2 + 82, 20);
  scene->addChild(side);
  return scene;
}
