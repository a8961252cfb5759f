/*
 * Calls listeners in the order of their slots, those that named the event before those that hear
 * all. A removed entry leaves a null slot, so that the indices of a running Dispatch() stay right.
 */
#include "zarn/subject.h"

#include <algorithm>

void subject::add(Entry entry) {
  const auto same = std::find_if(entries_->begin(), entries_->end(), [&entry](const auto& other) {
    return other && other->owner == entry.owner && other->all == entry.all && other->event == entry.event;
  });
  auto added = std::make_shared<Entry>(std::move(entry));
  if (same == entries_->end()) {
    entries_->push_back(std::move(added));
  } else {
    *same = std::move(added);
  }
}

void subject::RemoveListener(const void* owner) {
  for (auto& entry : *entries_) {
    if (entry && entry->owner == owner) entry.reset();
  }
}

void subject::RemoveAllListeners() {
  entries_->clear();  // ends a running Dispatch()
  entries_ = std::make_shared<Entries>();
}

void subject::Dispatch(const zarn::Notification& event) {
  const auto entries = entries_;
  for (const bool all : {false, true}) {
    for (std::size_t i = 0; i < entries->size(); ++i) {
      // The copy keeps the entry alive while its listener runs, even if that listener removes or
      // replaces itself.
      const auto entry = (*entries)[i];
      if (entry && entry->all == all && (all || entry->event == event.name)) entry->listener(event);
    }
  }
}
