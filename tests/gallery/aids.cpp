/*
 * Builds two gallery scenes, one of text widgets and one of small aids, mostly set out with
 * captions through exhibit. In the second, the callbacks of the widgets share one function from
 * addCorner, which writes to a label in the corner, so that a tap or a choice shows what was
 * heard.
 */
#include "config/color.h"
#include "gallery/gallery.h"
#include "gallery/stage.h"
#include "proxy/spare/uicatalogue.h"
#include "ui/aniplayer.h"
#include "ui/spare/doublebutton.h"
#include "ui/spare/dropdownlist.h"

std::shared_ptr<Scene> galleryLabels() {
  auto scene = galleryStage("文字 Labels");
  const float width = display::width(), left = width / 4, right = width * 3 / 4;

  exhibit(*scene, StrokeLabel::create({.text = "战斗胜利", .size = 24}), {left, 400}, "StrokeLabel", 34);
  const auto stroked =
      StrokeLabel::create({.text = "战斗胜利", .strokeSize = 5, .color = config_color_yellow4});
  stroked->SetFontSize(36);
  stroked->SetStrokeColor({120, 40, 20});
  exhibit(*scene, stroked, {right, 400}, "with a wide stroke", 34);

  const std::vector<TextPart> report{
      {"你挑战"}, {"风暴骑士", config_color_yellow4, 26.0F}, {"失败！", config_color_red1}};
  exhibit(*scene, TextLine::create({.size = 18}, report), {left, 270}, "TextLine", 44);
  const std::vector<TextPart> reward{{"每天可以免费领取一次奖励，获得"},
                                     {.icon = "ui_coins.png"},
                                     {"1200", config_color_yellow4},
                                     {"，次日零点刷新。"}};
  exhibit(*scene, FlowText::create(250, {.size = 18}, reward), {right, 270}, "FlowText", 44);

  const auto countdown = Label::create("", {.size = 20, .edge = Edge::outline});
  exhibit(*scene, countdown, {left, 150}, "countDownText", 30);
  countDownText(*countdown, 90, "剩余%s");
  const auto filling = FillingBar::create({}, {0, 0.5F});
  filling->SetSize(250, 20);
  filling->SetScale(0.6F);
  exhibit(*scene, filling, {right, 150}, "FillingBar", 30);
  // The anchor is at the bar's left end, so at the column's middle it would reach too far right.
  // 0.6 of 250 is 150, and starting 75 to the left centres that part. This has to follow exhibit,
  // which is given another spot.
  filling->setPosition(right - 75, 150);
  return scene;
}

// Tells in a corner what the others hear.
static std::function<void(const std::string&)> addCorner(Node& scene) {
  const auto heard = Label::create("AdaptContainer", {.size = 18, .color = config_color_yellow4});
  heard->setPosition(90, 20);
  const auto corner = AdaptContainer::create(ADAPTER_DOWNRIGHT, {180, 40}, false);
  corner->addChild(heard);
  scene.addChild(corner);
  // The function holds the label by shared pointer, so it can outlive this call and be copied into
  // many callbacks.
  return [heard](const std::string& text) { heard->setString(text); };
}

std::shared_ptr<Scene> galleryAids() {
  auto scene = galleryStage("小部件 Aids");
  // The factors 0.5, 1.5 and 2.5 below hit the middles of three columns: at a width of 800, about
  // 133, 400 and 667.
  const float column = display::width() / 3;
  const auto tell = addCorner(*scene);

  const auto choice =
      DropdownList::create({"佣兵", "装备", "宝石"}, {.skin = "textButton7", .width = 120, .height = 40});
  choice->onChoice = [tell](int place) { tell("chose " + std::to_string(place)); };
  exhibit(*scene, choice, {column * 0.5F, 390}, "DropdownList", 34);
  // Raised above its siblings, so that widgets added later, such as the TouchRect below it, don't
  // cover the open list.
  choice->setZ(1);

  const auto twice = DoubleButton::create({.skin = "btnjia"});
  twice->setName("twice");
  twice->onSingle = [tell] { tell("one tap"); };
  twice->onDouble = [tell] { tell("two taps"); };
  const auto row = ButtonRow::create();
  row->AddChild(twice);
  exhibit(*scene, row, {column * 1.5F, 390}, "DoubleButton", 34);

  const auto radio = RadioMenu::create();
  for (const char* text : {"世界", "私聊"}) {
    const auto item = TextButton::create({.text = text, .skin = "textButton6", .width = 90, .height = 40});
    item->AddListener([tell, text] { tell(std::string("radio ") + text); });
    radio->addChild(item);
  }
  // This comes after the loop because it lays out the items already added.
  radio->alignItemsHorizontally();
  exhibit(*scene, radio, {column * 2.5F, 390}, "RadioMenu", 34);

  // A touch is taken up only if it starts inside, but it may end anywhere, hence the two answers
  // of ended.
  const auto rect =
      TouchRect::create({.began = [](float, float, bool inside) { return inside; },
                         .ended = [tell](float, float, bool inside) { tell(inside ? "inside" : "outside"); },
                         .color = {255, 255, 255, 40}});
  rect->setName("rect");
  rect->setAnchor({0.5F, 0.5F});
  exhibit(*scene, rect, {column * 0.5F, 160}, "TouchRect", 64);

  const auto star = Sprite::create();
  // The sprite starts without a frame and gets its pictures from the animation. The AniPlayer is a
  // temporary, so the action it returns has to work without it.
  star->runAction(AniPlayer(*data::cfg_ui().find("common_effect1")).initAniForever());
  exhibit(*scene, star, {column * 1.5F, 160}, "AniPlayer", 64);

  const auto tile = Tile::create({140, 100}, {40, 40}, 5, 6);
  tile->SetAnchorPoint(0.5F, 0.5F);
  exhibit(*scene, tile, {column * 2.5F, 160}, "Tile", 64);
  return scene;
}
