#pragma once

#include <functional>
#include <optional>
#include <string>

#include "data/skin.h"
#include "engine/label.h"
#include "engine/menu.h"
#include "engine/touch.h"

// What several kinds of windows have in common.

// The dark ground of a text that may lie over anything.
std::shared_ptr<Node> addPlate(Label& text);

// Narrows the box of a text as far as no further line is needed, or to a clause, so that the last line has
// more than a word or two.
void balanceLines(Label& text);

// Darkens all that lies behind a window, which has its size already, and keeps touches from it.
std::shared_ptr<PriorityLayer> addBackdrop(Node& window);

// Takes a window off the screen and calls `then`. In the end its children go as well, and with them whatever
// their listeners hold, which may be the window itself.
void closeWindow(Node& window, const std::function<void()>& then = nullptr);

// `z`, or more if a question is open. For a window that may be asked for in one, such as that in which
// missing coins can be had.
int aboveQuestions(int z);

// For a button that spends diamonds at once, when it appears. If a finger is tapping there, or in the part of
// the screen that is given, its taps are meant for something else: the button rests for so many seconds, and
// on until they have stopped.
void restUnderTaps(MenuItem& button, const std::optional<Rect>& part = {}, double seconds = 1);

// The element "closeButton", in a menu of its own above the content and within the upper right corner.
std::shared_ptr<MenuItem> addCloseButton(Node& window, const std::string& up, const std::string& down,
                                         std::function<void()> close);

// Lines along the sides, ornaments in the upper corners and a bar (tag 100) with the title (tag 1), which is
// returned.
std::shared_ptr<Label> addBorders(Node& window, const data::Skin& skin, const std::string& title);
