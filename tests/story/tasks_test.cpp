// The daily tasks and the way to the recharge, as other features see them.
#include "config/events.h"
#include "modules/haoyou/events.h"
#include "modules/jingjichang/events.h"
#include "modules/lueduo/events.h"
#include "modules/meirirenwu/events.h"
#include "modules/shangdian/events.h"
#include "played.h"

namespace {

using TasksTest = Played;

TEST_F(TasksTest, EveryKindShowsItsTextItsProgressAndItsWay) {
  const std::string count = R"("type": 1, "cur": 2, "target": 3)";
  // Progress is counted from where the task began: 520 - 500 gives 20, shown against show_target
  // as "20/40". The target of 540 does not appear in the text.
  const std::string growth = R"("type": 3, "begin": 500, "cur": 520, "target": 540, "show_target": 40)";
  const struct {
    int id;
    std::string fields, text, progress, way;
  } kinds[] = {{1001, count, "进行3次掠夺", "2/3", "plunder"},
               {2001, growth, "掠夺积分增加40点", "20/40", "plunder"},
               {3001, growth, "战斗力提升300点", "20/40", ""},
               {4001, R"("type": 2, "copy_id": 1013)", "通关第2章的", "0/1", "copy"},
               {5001, R"("type": 1)", "收取5次金币", "0/0", ""},
               {6001, count, "通关副本时打出50连击", "2/3", "copy"},
               {7001, count, "收集3颗宝石", "2/3", "copy"},
               {8001, count, "收集5件装备", "2/3", "copy"},
               {9001, count, "收集3块附魔石", "2/3", "copy"},
               {10001, count, "进行2次竞技场挑战", "2/3", "arena"},
               {11001, count, "在世界频道发言3次", "2/3", "chat"},
               {12001, count, "给3位好友赠送体力", "2/3", "friends"},
               {13001, count, "完成3次探索副本", "2/3", "copy"}};
  for (const auto& kind : kinds) {
    SCOPED_TRACE(kind.id);
    play("server fresh\nstart\nlogin 1001 midgame\ntap iconTaskbtn\nwait shuoming");
    // Declared before the listener, whose handlers write to it, so that it is destroyed after
    // them. Both are new for each kind, and nothing that the login sends is heard.
    std::string way;
    Listener listener;
    listener.on(Event::EVENT_PLUNDER_GET_INFO, [&] { way += "plunder"; });
    listener.on(Event::EVENT_GLOBAL_MAIN_GOTOCOPY, [&] { way += "copy"; });
    listener.on(Event::EVENT_ARENA_MAINPANE_SHOW, [&] { way += "arena"; });
    listener.on(Event::EVENT_TASK_TO_CHAT, [&] { way += "chat"; });
    listener.on(Event::EVENT_FRIENDS_SHOW, [&] { way += "friends"; });
    // The message replaces the day's task by one of this kind, and its cur_task of 3 is the 3 in
    // "3/7". The window must be gone after the tap before the way is compared.
    play(R"(server say task.onRoleDailyTask {"cur_task": 3, "task_info": [{"id": )" +
         std::to_string(kind.id) + ", " + kind.fields + "}]}\nwait \"调查任务3/7\"\nsee \"" + kind.text +
         "\"\nread shuzi01 = \"" + kind.progress + "\"\ntap \"前往\"\ngone meiri_meirirenwu");
    // The whole string is compared, so an event that comes twice or a second kind of event fails
    // too. Kinds with an empty way must send none of the five.
    EXPECT_EQ(way, kind.way);
    if (kind.id == 3001) play("see \"本章战力指南\"");
  }
}

TEST_F(TasksTest, TheShopsRechargePageIsTheRechargeWindow) {
  play("start\nlogin 1001 midgame");
  notify(Event::EVENT_SHOP_SHOW, {.item = "recharge"});
  play("wait product1");
}

}  // namespace
