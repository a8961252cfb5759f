/*
 * Assembles bars as trees: the filling picture is the parent, while grounds, second bar and text
 * are its children and so move and scale with it.
 */
#include "ui/spare/progressbar.h"

#include "engine/label.h"
#include "zarn/say.h"

std::shared_ptr<ProgressSprite> newProgressBar(const ProgressBarOptions& options) {
  auto bar = ProgressSprite::create(options.progressimg);
  bar->setStart(options.mid);
  bar->setPosition(options.x, options.y);
  bar->setScale(options.scale);
  // An empty name adds no ground. The negative z puts grounds behind the bar's own picture, the
  // second above the first.
  const auto addGround = [&](const std::string& frame, int z, int tag) {
    if (frame.empty()) return;
    const auto ground = Sprite::create(frame);
    ground->setAnchor({0, 0});
    ground->setPosition(options.xpadding, options.ypadding);
    bar->addChild(ground, z, tag);
  };
  addGround(options.progressbg, -2, 11);
  addGround(options.progressbg2, -1, 0);
  return bar;
}

std::shared_ptr<ProgressSprite> newDoubleProgressBar(const ProgressBarOptions& options,
                                                     const std::string& second) {
  auto bar = newProgressBar(options);
  // The unscaled size, which is what the children's positions refer to.
  const Size size = bar->getContentSize();
  const auto behind = ProgressSprite::create(second);
  behind->setPosition(size.width, 0);
  bar->addChild(behind, 1, 2);
  const auto limit = Label::create(say("上限"), {.size = 16});
  limit->setAnchor({0, 0});
  // Centred below the bar: with a bar 200 wide and a text 40 by 16, x is 80 and y is -24, which
  // leaves 8 between them.
  limit->setPosition((size.width - limit->getContentSize().width) / 2, -limit->getContentSize().height - 8);
  bar->addChild(limit, 1, 1);
  return bar;
}
