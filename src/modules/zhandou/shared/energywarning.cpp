#include "modules/zhandou/shared/energywarning.h"

#include "battle/battlefield.h"
#include "battle/character.h"
#include "config/events.h"
#include "proxy/uimanager.h"

static constexpr double kShown = 2, kRest = 15;  // seconds

void warnOfEnergy(Battlefield& field, Msg kind) {
  const auto next = std::make_shared<std::int64_t>(0);
  field.AddListener(next.get(), Event::EVENT_CHARACTER_SP_NOT_ENOUGH, [&field, kind, next] {
    if (field.now() < *next || field.GetHero()->passCopy) return;
    *next = field.inSeconds(kRest);
    uiManager->CreateAlert({say("能量不足"), kind, kShown});
  });
}
