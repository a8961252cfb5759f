/*
 * Shows a confirmation popup built from the caller's GoldConfirm and runs its func on agreement.
 */
#include "modules/shangdian/shared/costgold.h"

#include "config/zorder.h"
#include "ui/basepane.h"
#include "ui/textbutton.h"

namespace {

class CostPopup : public BaseWindow {
 public:
  explicit CostPopup(const GoldConfirm& request) : BaseWindow("shangdian", "shop_costgold") {
    get<Label>("biaoti")->setString(request.title);
    get<Label>("neirong")->setString(request.content);
    const auto buy = get<TextButton>("goumai");
    buy->setString(say(request.btnText));
    if (request.cost) buy->AddRes(*request.cost, request.type);
    // Without a func the button gets no listener and does nothing.
    if (!request.func) return;
    // func is copied, since request is only a reference and the tap comes later.
    buy->AddListener([this, func = request.func] {
      CloseFrame();
      func();
    });
  }
};

}  // namespace

void costgold::Show(const GoldConfirm& request) { openWindow<CostPopup>(ZORDER_MAIN_DAILOG, request); }
