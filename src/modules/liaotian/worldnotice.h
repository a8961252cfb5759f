#pragma once

#include <chat.pb.h>

#include <optional>
#include <string>

// What the marquee says of a player's achievement. Nothing when the tables don't know it.
std::optional<std::string> worldNoticeText(const pb::chat::WorldNotice& notice);
