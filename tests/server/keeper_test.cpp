/*
 * Checks that what a player is told has reached the disk first, whether the server is killed or
 * the disk fails. The KeeperTest cases start a LocalServer on a file, talk to it over a socket as
 * a Customer, kill it and read the file. The cases on Rules run a Keeper within the test instead,
 * made after Web and Center, and use Disk to let chosen file calls fail. There the writing goes on
 * only while the test runs io or the agenda.
 */
#include <copy_state.pb.h>
#include <exchange.pb.h>
#include <gtest/gtest.h>
#include <recharge.pb.h>
#include <role.pb.h>

#include <asio.hpp>
#include <sstream>
#include <thread>

#include "../data/shipped.h"
#include "../support/disk.h"
#include "../support/temporaryfolder.h"
#include "center.h"
#include "config/demoreceipt.h"
#include "config/status.h"
#include "control.h"
#include "data/recharge.h"
#include "engine/log.h"
#include "json.h"
#include "keeper.h"
#include "message/codec.h"
#include "message/frames.h"
#include "rules.h"
#include "web.h"

namespace {

// A player who is logged in to the server, and gone with it.
class Customer {
 public:
  explicit Customer(LocalServer& server) : server_(server) {
    asio::ip::port_type port = 0;
    pb::role::Login login;
    // The server answers with the port and the login token, separated by a space.
    std::istringstream(server.order("companion anna 1003 veteran")) >> port >> *login.mutable_token();
    socket_.connect({asio::ip::address_v4::loopback(), port});
    ask<pb::role::onLogin>(login);
  }

  // Throws a std::system_error when the server dies before the reply has come.
  template <class Reply>
  Reply ask(const google::protobuf::Message& request) {
    sent_ += asio::write(socket_, asio::buffer(pbc->pack(request)));
    // Tells the server how many bytes have been sent in all and learns how many it has answered in
    // all. What goes beyond received_ is still to be read: with 100 received and an answer of 160,
    // the read waits for 60.
    const std::size_t all = std::stoul(server_.order("companion-sync " + std::to_string(sent_)));
    std::string bytes(all - received_, '\0');
    received_ += asio::read(socket_, asio::buffer(bytes));
    splitter_.feed(bytes);
    Reply reply;
    while (const auto frame = splitter_.next()) {
      // Other messages that arrive with the reply are passed over. If none of the wanted type
      // comes, the reply keeps its default values.
      if (frame->id == pbc->lookup_id(*Reply::descriptor())) reply.ParseFromString(std::string(frame->bytes));
    }
    return reply;
  }

 private:
  LocalServer& server_;
  asio::io_context context_;
  asio::ip::tcp::socket socket_{context_};
  // Both count from the beginning of the connection, login included, as the totals exchanged with
  // the server do.
  std::size_t sent_ = 0, received_ = 0;
  FrameSplitter splitter_;
};

class KeeperTest : public Shipped {
 protected:
  KeeperTest() { owner.make<Codec>(); }

  // Reads the file anew on each call and throws if it is missing or incomplete.
  Json kept() const { return Json::parse(readFile(file_).value_or("")).at("players").at(0).at("parts"); }

  // Has to stand before file_, whose path is built from it.
  const TemporaryFolder folder_;
  const std::string file_ = folder_ / "players.json";
};

TEST_F(KeeperTest, APurchaseIsOnTheDiskBeforeItIsAcknowledged) {
  LocalServer server({"--stepped", "--keep", file_});
  Customer anna(server);
  const Json before = kept().at("player.Update");
  pb::exchange::Exchange exchange;
  exchange.set_multiple_times(1);
  ASSERT_EQ(anna.ask<pb::exchange::OnExchange>(exchange).retcode(), status::SUCCESS);
  // Killed right after the reply, the server has no chance to write anything later, so the
  // purchase must already be in the file.
  server.kill();
  const Json after = kept().at("player.Update");
  EXPECT_NE(after["role"]["gold"], before["role"]["gold"]);
  EXPECT_NE(after["manor"], before["manor"]);  // where the coins lie
}

TEST_F(KeeperTest, AServerKilledAtAnyMomentLosesNoPurchase) {
  constexpr int kDeaths = 10;
  const data::RechargeRow& product = data::recharge().rows().front();
  pb::recharge::ReadyPay wish;
  wish.set_id(product.id);
  int bought = 0;
  // The file lives on from one server to the next, so bought counts the purchases of all lives
  // together.
  for (int death = 1; death <= kDeaths; ++death) {
    LocalServer server({"--stepped", "--keep", file_});
    Customer anna(server);
    const auto buy = [&] {
      pb::recharge::UpdatePayResult receipt;
      receipt.set_order_id(anna.ask<pb::recharge::OnReadyPay>(wish).order_id());
      receipt.set_voucher(demoReceipt(receipt.order_id(), product.item));
      anna.ask<pb::recharge::OnUpdatePayResult>(receipt);
      // Reached only when the reply has come. If the server dies during the request, ask() throws
      // and the purchase isn't counted as acknowledged.
      ++bought;
    };
    // Makes one purchase before the killer starts, so every life has at least one.
    buy();
    std::thread killer([&server, death] {
      // Waits 3 to 30 milliseconds, so that the deaths fall on different moments of the work.
      std::this_thread::sleep_for(std::chrono::milliseconds(3 * death));
      server.kill();
    });
    try {
      while (true) buy();
    } catch (const std::system_error&) {  // the server is dead
    }
    // The thread uses the server by reference, so it must end before the server does, and the file
    // is read once the kill is over.
    killer.join();
    const Json purchases = kept().value("/state.Recharges/bought"_json_pointer, Json::array());
    // Nothing acknowledged may be missing. Each death can add at most one purchase that was kept
    // but whose reply was lost, hence the margin of one per death.
    EXPECT_GE(std::ssize(purchases), bought) << "death " << death;
    EXPECT_LE(std::ssize(purchases), bought + death);  // what was done, but no longer acknowledged
  }
}

// Whichever call to the disk fails, nobody hears of a purchase before it is kept.
TEST_F(Rules, APurchaseWaitsForTheDisk) {
  const TemporaryFolder folder;
  const std::filesystem::path file = folder / "players.json";
  owner.make<Web>(0);
  owner.make<Center>();
  owner.make<Keeper>(file);
  bool hasFailed = true;
  int calls = 0;
  // Each round lets a later call fail, and the loop ends with the first round that gets by without
  // a failure.
  for (; hasFailed; ++calls) {
    hasFailed = false;
    // left belongs to this round's function and counts down: with calls = 2, two calls pass and
    // the third fails. After that left is negative, so the repeated attempt succeeds.
    const Disk disk(folder, [&, left = calls](const std::string& call) mutable {
      const bool isKeepers = keeper->isBehind() && call != "remove";  // not the test's own
      if (!isKeepers || left-- != 0) return 0;
      hasFailed = true;
      return ENOSPC;
    });
    // Gives the keeper something to write in each round.
    game->change([&] { pay(*player, "gold", 1); });
    std::string kept;
    // Reads the file at the very moment when the keeper reports that it has written. Should that
    // come too early, the gold in it would still be the old one.
    keeper->afterWriting([&] { kept = readFile(file).value_or(""); });
    while (keeper->isBehind()) ASSERT_GT(io->run_one_for(std::chrono::seconds(10)), 0U);
    const Json now = Json::parse(kept).at("players").at(0).at("parts").at("player.Update").at("role");
    EXPECT_EQ(now.at("gold"), std::to_string(wealth(*player, "gold"))) << "call " << calls;
  }
  // The last round without a failure is counted too, so at least five different calls have failed
  // in turn.
  EXPECT_GT(calls, 5);
}

// A registration and a reward have no price. Once the disk is full, they wait like everything else.
TEST_F(Rules, NothingIsToldWhileTheDiskIsFull) {
  const TemporaryFolder folder;
  const std::filesystem::path file = folder / "players.json";
  owner.make<Web>(0);
  owner.make<Center>();
  owner.make<Keeper>(file);
  // The clock alone writes nothing; the agenda has to run for what has fallen due.
  const auto pass = [](double seconds) {
    gameClock->advance(seconds);
    agenda->run();
  };
  int told = 0;
  const auto before = setLogSink([&told](std::string_view) { ++told; });
  {
    const Disk full(folder, [](const std::string& call) { return call == "write" ? ENOSPC : 0; });
    pass(5);
    // Without a change there is nothing to write, so the full disk isn't even noticed.
    EXPECT_FALSE(keeper->isBehind());  // nothing has changed
    set("role.friendship_point=7");
    pass(5);
    EXPECT_TRUE(keeper->isBehind());
    // The last attempt at the end must report that it failed, instead of dropping the change in
    // silence.
    EXPECT_THROW(keeper->finish(), std::runtime_error);
  }
  // The sink refers to told, which ends with this test, so the former one has to be put back.
  setLogSink(before);
  // Several attempts have failed, but the log speaks of it once.
  EXPECT_EQ(told, 1);
  while (keeper->isBehind()) ASSERT_GT(io->run_one_for(std::chrono::seconds(10)), 0U);
  // No further change was needed: the keeper has tried again by itself once the disk took data.
  EXPECT_THAT(readFile(file), testing::Optional(testing::HasSubstr("\"friendship_point\": 7")));
}

TEST_F(Rules, WhoBeginsAgainIsLeftInPeaceByTheOldGame) {
  const TemporaryFolder folders;
  const std::filesystem::path folder = folders / "client", file = folder / "players.json";
  std::filesystem::create_directory(folder);
  owner.make<Web>(0);
  owner.make<Center>();
  bool isLost = false;
  // The function is called when the keeper finds that the file is no longer its own.
  owner.make<Keeper>(file, [&isLost] { isLost = true; });
  const std::string old = readFile(file).value();
  // Stands for a game begun anew: the folder is replaced, and another holder locks and writes a
  // file at the same path.
  std::filesystem::remove_all(folder);
  std::filesystem::create_directory(folder);
  const FileLock next(folder / "players.json.lock");
  replaceFile(file, "new");
  // Gives the old keeper a reason to write. It must notice the loss and leave the new content
  // alone.
  game->change([&] { pay(*player, "gold", 1); });
  while (!isLost) ASSERT_GT(io->run_one_for(std::chrono::seconds(10)), 0U);
  EXPECT_THROW(keeper->finish(), std::runtime_error);
  EXPECT_EQ(readFile(file), "new");
}

TEST_F(Rules, WhatIsKeptUnderAFieldThatNoLongerExistsIsLeftOut) {
  Json all = game->save();
  // The unknown field must not keep the rest of the part from loading.
  all[0]["parts"]["state.CopyRun"] = {{"copy_id", 1002}, {"formerly", 5}};
  game->load(all);
  EXPECT_EQ(game->servers[0]->find("anna")->get<pb::state::CopyRun>().copy_id(), 1002);
}

TEST_F(Rules, AFileThatCantBeUsedIsNamedAndLeftAlone) {
  const TemporaryFolder folder;
  const std::filesystem::path file = folder / "players.json";
  owner.make<Web>(0);
  owner.make<Center>();
  // Returns why a Keeper refuses the file, or "none". A Keeper that does start is gone again on
  // return and so doesn't hold the file.
  const auto refusal = [&] {
    try {
      const Keeper keeper(file);
      return std::string("none");
    } catch (const std::exception& error) {
      return std::string(error.what());
    }
  };
  const std::string good = R"({"accounts": {}, "players": [], "servers": {}})";
  // Deep enough to exhaust the stack of a parser that calls itself for each level, so this has to
  // be refused before it gets that far.
  constexpr std::size_t kDeep = 2'000'000;
  const std::string nested = std::string(kDeep, '[') + std::string(kDeep, ']');
  const std::string damaged[] = {"",
                                 "{",
                                 "[]",
                                 R"({"accounts": {}})",
                                 R"({"accounts": 1, "players": 2})",
                                 R"({"accounts": {}, "players": [], "servers": )" + nested + "}"};
  for (const std::string& content : damaged) {
    replaceFile(file, content);
    EXPECT_THAT(refusal(), testing::StartsWith(file.string() + " is damaged")) << content.substr(0, 100);
    // A damaged file may still be saved by hand, so refusing it must leave every byte in place.
    EXPECT_EQ(readFile(file), content);
  }
  replaceFile(file, good);
  {
    // A file that can't be opened must not be called damaged, as its content may be in order.
    const Disk locked(folder, [](const std::string& call) { return call == "open" ? EACCES : 0; });
    EXPECT_THAT(refusal(), testing::StartsWith("can't read " + file.string()));
  }
  {
    const Disk network(folder, [](const std::string& call) { return call == "lock" ? ENOLCK : 0; });
    EXPECT_THAT(refusal(), testing::StartsWith("can't lock " + file.string()));
  }
  EXPECT_EQ(readFile(file), good);
  // The folder is not created on the way; a missing one is an error.
  EXPECT_THROW(Keeper(folder / "missing" / "players.json"), std::system_error);
  // Now a Keeper that stays holds the lock, so a second one is refused although both are in the
  // same process.
  owner.make<Keeper>(file);
  EXPECT_THAT(refusal(), testing::HasSubstr("another server uses " + file.string()));
}

}  // namespace
