/*
 * Registers a listener that looks at `passCopy` anew on each event, so the toasts stop as soon as
 * the hero has it set.
 */
#include "modules/zhandou/shared/energywarning.h"

#include "battle/battlefield.h"
#include "battle/character.h"
#include "config/events.h"
#include "proxy/uimanager.h"

void warnOfEnergy(Battlefield& field, Msg kind) {
  constexpr double kShown = 2;  // seconds
  field.AddListener(&field, Event::EVENT_CHARACTER_SP_NOT_ENOUGH, [&field, kind] {
    if (!field.GetHero()->passCopy) uiManager->CreateAlert({say("能量不足"), kind, kShown});
  });
}
