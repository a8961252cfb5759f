#pragma once

#include <functional>
#include <memory>
#include <string>

#include "config/resources.h"
#include "ui/dialog.h"

// Questions to the player, and the simplest of buttons.
namespace lhelper {

struct Question {
  int tag = 0;  // 0 has one button and one to close it, 1 has two buttons
  std::string str = say("操作错误");
  std::string onetext = say("确定"), twotext = say("取消");
  std::function<void()> func1, func2;  // of the two buttons; a single one calls the second
  std::function<void()> winClose;      // however the question is closed, before the answer counts
  bool noclose = false;                // nothing but the button closes it
  std::shared_ptr<Node> layer;         // in the place of `str`
  float width = 400, height = 200;
};

// Asks the player, over everything else on the scene.
//
//   lhelper::ask({.tag = 1, .str = say("退出游戏吗?"), .func1 = [] { director->end(); }});
std::shared_ptr<Dialog> ask(const Question& question);

struct PriceQuestion {
  std::string str;
  int money = 0;
  Spend kind = SPEND_GOLD;
  std::function<void(int money)> confirm;
  std::string twotext = say("确定");
  float width = 400, height = 200;
};

// The same with a price on the button, red when the player can't pay it.
std::shared_ptr<Dialog> askWithGold(const PriceQuestion& question);

// A button of two pictures, for a menu to hold. With `push` the first stays in sight under the second.
std::shared_ptr<ButtonD> newMenuItemImage(const std::string& image, const std::string& selected,
                                          bool push = false);

}  // namespace lhelper
