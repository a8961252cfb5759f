/*
 * Starts the game against the test's own web server and follows it to the login screen or to a
 * message. The game reads a document of versions, fetches the packages along its chain and unpacks
 * them into the player's folder. The tests judge by the log, the texts on the screen, the requests
 * and that folder. Some watch the folder through Disk, to copy it at each change or to refuse a
 * change, and then start a game on what is left. takeRequests() also empties the list, so it is
 * called before a start whose requests matter.
 */
#include <cerrno>

#include "../support/disk.h"
#include "engine/font.h"
#include "engine/input.h"
#include "isolated/statistics.h"
#include "isolated/versions.h"
#include "play.h"

using testing::HasSubstr;
using testing::Not;

// Copies the folder before each change that is made there meanwhile, and gives the number of the copies.
static int copyEachMoment(const fs::path& folder, const fs::path& moments, const std::function<void()>& run) {
  // Counted up before each copy, so the copies are named from "1" to the number returned.
  int count = 0;
  const Disk disk(folder, [&](const std::string& call) {
    // Only these calls make a copy, and it is taken before the call goes ahead: copy 3 shows the
    // folder after two of them. The copies lie outside the watched folder and so cause no further
    // ones.
    if (call == "rename" || call == "remove" || call == "mkdir")
      fs::copy(folder, moments / std::to_string(++count), fs::copy_options::recursive);
    // Zero lets the call go ahead; an error number would make it fail.
    return 0;
  });
  run();
  return count;
}

TEST_F(Play, BringsThePackagesAndThenTheGame) {
  // The outer `next` names the first package and that of an entry its follower, so the chain runs
  // from A to B.
  serve({{"res", {{"next", "A"}, {"A", package("A", "B")}, {"B", package("B")}}}});
  start();
  EXPECT_TRUE(booted()) << log;
  EXPECT_THAT(log, HasSubstr("EVENT_START_APP"));
  EXPECT_THAT(web.takeRequests(), testing::ElementsAre("/client/pel.conf", "/client/pel.conf",
                                                       HasSubstr("m=clientlog&mtype=1"), "/A", "/B"));
  start();
  EXPECT_TRUE(booted());
  EXPECT_THAT(web.takeRequests(), Not(testing::Contains("/A")));
  // package() puts a file of this name into each package, so its content tells which was unpacked
  // last.
  EXPECT_EQ(readFile(options.folder / "BvlKRPatch/resource/last"), "B");

  options.settings["version"] = "1.5";  // a new application brings its own files
  start();
  EXPECT_FALSE(fs::exists(options.folder / "BvlKRPatch/resource/last"));
}

TEST_F(Play, TellsThePlayerWhatIsWrong) {
  const std::string conf = "/client/pel.conf", noDocument = "下载配置文件出错!请检查网络并重启";
  // One entry without a digest, one with an address that is not served, and one that names itself
  // as its follower.
  Json good = package("A"), noDigest = good, missing = good, circle = package("A", "A");
  noDigest.erase("md5");
  missing["url"] = web.url("/missing");
  // Builds the document without serve(), so that its text can stand in the table beside the broken
  // ones.
  const auto chain = [](const Json& entry) {
    return Json{{"1.4", {{"res", {{"next", "A"}, {"A", entry}}}}}}.dump();
  };
  const std::pair<std::string, std::string> cases[] = {
      {"", noDocument},
      {"<html>", noDocument},
      {"[1]", noDocument},
      {"{}", "不明的游戏版本1.4，请联系客服"},
      {R"({"1.4": {"next": "1.5", "res": {"next": "A"}}})", "最新版1.5已经发布，请下载安装"},
      {chain(circle), "版本配置文件下载失败，错误码102"},
      {chain(noDigest), "资源版本A更新失败，错误码2"},
      {chain(missing), "资源版本A更新失败，错误码1"},
  };
  for (const auto& [document, text] : cases) {
    web.pages[conf] = document;
    EXPECT_THAT(start(), HasSubstr(text)) << document;
    EXPECT_FALSE(booted()) << document;
  }
  // A document that isn't there at all must give the same message as one that can't be read.
  web.pages.erase(conf);
  EXPECT_THAT(start(), HasSubstr(noDocument));
  EXPECT_FALSE(fs::exists(options.folder / "BvlKRPatch/resource"));
}

TEST_F(Play, GoesOnWhereItWasEnded) {
  Json last = package("B");
  // The mark on the last package makes the second start end with a request to restart.
  last["restart"] = true;
  serve({{"res", {{"next", "A"}, {"A", package("A", "B")}, {"B", last}}}});
  {
    App game(options);
    game.startApp();
    // Stops as soon as A is on record, and the end of the block then destroys the game before it
    // has finished with B. The limit ends the test if A never arrives.
    for (int i = 0; i < 60'000 && get_current_version() != "A"; ++i) frame(game);
  }
  // Drops the requests of the first run, among them the one for A.
  web.takeRequests();
  EXPECT_THAT(start(), HasSubstr("更新完成,请重启游戏!"));
  EXPECT_THAT(web.takeRequests(), testing::AllOf(testing::Contains("/B"), Not(testing::Contains("/A"))));
  EXPECT_FALSE(booted());
}

TEST_F(Play, AsksForARestartInPlaceOfTheGame) {
  // Here the mark stands on the first package, with another behind it. The request to restart must
  // come all the same, and the start after it begins the game.
  Json first = package("A", "B");
  first["restart"] = true;
  serve({{"res", {{"next", "A"}, {"A", first}, {"B", package("B")}}}});
  EXPECT_THAT(start(), HasSubstr("更新完成,请重启游戏!"));
  EXPECT_FALSE(booted());
  start();
  EXPECT_TRUE(booted());
}

// The game can be killed at any moment of an update. The next start must have the right files, and the right
// version on record. The test copies the folder before each change, and then starts a game on each of these
// copies.
TEST_F(Play, SurvivesBeingKilledDuringAnUpdate) {
  serve({{"res", {{"next", "A"}, {"A", package("A", "B")}, {"B", package("B")}}}});
  const TemporaryFolder moments;
  const int count = copyEachMoment(options.folder, moments, [&] { start(); });
  // Without this check a Disk that sees no changes would leave the loop below with nothing to
  // test.
  EXPECT_GT(count, 25) << "hardly anything was changed";
  for (int moment = 1; moment <= count; ++moment) {
    SCOPED_TRACE(moment);
    options.folder = moments / std::to_string(moment);
    // Must be read before start(), which goes on with the update and changes the folder. Where the
    // new folder exists, A has been fetched and only needs unpacking.
    const bool wasUnpacking = fs::exists(options.folder / "BvlKRPatch.new");
    web.takeRequests();
    start();
    EXPECT_TRUE(booted()) << log;
    if (wasUnpacking) {
      EXPECT_THAT(web.takeRequests(), Not(testing::Contains("/A"))) << "it had arrived";
    }
    for (const char* version : {"A", "B"})
      EXPECT_EQ(readFile(options.folder / "BvlKRPatch/resource" / version), version);
    EXPECT_EQ(readFile(options.folder / "BvlKRPatch/resource/last"), "B");
    // The version on record must agree with the files, or a later start would fetch too much or
    // too little.
    EXPECT_EQ(UserDefault(options.folder / "settings").GetStringForKey("current-version-code"), "B");
  }
}

// A package that the game can't begin with is left out until there is a newer one, and costs none of those
// with which it has begun.
TEST_F(Play, GoesBackWhenItNoLongerReachesTheLoginScreen) {
  const std::string ids = "resource/buffer/message_ids.json";
  Json chain{{"next", "A"}, {"A", package("A")}};
  serve({{"res", chain}});
  // The further frames of stay() let the game stand at its login screen, so that A counts as a
  // package with which it has begun.
  stay();
  chain["A"]["next"] = "B";
  // The digest is right, since package() takes it from these bytes, so B is accepted. The lone "{"
  // is no complete JSON, and the game can't begin with it.
  chain["B"] = package("B", "", {{ids, "{"}});
  serve({{"res", chain}});
  // Two starts in a row fail with the message; the one after them goes back to A.
  for (int i = 0; i < 2; ++i) {
    EXPECT_THAT(stay(), HasSubstr("更新的资源有误，请重启游戏"));
    EXPECT_FALSE(booted());
  }

  // Going back survives a kill like everything else.
  const TemporaryFolder moments;
  int count = copyEachMoment(options.folder, moments, [&] { stay(); });
  EXPECT_GT(count, 10) << "hardly anything was changed";
  // copyEachMoment() copies before each change, so the state after the last one has to be added by
  // hand.
  fs::copy(options.folder, moments / std::to_string(++count), fs::copy_options::recursive);
  for (int moment = 1; moment <= count; ++moment) {
    SCOPED_TRACE(moment);
    options.folder = moments / std::to_string(moment);
    web.takeRequests();
    stay();
    EXPECT_TRUE(booted()) << log;
    // B still stands in the chain, but must not be fetched again.
    EXPECT_THAT(web.takeRequests(), Not(testing::Contains("/B")));
    EXPECT_EQ(UserDefault(options.folder / "settings").GetStringForKey("current-version-code"), "A");
    EXPECT_EQ(readFile(options.folder / "BvlKRPatch/resource/last"), "A");
    EXPECT_FALSE(fs::exists(options.folder / "BvlKRPatch" / ids));
  }

  // C gives the chain something newer than B, and brings a whole file of ids, read from the game's
  // own resources.
  chain["B"]["next"] = "C";
  chain["C"] = package("C", "", {{ids, readFile(ids).value()}});
  serve({{"res", chain}});
  stay();
  EXPECT_TRUE(booted());
  EXPECT_EQ(readFile(options.folder / "BvlKRPatch/resource/last"), "C");
}

TEST_F(Play, GoesBackWhenAPackageDamagesTheFont) {
  serve({{"res", {{"next", "A"}, {"A", package("A", "", {{"resource/font/text.ttc", "<html>"}})}}}});
  for (int i = 0; i < 2; ++i) {
    // Not start(), since the fonts must be asked while this game still exists.
    App game(options);
    game.startApp();
    EXPECT_THAT(play(game), HasSubstr("更新的资源有误，请重启游戏"));
    const auto font = fonts->get("", 20);
    // In a working font an 'i' is narrower than a 'W'. Equal widths would mean that the message
    // itself can't be read.
    EXPECT_NE(font->advance(U'i'), font->advance(U'W')) << "the player sees boxes";
  }
  stay();
  EXPECT_TRUE(booted());
  EXPECT_FALSE(fs::exists(options.folder / "BvlKRPatch/resource/font"));
}

TEST_F(Play, DeletesNothingWhileItCantReadTheSettings) {
  serve({{"res", {{"next", "A"}, {"A", package("A")}}}});
  start();
  for (const char* file : {"settings", "secrets"}) {
    // Writes the file back as it is, or empty if there was none, because the rename below throws
    // on a missing file.
    replaceFile(options.folder / file, readFile(options.folder / file).value_or(""));
    fs::rename(options.folder / file, options.folder / "kept");
    fs::create_directory(options.folder / file);  // which can't be read as a file
    EXPECT_THAT(start(), HasSubstr("无法读取游戏设置，请重启游戏"));
    // Removes a directory only if it is empty, so the test also fails if the game has put
    // something into it.
    fs::remove(options.folder / file);
    fs::rename(options.folder / "kept", options.folder / file);
  }
  web.takeRequests();
  start();
  EXPECT_TRUE(booted());
  // Had a start with unreadable settings taken the version for unknown and cleared the folder, A
  // would be fetched again.
  EXPECT_THAT(web.takeRequests(), Not(testing::Contains("/A")));
  EXPECT_EQ(readFile(options.folder / "BvlKRPatch/resource/last"), "A");
}

TEST_F(Play, LosesNoPackageWhenThePlayerLeaves) {
  serve({{"res", {{"next", "A"}, {"A", package("A")}}}});
  for (int i = 0; i < 3; ++i) start();  // and away again before the login screen has been seen
  // The empty page is no document, so the game can't get past it; the real one is kept for the
  // end.
  const std::string document = std::exchange(web.pages["/client/pel.conf"], "");
  const TemporaryFolder moments;
  for (const char* time : {"1", "2", "3"}) {  // killed while it waits, without a network
    log.clear();
    App game(options);
    game.startApp();
    play(game);
    // Copied while the game still exists, so the copy lacks whatever its destructor might write,
    // as after a kill.
    fs::copy(options.folder, moments / time, fs::copy_options::recursive);
    // The next round starts on this copy, so that the three kills add up.
    options.folder = moments / time;
  }
  web.pages["/client/pel.conf"] = document;
  web.takeRequests();
  start();
  EXPECT_TRUE(booted());
  EXPECT_THAT(web.takeRequests(), Not(testing::Contains("/A")));
}

// Whenever it becomes full, nobody is told of a fault of the network, and there is no harm once it has room
// again.
TEST_F(Play, SurvivesAFullDisk) {
  serve({{"res", {{"next", "A"}, {"A", package("A", "B")}, {"B", package("B")}}}});
  const TemporaryFolder folders;
  bool isFull = true;
  // Each round lets one more change through before the disk is full. The first round that never
  // meets the limit leaves isFull false and ends the loop.
  for (int written = 0; isFull; ++written) {
    SCOPED_TRACE(written);
    options.folder = folders / std::to_string(written);
    fs::create_directory(options.folder);
    isFull = false;
    {
      const Disk disk(folders, [&, left = written](const std::string& call) mutable {
        // These calls pass uncounted. With `left` at 2 the next two others succeed, and the third
        // and all later ones fail.
        if (call == "open" || call == "read" || call == "remove" || left-- > 0) return 0;
        isFull = true;
        return ENOSPC;
      });
      const std::string shown = start();
      // Exactly one of the two must hold: the game begins, or the disk was full and the player
      // reads code 4. Any other message, or none, fails the test.
      EXPECT_NE(booted(), isFull && shown.find("更新失败，错误码4") != shown.npos) << shown << log;
    }
    // Disk is gone with the block above, so there is room again and the same folder must recover.
    start();
    EXPECT_TRUE(booted()) << log;
    for (const char* version : {"A", "B"})
      EXPECT_EQ(readFile(options.folder / "BvlKRPatch/resource" / version), version);
    EXPECT_EQ(readFile(options.folder / "BvlKRPatch/resource/last"), "B");
  }
}

TEST_F(Play, AsksBeforeItUsesTheMobileNetwork) {
  serve({{"res", {{"next", "A"}, {"A", package("A")}}}});
  options.settings["network"] = "mobile";
  options.phone.platform = Phone::android;
  // "cancel" has to come first: after "confirm" the package is in the folder, and there is nothing
  // left to ask about.
  for (const char* answer : {"cancel", "confirm"}) {
    log.clear();
    App game(options);
    game.startApp();
    EXPECT_THAT(play(game), HasSubstr("当前为非wifi网络,是否继续更新？"));
    input->tap(director->getRunningScene()->find(answer)->getScreenBox().center());
    // The log is not cleared since the start of this round, so booted() speaks of this game alone.
    play(game);
    EXPECT_EQ(director->hasEnded(), answer == std::string("cancel"));
    EXPECT_EQ(booted(), answer == std::string("confirm"));
  }
}

TEST_F(Play, EndsWithoutANetworkOnAndroidAlone) {
  serve(Json::object());
  options.settings["network"] = "none";
  for (const Phone::Platform platform : {Phone::ios, Phone::android}) {
    options.phone.platform = platform;
    App game(options);
    game.startApp();
    EXPECT_THAT(play(game), HasSubstr("当前网络不可用"));
    input->tap(director->getRunningScene()->find("confirm")->getScreenBox().center());
    EXPECT_THAT(play(game), Not(HasSubstr("提示")));
    // The same tap ends the application on Android, while on iOS it stays open without beginning
    // the game.
    EXPECT_EQ(director->hasEnded(), platform == Phone::android);
    EXPECT_FALSE(booted());
  }
}

TEST_F(Play, OpensTheLogWhereTheDevelopersAnswer) {
  serve(Json::object());
  web.pages["/developers"] = "";
  const struct {
    std::string url;
    // No address: nobody is asked. An address that isn't served: asked, but the log stays closed.
    // An address that answers, even with an empty page: asked, and the log opens.
    bool asked, open;
  } cases[] = {{"", false, false}, {web.url("/nobody"), true, false}, {web.url("/developers"), true, true}};
  for (const auto& c : cases) {
    options.settings["check_url"] = c.url;
    start();
    // Value() turns a matcher into a bool, so one line can check both that a request came and that
    // none did.
    EXPECT_EQ(testing::Value(web.takeRequests(), testing::Contains(HasSubstr("?content=x"))), c.asked)
        << c.url;
    EXPECT_EQ(testing::Value(log, HasSubstr("当前网络环境 : wifi网络")), c.open) << c.url;
  }
}

TEST_F(Play, TellsTheDataCenterOfTheFirstFight) {
  serve(Json::object());
  App game(options);
  game.startApp();
  play(game);
  web.takeRequests();
  // The account holds '&', '=' and a blank, which must arrive as "%26", "%3D" and "+", or they
  // would split the request into wrong fields.
  statistics->player = [] { return Statistics::Player{3, "a&b=c d", 7, "Anna", 30001}; };
  statistics->SendFirstFight(13);
  while (http->waiting() > 0) frame(game);
  EXPECT_THAT(web.takeRequests(),
              testing::Contains("/data?account=a%26b%3Dc+d&device%5Fcode=desktop&linkid=13&m=firstfight"
                                "&platform=7&roleid=30001&rolename=Anna&serverid=3"));
}

TEST_F(Play, SaysInEveryBuildWhyTheGameCantBegin) {
  serve(Json::object());
  start();
  const fs::path folder = options.folder / "BvlKRPatch/resource/buffer";
  fs::create_directories(folder);
  // The game reads this folder before its own resources, so the damaged file takes the place of
  // the good one.
  replaceFile(folder / "bag.pb", "<html>");
  start();
  EXPECT_FALSE(booted());
  EXPECT_THAT(log, HasSubstr("the game can't begin: resource/buffer/bag.pb is no descriptor set"));
}

TEST_F(Play, SkipsStoreAndUpdateInDevelopment) {
  // Outside development this document would send the player to the store for 1.5.
  serve({{"next", "1.5"}});
  options.settings["env"] = "develop";
  start();
  EXPECT_THAT(log, HasSubstr("EVENT_TESTING_APP"));
  EXPECT_TRUE(fs::exists(options.folder / "crash.txt"));
}
