#pragma once

#include <functional>
#include <memory>
#include <string>

#include "config/zorder.h"
#include "ui/liteframe.h"

// Opens a layout of zhuangbei/ as tips, for the caller to fill: a window without a button, which the next tap
// anywhere closes.
//
//   const auto tips = openTips("zhuangbei_tips_rune");
//   tips->get<Label>("biaoti")->setString(say(rune.name));
std::shared_ptr<LiteFrame> openTips(const std::string& layout, std::function<void()> onClose = {},
                                    int z = ZORDER_MAIN_DAILOG);
