#pragma once

#include <filesystem>
#include <string>
#include <vector>

// What is wrong with the layouts on a screen as wide as the present one, a line each: elements outside their
// pane, texts too long for their boxes, buttons that cover each other, names of frames, skins, fonts and
// texts that nobody knows, characters that a number's font lacks.
std::vector<std::string> checkLayouts();

// Pictures that code below `sources` names and nobody paints, and elements that it uses and no layout has. A
// file that creates panes may only ask for elements of these: in
//
//   pane_ = uiManager->CreatePane("tongyong", "common_ziyuan");
//   pane_->get<Label>("shuzi")
//
// "shuzi" has to be a Label of that pane. Of a variable that no pane was assigned to above, the path may also
// be the end of one: it may hold a part of a pane. A path that is put together counts up to its first gap.
// A file that creates no pane may ask for the elements of any layout, and for those that it names itself.
std::vector<std::string> checkElementPaths(const std::filesystem::path& sources);
