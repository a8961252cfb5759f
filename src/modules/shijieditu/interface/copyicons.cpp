/*
 * Builds the world map's icons in two views, normal and elite, of which one is visible at a time.
 * Each copy gets an icon, its stars or a cooldown badge, and the dots of the route that leads to
 * it. The order lists are filled along with the icons and later decide which copy a tap belongs
 * to. Cooldown badges and their glow belong to reward copies, which lie in the elite view.
 */
#include "modules/shijieditu/interface/copyicons.h"

#include "modules/fuben/fuben_m.h"
#include "modules/shijieditu/shijieditu_m.h"
#include "proxy/uimanager.h"
#include "util/timetext.h"

namespace {

// Drawing order from below: route dots, then icons, then badges.
enum Depth { kDots, kIcons, kBadges };

constexpr float kTapReach = 1.5F;
constexpr int kStars = 3;
constexpr double kGlowSeconds = 5, kBeatSeconds = 0.6, kPressSeconds = 0.1;
constexpr float kBeat = 1.15F, kPressedScale = 0.8F;

void addStars(Sprite& icon, int won) {
  const auto row = Sprite::create("worldmap_star_bg.png");
  row->setName("stars");
  row->setPosition(icon.getContentSize().width / 2, 0);
  const Size size = row->getContentSize();
  for (int i = 0; i < kStars; ++i) {
    const auto star = Sprite::create(i < won ? "worldmap_star.png" : "worldmap_star2.png");
    // i - 1 gives -1, 0 and 1, so the middle star sits in the centre. This holds for three stars
    // only.
    star->setPosition(size.width / 2 + static_cast<float>(i - 1) * star->getContentSize().width,
                      size.height / 2);
    row->addChild(star);
  }
  icon.addChild(row);
}

// A remaining time of 1 already counts as over.
bool isCooling() { return copyModel->GetRewardCDTime() > 1; }

}  // namespace

CopyIcons::CopyIcons(int lastNormal) {
  addChild(normal_);
  addChild(elite_);
  // Counts down, so that taps try the highest copy first. The copy number is also the drawing
  // order within the icons, so the icon that lies on top wins where two overlap.
  for (int copy = lastNormal; copy >= kFirstCopy; --copy) {
    addCopy(*normal_, copy, copy - 1);
    normalOrder_.push_back(copy);
  }
  for (int chapter = 1; chapter <= WorldmapModel::GetMapPages(); ++chapter) {
    using namespace data;
    // The last copy added in this chapter. A closed copy is skipped before the exchange and leaves
    // it unchanged: if the second elite copy is closed and the third open, the third gets the
    // route that starts at the first.
    int cameFrom = 0;
    for (const int copy :
         {copyId(kEliteCopy, chapter, 1), copyId(kEliteCopy, chapter, 2), copyId(kEliteCopy, chapter, 3),
          copyId(kDevilCopy, chapter), copyId(kRewardCopy, chapter)}) {
      if (!copyModel->IsCopyOpen(CopyModel::GetCopyPreId(copy))) continue;
      addCopy(*elite_, copy, std::exchange(cameFrom, copy));
      eliteOrder_.push_back(copy);
    }
  }
}

void CopyIcons::addCopy(Node& view, int copy, int cameFrom) {
  const auto icon = Sprite::create(WorldmapModel::GetMapIcon(copy));
  icon->setName(zarn::format("copy%d", copy));
  icon->setPosition(WorldmapModel::GetPosition(copy));
  view.addChild(icon, kIcons, copy);
  icons_[copy] = icon;

  if (CopyModel::GetCopyType(copy) == TYPE_MAP_REWARD) {
    addCooldown(icon->getPosition());
  } else if (copyModel->IsCopyStar(copy)) {
    addStars(*icon, copyModel->GetCopyStar(copy));
  } else if (CopyModel::GetCopyType(copy) == TYPE_MAP_NORMAL) {
    // Set before release(), which compares the icon with next_ to choose between beating and
    // resting at full size.
    next_ = icon;
    release(*icon);
  }
  for (const Point place : WorldmapModel::GetPath(cameFrom)) {
    const auto dot = Sprite::create("worldmap_icon_route_point.png");
    dot->setPosition(place);
    view.addChild(dot, kDots);
  }
}

void CopyIcons::press(Sprite& icon) {
  icon.stopAllActions();
  icon.runAction(action::scaleTo(kPressSeconds, kPressedScale));
}

void CopyIcons::release(Sprite& icon) const {
  using namespace action;
  // The old action has to stop first, or a beat and a press would both set the scale.
  icon.stopAllActions();
  icon.runAction(&icon == next_.lock().get()
                     ? forever(sequence({scaleTo(kBeatSeconds, kBeat), scaleTo(kBeatSeconds, 1)}))
                     : scaleTo(kPressSeconds, 1));
}

void CopyIcons::addCooldown(Point place) {
  const auto badge = uiManager->CreatePane("shijieditu", "jiangli_lengq");
  badge->setName("jiangli_lengq");
  badge->setPosition(place - Point{40, 50});
  elite_->addChild(badge, kBadges);

  const auto glow = Sprite::create("ui_territory_ui_bg03.png");
  glow->setPosition(place);
  // Hidden until refreshCooldown finds the cooldown over.
  glow->setVisible(false);
  elite_->addChild(glow, kBadges);
  cooldowns_.push_back({badge, glow});
}

void CopyIcons::showView(bool elite) {
  normal_->setVisible(!elite);
  elite_->setVisible(elite);
  showBadges();
}

void CopyIcons::showBadges() {
  for (const auto& [badge, glow] : cooldowns_) {
    badge->setVisible(isCooling());
    badge->get<Label>("labelatlas1")->setString(TimeToStr3(copyModel->GetRewardCDTime()));
  }
}

void CopyIcons::refreshCooldown() {
  showBadges();
  if (isCooling()) return;
  for (const auto& [badge, glow] : cooldowns_) {
    // The glow starts afresh on every call after the cooldown. An earlier run may still be fading
    // or have left it hidden and transparent, so actions, visibility and opacity are all reset.
    glow->stopAllActions();
    glow->setVisible(true);
    glow->setOpacity(255);
    glow->runAction(action::sequence({action::fadeOut(kGlowSeconds), action::hide()}));
  }
}

std::shared_ptr<Sprite> CopyIcons::icon(int copy) const {
  const auto found = icons_.find(copy);
  return found == icons_.end() ? nullptr : found->second;
}

int CopyIcons::tappedAt(Point place) const {
  const int pressed = pressedAt(place);  // first without the larger area, which may cover another icon
  // The larger area is tried only in the normal view and only when nothing was hit directly. 0
  // means no copy.
  return pressed || elite_->isVisible() ? pressed : copyAt(place, kTapReach);
}

int CopyIcons::copyAt(Point place, float reach) const {
  for (const int copy : elite_->isVisible() ? eliteOrder_ : normalOrder_) {
    const Sprite& icon = *icons_.at(copy);
    const auto [width, height] = icon.getContentSize();
    const Point corner = icon.getPosition() - Point{width / 2, height / 2};
    // The area grows from its corner, not from the centre. An icon of 80 by 60 at (100, 100) has
    // its corner at (60, 70); with a reach of 1.5 it covers x from 60 to 180 and y from 70 to 160,
    // so only the far sides move.
    if (Rect{corner.x, corner.y, width * reach, height * reach}.contains(place)) return copy;
  }
  return 0;
}
