#pragma once

#include <functional>

#include "engine/label.h"
#include "engine/layer.h"
#include "ui/widgetskin.h"
#include "zarn/say.h"

struct FrameOptions {
  float width = 0, height = 0;  // the screen's if 0, and for 800 and 480
  std::string title = say("标题");
  WidgetSkin skin;
};

// The older window: a panel within borders, under a title bar.
class BorderedFrame : public Layer {
 public:
  static std::shared_ptr<BorderedFrame> create(const FrameOptions& options = {}) {
    return std::make_shared<BorderedFrame>(options);
  }

  explicit BorderedFrame(const FrameOptions& options);

  void SetTitle(const std::string& text) { title_->setString(text); }
  void SetCloseFunc(std::function<void()> close) { close_ = std::move(close); }  // it has to remove the frame
  void SetInsiVis(bool visible) { inside_->setVisible(visible); }

 private:
  std::shared_ptr<Label> title_;
  std::shared_ptr<Node> inside_;
  std::function<void()> close_;
};
