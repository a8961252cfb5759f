#include "proxy/lhelper.h"

#include "config/zorder.h"
#include "proxy/sceneproxy.h"

namespace lhelper {

static std::shared_ptr<Dialog> show(const DialogOptions& options) {
  auto box = Dialog::create(options);
  sceneProxy->GetCurrentScene()->addChild(box, ZORDER_MAIN_DAILOG);
  return box;
}

std::shared_ptr<Dialog> ask(const Question& question) {
  const bool two = question.tag == 1;
  const auto answer = [closed = question.winClose, first = two ? question.func1 : question.func2,
                       second = question.func2](int button) {
    if (closed) closed();
    const auto& chosen = button == 1 ? first : second;
    if (chosen) chosen();
  };
  auto box = show({.content = question.layer ? "" : question.str,
                   .func = answer,
                   .num = two ? 2 : 1,
                   .onetext = question.onetext,
                   .twotext = question.twotext,
                   .width = question.width,
                   .height = question.height});
  box->SetCloseFunc(question.winClose);
  if (two || question.noclose) box->HideClose();
  if (question.layer) box->addChild(question.layer);
  return box;
}

std::shared_ptr<Dialog> askWithGold(const PriceQuestion& question) {
  auto box = show({.content = question.str,
                   .func = [confirm = question.confirm, money = question.money](int) { confirm(money); },
                   .onetext = question.twotext,
                   .width = question.width,
                   .height = question.height});
  box->SetOneButtonRes(question.kind, question.money);
  return box;
}

std::shared_ptr<ButtonD> newMenuItemImage(const std::string& image, const std::string& selected, bool push) {
  return ButtonD::create(
      {.skin = data::Skin{.button_normal_bg = image, .button_down_bg = selected}, .push = push});
}

}  // namespace lhelper
