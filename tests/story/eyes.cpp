#include "eyes.h"

#include <algorithm>
#include <tuple>

#include "engine/director.h"
#include "engine/editbox.h"
#include "engine/input.h"
#include "engine/jointtext.h"
#include "engine/label.h"
#include "engine/menu.h"

namespace {

std::string ownText(const Node& node) {
  if (const auto* label = dynamic_cast<const Label*>(&node)) return label->getString();
  if (const auto* box = dynamic_cast<const EditBox*>(&node)) return box->getText();
  std::string joint;
  if (dynamic_cast<const JointText*>(&node)) {
    for (const auto& part : node.getChildren()) joint += ownText(*part);
  }
  return joint;
}

bool isSeen(const Node& node) {
  if (node.getOpacity() == 0 || !node.isRunning()) return false;
  const Size screen = director->getSize();
  Rect view{0, 0, screen.width, screen.height};
  for (auto above = node.getParent(); above; above = above->getParent()) {
    if (!above->isVisible()) return false;
    if (above->isClipping() && !above->getScreenBox().contains(node.getScreenBox().center())) return false;
  }
  return node.isVisible() && view.contains(node.getScreenBox().center());
}

void collect(const std::shared_ptr<Node>& node, std::vector<Eyes::Text>& found) {
  if (!node->isVisible()) return;
  auto children = node->getChildren();
  auto child = children.begin();
  for (; child != children.end() && (*child)->getZ() < 0; ++child) collect(*child, found);
  if (std::string text = ownText(*node); !text.empty() && isSeen(*node))
    found.push_back({std::move(text), node});
  for (; child != children.end(); ++child) collect(*child, found);
}

// From the scene down to the node.
std::vector<const Node*> pathTo(const Node& node) {
  std::vector<const Node*> path;
  for (const Node* step = &node; step; step = step->getParent().get()) path.insert(path.begin(), step);
  return path;
}

bool isWithin(const Node& node, const Node& branch) { return std::ranges::count(pathTo(node), &branch) > 0; }

bool isDrawnAfter(const Node& one, const Node& other) {
  const auto ones = pathTo(one), others = pathTo(other);
  const auto [a, b] = std::ranges::mismatch(ones, others);
  if (a == ones.end() || b == others.end()) return b == others.end();
  return std::pair((*a)->getZ(), (*a)->getOrder()) > std::pair((*b)->getZ(), (*b)->getOrder());
}

// A blocker guards its parent: what lies in that is not covered by it.
bool covers(const TouchNode& handler, const Node& node) {
  return dynamic_cast<const PriorityLayer*>(&handler) && !isWithin(node, handler) &&
         isDrawnAfter(handler, node) && !isWithin(node, *handler.getParent());
}

}  // namespace

bool Eyes::isCovered(const Node& node) {
  return std::ranges::any_of(Input::handlersAt(node.getScreenBox().center()),
                             [&](const auto& handler) { return covers(*handler, node); });
}

bool Eyes::canTap(const Node& node) {
  if (director->isFading()) return false;
  for (const auto& handler : Input::handlersAt(node.getScreenBox().center())) {
    if (isWithin(node, *handler) || isWithin(*handler, node)) return true;
    if (dynamic_cast<const PriorityLayer*>(handler.get()))
      return pathTo(*handler)[1] == pathTo(node)[1] && !covers(*handler, node);
    if (dynamic_cast<const MenuItem*>(handler.get())) return pathTo(*handler)[1] == pathTo(node)[1];
  }
  return true;
}

std::vector<Eyes::Text> Eyes::texts() {
  std::vector<Text> found;
  if (const auto scene = director->getRunningScene()) collect(scene, found);
  return found;
}

std::shared_ptr<Node> Eyes::findText(std::string_view words) {
  std::shared_ptr<Node> best;
  std::pair<bool, bool> bestRank;
  for (const auto& [text, node] : texts()) {
    if (text.find(words) == std::string::npos) continue;
    const std::pair rank(!isCovered(*node), text == words);
    if (rank < bestRank) continue;
    best = node;
    bestRank = rank;
  }
  return best;
}

std::shared_ptr<Node> Eyes::findElement(std::string_view path) {
  const auto scene = director->getRunningScene();
  auto node = scene ? scene->find(path) : nullptr;
  return node && isSeen(*node) ? node : nullptr;
}

std::string Eyes::read(const Node& node) {
  if (std::string text = ownText(node); !text.empty()) return text;
  for (const auto& child : node.getChildren()) {
    if (std::string text = read(*child); child->isVisible() && !text.empty()) return text;
  }
  return "";
}
