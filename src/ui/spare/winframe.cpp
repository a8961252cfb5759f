/*
 * Builds both kinds of window on a common base: a layer with a touch blocker at the back, a
 * background of the window's size and, if wanted, a close button. The titled kind also gets
 * borders and a title before its button. The tags given to background, menu and button are those
 * that the header promises to callers.
 */
#include "ui/spare/winframe.h"

#include "engine/nineslice.h"
#include "enginewrap/display.h"
#include "ui/windowparts.h"

// The wall keeps touches from what lies behind.
static std::shared_ptr<Layer> newWindow(Size size, const Rect& wall, int wallType,
                                        const std::string& background, int tag) {
  auto window = Layer::create(size);
  const auto blocker = PriorityLayer::create();
  blocker->setTouchRect(wall);
  blocker->setRectType(wallType);
  window->addChild(blocker, -1);
  const auto ground = NineSlice::create(background, size);
  ground->setAnchor({0, 0});
  window->addChild(ground, 0, tag);
  return window;
}

// On a screen 960 wide, a window of 400 gets the strip from x = 560 to 960.
static Rect rightEdge(Size size) { return {display::width() - size.width, 0, size.width, size.height}; }

// `close` is copied into the listener and may be empty, in which case a tap calls nothing. The
// menu to be tagged is the button's parent, so the button must already hang in it.
static void addButton(Node& window, const std::string& up, const std::string& down,
                      const std::function<void()>& close, int menuTag) {
  const auto button = addCloseButton(window, up, down, [close] {
    if (close) close();
  });
  button->setTag(101);
  button->getParent()->setTag(menuTag);
}

std::shared_ptr<Layer> newSideWindow(const SideWindowOptions& options) {
  const Size size{options.width, options.height};
  auto window = newWindow(size, rightEdge(size), 0, "ui_general_bg2.jpg", 102);
  if (options.closeButton)
    addButton(*window, "ui_close_small1.png", "ui_close_small2.png", options.func, 100);
  return window;
}

std::shared_ptr<Layer> newTitledWindow(const TitledWindowOptions& options) {
  const Size size{options.width > 0 ? options.width : display::width(),
                  options.height > 0 ? options.height : display::height()};
  // A rectangle equal to the default counts as not given. When the width and height are left at 0
  // too, the strip along the right edge is the whole screen.
  const Rect wall = options.touches == Rect{} ? rightEdge(size) : options.touches;
  auto window = newWindow(size, wall, options.touchType, "ui_bg.png", 1);
  addBorders(*window,
             {.frame_line = "ui_bg_line.png",
              .frame_left_side = "ui_bg_decoration.png",
              .frame_right_side = "ui_close_bg.png",
              .frame_title_bg = options.titleimg,
              .frame_title_bg_in = "ui_title04.png"},
             options.title);
  if (options.closeButton) addButton(*window, "ui_close_1.png", "ui_close_2.png", options.func, 2);
  return window;
}
