/*
 * Puts the making of widgets, the placing of nodes and a few changes to them behind one class on
 * top of UIManager. Each body here is a single statement that hands its arguments on, so checks,
 * ownership and behaviour are settled in the function it calls, and a change to them belongs
 * there. What this layer decides itself is the default arguments; through `auto` it takes over
 * whatever type the called function returns. The class adds no fields: what it touches is the
 * shared `layouts` and the nodes passed in.
 */
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/spare/listview.h"
#include "proxy/uimanager.h"
#include "ui/adaptcontainer.h"
#include "ui/controls.h"
#include "ui/countdown.h"
#include "ui/frame.h"
#include "ui/mumloading.h"
#include "ui/spare/flowtext.h"
#include "ui/spare/labelatlas.h"
#include "ui/spare/strokelabel.h"
#include "ui/spare/switch.h"
#include "ui/spare/textline.h"
#include "ui/spare/tile.h"
#include "ui/starshow.h"
#include "ui/touchrect.h"

// The UI manager with all its operations. Those of this class no screen calls: each widget and each placement
// has a function of its own, which these pass their arguments on to.
//
//   const auto line = UICatalogue().ChangeToColorFont(*label);
class UICatalogue : public UIManager {
 public:
  void DropAllLoadView() { layouts->drop(); }  // their files are read again

  // Windows and messages.
  auto CreateLiteFrame(const LiteFrameOptions& options = {}) { return LiteFrame::create(options); }
  auto CreateFrame(const FrameOptions& options = {}) { return BorderedFrame::create(options); }
  auto CreateDialog(const DialogOptions& options = {}) { return Dialog::create(options); }
  auto CreatMumLoading() { return Mumloading::create(); }

  // Lists.
  auto CreateCustomTableView(Size view, Size cell) { return CustomTableView::create(view, cell); }
  auto CreateTableView(Size view, Size cell) { return TableView::create(view, cell); }
  auto CreateListview(Size view) { return ListView::create(view); }

  // Containers.
  auto CreateAdaptContainer(Adapter place, Size size = {1, 1}, bool add = true) {
    // With `add` left true the container is already a child of the running scene, so the caller
    // must not add it to a parent again; with false the caller has to put it into the tree.
    return AdaptContainer::create(place, size, add);
  }
  auto CreateSmartLayout(Node& parent) { return SmartLayer(parent); }
  auto CreateTouchRect(const TouchRectOptions& options = {}) { return TouchRect::create(options); }
  auto CreateTile(Size size, Size item, int count, float gap = 0) {
    return Tile::create(size, item, count, gap);
  }

  // Buttons: an item that a row will hold, or a row of them.
  auto CreateButtonItem(const ButtonOptions& options = {}) { return Button::create(options); }
  auto CreateButtonDItem(const ButtonOptions& options = {}) { return ButtonD::create(options); }
  auto CreatePushButtonItem(const ButtonOptions& options = {}) { return PushButton::create(options); }
  auto CreateToggleButtonItem(const ButtonOptions& options = {}) { return ToggleButton::create(options); }
  auto CreateTextButtonItem(const TextButtonOptions& options = {}) { return TextButton::create(options); }
  // The template argument picks the class of the row's buttons. The options describe the whole
  // row, where the item functions above take those of one button.
  auto CreateButton(const ButtonRowOptions& options = {}) { return buttonRow<Button>(options); }
  auto CreateButtonD(const ButtonRowOptions& options = {}) { return buttonRow<ButtonD>(options); }
  auto CreatePushButton(const ButtonRowOptions& options = {}) { return buttonRow<PushButton>(options); }
  auto CreateToggleButton(const ButtonRowOptions& options = {}) { return buttonRow<ToggleButton>(options); }
  auto CreateTextButton(const std::vector<TextButtonOptions>& buttons, float gap = 10,
                        bool vertical = false) {
    // Text buttons come as a list with options for each button, and so have a row function apart
    // from buttonRow.
    return textButtonRow(buttons, gap, vertical);
  }
  auto CreateMenu() { return ButtonRow::create(); }
  auto CreateMyMenu() { return TabGroup(); }

  // Controls.
  auto CreateRadioButton() { return RadioMenu::create(); }
  auto CreateSwitch(const WidgetSkin& skin = {}) { return Switch::create(skin); }
  auto CreateStepper(const WidgetSkin& skin = {}) { return newStepper(skin); }
  auto CreateEditbox(Size size = {}, const WidgetSkin& skin = {}) { return newEditbox(size, skin); }

  // Bars and counters.
  auto CreateLoadingbar(const LoadingBarOptions& options = {}) { return LoadingBar::create(options); }
  auto CreateFillingBar(const WidgetSkin& skin = {}, Point anchor = {0, 0.5F}) {
    // The default anchor {0, 0.5} is the middle of the left edge, so a bar placed at x 100 begins
    // there and reaches to the right.
    return FillingBar::create(skin, anchor);
  }
  auto CreateResourceCount(const zarn::Arg& value = 0, const ResourceCountOptions& options = {}) {
    return ResourceCount::create(value, options);
  }
  auto CreateTimeShow(int seconds = 0, const WidgetSkin& skin = {}, const std::string& font = "main_res1") {
    return TimeShow::create(seconds, skin, font);
  }
  auto CreateStarShow(int count = 1, const WidgetSkin& skin = {}) { return StarShow::create(count, skin); }

  // Texts and pictures. An outlined text is one whose style has an edge.
  auto CreateLabel(const std::string& text = "", const TextStyle& style = {}) {
    return Widget<Label>::create(text, style);
  }
  // The type is written `::Align` because inside this class plain `Align` means the method further
  // down; without the colons this would not compile.
  auto CreateLabelBMFont(const std::string& text, const std::string& file, ::Align align = ::Align::left,
                         float width = 0) {
    return labelBMFont(text, file, align, width);
  }
  auto CreateLabelAtlas(const std::string& text, const std::string& file, Size character, char first = '0') {
    return LabelAtlas::create(text, file, character, first);
  }
  auto CreateStrokeLabel(const StrokeLabelOptions& options = {}) { return StrokeLabel::create(options); }
  auto CreateJointText(const TextStyle& style, const std::vector<TextPart>& parts = {}) {
    return TextLine::create(style, parts);
  }
  auto CreateJointTextMultiLine(float width, const TextStyle& style,
                                const std::vector<TextPart>& parts = {}) {
    return FlowText::create(width, style, parts);
  }
  auto CreateSkillSprite(const std::string& frame, bool rim = false) {
    return SkillSprite::create(frame, rim);
  }

  // Places of the design screen, on the screen that the player has.
  void Align(Node& node, UiAlignment mode = UI_ALIGNMENT_CENTER) { align(node, mode); }
  // Only the share across counts, so UI_ALIGNMENT_TOPMID and UI_ALIGNMENT_DOWNMID act like the
  // centre here; the node's y stays.
  void SetHorizontalAlign(Node& node, UiAlignment mode = UI_ALIGNMENT_CENTER) { alignAcross(node, mode); }
  void SetVerticalAlign(Node& node, UiAlignment mode = UI_ALIGNMENT_CENTER) { alignUpright(node, mode); }
  // Stretches x alone: on a screen 1200 wide with a design width of 960, (480, 50) becomes (600,
  // 50).
  Point GetRelativePosition(float x, float y) { return fromDesign(x, y); }
  // The place on the screen is set as a position within the parent, so this fits nodes whose
  // parent starts at the screen's origin and is not scaled.
  void SetRelativePostion(Node& node, float x, float y) { node.setPosition(fromDesign(x, y)); }
  // The default is worked out at each call that leaves `scale` out, not once for the program. One
  // factor goes to both axes, which keeps a node's proportions if its two scales were equal.
  void SetRelativeScale(Node& node, float scale = display::fix_x_scale()) { node.setScale(scale); }
  void SetRelativeScaleX(Node& node, float scale = display::fix_x_scale()) {
    // Reads the other axis back and sets it again, so the calls for x and for y can follow each
    // other in either order.
    node.setScale(scale, node.getScaleY());
  }
  void SetRelativeScaleY(Node& node, float scale = display::fix_y_scale()) {
    node.setScale(node.getScaleX(), scale);
  }

  // Puts in the place of a label a line of the same text, whose parts can have colours of their own.
  std::shared_ptr<JointText> ChangeToColorFont(Label& label);

  void SetGray(Node& node, bool gray = true) { node.setGray(gray); }

  void CountDownText(Label& label, int seconds, const std::string& format = "%s",
                     std::function<void()> end = nullptr) {
    // `end` came by value and is moved on, which spares a second copy.
    countDownText(label, seconds, format, std::move(end));
  }

  void ChangeRoleDisplay(Figure& character, int hero, int level);  // its own dress-up, from level 1 on
};
