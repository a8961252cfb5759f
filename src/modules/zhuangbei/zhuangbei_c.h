#pragma once

#include <memory>

#include "modules/zhuangbei/events.h"
#include "proxy/guide.h"

class Blacksmith;
class LiteFrame;

// Opens the tabs of the blacksmith and the gem composer, sends what the player asks for there if he can pay
// for it, and tells the open tab of the results.
class EquipController : public GuidedController {
 public:
  EquipController();

 private:
  void open(const EquipShow& show);
  void listen(Blacksmith& window);
  void closed(const EquipShow& show);
  void dismiss();
  void hearResults();
  void answerProbes();

  template <class Tab>
  std::shared_ptr<Tab> tab() const {  // null unless that one is open
    return std::dynamic_pointer_cast<Tab>(window_.lock());
  }

  Weak<Blacksmith> window_;
  Weak<LiteFrame> composer_;
  int strengthened_ = 0;  // the slot of the last request
};
