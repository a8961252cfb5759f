/*
 * Builds a building's nodes on the three map layers, keeps them current and plays its effects. The
 * nodes belong to the layers and are held here by weak references. area_ is measured once, while
 * the figure is at rest; it places the bar and the effects and answers contains(). refreshTimers()
 * serves what runs with the clock, refreshLooks() what depends on the level and state. press() and
 * select() animate the figure, and deselect() brings it back to rest.
 */
#include "modules/lingdi/interface/map/buildingsite.h"

#include "config/sounds.h"
#include "modules/lingdi/interface/map/buildingfigure.h"
#include "modules/lingdi/interface/map/landscape.h"
#include "modules/lingdi/lingdi_m.h"
#include "proxy/animationproxy.h"
#include "proxy/uimanager.h"
#include "util/pictures.h"
#include "util/sound.h"

using namespace action;

namespace {

constexpr int kEffectZ = 1000;
constexpr float kUnlockEffectHeight = 100;
constexpr Color kPulseGrey{163, 163, 163};
constexpr double kPulse = 0.51, kBounce = 0.1;

struct MineLook {
  const char *icon, *collect;
};

// Anything but gold and jewels gets the elements' look, so callers pass mines only. `collect` is
// the start of an animation's name, which playCollect() completes.
MineLook lookOf(Manor mine) {
  if (mine == Manor::GoldMiner) return {"ui_main_ziyuan.png", "manor_collectcoin"};
  if (mine == Manor::JewelMiner) return {"ui_main_ziyuan03.png", "manor_collectjewel"};
  return {"ui_main_ziyuan02.png", "manor_collect_elem"};
}

std::shared_ptr<Node> addPane(Node& parent, const std::string& layout, Point middle) {
  auto pane = uiManager->CreatePane("zhujiemian", layout);
  const Size size = pane->getContentSize();
  pane->setPosition(middle - Point{size.width / 2, size.height / 2});
  parent.addChild(pane);
  return pane;
}

}  // namespace

// Needs a building with a site, as siteOf() is null for repositories. The celebrated level starts
// at the present one, so the first refreshLooks() does not celebrate old progress.
BuildingSite::BuildingSite(Manor building, const Layers& layers)
    : building_(building), celebratedLevel_(manorModel->level(building)), overlay_(layers.bars) {
  const data::ManorSiteRow& site = *siteOf(building);
  const auto figure = newBuildingFigure(building);
  figure->setName(site.id);
  layers.buildings->addChild(figure, depthAt(site.at));
  figure_ = figure;
  area_ = figure->getBoundingBox();

  const auto plot = Sprite::create("lingdi_vacant.png");
  plot->setPosition(site.at + Point{0, 50});
  layers.buildings->addChild(plot, depthAt(site.at));
  plot_ = plot;

  badge_ = addPane(*layers.badges, building == Manor::Castle ? "main_mingc" : "main_mingc_2",
                   site.at + Point{0, -8});
  badge_->setName(site.id);
  setDisplayFrame(*badge_->get<Sprite>("chengbao"), site.name);
  badge_->get<Node>("lvlup")->runAction(forever(sequence({moveBy(0.45, {0, 4}), moveBy(0.45, {0, -4})})));

  progress_ = addPane(*layers.bars, "main_loading", {site.at.x, area_.y + area_.height * 0.72F});
  progress_->setName(site.id);

  if (!isMine(building)) return;
  // A child of the figure, so it hides and bounces with it, and its place is counted within the
  // figure. For other buildings bubble_ stays null, which refreshTimers() checks.
  bubble_ = addPane(*figure, "main_ziyuan05", {area_.width / 2, area_.height * 0.74F});
  bubble_->setName("bubble");
  setDisplayFrame(*bubble_->get<Sprite>("m_commonSprite1"), lookOf(building).icon);
  bubble_->runAction(forever(sequence({moveBy(0.7, {0, 5}), moveBy(0.7, {0, -5})})));
}

bool BuildingSite::contains(Point screen) const { return area_.contains(overlay_->fromScreen(screen)); }

void BuildingSite::setRevealed(bool revealed) {
  figure_->setVisible(revealed);
  badge_->setVisible(revealed);
  plot_->setVisible(!revealed);
}

void BuildingSite::refreshTimers(bool hasPopup) {
  const auto done = manorModel->manorProgressCount(building_);
  // With a popup open the bar hides, but its values are still kept up to date.
  progress_->setVisible(done && !hasPopup);
  if (done) {
    progress_->get<LoadingBar>("loadingbar1")->SetPercentage(*done);
    progress_->get<TimeShow>("timer1")->SetNum(manorModel->record(building_).remain);
  }
  if (!bubble_) return;
  const MineFill fill = manorModel->CollectCoinOrNot(building_);
  bubble_->setVisible(fill != MineFill::low && !manorModel->GetIsUpgrading(building_));
  setSpriteFrame(*bubble_->get<Sprite>("m_commonSprite0"),
                 fill == MineFill::full ? "ui_main_ziyuanbg02.png" : "ui_main_ziyuanbg.png");
}

void BuildingSite::refreshLooks() {
  refreshBadge();
  if (const std::string animation = animationOf(building_); animation != figure_->getMovementID())
    figure_->playAnimationWithStr(animation);
  const int level = manorModel->level(building_);
  // Stores the new level and compares the old one in one step, so a change from 3 to 4 is
  // celebrated once, however many pushes follow.
  if (std::exchange(celebratedLevel_, level) == level) return;
  sound->playEffect(SOUND_BUILDING_FINISH);
  playEffect("budling_sj_effect", area_.height / 130);
}

void BuildingSite::refreshBadge() {
  const int level = building_ == Manor::HeroAltar ? 0 : manorModel->level(building_);
  for (const char* element : {"m_commonSprite0", "m_image1", "jishu"})
    badge_->get<Node>(element)->setVisible(level > 0);
  badge_->get<Label>("jishu")->setString(std::to_string(level));
  badge_->get<Node>("lvlup")->setVisible(manorModel->CheckCanUpgrade(building_));
}

void BuildingSite::press() { figure_->runAction(scaleTo(kBounce, 0.95F)); }

void BuildingSite::select() {
  // Clears earlier actions, so that pulses do not pile up when a building is tapped again.
  deselect();
  figure_->runAction(sequence({scaleTo(kBounce, 1.1F), scaleTo(kBounce, 1)}));
  figure_->runAction(forever(sequence({tintTo(kPulse, kPulseGrey), tintTo(kPulse, {})})));
}

// The scale and colour are set by hand, because the stopped actions may leave them halfway.
void BuildingSite::deselect() {
  figure_->stopAllActions();
  figure_->setScale(1);
  figure_->setColor({});
}

void BuildingSite::playCollect() {
  bubble_->setVisible(false);
  // The fill is read here, so this must run before the store is emptied. A gold mine plays
  // manor_collectcoin3 if it is half full, else manor_collectcoin2.
  playEffect(zarn::format("%s%d", lookOf(building_).collect, manorModel->isHalfFull(building_) ? 3 : 2),
             1.2F);
}

void BuildingSite::playUnlock(std::function<void()> done) {
  playEffect("copy_locking", area_.height / kUnlockEffectHeight, std::move(done));
}

void BuildingSite::playEffect(const std::string& name, float scale, std::function<void()> done) {
  AnimationProxy::PlayOnce(*overlay_.lock(), name, area_.center(), kEffectZ, std::move(done))
      ->setScale(scale);
}
