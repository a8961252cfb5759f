#pragma once

#include <vector>

#include "engine/jointtext.h"
#include "modules/jingjichang/jingjichang_m.h"

// One fight of the arena's log in words; empty for an outcome that has none.
std::vector<TextPart> logLineOf(const ColiseumModel::LogEntry& entry);

// Fills the lines of a log pane, from the top, with as many of the newest fights as it has room for.
void showBattleLog(Node& pane, const std::vector<ColiseumModel::LogEntry>& log);
