/*
 * Checks the sizes and looks of mercenaries and giants against their data tables, then how sprite
 * animations and pulses run frame by frame, and last how a coloured line replaces a label.
 * Expected scales are worked out from the tables here, so a wrong factor in uiManager shows up for
 * the row concerned.
 */
#include <gmock/gmock.h>

#include "data/giant.h"
#include "data/mercenary.h"
#include "data/ui_animation.h"
#include "native/hero.h"
#include "proxy/animationproxy.h"
#include "proxy/resourceproxy.h"
#include "proxy/spare/uicatalogue.h"
#include "world.h"

TEST(Shows, EveryMercenaryLooksLeftInItsOwnSize) {
  const GameWorld world;
  for (const auto& row : data::mercenary_all_base()) {
    const auto beast = uiManager->CreateBeastShow(row.id, 0.75F);
    // The zoom is in per cent: 80 at a size of 0.75 gives 0.6. Pictures drawn to the right are
    // mirrored by a negative x scale, while y stays positive.
    const float scale = 0.75F * static_cast<float>(row.zoom) / 100;
    const bool drawnToTheRight = row.avatar.starts_with("s_so") || row.avatar.starts_with("sold");
    EXPECT_FLOAT_EQ(beast->getScaleX(), drawnToTheRight ? -scale : scale) << row.id;
    EXPECT_FLOAT_EQ(beast->getScaleY(), scale) << row.id;
  }
  EXPECT_FALSE(uiManager->CreateBeastShow(1));
}

TEST(Shows, AGiantHasTheSizeAndDressOfItsLevel) {
  const GameWorld world;
  resourceProxy->LoadStart();  // what is shown can't wait for the next scene
  // Levels count from 1 and the list from 0, so level 3 is levels[2]. The extra skeleton comes
  // only with the higher level, and a level beyond the list leaves the scale at 1.
  const auto& levels = data::gaint_config_base().find(1001)->level_change;
  EXPECT_FLOAT_EQ(uiManager->CreateGiantShow(1001, 1)->getScaleX(), levels[0].zoom / 100.0F);
  EXPECT_FALSE(resourceProxy->GetRecodeRes().skeletons.contains("monster_giant_h"));
  EXPECT_FLOAT_EQ(uiManager->CreateGiantShow(1001, 3)->getScaleX(), levels[2].zoom / 100.0F);
  EXPECT_TRUE(resourceProxy->GetRecodeRes().skeletons.contains("monster_giant_h"));
  EXPECT_EQ(uiManager->CreateGiantShow(1001, 99)->getScaleX(), 1);
  EXPECT_FALSE(uiManager->CreateGiantShow(7, 1));
}

// The glow has 4 pictures of 0.11 s. An action takes its first frame to begin.
TEST(Animations, EndOnTimeOrNever) {
  using namespace AnimationProxy;
  // Once is 4 * 0.11 = 0.44 s or 26.4 frames, so it ends in the 27th after the starting one: 28.
  // Twice is 52.8 and gives 54; with half a second before it, it is 56.4 and gives 58.
  const struct {
    int times;
    double before;
    std::optional<int> lastFrame;
  } cases[] = {{1, 0, 28}, {2, 0, 54}, {1, 0.5, 58}, {forever, 0, {}}};
  for (const auto& [times, before, lastFrame] : cases) {
    const GameWorld world;
    const auto sprite = Sprite::create("ui_coins.png");
    const auto own = sprite->getFrame();
    world.scene->addChild(sprite);
    sprite->setVisible(false);
    sprite->runAction(action::removeSelf());  // gives way
    // Declared outside the loop because onEnd reads it to note the frame in which it was called.
    int frame = 0;
    std::optional<int> ended;
    PlayAppend(*sprite, "normalBtn_effect", {action::wait(before)},
               {.times = times, .onEnd = [&] { ended = frame; }});
    for (frame = 1; frame <= 120; ++frame) director->step();
    EXPECT_EQ(ended, lastFrame);
    EXPECT_TRUE(sprite->isVisible() && sprite->isRunning());
    // The sprite gets its own picture back at the end, which an endless animation never reaches.
    EXPECT_EQ(sprite->getFrame() == own, times != forever);
  }
}

TEST(Animations, APulseEndsInTheUsualSize) {
  const GameWorld world;
  const auto icon = Node::create();
  world.scene->addChild(icon);
  AnimationProxy::SpriteBigSmall(*icon, 6, 1);
  GameWorld::frames(1);
  // Six changes in one second are 10 frames each. They swing between 0.8 and 1.2, and the icon is
  // then back at 1 and stays there.
  for (const float scale : {0.8F, 1.2F, 0.8F, 1.2F, 0.8F, 1.2F, 1.0F, 1.0F}) {
    GameWorld::frames(10);
    EXPECT_NEAR(icon->getScaleX(), scale, 0.001);
  }
}

TEST(UIManager, AColouredLineTakesThePlaceOfALabel) {
  const GameWorld world;
  const auto label = Label::create("金币", {.box = {200, 40}, .align = Align::right, .valign = VAlign::top});
  label->setPosition(300, 100);
  world.scene->addChild(label);
  const auto line = UICatalogue().ChangeToColorFont(*label);
  EXPECT_THAT(world.scene->getChildren(), testing::ElementsAre(line));
  // The box is 200 by 40 around (300, 100), so its right edge is at 400 and its top at 120. The
  // line has to keep to both, as the label's alignment did.
  EXPECT_FLOAT_EQ(line->getBoundingBox().right(), 400);
  EXPECT_FLOAT_EQ(line->getBoundingBox().top(), 120);
}
