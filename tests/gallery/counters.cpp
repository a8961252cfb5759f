/*
 * Builds two scenes: one of bars, counters and timers with fixed sample values, and one that
 * writes the ten digits in each font of the PNG table. The first goes down the screen line by
 * line, with x or bar stepping through the places of a line. The second computes its grid from a
 * running index, so it follows the length of the table.
 */
#include "config/color.h"
#include "data/sheets.h"
#include "engine/director.h"
#include "engine/nineslice.h"
#include "gallery/gallery.h"
#include "gallery/stage.h"
#include "ui/loadingbar.h"
#include "ui/resourcecount.h"
#include "ui/spare/progressbar.h"
#include "ui/starshow.h"
#include "ui/timeshow.h"

std::shared_ptr<Scene> galleryCounters() {
  auto scene = galleryStage("数值 Bars and counters");
  const float width = director->getSize().width, column = width / 5;

  float x = column / 2;
  for (const char* skin : {"resourceCount_coins", "resourceCount_wing", "resourceCount_stone",
                           "resourceCount_essence", "resourceCount_plunder_token"}) {
    // Adding 14 skips "resourceCount_" and leaves "coins" or "wing" as the caption. A skin listed
    // here must therefore start with that prefix.
    exhibit(*scene, ResourceCount::create(12345, {.skin = skin}), {x, 428}, skin + 14, 26);
    x += column;
  }
  x = column / 2;
  // 90061 is one day, one hour, one minute and one second, so each unit is 1; the others are a
  // full hour, 2:05, less than a minute, and zero.
  for (const int seconds : {90061, 3600, 125, 59, 0}) {
    exhibit(*scene, TimeShow::create(seconds, "timer1", "territory04"), {x, 372},
            std::to_string(seconds) + " s", 24);
    x += column;
  }

  int bar = 0;
  for (const char* skin : {"defenceBuildBar01", "defenceBuildBar03", "defenceBuildBar05", "defenceBuildBar13",
                           "defenceBuildBar15", "defenceBuildBar18"}) {
    const auto shown = LoadingBar::create({.skin = skin});
    shown->SetSize(width / 3 - 40, 14);
    // The groove is 12 wider and 10 higher than the bar and centred on it, so it shows 6 at each
    // end and 5 above and below. Order -1 keeps it behind the fill.
    const auto groove = NineSlice::create("ui_territory_resources_bg14.png", {width / 3 - 28, 24});
    groove->setPosition(width / 6 - 20, 7);
    shown->addChild(groove, -1);
    shown->SetPercentage(0.6F);
    // Index 1 holds a second value, here 0.8 beside the 0.6; the last bar of this scene uses it
    // for the state after an upgrade.
    if (bar == 0) shown->SetPercentage(0.8F, 1);
    if (bar == 3) shown->SetIndentRight();
    // Three bars to a line: bar 4 has 4 % 3 = 1, so it stands in the middle of the lower line.
    exhibit(*scene, shown, {width / 3 * (static_cast<float>(bar % 3) + 0.5F), bar < 3 ? 318.0F : 268.0F},
            skin, 22);
    ++bar;
  }

  const auto stars = StarShow::create(3, "common");
  stars->SetScale(0.6F);
  exhibit(*scene, stars, {column * 1.2F, 200}, "StarShow", 24);
  // Moves the row so that its middle star, child 1, stands over the caption. The child's x is
  // unscaled, hence the factor 0.6, which must match SetScale: a star at 50 needs a shift of 30.
  // It follows exhibit, which is given the unshifted place.
  stars->setPosition(column * 1.2F - 0.6F * stars->getChildren()[1]->getPosition().x, 200);
  const auto energy =
      ResourceCount::create("20/120", {.skin = "rescount4", .iconScale = 0.8F, .iconIsRight = false});
  energy->SetIconDistance(4);
  exhibit(*scene, energy, {column * 2.5F, 200}, "icon on the left", 24);
  const auto worded = ResourceCount::create(30);
  worded->SetIconVis(false);
  worded->AddWord("体力");
  exhibit(*scene, worded, {column * 3.5F, 200}, "with a word", 24);

  const auto older = newProgressBar({.progressimg = "ui_camp_progress.png",
                                     .progressbg = "ui_camp_progress_bg.png",
                                     .xpadding = -25,
                                     .ypadding = -8});
  older->setFraction(0.7F);
  exhibit(*scene, older, {width * 0.18F, 118}, "older", 30);
  older->setAnchor({0.5, 0.5});

  const auto ground = NineSlice::create("ui_territory_resources_bg01.png");
  ground->setPosition(width * 0.65F, 118);
  scene->addChild(ground);
  const auto upgrade = LoadingBar::create({.skin = "defenceBuildBar01", .width = 351, .height = 24});
  upgrade->SetPercentage(0.62F);
  upgrade->SetPercentage(0.78F, 1);
  exhibit(*scene, upgrade, {width * 0.65F, 118}, "now, and after the upgrade", 30);
  return scene;
}

std::shared_ptr<Scene> galleryNumbers() {
  auto scene = galleryStage("数字 Numbers");
  const float column = director->getSize().width / 4;
  int place = 0;
  for (const auto& font : data::PNGTable()) {
    const auto number = ui_label(font.id, "0123456789");
    const Point at{column * static_cast<float>(place % 4) + 8, 410 - 44.0F * static_cast<float>(place / 4)};
    // Shrinks wide digits to the column less 16 but never enlarges: with a column of 160, a number
    // 288 wide gets 144 / 288 = 0.5.
    number->setScale(std::min(1.0F, (column - 16) / number->getContentSize().width));
    number->setPosition(at);
    scene->addChild(number);
    const auto name = Label::create(font.id, {.size = 10, .color = config_color_grey1});
    name->setAnchor({0, 1});
    name->setPosition(at);
    scene->addChild(name);
    ++place;
  }
  return scene;
}
