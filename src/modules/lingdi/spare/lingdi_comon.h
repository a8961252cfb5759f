#pragma once

#include <functional>
#include <memory>
#include <string>

#include "config/resources.h"
#include "engine/layer.h"
#include "engine/sprite.h"
#include "ui/textbutton.h"

// Frames, bars and strips in the territory's older look. The caller places them.
namespace lingdi_comon {

// Their close button does no more than call `close`.
std::shared_ptr<Layer> manorBigWin(const std::string& title, std::function<void()> close);
std::shared_ptr<Layer> manorMsgWin(const std::string& title, std::function<void()> close);  // the left half

// A panel over the dimmed screen, by default half its size. Only its button closes it.
std::shared_ptr<Node> manorWithBackBlack(Size size = {});
std::shared_ptr<Node> WinBg();

// Bars with a caption, which is the child with the tag 1 of a limit bar and 3 of a storage bar.
std::shared_ptr<Node> createProgressItem();
std::shared_ptr<Node> createGold_p();
std::shared_ptr<Node> createJewel_p();

std::shared_ptr<TextButton> createBtnItem(const std::string& text, int price, Spend currency = SPEND_GOLD);
std::shared_ptr<Node> createCDItem(int seconds);  // the time that something takes
std::shared_ptr<Node> downGoldNode(std::int64_t amount, Spend currency = SPEND_GOLD);  // what the player has
std::string numToday(int seconds);  // in days, hours and minutes

}  // namespace lingdi_comon
