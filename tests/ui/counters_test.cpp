/*
 * Sets numbers on the small displays and reads the result from their children: texts, picture
 * frames and positions. The displays need a UiWorld for their pictures and fonts. Only the
 * countdown depends on the clock, so it alone is put on the scene and stepped frame by frame to
 * find the exact moment of a change.
 */
#include <gmock/gmock.h>

#include "ui/countdown.h"
#include "ui/loadingbar.h"
#include "ui/resourcecount.h"
#include "ui/starshow.h"
#include "ui/timeshow.h"
#include "world.h"

TEST(TimeShow, ShowsTheTwoLargestUnits) {
  const UiWorld world;
  const auto shown = TimeShow::create();
  const auto read = [&] {
    std::string text;
    // Numbers are labels and units are pictures, so the text is put together from both in the
    // order of the children. A unit is known by its frame, since the picture itself holds no text.
    for (const auto& part : shown->getChildren()) {
      if (const auto number = std::dynamic_pointer_cast<Label>(part)) text += number->getString();
      for (const auto& [unit, frame] : {std::pair("d", "tian"), {"h", "shi"}, {"m", "fen"}, {"s", "miao"}}) {
        const auto picture = std::dynamic_pointer_cast<Sprite>(part);
        if (picture && picture->getFrame() == spriteFrames->get("ui_shijian_" + std::string(frame) + ".png"))
          text += unit;
      }
    }
    return text;
  };
  // A second unit of zero is left out and not replaced by a smaller one: 86700 is one day, no
  // hours and 5 minutes, and shows only "1d". 7325 is 2 hours, 2 minutes and 5 seconds, and the
  // seconds are dropped. Negative times count as 0.
  const std::pair<int, const char*> cases[] = {{90061, "1d1h"}, {86700, "1d"}, {3600, "1h"},
                                               {7325, "2h2m"},  {125, "2m5s"}, {60, "1m"},
                                               {59, "59s"},     {0, "0s"},     {-5, "0s"}};
  for (const auto& [seconds, text] : cases) {
    shown->SetNum(seconds);
    EXPECT_EQ(read(), text) << seconds;
  }
}

TEST(CountDownText, EndsOnTheSecond) {
  const UiWorld world;
  const auto label = Label::create();
  world.scene->addChild(label);
  bool ended = false;
  countDownText(*label, 3661, "剩余%s");
  EXPECT_EQ(label->getString(), "剩余1:01:01");
  // The first countdown must stop here, or both would write to the same label.
  countDownText(*label, 2, "%s", [&] { ended = true; });  // takes its place
  // One frame short of a full second nothing has changed yet. The step after it completes the
  // second, and the same pattern then finds the end after two seconds.
  World::pass(1 - Director::frameTime);
  EXPECT_EQ(label->getString(), "00:02");
  director->step();
  EXPECT_EQ(label->getString(), "00:01");
  World::pass(1 - Director::frameTime);
  EXPECT_TRUE(label->isVisible());
  director->step();
  EXPECT_TRUE(ended);
  EXPECT_FALSE(label->isVisible());
}

TEST(LoadingBar, ShowsSharesOfItsSize) {
  const UiWorld world;
  const auto bar = LoadingBar::create({.skin = "defenceBuildBar01"});
  bar->SetSize(200, 20);
  // Bars are numbered from 1, children from 0.
  const auto box = [&](int index) { return bar->getChildren()[index - 1]->getBoundingBox(); };
  // Shares are taken of the full width: 0.7 of 200 is 140, and 0.4 is 80.
  bar->SetPercentage(0.7F, 1);
  bar->SetPercentage(0.4F, 2);
  EXPECT_EQ(box(1), (Rect{0, 0, 140, 20}));
  EXPECT_EQ(box(2), (Rect{0, 0, 80, 20}));
  // From here on the bar keeps its right end: a quarter is 50 wide and begins at 200 - 50 = 150.
  bar->SetIndentRight();
  bar->SetPercentage(0.25F);
  EXPECT_EQ(box(1), (Rect{150, 0, 50, 20}));
  // More than 1 is held at the full width. Without a number the share reaches the second bar too,
  // which was 80 wide before.
  bar->SetPercentage(1.5F);
  EXPECT_EQ(box(2), (Rect{0, 0, 200, 20}));
}

TEST(ResourceCount, StandsBesideItsIcon) {
  const UiWorld world;
  const auto count = ResourceCount::create(7, {.iconScale = 0.5F});
  const float number = count->getContentSize().width - 30;  // the icon's frame is 30 wide
  EXPECT_EQ(count->GetIcon()->getPosition().x, number);
  count->SetText("77");
  EXPECT_GT(count->GetIcon()->getPosition().x, number);
  // With the icon on the left the number begins after it and the distance: 30 + 5 = 35.
  count->SetIconDistance(5);
  count->SetIconIsRight(false);
  EXPECT_EQ(count->GetIcon()->getPosition().x, 0);
  EXPECT_EQ(count->getChildren()[0]->getPosition().x, 35);
  count->SetSkin(data::Skin{.icon = "ui_zuanshi.png"});
  EXPECT_EQ(count->GetIcon()->getFrame(), spriteFrames->get("ui_zuanshi.png"));
}

TEST(StarShow, StandsInARow) {
  const UiWorld world;
  const auto stars = StarShow::create();
  stars->SetNum(3);
  // A new interval also moves the stars that are already there.
  stars->SetInterval(4);
  const float star = stars->getChildren()[0]->getContentSize().width;
  EXPECT_EQ(stars->getChildren().size(), 3U);
  EXPECT_EQ(stars->getChildren()[2]->getPosition().x, 2 * (star + 4));
}
