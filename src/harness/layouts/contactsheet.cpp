#include "harness/layouts/contactsheet.h"

#include "config/color.h"
#include "engine/director.h"
#include "engine/label.h"
#include "engine/screen.h"
#include "harness/layouts/files.h"
#include "ui/layouts.h"

namespace {

constexpr float kScale = 0.45F;  // two windows side by side
constexpr float kCaption = 22, kGap = 14;

// Panes in lines, as on a page of text.
class Sheet {
 public:
  explicit Sheet(std::filesystem::path folder) : folder_(std::move(folder)) {}
  ~Sheet() { save(); }

  void add(const LayoutName& layout) {
    if (layout.directory != directory_) {
      save();
      directory_ = layout.directory;
      page_ = 0;
    }
    const auto pane = layouts->preview(layout.directory, layout.name);
    const Size size = pane->getContentSize();
    const Size whole{director->getSize().width / kScale, director->getSize().height / kScale};
    const auto caption = Label::create(layout.name, {.size = 18, .color = config_color_grey1});
    const float width = std::max(size.width, caption->getContentSize().width);
    if (pen_.x > 0 && pen_.x + width > whole.width) pen_ = {0, pen_.y + line_ + kGap}, line_ = 0;
    if (pen_.y > 0 && pen_.y + size.height + kCaption > whole.height) save();
    if (!page_root_) {
      page_root_ = Node::create();
      page_root_->setScale(kScale);
    }
    const Point corner{pen_.x, whole.height - pen_.y - kCaption};
    caption->setAnchor({0, 0});
    caption->setPosition(corner);
    page_root_->addChild(caption);
    const auto window = Layer::create(size);  // keeps what a frame darkens around it off the others
    window->setClipping(true);
    window->setPosition(corner - Point{0, size.height});
    window->addChild(pane);
    page_root_->addChild(window);
    pen_.x += width + kGap;
    line_ = std::max(line_, size.height + kCaption);
  }

 private:
  void save() {
    pen_ = {};
    line_ = 0;
    if (!page_root_) return;
    const auto scene = Scene::create();
    scene->addChild(ColorLayer::create({58, 50, 70, 255}, director->getSize()));
    scene->addChild(std::exchange(page_root_, nullptr));
    director->replaceScene(scene);
    director->step();
    const std::string name = "layouts-" + directory_ + "-" + std::to_string(++page_) + ".png";
    screen->picture().save((folder_ / name).string());
  }

  std::filesystem::path folder_;
  std::string directory_;
  int page_ = 0;
  std::shared_ptr<Node> page_root_;
  Point pen_;  // from the upper left corner
  float line_ = 0;
};

}  // namespace

void saveContactSheets(const std::filesystem::path& folder) {
  std::filesystem::create_directories(folder);
  Sheet sheet(folder);
  for (const LayoutName& layout : layoutFiles()) sheet.add(layout);
}
