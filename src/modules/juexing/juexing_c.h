#pragma once

#include "modules/juexing/events.h"
#include "proxy/guide.h"

class ConditionWindow;
class GiantWindow;

// Opens the awakening window and the conditions of appraisals, and makes other screens' appraisal buttons.
class GiantController : public GuidedController {
 public:
  GiantController();

 private:
  void open();
  void makeAppraisalButton(const AppraisalButton& button);
  void showRequiredGrade(int item);
  void showCurrentGrade(int item, int z);
  bool openConditions(int z);

  Weak<GiantWindow> window_;
  Weak<ConditionWindow> conditions_;
};
