#include "harness/apptest.h"

#include "config/build.h"
#include "config/events.h"
#include "harness/layouts/workbench.h"
#include "zarn/error.h"

const std::map<std::string, void (*)()> views{
    {"main", [] { notify(Event::EVENT_START_APP); }},
    {"ui_viewer", openWorkbench},
};

AppTest::AppTest() : BaseController("apptest") {
  on(Event::EVENT_TESTING_APP, [] {
    const auto view = views.find(app->view);
    if (view == views.end()) throw zarn::Error("there is no view " + app->view);
    view->second();
  });
}
