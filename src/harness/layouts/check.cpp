/*
 * Builds each layout that layoutFiles() lists and gathers its faults as lines of text. The
 * elements of the layout are walked alongside the nodes built from them: skins, frames and texts
 * are looked up by name, boxes are compared with their parents and texts, and at the end the
 * buttons are compared in pairs. Layouts nested in an element go the same way against their own
 * node. `here_` opens each message, so it has to be set before anything is told.
 */
#include "harness/layouts/check.h"

#include <algorithm>
#include <set>

#include "data/cells.h"
#include "data/skin.h"
#include "engine/files.h"
#include "engine/log.h"
#include "engine/utf8.h"
#include "harness/layouts/files.h"
#include "ui/customtableview.h"
#include "ui/elements.h"
#include "ui/layouts.h"
#include "zarn/say.h"

namespace {

using Element = Layout::Element;

class Check {
 public:
  // Without the file the table is an empty object, so the frames that layouts name are reported as
  // missing instead of the check stopping here.
  Check() : frames_(data::Json::parse(files->read("resource/frames.json").value_or("{}"))) {
    traditional_.load("tw");
  }

  void check(const LayoutName& name) {
    here_ = name.directory + "/" + name.name;
    std::string cause;  // why a file can't be read is only in the log
    // The sink refers to the local `cause`, so the earlier sink has to be back before this method
    // returns. Since the catch below doesn't rethrow, that happens after a failure as well.
    const LogSink log = setLogSink([&cause](std::string_view line) {
      if (cause.empty() && line.starts_with("data file passed over")) cause = line;
    });
    try {
      const auto pane = layouts->preview(name.directory, name.name);
      const Layout& layout = layouts->get(name.directory, name.name);
      checkSkin(layout.skin);
      checkText(layout.window.value_or(""));
      check(layout.elements, *pane);
      checkButtons(*pane);
    } catch (const std::exception& error) {  // of this layout, or of one that it holds, like many others
      // The first matching log line wins over the exception's own text.
      if (cause.empty()) cause = error.what();
      // If ten layouts hold the same broken one, the cause is told once, under the first of them.
      if (told_.insert(cause).second) tell(cause);
    }
    setLogSink(log);
  }

  std::vector<std::string> faults;

 private:
  void tell(const std::string& fault) { faults.push_back(here_ + ": " + fault); }

  void check(const std::vector<Element>& elements, const Node& pane) {
    for (const Element& element : elements) {
      // Members of a group are looked up in the same pane as the group itself.
      check(element.group, pane);
      checkSkin(element.skin);
      checkText(element.text.value_or(""));
      checkFrame(element.frame);
      // For these kinds the sample is a picture's name; for labels and buttons it is a text, which
      // checkRoom() measures.
      if (element.kind == "Sprite" || element.kind == "NineSlice") checkFrame(element.sample);
      // Without a name the node can't be found in the pane, so what needs the built node is left
      // out.
      if (element.name.empty()) continue;
      const auto node = pane.get<Node>(element.name);
      checkPlace(element, *node);
      checkRoom(element, *node);
      if (element.ownLayout) checkOwn(*element.ownLayout, *node);
    }
  }

  // A layout within the layout, of a pane or of the items of a list.
  void checkOwn(const Layout& layout, const Node& node) {
    const auto* list = dynamic_cast<const TableView*>(&node);
    if (!list) return check(layout.elements, node);
    if (!list->cellAt(0)) return tell(node.getName() + " has no size");
    // The first cell stands for the others, and its first child is the item. at() throws if there
    // is none, which ends in the catch of check().
    const auto item = list->cellAt(0)->getChildren().at(0);
    check(layout.elements, *item);
    checkButtons(*item);
  }

  void checkFrame(const std::string& frame) {
    if (!frame.empty() && !frames_.contains(frame)) tell("there is no frame " + frame);
  }

  void checkSkin(const std::string& skin) {
    if (!skin.empty() && !data::cfg_skin().find(skin)) tell("there is no skin " + skin);
  }

  void checkText(const std::string& text) {
    // In UTF-8 a byte from 0xE3 on starts a character at U+3000 or above, which takes in the
    // Chinese ones; accented Latin letters and curly quotes stay below. The cast matters where
    // char is signed, as such bytes would be negative.
    const bool chinese =
        std::ranges::any_of(text, [](char c) { return static_cast<unsigned char>(c) >= 0xE3; });
    if (chinese && !traditional_.get(text)) tell(text + " is in no text table; run tools/traditional");
  }

  void checkPlace(const Element& element, const Node& node) {
    constexpr float slack = 10;  // points that an icon may stand out
    const Size pane = node.getParent()->getContentSize();
    const Rect box = boxOf(node);
    // A parent of no width gives nothing to compare with.
    if (element.beyond || pane.width == 0) return;
    if (box.x < -slack || box.y < -slack || box.right() > pane.width + slack ||
        box.top() > pane.height + slack)
      tell(element.name + " reaches out of the pane");
  }

  void checkRoom(const Element& element, const Node& node) {
    const bool button = element.kind == "TextButton";
    if (element.kind != "Label" && !button) return;
    // A sample is measured as it stands, while the layout's text first goes through say(), so the
    // length that counts is that of the wording on screen.
    const std::string text = element.sample.empty() ? say(element.text.value_or("")) : element.sample;
    if (text.empty()) return tell(element.name + " has neither a text nor a sample");
    const auto* label = dynamic_cast<const Label*>(&node);
    const TextStyle style = label ? label->getStyle() : TextStyle{.size = element.font.value_or(20)};
    const Size own = boxOf(node).size();
    // Buttons are measured by their built box less 8 in width, labels by the size that the layout
    // gives them.
    if (!fits(text, style, button ? Size{own.width - 8, own.height} : element.size))
      tell(element.name + " has no room for " + text);
    if (element.digits.empty()) return;
    for (const char32_t character : characters(text)) {
      // An advance of 0 is taken as the sign that the font lacks the character.
      if (fonts->get(style.font, style.size)->advance(character) == 0)
        tell("the font " + element.digits + " of " + element.name + " has no " + utf8({&character, 1}));
    }
  }

  // A label leaves out the lines that find no room in its box.
  static bool fits(const std::string& text, TextStyle style, Size box) {
    const float line = fonts->get(style.font, style.size)->lineHeight;
    style.box = {box.width, 0};
    const float height = Label(text, style).getContentSize().height;
    // Half a line too much is tolerated, and a single line always passes. With a line of 24 and a
    // box 20 high the limit is 32: one line fits, two with 48 don't. A box without width or height
    // sets no limit.
    return box.width <= 0 || box.height <= 0 || height <= std::max(line, box.height + line / 2);
  }

  // A small button may lie on a large one, as an item's information does. Others would take each other's
  // taps.
  void checkButtons(const Node& pane) {
    std::vector<const MenuItem*> buttons;
    collect(pane, buttons);
    for (std::size_t i = 0; i < buttons.size(); ++i) {
      // j stays below i, so a pair is compared once and no button with itself.
      for (std::size_t j = 0; j < i; ++j) {
        const Rect one = buttons[i]->getScreenBox(), other = buttons[j]->getScreenBox();
        const Rect both = common(one, other);
        const bool within = both == one || both == other;
        const float larger = std::max(area(one), area(other));
        // Overlaps up to 4 points are let through, as is a button inside one more than twice its
        // area: 40 by 40 on 100 by 80 is 1600 against a limit of 4000, but 80 by 80 with 6400 is
        // told.
        if (std::min(both.width, both.height) <= 4 || (within && area(both) < larger / 2)) continue;
        tell(nameOf(*buttons[j]) + " and " + nameOf(*buttons[i]) + " cover each other");
      }
    }
  }

  static float area(const Rect& box) { return box.width * box.height; }

  static void collect(const Node& node, std::vector<const MenuItem*>& buttons) {
    for (const auto& child : node.getChildren()) {
      const bool cells = dynamic_cast<const TableView*>(child.get());  // are panes of their own
      if (!child->isVisible() || cells) continue;
      if (const auto* button = dynamic_cast<const MenuItem*>(child.get())) buttons.push_back(button);
      // The search goes on below a button too, so buttons nested in it are compared with it.
      collect(*child, buttons);
    }
  }

  static std::string nameOf(const Node& button) {
    return button.getName().empty() ? button.getParent()->getName() : button.getName();
  }

  const data::Json frames_;
  zarn::I18n traditional_;
  std::string here_;
  std::set<std::string> told_;
};

}  // namespace

std::vector<std::string> checkLayouts() {
  Check check;
  const auto names = layoutFiles();
  // Counts as a fault, so that finding nothing to check doesn't pass for success.
  if (names.empty()) return {"there are no layouts"};
  for (const LayoutName& name : names) check.check(name);
  // A member isn't moved by a plain return, so this saves copying the list.
  return std::move(check.faults);
}
