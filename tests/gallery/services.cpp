/*
 * Shows what the game's shared helpers produce: the loading scene, reward icons, figures and
 * questions. Rewards and figures are made by uiManager and laid out in columns. The questions
 * scene wires buttons to lhelper, whose callbacks roll a number, show a drifting message or go
 * over to the figures scene.
 */
#include <algorithm>

#include "config/color.h"
#include "engine/director.h"
#include "gallery/gallery.h"
#include "gallery/stage.h"
#include "native/hero.h"
#include "proxy/animationproxy.h"
#include "proxy/lhelper.h"
#include "proxy/loadingscene.h"
#include "proxy/numberactionproxy.h"
#include "proxy/sceneproxy.h"
#include "proxy/uimanager.h"

// Does not pass through galleryStage, so it gets neither that title nor those sheets from here.
std::shared_ptr<Scene> galleryLoading() { return newLoadingScene(); }

std::shared_ptr<Scene> galleryRewards() {
  auto scene = galleryStage("奖励 Rewards");
  // Fields left out keep their defaults, and the last two rewards name nothing but a type. The
  // order counts, as the first one gets the glow.
  const data::Reward rewards[] = {{.type = "token", .id = 1001, .cnt = 5000},
                                  {.type = "gold", .cnt = 100},
                                  {.type = "jewel", .cnt = 300},
                                  {.type = "element", .cnt = 300},
                                  {.type = "military", .cnt = 20},
                                  {.type = "energy", .cnt = 30},
                                  {.type = "exp", .cnt = 800},
                                  {.type = "growth_value", .cnt = 10},
                                  {.type = "vip", .cnt = 3},
                                  {.type = "prop", .id = 10203, .cnt = 2},
                                  {.type = "gem", .id = 11, .cnt = 4},
                                  {.type = "rune", .id = 3, .cnt = 4},
                                  {.type = "giant_shred", .id = 1001, .cnt = 9},
                                  {.type = "equip", .id = 105, .quality = 3, .prefix = 5},
                                  {.type = "equip", .id = 101, .quality = 1, .prefix = 2},
                                  {.type = "enchant_stone", .id = 6, .prefix = 4},
                                  {.type = "mercenary", .id = 1001},
                                  {.type = "mercenary", .id = 1040, .cnt = 5},
                                  {.type = "gem"},
                                  {.type = "equip"}};
  const float column = director->getSize().width / 7;
  int place = 0;
  for (const auto& reward : rewards) {
    const RewardView view = uiManager->CreateRewardInfo(reward);
    // Turns the running number into a cell, seven to a row. Number 9 is column 2 in row 1, so it
    // stands at 2.5 columns and a height of 255. The twenty rewards fill rows at 385, 255 and 125,
    // the last with six.
    const Point at{column * (static_cast<float>(place % 7) + 0.5F),
                   385 - 130.0F * static_cast<float>(place / 7)};
    ++place;
    const auto icon = Sprite::create(view.icon);
    icon->setPosition(at);
    scene->addChild(icon);
    // The counter has already moved on, so 1 means the first reward.
    if (place == 1) {
      // Starts without a picture; the animation is played on it. Added after the icon, it lies
      // above it.
      const auto glow = Sprite::create();
      glow->setPosition(at);
      scene->addChild(glow);
      AnimationProxy::Play(*glow, "rewardstar_effect", {.times = AnimationProxy::forever});
    }
    const auto add = [&](const std::string& text, float below, Color color) {
      const auto label = Label::create(text, {.size = 12, .color = color, .edge = Edge::outline});
      // Shrinks a text that is wider than its column and leaves a shorter one as it is. With a
      // column of 120, a label 152 wide is scaled by 114 / 152 = 0.75.
      label->setScale(std::min(1.0F, (column - 6) / label->getContentSize().width));
      label->setPosition(at.x, at.y - below);
      scene->addChild(label);
    };
    // The colour is optional, and white stands in when the view has none.
    add(view.prefix_name + view.name, 54, view.color.value_or(config_color_white1));
    if (!view.is_no_cnt) add("X" + std::to_string(view.cnt), 72, config_color_grey1);
  }
  // Queued as an action, so that the message comes once the scene runs, not while it is being
  // built. Its place is near the seventh column, where the last row has an empty cell.
  scene->runAction(action::call([at = Point{column * 6 - 10, 0}] {
    uiManager->CreateMsgWithDrift({.text = "获得金钱:5000", .place = at, .color = config_color_jinbi});
  }));
  return scene;
}

std::shared_ptr<Scene> galleryShows() {
  auto scene = galleryStage("展示 Figures to look at");
  const float column = director->getSize().width / 5;
  for (int i = 0; i < 5; ++i) {
    const float x = column * (static_cast<float>(i) + 0.4F);
    // The numbers run from 1001 to 1004 and then begin again, while the stars go from 1 to 5.
    const auto giant = uiManager->CreateGiantShow(1001 + i % 4, i + 1);
    // Multiplies the scale the figure came with instead of replacing it: 0.8 becomes 0.16.
    giant->setScale(0.2F * giant->getScaleX());
    exhibit(*scene, giant, {x, 240}, "giant, star " + std::to_string(i + 1), 14);
    // Steps of eight: 1001, 1009, 1017, 1025 and 1033.
    const int mercenary = 1001 + 8 * i;
    exhibit(*scene, uiManager->CreateBeastShow(mercenary, 0.75F), {x, 70},
            "mercenary " + std::to_string(mercenary), 14);
  }
  return scene;
}

std::shared_ptr<Scene> galleryQuestions() {
  auto scene = galleryStage("询问 Questions");
  const auto coins = ui_label_main_res1("5000", Align::center);
  coins->setAnchor({0.5F, 0.5F});
  exhibit(*scene, coins, {display::width() / 2, 400}, "coins", 24);

  // A weak reference, so that a callback kept by a question does not keep the label alive.
  const auto pay = [coins = Weak<Label>(coins)](int price) {
    // A price of 800 rolls the label from 5000 to 4200. The start is fixed, so a second payment
    // shows the same fall again.
    numberActionProxy->RollByTime({.font = coins, .start = 5000, .stop = 5000 - price});
    uiManager->CreateMsgWithDrift(
        {.text = "金币-" + std::to_string(price), .place = display::center(), .color = config_color_jinbi});
  };
  // Hands over the function rather than a finished scene.
  const auto leave = [] { sceneProxy->ReplaceScene({.initScene = galleryShows}); };
  const std::pair<const char*, std::function<void()>> questions[] = {
      {"one", [] { lhelper::ask({.str = "取消升级会返回一半升级资源"}); }},
      {"two",
       [] {
         lhelper::ask({.tag = 1, .str = "是否将当前屏所有设施移动到仓库？\n\n(升级/建造中的设施无法移动）"});
       }},
      {"price",
       [pay] {
         lhelper::askWithGold({.str = "派遣佣兵", .money = 800, .kind = SPEND_SILVER, .confirm = pay});
       }},
      {"no way out",
       [leave] { lhelper::ask({.str = "时间已到，挑战失败，退出副本", .func2 = leave, .noclose = true}); }}};
  const auto menu = Menu::create();
  // The button gets its own copy of the function, since the array is gone when this function
  // returns.
  for (const auto& [name, ask] : questions) menu->addChild(galleryButton(name, {130, 52}, ask));
  menu->alignItemsHorizontally(16);
  menu->setPosition(display::width() / 2, 60);
  scene->addChild(menu);
  return scene;
}
