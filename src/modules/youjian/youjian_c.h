#pragma once

#include "engine/weak.h"
#include "proxy/guide.h"

class MailPane;

// Opens the mailbox, passes replies on to it, and answers the tutorial's questions about it.
class MailController : public GuidedController {
 public:
  MailController();

 private:
  void open();
  void MailHide();

  Weak<MailPane> pane_;
  bool reported_ = false;  // the tutorial has heard that this mailbox has its reports
};
