/*
 * Builds panes from layouts. Layouts::create gets the layout, which is read once and kept in
 * layouts_, makes the root that it calls for and hands both to fill, where a Builder adds the
 * elements in order. An element is made and measured before it is placed, either in its parent's
 * room or by a neighbour that has to be there already. Two values hold only while a call runs:
 * depth_ counts fills within fills, and samples_ has the preview's samples shown.
 */
#include "ui/layouts.h"

#include <algorithm>
#include <cmath>
#include <numeric>
#include <vector>

#include "data/tables.h"
#include "ui/elements.h"
#include "ui/frame.h"
#include "ui/liteframe.h"
#include "zarn/error.h"

namespace {

using Element = Layout::Element;

// An element, or a group of them that moves as one.
struct Block {
  std::vector<std::shared_ptr<Node>> nodes;
  Rect box;

  void moveTo(Point corner) {
    const Point way = corner - Point{box.x, box.y};
    for (const auto& node : nodes) node->setPosition(node->getPosition() + way);
    box = {corner.x, corner.y, box.width, box.height};
  }
};

// The lower left corner of something of that size: as far from the sides of its room as the element says, or
// in the middle. Beside a neighbour the room begins at the neighbour's side.
Point corner(const Element& element, Rect room, Size size) {
  auto left = element.left, right = element.right, top = element.top, bottom = element.bottom;
  if (!element.after.empty()) {
    // Behind a neighbour that reaches from 10 to 50 the room is the point 50, so a left of 5 puts
    // the corner at 55.
    room.x = room.right();
    room.width = 0;
    left = left.value_or(0);
  }
  if (!element.before.empty()) {
    // The room shrinks to the neighbour's left side: if that is 10, something 20 wide with a right
    // of 5 begins at -15.
    room.width = 0;
    right = right.value_or(0);
  }
  if (!element.over.empty()) {
    room.y = room.top();
    room.height = 0;
    bottom = bottom.value_or(0);
  }
  if (!element.under.empty()) {
    room.height = 0;
    top = top.value_or(0);
  }
  // If both sides are given, left wins over right, and below bottom over top.
  const float x = left    ? room.x + *left
                  : right ? room.right() - *right - size.width
                          : room.center().x - size.width / 2;
  const float y = bottom ? room.y + *bottom
                  : top  ? room.top() - *top - size.height
                         : room.center().y - size.height / 2;
  return {std::round(x), std::round(y)};  // pictures on whole points are sharp
}

class Builder {
 public:
  Builder(const Layout& layout, Pane& root) : layout_(layout), root_(root) {
    for (const Element& element : layout.elements) add(element);
    // Runs once everything is placed, so the size of a sample has no say in where the neighbours
    // lie.
    if (!layouts->showsSamples()) return;
    for (const Made& made : made_) {
      showSample(*made.node, *made.element);
      if (!made.element->instead.empty()) made.node->setVisible(false);
    }
  }

 private:
  struct Made {
    // Points into the layout, which therefore has to outlive the Builder. The nodes are held by
    // their parents.
    const Element* element;
    Node *node, *parent;
  };

  void add(const Element& element) {
    const std::string& neighbour = element.neighbour();
    const Made* beside = neighbour.empty() ? nullptr : &named(neighbour);
    // A neighbour's box counts from its parent's corner, so the element joins that parent unless
    // attach says otherwise.
    Node& parent = beside && element.attach.empty() ? *beside->parent : parentOf(element);
    const Size inside = parent.getContentSize().width > 0 ? parent.getContentSize() : layout_.size;
    const Rect room = beside ? boxOf(*beside->node) : Rect{0, 0, inside.width, inside.height};

    Size size = element.size;
    // Two opposite sides replace the element's own size: 10 and 20 in a room 100 wide leave 70.
    if (element.left && element.right) size.width = room.width - *element.left - *element.right;
    if (element.top && element.bottom) size.height = room.height - *element.top - *element.bottom;
    // This adds to made_, which may move its entries, so beside can't be used from here on.
    Block block = make(element, parent, size);
    if (!element.at) return block.moveTo(corner(element, room, block.box.size()) + element.move);
    const Point at = element.attach == "layout" ? fromDesign(element.at->x, element.at->y) : *element.at;
    // A single node is set on the point itself, without regard to its box. A group has no node of
    // its own, so its lower left corner goes there.
    if (element.group.empty()) {
      block.nodes[0]->setPosition(at + element.move);
    } else {
      block.moveTo(at + element.move);
    }
  }

  // Of several with one name the last.
  const Made& named(const std::string& name) const {
    const auto found = std::find_if(made_.rbegin(), made_.rend(),
                                    [&](const Made& made) { return made.element->name == name; });
    if (found == made_.rend()) throw zarn::Error("no element " + name + " yet in " + root_.getName());
    return *found;
  }

  Node& parentOf(const Element& element) {
    auto* window = dynamic_cast<LiteFrame*>(&root_);
    if (element.attach.empty()) return window ? *window->containLayer : root_;
    if (element.attach == "window" || element.attach == "layout") return root_;
    if (element.attach != "nothing") return *named(element.attach).node;
    if (!shelf_) {
      shelf_ = Node::create();
      shelf_->setVisible(false);
      root_.addChild(shelf_);
    }
    return *shelf_;
  }

  Block make(const Element& element, Node& parent, Size size) {
    if (!element.group.empty()) return lineUp(element, parent, size);
    auto node = newElement(element, size);
    parent.addChild(node);
    // A group with parts gets no entry itself: others can be placed by one of its parts, but not
    // by the group.
    made_.push_back({&element, node.get(), &parent});

    // What is smaller than its size stands in it as it is anchored, and has room to grow.
    Rect box = boxOf(*node);
    const Size room{std::max(size.width, box.width), std::max(size.height, box.height)};
    // A node 20 wide with a size of 60 and its anchor at 0.5 gets a box that begins 20 further
    // left, so it stands in the middle; at 0 it stands on the left.
    box.x -= (room.width - box.width) * node->getAnchor().x;
    box.y -= (room.height - box.height) / 2;
    return {{std::move(node)}, {box.x, box.y, room.width, room.height}};
  }

  // Rows of equal height, columns of equal width. With a size the lines spread over it.
  Block lineUp(const Element& group, Node& parent, Size size) {
    std::vector<Block> parts;
    // The parts don't go through add, so the lines alone decide where they stand in the group.
    for (const Element& element : group.group) parts.push_back(make(element, parent, element.size));
    const std::size_t columns = group.kind == "Row" ? parts.size() : std::max(1, group.columns);
    // The rows are rounded up: 7 parts in 3 columns need (7 + 2) / 3 = 3.
    std::vector<float> widths(columns), heights((parts.size() + columns - 1) / columns);
    for (std::size_t i = 0; i < parts.size(); ++i) {
      float &width = widths[i % columns], &height = heights[i / columns];
      width = std::max(width, parts[i].box.width);
      height = std::max(height, parts[i].box.height);
    }
    const auto gap = [&group](const std::vector<float>& lines, float length) {
      const float rest = length - std::accumulate(lines.begin(), lines.end(), 0.0F);
      // Three columns of 40 over a length of 200 leave 80, so 40 between each two. A single line
      // has nothing to spread and takes the given gap.
      return length > 0 && lines.size() > 1 ? rest / (lines.size() - 1) : group.gap;
    };
    const float across = gap(widths, size.width), down = gap(heights, size.height);

    Block whole;
    Point pen;
    for (std::size_t i = 0; i < parts.size(); ++i) {
      const float width = widths[i % columns], height = heights[i / columns];
      // Rows grow downwards from 0, and the pen stands on the lower edge of its row: heights of 30
      // and 20 with 5 between give -30 and -55.
      if (i % columns == 0) pen = {0, pen.y - height - (i == 0 ? 0 : down)};
      const Size own = parts[i].box.size();
      const float share = group.align.value_or(0.5F);
      parts[i].moveTo(pen + Point{(width - own.width) * share, (height - own.height) * share});
      pen.x += width + across;
      whole.nodes.insert(whole.nodes.end(), parts[i].nodes.begin(), parts[i].nodes.end());
      // The pen is already past the gap behind the part, which doesn't belong to the box.
      whole.box = {0, pen.y, std::max(whole.box.width, pen.x - across), -pen.y};
    }
    return whole;
  }

  const Layout& layout_;
  Pane& root_;
  std::vector<Made> made_;
  std::shared_ptr<Node> shelf_;  // hides what the game will put somewhere itself
};

std::shared_ptr<Pane> newRoot(const Layout& layout) {
  if (!layout.window) return Pane::create(layout.size);
  if (layout.bordered)
    return BorderedFrame::create({layout.size.width, layout.size.height, say(*layout.window), layout.skin});
  const auto window = LiteFrame::create(frameOf(layout));
  window->SetTitleVis(layouts->showsSamples());
  return window;
}

// Gives a variable another value as long as this lives.
template <class T>
class ScopedValue {
 public:
  ScopedValue(T& variable, T value) : variable_(variable), before_(std::exchange(variable, value)) {}
  // Runs on a throw too, so a bad layout leaves depth_ and samples_ as they were.
  ~ScopedValue() { variable_ = before_; }

 private:
  T& variable_;
  T before_;
};

}  // namespace

LiteFrameOptions frameOf(const Layout& layout) {
  if (!layout.window || layout.bordered) throw zarn::Error("the layout is not that of a LiteFrame");
  return {.width = layout.size.width,
          .height = layout.size.height,
          .title = say(*layout.window),
          .skin = layout.skin,
          .flags = layout.close ? BIT_FRAME_TITLE | BIT_FRAME_CLOSE : BIT_FRAME_TITLE,
          .tall = layout.tall};
}

std::shared_ptr<Pane> Layouts::preview(const std::string& directory, const std::string& name) {
  const ScopedValue samples(samples_, true);
  // Makes get read the files again. References that it returned earlier end here, so no pane may
  // be under construction.
  drop();
  return create(directory, name);
}

std::shared_ptr<Pane> Layouts::create(const Layout& layout, const std::string& name) {
  auto pane = newRoot(layout);
  fill(*pane, layout, name);
  return pane;
}

void Layouts::fill(Pane& root, const Layout& layout, const std::string& name) {
  const ScopedValue depth(depth_, depth_ + 1);
  // Sixteen fills within each other pass, the next one throws. Otherwise a pane that contains
  // itself would recurse until the stack is full.
  if (depth_ > 16) throw zarn::Error("the layout of " + name + " contains itself");
  root.setName(name);
  Builder(layout, root);
}

const Layout& Layouts::get(const std::string& directory, const std::string& name) {
  // Makes an empty entry if there is none. It stays empty when reading fails, so the next call
  // tries the files again.
  auto& layout = layouts_[directory + "/" + name];
  if (layout) return *layout;
  const auto read = [&](const data::Json& file, const std::string& where) {
    layout = std::make_shared<const Layout>(Layout::parse(file, where));
  };
  const std::string folder = "resource/layout/" + directory + "/", file = name + ".json";
  if (!data::offerFiles(folder + file, read) && !data::offerFiles(folder + "spare/" + file, read))
    throw data::BadCell("no good " + folder + file);
  return *layout;
}
