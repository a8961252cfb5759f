/*
 * Picks how a failed request is shown: nothing when refused, an alert when no result came,
 * otherwise a toast.
 */
#include "proxy/callserver.h"

#include "ui/toast.h"
#include "util/statustext.h"
#include "zarn/say.h"

void toastFailure(int status) {
  if (status == kRefused) return;
  if (status == kLost) return showAlert({say("没有收到结果，请先查看是否已生效"), MSG_WARM});
  if (status == kNoReply) return showAlert({say("网络中断，请重试"), MSG_WARM});  // once for several requests
  showToast({statusText(status), MSG_WARM});
}
