/*
 * Builds a framed window: it settles the size, on which the places of the panels depend, then adds
 * the panels, the borders with the title and the close button.
 */
#include "ui/frame.h"

#include "engine/nineslice.h"
#include "engine/touch.h"
#include "enginewrap/display.h"
#include "ui/windowparts.h"

static std::shared_ptr<Sprite> panel(const std::string& frame, Size size, Point place) {
  auto panel = NineSlice::create(frame, size, {20, 20, 10, 10});
  panel->setPosition(place);
  return panel;
}

BorderedFrame::BorderedFrame(const FrameOptions& options) {
  // With a design width of 800, a wanted 0 or 800 gives the display's width, while 600 stays 600.
  const auto fit = [](float wanted, float design, float seen) {
    return wanted == 0 || wanted == design ? seen : wanted;
  };
  const float width = fit(options.width, display::CONFIG_SCREEN_WIDTH, display::width());
  const float height = fit(options.height, display::CONFIG_SCREEN_HEIGHT, display::height());
  setContentSize({width, height});
  addChild(PriorityLayer::create(), -1);

  const data::Skin skin = options.skin.over("frame");
  addChild(panel(skin.frame_bg, {width, height}, {width / 2, height / 2}));
  inside_ = panel(skin.frame_inside, {width - 34, height - 20}, {width / 2 + 1, height / 2});
  addChild(inside_);
  title_ = addBorders(*this, skin, options.title);
  addCloseButton(*this, skin.frame_close_up, skin.frame_close_down, [this] {
    // A copy, because the listener may destroy the frame, and close_ with it, while it still runs.
    if (const auto close = close_) return close();
    closeWindow(*this);
  });
}
