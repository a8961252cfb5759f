/*
 * Turns the elements of a layout into nodes. A table ties the name of each kind to a function that
 * makes its node and, for some kinds, to one that puts a sample value into it. newElement() looks
 * up the kind, makes the node and then applies what all kinds share: name, visibility, anchor and
 * scale. showSample() goes through the same table for a node that exists already. Panes and list
 * items are built from layouts of their own, so layouts can nest.
 */
#include "ui/elements.h"

#include <algorithm>

#include "engine/nineslice.h"
#include "ui/controls.h"
#include "ui/customtableview.h"
#include "ui/layouts.h"
#include "ui/loadingbar.h"
#include "ui/number.h"
#include "ui/resourcecount.h"
#include "ui/starshow.h"
#include "ui/textbutton.h"
#include "ui/timeshow.h"
#include "util/pictures.h"
#include "zarn/error.h"
#include "zarn/say.h"

namespace {

using Element = Layout::Element;
using NodePtr = std::shared_ptr<Node>;

NodePtr newSprite(const Element& element, Size size) {
  // Without a frame there is no size of its own to divide by, and the wanted size is ignored.
  if (element.frame.empty()) return Sprite::create();
  const auto sprite = Sprite::create(element.frame);
  const Size own = sprite->getContentSize();
  // Each side is scaled by itself, and 0 leaves it alone: a frame of 50 by 100 wanted at 100 by 0
  // is scaled by 2 and 1.
  sprite->setScale(size.width > 0 ? size.width / own.width : 1,
                   size.height > 0 ? size.height / own.height : 1);
  return sprite;
}

// Until the game says something else a text is its own name.
NodePtr newLabel(const Element& element, Size size) {
  // With digits set, the font, colour, box and edge play no part.
  if (!element.digits.empty()) return ui_label(element.digits, element.text.value_or("0"));
  // An align of 0, 0.5 or 1 becomes 0, 1 or 2 and is cast to Align, so the order of that enum
  // matters here.
  return Label::create(say(element.text.value_or(element.name)),
                       TextStyle{.size = element.font.value_or(18),
                                 .color = element.color.value_or(Color()),
                                 .box = size,
                                 .align = static_cast<Align>(2 * element.align.value_or(0.5F)),
                                 .valign = element.valign,
                                 .edge = element.edge});
}

NodePtr tappable(const Element& element, const std::shared_ptr<Button>& button) {
  // Outside a ButtonRow a button takes no taps without this; a bare element leaves the choice to
  // whoever uses it.
  if (!element.bare) button->setStandalone();
  return button;
}

template <class Item>
NodePtr newButton(const Element& element, Size size) {
  // The braces fill ButtonOptions in the order of its fields. A side of 0 takes the normal
  // picture's measure.
  return tappable(element, Item::create({size.width, size.height, element.skin}));
}

NodePtr newTextButton(const Element& element, Size size) {
  const TextButtonOptions options{.text = say(element.text.value_or("error")),
                                  .skin = element.skin,
                                  .width = size.width,
                                  .height = size.height,
                                  .fontSize = element.font,
                                  .fontColor = element.color};
  return tappable(element, TextButton::create(options));
}

NodePtr newLoadingBar(const Element& element, Size size) {
  const auto bar = LoadingBar::create({.skin = element.skin});
  // A height without a width has no effect.
  if (size.width > 0) bar->SetSize(size.width, size.height);
  return bar;
}

// What a pane or the items of a list consist of.
const Layout& layoutOf(const Element& element) {
  // A layout inside the element wins over a named one. Otherwise "a/b" means layout b of group a,
  // and a name without a slash is looked up in "tongyong".
  if (element.ownLayout) return *element.ownLayout;
  const std::size_t slash = element.layout.find('/');
  if (slash == std::string::npos) return layouts->get("tongyong", element.layout);
  return layouts->get(element.layout.substr(0, slash), element.layout.substr(slash + 1));
}

// The size is ignored, as the layout brings its own; the default lets newList() leave it out.
NodePtr newPane(const Element& element, Size = {}) {
  return layouts->create(layoutOf(element), element.name);
}

NodePtr newList(const Element& element, Size size) {
  auto list = CustomTableView::create(size, element.cell);
  // With no layout for its items the list stays empty, for a screen to fill.
  if (!element.ownLayout && element.layout.empty()) return list;
  // Holds a copy of the element, because items are made later, when the list needs them.
  list->newItem = [element] { return newPane(element); };
  list->itemSize = layoutOf(element).size;
  if (layouts->showsSamples()) list->AddCell({.total = 20});
  return list;
}

NodePtr newTimeShow(const Element& element, Size) {
  // Digits are passed on only if given, so that the default of TimeShow applies otherwise.
  return element.digits.empty() ? TimeShow::create(1, element.skin)
                                : TimeShow::create(1, element.skin, element.digits);
}

template <class T>
T& as(Node& node) {
  // A cast to a reference throws std::bad_cast when the node is of another class, so a wrong
  // pairing in the table shows at once.
  return dynamic_cast<T&>(node);
}

void showPicture(Node& node, const std::string& frame) { setDisplayFrame(as<Sprite>(node), frame); }

template <class T>
void showText(Node& node, const std::string& text) {
  as<T>(node).setString(text);
}

template <class T>
void showNumber(Node& node, const std::string& number) {
  // std::stoi throws if the sample doesn't begin with a number.
  as<T>(node).SetNum(std::stoi(number));
}

void showShare(Node& node, const std::string& share) { as<LoadingBar>(node).SetPercentage(std::stof(share)); }

// A new kind needs just a row here. The members are plain function pointers, so the lambdas can't
// capture anything. A kind without `show` can be made but refuses samples.
constexpr struct Kind {
  std::string_view name;
  NodePtr (*make)(const Element& element, Size size);
  void (*show)(Node& node, const std::string& sample) = nullptr;
} kKinds[] = {
    {"Node",
     [](const Element&, Size size) {
       auto place = Node::create();
       place->setContentSize(size);
       return place;
     }},
    {"Pane", newPane},
    {"Sprite", newSprite, showPicture},
    {"NineSlice", [](const Element& it, Size size) -> NodePtr { return NineSlice::create(it.frame, size); },
     showPicture},
    {"Label", newLabel, showText<Label>},
    {"Button", newButton<Button>},
    {"ButtonD", newButton<ButtonD>},
    {"PushButton", newButton<PushButton>},
    {"ToggleButton", newButton<ToggleButton>},
    {"TextButton", newTextButton, showText<TextButton>},
    {"LoadingBar", newLoadingBar, showShare},
    {"ResourceCount",
     [](const Element& it, Size) -> NodePtr { return ResourceCount::create(1, {.skin = it.skin}); },
     showText<ResourceCount>},
    {"TimeShow", newTimeShow, showNumber<TimeShow>},
    {"StarShow", [](const Element& it, Size) -> NodePtr { return StarShow::create(1, it.skin); },
     showNumber<StarShow>},
    {"NumberStepper", [](const Element& it, Size) -> NodePtr { return newStepper(it.skin); }},
    {"CustomTableView", newList},
};

const Kind& kindOf(const Element& element) {
  const auto* kind = std::ranges::find(kKinds, element.kind, &Kind::name);
  if (kind != std::end(kKinds)) return *kind;
  throw zarn::Error(element.name + " is of an unknown kind: " + element.kind);
}

}  // namespace

std::shared_ptr<Node> newElement(const Element& element, Size size) {
  auto node = kindOf(element).make(element, size);
  node->setName(element.name);
  node->setVisible(!element.hidden);
  // A text with a box is aligned inside it by its style, so moving the anchor as well would shift
  // the whole box.
  const bool hasBox = element.kind == "Label" && element.digits.empty() && size.width > 0;
  if (element.align && !hasBox)
    node->setAnchor({*element.align, node->getAnchor().y});  // it grows from there
  // Multiplies instead of setting, because newSprite() has already scaled the picture to its size:
  // 2 from there and 0.5 from the element give 1.
  node->setScale(node->getScaleX() * element.scale.x, node->getScaleY() * element.scale.y);
  return node;
}

void showSample(Node& node, const Element& element) {
  // Having no sample is fine for every kind; having one that can't be shown is an error in the
  // layout.
  if (element.sample.empty()) return;
  const auto show = kindOf(element).show;
  if (!show) throw zarn::Error(element.name + " can't show a sample");
  show(node, element.sample);
}

Rect boxOf(const Node& node) {
  const Rect own = node.getBoundingBox();
  const auto& children = node.getChildren();
  // A node without a width, such as a mere holder of others, is measured by its children instead.
  if (own.width > 0 || children.empty()) return own;
  // Starts with a child, since an empty box would draw the origin into the result.
  Rect all = children.front()->getBoundingBox();
  for (const auto& child : children) all = enclosing(all, child->getBoundingBox());
  const float across = node.getScaleX(), up = node.getScaleY();
  // Takes the children's box into the coordinates of the node's parent. For a node at x = 100 with
  // scale 2, children from 10 to 40 give 100 + 20 = 120 and a width of 60.
  return {own.x + all.x * across, own.y + all.y * up, all.width * across, all.height * up};
}
