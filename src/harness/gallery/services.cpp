/*
 * Shows what the program's own services produce: the loading scene, reward icons with their names
 * and counts, a drifting message, and the large figures of giants and mercenaries. The views and
 * figures come from the UI manager, and the code here merely arranges them in columns.
 */
#include "config/color.h"
#include "engine/director.h"
#include "harness/gallery/gallery.h"
#include "harness/gallery/stage.h"
#include "proxy/animationproxy.h"
#include "proxy/loadingscene.h"
#include "proxy/uimanager.h"

std::shared_ptr<Scene> galleryLoading() { return newLoadingScene(); }

std::shared_ptr<Scene> galleryRewards() {
  auto scene = galleryStage("奖励 Rewards");
  // Fields left out keep the defaults of the type. The last two entries name no id at all, so they
  // show what a reward looks like that tells its kind alone.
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
    // Seven rewards make a row, at the heights 385, 255 and 125. Number 9 stands in the middle of
    // the third column of the second row.
    const Point at{column * (static_cast<float>(place % 7) + 0.5F),
                   385 - 130.0F * static_cast<float>(place / 7)};
    // The count goes up after the position has been worked out, so the test for 1 below means the
    // first reward.
    ++place;
    const auto icon = Sprite::create(view.icon);
    icon->setPosition(at);
    scene->addChild(icon);
    if (place == 1) {
      const auto glow = Sprite::create();
      // The sprite starts without a picture, since the animation supplies the frames. It is added
      // after the icon and so lies over it.
      glow->setPosition(at);
      scene->addChild(glow);
      AnimationProxy::Play(*glow, "rewardstar_effect", {.times = AnimationProxy::forever});
    }
    // The helper refers to this round's position and is used only within the round.
    const auto add = [&](const std::string& text, float below, Color color) {
      const auto label = uiManager->CreateLabel(text, {.size = 12, .color = color, .edge = Edge::outline});
      label->setPosition(at.x, at.y - below);
      scene->addChild(label);
    };
    // A view without a colour of its own gets white.
    add(view.prefix_name + view.name, 54, view.color.value_or(config_color_white1));
    // Some views state that a count means nothing for them, and these get no second line.
    if (!view.is_no_cnt) add("X" + std::to_string(view.cnt), 72, config_color_grey1);
  }
  // The message waits for the scene to run its actions instead of being sent while the scene is
  // still being built.
  scene->runAction(action::call([at = Point{column * 6, 30}] {
    uiManager->CreateMsgWithDrift({.text = "获得金钱:5000", .place = at, .color = config_color_jinbi});
  }));
  return scene;
}

std::shared_ptr<Scene> galleryShows() {
  auto scene = galleryStage("展示 Figures to look at");
  const float column = director->getSize().width / 6;
  for (int i = 0; i < 5; ++i) {
    // Counting from 1 puts the five columns at 1/6 to 5/6 of the width, which leaves equal
    // margins.
    const float x = column * static_cast<float>(i + 1);
    // There are four giants for five places, so the ids run from 1001 to 1004 and the first
    // returns with star 5.
    const auto giant = uiManager->CreateGiantShow(1001 + i % 4, i + 1);
    // The giant comes with a scale of its own, so the reduction multiplies that instead of
    // replacing it.
    giant->setScale(0.22F * giant->getScaleX());
    exhibit(*scene, giant, {x, 240}, "giant, star " + std::to_string(i + 1), 14);
    // Steps of 8 pick the ids 1001, 1009, 1017, 1025 and 1033.
    const int mercenary = 1001 + 8 * i;
    exhibit(*scene, uiManager->CreateBeastShow(mercenary, 0.75F), {x, 70},
            "mercenary " + std::to_string(mercenary), 14);
  }
  return scene;
}
