/*
 * Builds a developer's scene with two text fields and two buttons, and lays the layout named there
 * over it. A tap on the create button passes both texts to open(), which checks them and calls
 * showLayout(). The layout lives in a touch layer of its own in the current scene, so removing
 * that layer is all it takes to close it.
 */
#include "harness/layouts/workbench.h"

#include "config/zorder.h"
#include "engine/screen.h"
#include "engine/touch.h"
#include "ui/align.h"
#include "ui/controls.h"
#include "ui/gamequeries.h"
#include "ui/layouts.h"
#include "ui/textbutton.h"
#include "ui/toast.h"
#include "zarn/log.h"
#include "zarn/say.h"

// Touches reach the controls of the workbench first, and the buttons of a layout never.
static constexpr int kControlTouches = -2001, kLayoutTouches = -2000;

void showLayout(const std::string& directory, const std::string& name) {
  const auto pane = layouts->preview(directory, name);
  align(*pane);
  const auto layer = TouchLayer::create(kLayoutTouches, /*swallows=*/true);
  layer->addChild(pane);
  layer->onBegan = [](const Touch&) { return true; };
  // The callback keeps a raw pointer because the layer owns the callback: a shared pointer in it
  // would form a cycle, and the layer would never be freed.
  layer->onEnded = [layer = layer.get()](const Touch&) { layer->removeFromParent(); };
  gameQueries->currentScene()->addChild(layer, ZORDER_ANNOUNCE + 1);
}

namespace {

constexpr int kControls = 100000;  // their z, above all layouts
constexpr Color kOrange{243, 152, 0};

// What a developer types, `down` points below the upper right corner.
std::shared_ptr<EditBox> addField(Node& scene, const std::string& placeholder, float down) {
  auto field = newEditbox({160, 40}, data::Skin{.editbox_bg = "ui_login_bg02.png"});
  field->setPlaceholder(placeholder, {.size = 17, .color = {160, 160, 160}});
  field->setStyle({.size = 14});
  field->setMaxLength(40);
  field->setTouchNumber(kControlTouches);
  field->setAnchor({0.5, 0.5});
  field->setPosition(display::width() - 80, display::height() - down);
  scene.addChild(field, kControls);
  return field;
}

void addButton(Node& scene, const std::string& text, float down, std::function<void()> tapped) {
  const auto row = textButtonRow(
      {{.text = text, .skin = "textButton6", .width = 146, .height = 43, .fontColor = kOrange}});
  row->Child()->AddListener(std::move(tapped));
  row->setTouchNumber(kControlTouches);
  // 73 and 21.5 are half of the button's 146 by 43, so `down` counts to its upper edge here, but
  // to the middle of a field in addField(). The field at 120 is 40 high and ends at 140, just
  // where the button below it begins.
  row->setPosition(display::width() - 73, display::height() - 21.5F - down);
  scene.addChild(row, kControls);
}

// Bad names are turned away before anything is loaded. A failure while loading goes to the log and
// to an alert, so the scene stays and the developer can correct the file and tap again.
void open(const std::string& directory, const std::string& name) {
  if (directory.empty() || name.empty()) return showAlert({say("名字不能为空")});
  if (name.find("pane") != std::string::npos) return showAlert({say("pane名去掉后面的“pane”四个字母")});
  try {
    showLayout(directory, name);
  } catch (const std::exception& fault) {  // of a file that somebody is just writing
    vellog("%s", fault.what());
    showAlert({.text = fault.what(), .seconds = 8});
  }
}

}  // namespace

void openWorkbench() {
  screen->setStatistics(false);
  const auto scene = Scene::create();
  const auto ground = Sprite::create("ui_login_bg1.png");
  ground->setPosition(display::center());
  // One factor serves both directions: the picture fills the height of the screen and keeps its
  // proportions, whatever width results.
  ground->setScale(display::height() / ground->getContentSize().height);
  scene->addChild(ground);

  const auto directory = addField(*scene, say("文件夹名"), 80), name = addField(*scene, say("pane名"), 120);
  addButton(*scene, say("创建面板"), 140, [=] { open(directory->getText(), name->getText()); });
  addButton(*scene, say("退出"), 0, [] { director->end(); });
  director->replaceScene(scene);
}
