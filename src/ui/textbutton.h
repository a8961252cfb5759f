#pragma once

#include <optional>
#include <vector>

#include "config/resources.h"
#include "engine/label.h"
#include "ui/buttonrow.h"
#include "ui/resourcecount.h"

struct TextButtonOptions {
  std::string text;
  WidgetSkin skin;
  float width = 0, height = 0;     // those of the normal picture if 0
  std::optional<float> fontSize;   // 20
  std::optional<Color> fontColor;  // white
  Button::Listener callback;       // silent; AddListener() takes its place
  int tag = 0;
};

// A button with a text, and if it costs something with the price, which is red when the player can't pay it.
//
//   auto buy = pane->get<TextButton>("anniu02");
//   buy->AddRes(price, SPEND_SILVER);
class TextButton : public Button {
 public:
  static std::shared_ptr<TextButton> create(const TextButtonOptions& options = {}) {
    return std::make_shared<TextButton>(options);
  }

  explicit TextButton(const TextButtonOptions& options);

  void setString(const std::string& text) { text_->setString(text); }
  void SetText(const std::string& text) { setString(text); }
  // What a tap does, and in which currency it is paid. When the last tap has changed that, the button rests.
  void SetAction(const std::string& text, std::optional<Spend> paidIn = {});
  void SetTextPosition(std::optional<float> x, std::optional<float> y);
  void SetFontSize(float size);
  void SetFontColor(Color color) { text_->setColor(color); }
  void SetSize(float width, float height) override;
  void AddChild(const std::shared_ptr<Node>& node) { content_->addChild(node); }  // above the pictures

  void AddRes(int cost = 0, Spend kind = SPEND_GOLD);         // without effect for what is no currency
  void SetRes(int cost = 0, std::optional<Spend> kind = {});  // in the counter that it has, if that fits
  void DelRes();
  void SetRed(bool red);
  const std::shared_ptr<ResourceCount>& GetResCount() const { return price_; }  // null without a price

 private:
  void place();

  std::shared_ptr<Node> content_ = Node::create();
  std::shared_ptr<Label> text_;
  std::optional<Spend> paidIn_;  // as SetAction() was told
  std::shared_ptr<ResourceCount> price_;
  Spend kind_ = SPEND_GOLD;
};

// Buttons side by side. What one leaves out it has from the first.
std::shared_ptr<ButtonRow> textButtonRow(std::vector<TextButtonOptions> buttons, float gap = 10,
                                         bool vertical = false);
