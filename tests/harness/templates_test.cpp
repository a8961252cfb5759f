// The build has made the feature "tryout" with tools/new-feature, and compiled it into this program.
#include <gmock/gmock.h>

#include "../proxy/world.h"
#include "engine/files.h"
#include "modules/tryout/events.h"
#include "modules/tryout/interface/tryoutpane.h"
#include "modules/tryout/tryout_m.h"
#include "modules/tryout/tryout_s.h"
#include "zarn/controller.h"
#include "zarn/error.h"

// Each FEATURE entry in the list expands to the declaration of a function that takes the Owner.
#define FEATURE(make) void make(Owner& game);
#include NEW_FEATURE_LIST
#undef FEATURE

TEST(Templates, MakeAFeatureThatRegistersAndOpensItsWindow) {
  // Takes the name that the new feature's controller should hold, so its constructor must throw
  // once makeTryout has run.
  struct Namesake : BaseController {
    Namesake() : BaseController("tryoutController2013-03-27") {}
  };
  GameWorld world;
  files->addSearchPath(NEW_FEATURE_ROOT);
  makeTryout(world.owner);
  EXPECT_TRUE(tryoutModel && tryoutService);
  EXPECT_THROW(Namesake(), zarn::Error);

  notify(Event::EVENT_TRYOUT_ACTION_NAME);
  // The cast picks out the window among the scene's direct children, and a count of 1 rules out
  // both none and a second one.
  const auto isWindow = [](const auto& child) { return dynamic_cast<TryoutPane*>(child.get()) != nullptr; };
  EXPECT_EQ(std::ranges::count_if(gameQueries->currentScene()->getChildren(), isWindow), 1);
}
