/*
 * Answers questions about the running scene by walking its node tree, and keeps no state of its
 * own between calls. Visibility, cover and taps are all judged at the middle of a node's screen
 * box, so a node with just an edge on the screen counts as unseen. collect() walks down from the
 * scene and lists texts in drawing order; findText() depends on that order to prefer what lies on
 * top. The checks for cover and taps ask Input which handlers lie at that middle and compare their
 * place in the tree with the node's.
 */
#include "eyes.h"

#include <algorithm>
#include <tuple>

#include "engine/director.h"
#include "engine/editbox.h"
#include "engine/input.h"
#include "engine/jointtext.h"
#include "engine/label.h"
#include "engine/menu.h"
#include "util/covering.h"

namespace {

// A JointText has the texts of its children joined without a separator; for a node of another kind
// the result is empty.
std::string ownText(const Node& node) {
  if (const auto* label = dynamic_cast<const Label*>(&node)) return label->getString();
  if (const auto* box = dynamic_cast<const EditBox*>(&node)) return box->getText();
  std::string joint;
  if (dynamic_cast<const JointText*>(&node)) {
    for (const auto& part : node.getChildren()) joint += ownText(*part);
  }
  return joint;
}

void collect(const std::shared_ptr<Node>& node, std::vector<Eyes::Text>& found) {
  // A hidden node ends the walk here, so nothing below it is listed.
  if (!node->isVisible()) return;
  auto children = node->getChildren();
  auto child = children.begin();
  // Children with a negative z are drawn behind their parent and so come before it; the rest
  // follow. This needs the children sorted by z, as the loop stops at the first that is not
  // negative.
  for (; child != children.end() && (*child)->getZ() < 0; ++child) collect(*child, found);
  // A node that fails the test is left out, but its children are still visited, since their
  // middles may be on the screen. The parts of a JointText are visited too, so they can also
  // appear one by one.
  if (std::string text = ownText(*node); !text.empty() && Eyes::isSeen(*node))
    found.push_back({std::move(text), node});
  for (; child != children.end(); ++child) collect(*child, found);
}

}  // namespace

bool Eyes::isSeen(const Node& node) {
  // Opacity is read from the node alone, while visibility is also asked of each ancestor below.
  if (node.getOpacity() == 0 || !node.isRunning()) return false;
  const Size screen = director->getSize();
  Rect view{0, 0, screen.width, screen.height};
  for (auto above = node.getParent(); above; above = above->getParent()) {
    if (!above->isVisible()) return false;
    if (above->isClipping() && !above->getScreenBox().contains(node.getScreenBox().center())) return false;
  }
  return node.isVisible() && view.contains(node.getScreenBox().center());
}

// What lies in the node, such as a window's own ground, does not cover it.
bool Eyes::isCovered(const Node& node) {
  return std::ranges::any_of(Input::handlersAt(node.getScreenBox().center()), [&node](const auto& handler) {
    return !isWithin(*handler, node) && covers(*handler, node);
  });
}

bool Eyes::canTap(const Node& node) {
  const MenuItem* button = buttonOf(node);
  if (director->isFading() || (button && button->isResting())) return false;
  const Point place = node.getScreenBox().center();
  // The first handler that matches one of the tests decides. One that is unrelated to the node,
  // and neither a layer nor a button, is passed over.
  for (const auto& handler : Input::handlersAt(place)) {
    if (input->isSecondTap(place, *handler)) return false;
    if (isWithin(node, *handler) || isWithin(*handler, node)) return true;
    // An unrelated layer does not stop the touch if it shares entry 1 of its path with the node
    // and does not cover it. For an unrelated button the shared entry is enough.
    if (dynamic_cast<const PriorityLayer*>(handler.get()))
      return pathTo(*handler)[1] == pathTo(node)[1] && !covers(*handler, node);
    if (dynamic_cast<const MenuItem*>(handler.get())) return pathTo(*handler)[1] == pathTo(node)[1];
  }
  return true;
}

const MenuItem* Eyes::buttonOf(const Node& node) {
  for (const Node* step = &node; step; step = step->getParent().get())
    if (const auto* button = dynamic_cast<const MenuItem*>(step)) return button;
  return nullptr;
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
    // Pairs compare their first half first, so an uncovered text that merely contains the words,
    // (true, false), beats a covered one that equals them, (false, true). Equal ranks replace the
    // earlier find, which leaves the topmost.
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

std::string Eyes::pathOf(const Node& node) {
  const auto parent = node.getParent();
  const std::string above = parent ? pathOf(*parent) : "";
  // A node without a name adds nothing, not even a dot: "zhanghao", an unnamed node and "loginbtn"
  // give "zhanghao.loginbtn".
  if (node.getName().empty()) return above;
  return above.empty() ? node.getName() : above + "." + node.getName();
}

std::string Eyes::read(const Node& node) {
  if (std::string text = ownText(node); !text.empty()) return text;
  for (const auto& child : node.getChildren()) {
    // The search goes depth first, and a hidden child's text is dropped.
    if (std::string text = read(*child); child->isVisible() && !text.empty()) return text;
  }
  return "";
}
