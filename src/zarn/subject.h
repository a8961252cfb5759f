#pragma once

#include <memory>
#include <vector>

#include "zarn/event.h"

// The base of screens and battle objects that report to whoever opened them, outside the facade.
//
//   class SkillPane : public subject { ...  Dispatch(Event::EVENT_SKILL_UPGRADE, {.id = 101});  ... };
//
//   pane.AddListener(this, Event::EVENT_SKILL_UPGRADE, [this](const auto& skill) { upgrade(skill.id); });
//
// A listener may close the screen that calls it.
class subject {
 public:
  subject() = default;
  subject(const subject&) = delete;
  virtual ~subject() { entries_->clear(); }

  // `owner` tells listeners apart: adding one of the same owner for the same event again replaces the earlier
  // one, so a controller may add its listeners each time it shows the screen.
  template <class Body, class Handler>
  void AddListener(const void* owner, const zarn::Event<Body>& event, Handler handler) {
    add({owner, event.name, false, zarn::listener<Body>(std::move(handler))});
  }

  // Hears every event, after those who asked for it by name. So one screen passes on what another reports:
  //   menu.AddListener(this, [this](const zarn::Notification& event) { Dispatch(event); });
  void AddListener(const void* owner, zarn::Listener listener) {
    add({owner, {}, true, std::move(listener)});
  }

  void RemoveListener(const void* owner);
  void RemoveAllListeners();

  template <class Body>
  void Dispatch(const zarn::Event<Body>& event, const std::type_identity_t<Body>& body = {}) {
    Dispatch(zarn::Notification(event.name, body, ""));
  }
  void Dispatch(const zarn::Event<>& event) { Dispatch(zarn::Notification(event.name, "")); }
  void Dispatch(const zarn::Notification& event);

 private:
  struct Entry {
    const void* owner;
    zarn::EventName event;
    bool all;
    zarn::Listener listener;
  };
  using Entries = std::vector<std::shared_ptr<Entry>>;  // null where one has been removed

  void add(Entry entry);

  // Shared with a running Dispatch(), which outlives the object when a listener destroys it.
  std::shared_ptr<Entries> entries_ = std::make_shared<Entries>();
};
