/*
 * Runs the game against a pretend phone and a test web server, and checks the way from the store's
 * login to payment and logout. The store answers with a text such as "abc_se_cret", which is
 * parted into account and session; the center server is asked about the two, and its verdict
 * decides whether the game begins. StorePlay records the phone calls and keeps the login
 * functions, so that a test can answer a login late, twice or not at all. Options are set before
 * the App is made from them, and pages before the frames that ask for them.
 */
#include "config/store.h"
#include "engine/input.h"
#include "isolated/callplatform.h"
#include "modules/zhanghao/zhanghao_m.h"
#include "modules/zhanghao/zhanghao_s.h"
#include "play.h"
#include "sdk/storelogin.h"
#include "zarn/controller.h"
#include "zarn/format.h"

using testing::HasSubstr;
using testing::Not;

// The form decides how far a session reaches: "abc_d_e" gives "d_e" with everything, but only "d"
// with lettersAndDigits. The latter also skips what doesn't fit, so in "_a_-_b_c" the a is passed
// over, as no letter or digit follows its underscore.
TEST(StoreLogin, PartsAccountAndSession) {
  const struct {
    const char* text;
    StoreLogin::Session form;
    const char *account, *session;
  } cases[] = {
      {"abc_d_e", StoreLogin::everything, "abc", "d_e"},
      {"abc_d_e", StoreLogin::lettersAndDigits, "abc", "d"},
      {"id: a1_b-2", StoreLogin::lettersAndDigits, "a1", "b"},
      {"_a_-_b_c", StoreLogin::lettersAndDigits, "b", "c"},
      {"", StoreLogin::everything, "", ""},
      {"abc", StoreLogin::everything, "", ""},
  };
  // A text that can't be parted is replaced by a default login, so the rows with two empty strings
  // stand for a failed read too.
  for (const auto& c : cases) {
    const auto login = StoreLogin::read(c.text, c.form).value_or(StoreLogin{});
    EXPECT_EQ(login.account, c.account) << c.text;
    EXPECT_EQ(login.session, c.session) << c.text;
  }
}

// The store's side of a phone: keeps what it is asked and lets a test answer the logins.
class StorePlay : public Play {
 protected:
  StorePlay() {
    options.settings["server_type"] = "local";  // opens the log
    options.phone.platform = Phone::android;
    // Only text arguments reach said; numbers and functions leave no trace there. An argument
    // without a name shows as " =value", which is why the expected lines below have a bare equals
    // sign.
    options.phone.answer = [this](const Phone::Call& call) -> std::optional<std::string> {
      calls.push_back(call.method + call.signature);
      said += call.type + "." + call.method;
      for (const auto& [name, value] : call.arguments) {
        if (const auto* text = std::get_if<std::string>(&value)) said += " " + name + "=" + *text;
      }
      said += "\n";
      if (call.method == "getSystemVersion") return "7";
      // The first argument of my_login must be a function, or std::get throws. It is kept instead
      // of called, so the login stays open until a test calls it.
      if (call.method == "my_login") logins.push_back(std::get<Phone::Function>(call.arguments[0].value));
      if (call.method == "getNetworkState") return "2";
      // This 12 comes back as platformNum in the user's info and as platform=12 in the request to
      // the center server.
      return call.method == "my_platform_num" ? "12" : "";
    };
    // The version 1.4 has no "next" here, unlike in the iOS test, where one leads to openSoftware.
    web.pages["/client/pel.conf"] =
        Json{{"1.4", Json::object()}, {"inner_network", {{"center", web.url("/center")}}}}.dump();
  }
  // The page stays for all later requests to the center until it is set again. The method has to
  // suit the request: OnAuthQK or OnAuthVU for a store's session, OnLogin for the login after it.
  void answerLogins(int code, const std::string& method) {
    web.pages["/center"] = Json{{"method", method}, {"param", {{"retCode", code}}}}.dump();
  }

  std::vector<std::string> calls;  // with their signatures
  std::string said;                // a line a call, with the texts that it carried
  std::vector<Phone::Function> logins;
};

TEST_F(StorePlay, LetsInOnlyWhomTheCenterServerAccepts) {
  options.settings["sdk_platform"] = "PLATFORM_PEL";
  App game(options);
  game.startApp();
  play(game);
  ASSERT_EQ(logins.size(), 1U);
  input->tap({100, 100});  // the player tries again
  ASSERT_EQ(logins.size(), 2U);

  // A refusal must reach the center with the right halves, parted at the first underscore, and
  // must lead to a third login without a tap.
  answerLogins(-8, "CCenterServer.OnAuthQK");
  logins[0]("abc_se_cret");
  play(game);
  EXPECT_THAT(web.takeRequests(), testing::Contains("/center?accountid=abc&act=authQK&sessionid=se%5Fcret"));
  EXPECT_EQ(logins.size(), 3U) << "the store asks once more";
  EXPECT_FALSE(callPlatform->getUserInfo());

  answerLogins(0, "CCenterServer.OnAuthQK");
  logins[1]("abc_se_cret");
  // Both open logins are answered before another frame runs, and the center accepts either. Still
  // the game may begin only once, so the first and the last place of its log line have to be the
  // same.
  logins[2]("other_se_cret");
  play(game);
  EXPECT_TRUE(booted()) << log;
  EXPECT_EQ(log.find("the game begins"), log.rfind("the game begins"));
  ASSERT_TRUE(callPlatform->getUserInfo());
  EXPECT_EQ(callPlatform->getUserInfo()->platformNum, 12);
  EXPECT_THAT(log, HasSubstr("the center server's word"));
  // The sessions end in "cret" both as "se_cret" and in the escaped form "se%5Fcret", so this
  // finds either in the log.
  EXPECT_THAT(log, Not(HasSubstr("cret")));
}

TEST_F(StorePlay, AsksAStoreThatIsAlwaysRefusedLessAndLess) {
  options.settings["sdk_platform"] = "PLATFORM_PEL";
  answerLogins(-8, "CCenterServer.OnAuthQK");
  App game(options);
  game.startApp();
  std::size_t answered = 0;
  for (int i = 0; i < 120 * 60; ++i) {
    // Each login is refused as soon as it appears, at most one a frame. Over 7200 frames only the
    // game's own waiting can keep the count between 6 and 9.
    if (answered < logins.size()) logins[answered++]("abc_secret");
    frame(game);
  }
  EXPECT_THAT(logins.size(), testing::AllOf(testing::Ge(6U), testing::Le(9U)));
}

TEST_F(StorePlay, KeepsThePlayerWhenTheGameBegins) {
  options.settings["sdk_platform"] = "PLATFORM_VU";
  answerLogins(0, "CCenterServer.OnAuthVU");
  App game(options);
  game.startApp();
  play(game);
  phone->VuLoginComplete("abc_d_e");
  play(game);
  EXPECT_TRUE(booted());
  // The user's info has to outlive the reload of the files.
  callPlatform->HotReLoadFile([] {});
  EXPECT_EQ(callPlatform->getUserInfo()->accountid, "abc");
  phone->VuLoginComplete("abc_d_e");  // nobody waits for it
  while (http->waiting() > 0) frame(game);
  int accepted = 0;
  // The callback is set after the unawaited login has run its course. If that one were kept and
  // delivered late, the count would be 2.
  callPlatform->SetSdkLoginCallback([&] { ++accepted; });
  phone->VuLoginComplete("abc_d_e");
  while (http->waiting() > 0) frame(game);
  EXPECT_EQ(accepted, 1);
}

TEST_F(StorePlay, PaysOnlyWhatIsComplete) {
  options.settings["sdk_platform"] = "PLATFORM_PEL";
  App game(options);
  game.startApp();
  // Without inform_call_url the purchase is refused; the next call differs only in having it.
  EXPECT_FALSE(callPlatform->purchase({.order_id = "1", .cost = "6"}));
  EXPECT_TRUE(callPlatform->purchase({.inform_call_url = "http://a", .order_id = "1", .cost = "6"}));
  EXPECT_EQ(calls.back(),
            "my_pay(ILjava/lang/String;Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;)V");
}

TEST_F(StorePlay, LeadsToThePagesOfTheIosStore) {
  options.settings["sdk_platform"] = "PLATFORM_IOS";
  options.settings["ios_app_id"] = "4711";
  options.phone.platform = Phone::ios;
  web.pages["/client/pel.conf"] = R"({"1.4": {"next": "1.5"}, "config": {"bbsurl": "http://forum"}})";
  App game(options);
  game.startApp();
  // The configuration hasn't been fetched yet, so the forum is the built-in one. After play has
  // run, the same call leads to the bbsurl of pel.conf.
  callPlatform->CallGameForum();
  EXPECT_THAT(said, HasSubstr("PlatformSDKManager.openOurGameForum urlAdd=" + app->bbsurl));
  play(game);
  EXPECT_THAT(said, testing::ContainsRegex("AppUtils.openSoftware version=1.4 url=.*4711"))
      << "for the new version";
  callPlatform->CallGameForum();
  EXPECT_THAT(said, HasSubstr("urlAdd=http://forum"));
  callPlatform->openReviews();
  EXPECT_THAT(said, HasSubstr("openReviews =" + zarn::format(PLATEFORM_IOS_REVIEWS_IOS7_URL, "4711")));
}

TEST_F(StorePlay, ForwardsKnownEventsToTheAnalyticsOfTheBuild) {
  const std::pair<const char*, const char*> cases[] = {
      {"none", ""},
      {"analytics", "Analytics.login =abc =3\nAnalytics.setLevel\nAnalytics.event =jisha =成功击杀巨人\n"}};
  for (const auto& [service, reports] : cases) {
    options.settings["sdk_stat"] = service;
    log.clear();
    App game(options);
    game.startApp();
    play(game);
    // Starting the game calls the phone as well; what follows must be the reports alone. For
    // "none" that is nothing at all, and an unknown event adds no line for either service.
    said.clear();
    callPlatform->CallPlatformLogin({.accountId = "abc", .level = 5, .gameServer = 3});
    callPlatform->CallPlatformEvent("jisha");
    callPlatform->CallPlatformEvent("unheard of");
    EXPECT_EQ(said, reports);
  }
}

// The store has a new login before the next scene stands, or after.
TEST_F(StorePlay, ALogoutAtTheStoreLeadsToOneLogin) {
  options.settings["sdk_platform"] = "PLATFORM_PEL";
  answerLogins(0, "CCenterServer.OnAuthQK");
  App game(options);
  game.startApp();
  play(game);
  logins[0]("abc_se_cret");
  play(game);

  struct Listener : BaseController {
    Listener() : BaseController("listener") {
      on(Event::EVENT_ACCOUNT_SHOW, [this] { ++shown; });
    }
    int shown = 0;
  };
  // Early means that the new login comes before any frame has run since the logout. It must not be
  // lost: the event is still shown, once, when the frames have passed.
  for (const bool early : {true, false}) {
    Listener listener;
    accountService->ThirdPlatformLoginOut();
    if (early) callPlatform->loginAccepted();
    for (int i = 0; i < 300; ++i) frame(game);
    EXPECT_EQ(listener.shown, early ? 1 : 0);
    if (!early) {
      input->tap({400, 240});  // the button that asks the store
      // One login from the start and one from the tap: neither logout has asked the store by
      // itself.
      EXPECT_EQ(logins.size(), 2U);
    }
    // Accepting twice more adds nothing in the early case and one event in the other, so both end
    // at 1.
    callPlatform->loginAccepted();
    callPlatform->loginAccepted();
    EXPECT_EQ(listener.shown, 1);
  }
}

TEST_F(StorePlay, TheStoresAccountNeedsAButtonOnlyAfterAFailure) {
  options.settings["sdk_platform"] = "PLATFORM_PEL";
  answerLogins(0, "CCenterServer.OnAuthQK");  // no answer to the login that follows
  App game(options);
  game.startApp();
  play(game);
  logins[0]("abc_se_cret");
  EXPECT_THAT(play(game), Not(HasSubstr("登录")));
  while (http->waiting() > 0) frame(game);
  // The center's page still speaks of OnAuthQK, so this login gets no OnLogin answer and counts as
  // failed, which brings the button that is tapped below.
  EXPECT_THAT(web.takeRequests(), testing::Contains("/center?account=abc&act=login&password=&platform=12"));

  answerLogins(0, "CCenterServer.OnLogin");
  input->tap({400, 240});
  // The request must still be under way at the logout, or the last check would prove nothing.
  EXPECT_GT(http->waiting(), 0);
  accountService->ThirdPlatformLoginOut();
  while (http->waiting() > 0) frame(game);
  EXPECT_EQ(accountModel->Accountid, "") << "the answer was for the account that has been left";
}
