/*
 * Shows a framed caption that types itself. The box and the label hang under one node, which goes
 * to showUntilTap, while the label runs a sequence of waits and text changes prepared by typeInto.
 */
#include "modules/zhujiemian/spare/guidesprite.h"

#include "engine/nineslice.h"
#include "engine/utf8.h"
#include "modules/gongyong/shared/popupmenu.h"
#include "proxy/uimanager.h"

static constexpr Size kBox{196, 120}, kText{156, 84};
static constexpr double kSecondsPerCharacter = 0.5;

static Action typeInto(Label& label, const std::string& text) {
  // Works on whole characters, since a Chinese one takes three bytes in UTF-8 and a cut by bytes
  // could split it.
  const std::u32string all = characters(text);
  std::vector<Action> steps;
  for (std::size_t count = 1; count <= all.size(); ++count) {
    steps.push_back(action::wait(kSecondsPerCharacter));
    // Sets the whole prefix, not one character more: three characters appear as prefixes of 1, 2
    // and 3 after 0.5, 1 and 1.5 seconds.
    steps.push_back(action::call([&label, shown = utf8(all.substr(0, count))] { label.setString(shown); }));
  }
  return action::sequence(std::move(steps));
}

void showGuideSprite() {
  const auto box = NineSlice::create("ui_bg03.png", kBox);
  const auto caption = Label::create("", {.size = 16,
                                          .color = {159, 28, 33},
                                          .box = kText,
                                          .edge = Edge::outline,
                                          .edgeColor = {255, 242, 210}});
  caption->setName("caption");
  caption->runAction(typeInto(*caption, say("时间：黎明之前\n地点：晨星要塞\n人物：年轻的领主")));
  box->setPosition(display::center());
  caption->setPosition(display::center());
  const auto whole = Node::create();
  whole->addChild(box);
  whole->addChild(caption);
  showUntilTap(whole);
}
