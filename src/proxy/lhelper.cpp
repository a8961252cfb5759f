/*
 * Builds the boxes that ask the player something, and buttons and icons from single pictures. Both
 * kinds of question get their box from openBox(), which lays out the words, makes room for the
 * answers and adds the window to the scene; they then put a menu with their buttons on it. A
 * button closes the box through closeWindow() and hands it the work to do on closing. The handlers
 * refer to the box by plain reference, because the box owns the buttons: a shared pointer in a
 * handler would keep the box alive for good.
 */
#include "proxy/lhelper.h"

#include <algorithm>

#include "config/font.h"
#include "config/sounds.h"
#include "config/zorder.h"
#include "engine/nineslice.h"
#include "proxy/resourceproxy.h"
#include "ui/align.h"
#include "ui/basepane.h"
#include "ui/captionbutton.h"
#include "ui/textbutton.h"
#include "ui/toast.h"
#include "ui/windowparts.h"
#include "util/sound.h"

namespace {

constexpr Size kAnswer{103, 42};
constexpr float kAboveText = 30, kBelowText = 80;  // room for the close button, and for the answers

// A box in the middle of the scene that takes all touches. Without `onClose` it has no close button.
std::shared_ptr<Layer> openBox(const std::string& words, Size size, const std::function<void()>& onClose) {
  resourceProxy->LoadResourceByModule("tongyong");
  // The words get 20 units of margin on either side. Their height is only known once the label
  // exists and its lines are balanced.
  const auto text = Label::create(words, {.font = "Marker Felt",
                                          .size = config_font_size_20,
                                          .box = {size.width - 40, 0},
                                          .align = Align::center});
  balanceLines(*text);
  // The height has to be final before the box, its ground and the toasts are placed by it. With
  // words 60 high, 30 + 60 + 80 = 170 leaves a box of 200 as it is; words 120 high make it 230.
  size.height = std::max(size.height, kAboveText + text->getContentSize().height + kBelowText);
  // Halfway between the two reserved strips: in a box 200 high the words are centred at 125,
  // between 80 and 170.
  text->setPosition(size.width / 2, (size.height - kAboveText + kBelowText) / 2);

  auto box = Layer::create(size);
  align(*box);
  addBackdrop(*box);
  liftToasts(size.height / 2);
  const auto ground = NineSlice::create(onClose ? "ui_bg.png" : "ui_bg_2.png", size);
  ground->setPosition(size.width / 2, size.height / 2);
  box->addChild(ground);
  box->addChild(text);
  if (onClose)
    addCloseButton(*box, "ui_close_1.png", "ui_close_2.png", [&box = *box, onClose] {
      sound->playEffect(SOUND_EXIT_GAME);
      closeWindow(box, onClose);
    });
  addWindow(box, ZORDER_MAIN_DAILOG);
  return box;
}

// For callbacks that may be left out: calling an empty std::function throws.
void call(const std::function<void()>& function) {
  if (function) function();
}

}  // namespace

namespace lhelper {

// Every way of closing the box runs `winClose`; a button runs its own function after that.
std::shared_ptr<Node> ask(const Question& question) {
  const bool two = question.tag == 1;
  // Holds a copy of the callback, since `question` is only borrowed and the player answers long
  // after this function has returned.
  const std::function<void()> closed = [winClose = question.winClose] { call(winClose); };
  // Only words are measured, so a question with a `layer` has to bring a height that suits it. A
  // null function here means no close button, and also selects the other background.
  auto box = openBox(question.layer ? "" : question.str, {question.width, question.height},
                     two || question.noclose ? nullptr : closed);
  if (question.layer) box->addChild(question.layer);

  const auto menu = Menu::create();
  box->addChild(menu);
  const auto addAnswer = [&](const std::string& text, const std::string& look,
                             const std::function<void()>& chosen) {
    auto button =
        newWithText(
            {.normalImg = look + "_up.png", .chooseImg = look + "_down.png", .text = text, .size = kAnswer})
            .item;
    button->setHandler([&box = *box, closed, chosen](int) {
      sound->playEffect(SOUND_FUNCTION_CLICK);
      closeWindow(box, [&] {
        closed();
        call(chosen);
      });
    });
    menu->addChild(button);
    return button;
  };
  // With two buttons the first one takes `func1` and the second `func2`; a single button takes
  // `func2`.
  const auto first = addAnswer(question.onetext, "ui_botton02", two ? question.func1 : question.func2);
  if (two) {
    // Leaves 40 units beside each button: in a box 400 wide the centres are at 91.5 and 308.5.
    // Being 42 high and centred at 42, the buttons reach from 21 to 63, below the words, which
    // begin at 80.
    const Point place{kAnswer.width / 2 + 40, kAnswer.height};
    first->setPosition(place);
    addAnswer(question.twotext, "ui_botton", question.func2)->setPosition(question.width - place.x, place.y);
  } else {
    first->setPosition(question.width / 2, kAnswer.height);
  }
  return box;
}

std::shared_ptr<Node> askWithGold(const PriceQuestion& question) {
  // The function does nothing, but it isn't empty, and so the box gets its close button. Closing
  // it that way doesn't call `confirm`.
  auto box = openBox(question.str, {question.width, question.height}, [] {});
  const auto button = TextButton::create(
      {.text = question.twotext, .width = 130, .height = 56, .fontSize = config_font_size_16});
  button->AddRes(question.money, question.kind);
  // The price is copied along with the callback, so `confirm` receives the amount that was shown
  // on the button.
  button->AddListener([&box = *box, confirm = question.confirm, money = question.money] {
    closeWindow(box, [&] {
      if (confirm) confirm(money);
    });
  });
  // The upper edge of the button touches the strip kept for the words: one that is 56 high is
  // centred at 52 and ends at 80.
  button->setPosition(question.width / 2, kBelowText - button->getContentSize().height / 2);
  const auto menu = Menu::create();
  menu->addChild(button);
  box->addChild(menu);
  return box;
}

std::shared_ptr<ButtonD> newMenuItemImage(const ImageItem& item) {
  // Three ways to look when disabled: with `disabled` set, the plain image, even if
  // `imageDisabled` is given; otherwise `imageDisabled` if there is one; otherwise the plain image
  // in grey.
  const bool ownDisabled = !item.disabled && !item.imageDisabled.empty();
  auto button = ButtonD::create(
      {.skin = data::Skin{.button_normal_bg = item.image,
                          .button_down_bg = item.imageSelected.empty() ? item.image : item.imageSelected,
                          .button_disabled_bg = ownDisabled ? item.imageDisabled : item.image}});
  button->getLook(MenuItem::disabled)->setGray(!ownDisabled && !item.disabled);
  if (item.color) button->getLook(MenuItem::normal)->setColor(*item.color);
  for (const auto look : {MenuItem::normal, MenuItem::selected, MenuItem::disabled})
    button->getLook(look)->setScale(item.scale);
  if (item.listener) button->AddListener(item.listener);
  button->setPosition(item.x, item.y);
  button->setTag(item.tag);
  return button;
}

std::shared_ptr<ButtonD> pushBtnItem(const ImageItem& item) {
  auto button = newMenuItemImage(item);
  button->SetPushState();
  return button;
}

std::shared_ptr<Sprite> imageword(const ImageWord& icon) {
  auto picture = Sprite::create(icon.img);
  picture->setPosition(icon.x, icon.y);
  const Size size = picture->getContentSize();
  // Indexed by ImageWord::Place, so the order must follow that enum. The place is that of the
  // icon, hence RIGHT puts the word on the left. For an icon 40 wide and a size of 18 the three
  // values are 20, -43 and 49.
  const float across[] = {size.width / 2, -size.width - 3, size.width + icon.size / 2};
  const auto word = Label::create(icon.word, {.size = icon.size});
  word->setPosition(across[icon.tag], size.height / 2);
  picture->addChild(word);
  return picture;
}

}  // namespace lhelper
