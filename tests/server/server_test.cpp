/*
 * Plays a client against a LocalServer over loopback sockets and checks what comes back. act()
 * posts a form to the web port and yields the token and the server list; connect() opens the game
 * socket from an entry of that list, send() counts the bytes written, and pass() steps the server
 * at the test's own time, reads what the server says it has sent and leaves the decoded messages
 * in heard. The tests built on Rules use the game's own objects instead.
 */
#include <gmock/gmock.h>
#include <sys/resource.h>
#include <system.pb.h>
#include <unistd.h>

#include <asio.hpp>

#include "../support/temporaryfolder.h"
#include "control.h"
#include "rules.h"
#include "zarn/text.h"

using testing::ElementsAre;

namespace {

using Form = std::map<std::string, std::string>;

// A client as bare as can be: real sockets, and a clock that a test moves.
class ServerTest : public testing::Test {
 protected:
  // The members are built before this body runs, so server already exists when Files and Codec are
  // made. Files comes first because the loop needs it.
  ServerTest() {
    owner.make<Files>(testing::TempDir());
    for (const auto& folder : resourceFolders()) files->addSearchPath(folder);
    owner.make<Codec>();
  }

  asio::ip::tcp::socket open(int port) {
    asio::ip::tcp::socket socket(context);
    socket.connect({asio::ip::address_v4::loopback(), static_cast<asio::ip::port_type>(port)});
    return socket;
  }

  // Status and body.
  std::pair<int, std::string> post(const std::string& path, const Form& form,
                                   const std::string& headers = "Host: 127.0.0.1") {
    auto socket = open(server.webPort());
    std::string body, page;
    for (const auto& [name, value] : form) body += zarn::escape(name) + "=" + zarn::escape(value) + "&";
    asio::write(socket, asio::buffer("POST " + path + " HTTP/1.1\r\n" + headers + "\r\nContent-Length: " +
                                     std::to_string(body.size()) + "\r\n\r\n" + body));
    std::error_code end;
    // Reads until the server closes the connection. That end arrives in the error code, which is
    // ignored, instead of as an exception.
    asio::read(socket, asio::dynamic_buffer(page), end);
    // From "HTTP/1.1 404 Not Found" stoi gets the text after the first space and stops behind 404.
    // An empty page makes it throw, since npos + 1 is 0 and there is no number.
    return {std::stoi(page.substr(page.find(' ') + 1)), page.substr(page.find("\r\n\r\n") + 4)};
  }
  Json act(const std::string& name, Form form) {
    form["act"] = name;
    return Json::parse(post("/center", form).second).at("param");
  }

  // Waits until the server holds back this number of web requests; false if it never does.
  bool holds(std::size_t requests) {
    const auto limit = std::chrono::steady_clock::now() + std::chrono::minutes(1);
    while (server.held() != requests && std::chrono::steady_clock::now() < limit) {
    }
    return server.held() == requests;
  }

  // The counts and the splitter belong to one connection and start afresh with it. Assigning to
  // game closes the connection it held, so a test that still needs that one moves it away first.
  void connect(const Json& entry) {
    game = open(entry.at("server_port"));
    sent = received = 0;
    splitter.reset();
  }
  void send(const google::protobuf::Message& message) {
    const std::string frame = pbc->pack(message);
    sent += asio::write(game, asio::buffer(frame));
  }

  // What the server sends while this number of seconds passes: "role.onLogin 1" with its code, or "at 3" for
  // the second.
  std::vector<std::string> pass(int seconds = 0) {
    std::vector<std::string> news;
    // Time moves between two steps but not after the last: pass() makes one step at the present
    // time, pass(2) makes three, at 0, 1 and 2 seconds, and leaves time 2000 further. A closed
    // connection ends it early.
    for (int second = 0;; ++second, time += 1000) {
      const auto moment = server.sync(sent, time);
      // moment.sent counts from the start of the connection, so the difference is what is new, and
      // the read waits for just that many bytes.
      std::string bytes(moment.sent - received, '\0');
      received += asio::read(game, asio::buffer(bytes));
      splitter.feed(bytes);
      while (const auto frame = splitter.next())
        news.push_back(read(*frame) + (second ? " at " + std::to_string(second) : ""));
      if (moment.closed) news.push_back("closed");
      if (moment.closed || second == seconds) return news;
    }
  }
  std::string read(const Frame& frame) {
    const std::string name = pbc->lookup_name(frame.id);
    const auto message = makeMessage(name);
    if (!message->ParseFromArray(frame.bytes.data(), static_cast<int>(frame.bytes.size())))
      return name + " damaged";
    const Json& fields = heard[name] = toJson(*message);
    return name + (fields.contains("retcode") ? " " + fields["retcode"].dump() : "");
  }

  template <class Query>
  static Query with(const std::string& token) {
    Query query;
    query.set_token(token);
    return query;
  }

  // Declared before server and so destroyed after it: what it owns is still there while the server
  // goes down.
  Owner owner;
  LocalServer server;
  asio::io_context context;
  asio::ip::tcp::socket game{context};
  std::size_t sent = 0, received = 0;
  std::int64_t time = 1'000'000'000;
  FrameSplitter splitter;
  std::map<std::string, Json> heard;  // the last of each name
};

}  // namespace

TEST_F(ServerTest, LeadsANewPlayerToAHero) {
  const Json login = act("login", {{"account", "a&b=c"}, {"password", "secret"}});
  EXPECT_EQ(login["created"], 1);
  connect(login["serverList"][0]);
  send(with<pb::role::Query>(login["token"]));
  EXPECT_THAT(pass(), ElementsAre("role.onQuery 0"));

  auto create = with<pb::role::Create>(login["token"]);
  create.set_hero_id(1002);
  create.set_device_code(std::string(65, 'x'));
  send(create);
  EXPECT_THAT(pass(), ElementsAre("role.onCreate -1"));
  create.clear_device_code();
  // An empty name, a space, seven characters and a < each get their own code. The good name stands
  // last because it makes the hero.
  const std::pair<const char*, int> nicks[] = {
      {"", 13}, {"a b", 14}, {"七个字的好名字", 882}, {"a<b", 881}, {"林克", 1}};
  for (const auto& [nick, code] : nicks) {
    create.set_nick(nick);
    send(create);
    EXPECT_THAT(pass(), ElementsAre("role.onCreate " + std::to_string(code))) << nick;
  }
  send(with<pb::role::Login>(login["token"]));
  EXPECT_THAT(pass(), testing::IsSupersetOf({"role.onLogin 1", "player.Update"}));
  const Json& role = heard["player.Update"]["role"];
  EXPECT_EQ(role["nick"], "林克");
  EXPECT_EQ(role["hero"]["skills"].size(), 4);

  // After the login he is sent only what changes. When he logs in a second time, the first connection is
  // closed.
  server.order("set role.gold=7 role.hero.level=1");
  EXPECT_THAT(pass(), ElementsAre("role.Update"));
  // The order also set the level, but to the 1 it already had, so that is not sent.
  EXPECT_EQ(heard["role.Update"], Json({{"gold", "7"}}));
  for (const char* change : {R"(set {"giant": {"conditions": [1001]}})", "set giant.energy=5"}) {
    server.order(change);
    EXPECT_THAT(pass(), ElementsAre("giant.Info"));
    EXPECT_EQ(heard["giant.Info"]["conditions"].size(), 1U) << "which alone comes whole";
  }
  // Moved out so that connect() does not close it; the server has to do that.
  auto first = std::move(game);
  connect(login["serverList"][0]);
  send(with<pb::role::Login>(login["token"]));
  EXPECT_THAT(pass(), testing::IsSupersetOf({"role.onLogin 1", "player.Update"}));
  std::string last;
  std::error_code end;
  asio::read(first, asio::dynamic_buffer(last), end);
  splitter.feed(last);
  EXPECT_EQ(read(*splitter.next()), "system.Kick 602");

  // A request that got has found is used up, so asking again finds none.
  EXPECT_EQ(server.order("got role.Create nick=林克"), "yes");
  EXPECT_EQ(server.order("got role.Create nick=林克"), "no");
}

TEST_F(ServerTest, DoesWrongWhatItIsOrdered) {
  const Json login = act("login", {{"account", "tester"}});
  server.order("hero tester");
  // The cases share one server, so their order matters. A plain order spoils one message and is
  // gone: the delay of 3 no longer shows in the refusal after it. With always it lasts into the
  // rows below, until a like order replaces it or mend ends it.
  const struct {
    const char* fault;
    std::vector<std::string> heard;
  } cases[] = {
      {"drop role.Query", {}},
      {"drop role.onQuery", {}},
      {"slow role.Query 3", {"role.onQuery 1 at 3"}},
      {"refuse role.Query 905", {"role.onQuery 905"}},
      {"garble role.Query", {"role.onQuery damaged"}},
      {"close after role.onQuery", {"role.onQuery 1", "closed"}},
      {"close after role.Query", {"closed"}},
      {"say system.Kick retcode=602", {"system.Kick 602", "role.onQuery 1"}},
      {"slow reply 3 always", {"role.onQuery 1 at 3"}},
      {"slow reply 1 always", {"role.onQuery 1 at 1"}},
      {"slow role.onQuery 2 always", {"role.onQuery 1 at 2"}},
      {"slow role 1 always", {"role.onQuery 1 at 3"}},  // the request 1, the reply still 2
      {"drop role.onQuery", {}},
      {"mend", {"role.onQuery 1"}},
  };
  for (const auto& c : cases) {
    connect(login["serverList"][0]);
    pass();
    server.order(c.fault);
    send(with<pb::role::Query>(login["token"]));
    // Five seconds outlast the longest delay of 3, so an empty list means dropped and not merely
    // late.
    EXPECT_EQ(pass(5), c.heard) << c.fault;
  }
  for (const char* misspelt : {"drop role.Qury", "show role.Qury", "got 0 center.lgoin"})
    EXPECT_THROW(server.order(misspelt), std::runtime_error);
  EXPECT_NE(server.order("show player.Update"), "");
}

TEST_F(ServerTest, TheCenterServerKnowsItsAccounts) {
  // Run in this order, as later rows need the accounts of earlier ones. The first two differ from
  // the accepted third in one field each: a password of five letters gets -10, an account of three
  // gets -5. The same registration again gets -6.
  const struct {
    const char* name;
    Form form;
    int code;
  } acts[] = {
      {"regist", {{"account", "anna"}, {"password", "short"}}, -10},
      {"regist", {{"account", "ann"}, {"password", "secret"}}, -5},
      {"regist", {{"account", "anna"}, {"password", "secret"}}, 0},
      {"regist", {{"account", "anna"}, {"password", "secret"}}, -6},
      {"regist", {{"account", "爱吃鱼的小猫"}, {"password", "secret"}}, 0},
      {"directRegist",
       {{"account", "8d969eef6ecad3c29a3a629280e686cf"}, {"platform", "1"}},
       0},  // the related game's
      {"login",
       {{"account", "anna"}, {"password", ""}},
       0},  // without a password, but only once after "regist" or "auth"
      {"login", {{"account", "anna"}, {"password", ""}}, -4},
      {"login", {{"account", "anna"}, {"password", "secret"}}, 0},
      {"auth", {{"account", "anna"}, {"password", "wrong!"}}, -4},
      {"auth", {{"account", "anna"}, {"session", "guess"}}, -8},
      {"auth", {{"account", "bert"}, {"password", "secret"}}, -9},
      {"getServerList", {{"token", ""}}, -8},
      {"authQK", {{"accountid", "12"}, {"sessionid", "x"}}, 0},
      {"nonsense", {}, -2},
  };
  for (const auto& [name, form, code] : acts) EXPECT_EQ(act(name, form)["retCode"], code) << name;

  const Form lookIn{{"token", act("login", {{"account", "tester"}})["token"]}, {"serverid", "6"}};
  EXPECT_EQ(act("getAllowlistAndSafeguard", lookIn)["isallow"], 0);
  const Form stayOut{{"token", act("login", {{"account", "other"}})["token"]}, {"serverid", "6"}};
  EXPECT_EQ(act("getAllowlistAndSafeguard", stayOut)["isallow"], 1);
}

TEST_F(ServerTest, NoPageOfTheWebIsAnswered) {
  // post() copies these lines into the request as they are. The port in Host does not matter, but
  // the name has to be a local one, and Sec-Fetch-Site or Origin must not tell of another site.
  const std::pair<const char*, int> requests[] = {
      {"Host: 127.0.0.1:8080", 200},
      {"Host: localhost\r\nSec-Fetch-Site: none", 200},
      {"Host: localhost\r\nSec-Fetch-Site: same-origin", 200},
      {"Host: localhost\r\nSec-Fetch-Site: cross-site", 403},
      {"Host: localhost\r\nUpgrade: websocket\r\nOrigin: http://page.example", 403},
      {"Host: page.example", 403},
  };
  for (const auto& [headers, status] : requests)
    EXPECT_EQ(post("/client/pel.conf", {}, headers).first, status) << headers;
  EXPECT_EQ(post("/center", {{"act", "login"}, {"account", std::string(65, 'x')}}).first, 400);
}

TEST_F(ServerTest, WebRequestsGoWrongOnOrder) {
  // A positive number becomes the HTTP status, with an empty body; a negative one goes into an
  // ordinary answer, together with its message.
  server.order("refuse center.login 404");
  EXPECT_EQ(post("/center", {{"act", "login"}}), std::pair(404, std::string()));
  server.order("refuse center.login -9");
  EXPECT_EQ(act("login", {{"account", "anna"}})["retMsg"], "帐号不存在");
  server.order("garble client []");
  EXPECT_EQ(post("/client/pel.conf", {}).second, "[]");
  server.order(R"(conf {"1.4": {"res": {"00.00.02": {"next": "00.00.01", "md5": null}}}})");
  const Json package = Json::parse(post("/client/pel.conf", {}).second)["1.4"]["res"]["00.00.02"];
  EXPECT_EQ(package["next"], "00.00.01");
  EXPECT_FALSE(package.contains("md5"));

  // A dropped request gets no reply, and post() would wait for one for ever, so the test holds the
  // socket itself. Closing it releases the request.
  server.order("drop datacenter.clientlog");
  auto silent = open(server.webPort());
  asio::write(silent,
              asio::buffer(std::string("GET /datacenter?m=clientlog HTTP/1.1\r\nHost: localhost\r\n\r\n")));
  EXPECT_TRUE(holds(1));
  silent.close();
  EXPECT_TRUE(holds(0));

  server.order("slow datacenter 3");
  auto slow = open(server.webPort());
  asio::write(slow,
              asio::buffer(std::string("GET /datacenter?m=content HTTP/1.1\r\nHost: localhost\r\n\r\n")));
  // The request has to have arrived before time moves, or its three seconds would start late.
  EXPECT_TRUE(holds(1));
  // No game connection is open, so there is nothing to read and pass() just moves the time.
  pass(2);
  EXPECT_EQ(server.held(), 1U);
  pass(1);
  EXPECT_EQ(server.held(), 0U);
}

TEST_F(ServerTest, KeepsPlayers) {
  const TemporaryFolder folder;
  const std::string file = folder / "players.json";
  { LocalServer first({"--stepped", "--keep", file, "hero anna 1003", "set role.gold=12"}); }
  Json kept = Json::parse(*readFile(file));
  EXPECT_EQ(kept["players"][0]["parts"]["player.Update"]["role"]["gold"], "12");
  // One of his game servers has left the list.
  kept["players"].insert(kept["players"].begin(), kept["players"][0]);
  kept["players"][0]["server"] = 99;
  kept["servers"]["99"] = kept["servers"]["1"];
  replaceFile(file, kept.dump());
  { LocalServer second({"--stepped", "--keep", file, "hero berta 1001"}); }
  // Anna twice and Berta. The entry for the unknown server comes through unchanged and still in
  // front, instead of being lost when the second server saves.
  const Json later = Json::parse(*readFile(file));
  EXPECT_EQ(later["players"].size(), 3U);
  EXPECT_EQ(later["players"][0], kept["players"][0]);
  EXPECT_EQ(later["servers"], kept["servers"]);
}

TEST_F(Rules, AWebPageGivesNoOrders) {
  std::string heard;
  orders->add("hear", [&heard](const std::string& what) {
    heard += what;
    return "ok";
  });
  // Client and server share this thread, so the loop is run by hand: once to accept and read, then
  // answer() carries out the orders, then once more to send the reply. The client can connect and
  // write before that because the system queues both.
  const auto send = [](const std::string& text) {
    asio::io_context context;
    asio::ip::tcp::socket socket(context);
    socket.connect({asio::ip::address_v4::loopback(), static_cast<asio::ip::port_type>(orders->port())});
    asio::write(socket, asio::buffer(text));
    io->run_for(std::chrono::milliseconds(50));
    orders->answer();
    io->run_for(std::chrono::milliseconds(50));
    std::error_code error;
    std::string answer(100, '\0');
    answer.resize(socket.read_some(asio::buffer(answer), error));
    return error == asio::error::eof ? "closed" : answer;
  };
  EXPECT_EQ(send("POST / HTTP/1.1\r\nHost: 127.0.0.1\r\nContent-Type: text/plain\r\n\r\nhear a\n"), "closed");
  EXPECT_EQ(send("\x16\x03\x01\nhear a\n"), "closed");
  EXPECT_EQ(send("hear b\n"), "ok\n");
  EXPECT_EQ(heard, "b");
}

TEST_F(Rules, NobodyElseCanListenAtAClosedPort) {
  Acceptor door(0, [](const auto&) {});
  const asio::ip::tcp::endpoint place(asio::ip::address_v4::loopback(),
                                      static_cast<asio::ip::port_type>(door.port()));
  for (int opening = 0; opening < 2; ++opening, door.open()) {
    asio::ip::tcp::socket guest(*io);
    guest.connect(place);
    io->run_for(std::chrono::milliseconds(50));
    door.close();
    // Even with reuse_addr the port cannot be bound, so the door keeps hold of it while closed.
    EXPECT_THROW(asio::ip::tcp::acceptor(*io, place, /*reuse_addr=*/true), std::system_error);
  }
}

// Each attempt to let somebody in fails at once; the server tries now and then.
TEST_F(Rules, WithoutFreeFileHandlesTheServerRests) {
  bool isIn = false;
  const Acceptor door(0, [&isIn](const auto&) { isIn = true; });
  // Connected before the limit falls, as guest needs a file handle of its own. The system
  // completes the connection while it still waits to be accepted.
  asio::ip::tcp::socket guest(*io);
  guest.connect({asio::ip::address_v4::loopback(), static_cast<asio::ip::port_type>(door.port())});
  rlimit limit{};
  ::getrlimit(RLIMIT_NOFILE, &limit);
  // The soft limit alone drops to 0. Were the hard one lowered too, an ordinary process could not
  // raise it again.
  const rlimit none{.rlim_cur = 0, .rlim_max = limit.rlim_max};
  ::setrlimit(RLIMIT_NOFILE, &none);
  // run_for() returns how many handlers ran; a server that tried again at once would run far more
  // than 10.
  EXPECT_LT(io->run_for(std::chrono::milliseconds(300)), 10U);
  ::setrlimit(RLIMIT_NOFILE, &limit);
  EXPECT_FALSE(isIn);
  io->run_for(std::chrono::milliseconds(500));
  EXPECT_TRUE(isIn);
}

TEST_F(Rules, ChangePlayers) {
  Player& anna = *player;
  // A change that is refused leaves nothing behind.
  game->change([&] { pay(anna, "silver", 400); });
  // The silver is paid before the jewels fail, so these 400 have to come back.
  EXPECT_THROW(game->change([&] {
    pay(anna, "silver", 400);
    pay(anna, "jewel", 5000);
  }),
               Refusal);
  EXPECT_EQ(wealth(anna, "silver"), 600);

  game->change([&] { give(anna, "exp", 15 + 20 + 1); });
  EXPECT_EQ(anna.role().hero().level(), 3);
  EXPECT_EQ(anna.role().hero().exp(), 1);

  game->onElapsed([](Player& mine, std::int64_t seconds) { give(mine, "silver", seconds); });
  // Runs after the elapsed seconds are paid out: it finds 600 + 10 silver, so gold becomes 100 +
  // 610.
  anna.later(10, [](Player& lucky) { give(lucky, "gold", wealth(lucky, "silver")); });
  gameClock->advance(10);
  agenda->run();
  EXPECT_EQ(wealth(anna, "gold"), 100 + 610);
}
