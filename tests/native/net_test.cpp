/*
 * Checks web requests, package unpacking, updates and the game connection against servers that the
 * tests start themselves. A getaddrinfo defined here stands before the system's, so that a look-up
 * can be made to hang. The fixture builds a world with an Http and a Connection in it. A test
 * starts some work with a callback that writes into its local variables, then calls until, which
 * drives transfers and frames until the result is there.
 */
#include <dlfcn.h>
#include <gmock/gmock.h>
#include <netdb.h>
#include <unistd.h>

#include <asio.hpp>
#include <atomic>
#include <map>
#include <thread>

#include "../engine/world.h"
#include "../support/temporaryfolder.h"
#include "native/connection.h"
#include "native/http.h"
#include "native/package.h"
#include "native/updater.h"
#include "pack.h"
#include "secureweb.h"
#include "web.h"

namespace fs = std::filesystem;
using testing::ElementsAre;

// The look-up of "stuck.test" lasts until a test lets it fail, or a minute.
static std::atomic<int> lookUpsBegun, lookUpsEnded;
// Nothing sets this back, so once it is true later look-ups of the name fail at once.
static std::atomic<bool> lookUpsFail;

// The program's own definition is found before the C library's, for calls from shared libraries
// too; RTLD_NEXT passes other names on to the real one. A null name is legal here and must be
// ruled out before the comparison. Begun minus ended is the number of look-ups hanging now.
extern "C" int getaddrinfo(const char* name, const char* service, const addrinfo* hints, addrinfo** found) {
  if (!name || name != std::string_view("stuck.test"))
    return reinterpret_cast<decltype(&getaddrinfo)>(::dlsym(RTLD_NEXT, "getaddrinfo"))(name, service, hints,
                                                                                       found);
  ++lookUpsBegun;
  for (int i = 0; i < 6000 && !lookUpsFail; ++i) std::this_thread::sleep_for(std::chrono::milliseconds(10));
  ++lookUpsEnded;
  return EAI_AGAIN;
}

namespace {

class NetTest : public testing::Test {
 protected:
  // The folder "patch" must be there before a test puts files straight into it.
  NetTest() {
    ::setenv("all_proxy", "http://127.0.0.1:1", 1);  // it has no say about servers on this machine
    fs::create_directories(folder / "patch");
    world.owner.make<Http>();
    world.owner.make<Connection>();
  }

  // The game's time stands still while an answer is on its way, so that a slow machine misses none. A test
  // that would wait for ever fails after a minute.
  template <class Done>
  static bool until(Done done) {
    const auto limit = std::chrono::steady_clock::now() + std::chrono::minutes(1);
    while (!done() && std::chrono::steady_clock::now() < limit) {
      // transfer() runs in every round, but a frame passes only when it gives 0. A hanging look-up
      // is the exception: time must go on then, or no time limit could ever strike.
      if (http->transfer() == 0 || lookUpsBegun > lookUpsEnded) director->step();
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    // Asked once more, so that a result arriving right at the limit still counts.
    return done();
  }

  // Declared before the world, so it is destroyed after it, and whatever the world owns can still
  // reach its files.
  const TemporaryFolder folder;
  World world;
};

}  // namespace

// Each case is written to the same p.tgz, even the zip, so unpack can't go by the file's ending.
// The zip is read by a relative path, so the tests must be started from the folder that contains
// "tests".
TEST_F(NetTest, APackageNeverLeavesItsFolder) {
  const struct {
    const char* fault;
    std::string package;
    bool good;
  } cases[] = {
      {"none", pack({{"resource/a.json", "[]"}, {"resource/图.png", "x"}}), true},
      {"zip", readFile("tests/native/package.zip").value(), true},  // with a Chinese name, marked as UTF-8
      {"path", pack({{"a", "1"}, {"../b", "2"}}), false},
      {"hidden path", pack({{"a/../../b", "2"}}), false},
      {"absolute", pack({{"/tmp/net_test_b", "2"}}), false},
      {"link", pack({{"a", "", "/etc"}, {"a/passwd", "2"}}), false},
      {"bomb", packZeros("zeros", 3 << 20), false},
      {"empty", pack({}), false},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.fault);
    // Files left by the case before must not make this one look unpacked.
    fs::remove_all(folder / "out");
    replaceFile(folder / "p.tgz", c.package);
    // The limit is 1 << 20 = 1048576 bytes; the bomb unpacks to three times that. For a faulty
    // package anything but whole will do.
    EXPECT_EQ(unpack(folder / "p.tgz", folder / "out", 1 << 20) == Unpacked::whole, c.good);
  }
  const std::string whole = pack({{"a", std::string(5000, 'x')}});
  replaceFile(folder / "p.tgz", whole.substr(0, whole.size() / 2));
  EXPECT_EQ(unpack(folder / "p.tgz", folder / "out"), Unpacked::bad);
  // Seen from "out", both "../b" and "a/../../b" would have landed here.
  EXPECT_FALSE(fs::exists(folder / "b"));
}

TEST_F(NetTest, UpdatesAreWholeOrNothing) {
  Web web;
  web.pages["/1.tgz"] = pack({{"resource/a", "new"}, {"resource/b", "new"}});
  const std::string digest = md5(web.pages["/1.tgz"]);
  replaceFile(folder / "patch/old", "old");

  std::map<std::string, std::string> records;
  const auto record = [&](const std::string& key, const std::string& value) {
    records[key] = value;
    return true;
  };
  world.owner.make<PowerDownload>(folder / "patch", record);
  // Turns the callbacks into one number: a failure gives its code, success gives 0, and -1 stays
  // if neither came within the minute.
  const auto update = [&](const PowerDownload::Package& package) {
    int result = -1;
    powerDownload->update(
        package, [&](int code) { result = code; }, nullptr, [&] { result = 0; });
    until([&] { return result >= 0; });
    return result;
  };
  // A missing digest is refused just like a wrong one.
  EXPECT_EQ(update({web.url("/1.tgz"), "", "1"}), PowerDownload::wrongDigest);
  EXPECT_EQ(update({web.url("/1.tgz"), std::string(32, '0'), "1"}), PowerDownload::wrongDigest);
  // This page is only added further down, so the server has nothing to give yet.
  EXPECT_EQ(update({web.url("/2.tgz"), digest, "1"}), PowerDownload::noAnswer);
  EXPECT_FALSE(fs::exists(folder / "patch/resource"));
  EXPECT_TRUE(records.empty());
  EXPECT_EQ(update({web.url("/1.tgz"), digest, "1"}), 0);
  EXPECT_EQ(readFile(folder / "patch/resource/a"), "new");
  EXPECT_EQ(readFile(folder / "patch/old"), "old");
  EXPECT_EQ(records["current-version-code"], "1");

  // An extra pack is on record by itself. In this one a file has become a folder, and a folder a file.
  web.pages["/2.tgz"] = pack({{"old/a", "newer"}, {"resource", "newer"}});
  // The fourth field is the key the version is recorded under: "extra" becomes "2" while
  // "current-version-code" stays "1".
  EXPECT_EQ(update({web.url("/2.tgz"), md5(web.pages["/2.tgz"]), "2", "extra"}), 0);
  EXPECT_EQ(readFile(folder / "patch/old/a"), "newer");
  EXPECT_EQ(readFile(folder / "patch/resource"), "newer");
  EXPECT_THAT(records, ElementsAre(testing::Pair("current-version-code", "1"), testing::Pair("extra", "2")));
}

// A start of the program is played by making a PowerDownload and destroying it at once; no update
// is asked for.
TEST_F(NetTest, AnInterruptedMoveIsFinishedAtTheNextStart) {
  const auto unpackAside = [this] {
    fs::create_directories(folder / "patch.new/closed");
    replaceFile(folder / "patch.new/b", "new");
    replaceFile(folder / "patch.new/closed/c", "new");
    // The check below reads c in its new place, so the move has to restore access as well.
    fs::permissions(folder / "patch.new/closed", fs::perms::none);  // to everybody but root
  };
  unpackAside();
  replaceFile(folder / "patch/a", "new");  // moved before the program was killed
  std::string version;
  const auto record = [&](const std::string&, const std::string& value) {
    version = value;
    return true;
  };
  { PowerDownload unfinished(folder / "patch", record); }  // without the note it never happened
  EXPECT_FALSE(fs::exists(folder / "patch/b"));
  unpackAside();
  // The note has the key on its first line and the version on its second; the version is what
  // record gets.
  replaceFile(folder / "patch.ready", "key\n2");
  { PowerDownload finished(folder / "patch", record); }
  EXPECT_EQ(readFile(folder / "patch/b"), "new");
  EXPECT_EQ(readFile(folder / "patch/closed/c"), "new");
  EXPECT_EQ(version, "2");
  EXPECT_FALSE(fs::exists(folder / "patch.ready"));
}

TEST_F(NetTest, EveryWebRequestEndsOnce) {
  Web web;
  web.pages["/a"] = "hello";
  std::vector<std::string> log;
  const auto note = [&](int status, const std::string& body) {
    log.push_back(std::to_string(status) + body);
  };
  // A status and its body are logged as one word, so "200hello" is an answer with a body and "404"
  // one without.
  http->httpGet(web.url("/a"), note);
  http->httpPost(web.url("/b"), note, "x=1");
  // No callback may run inside the call that starts a request.
  EXPECT_TRUE(log.empty());
  until([&] { return log.size() == 2; });
  EXPECT_THAT(log, testing::UnorderedElementsAre("200hello", "404"));
  log.clear();
  http->httpGet(web.url("/silent"), note, 3);
  // The limit is 3 seconds of game time: nothing at 2.9, and at 3.1 status 0 with an empty body.
  World::pass(2.9);
  EXPECT_TRUE(log.empty());
  World::pass(0.2);
  EXPECT_THAT(log, ElementsAre("0"));
}

TEST_F(NetTest, ASecureAddressRedirectsOnlyToAnother) {
  Web plain;
  plain.pages["/a"] = "forged";
  http->trustedCertificates = folder / "certificate.pem";
  const SecureWeb secure(http->trustedCertificates, {"302 Found\r\nLocation: /next", "200 OK",
                                                     "302 Found\r\nLocation: " + plain.url("/a")});
  // The first round uses up two replies, the redirect to /next and the 200. The second gets the
  // redirect to the plain server and must end with 0.
  for (const int expected : {200, 0}) {
    std::optional<int> status;
    http->httpGet(
        secure.url(), [&](int answered, const std::string&) { status = answered; }, 600);
    until([&] { return status.has_value(); });
    EXPECT_EQ(status, expected);
  }
  EXPECT_THAT(plain.takeRequests(), testing::IsEmpty());
}

// A 307 asks for the same form to be sent again elsewhere. The client must hand the 307 back
// instead, even though /next is on the same server.
TEST_F(NetTest, AFormGoesToNoOtherAddress) {
  http->trustedCertificates = folder / "certificate.pem";
  const SecureWeb web(http->trustedCertificates, {"307 Elsewhere\r\nLocation: /next"});
  std::optional<int> status;
  const auto note = [&](int answered, const std::string&) { status = answered; };
  http->httpPost(web.url(), note, "password=x", 600);
  until([&] { return status.has_value(); });
  EXPECT_EQ(status, 307);
}

TEST_F(NetTest, ADownloadStopsAtItsLimit) {
  Web web;
  web.pages["/endless"] = std::string(1 << 20, 'x');
  std::optional<int> status;
  http->download(web.url("/endless"), folder / "file", 50'000, nullptr, [&](int ended) { status = ended; });
  until([&] { return status.has_value(); });
  EXPECT_EQ(status, 0);
  EXPECT_LE(fs::file_size(folder / "file"), 50'000U);
}

TEST_F(NetTest, APeerThatFloodsTheConnectionIsDropped) {
  asio::io_context io;
  asio::ip::tcp::acceptor door(io, {asio::ip::address_v4::loopback(), 0});
  connection->initNetwork("127.0.0.1", door.local_endpoint().port(), [](bool) {});
  // The system completes the connection while it queues at the listening door, so it is open
  // before accept is called.
  ASSERT_TRUE(until([] { return connection->isOpen(); }));
  // The write blocks once the buffers are full, so it needs its own thread. Its error is ignored
  // because being cut off is what should happen.
  std::thread flood([peer = door.accept()]() mutable {
    std::error_code error;
    asio::write(peer, asio::buffer(std::string(32 << 20, '\0')), error);
  });
  std::size_t received = 0;
  connection->onReceive = [&](std::string_view bytes) {
    received += bytes.size();
    return true;
  };
  connection->await(32 << 20, false);
  director->step();
  EXPECT_FALSE(connection->isOpen());
  EXPECT_LT(received, 5U << 20);
  // Comes before the join: a connection still open here could leave the flood stuck in its write.
  connection->disconnect();
  flood.join();
}

// no_proxy keeps the fixture's proxy out of this, or the name would not be looked up here. The
// look-up counts run for the whole process, so no other test may use "stuck.test".
TEST_F(NetTest, NobodyWaitsForANameServer) {
  std::vector<int> answers;
  ::setenv("no_proxy", "stuck.test", 1);
  http->httpGet("http://stuck.test/", [&](int status, const std::string&) { answers.push_back(status); });
  connection->initNetwork("stuck.test", 1, [&](bool open) { answers.push_back(open); });
  EXPECT_TRUE(until([&] { return lookUpsBegun == 2 && answers.size() == 2; }));
  EXPECT_THAT(answers, ElementsAre(0, 0));
  // Both callers were told of the failure, as status 0 and as false, while their look-ups were
  // still hanging.
  EXPECT_EQ(lookUpsEnded, 0);
  lookUpsFail = true;
  // The threads in the look-ups should be out of them before the test ends.
  until([] { return lookUpsEnded == 2; });
}

TEST_F(NetTest, AConnectionTellsItsEndOnceAndAfterItsLastBytes) {
  asio::io_context io;
  asio::ip::tcp::acceptor door(io, {asio::ip::address_v4::loopback(), 0});
  std::vector<std::string> log;
  connection->onReceive = [&](std::string_view bytes) {
    log.emplace_back(bytes);
    // False asks for another call in a later frame. The bytes come only with the first, so the log
    // grows by "last", "" and "" before the third call returns true.
    return log.size() == 3;  // it takes three frames to handle them
  };
  connection->onClose = [&] { log.push_back("closed"); };
  const int port = door.local_endpoint().port();
  const auto open = [&] {
    std::optional<bool> opened;
    connection->initNetwork("127.0.0.1", port, [&](bool reached) { opened = reached; });
    until([&] { return opened.has_value(); });
    return opened.value_or(false);
  };
  ASSERT_TRUE(open());
  asio::ip::tcp::socket guest = door.accept();
  connection->send("pi");
  connection->send("ng");
  for (int i = 0; i < 60'000 && guest.available() < 4; ++i)
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
  EXPECT_EQ(guest.available(), 4U);  // though no frame has passed
  asio::write(guest, asio::buffer("last", 4));
  // The end follows right behind the bytes, so it has to wait until they are handled.
  guest.close();
  until([&] { return log.size() == 4; });
  // Time for a second "closed" to show up, if there were one.
  World::pass(1);
  EXPECT_THAT(log, ElementsAre("last", "", "", "closed"));

  log.clear();
  ASSERT_TRUE(open());
  connection->disconnect();
  EXPECT_TRUE(log.empty());
  // Even after our own disconnect the end is told in the next frame, not inside the call.
  director->step();
  EXPECT_THAT(log, ElementsAre("closed"));
  door.close();
  EXPECT_FALSE(open());
}
