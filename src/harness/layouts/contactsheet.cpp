/*
 * Draws previews of the layouts onto pages and saves each page as a picture. The layouts are
 * grouped by directory and by size, and each group fills a Page in lines from the upper left
 * corner. When add() refuses a pane, the page is saved and a fresh one takes that pane. Saving
 * replaces the scene that the director is showing.
 */
#include "harness/layouts/contactsheet.h"

#include <algorithm>
#include <map>

#include "config/color.h"
#include "engine/director.h"
#include "engine/label.h"
#include "engine/screen.h"
#include "harness/layouts/files.h"
#include "ui/elements.h"
#include "ui/layouts.h"
#include "ui/liteframe.h"

namespace {

constexpr float kCaption = 22, kGap = 14;

// With what reaches out of it. A window darkens everything around it, which is cut off.
Rect extentOf(const Pane& pane) {
  Rect all{0, 0, pane.getContentSize().width, pane.getContentSize().height};
  if (dynamic_cast<const LiteFrame*>(&pane)) return all;
  for (const auto& child : pane.getChildren()) all = enclosing(all, boxOf(*child));
  return all;
}

// Panes in lines, as words stand on a page.
class Page {
 public:
  // The page is measured in the panes' own units: at a scale of 0.45, a screen 854 wide holds
  // almost 1898 of them.
  explicit Page(float scale) : whole_{director->getSize().width / scale, director->getSize().height / scale} {
    panes_->setScale(scale);
  }

  // False when there is no room left.
  bool add(const std::shared_ptr<Pane>& pane) {
    const auto caption = Label::create(pane->getName(), {.size = 16, .color = config_color_grey1});
    const Rect extent = extentOf(*pane);
    const Size size = extent.size();
    const float width = std::max(size.width, caption->getContentSize().width);
    // The first pane of a line stays there even if it is too wide, as a new line would give it no
    // more room.
    if (pen_.x > kGap && pen_.x + width > whole_.width) {
      pen_ = {kGap, pen_.y + line_ + kGap};
      line_ = 0;
    }
    // On the first line nothing is refused, so a fresh page takes a pane of any height, and
    // saveContactSheets() relies on that. After a refusal the pen may already stand on a new line.
    if (pen_.y > 0 && pen_.y + kCaption + size.height > whole_.height) return false;

    // The pen counts down from the top, the scene up from the bottom. A pane that is too wide
    // moves left into the margin: 940 on a page of 948 starts at 8 instead of 14.
    const Point corner{std::min(pen_.x, whole_.width - width), whole_.height - pen_.y - kCaption};
    caption->setAnchor({0, 0});
    caption->setPosition(corner);
    panes_->addChild(caption);
    const auto frame = Layer::create(size);
    frame->setPosition(corner - Point{0, size.height});
    frame->setClipping(true);
    // Brings parts that reach out to the left or below into the frame: if the extent starts at
    // -10, the pane is set at 10.
    pane->setPosition(-extent.x, -extent.y);
    frame->addChild(pane);
    panes_->addChild(frame);
    pen_.x += width + kGap;
    line_ = std::max(line_, kCaption + size.height);
    return true;
  }

  void save(const std::filesystem::path& file) const {
    const auto scene = Scene::create();
    scene->addChild(ColorLayer::create({58, 50, 70, 255}, director->getSize()));
    scene->addChild(panes_);
    director->replaceScene(scene);
    // The new scene has to be drawn by a step before the screen's picture is taken.
    director->step();
    screen->picture().save(file.string());
  }

 private:
  const Size whole_;
  const std::shared_ptr<Node> panes_ = Node::create();
  Point pen_{kGap, 0};  // from the upper left corner
  float line_ = 0;      // the height of the present one
};

}  // namespace

void saveContactSheets(const std::filesystem::path& folder) {
  std::filesystem::create_directories(folder);
  // Windows are drawn at half the size of smaller panes, on pages of their own.
  std::map<std::pair<std::string, bool>, std::vector<std::string>> groups;
  for (const auto& [directory, name] : layoutFiles()) {
    const Layout& layout = layouts->get(directory, name);
    groups[{directory, layout.window || layout.size.width > 600}].push_back(name);
  }
  std::map<std::string, int> pages;
  for (const auto& [group, names] : groups) {
    const std::string& directory = group.first;
    const float scale = group.second ? 0.45F : 0.9F;
    // The count belongs to the directory, not the group. The map puts false before true, so the
    // smaller panes get the first numbers and the windows carry on from there.
    const auto nextFile = [&] {
      return folder / ("layouts-" + directory + "-" + std::to_string(++pages[directory]) + ".png");
    };
    auto page = std::make_unique<Page>(scale);
    for (const auto& name : names) {
      const auto pane = layouts->preview(directory, name);
      if (page->add(pane)) continue;
      page->save(nextFile());
      page = std::make_unique<Page>(scale);
      page->add(pane);
    }
    // A group has at least one name, so the last page is never empty.
    page->save(nextFile());
  }
}
