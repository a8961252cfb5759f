#include "proxy/callserver.h"

#include "ui/toast.h"
#include "util/statustext.h"
#include "zarn/say.h"

void toastFailure(int status) {
  showToast({status == kNoReply ? say("网络中断，请重试") : statusText(status), MSG_WARM});
}
