/*
 * Lays out cards in rows of six under a strip for each quality. Each group goes through all the
 * cards and picks those that match, so the input need not be sorted. y falls from 0 as strips and
 * rows are added, and its final value gives the height of the page.
 */
#include "modules/gongyong/shared/qualitypage.h"

#include "engine/label.h"
#include "engine/sprite.h"
#include "zarn/say.h"

namespace {

constexpr int kPerRow = 6;
constexpr float kStripHeight = 40;

constexpr struct Group {
  int quality;
  const char *strip, *title;
} kGroups[] = {{4, "ui_color_bg.png", "金色品质"},
               {3, "ui_color_bg2.png", "紫色品质"},
               {2, "ui_color_bg3.png", "蓝色品质"},
               {1, "ui_color_bg4.png", "绿色品质"}};

std::shared_ptr<Sprite> newStrip(const Group& group) {
  auto strip = Sprite::create(group.strip);
  const auto title = Label::create(say(group.title), {.size = 18, .edge = Edge::outline});
  title->setPosition(strip->getContentSize().width / 2, strip->getContentSize().height / 2);
  strip->addChild(title);
  return strip;
}

}  // namespace

void showByQuality(ScrollView& list, Size size, const std::vector<QualityCard>& cards) {
  const auto page = Menu::create();  // filled from its origin downwards
  const float width = list.getContentSize().width, margin = (width - kPerRow * size.width) / 2;
  float y = 0;
  for (const Group& group : kGroups) {
    int placed = 0;
    for (const auto& [quality, button] : cards) {
      // A card with a quality outside 1 to 4 matches no group and is not shown.
      if (quality != group.quality) continue;
      if (placed == 0) {
        const auto strip = newStrip(group);
        strip->setPosition(width / 2, y - kStripHeight / 2);
        page->addChild(strip);
        y -= kStripHeight;
      }
      const int column = placed++ % kPerRow;
      // Cards 0, 6, 12 and so on start a row. With a height of 100, the first row under the top
      // strip lies at -140 and the second at -240.
      if (column == 0) y -= size.height;
      button->setAnchor({0, 0});
      button->setPosition(margin + static_cast<float>(column) * size.width, y);
      page->addChild(button);
    }
  }
  // Lifts the page so that its lowest row lies at 0: a final y of -240 moves it up by 240.
  page->setPosition(0, -y);
  list.getContent()->addChild(page);
  list.setScrollSize({width, -y});
  list.scrollToStart();
}
