#include "harness/apptest.h"

#include "config/build.h"
#include "config/events.h"
#include "harness/layouts/workbench.h"
#include "harness/testbattle.h"
#include "zarn/error.h"

constexpr struct {
  std::string_view name;
  void (*open)();
} kViews[] = {
    {"main", [] { notify(Event::EVENT_START_APP); }},
    {"battle_viewer",
     [] {
       openTestBattle({.monsters = {1003, 1002, 1007}});
     }},
    {"ui_viewer", openWorkbench},
};

AppTest::AppTest() : BaseController("apptest") {
  on(Event::EVENT_TESTING_APP, [] {
    for (const auto& view : kViews) {
      if (view.name == app->view) return view.open();
    }
    throw zarn::Error("there is no view " + app->view);
  });
}
