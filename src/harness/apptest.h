#pragma once

#include <string>

#include "harness/testconfig.h"
#include "zarn/controller.h"

// The developers' harness, which exists only in their environment. It opens what the setting "view" names
// instead of the login, and answers their keys. docs/harness.md lists both.
class AppTest : public BaseController {
 public:
  AppTest();

 private:
  void openNamedWindow();
  void answerKey(int code);

  TestConfig config_;
  std::string window_;  // until it has been opened
};
