/*
 * Tests the way of a message from bytes to handler and back: frames are cut out of the stream,
 * decoded, given to the accepted handler and then to whoever waits for the reply. The second
 * fixture plays sequences of orders and answers to check when a repeated order is held back, and
 * when one counts as answered, refused, late or lost. Callbacks write words into one list, so the
 * tests compare both what happened and in which order. Time is stepped by hand, so no test really
 * waits. The last tests check that contradictory message files are refused.
 */
#include <arena.pb.h>
#include <bag.pb.h>
#include <copy.pb.h>
#include <defence.pb.h>
#include <gmock/gmock.h>
#include <google/protobuf/descriptor.pb.h>
#include <manor.pb.h>
#include <skill.pb.h>
#include <system.pb.h>

#include <map>
#include <sstream>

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

// Builds the parts that messages need in an Owner and replaces the outward ends, such as the veil
// and the reconnect, with callbacks that record a word in heard.
class MessageTest : public testing::Test {
 protected:
  // Makes these members of BaseService public, so that a test can call them from outside.
  struct BagService : BaseService {
    using BaseService::accept;
    using BaseService::request;
    using BaseService::requestInTurn;
    using BaseService::requestOnce;
  };

  // The sink is installed before the parts are made, so log also holds what they say while they
  // are built.
  MessageTest() : before(setLogSink([this](std::string_view line) { log += line; })) {
    owner.make<Clock>(Clock::Mode::stepped);
    owner.make<Files>(folder);
    // Codec reads message_ids.json through files in its constructor, so the search paths must be
    // set before it is made.
    for (const auto& path : resourceFolders()) files->addSearchPath(path);
    owner.make<zarn::DebugLog>(zarn::DebugLog::Options{.open = true});
    owner.make<zarn::I18n>();
    owner.make<Timers>();
    owner.make<Codec>();
    owner.make<Router>();
    router->waits.veil = [this](bool up) { heard.push_back(up ? "veil" : "no veil"); };
    // Any status but kLost becomes "?", which no test expects, so a wrong status fails the
    // comparison.
    router->tellFailure = [this](int status) { heard.push_back(status == kLost ? "told" : "?"); };
    router->ReConnect = [this] { heard.push_back("reconnect"); };
  }
  // The sink holds a pointer to this fixture and must be gone before log is destroyed.
  ~MessageTest() override { setLogSink(before); }

  // Empties the list as well, so each check sees what was heard since the one before.
  std::vector<std::string> take() { return std::exchange(heard, {}); }
  // Goes in single steps, so that timers which start others run in their proper order.
  void pass(int seconds) {
    for (int i = 0; i < seconds; ++i) timers->step(1, true);
  }
  template <class Reply>
  auto hear(std::string name) {
    // A null reply is written as "name without reply"; the outcome is ignored here and checked by
    // OrdersTest.
    return [this, name](const Reply* reply, Outcome) {
      heard.push_back(name + (reply ? "" : " without reply"));
    };
  }

  const TemporaryFolder folder;
  // Must stay declared ahead of before, whose initialiser installs the sink that appends to it.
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

// The size goes into the header as given, whatever the length of the bytes, so a test can announce
// more than it sends.
std::string frame(std::uint16_t id, std::string bytes, std::size_t size) {
  std::string header(Frame::kHeader, '\0');
  writeFrameHeader(header.data(), id, size);
  return header + bytes;
}

TEST_F(MessageTest, FramesArriveHoweverTheyAreCut) {
  BagService service;
  int sum = 0;
  // The codes 1, 20 and 300 add up to 321, and a reply that is lost or doubled changes the sum.
  service.accept<pb::bag::OnUse>([&sum](const auto& reply) { sum += reply.retcode(); });
  const std::string bytes = pbc->pack(onUse(1)) + pbc->pack(onUse(20)) + pbc->pack(onUse(300));
  // Runs from 0 to the full size, so one of the two parts is also empty and must do no harm.
  for (std::size_t cut = 0; cut <= bytes.size(); ++cut) {
    sum = 0;
    router->receive(bytes.substr(0, cut));
    router->receive(bytes.substr(cut));
    ASSERT_EQ(sum, 321) << "cut at " << cut;
  }
  // The sum is not reset here: 321 from the last cut and 321 from the single bytes make 642.
  for (const char byte : bytes) router->receive({&byte, 1});
  EXPECT_EQ(sum, 642);
}

TEST_F(MessageTest, WhatIsNoAcceptedMessageIsLoggedAndTheNextOneCounts) {
  BagService service;
  int good = 0;
  service.accept<pb::bag::OnUse>([&good](const auto&) { ++good; });
  // A second handler for the same message is an error, and the first one stays, as the counts
  // below show.
  EXPECT_THROW(service.accept<pb::bag::OnUse>(), zarn::Error);
  const std::uint16_t onUseId = pbc->lookup_id(*pb::bag::OnUse::descriptor());
  // The lone byte 08 is the tag of a field whose value is missing, so decoding fails. The number
  // after "no frame" covers the bytes passed over: 8 of header and 27 of text make 35, and the
  // header alone makes 8.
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
    // The good message follows in the same call, so the splitter must find its start right behind
    // the bad bytes.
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
  // A count is cut to 100,000,000 on arrival, while the id of 1,900,000,000 in the same record
  // must pass unchanged.
  reply.mutable_item()->set_num(std::numeric_limits<int>::max());
  router->receive(pbc->pack(reply));
  EXPECT_EQ(item.id(), 1'900'000'000);
  EXPECT_EQ(item.num(), 100'000'000);

  std::int64_t key = 0;
  service.accept<pb::arena::onStartChallenge>([&key](const auto& challenge) { key = challenge.key(); });
  pb::arena::onStartChallenge challenge;
  // The largest 64-bit value shows that a key is neither cut to a bound nor narrowed to 32 bits.
  challenge.set_key(std::numeric_limits<std::int64_t>::max());
  router->receive(pbc->pack(challenge));
  EXPECT_EQ(key, challenge.key());

  int building = 0;
  service.accept<pb::defence::OnMoveToRep>(
      [&building](const auto& moved) { building = moved.removed_monster_ids(0); });
  pb::defence::OnMoveToRep moved;
  // Ids in a repeated field are exempt from the bound as well.
  moved.add_removed_monster_ids(1'900'000'000);
  router->receive(pbc->pack(moved));
  EXPECT_EQ(building, 1'900'000'000);
}

TEST_F(MessageTest, AnErrorInAHandlerLosesThatMessageOnly) {
  BagService service;
  service.accept<pb::bag::OnUse>([this](const auto& reply) {
    if (reply.retcode() == 0) throw zarn::Error("broken handler");
    heard.push_back("handled");
  });
  service.mark_call<pb::bag::OnUse>(hear<pb::bag::OnUse>("marked"));
  // The first message throws before it reaches the marked callback, so the mark stays and is
  // answered by the second.
  router->receive(pbc->pack(onUse(0)) + pbc->pack(onUse(1)));
  EXPECT_THAT(take(), ElementsAre("handled", "marked"));
  EXPECT_THAT(log, HasSubstr("VEL ERROR: broken handler"));
}

TEST_F(MessageTest, RequestsGoOutAsFrames) {
  BagService service;
  // RequestServer is not set yet, so the request is logged and dropped without an exception.
  service.request(pb::bag::Get());
  EXPECT_THAT(log, HasSubstr("RequestServer did nothing"));
  std::string sent;
  // Copies the bytes, because the view need not outlive the call.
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
  // A second rpc_call during a wait is dropped: its callback is not called, and the veil is not
  // raised again.
  copy.rpc_call<pb::copy::onGetList>(hear<pb::copy::onGetList>("dropped"));
  copy.mark_call<pb::bag::OnUse>(hear<pb::bag::OnUse>("marked"));
  // A service can mark a message once at a time; the second mark is logged and ignored.
  copy.mark_call<pb::bag::OnUse>(hear<pb::bag::OnUse>("marked twice"));
  // The first reply runs the handler, lowers the veil and then calls both waiting callbacks. The
  // second finds nobody waiting, so just the handler runs.
  router->receive(pbc->pack(onUse(1)) + pbc->pack(onUse(1)));
  EXPECT_THAT(take(), ElementsAre("veil", "handler", "no veil", "first", "marked", "handler"));
  EXPECT_THAT(log, HasSubstr("重复mark_call: bag.OnUse"));
}

TEST_F(MessageTest, AWaitEndsAfterTenSeconds) {
  BagService service;
  service.accept<pb::bag::OnUse>();
  service.mark_call<pb::bag::OnUse>(hear<pb::bag::OnUse>("marked"));
  // The callback starts a new wait from within the end of the old one, so the old wait must be
  // cleared and its veil lowered before the callback runs.
  service.rpc_call<pb::bag::OnUse>([this, &service](const auto* reply, Outcome) {
    heard.push_back(reply ? "reply" : "none");
    service.rpc_call<pb::bag::OnUse>(hear<pb::bag::OnUse>("next"));
  });
  pass(9);
  EXPECT_THAT(take(), ElementsAre("veil"));
  // These seconds pass the limit of ten for the first wait, but the new one has barely begun and
  // still gets the reply below.
  pass(2);
  EXPECT_THAT(take(), ElementsAre("marked without reply", "no veil", "none", "veil"));
  EXPECT_THAT(log, HasSubstr("服务器请求不回包: bag.OnUse"));
  router->receive(pbc->pack(onUse(1)));
  EXPECT_THAT(take(), ElementsAre("no veil", "next"));
  // No wait is left, so neither the time nor another reply may call anything.
  pass(20);
  router->receive(pbc->pack(onUse(1)));
  EXPECT_THAT(take(), IsEmpty());
}

TEST_F(MessageTest, TheEndOfTheConnectionEndsTheWaitsForReplies) {
  BagService service;
  service.accept<pb::bag::OnUse>();
  service.mark_call<pb::bag::OnUse>(hear<pb::bag::OnUse>("marked"));
  router->NetOnClose();
  // Marked after the close, so this one belongs to the next connection and must survive to take
  // the reply.
  service.mark_call<pb::bag::OnUse>(hear<pb::bag::OnUse>("marked anew"));
  router->receive(pbc->pack(onUse(1)));
  EXPECT_THAT(take(), ElementsAre("marked without reply", "reconnect", "marked anew"));
}

TEST_F(MessageTest, AClosedScreenIsNotCalled) {
  BagService service;
  service.accept<pb::bag::OnUse>();
  auto screen = Node::create();
  // The wrapped callback is tied to the life of the node: the first reply is heard, and after the
  // reset the second is not.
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
  // A ping goes out every ten seconds, so 55 seconds gave 5. The restart begins a new count of
  // unanswered ones; without it the next ping would be the sixth.
  heartbeat->startPing();
  EXPECT_EQ(pings, 5);
  pass(50);
  EXPECT_EQ(pings, 10);
  router->receive(pbc->pack(pb::system::onPing()));
  pass(50);
  EXPECT_TRUE(heartbeat->IsNetWorkLink());
  EXPECT_THAT(take(), IsEmpty());
  // Five pings since the pong went unanswered, which makes 15 in all. The 16th is the sixth: it
  // brings the reconnect, and no ping follows in the remaining time.
  pass(100);
  EXPECT_EQ(pings, 16);
  EXPECT_FALSE(heartbeat->IsNetWorkLink());
  EXPECT_THAT(take(), ElementsAre("reconnect"));
}

// Orders of each kind, and what becomes of them: a prop of the bag ("1" or "2") has a reply, a training an
// operation code, a magic neither; a fight begins with its consent.
struct OrdersTest : MessageTest {
  // Adds requestStart to the public members, and the orders of the bag that the steps use.
  struct Props : BagService {
    using BagService::BagService;
    using BagService::requestStart;
    void order(int prop) { requestOnce<pb::bag::OnUse>(useOf(prop)); }
    void orderInTurn(int prop) {
      // The callback runs when the order is lost, and asks for the bag anew because the order may
      // have changed it.
      requestInTurn<pb::bag::OnUse>(useOf(prop), [this] { request(pb::bag::Get()); });
    }
    static pb::bag::Use useOf(int prop) {
      pb::bag::Use use;
      use.set_prop_id(prop);
      return use;
    }
  };

  // train sends this number and play acknowledges the same one, which is how the answer finds its
  // order.
  static constexpr int kOpcode = 14;

  OrdersTest() {
    owner.make<Heartbeat>();
    service.accept<pb::bag::OnUse>();
    service.accept<pb::copy::onStart>();
    // Takes the place of the server: it unpacks each request and records its name and number, such
    // as "Use1" or "start2". Each call must bring one whole frame, since next is read without a
    // check.
    router->RequestServer = [this](std::string_view bytes) {
      splitter.feed(bytes);
      const auto frame = splitter.next();
      const std::string name = pbc->lookup_name(frame->id);
      // Pings go out by themselves as time passes and would clutter the expected words.
      if (name == "system.Ping") return;
      pb::bag::Use numbered;  // the other requests have their number in the same field
      numbered.ParseFromString(std::string(frame->bytes));
      heard.push_back(name.substr(name.find('.') + 1) +
                      (numbered.has_prop_id() ? std::to_string(numbered.prop_id()) : ""));
    };
  }

  // Sends the order and then waits for its reply under the veil. If the same order is still under
  // way, the send is held back, but the wait begins all the same.
  void wait(int prop) {
    const auto done = [this, prop](const pb::bag::OnUse* reply, Outcome outcome) {
      const std::map<Outcome, std::string> names{
          {kAnswered, "answered"}, {kRefused, "refused"}, {kNoReply, "late"}, {kLost, "lost"}};
      heard.push_back(std::to_string(prop) + names.at(outcome));
      // The reply is there exactly when the outcome is kAnswered, so a callback may use it after
      // checking either.
      EXPECT_EQ(reply != nullptr, outcome == kAnswered);
    };
    service.order(prop);
    service.rpc_call<pb::bag::OnUse>(done);
  }

  void train() {
    pb::skill::Upgrade upgrade;
    upgrade.set_opcode(kOpcode);
    service.requestInTurn(upgrade);
  }

  // The callback runs on consent, and just for the fight that was asked for last.
  void fight(int copy) {
    pb::copy::start start;
    start.set_copy_id(copy);
    service.requestStart<pb::copy::onStart>(
        start, [this, copy](const auto&) { heard.push_back("fight" + std::to_string(copy)); });
  }

  // Plays the steps one by one and returns what was heard, joined by blanks. A digit at the end of
  // a step is the number of the prop or copy. An unknown word does nothing, so a mistyped step
  // shows up only in the result.
  std::string play(const std::string& steps) {
    std::istringstream words(steps);
    for (std::string step; words >> step;) {
      if (step == "reply") router->receive(pbc->pack(onUse(1)));
      if (step == "consent") router->receive(pbc->pack(pb::copy::onStart()));
      if (step == "pong") router->receive(pbc->pack(pb::system::onPing()));
      // The server's own Ping settles orders just as its onPing does.
      if (step == "Pong") router->receive(pbc->pack(pb::system::Ping()));
      if (step == "error") router->orders.refused();
      if (step == "success") router->orders.acknowledged(kOpcode, kAnswered);
      if (step == "refusal") router->orders.acknowledged(kOpcode, kRefused);
      if (step == "close") router->NetOnClose();
      if (step == "offline" || step == "online")
        router->waits.isOnline = [is = step == "online"] { return is; };
      // Eleven seconds, one more than the limit, so that a wait begun just before has surely
      // ended.
      if (step == "10s") pass(11);
      if (step == "magic") service.requestInTurn(pb::manor::ProductMagic());
      if (step == "train") train();
      if (step.starts_with("turn")) service.orderInTurn(step.back() - '0');
      if (step.starts_with("wait")) wait(step.back() - '0');
      if (step.starts_with("copy")) fight(step.back() - '0');
      // Asks whether an order of this type may still have taken effect, which stays so after a
      // loss until the next answer.
      if (step == "open?") heard.push_back(router->orders.unanswered<pb::bag::Use>() ? "open" : "closed");
      if (step == "paid?") heard.push_back(router->orders.unanswered<pb::copy::start>() ? "maybe" : "no");
    }
    std::string all;
    for (const std::string& word : take()) all += (all.empty() ? "" : " ") + word;
    return all;
  }

  Props service;
  FrameSplitter splitter;
};

TEST_F(OrdersTest, CountOnceAndAreTheirWholeContent) {
  // In the first case turn1 sends Use1, the second turn1 is held back under the veil, and the
  // third adds nothing. The reply lowers the veil, and the last turn1 is sent as a new order.
  const struct {
    std::string what, steps, heard;
  } cases[] = {
      {"the same order is held back until it is answered", "turn1 turn1 turn1 reply pong turn1",
       "Use1 veil no veil Use1"},
      {"another one is sent at once", "turn1 turn2 reply reply pong pong", "Use1 Use2"},
      {"what gets no reply is told, and what it may have changed is asked for",
       "turn1 turn2 reply pong pong 10s", "Use1 Use2 told Get"},
      {"a pong that overtakes the reply tells nothing", "turn1 pong turn1 reply", "Use1 veil no veil"},
      {"after ten seconds it does, and the reply still counts", "wait1 pong 10s reply",
       "Use1 veil no veil 1lost 1answered"},
      {"on a silent line nothing is lost", "turn1 10s 10s turn1 reply", "Use1 veil no veil"},
      {"a refused one has been told, and is new when it comes again", "turn1 error pong turn1 10s",
       "Use1 Use1"},
      {"an error may be the answer to a question", "turn1 error turn1 reply pong", "Use1 veil no veil"},
      {"a lost pong holds nothing up for longer than until the next reply",
       "magic turn1 reply pong magic pong magic", "ProductMagic Use1 ProductMagic ProductMagic"},
      {"the end of the connection ends all", "turn1 turn1 close turn1", "Use1 veil no veil reconnect Use1"},
      {"a late reply is shown when it comes, and answers nothing else", "wait1 10s reply pong wait1",
       "Use1 veil no veil 1late 1answered Use1 veil"},
      {"a late reply is not taken for that to another order", "wait1 10s wait2 reply reply",
       "Use1 veil no veil 1late Use2 veil 1answered no veil 2answered"},
      {"who repeats an order that is under way gets its reply", "wait1 10s wait1 reply",
       "Use1 veil no veil 1late veil no veil 1answered"},
      {"a loss ends the first wait after its time", "wait1 pong 10s", "Use1 veil no veil 1lost"},
      {"and later ones at once", "wait1 10s wait1 pong", "Use1 veil no veil 1late veil no veil 1lost"},
      {"an error without an answer ends the wait", "wait1 error pong", "Use1 veil no veil 1refused"},
      {"after the pong its reply may have got lost as well", "wait1 pong error wait1 reply",
       "Use1 veil no veil 1lost Use1 veil no veil 1answered"},
      {"so what it may have changed is asked for when another one is refused", "turn1 pong turn2 error pong",
       "Use1 Use2 told Get"},
      {"what is lost may be paid until the next answer", "open? wait1 open? pong 10s open? wait1 reply open?",
       "closed Use1 veil open no veil 1lost open Use1 veil no veil 1answered closed"},
      {"and a later error is not about it", "wait1 pong 10s error open?", "Use1 veil no veil 1lost open"},

      {"an operation code settles what it names, and a pong does not", "train pong train success train",
       "Upgrade veil no veil Upgrade"},
      {"also a refusal, and after a lost pong", "train refusal train success train",
       "Upgrade Upgrade Upgrade"},
      {"a pong settles what has neither", "magic magic pong magic Pong magic",
       "ProductMagic veil no veil ProductMagic ProductMagic"},

      {"of the fights only the last one begins", "copy1 copy2 copy1 copy1 consent consent consent",
       "start1 start2 start1 fight1"},
      {"also when the first consent got lost", "copy1 pong copy2 consent", "start1 start2 fight2"},
      {"and when it comes later than expected, or after an error", "copy1 error pong 10s consent",
       "start1 fight1"},
      {"one that was refused is sent again, also when the pong had come before",
       "copy1 pong error copy1 consent", "start1 start1 fight1"},
      {"one that got lost may be paid, whatever is refused later", "copy1 pong 10s error paid?",
       "start1 maybe"},
      {"also when the next one is refused", "copy1 pong 10s copy2 error pong paid? copy1 consent paid?",
       "start1 start2 maybe start1 fight1 no"},
      {"and one that was refused is not, also before its pong", "copy1 paid? error paid?", "start1 maybe no"},

      {"nothing is sent or waited for without a connection", "offline turn1 turn1 wait1 copy1 online", ""},
  };
  // In the fight case, three starts go out and the fourth is held back as a repeat of the last.
  // Three consents come back, and the third belongs to the last start, so fight1 begins once.
  for (const auto& c : cases) {
    EXPECT_EQ(play(c.steps), c.heard) << c.what;
    // All cases share one fixture, so closing ends the orders and waits left over, and play
    // discards the words this causes.
    play("close");
  }
}

TEST_F(MessageTest, TwoMessagesWithOneNumberAreRefused) {
  std::filesystem::create_directories(folder / "resource/buffer");
  EXPECT_TRUE(replaceFile(folder / "resource/buffer/message_ids.json",
                          R"({"bag": {"Use": 7, "OnUse": 8}, "skill": {"Upgrade": 7}})"));
  files->insertSearchPath(folder);
  // A second Codec is made because the one in the fixture had read its numbers before this file
  // was written.
  EXPECT_THAT([] { Codec(); }, testing::ThrowsMessage<zarn::Error>(
                                   "message_ids.json gives bag.Use and skill.Upgrade the same number, 7"));
}

TEST_F(MessageTest, TheBootRefusesDescriptorsThatContradictTheProgram) {
  // The real descriptors must pass first, or the refusals below would prove nothing.
  pbc->register_all();
  const std::string file = "resource/buffer/bag.pb";
  google::protobuf::FileDescriptorSet set;
  ASSERT_TRUE(set.ParseFromString(files->read(file).value()));
  // The edits go into the last file of the set, which must be the one for bag.
  auto* bag = set.mutable_file(set.file_size() - 1);
  bag->add_message_type()->set_name("ANewOne");
  // Writes the set as it now stands and registers again. The set is shared by all the calls, so
  // each edit adds to those before.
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
  bag->mutable_message_type(0)->mutable_field()->RemoveLast();  // what only this program knows
  EXPECT_EQ(refusal(), "none");
  for (auto& message : *bag->mutable_message_type()) {
    // Field 1 is the second one, use_num, and gives the type that the program and the file then
    // number differently.
    if (message.name() == "Use") message.mutable_field(1)->set_number(7);
  }
  EXPECT_EQ(refusal(),
            "resource/buffer/bag.pb contradicts the program: pb.bag.Use has \"int32 use_num = 7\" for "
            "\"int32 use_num = 2\"");
  // Takes away the added ANewOne at the end and then the first message, which is Prop. An extra
  // message is accepted, but a missing one is not.
  bag->mutable_message_type()->RemoveLast();
  bag->mutable_message_type()->DeleteSubrange(0, 1);
  EXPECT_THAT(refusal(), HasSubstr("pb.bag.Prop is missing"));
  bag->set_name("sack.proto");
  EXPECT_EQ(refusal(), "resource/buffer/bag.pb says nothing of bag");
}

}  // namespace
