/*
 * Queues windows that want to open by themselves and shows them one after another. Show() sorts a
 * window in and, for the first one, starts a short wait behind a cover that takes the touches;
 * then showFirst() opens the front of the queue. The entry stays there while its window is open,
 * and Hide() removes it and opens the next.
 */
#include "proxy/popupmanager.h"

#include <algorithm>
#include <utility>

#include "engine/clock.h"
#include "enginewrap/display.h"
#include "proxy/sceneproxy.h"
#include "zarn/log.h"

void PopupManager::Show(Popup priority, std::function<void()> show) {
  if (!sceneProxy->isAtHome() && !sceneProxy->GetIsChangingScene()) return;
  vellog("popup_manager++++>add: %s", priority);
  // Before anything is open the queue is kept sorted, equals in order of arrival: 3 goes between 2
  // and 5. Once a window is open, latecomers go to the end.
  const auto place = open_ ? queue_.end() : std::ranges::upper_bound(queue_, priority, {}, &Entry::priority);
  queue_.insert(place, {priority, std::move(show)});
  if (queue_.size() == 1 && !timer_) wait();
}

void PopupManager::Hide(Popup priority) {
  if (queue_.empty()) return;
  vellog("popup_manager===========>hide: %s", queue_.front().priority);
  if (queue_.front().priority != priority) return;
  queue_.erase(queue_.begin());
  // During the wait nothing is opened here; the timer will do that.
  if (open_) showFirst();
}

void PopupManager::Withdraw(Popup priority) {
  // Skips the front entry if its window is open, as only Hide() may remove that one.
  const auto waiting =
      std::ranges::find(queue_.begin() + (open_ ? 1 : 0), queue_.end(), priority, &Entry::priority);
  if (waiting == queue_.end()) return;
  queue_.erase(waiting);
  if (!queue_.empty()) return;
  // Nothing is left to wait for, so the player gets the touches back at once.
  if (cover_) cover_->removeFromParent();
  clear();
}

// Until the clock shows the next second, and until a scene that is loading is there: a window on the
// loading scene would go unseen and unclosed, and keep all others waiting.
void PopupManager::wait() {
  const auto cover = TouchRect::create(
      {.size = display::size(), .priority = -1024, .began = [](float, float, bool) { return true; }});
  sceneProxy->GetCurrentScene()->addChild(cover);
  cover_ = cover;
  sceneProxy->AddChangingEndFunc([this] { clear(); });
  // Compares whole seconds: a wait begun at 5.9 ends at 6.0, one begun at 5.0 also at 6.0.
  timer_ = timers->everyFrame([this, since = gameClock->milliseconds() / 1000](double) {
    if (gameClock->milliseconds() / 1000 == since || sceneProxy->GetIsChangingScene()) return;
    timers->cancel(std::exchange(timer_, 0));
    if (cover_) cover_->removeFromParent();
    if (sceneProxy->isAtHome()) {
      showFirst();
    } else {
      clear();
    }
  });
}

void PopupManager::showFirst() {
  open_ = !queue_.empty();
  if (!open_) return;
  // A copy, since the window may call Hide() while it opens, which erases the entry whose function
  // is running.
  const auto show = queue_.front().show;
  show();
}

void PopupManager::clear() {
  timers->cancel(std::exchange(timer_, 0));
  queue_.clear();
  open_ = false;
}
