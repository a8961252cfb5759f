/*
 * Starts the game on a phone that reports an account and a level of the related game, lets the
 * login succeed and looks for the text about the gifts.
 */
#include "play.h"

using testing::HasSubstr;

// The maker's other game leaves its player's account and level on the phone.
TEST_F(Play, WelcomesWhoComesFromTheRelatedGame) {
  options.settings["platform"] = "ios_zh";
  options.settings["sdk_platform"] = "PLATFORM_IOS";
  options.phone.answer = [](const Phone::Call& call) {
    return call.method == "getStorageInfo" ? R"({"account": "old&true", "level": 35})" : "";
  };
  serve(Json::object());
  // serve() fills only pel.conf, and this platform has a document of its own name.
  web.pages["/client/ios_zh.conf"] = web.pages["/client/pel.conf"];
  web.pages["/center"] =
      Json{{"method", "CCenterServer.OnLogin"}, {"param", {{"retCode", 0}, {"token", "t"}}}}.dump();
  App game(options);
  game.startApp();
  // Stops once the game begins; the loop behind it brings the remaining requests to their end.
  play(game);
  while (http->waiting() > 0) frame(game);
  EXPECT_THAT(texts(*director->getRunningScene()),
              HasSubstr("钻石500，金币20000，圣石8000，金色红莲武器一把。"));
}
