// The build has made the feature "friends" with tools/new-feature, and compiled it into this program.
#include <gmock/gmock.h>

#include "../proxy/world.h"
#include "engine/files.h"
#include "modules/friends/events.h"
#include "modules/friends/friends_m.h"
#include "modules/friends/friends_s.h"
#include "modules/friends/interface/friendspane.h"
#include "zarn/controller.h"
#include "zarn/error.h"

#define FEATURE(make) void make(Owner& game);
#include NEW_FEATURE_LIST
#undef FEATURE

TEST(Templates, MakeAFeatureThatRegistersAndOpensItsWindow) {
  struct Namesake : BaseController {
    Namesake() : BaseController("friendsController2013-03-27") {}
  };
  GameWorld world;
  files->addSearchPath(NEW_FEATURE_ROOT);
  makeFriends(world.owner);
  EXPECT_TRUE(friendsModel && friendsService);
  EXPECT_THROW(Namesake(), zarn::Error);

  notify(Event::EVENT_FRIENDS_ACTION_NAME);
  const auto isWindow = [](const auto& child) { return dynamic_cast<FriendsPane*>(child.get()) != nullptr; };
  EXPECT_EQ(std::ranges::count_if(gameQueries->currentScene()->getChildren(), isWindow), 1);
}
