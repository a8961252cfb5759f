#pragma once

#include <functional>
#include <memory>
#include <string>

#include "modules/paiming/paiming_m.h"

class Node;

// The pieces of an older ranking screen. Each is placed by its middle.
namespace viewelem {

std::shared_ptr<Node> rankingRow(const RankRow& row);
std::shared_ptr<Node> friendItem(const RankRow& row);
std::shared_ptr<Node> listBackground(const std::string& title);
std::shared_ptr<Node> plainButton(const std::string& text, const std::function<void()>& onTap);

inline constexpr int kSectionTag = 101, kWholeTag = 102;
std::shared_ptr<Node> modeMenu(const std::function<void(int tag)>& onChoice);

}  // namespace viewelem
