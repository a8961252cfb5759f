/*
 * Checks what the friend, chat and mail models keep from the server's messages: their order,
 * counts, limits and read marks. It also checks the texts made for logins, world notices and
 * single lines, with input that other players may have written in any form. The tests call the
 * models directly, without services or a router, and the fixture makes the models anew for each
 * test. Several expectations turn on what a list does with a broken, unknown or surplus entry.
 */
#include "../support/messageof.h"
#include "../valueobject/records.h"
#include "engine/clock.h"
#include "modules/haoyou/haoyou_m.h"
#include "modules/haoyou/interface/friendrow.h"
#include "modules/juese/juese_m.h"
#include "modules/liaotian/liaotian_m.h"
#include "modules/liaotian/worldnotice.h"
#include "modules/youjian/youjian_m.h"
#include "util/oneline.h"

using testing::ElementsAre;
using testing::Field;
using testing::Property;

namespace {

struct SocialTest : Records {
  SocialTest() {
    // A stepped clock keeps real time from influencing the tests.
    owner.make<Clock>(Clock::Mode::stepped);
    owner.make<zarn::Facade>();
    owner.make<RoleModel>();
    owner.make<FriendModel>();
    owner.make<ChatModel>();
    owner.make<MailModel>();
  }

  // Each string becomes the content of one report, which the model reads as JSON.
  static void setReports(ReportType type, const std::vector<std::string>& contents) {
    pb::mail::onGetMailList reply;
    for (const std::string& content : contents) reply.add_list()->set_content(content);
    mailModel->SetMailList(type, reply);
  }
};

TEST_F(SocialTest, FriendsAreSortedByTheirLastLoginAndCountedByTheServer) {
  // The smaller login value comes first, so role 2 with 0 leads. The count is the server's 7
  // although two entries were sent.
  friendModel->SetFriendsList(messageOf<pb::friend_::onGetGiftList>(
      "friend_num: 7 list { role_id: 1 last_login_time: 5 } list { role_id: 2 last_login_time: 0 }"));
  EXPECT_THAT(friendModel->GetFriendsList(),
              ElementsAre(Property(&FriendEntry::role_id, 2), Property(&FriendEntry::role_id, 1)));
  EXPECT_EQ(friendModel->GetCurFriendsCount(), 7);
  // Anything below an hour is shown as one hour. Above that the text rounds down, so one second
  // short of a day is still 23 hours.
  EXPECT_EQ(lastLoginText(3599), "最近登录:1小时前");
  EXPECT_EQ(lastLoginText(86399), "最近登录:23小时前");
  EXPECT_EQ(lastLoginText(86400), "最近登录:1天前");
}

TEST_F(SocialTest, TheWorldKeepsAHundredLinesAndItsReadCountFollowsThem) {
  roleModel->GetCurrentRole().nick = "Ann";
  for (int line = 1; line <= 105; ++line) {
    // Sender 7 is the same on all lines and just the nick of the last one changes, so the nick
    // decides whether a line counts as the player's own.
    chatModel->ReceiveWorldMessage(
        {.from = 7, .nick = line == 105 ? "Ann" : "Bob", .content = std::to_string(line)});
    // All 100 lines are read at this point. Five more push out the five oldest, so the read count
    // drops to 95 and the five new lines remain unread.
    if (line == 100) chatModel->SetReadWorld(100);
  }
  ASSERT_EQ(chatModel->world().size(), 100U);
  EXPECT_EQ(chatModel->world().front().content, "6");
  EXPECT_EQ(chatModel->world().front().type, ChatMessage::message_other);
  EXPECT_EQ(chatModel->world().back().type, ChatMessage::message_self);
  EXPECT_EQ(chatModel->GetReadWorld(), 95);
  EXPECT_TRUE(chatModel->IsHasNewMsgWorld());
}

TEST_F(SocialTest, WhenTheTalkTargetGoesItsNeighbourTakesOver) {
  // Columns are the number of targets, the current one, the removed one and the expected current
  // one. The neighbour before takes over, or the one after when the first goes. Removing another
  // target or the unknown 9 changes nothing, and removing the last one left gives no target.
  const struct {
    int targets, current, removed;
    std::optional<int> next;
  } cases[] = {{3, 1, 1, 2}, {3, 3, 3, 2}, {3, 2, 2, 1}, {3, 1, 2, 1}, {3, 1, 9, 1}, {1, 1, 1, std::nullopt}};
  for (const auto& [targets, current, removed, next] : cases) {
    // The cases share one model, so targets of the case before must go first.
    chatModel->clear();
    for (int id = 1; id <= targets; ++id) chatModel->AddTalkTarget(id);
    chatModel->SetTalkTarget(current);
    chatModel->SubTalkTarget(removed);
    EXPECT_EQ(chatModel->GetTalkTarget(), next) << current << " " << removed;
  }
}

TEST_F(SocialTest, PrivateLinesMakeOneTalkTargetASender) {
  // A world line is where the nick of 8 becomes known. The private lines say "other", which is not
  // used: 8 is listed as Bob and 7, never seen in the world, as "nil".
  chatModel->ReceiveWorldMessage({.from = 8, .nick = "Bob"});
  for (const int from : {7, 8, 7}) chatModel->ReceivePlayerMessage({.from = from, .nick = "other"});
  using Target = ChatModel::TalkTarget;
  EXPECT_THAT(chatModel->GetAllTalkTarget(),
              ElementsAre(Field(&Target::nick, "nil"), Field(&Target::nick, "Bob")));
  // Sender 7 wrote two lines, so with two read only 8 still has news.
  chatModel->SetReadPlayer(2);
  EXPECT_THAT(chatModel->IsHasNewMsgPlayer(), ElementsAre(8));
}

TEST_F(SocialTest, WorldNoticesAreWordedByTheTablesOrNotAtAll) {
  // The nick '%s' has to come out unchanged, which shows that names are not treated as a format.
  // The last three cases have no matching wording and give no text at all instead of a partial
  // one.
  const std::pair<const char*, std::optional<std::string>> cases[] = {
      {"event_id: 4 child_id: 1 nick: '%s' level: 3", "          %s晋升为VIP3，酒馆老板记住了这个名字"},
      {"event_id: 5 child_id: 3 nick: 'Ann'", "          Ann与无鞘同行，这把剑不打算收了"},
      {"event_id: 1 child_id: 1 quality: 9", std::nullopt},
      {"event_id: 2 child_id: 0", std::nullopt},
      {"event_id: 6 child_id: 1", std::nullopt}};
  for (const auto& [notice, text] : cases)
    EXPECT_EQ(worldNoticeText(messageOf<pb::chat::WorldNotice>(notice)), text);
  EXPECT_THAT(
      worldNoticeText(messageOf<pb::chat::WorldNotice>("event_id: 1 child_id: 1 quality: 2 nick: 'A'")),
      testing::Optional(testing::StartsWith("         A成功升级了")));
}

TEST_F(SocialTest, ReportsEndBeforeTheFirstWithoutContent) {
  // Nesting this deep would exhaust the stack of a parser that calls itself for each level.
  constexpr std::size_t kDeep = 400'000;
  const std::string nested = R"({"deploy_info": )" + std::string(kDeep, '[') + std::string(kDeep, ']') + "}";
  // In turn: empty, cut off, not an object, a field of the wrong type, invalid UTF-8, and nested
  // too deeply.
  const std::string contents[] = {"", "{", "[1]", R"({"nick": 5})", "{\"nick\": \"\xFF\"}", nested};
  for (const std::string& broken : contents) {
    // The broken report stands between two good ones. The third is lost with it, because reading
    // stops there instead of skipping one entry.
    setReports(ReportType::defence, {R"({"nick": "first"})", broken, R"({"nick": "third"})"});
    EXPECT_THAT(mailModel->GetMailList(ReportType::defence),
                ElementsAre(Field(&PlunderReport::nick, "first")))
        << broken.substr(0, 100);
  }
  // Position 3 occurs twice and the first entry wins, so the mercenaries are 1 and 2 and id 3 is
  // ignored. Position 4 fills the spirit. No hero is given, which yields the default 1003.
  setReports(
      ReportType::attack,
      {R"({"deploy_info": [{"pos": 2, "id": 1}, {"pos": 3, "id": 2}, {"pos": 3, "id": 3}, {"pos": 4, "id": 4}]})"});
  const PlunderReport& report = mailModel->GetMailList(ReportType::attack).at(0);
  EXPECT_THAT(report.mercenaries, ElementsAre(1, 2));
  EXPECT_EQ(report.spirit, 4);
  EXPECT_EQ(report.hero_id, 1003);
  EXPECT_FALSE(report.over);
}

TEST_F(SocialTest, MailIsSortedOnlyWhenAListArrives) {
  // Unread mail goes first, the newest at its head, so 3 precedes 1. Mail 2 is the newest of all
  // but already read, and so it comes last.
  mailModel->SetSystemMailList(
      messageOf<pb::mail::onGetSystemMailList>("list { id: 1 send_date: 100 } list { id: 2 send_date: 300 "
                                               "is_read: 1 } list { id: 3 send_date: 200 }"));
  // Sorting again now would move 3 to the end. The list keeps its order, and the unknown id 9 in
  // the next call does no harm.
  mailModel->SetReaded(3);
  mailModel->SetGetReward(9);
  const auto id = [](int wanted) { return Property(&SystemMail::id, wanted); };
  EXPECT_THAT(mailModel->GetSystemMailList(), ElementsAre(id(3), id(1), id(2)));
}

TEST_F(SocialTest, ANewLoginForgetsEverything) {
  // The 20 is there for isFull(): after clearing, the server's count has to be gone as well as the
  // entries.
  friendModel->SetFriendsList(messageOf<pb::friend_::onGetGiftList>("friend_num: 20 list { role_id: 1 }"));
  friendModel->SetConfirmationList(messageOf<pb::friend_::onGetVerifiedList>("list { role_id: 2 }"));
  chatModel->ReceiveWorldMessage({});
  chatModel->ReceivePlayerMessage({.from = 1});
  setReports(ReportType::attack, {"{}"});
  mailModel->SetSystemMailList(messageOf<pb::mail::onGetSystemMailList>("list { id: 1 }"));
  mailModel->SetRevengeIndex(3);
  appFacade->clearModels();
  EXPECT_FALSE(friendModel->IsFriend(1) || friendModel->isFull() || friendModel->GetConfirmationCount());
  EXPECT_TRUE(chatModel->world().empty() && chatModel->conversation(1).empty() &&
              !chatModel->GetTalkTarget());
  EXPECT_TRUE(mailModel->GetMailList(ReportType::attack).empty() && mailModel->GetSystemMailList().empty());
  EXPECT_FALSE(mailModel->GetRevengeIndex());
}

TEST(OneLine, TamesWhatOthersWrite) {
  // Line breaks become spaces and the percent sign stays as it is.
  EXPECT_EQ(oneLine("a\nb\r%s", 9), "a b %s");
  EXPECT_EQ(oneLine("一二三四", 4), "一二三四");
  // The limit counts characters, not bytes, and includes the ellipsis: three x and the sign make
  // four.
  EXPECT_EQ(oneLine(std::string(10'000, 'x'), 4), "xxx…");
  // The cut-off character turns into U+FFFD, which takes three bytes. With the "a" that makes
  // four, so whatever follows isn't compared.
  EXPECT_EQ(oneLine("a\xE4\xB8", 9).substr(0, 4), "a\uFFFD");
}

}  // namespace
