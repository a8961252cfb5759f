#pragma once

#include <functional>

#include "engine/layer.h"
#include "engine/weak.h"
#include "ui/textbutton.h"
#include "zarn/say.h"

struct DialogOptions {
  std::string content = "***********";
  std::string title;                  // none if empty
  std::function<void(int tag)> func;  // 1 for OK, 2 for Cancel; the dialog is closed by then
  int num = 1;                        // 2 adds Cancel
  std::string onetext = say("确定"), twotext = say("取消");
  float width = 400, height = 200;
  WidgetSkin skin;
};

// A question that the player has to answer first.
//
//   showDialog(ZORDER_MAIN_DAILOG, {.content = say("是否立即完成"), .func = [this](int) { finish(); }})
//       ->SetOneButtonRes(SPEND_GOLD, price);
class Dialog : public Layer {
 public:
  static std::shared_ptr<Dialog> create(const DialogOptions& options = {}) {
    return std::make_shared<Dialog>(options);
  }

  explicit Dialog(const DialogOptions& options);

  void HideClose();  // only an answer closes the dialog
  void SetCloseFunc(std::function<void()> close) { onClose_ = std::move(close); }  // closed without an answer
  void SetOneButtonRes(Spend kind = SPEND_GOLD, int amount = 0) { ok_->AddRes(amount, kind); }
  void SetButtonOKText(const std::string& text) { ok_->SetText(text); }
  const std::shared_ptr<TextButton>& GetOneButton() const { return ok_; }

 private:
  void addBox(const data::Skin& skin);
  void addButtons(const DialogOptions& options);
  Rect addText(const std::string& text, float middle, float bottom, float top);

  std::shared_ptr<Sprite> box_;
  std::string plainBox_;  // the picture for a box without a close button
  std::shared_ptr<MenuItem> close_;
  std::shared_ptr<TextButton> ok_;
  std::function<void()> onClose_;
};

Weak<Dialog> showDialog(int z, const DialogOptions& options);  // as a window of the current scene

struct YesNoQuestion {
  std::string content;
  std::function<void()> yes, no;  // `no` may be empty; closing the question is a no, too
  std::string yesText = say("确定");
  float height = 200;
};

//   askYesNo(ZORDER_MAIN_DAILOG, {.content = say("取消保护期掠夺"), .yes = [this] { dropShield(); }});
Weak<Dialog> askYesNo(int z, const YesNoQuestion& question);
