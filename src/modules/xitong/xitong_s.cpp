/*
 * Turns the server's general messages into notifications and calls to other services. A success or
 * an error that names an operation code first settles that order with the router and then goes out
 * as the notification of the code. An error is also passed on as a status, whether or not it names
 * a code.
 */
#include "modules/xitong/xitong_s.h"

#include <system.pb.h>

#include "config/opcode.h"
#include "config/status.h"
#include "modules/juese/juese_s.h"
#include "modules/zhanghao/zhanghao_s.h"
#include "modules/zhujiemian/shared/guanfu_notice.h"
#include "proxy/serviceproxy.h"
#include "zarn/log.h"

template <class Reply>
static void tellResult(const Reply& reply, std::string_view kind) {
  // The notification needs both fields: the code picks the event, and the result is its content.
  if (!reply.has_retcode() || !reply.has_opcode()) return;
  notify(zarn::Event<zarn::OpcodeResult>(reply.opcode()),
         {.opcode = reply.opcode(), .retcode = reply.retcode()}, kind);
}

static void showError(const pb::system::Error& error) {
  if (!error.has_retcode()) return;
  // A code of 0 names no request, so there is no single order to acknowledge.
  const bool hasOpcode = error.opcode() != 0;
  if (hasOpcode) {
    router->orders.acknowledged(error.opcode(), kRefused);
  } else {
    router->orders.refused();
  }
  // Comes after the order is settled, so listeners do not run while it is still open.
  tellResult(error, "failure");
  serviceProxy->GetMessageError(error);
  if (!hasOpcode) notify(Event::EVENT_SYSTEM_REFUSAL);
  notify(Event::EVENT_SYSTEM_STATUS, error.retcode());
}

SystemService::SystemService() {
  accept<pb::system::Success>([](const auto& reply) {
    if (reply.opcode() != 0) router->orders.acknowledged(reply.opcode(), kAnswered);
    tellResult(reply, "success");
  });
  accept<pb::system::Error>(showError);
  accept<pb::system::Kick>([](const auto& kick) {
    // A kick for any other reason is ignored here.
    if (kick.retcode() == status::ONLINE) accountService->ShowSuspended(say("您的账号已在别处登录"));
  });
  accept<pb::system::serviceClose>(
      [](const auto&) { accountService->ShowSuspended(say("当前服务器正在维护")); });
  accept<pb::system::Maintain>([](const auto& notice) {
    // A notice that does not say how much remains counts as 10.
    guanfuNotice->DoNotice(notice.has_remain() ? notice.remain() : 10, notice.desc());
  });
  accept<pb::system::LinkServerFail>([](const auto& failure) {
    vellog("LinkServerFail", failure);
    notify(Event::EVENT_SYSTEM_STATUS, failure.opcode());
    roleService->NoListen();
  });
}
