/*
 * Builds the map with a site for each building that has a place on it, and turns touches into
 * pans, flings and taps. touchBegan() stops a running fling and presses a building, touchMoved()
 * pans, and touchEnded() tells a fling from a tap by the sideways distance. tap() then decides
 * between a notice, collecting, a popup and a request for the window. What comes of it is reported
 * by events. The sites are created once in the constructor and refreshed in place.
 */
#include "modules/lingdi/interface/map/manorscene.h"

#include <algorithm>

#include "config/sounds.h"
#include "config/zorder.h"
#include "modules/jiesuo/jiesuo_m.h"
#include "modules/lingdi/interface/map/buildingfigure.h"
#include "modules/lingdi/interface/map/landscape.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/lingdi/lingdi_s.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"
#include "util/sound.h"

namespace {

constexpr float kPanWidth = 1080, kStartX = -12;
constexpr float kLongestTap = 25;  // sideways; a longer move flings the map
constexpr float kFlingWay = 205;
constexpr double kFlingSeconds = 0.5;
constexpr float kZoomedOut = 0.68F, kZoomedIn = 1.5F;

// These appear together with the tavern, before their own functions open. Until then a tap says why.
constexpr std::array kOpenedByCastle{Manor::ElementMiner, Manor::DamnFactory, Manor::Elves, Manor::Medical};
constexpr std::array kOpenedByCopy{Manor::Plunder, Manor::SoulAlter};

std::shared_ptr<Node> addLayer(Node& map, const char* name) {
  auto layer = Node::create();
  layer->setName(name);
  map.addChild(layer);
  return layer;
}

bool isAmong(const auto& buildings, Manor building) { return std::ranges::count(buildings, building) > 0; }

// Wider than IsManorOpen(): once the tavern is open, it also holds for the two lists above,
// although their own functions may still be closed.
bool GetManorOpen(Manor building) {
  const bool withTavern = isAmong(kOpenedByCastle, building) || isAmong(kOpenedByCopy, building);
  return ManorModel::IsManorOpen(building) || (withTavern && ManorModel::IsManorOpen(Manor::HeroAltar));
}

// Empty if there is nothing to tell.
std::string lockedNotice(Manor building) {
  if (ManorModel::IsManorOpen(building)) return {};
  const int function = namesOf(building).function;
  if (isAmong(kOpenedByCastle, building))
    return say("城堡等级%s级才可以开放", funcModel->GetManorLeve(function));
  return isAmong(kOpenedByCopy, building) ? funcModel->GetCopyName(function) : std::string();
}

bool canCollect(Manor building) {
  return isMine(building) && !manorModel->getManorIsUpgrading(building) && !manorService->isGathering() &&
         manorModel->CollectCoinOrNot(building) != MineFill::low;
}

int collectSound(Manor mine) {
  if (mine == Manor::GoldMiner) return SOUND_SILVER_COLLECT;
  return mine == Manor::JewelMiner ? SOUND_JEWEL_COLLECT : SOUND_ELEMENT_COLLECT;
}

int tapSound(Manor building) {
  if (building == Manor::Castle) return SOUND_TOWN_CLICK;
  return BuildingPopup::offersChoice(building) ? SOUND_FUNCTION_CLICK : SOUND_COMMON_CLICK;
}

}  // namespace

ManorScene::ManorScene() : TouchNode(0, {.swallows = false, .behind = true}) {
  setName("territory");
  resourceProxy->LoadResourceByModule("lingdi");
  const auto map = Node::create();
  map->setPosition(kStartX, 0);
  addChild(map);
  map_ = map;

  // The order within the braces is the order in which the layers are added, so badges lie over
  // buildings and bars over badges.
  const BuildingSite::Layers layers{addLandscape(*map), addLayer(*map, "badges"), addLayer(*map, "bars")};
  layers.buildings->setName("buildings");
  for (const ManorNames& names : kManors) {
    if (siteOf(names.building))
      sites_.emplace_back(names.building, layers).setRevealed(GetManorOpen(names.building));
  }
  refreshBidImg();
}

void ManorScene::refreshView() {
  // The popup comes first, as its refresh may close it; the sites then ask whether one is left.
  if (popup_) popup_->refresh();
  for (BuildingSite& each : sites_) each.refreshTimers(popup_ && popup_->building() == each.building());
}

void ManorScene::refreshBidImg() {
  for (BuildingSite& each : sites_) each.refreshLooks();
  refreshView();
}

void ManorScene::removeLastAct() {
  for (BuildingSite& each : sites_) each.deselect();
}

void ManorScene::closePopup() {
  if (popup_) popup_->removeFromParent();
}

void ManorScene::reveal(Manor building) {
  for (BuildingSite& each : sites_)
    if (each.building() == building || building == Manor::HeroAltar) each.setRevealed(true);
}

void ManorScene::playUnlock(Manor building) {
  for (BuildingSite& each : sites_)
    if (each.building() == building) each.playUnlock([this, building] { reveal(building); });
}

// A map at any other scale is zoomed out first; later calls alternate between 0.68 and 1.5.
// Testing for equality works because the scale was set from the same constant.
void ManorScene::scaleLayer() { map_->setScale(map_->getScaleX() == kZoomedOut ? kZoomedIn : kZoomedOut); }

const BuildingSite* ManorScene::site(Manor building) const {
  const auto found = std::ranges::find(sites_, building, &BuildingSite::building);
  return found == sites_.end() ? nullptr : &*found;
}

int ManorScene::GetManorVisible(Manor building) const {
  const float x = map_->toScreen(siteOf(building)->at).x;
  constexpr float kEdge = 48;  // the buttons of the main screen lie there
  // On a screen 960 wide, 30 gives 1, 930 gives 2 and 480 gives 0.
  return x < kEdge ? 1 : x > display::width() - kEdge ? 2 : 0;
}

std::shared_ptr<Node> ManorScene::popupButton(Manor building, ManorAction action) const {
  return popup_ && popup_->building() == building ? popup_->button(action) : nullptr;
}

bool ManorScene::touchBegan(const Touch& touch) {
  // A finger catches the flying map; the event at the end of fling() is then not sent.
  map_->stopAllActions();
  fingerX_ = touch.place.x;
  const auto under = std::ranges::find_if(sites_, [&](const BuildingSite& each) {
    return each.contains(touch.place) && GetManorOpen(each.building());
  });
  if (under != sites_.end()) under->press();
  return true;
}

void ManorScene::touchMoved(const Touch& touch) {
  // Moves by the step since the last event, not since the start, so a finger that turns round
  // after the map has reached its edge moves it at once.
  map_->setPosition(clamped(map_->getPosition().x + touch.place.x - fingerX_), 0);
  fingerX_ = touch.place.x;
}

void ManorScene::touchEnded(const Touch& touch) {
  removeLastAct();
  const float way = touch.place.x - touch.start.x;
  if (std::abs(way) > kLongestTap) return fling(way > 0 ? 1 : -1);
  bool tapped = false;
  for (BuildingSite& each : sites_) {
    if (!each.contains(touch.place)) continue;
    tap(each);
    tapped = true;
  }
  // A short slide that ends beside the buildings still counts as one for the guide; a still touch
  // reports nothing.
  if (!tapped && touch.place != touch.start) Dispatch(Event::EVENT_MANOR_GUIDE_SLIDE);
}

// x runs from 0 down to -1080 at scale 1, and down to -1620 at scale 1.5.
float ManorScene::clamped(float x) const { return std::clamp(x, -kPanWidth * map_->getScaleX(), 0.0F); }

// The step grows with the zoom: 205 at scale 1, 307.5 at 1.5. The event follows after half a
// second, even if the map was already at its edge.
void ManorScene::fling(float direction) {
  const float target = clamped(map_->getPosition().x + direction * kFlingWay * map_->getScaleX());
  map_->runAction(action::sequence({action::moveTo(kFlingSeconds, {target, 0}, action::Ease::out),
                                    action::call([this] { Dispatch(Event::EVENT_MANOR_GUIDE_SLIDE); })}));
}

void ManorScene::tap(BuildingSite& site) {
  const Manor building = site.building();
  // Asked before GetManorOpen(), so a building of the two lists can give its reason even while
  // only its plot is there.
  if (const std::string notice = lockedNotice(building); !notice.empty()) {
    site.select();
    sound->playEffect(SOUND_COMMON_CLICK);
    return uiManager->CreateAlert({notice});
  }
  if (!GetManorOpen(building)) return;
  // The building may have opened since the map was built.
  site.setRevealed(true);
  site.select();
  if (canCollect(building)) {
    sound->playEffect(collectSound(building));
    // Before the event, because the effect depends on what the mine still holds.
    site.playCollect();
    return Dispatch(Event::EVENT_MINER_COLEECT, building);
  }
  sound->playEffect(tapSound(building));
  const bool hasPopup = BuildingPopup::offersChoice(building) || manorModel->getManorIsUpgrading(building);
  // The altar goes straight to its window, even during an upgrade.
  if (hasPopup && building != Manor::HeroAltar) return openPopup(site);
  Dispatch(Event::EVENT_MANOR_CLICK, {building, ManorAction::visit});
}

void ManorScene::openPopup(BuildingSite& site) {
  const Manor building = site.building();
  closePopup();
  // This also puts the scale back to 1 before the box is measured below.
  site.deselect();  // the popup shows a bright copy in its place
  const auto chosen = [this, building](ManorAction action) {
    Dispatch(Event::EVENT_MANOR_CLICK, {building, action});
  };
  const auto dismissed = [this] { Dispatch(Event::EVENT_MANOR_GUIDE_TOMANOR); };
  popup_ = openWindow<BuildingPopup>(
      ZORDER_MANOR, building, site.figure()->getScreenBox(),
      BuildingPopup::Listeners{whileAlive(this, chosen), whileAlive(this, dismissed)});
  // Hides the building's own bar at once instead of at the next tick.
  refreshView();
  Dispatch(Event::EVENT_MANOR_PANE_CLICK, building);
}
