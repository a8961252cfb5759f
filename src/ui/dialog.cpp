/*
 * Composes a message box from a picture, a close button, one or two answers and texts fitted into
 * the space between. The buttons have to exist before the texts, because the content's lower limit
 * is taken from ok_. An answer and the close button both leave through closeWindow(), each handing
 * over its own function to call. askYesNo() builds on this and turns closing into a no.
 */
#include "ui/dialog.h"

#include <algorithm>

#include "config/font.h"
#include "config/sounds.h"
#include "engine/nineslice.h"
#include "ui/align.h"
#include "ui/basepane.h"
#include "ui/scrolltext.h"
#include "ui/toast.h"
#include "ui/windowparts.h"
#include "util/pictures.h"
#include "util/sound.h"

static constexpr float kBorder = 14;  // of the box's picture

Dialog::Dialog(const DialogOptions& options) {
  setContentSize({options.width, options.height});
  align(*this);
  addBackdrop(*this);
  liftToasts(options.height / 2);
  addBox(options.skin.over("dialog"));
  addButtons(options);

  float top = options.height - kBorder;
  if (!options.title.empty()) {
    // At a height of 200 the title is centred on 170 and has the space from 150 to 186. Its lower
    // edge then becomes the upper limit of the content.
    const float middle = options.height / 2 + 70;
    top = addText(options.title, middle, middle - 20, top).y;
  }
  addText(options.content, options.height / 2 + 20, ok_->getBoundingBox().top() + 6, top);
}

void Dialog::addBox(const data::Skin& skin) {
  const Size size = getContentSize();
  box_ = NineSlice::create(skin.dialog_bg, size);
  box_->setPosition(size.width / 2, size.height / 2);
  addChild(box_);
  plainBox_ = skin.no_close_bg;
  // onClose_ is read at the tap, so SetCloseFunc() can still set it after the dialog has been
  // built.
  close_ = addCloseButton(*this, skin.dialog_close_normal, skin.dialog_close_down, [this] {
    sound->playEffect(SOUND_EXIT_GAME);
    closeWindow(*this, onClose_);
  });
}

void Dialog::addButtons(const DialogOptions& options) {
  const auto buttons = ButtonRow::create();
  addChild(buttons, 100);
  const auto add = [&](const std::string& text, int tag, const WidgetSkin& skin = {}) {
    auto button = TextButton::create(
        {.text = text, .skin = skin, .width = 124, .height = 52, .fontSize = config_font_size_16});
    // The answer function is copied, as the options needn't outlive the constructor. The inner
    // function merely refers to that copy and to the tag, so it must not be kept beyond the call
    // of closeWindow().
    button->AddListener([this, answer = options.func](int answered) {
      closeWindow(*this, [&] {
        if (answer) answer(answered);
      });
    });
    buttons->AddChild(button, 0, tag);
    return button;
  };
  ok_ = add(options.onetext, 1);
  const Size own = ok_->getContentSize();
  // Any number but 2 gives a single button, centred.
  if (options.num != 2) return ok_->setPosition(options.width / 2, own.height);
  // Buttons of 124 by 52 have their middles 62 + 30 = 92 from the sides and 26 + 14 + 4 = 44 above
  // the bottom.
  const float aside = own.width / 2 + 30, up = own.height / 2 + kBorder + 4;
  ok_->setPosition(aside, up);
  add(options.twotext, 2, "textButton7")->setPosition(options.width - aside, up);
}

// To stay between `bottom` and `top`, a long text first moves away from `middle`, then gets smaller, and
// scrolls in the end.
Rect Dialog::addText(const std::string& text, float middle, float bottom, float top) {
  const float width = getContentSize().width;
  TextStyle style{.box = {width - 60, 0}, .align = Align::center};
  const auto label = Label::create(text, style);
  // A smaller size can also wrap into fewer lines, so the height is measured again after each
  // step.
  while (label->getContentSize().height > top - bottom && style.size > config_font_size_14) {
    style.size -= 2;
    label->setStyle(style);
  }
  if (label->getContentSize().height > top - bottom) {
    const auto view = std::make_shared<ScrollText>(Size{style.box.width, top - bottom}, style);
    view->setPosition((width - style.box.width) / 2, bottom);
    view->setString(text);
    addChild(view);
    return view->getBoundingBox();
  }
  balanceLines(*label);
  const float half = label->getContentSize().height / 2;
  // Between 80 and 186 with a wanted middle of 120, a text 60 high stays at 120. One 100 high
  // would reach down to 70, so it moves up to 130 and rests on the lower limit.
  label->setPosition(width / 2, std::max(bottom + half, std::min(middle, top - half)));
  addChild(label);
  return label->getBoundingBox();
}

void Dialog::HideClose() {
  close_->setVisible(false);
  setSpriteFrame(*box_, plainBox_);
}

Weak<Dialog> showDialog(int z, const DialogOptions& options) { return openWindow<Dialog>(z, options); }

Weak<Dialog> askYesNo(int z, const YesNoQuestion& question) {
  // Wraps the optional `no`, so that the second button and the close button can both call it
  // unchecked.
  const auto refused = [no = question.no] {
    if (no) no();
  };
  const auto answered = [yes = question.yes, refused](int button) {
    if (button == 1) {
      // Has to be set, unlike `no`, as it is called without a check.
      yes();
    } else {
      refused();
    }
  };
  const auto dialog = showDialog(z, {.content = question.content,
                                     .func = answered,
                                     .num = 2,
                                     .onetext = question.yesText,
                                     .height = question.height});
  // Setting this after the dialog is shown is early enough, since it is read when the player
  // closes it.
  dialog->SetCloseFunc(refused);
  return dialog;
}
