/*
 * Builds separate interface pieces: a side window, two backgrounds, an attribute label and a skill
 * card. Each function returns a new node without a parent, which the caller has to place and add.
 */
#include "modules/juese/spare/juese_item.h"

#include "engine/nineslice.h"
#include "enginewrap/display.h"
#include "ui/layouts.h"
#include "ui/spare/winframe.h"
#include "util/descmanager.h"
#include "util/iconmanager.h"
#include "util/pictures.h"
#include "valueobject/jineng_vo.h"
#include "zarn/say.h"

namespace juese_item {

static constexpr float kInnerHeight = 315;

// The anchor is a fraction of the child's size and the place is in the parent's coordinates: {0.5,
// 1} at {width / 2, height} hangs the child from the middle of the top edge.
static void put(Node& parent, const std::shared_ptr<Node>& child, Point anchor, Point place) {
  child->setAnchor(anchor);
  child->setPosition(place);
  parent.addChild(child);
}

std::shared_ptr<Node> createWin(std::function<void()> closefun) {
  const Size size{display::width(), display::height() - 125};
  auto window = newSideWindow({.width = size.width, .height = size.height, .func = std::move(closefun)});
  put(*window, Sprite::create("ui_general_bg_top.jpg"), {0.5, 1}, {size.width / 2, size.height});
  put(*window, Sprite::create("ui_role_top.png"), {0.5, 1}, {size.width / 2, size.height});
  put(*window, Sprite::create("ui_general_bg_down.jpg"), {0.5, 0}, {size.width / 2, 0});
  return window;
}

std::shared_ptr<Node> inbg() {
  return NineSlice::create("ui_bg_inside02.png", {display::width() - 135, kInnerHeight});
}

std::shared_ptr<Node> inbg1() {
  auto wide = NineSlice::create("ui_bg_inside02.png", {display::width() - 340, kInnerHeight});
  // The right lower corner of the narrow piece sits on the left lower corner of the wide one, so
  // it reaches 215 to the left of its parent. On a display 960 wide, the pieces measure 620 and
  // 215.
  put(*wide, NineSlice::create("ui_bg_inside02.png", {215, kInnerHeight}), {1, 0}, {});
  return wide;
}

std::shared_ptr<Node> attributeLabel(const std::string& attribute) {
  // "sp" has a name and an icon of its own here, while "hp" has only its own name.
  const bool magic = attribute == "sp";
  const std::string name = magic               ? say("魔力")
                           : attribute == "hp" ? say("生命")
                                               : DescManager::GetAttrName(attribute);
  auto label = Label::create(name, {.size = 16});
  // The icon lies left of the label's origin and outside its content size, so the caller must
  // leave room there.
  put(*label, Sprite::create(magic ? "ui_role_icon_magic.png" : IconManager::GetAttrIcon(attribute)),
      {1, 0.5}, {0, label->getContentSize().height / 2});
  return label;
}

std::shared_ptr<Node> skill_item(const Vo_Jineng_Class& skill) {
  auto card = layouts->create("juese", "skill_item");
  setDisplayFrame(*card->get<Sprite>("icon"), skill.GetIcon());
  // The row is read without a test, so the skill has to have one.
  card->get<Label>("mingzi")->setString(say(skill.row->name));
  card->get<Label>("shuoming")->setString(skill.GetFullDesc());
  card->get<Label>("xiaohao")->setString(say("消耗 %d 魔法", skill.row->sp_cost));
  return card;
}

}  // namespace juese_item
