#include "ui/dialog.h"

#include "config/font.h"
#include "engine/nineslice.h"
#include "engine/touch.h"
#include "ui/align.h"
#include "ui/windowparts.h"
#include "util/pictures.h"

Dialog::Dialog(const DialogOptions& options) {
  const Size size{options.width, options.height};
  setContentSize(size);
  align(*this);
  addChild(PriorityLayer::create(), -1);

  const data::Skin skin = options.skin.over("dialog");
  box_ = NineSlice::create(skin.dialog_bg, size);
  box_->setPosition(size.width / 2, size.height / 2);
  addChild(box_);
  plainBox_ = skin.no_close_bg;
  close_ = addCloseButton(*this, skin.dialog_close_normal, skin.dialog_close_down,
                          [this] { closeWindow(*this, onClose_); });
  addText(options.content, 20);
  if (!options.title.empty()) addText(options.title, 70);

  const auto buttons = ButtonRow::create();
  addChild(buttons, 100);
  const auto addButton = [&](const std::string& text, int tag) {
    auto button = TextButton::create({.text = text, .fontSize = config_font_size_16});
    button->AddListener([this, answer = options.func](int answered) {
      closeWindow(*this, [&] {
        if (answer) answer(answered);
      });
    });
    buttons->AddChild(button, 0, tag);
    return button;
  };
  ok_ = addButton(options.onetext, 1);
  const Size own = ok_->getContentSize();
  if (options.num == 2) {
    const float aside = own.width / 2 + 30, up = own.height / 2 + 10;
    ok_->SetPosition(aside, up);
    addButton(options.twotext, 2)->SetPosition(size.width - aside, up);
  } else {
    ok_->SetPosition(size.width / 2, own.height);
  }
}

void Dialog::addText(const std::string& text, float up) {
  const Size size = getContentSize();
  const auto label = Label::create(text, {.box = {size.width - 60, 0}, .align = Align::center});
  label->setPosition(size.width / 2, size.height / 2 + up);
  addChild(label);
}

void Dialog::HideClose() {
  close_->setVisible(false);
  setSpriteFrame(*box_, plainBox_);
}
