/*
 * Gives the gallery's scenes their common frame and parts. A scene calls galleryStage first, which
 * loads the sheets and sets ground and title, and then adds its nodes with exhibit. Buttons are
 * built from panels, one for each state.
 */
#include "gallery/stage.h"

#include <utility>

#include "engine/director.h"
#include "engine/nineslice.h"
#include "engine/spriteframes.h"

std::shared_ptr<Scene> galleryStage(const std::string& title) {
  // Must happen before a picture is made by its frame name. A scene that needs frames from a
  // further sheet needs it listed here.
  for (const char* sheet : {"ui/common", "ui/common02", "ui/common03", "ui/fight", "ui/effect_13",
                            "icon/icon_skill02", "map/conglin_01", "map/conglin_02", "map/conglin_03",
                            "icon/icon_props", "ui/login", "ui/defence", "ui/territory"}) {
    spriteFrames->addSheet("resource/" + std::string(sheet) + ".plist");
  }
  auto scene = Scene::create();
  const Size size = director->getSize();
  scene->addChild(ColorLayer::create({44, 38, 58, 255}, size), -1);
  auto heading = Label::create(
      title, {.font = "Arial-BoldMT", .size = 20, .color = {242, 184, 60}, .edge = Edge::shadow});
  heading->setPosition(size.width / 2, size.height - 18);
  scene->addChild(heading);
  return scene;
}

void exhibit(Node& scene, const std::shared_ptr<Node>& node, Point place, const std::string& caption,
             float below) {
  node->setPosition(place);
  scene.addChild(node);
  auto label = Label::create(caption, {.size = 12, .color = {200, 196, 214}});
  // The caption is a sibling of the node, not its child, so a scaled or rotated exhibit leaves it
  // upright and in its usual size.
  label->setPosition(place - Point{0, below});
  scene.addChild(label);
}

std::shared_ptr<Node> galleryPanel(const std::string& frame, Size size, const std::string& text) {
  auto panel = NineSlice::create(frame, size);
  if (text.empty()) return panel;
  auto label = Label::create(text, {.size = 16, .color = {255, 242, 210}, .edge = Edge::outline});
  label->setPosition(size.width / 2, size.height / 2);
  panel->addChild(label);
  return panel;
}

std::shared_ptr<MenuItem> galleryButton(const std::string& text, Size size, std::function<void()> tapped) {
  // The same size and text in each state, so that a press changes nothing but the skin.
  return MenuItem::create(galleryPanel("ui_botton_up.png", size, text),
                          galleryPanel("ui_botton_down.png", size, text),
                          galleryPanel("ui_botton_gray.png", size, text), [tapped = std::move(tapped)](int) {
                            // The default is an empty function, and calling that would throw.
                            if (tapped) tapped();
                          });
}
