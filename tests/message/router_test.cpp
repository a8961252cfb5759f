#include <bag.pb.h>
#include <copy.pb.h>
#include <gmock/gmock.h>
#include <google/protobuf/descriptor.pb.h>
#include <system.pb.h>

#include "../support/temporaryfolder.h"
#include "engine/clock.h"
#include "engine/files.h"
#include "engine/log.h"
#include "engine/node.h"
#include "message/heartbeat.h"
#include "message/service.h"
#include "zarn/error.h"
#include "zarn/log.h"
#include "zarn/say.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

class MessageTest : public testing::Test {
 protected:
  struct BagService : BaseService {
    using BaseService::accept;
    using BaseService::request;
    using BaseService::requestInTurn;
    using BaseService::requestOnce;
  };

  MessageTest() : before(setLogSink([this](std::string_view line) { log += line; })) {
    owner.make<Clock>(Clock::Mode::stepped);
    owner.make<Files>(folder);
    for (const auto& path : resourceFolders()) files->addSearchPath(path);
    owner.make<zarn::DebugLog>(zarn::DebugLog::Options{.open = true});
    owner.make<zarn::I18n>();
    owner.make<Timers>();
    owner.make<Codec>();
    owner.make<Router>();
    router->waits.veil = [this](bool up) { heard.push_back(up ? "veil" : "no veil"); };
    router->ReConnect = [this] { heard.push_back("reconnect"); };
  }
  ~MessageTest() override { setLogSink(before); }

  std::vector<std::string> take() { return std::exchange(heard, {}); }
  void pass(int seconds) {
    for (int i = 0; i < seconds; ++i) timers->step(1, true);
  }
  template <class Reply>
  auto hear(std::string name) {
    return [this, name](const Reply* reply) { heard.push_back(name + (reply ? "" : " without reply")); };
  }

  const TemporaryFolder folder;
  std::string log;
  LogSink before;
  Owner owner;
  std::vector<std::string> heard;
};

pb::bag::OnUse onUse(int retcode) {
  pb::bag::OnUse reply;
  reply.set_retcode(retcode);
  return reply;
}

std::string frame(std::uint16_t id, std::string bytes, std::size_t size) {
  std::string header(Frame::kHeader, '\0');
  writeFrameHeader(header.data(), id, size);
  return header + bytes;
}

TEST_F(MessageTest, FramesArriveHoweverTheyAreCut) {
  BagService service;
  int sum = 0;
  service.accept<pb::bag::OnUse>([&sum](const auto& reply) { sum += reply.retcode(); });
  const std::string bytes = pbc->pack(onUse(1)) + pbc->pack(onUse(20)) + pbc->pack(onUse(300));
  for (std::size_t cut = 0; cut <= bytes.size(); ++cut) {
    sum = 0;
    router->receive(bytes.substr(0, cut));
    router->receive(bytes.substr(cut));
    ASSERT_EQ(sum, 321) << "cut at " << cut;
  }
  for (const char byte : bytes) router->receive({&byte, 1});
  EXPECT_EQ(sum, 642);
}

TEST_F(MessageTest, WhatIsNoAcceptedMessageIsLoggedAndTheNextOneCounts) {
  BagService service;
  int good = 0;
  service.accept<pb::bag::OnUse>([&good](const auto&) { ++good; });
  EXPECT_THROW(service.accept<pb::bag::OnUse>(), zarn::Error);
  const std::uint16_t onUseId = pbc->lookup_id(*pb::bag::OnUse::descriptor());
  const struct {
    std::string bytes, line;
  } cases[] = {
      {pbc->pack(pb::bag::Use()), "need a function [Use] in service [bag]"},
      {pbc->pack(pb::copy::onGetList()), "Wrong aciton: copy.onGetList"},
      {frame(1009, "", 0), "can not find act 1009"},
      {frame(onUseId, "\x08", 1), "can not decode bag.OnUse"},
      {frame(onUseId, "much more is said to follow", 0xFFFFFFFF), "no frame: 35"},
      {frame(onUseId, "", Frame::kMost + 1), "no frame: 8"},
      {"GET / HTTP/1.1\r\n\r\n\xFF", "no frame: "},
      {"\xFF\xFF\xFE", "no frame: "},
  };
  for (const auto& c : cases) {
    good = 0;
    log.clear();
    router->receive(c.bytes + pbc->pack(onUse(1)));
    EXPECT_EQ(good, 1) << c.line;
    EXPECT_THAT(log, HasSubstr(c.line));
  }
}

TEST_F(MessageTest, NumbersArriveInBoundsAndIdsAsTheyAre) {
  BagService service;
  pb::bag::Prop item;
  service.accept<pb::bag::OnUse>([&item](const auto& reply) { item = reply.item(); });
  pb::bag::OnUse reply;
  reply.mutable_item()->set_id(1'900'000'000);
  reply.mutable_item()->set_num(std::numeric_limits<int>::max());
  router->receive(pbc->pack(reply));
  EXPECT_EQ(item.id(), 1'900'000'000);
  EXPECT_EQ(item.num(), 100'000'000);
}

TEST_F(MessageTest, AnErrorInAHandlerLosesThatMessageOnly) {
  BagService service;
  service.accept<pb::bag::OnUse>([this](const auto& reply) {
    if (reply.retcode() == 0) throw zarn::Error("broken handler");
    heard.push_back("handled");
  });
  service.mark_call<pb::bag::OnUse>(hear<pb::bag::OnUse>("marked"));
  router->receive(pbc->pack(onUse(0)) + pbc->pack(onUse(1)));
  EXPECT_THAT(take(), ElementsAre("handled", "marked"));
  EXPECT_THAT(log, HasSubstr("VEL ERROR: broken handler"));
}

TEST_F(MessageTest, RequestsGoOutAsFrames) {
  BagService service;
  service.request(pb::bag::Get());
  EXPECT_THAT(log, HasSubstr("RequestServer did nothing"));
  std::string sent;
  router->RequestServer = [&sent](std::string_view bytes) { sent = bytes; };
  pb::bag::Use use;
  use.set_prop_id(10601);
  service.request(use);
  EXPECT_EQ(service.action(), "bag.Use");
  FrameSplitter splitter;
  splitter.feed(sent);
  const auto found = splitter.next();
  ASSERT_TRUE(found);
  EXPECT_EQ(pbc->lookup_name(found->id), "bag.Use");
  pb::bag::Use read;
  EXPECT_TRUE(read.ParseFromString(std::string(found->bytes)));
  EXPECT_EQ(read.prop_id(), 10601);
  EXPECT_THROW(service.request(pb::bag::Prop()), zarn::Error);  // a part of others, with no id
}

TEST_F(MessageTest, OneScreenAtATimeWaitsUnderTheVeil) {
  BagService bag, copy;
  bag.accept<pb::bag::OnUse>([this](const auto&) { heard.push_back("handler"); });
  bag.rpc_call<pb::bag::OnUse>(hear<pb::bag::OnUse>("first"));
  copy.rpc_call<pb::copy::onGetList>(hear<pb::copy::onGetList>("dropped"));
  copy.mark_call<pb::bag::OnUse>(hear<pb::bag::OnUse>("marked"));
  copy.mark_call<pb::bag::OnUse>(hear<pb::bag::OnUse>("marked twice"));
  router->receive(pbc->pack(onUse(1)) + pbc->pack(onUse(1)));
  EXPECT_THAT(take(), ElementsAre("veil", "handler", "no veil", "first", "marked", "handler"));
  EXPECT_THAT(log, HasSubstr("重复mark_call: bag.OnUse"));
}

TEST_F(MessageTest, AWaitEndsAfterTenSeconds) {
  BagService service;
  service.accept<pb::bag::OnUse>();
  service.mark_call<pb::bag::OnUse>(hear<pb::bag::OnUse>("marked"));
  service.rpc_call<pb::bag::OnUse>([this, &service](const auto* reply) {
    heard.push_back(reply ? "reply" : "none");
    service.rpc_call<pb::bag::OnUse>(hear<pb::bag::OnUse>("next"));
  });
  pass(9);
  EXPECT_THAT(take(), ElementsAre("veil"));
  pass(2);
  EXPECT_THAT(take(), ElementsAre("marked without reply", "no veil", "none", "veil"));
  EXPECT_THAT(log, HasSubstr("服务器请求不回包: bag.OnUse"));
  router->receive(pbc->pack(onUse(1)));
  EXPECT_THAT(take(), ElementsAre("no veil", "next"));
  pass(20);
  router->receive(pbc->pack(onUse(1)));
  EXPECT_THAT(take(), IsEmpty());
}

TEST_F(MessageTest, TheEndOfTheConnectionEndsTheWaitsForReplies) {
  BagService service;
  service.accept<pb::bag::OnUse>();
  service.mark_call<pb::bag::OnUse>(hear<pb::bag::OnUse>("marked"));
  router->NetOnClose();
  service.mark_call<pb::bag::OnUse>(hear<pb::bag::OnUse>("marked anew"));
  router->receive(pbc->pack(onUse(1)));
  EXPECT_THAT(take(), ElementsAre("marked without reply", "reconnect", "marked anew"));
}

TEST_F(MessageTest, AClosedScreenIsNotCalled) {
  BagService service;
  service.accept<pb::bag::OnUse>();
  auto screen = Node::create();
  const auto answer = whileAlive(screen.get(), hear<pb::bag::OnUse>("screen"));
  service.mark_call<pb::bag::OnUse>(answer);
  router->receive(pbc->pack(onUse(1)));
  service.mark_call<pb::bag::OnUse>(answer);
  screen.reset();
  router->receive(pbc->pack(onUse(1)));
  EXPECT_THAT(take(), ElementsAre("screen"));
}

TEST_F(MessageTest, TheSixthUnansweredPingAsksForAReconnect) {
  owner.make<Heartbeat>();
  int pings = 0;
  router->RequestServer = [&pings](std::string_view) { ++pings; };
  EXPECT_FALSE(heartbeat->IsNetWorkLink());
  heartbeat->startPing();
  pass(55);
  heartbeat->startPing();
  EXPECT_EQ(pings, 5);
  pass(50);
  EXPECT_EQ(pings, 10);
  router->receive(pbc->pack(pb::system::onPing()));
  pass(50);
  EXPECT_TRUE(heartbeat->IsNetWorkLink());
  EXPECT_THAT(take(), IsEmpty());
  pass(100);
  EXPECT_EQ(pings, 16);
  EXPECT_FALSE(heartbeat->IsNetWorkLink());
  EXPECT_THAT(take(), ElementsAre("reconnect"));
}

TEST_F(MessageTest, ARequestThatCostsGoesOutAgainOnlyWhenTheOutcomeOfTheLastOneIsKnown) {
  owner.make<Heartbeat>();
  BagService service;
  service.accept<pb::bag::OnUse>();
  FrameSplitter splitter;
  router->RequestServer = [&](std::string_view bytes) {
    splitter.feed(bytes);
    heard.push_back(pbc->lookup_name(splitter.next()->id));
  };
  const std::string reply = pbc->pack(onUse(1)), pong = pbc->pack(pb::system::onPing());
  const auto use = [&](int prop) {
    pb::bag::Use use;
    use.set_prop_id(prop);
    service.requestInTurn<pb::bag::OnUse>(use, [this] { heard.push_back("lost"); });
  };
  use(1);
  EXPECT_THAT(take(), ElementsAre("bag.Use", "system.Ping"));
  use(1);
  use(1);
  EXPECT_THAT(take(), ElementsAre("veil"));
  router->receive(reply + pong);
  use(1);
  EXPECT_THAT(take(), ElementsAre("no veil", "bag.Use", "system.Ping"));
  router->receive(pong);
  EXPECT_THAT(take(), ElementsAre("lost"));
  use(1);
  router->inFlight.refused();  // an error has told him
  router->receive(pong);
  EXPECT_THAT(take(), ElementsAre("bag.Use", "system.Ping"));

  // A pong that was lost holds nothing up for longer than until the next reply.
  use(1);
  router->receive(reply);
  use(1);
  router->receive(reply + pong);
  take();
  use(1);
  router->receive(pong);
  EXPECT_THAT(take(), ElementsAre("bag.Use", "system.Ping", "lost"));
  use(1);
  router->NetOnClose();
  use(1);
  EXPECT_THAT(take(), ElementsAre("bag.Use", "system.Ping", "reconnect", "bag.Use", "system.Ping"));
}

TEST_F(MessageTest, ALateReplyIsShownToTheCallThatItIsForBeforeAnythingIsSentAgain) {
  owner.make<Heartbeat>();
  BagService service;
  service.accept<pb::bag::OnUse>();
  int sent = 0;
  router->RequestServer = [&sent](std::string_view) { ++sent; };
  bool isOpen = true;
  const auto call = [&](const std::string& name, int prop) {
    pb::bag::Use use;
    use.set_prop_id(prop);
    sent = 0;
    service.requestOnce<pb::bag::OnUse>(use);
    router->waits.rpc_call(
        *pb::bag::OnUse::descriptor(),
        [this, name](const auto* reply) { heard.push_back(name + (reply ? "" : " without reply")); }, nullptr,
        [&isOpen] { return isOpen; });
  };
  const std::string reply = pbc->pack(onUse(1)), pong = pbc->pack(pb::system::onPing());
  const auto callLate = [&] {
    call("first", 1);
    pass(11);
    EXPECT_THAT(take(), ElementsAre("veil", "no veil", "first without reply"));
  };

  callLate();
  call("second", 2);
  router->receive(reply + pong);
  EXPECT_EQ(sent, 0);
  EXPECT_THAT(take(), ElementsAre("veil", "no veil", "first"));

  callLate();
  router->receive(reply + pong);
  call("again", 1);
  EXPECT_EQ(sent, 0);
  EXPECT_THAT(take(), ElementsAre("first"));

  callLate();
  router->receive(reply + pong);
  call("another", 2);
  router->receive(reply + pong);
  EXPECT_EQ(sent, 2);
  EXPECT_THAT(take(), ElementsAre("veil", "no veil", "another"));

  callLate();
  isOpen = false;
  call("new screen", 1);
  router->receive(pong);
  EXPECT_EQ(sent, 0);
  EXPECT_THAT(take(), ElementsAre("veil", "no veil", "new screen without reply"));
}

TEST_F(MessageTest, TheBootRefusesDescriptorsThatContradictTheProgram) {
  pbc->register_all();
  const std::string file = "resource/buffer/bag.pb";
  google::protobuf::FileDescriptorSet set;
  ASSERT_TRUE(set.ParseFromString(files->read(file).value()));
  auto* bag = set.mutable_file(set.file_size() - 1);
  bag->add_message_type()->set_name("ANewOne");
  const auto refusal = [&] {
    std::filesystem::create_directories(folder / "resource/buffer");
    EXPECT_TRUE(replaceFile(folder / file, set.SerializeAsString()));
    files->insertSearchPath(folder);
    try {
      pbc->register_all();
    } catch (const zarn::Error& error) {
      return std::string(error.what());
    }
    return std::string("none");
  };
  EXPECT_EQ(refusal(), "none");
  for (auto& message : *bag->mutable_message_type()) {
    if (message.name() == "Use") message.mutable_field(1)->set_number(7);
  }
  EXPECT_EQ(refusal(),
            "resource/buffer/bag.pb contradicts the program: pb.bag.Use has \"int32 use_num = 7\" for "
            "\"int32 use_num = 2\"");
  bag->mutable_message_type()->RemoveLast();
  bag->mutable_message_type()->DeleteSubrange(0, 1);
  EXPECT_THAT(refusal(), HasSubstr("pb.bag.Prop is missing"));
  bag->set_name("sack.proto");
  EXPECT_EQ(refusal(), "resource/buffer/bag.pb says nothing of bag");
}

}  // namespace
