#pragma once

#include <functional>
#include <vector>

#include "config/resources.h"
#include "engine/label.h"
#include "engine/layer.h"
#include "engine/menu.h"
#include "ui/smartlayer.h"
#include "ui/widgetskin.h"
#include "zarn/say.h"

enum FrameBits { BIT_FRAME_TITLE = 1, BIT_FRAME_CLOSE = 2 };

inline constexpr Color COLOR_OPACTITY_DARK{0, 0, 0, 150};  // over all that lies behind a window

struct LiteFrameOptions {
  float width = 0, height = 0;      // the screen's if 0; from 800 and from 480 on the window fills the screen
  std::string title = say("标题");  // not shown yet
  WidgetSkin skin;
  int flags = BIT_FRAME_TITLE | BIT_FRAME_CLOSE;
  bool tall = false;  // the content is as high as the screen even where it shrinks
};

// The window of nearly every screen, usually as the base of its class (BaseWindow). From the start it dims
// what lies behind and keeps touches from it.
//
//   auto frame = LiteFrame::create({.width = 800, .height = 480, .skin = "default02"});
//   frame->SetTitleText(say("背包"));
//   frame->AddListenerCLose([this] { save(); });
//   align(*frame);
//   director->getRunningScene()->addChild(frame, ZORDER_MANOR);
class LiteFrame : public Layer {
 public:
  static std::shared_ptr<LiteFrame> create(const LiteFrameOptions& options = {}) {
    return std::make_shared<LiteFrame>(options);
  }

  explicit LiteFrame(const LiteFrameOptions& options);

  // Children lie either in the content layer, which keeps the size that was asked for, unless it is tall, and
  // stands in the middle of the window, or, through the layout, in the window itself, where they move apart
  // on wide screens.
  const std::shared_ptr<Layer> containLayer;
  SmartLayer layout{*this};

  void SetTitleText(const std::string& text);
  void SetTitleVis(bool visible) { title_->setVisible(visible); }
  void SetTitleColor(Color color) { title_->setColor(color); }

  void ToClose();     // as its button does: with a sound and a call of the listener
  void CloseFrame();  // silently
  void AddListenerCLose(std::function<void()> listener) { onClose_ = std::move(listener); }
  void AddCommonClose(std::function<void()> listener) { onCommonClose_ = std::move(listener); }

  void SetClose(bool withButton);  // false: without it, and a tap anywhere closes the window
  void SetCloseSwitech(bool on) { closesByTap_ = on; }  // whether such a tap counts at the moment
  void SetCloseVisible(bool visible);
  const std::shared_ptr<MenuItem>& GetCloseBtn() const { return close_; }  // null without a button

  void SetSize(float width, float height);  // the title and the content stay where they are
  void SetBgScale();                        // scales the background with the screen's width
  void setLayerScale();                     // the whole window, if narrower

  // What the player has, along the lower edge. All five have their place; `kinds` get their own pictures.
  void AddResource(const std::vector<Spend>& kinds = {SPEND_GOLD, SPEND_SILVER, SPEND_JEWEL, SPEND_ELMENT,
                                                      SPEND_MILTARY});
  void RefleshResource();
  void ShowResource() { setResourceVisible(true); }
  void HideResource() { setResourceVisible(false); }

  void AddMsgButton(std::function<void()> listener);  // explains the window, at its upper left corner

 private:
  void placeCloseButton(float outward);
  void close(bool byButton);
  void setResourceVisible(bool visible);

  std::shared_ptr<Node> background_;
  std::shared_ptr<Label> title_;
  std::shared_ptr<MenuItem> close_;
  std::shared_ptr<Node> resources_;
  std::function<void()> onClose_, onCommonClose_;
  bool needsNoButton_ = false, closesByTap_ = true;
};
