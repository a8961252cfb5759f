#pragma once

#include <concepts>
#include <optional>
#include <string>

#include "config/gevents.h"
#include "ui/gamequeries.h"
#include "util/guidecomponent.h"
#include "zarn/controller.h"

// All that a feature does for the tutorial: it says where its widgets are, and what the player has done.

// The controller of a feature that the tutorial points at.
class GuidedController : public BaseController {
 protected:
  using BaseController::BaseController;

  // Answers a probe with what `locate` returns: a widget, or a GuideComponentInfo, optional or not. A widget
  // that is gone gives an empty answer. `locate` may take the probe.
  //
  //   onProbe(GEvent::GEVENT_SHOP_BACK, [this] { return window_ ? window_->find("close") : nullptr; });
  template <class Locate>
  void onProbe(const ProbeEvent& probe, Locate locate) {
    on(probe, [answer = probe.answer, locate](const GuideProbe& asked) {
      if constexpr (std::invocable<const Locate&, const GuideProbe&>) {
        notify(answer, measure(locate(asked)));
      } else {
        notify(answer, measure(locate()));
      }
    });
  }

 private:
  static GuideComponentInfo measure(const std::optional<GuideComponentInfo>& info) {
    return info.value_or(GuideComponentInfo{});
  }
  static GuideComponentInfo measure(const Weak<Node>& widget) {
    return measure(get_guide_component_info(widget, true));
  }
};

// Tells the tutorial, if it runs, where the player has arrived or what he has done.
//
//   reportGuide(GEvent::GEVENT_ENTER_SHOP);
//   reportGuide(GEvent::GEVENT_CLICK, {"OP_GEVENT_SHOP_BACK"});
template <class Body>
void reportGuide(const zarn::Event<Body>& event, const std::type_identity_t<Body>& body) {
  if (gameQueries->isGuiding()) notify(event, body);
}

inline void reportGuide(const zarn::Event<>& event) {
  if (gameQueries->isGuiding()) notify(event);
}
