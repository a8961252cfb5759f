#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "config/resources.h"
#include "ui/button.h"
#include "zarn/say.h"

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
  float width = 400, height = 200;     // higher if the text needs it
};

// Asks the player, over everything else on the scene.
//
//   lhelper::ask({.tag = 1, .str = say("退出游戏吗?"), .func1 = [] { director->end(); }});
std::shared_ptr<Node> ask(const Question& question);

struct PriceQuestion {
  std::string str = "这是一个说明";
  int money = 0;
  Spend kind = SPEND_GOLD;
  std::function<void(int money)> confirm;
  std::string twotext = say("确定");
  float width = 400, height = 200;
};

// The same with a price on the button, red when the player can't pay it.
std::shared_ptr<Node> askWithGold(const PriceQuestion& question);

struct ImageItem {
  std::string image, imageSelected;
  std::string imageDisabled;  // by default a grey `image`
  bool disabled = false;      // true lets it look as ever while it is disabled
  Button::Listener listener;
  int tag = 0;
  float x = 0, y = 0, scale = 1;  // the scale is that of the pictures alone
  std::optional<Color> color;     // of `image`
};

// A button of plain pictures, for a menu to hold.
std::shared_ptr<ButtonD> newMenuItemImage(const ImageItem& item);
std::shared_ptr<ButtonD> pushBtnItem(const ImageItem& item);  // `image` stays visible under the pressed one

struct ImageWord {
  enum Place { CENTER, RIGHT, LEFT };  // where the icon stands, seen from the word

  std::string img, word;
  float x = 0, y = 0, size = 18;
  Place tag = CENTER;
};

std::shared_ptr<Sprite> imageword(const ImageWord& icon);  // an icon that carries a word

}  // namespace lhelper
