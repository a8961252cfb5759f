/*
 * Holds small experiments that do not depend on each other: requests to the activity service whose
 * replies are logged, and effects or windows put straight into the running field or scene. For a
 * request, TestCode() sends first and then registers a handler through logReply(). Its template
 * argument names the type of reply, so it has to match the request just sent.
 */
#include "harness/testcode.h"

#include "battle/skill/flightprop.h"
#include "config/zorder.h"
#include "engine/touch.h"
#include "modules/huodong/huodong_s.h"
#include "modules/huodong/interface/sevendaywindow.h"
#include "proxy/animationproxy.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"

namespace {

using namespace pb::activity;

constexpr int kAboveAllWindows = -2000;  // a touch priority

template <class Reply, class Log>
void logReply(Log log) {
  // The handler keeps its own copy of `log`, since the reply comes later. A null reply leaves no
  // line in the log.
  activityService->rpc_call<Reply>([log](const Reply* reply, Outcome) {
    if (reply) log(*reply);
  });
}

void logDays(const OnGetSeqRewardStatus& reply) {
  vellog("retcode", reply.retcode());
  for (const auto& day : reply.items()) vellog("able", day.able(), "index", day.index());
}

}  // namespace

namespace testcode {

void TestCode(int number) {
  // The number is captured by value, as it is still needed when TestCode() has long returned.
  const auto logCode = [number](const auto& reply) { vellog("snippet", number, "retcode", reply.retcode()); };
  switch (number) {
    case 1:
      activityService->AcceptSeqReward(2);
      return logReply<OnAcceptSeqReward>(logCode);
    case 2:
      activityService->AcceptLimitReward();
      return logReply<OnAcceptLimitReward>(logCode);
    case 3:
      activityService->GetLimitRewardStatus();
      return logReply<OnGetLimitRewardStatus>(
          [](const auto& reply) { vellog("retcode", reply.retcode(), "able", reply.able()); });
    case 4:
      activityService->GetSeqRewardStatus();
      return logReply<OnGetSeqRewardStatus>(logDays);
    default:
      return;
  }
}

void OpenAniEvent(Battlefield& field, const Node& node, int tag) {
  vellog(tag);
  // Loaded first, so that the effect of the same name finds its resource.
  resourceProxy->LoadCharacterResource("pub_1004");
  FlightProp::show(field, {.name = "pub_1004", .place = node.getPosition(), .scale = 1.5F, .ends = true});
}

void test() {
  const auto button = Button::create({.width = 40, .height = 40, .skin = "defenceExitBtn"});
  button->setName("testButton");
  button->setStandalone();
  align(*button);
  gameQueries->currentScene()->addChild(button, ZORDER_ANNOUNCE + 1);
}

void fun1(Sprite& sprite) {
  AnimationProxy::LoadAni("copy_unlock");
  AnimationProxy::Play(sprite, "copy_unlock");
}

void showSevenDays() {
  resourceProxy->LoadResourceByModule("huodong");
  const auto layer = TouchLayer::create(kAboveAllWindows, /*swallows=*/true);
  layer->addChild(std::make_shared<SevenDayWindow>(std::map<int, int>()));
  layer->onBegan = [](const Touch&) { return true; };
  // A raw pointer, because a layer that held itself through its own callback would never be freed.
  layer->onEnded = [layer = layer.get()](const Touch&) { layer->removeFromParent(); };
  gameQueries->currentScene()->addChild(layer, ZORDER_ANNOUNCE + 1);
}

}  // namespace testcode
