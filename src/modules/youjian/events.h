#pragma once

#include "config/codes.h"
#include "zarn/event.h"

// The server's answer to reading a mail or taking its rewards.
struct MailOperation {
  int code = 0;  // a mail_code
  int mail_id = 0;
};

namespace Event {

inline constexpr zarn::Event<> EVENT_MAIL_SHOW{"Event.EVENT_MAIL_SHOW"};
// Closes it without bringing the main screen back.
inline constexpr zarn::Event<> EVENT_MAIL_HIDE{"Event.EVENT_MAIL_HIDE"};

// Replies. The model is up to date by then.
inline constexpr zarn::Event<ReportType> EVENT_MAIL_ONGETLIST{"Event.EVENT_MAIL_ONGETLIST"};
inline constexpr zarn::Event<> EVENT_MAIL_ONGETSYSTEMMAILLIST{"Event.EVENT_MAIL_ONGETSYSTEMMAILLIST"};
inline constexpr zarn::Event<MailOperation> EVENT_MAIL_ONOPERATEMAIL{"Event.EVENT_MAIL_ONOPERATEMAIL"};

}  // namespace Event
