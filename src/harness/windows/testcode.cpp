/*
 * Opens the testcode snippets by name. The unlock snippet works on a sprite that it is given, so
 * playUnlock first puts an empty one mid-screen, above the announcements.
 */
#include "harness/testcode.h"

#include "config/zorder.h"
#include "engine/sprite.h"
#include "enginewrap/display.h"
#include "harness/windows.h"
#include "ui/gamequeries.h"

static void playUnlock() {
  const auto sprite = Sprite::create();
  sprite->setPosition(display::center());
  gameQueries->currentScene()->addChild(sprite, ZORDER_ANNOUNCE + 1);
  testcode::fun1(*sprite);
}

HarnessWindows testcodeWindows() {
  return {{"snippet-button", testcode::test},
          {"snippet-unlock", playUnlock},
          {"snippet-seven-days", testcode::showSevenDays}};
}
