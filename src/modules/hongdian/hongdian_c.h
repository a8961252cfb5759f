#pragma once

#include "modules/hongdian/events.h"
#include "modules/hongdian/hongdian_m.h"
#include "zarn/controller.h"

// Keeps the red dots up to date, and tells the screens that show them.
class RedpointController : public BaseController {
 public:
  RedpointController() : BaseController("redpointController2015-02-14") {
    on(Event::EVENT_REDPOINT_REDDEN_LIST, [](const std::vector<int>& ids) {
      redpointModel->InitRedList(ids);
      notify(Event::Event_GLOBAL_MAIN_REFRESH_REDPOINT);
    });
    on(Event::EVENT_REDPOINT_SINGLEINFO, [](const RedpointChange& change) {
      redpointModel->UpdateRedById(change.mid, change.is_redden);
      notify(Event::Event_GLOBAL_MAIN_REFRESH_REDPOINT);
    });
  }
};
