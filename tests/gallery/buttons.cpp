/*
 * Builds one scene of buttons in bands from top to bottom: four classes in three states, text
 * buttons in eight skins, a row with prices, and last some small controls beside older buttons. A
 * row is created whole, its single buttons are then reached by tag, counted from 1, to change
 * their state or add a price, and exhibit places it with its caption. Places across are fractions
 * of the width, heights are fixed.
 */
#include "engine/director.h"
#include "gallery/gallery.h"
#include "gallery/stage.h"
#include "ui/captionbutton.h"
#include "ui/controls.h"
#include "ui/spare/switch.h"
#include "ui/textbutton.h"

namespace {

// Each kind at rest, pressed and disabled.
template <class Item>
void addStates(Node& scene, Point place, const char* caption, const ButtonRowOptions& options) {
  // Tags 2 and 3 are used without a check, so the options must ask for at least three buttons.
  const auto row = buttonRow<Item>(options);
  row->GetChildByTag(2)->setSelected(true);
  row->GetChildByTag(3)->setEnabled(false);
  exhibit(scene, row, place, caption, 42);
}

}  // namespace

std::shared_ptr<Scene> galleryButtons() {
  auto scene = galleryStage("按钮 Buttons");
  // With a width of 640 a column is 160, and the four kinds are centred at 80, 240, 400 and 560.
  const float width = director->getSize().width, column = width / 4;
  addStates<Button>(*scene, {column * 0.5F, 405}, "Button",
                    {.width = 50, .height = 50, .skin = "btnjia", .count = 3, .gap = 2});
  addStates<ButtonD>(*scene, {column * 1.5F, 405}, "ButtonD",
                     {.skin = "btninformation", .count = 3, .gap = 2});
  addStates<PushButton>(*scene, {column * 2.5F, 405}, "PushButton",
                        {.width = 50, .height = 50, .skin = "pushBtnGuardLibrary", .count = 3, .gap = 2});
  addStates<ToggleButton>(*scene, {column * 3.5F, 405}, "ToggleButton",
                          {.width = 44, .height = 40, .count = 3, .gap = 2});

  float x = 0;
  for (const char* skin : {"textButton2", "textButton3", "textButton4", "textButton6", "textButton62",
                           "textButton63", "textButton64", "textButton7"}) {
    // Four skins to a line: the seventh has x = 6, so it goes to the lower line at column * 2.5.
    const bool lower = x >= 4;
    // A pair must fit its column: with a column of 160 the buttons are 66 wide each, and 66 + 6 +
    // 66 = 138 leaves 22 free.
    const auto row =
        textButtonRow({{.text = "确定", .skin = skin, .width = column / 2 - 14, .height = 40, .fontSize = 18},
                       {.text = "取消"}},
                      6);
    row->GetChildByTag(2)->setSelected(true);
    exhibit(*scene, row, {column * (x - (lower ? 4 : 0) + 0.5F), lower ? 235.0F : 312.0F}, skin, 34);
    ++x;
  }

  const auto prices = textButtonRow({{.text = "购买", .width = 130, .height = 60},
                                     {.text = "升级"},
                                     {.text = "立即完成"},
                                     {.text = "停用"}},
                                    16);
  prices->Child<TextButton>()->AddRes(3, SPEND_PLUNDER_TOKEN);
  prices->GetChildByTag<TextButton>(2)->AddRes(12800, SPEND_SILVER);
  prices->GetChildByTag<TextButton>(3)->AddRes(20, SPEND_GOLD);
  prices->GetChildByTag<TextButton>(4)->setEnabled(false);
  exhibit(*scene, prices, {width / 2, 145}, "TextButton", 42);

  const auto stepper = newStepper();
  // Written by hand to match the minimum below, since the listener is added only after the range
  // is set.
  const auto amount = Label::create("x1", {.size = 18});
  amount->setPosition(column * 0.5F, 96);
  scene->addChild(amount);
  stepper->setName("stepper");
  stepper->setMin(1);
  stepper->setMax(3);
  stepper->AddListener([amount](int value) { amount->setString("x" + std::to_string(value)); });
  exhibit(*scene, stepper, {column * 0.5F, 60}, "Stepper", 34);
  exhibit(*scene, Switch::create(), {column * 1.2F, 60}, "Switch", 34);
  const auto box = newEditbox({column * 0.8F, 36});
  box->setText("风暴骑士");
  exhibit(*scene, box, {column * 2, 60}, "Editbox", 34);
  const auto older = ButtonRow::create();
  older->AddChild(
      newWithText({.normalImg = "ui_botton_up.png", .chooseImg = "ui_botton_down.png", .text = "登录"}).item);
  older->AddChild(newScaleBtn({.image = "ui_bg026.png", .onetext = "立即升级", .width = 90, .height = 50}));
  // Comes after both buttons are in the row, because a child added later would not be placed by
  // this call.
  older->alignItemsHorizontally(8);
  exhibit(*scene, older, {column * 3.25F, 60}, "older buttons", 34);
  return scene;
}
