/*
 * Builds display pieces out of sprites and labels at computed or fixed points. The warning arrows
 * are made once and then only shown or hidden, the star panel puts a second label where its
 * inherited clock stands, and the loot column is laid out once from its list.
 */
#include "modules/zhandou/spare/hud.h"

#include <algorithm>

#include "proxy/uimanager.h"

namespace {

constexpr Size kPanel{166, 82};
constexpr Point kClock{35, 15};
constexpr float kArrowInset = 44, kLootPitch = 44;

// Directions are unit steps with y upwards. The unturned arrow serves for right, so down is a turn
// by 90.
constexpr struct {
  const char* name;
  Point way;
  float rotation;
} kWarnings[] = {{"right", {1, 0}, 0}, {"down", {0, -1}, 90}, {"left", {-1, 0}, 180}, {"up", {0, 1}, 270}};

template <class T>
std::shared_ptr<T> put(Node& parent, std::shared_ptr<T> node, Point place, float scale = 1) {
  node->setPosition(place);
  node->setScale(scale);
  parent.addChild(node);
  return node;
}

}  // namespace

MonsterWarning::MonsterWarning() {
  const Point half = display::center();
  for (const auto& [name, way, rotation] : kWarnings) {
    // On a screen of 960 by 640 the right arrow stands at x = 480 + (480 - 44) = 916 and y = 320.
    const Point place = half + Point{way.x * (half.x - kArrowInset), way.y * (half.y - kArrowInset)};
    const auto arrow = put(*this, Sprite::create("ui_novice_jiantou.png"), place, 0.6F);
    arrow->setName(name);
    arrow->setRotation(rotation);
    arrow->setVisible(false);
    arrow->runAction(action::forever(action::sequence({action::fadeTo(0.4, 80), action::fadeTo(0.4, 255)})));
  }
}

void MonsterWarning::UpdateMonsterWarning(Point hero, const std::vector<Point>& monsters) {
  for (const auto& warning : kWarnings) {
    get<Node>(warning.name)->setVisible(std::ranges::any_of(monsters, [&](Point monster) {
      const Point apart = monster - hero;
      // The zero in a direction cancels the other axis, and the sign picks the side. On a screen
      // 960 wide, a monster 1000 to the left gives -1000 * -1 = 1000 and lights the left arrow.
      return apart.x * warning.way.x > display::width() || apart.y * warning.way.y > display::height();
    }));
  }
}

TimePanel::TimePanel(int seconds)
    : Layer(kPanel), time_(TimeShow::create(seconds, "timer3", ui_label_pnumber2)) {
  setAnchorCounts(true);
  put(*this, time_, kClock)->setAnchor({0, 0.5F});
}

void TimePanel::SetTime(int seconds) { time_->SetNum(seconds); }

StarPanel::StarPanel(int seconds) : TimePanel(seconds), red_(ui_label_pnumber("")) {
  put(*this, Sprite::create("ui_plunder_star_bg.png"), {83, 70});
  put(*this, Sprite::create("ui_plunder_time_small.png"), {16, 15});
  put(*this, red_, kClock)->setAnchor({0, 0.5F});
  // In the order of Star, which indexes this array.
  stars_ = {put(*this, Sprite::create("ui_plunder_star.png"), {35, 57}, 0.66F),
            put(*this, Sprite::create("ui_plunder_star.png"), {83, 52}, 0.9F),
            put(*this, Sprite::create("ui_plunder_star.png"), {130, 57}, 0.7F)};
  for (const auto& star : stars_) star->setVisible(false);
}

void StarPanel::SetRedTime(int seconds) {
  // Later calls of SetTime reach only the hidden clock. In the red label 3725 seconds read
  // 01:02:05.
  time_->setVisible(false);
  red_->setString(zarn::format("%02d:%02d:%02d", seconds / 3600, seconds % 3600 / 60, seconds % 60));
}

LootColumn::LootColumn(const std::vector<Loot>& loot) {
  const TextStyle style{.size = 16, .edge = Edge::outline};
  addChild(Label::create(say("可获得的战利品"), style));
  float y = 0;
  for (const auto& [icon, count] : loot) {
    y -= kLootPitch;
    put(*this, Sprite::create(icon), {-30, y}, 0.5F);
    put(*this, Label::create(std::to_string(count), style), {0, y})->setAnchor({0, 0.5F});
  }
}
