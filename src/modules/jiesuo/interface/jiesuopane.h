#pragma once

#include <functional>

#include "data/unlock.h"
#include "engine/touch.h"

// Shows the player what a group has opened, until he taps anywhere. The window is gone when `dismissed` is
// called. `wall` takes the tap; see PopupLook.
Weak<Node> showAnnouncement(const data::FunctionOpenRow& group, const std::function<void()>& dismissed,
                            const std::shared_ptr<PriorityLayer>& wall = PriorityLayer::create());
