#include "modules/zhandou/interface/potionbutton.h"

#include "battle/battlefield.h"
#include "battle/character.h"
#include "config/sounds.h"
#include "config/status.h"
#include "enginewrap/display.h"
#include "modules/beibao/beibao_m.h"
#include "modules/beibao/beibao_s.h"
#include "modules/fuben/fuben_s.h"
#include "modules/juese/juese_m.h"
#include "modules/zhandou/zhandou_m.h"
#include "ui/button.h"
#include "ui/toast.h"

namespace {

constexpr Point kPlace{-276, 16};  // from the lower right corner

// The hero may have gone on to the next part of the copy by then.
void refill(const Weak<Battlefield>& field, int points) {
  BattleUnit& hero = field ? *field->GetHero()->userdata : roleModel->GetCurrentRole();
  if (hero.hp <= 0) return;
  hero.AddSp(points);
  showToast({.text = say("回复魔法%s", points), .sound = SOUND_ELEMENT_COLLECT});
}

}  // namespace

PotionButton::PotionButton(const Weak<Battlefield>& field, int copy_id, int sub)
    : BaseCustomPane("zhandou", "fight_xueping"), field_(field), copy_id_(copy_id), sub_(sub) {
  setName("potion");
  setPosition(kPlace + Point{display::width(), 0});
  get<Button>("button1")->AddListener([this] { drink(); });
  runAction(action::forever(action::call(
      [label = get<Label>("shuliang").get()] { label->setString(std::to_string(bagModel->GetMpNum())); })));
}

// The wait may outlive this button, so the model knows of it: the next sub-copy's button must not start a
// second one.
void PotionButton::drink() {
  if (fightModel->isDrinking) return showAlert({say("使用过快")});
  if (bagModel->GetMpNum() < 1) return showAlert({say("当前没有蓝瓶可以使用")});
  const BattleUnit& hero = *field_->GetHero()->userdata;
  if (hero.hp <= 0 || hero.sp >= BattleUnit::kMaxSp) return showAlert({say("魔法已满")});

  fightModel->isDrinking = true;
  const auto show = [field = field_, limit = data::potionLimit(copy_id_, sub_),
                     points = bagModel->getMpRewardCount()](const pb::copy::OnUseMP& reply) {
    if (reply.retcode() == status::SUCCESS) return refill(field, points);
    if (field) showAlert({say("该场景使用蓝瓶不能超过%s次", limit)});
  };
  copyService->UseMP(copy_id_, sub_, [show, had = bagModel->GetMpNum()] {
    fightModel->isDrinking = false;
    askBag(had, show);
  });
  copyService->mark_call<pb::copy::OnUseMP>([show](const auto* reply, Outcome outcome) {
    fightModel->isDrinking = outcome == kNoReply;
    if (!reply) return;
    if (reply->retcode() == status::SUCCESS) bagModel->UpateMpNum(reply->remain_num());
    show(*reply);
  });
}

// Without a reply the bag tells whether the potion is gone. Then it takes effect.
void PotionButton::askBag(std::int64_t had, const std::function<void(const pb::copy::OnUseMP&)>& show) {
  bagService->reqPropList();
  bagService->mark_call<pb::bag::OnGet>([show, had](const auto* bag, Outcome) {
    if (!bag || bagModel->GetMpNum() >= had) return;
    pb::copy::OnUseMP drunk;
    drunk.set_retcode(status::SUCCESS);
    show(drunk);
  });
}
