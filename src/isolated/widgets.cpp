/*
 * Builds the launcher's few widgets from engine nodes and manages the sprite sheets of its
 * screens. newButton() wraps one button in a menu of its own, and ask() places one or two of these
 * on a box that it adds to the scene. ask() keeps no pointer to the box: the scene holds it until
 * a tap on one of its buttons removes it.
 */
#include "isolated/widgets.h"

#include <utility>

#include "engine/director.h"
#include "engine/label.h"
#include "engine/nineslice.h"
#include "enginewrap/display.h"
#include "ui/captionbutton.h"
#include "zarn/say.h"

static constexpr int kAboveAll = 10'000'000;
static constexpr const char* kSheets[] = {"resource/ui/account", "resource/ui/loading", "resource/ui/common",
                                          "resource/ui/login"};

void loadLauncherSheets() {
  for (const std::string sheet : kSheets) spriteFrames->addSheet(sheet + ".plist");
}

void dropLauncherSheets() {
  for (const std::string sheet : kSheets) spriteFrames->removeSheet(sheet + ".plist");
}

std::shared_ptr<Sprite> newLoadingPicture() {
  auto picture = Sprite::create("loading.png");
  const Size size = picture->getContentSize(), screen = display::size();
  picture->setAnchor({0, 0});
  // Each axis has its own factor, so the picture fills the screen but may lose its proportions:
  // 1000x500 on a screen of 1000x750 is scaled by 1 and 1.5.
  picture->setScale(screen.width / size.width, screen.height / size.height);
  return picture;
}

std::shared_ptr<Menu> newButton(const std::string& name, const std::string& text, std::function<void()> onTap,
                                bool main) {
  const std::string look = main ? "ui_botton02" : "ui_botton";
  const auto button = newWithText({.normalImg = look + "_up.png",
                                   .chooseImg = look + "_down.png",
                                   .text = text,
                                   .size = {103, 42},
                                   .fontSize = 16})
                          .item;
  button->setHandler([onTap = std::move(onTap)](int) { onTap(); });
  button->setName(name);
  auto menu = Menu::create();
  menu->addChild(button);
  return menu;
}

void ask(const Question& question) {
  const auto box = NineSlice::create("ui_bg_2.png", {425, 258});
  box->setPosition(display::center());
  const auto add = [&](const std::shared_ptr<Node>& part, Point place) {
    part->setPosition(place);
    box->addChild(part);
  };
  const auto inside = Sprite::create("ui_bg_inside02.png");
  inside->setScale(1.79F, 1.18F);
  add(inside, {212, 127});
  add(Label::create(question.title, {.font = "Arial-BoldMT", .size = 16}), {212, 241});
  add(Label::create(question.text, {.font = "Arial-BoldMT", .size = 16}), {212, 150});

  // The box is held weakly because its own buttons keep these handlers, and a shared pointer would
  // close a cycle. The action is copied, since the question may be gone when the button is tapped.
  const auto close = [box = Weak<Node>(box)](const std::function<void()>& act) {
    return [box, act] {
      box->removeFromParent();
      if (act) act();
    };
  };
  // Alone, the button stands in the middle, at 212 of 425; beside a second one it moves to 314.
  add(newButton("confirm", say("确定"), close(question.confirm)), {question.cancel ? 314.0F : 212.0F, 60});
  if (question.cancel) add(newButton("cancel", say("取消"), close(question.cancel), false), {114, 60});
  director->getNextScene()->addChild(box, kAboveAll);
}
