/*
 * Keeps tasks sorted by due time, so that run looks only at the front; tasks for the same
 * millisecond keep their order of entry.
 */
#include "agenda.h"

#include <cmath>

#include "engine/clock.h"
#include "engine/entry.h"

void Agenda::in(double seconds, std::function<void()> task) {
  tasks_.emplace(gameClock->milliseconds() + std::llround(seconds * 1000), std::move(task));
}

void Agenda::run() {
  // Taken out before it is handed on, so a task can add new ones.
  while (!tasks_.empty() && next() <= gameClock->milliseconds())
    enter("agenda", tasks_.extract(tasks_.begin()).mapped());
}

std::int64_t Agenda::next() const { return tasks_.empty() ? 0 : tasks_.begin()->first; }
