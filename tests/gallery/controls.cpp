/*
 * Builds one scene of controls that respond to touch: menus, edit boxes, a stepper and an area to
 * draw on, each group added by its own helper. The callbacks set here carry the behaviour, such as
 * opening a dialog, updating a number or leaving a spark. Where a callback is held by something
 * inside the node it works on, it captures that node weakly, so that the two don't keep each other
 * alive.
 */
#include <cmath>

#include "config/zorder.h"
#include "engine/director.h"
#include "engine/editbox.h"
#include "engine/sprite.h"
#include "engine/stepper.h"
#include "gallery/gallery.h"
#include "gallery/stage.h"

using namespace action;

namespace {

constexpr Color kText{255, 242, 210}, kQuiet{200, 196, 214};

// Dims the scene and takes all touches until its button is tapped.
std::shared_ptr<Node> dialog() {
  // The layer comes back without a parent; whoever calls this adds it to a scene, above what it
  // has to cover.
  const Size screen = director->getSize();
  auto dark = ColorLayer::create({0, 0, 0, 150}, screen);
  // Order -1 puts the layer that takes touches below the box, whose button must still get its tap.
  dark->addChild(PriorityLayer::create(), -1);
  auto box = galleryPanel("ui_bg03.png", {420, 170});
  box->setPosition(screen.width / 2, screen.height / 2);
  dark->addChild(box);
  auto text = Label::create("Nothing behind this box can be touched.", {.size = 18, .color = kText});
  // The box is 420 wide, so 210 is its middle, for the text and for the menu below.
  text->setPosition(210, 115);
  box->addChild(text);
  auto menu = Menu::create();
  menu->setPosition(210, 50);
  // The button belongs to the layer through the menu and the box. A strong capture would close
  // that ring, and the layer would stay in memory after its removal.
  menu->addChild(galleryButton("OK", {110, 44}, [dark = Weak<Node>(dark)] { dark->removeFromParent(); }));
  box->addChild(menu);
  return dark;
}

void addButtons(const std::shared_ptr<Scene>& scene, float width) {
  // Takes the scene weakly, as the scene owns the button that holds this callback. Each tap builds
  // a new dialog.
  const auto open = galleryButton("opens a dialog", {160, 44}, [scene = Weak<Scene>(scene)] {
    scene->addChild(dialog(), ZORDER_MAIN_DAILOG);
  });
  const auto pressed = galleryButton("pressed", {110, 44});
  pressed->setSelected(true);
  const auto disabled = galleryButton("disabled", {110, 44});
  disabled->setEnabled(false);
  const auto row = Menu::create();
  for (const auto& item : {open, pressed, disabled}) row->addChild(item);
  row->alignItemsHorizontally(6);
  exhibit(*scene, row, {width * 0.33F, 395}, "a menu", 36);

  const auto tabs = RadioMenu::create();
  for (const char* text : {"hero", "bag", "shop"}) tabs->addChild(galleryButton(text, {64, 40}));
  tabs->alignItemsHorizontally(0);
  // Children count from 0, so this picks "bag". The cast to a reference throws if that child is
  // not a MenuItem.
  tabs->choose(dynamic_cast<const MenuItem&>(*tabs->getChildren()[1]));
  exhibit(*scene, tabs, {width * 0.82F, 395}, "a radio menu", 36);
}

void addBoxes(Scene& scene, float width) {
  // Gives the box back so that a caller can change it further, as the password box does. With a
  // width of 640 each box is about 183 wide, which leaves 30 between neighbours.
  const auto add = [&](float x, const std::string& text, const std::string& caption) {
    auto box = EditBox::create({width / 3 - 30, 40}, galleryPanel("ui_bg_inside02.png", {}));
    box->setStyle({.size = 18, .color = kText});
    box->setPlaceholder("请输入", {.size = 18, .color = kQuiet});
    box->setText(text);
    exhibit(scene, box, {x, 295}, caption, 32);
    return box;
  };
  add(width / 6, "剑圣 Orrin", "an edit box");
  add(width / 2, "secret", "for a password")->setMasked(true);
  add(width * 5 / 6, "", "with a placeholder");
}

void addStepper(Scene& scene, float width) {
  auto number = Label::create("3", {.font = "Arial-BoldMT", .size = 28, .color = kText});
  auto stepper = Stepper::create(galleryPanel("ui_botton_up.png", {48, 48}, "-"),
                                 galleryPanel("ui_botton_up.png", {48, 48}, "+"));
  stepper->setRange(1, 10);
  // The value is set before onChange exists, so this doesn't update the number; the label starts
  // with its own "3", and the two must be kept equal.
  stepper->setValue(3);
  stepper->onChange = [number](const Stepper& changed) {
    number->setString(std::to_string(changed.getValue()));
  };
  exhibit(scene, stepper, {width * 0.17F, 165}, "a stepper, from 1 to 10", 42);
  number->setName("count");
  number->setPosition(width * 0.17F + 76, 165);
  scene.addChild(number);
}

// Fingers leave sparks; until one comes, the layer draws by itself.
void addSparks(Scene& scene, float width) {
  // In screen coordinates, the same as the touches. With a width of 640 it runs from about 243 to
  // 614 across and from 75 to 240 upwards.
  const Rect area{width * 0.38F, 75, width * 0.58F, 165};
  auto ground = galleryPanel("ui_bg_inside02.png", area.size());
  exhibit(scene, ground, area.center(), "a touch layer: draw on it, with any number of fingers", 98);
  // The ground's own repeating action holds a copy of this, hence the weak handle. Places come in
  // as screen points and are converted, because the gem is a child of the ground.
  const auto spark = [ground = Weak<Node>(ground)](Point place) {
    auto gem = Sprite::create("ui_coins.png");
    gem->setScale(0.6F);
    gem->setPosition(ground->fromScreen(place));
    // A gem lives for one second and then takes itself off the ground, so the sparks don't pile
    // up.
    gem->runAction(sequence({together({scaleTo(1, 0), rotateBy(1, 180)}), removeSelf()}));
    ground->addChild(gem);
  };
  auto layer = TouchLayer::create(0, true, true);
  layer->onBegan = [=](const Touch& touch) {
    // A touch that begins outside the area is refused. The first one inside ends the self-drawing
    // for good, while gems already there finish, since their actions run on the gems themselves.
    if (!area.contains(touch.place)) return false;
    ground->stopAllActions();
    return true;
  };
  layer->onMoved = [spark](const Touch& touch) { spark(touch.place); };
  // The angle is shared because the lambda below captures by value and can't change its own
  // copies; through the pointer it can.
  auto way = std::make_shared<float>(0.0F);
  ground->runAction(forever(sequence({wait(0.03), call([=] {
                                        *way += 0.12F;
                                        // The height turns twice as fast as the width, which draws
                                        // a lying figure eight. A full round takes 2 * pi / 0.12,
                                        // about 52 steps of 0.03 s, or some 1.6 s.
                                        spark(area.center() +
                                              Point{area.width * 0.4F * std::cos(*way),
                                                    area.height * 0.35F * std::sin(*way * 2)});
                                      })})));
  scene.addChild(layer);
}

}  // namespace

std::shared_ptr<Scene> galleryControls() {
  auto scene = galleryStage("控件 Controls");
  const float width = director->getSize().width;
  addButtons(scene, width);
  addBoxes(*scene, width);
  addStepper(*scene, width);
  addSparks(*scene, width);
  return scene;
}
