#pragma once

#include "zarn/controller.h"

// Opens what a developer wants to see instead of the login: the setting "view" names it.
class AppTest : public BaseController {
 public:
  AppTest();
};
