/*
 * Runs one timer from EVENT_CDTIME_INIT until the suspend event, and takes the whole seconds that
 * have passed off the cooldowns in the other models. After each such step it checks the game clock
 * for the start of a new day and announces it.
 */
#include "modules/cdtime/cdtime_c.h"

#include <algorithm>
#include <utility>

#include "config/day.h"
#include "config/events.h"
#include "engine/clock.h"
#include "modules/cdtime/events.h"
#include "modules/fuben/fuben_m.h"
#include "modules/haoyou/haoyou_m.h"
#include "modules/jingjichang/jingjichang_m.h"
#include "modules/juese/juese_m.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/lueduo/events.h"
#include "modules/lueduo/lueduo_m.h"

static void pass(int seconds) {
  const auto after = [seconds](int left, int rest = 0) { return std::max(left - seconds, rest); };
  auto& shield = roleModel->GetCurrentRole().protected_;
  // The value before the step is tested, so the step that reaches 0 is still announced, and later
  // ones are not.
  if (shield.remain > 0) {
    shield.remain = after(shield.remain);
    notify(Event::EVENT_GLOBAL_MAIN_REFLESH_PROTECTED);
  }
  if (shield.cdtime > 0) shield.cdtime = after(shield.cdtime);

  if (const int left = copyModel->GetRewardCDTime(); left > 0) {
    copyModel->SetRewardCDTime(after(left));
    notify(Event::EVENT_CDTIME_COOLREWARD);
  }
  if (const int left = plunderModel->GetPlunderCD(); left > 0) {
    plunderModel->SetPlunderCD(after(left));
    notify(Event::EVENT_CDTIME_COOLPLUNDER);
  }
  // The manor's step takes no duration, so 5 passed seconds need 5 calls.
  for (int second = 0; second < seconds; ++second) manorModel->manorCalculte();
  if (const int count = friendModel->GetHasInvite(); count >= 0)
    notify(Event::EVENT_GLOBAL_MAIN_REFLESH_FRIEND, {count});
  // This countdown is held at 1 and is not brought to 0 here.
  if (const int left = coliseumModel->GetBadgeRemainTime(); left > 1)
    coliseumModel->SetBadgeRemainTime(after(left, 1));
}

CdtimeController::CdtimeController() : BaseController("cdtimeController") {
  on(Event::EVENT_CDTIME_INIT, [this] {
    // A second init leaves the running timer alone; after a suspend the handle is 0, and init
    // starts a new one.
    if (timer_) return;
    newDay_ = nextTimeOfDay(kDayStart);
    const auto tick = [this, passed = PassedSeconds()](double) mutable {
      const int seconds = passed.take();
      if (seconds == 0) return;
      pass(seconds);
      watchDay();
    };
    timer_ = timers->every(0, tick, Timers::Runs::always);
  });
  on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, [this] { timers->cancel(std::exchange(timer_, 0)); });
}

void CdtimeController::watchDay() {
  constexpr int kDay = 24 * 3600;
  const std::int64_t left = newDay_ + kClockError - gameClock->seconds();
  // The day is announced kClockError seconds after its start. newDay_ moves on before the event,
  // so the next ticks stay quiet.
  if (left > 0 && left <= kDay + kClockError) return;  // more only after the clock has been set back
  newDay_ = nextTimeOfDay(kDayStart);
  notify(Event::EVENT_CDTIME_NEW_DAY);
}
