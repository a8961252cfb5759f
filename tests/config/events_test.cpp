/*
 * Pins the texts of event names letter by letter, so that a tidied spelling in the constants shows
 * up here. The NAME macro pairs a key as written with the text of its constant, and each list then
 * states by which rule the text follows from the key: alone, behind "Event.", or with a blank
 * after it too.
 */
#include "config/events.h"

#include <gtest/gtest.h>

#include "config/gevents.h"

// Senders and listeners compare the texts of names, so each letter counts.
#define NAME(key) \
  { #key, Event::key.name.text }

// The key comes from the source by the # operator, so it is the constant's identifier and cannot
// drift from it.
struct Name {
  std::string key;
  std::string_view text;
};

TEST(Events, HaveTheirKeyAsTextWithOrWithoutPrefix) {
  const Name bare[] = {
      NAME(EVENT_START_APP),
      NAME(EVENT_TESTING_APP),
      NAME(EVENT_CLICK),
      NAME(EVENT_GLOBAL_MAIN_MENU_SHOW),
      NAME(EVENT_GLOBAL_MAIN_MENU_HIDE),
      NAME(EVENT_GLOBAL_SPEND_HAVENOTENOUGH),
      NAME(EVENT_CHARACTER_DIE),
      NAME(EVENT_CHARACTER_HURT),
      NAME(EVENT_CHARACTER_SKILL),
      NAME(EVENT_CHARACTER_SP_NOT_ENOUGH),
      NAME(EVENT_CHARACTER_PRESENT),
      NAME(EVENT_CHARACTER_COMBO),
      NAME(EVENT_CHARACTER_CHANGE_TO_GAINT),
      NAME(EVENT_CHARACTER_GAINT_START_COUNT_TIME),
      NAME(EVENT_CHARACTER_GAINT_TO_HERO),
      NAME(EVENT_OPENING_ANIMATION_FRAME),
  };
  for (const auto& [key, text] : bare) EXPECT_EQ(text, key);

  const Name prefixed[] = {
      NAME(EVENT_GLOBAL_MAIN_GOTOCOPY),   NAME(EVENT_GLOBAL_MAIN_REFLESH_PROTECTED),
      NAME(EVENT_GLOBAL_USEGOLD_CONFIRM), NAME(EVENT_GLOBAL_MAIN_SCENE_GOTO_COLISEUM),
      NAME(EVENT_GLOBAL_SYSTEM_SUSPEND),  NAME(EVENT_MAINGAME_MENU_OPEN),
      NAME(EVENT_MAINGAME_MENU_HIDE),     NAME(EVENT_MODULE_ENTER_MAIN),
      NAME(EVENT_ALL_DATA_READY_INIT),
  };
  for (const auto& [key, text] : prefixed) EXPECT_EQ(text, "Event." + key);

  // The blank at the end belongs to these texts: a name without it is a different event.
  const Name blank_behind[] = {
      NAME(EVENT_GLOBAL_MAIN_SCENE_GOTO_PLUNDER),
      NAME(EVENT_GLOBAL_MAIN_SCENE_GOTO_WORDMAP),
      NAME(EVENT_GLOBAL_MAIN_SCENE_GOTO_MAIL),
  };
  for (const auto& [key, text] : blank_behind) EXPECT_EQ(text, "Event." + key + " ");
}

// The tutorial's data name probes and answers by these texts.
TEST(GEvents, AreNamedAsTheTutorialNamesThem) {
  // Written out in full, so a constant renamed together with its text fails here.
  EXPECT_EQ(GEvent::GEVENT_MANOR_TOWN.name.text, "GEvent.GEVENT_MANOR_TOWN");
  EXPECT_EQ(GEvent::ON_GEVENT_MANOR_TOWN.name.text, "GEvent.ON_GEVENT_MANOR_TOWN");
  EXPECT_EQ(GEvent::GEVENT_GIANT_CONDITION_UP.name.text, "GEvent.GEVENT_GIANT_CONDITION_UP");
}
