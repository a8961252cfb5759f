/*
 * Loads the menus over the fortress from a layout, fits them to the width of the display and shows
 * or hides them as the editor asks. fill() has to come before showScreen(): it sets screens_, by
 * which a screen is told to be a building screen or the guard's, and builds the marker that
 * showScreen() moves. The two upper menus have home places, noted once in the constructor, and
 * makeRoomFor() starts from these at each call, so earlier shifts never add up.
 */
#include "modules/yaosai/interface/editorhud.h"

#include <algorithm>

#include "config/functions.h"
#include "modules/jiesuo/jiesuo_m.h"
#include "modules/juese/juese_m.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/yaosai/yaosai_m.h"
#include "proxy/lhelper.h"
#include "proxy/uimanager.h"
#include "util/pictures.h"

namespace {

constexpr float kPagerStep = 45, kPagerButton = 55, kPagerScale = 0.8F;

enum class Side { left, right };

// Moves a menu along the upper edge, away from its side of the screen, until nothing that is `taken` lies
// under it. Without such a place on its half of the screen it stays where it belongs.
void clear(Node& menu, float home, const std::vector<Rect>& taken, Side side) {
  menu.setPosition(home, menu.getPosition().y);
  // Each round passes one taken box, and the extra round checks the last move; the bound also ends
  // the loop if a move brings nothing. A left menu at 0 to 100 over a box at 0 to 60 moves by 60 -
  // 0 = 60, a right menu moves the other way. Once its centre crosses the middle of the display,
  // the search ends and the menu goes home, even if something lies there.
  for (std::size_t tries = 0; tries <= taken.size(); ++tries) {
    const Rect box = menu.getScreenBox();
    if ((box.center().x < display::width() / 2) != (side == Side::left)) break;
    const auto under = std::ranges::find_if(taken, [&box](const Rect& one) { return one.meets(box); });
    if (under == taken.end()) return;
    const float way = side == Side::left ? under->right() - box.x : under->x - box.right();
    menu.setPosition(menu.getPosition() + Point{way, 0});
  }
  menu.setPosition(home, menu.getPosition().y);
}

// With three building screens, 1 to 3 give bg, bg02 and bg03, and screen 4, the guard's, gives
// bg06.
std::string pagerFrame(int screen, int buildingScreens) {
  if (screen > buildingScreens) return "ui_defense_position_bg06.png";
  return screen == 1 ? "ui_defense_position_bg.png" : zarn::format("ui_defense_position_bg0%d.png", screen);
}

}  // namespace

EditorHud::EditorHud() : BaseCustomPane("yaosai", "fort_editor") {
  // The surplus of the display over the layout: 1136 against 960 moves the right-hand nodes by
  // 176. exitX_ is read only after this shift, or the exit would later go home to the wrong place.
  const Point toRightEdge{display::width() - getContentSize().width, 0};
  for (const char* name : {"exitBtn", "buildMenu", "m_guardLayer", "right_edge_sprite"})
    find(name)->setPosition(find(name)->getPosition() + toRightEdge);
  exitX_ = find("exitBtn")->getPosition().x;
  numbersX_ = find("leftResLayer")->getPosition().x;
  for (const char* name :
       {"showBuildBtn", "showStoreBtn", "showRemoveBtn", "guard_deployBtn", "guard_getBtn"})
    get<Button>(name)->SetPushState();
  get<Sprite>("left_edge_sprite")->setFlipX(true);
}

void EditorHud::fill(int buildingScreens, const std::function<void(int)>& onPagerTap) {
  // Set before the pager is built, since buildPager() counts its buttons by it.
  screens_ = buildingScreens;
  buildPager(onPagerTap);
  find("helpBtn")->setVisible(true);
  find("leftResLayer")->setVisible(true);
  get<Button>("guard_deployBtn")->setEnabled(funcModel->GetFuncSwitch(kPostGuardFunction));
  get<Button>("guard_getBtn")->setEnabled(funcModel->GetFuncSwitch(kGetGuardFunction));
  RefreshResource();
}

// In the middle, or as near to it as the buttons at the right allow.
void EditorHud::buildPager(const std::function<void(int)>& onTap) {
  const auto pager = find("m_positionLayer");
  // fill() may run again, so the old buttons and the old marker go first.
  pager->removeAllChildren();
  const auto marker = Sprite::create("ui_defense_position_current.png");
  marker->setName("nowPositionBtn");
  pager->addChild(marker, 1);
  for (int screen = 1; screen <= screens_ + 1; ++screen) {
    const std::string frame = pagerFrame(screen, screens_);
    const auto button = lhelper::newMenuItemImage({.image = frame, .imageSelected = frame});
    button->setName(zarn::format("screen%d", screen));
    button->setStandalone();
    button->setScale(kPagerScale);
    button->setPosition(kPagerStep * static_cast<float>(screen - 1), 0);
    // The callback is copied into each listener, because the buttons outlive this call.
    button->AddListener([onTap, screen] { onTap(screen); });
    pager->addChild(button);
  }
  // From the centre of the first button to that of the last. Three building screens make four
  // buttons and a span of 135: on a width of 960 the middle gives 412.5, but a buildMenu at 500
  // leaves room up to 472.5, so the pager starts at 337.5.
  const float span = kPagerStep * static_cast<float>(screens_);
  const float room = find("buildMenu")->getPosition().x - kPagerButton / 2;
  pager->setPosition(std::min((display::width() - span) / 2, room - span), 32);
}

void EditorHud::showScreen(int screen) {
  const bool building = screen <= screens_;
  find("buildMenu")->setVisible(building);
  find("dispatch")->setVisible(building && funcModel->GetFuncSwitch(kQuickDispatchFunction));
  find("m_guardLayer")->setVisible(!building);
  find("nowPositionBtn")->setPosition(kPagerStep * static_cast<float>(screen - 1), 0);
}

void EditorHud::showEdgeGlow(int side) {
  find("left_edge_sprite")->setVisible(side < 0);
  find("right_edge_sprite")->setVisible(side > 0);
}

void EditorHud::showGuardIcon(int mercenary) {
  const bool posted = mercenary > 0;
  find("cardDispatchBtn")->setVisible(!posted);
  find("guardCaption")->setVisible(posted);
  const auto icon = get<Button>("m_guardIcon");
  icon->setVisible(posted);
  // Without a guard there is no card whose picture could be asked for.
  if (!posted) return;
  icon->SetPicture(DefenceModel::GetCircleCardIcon(mercenary));
}

void EditorHud::makeRoomFor(const std::vector<Rect>& taken) {
  clear(*find("exitBtn"), exitX_, taken, Side::right);
  clear(*find("leftResLayer"), numbersX_, taken, Side::left);
}

// The boxes as they stand now, perhaps shifted; for the home places call makeRoomFor({}) first.
std::array<Rect, 2> EditorHud::upperCorners() const {
  return {find("leftResLayer")->getScreenBox(), find("exitBtn")->getScreenBox()};
}

void EditorHud::RefreshResource() {
  const Vo_Juese_Class& hero = roleModel->GetCurrentRole();
  get<Label>("silver_label")->setString(std::to_string(manorModel->allSilver()));
  get<Label>("jewel_label")->setString(std::to_string(manorModel->allJewel()));
  get<Label>("gold_label")->setString(std::to_string(roleModel->GetResource(SPEND_GOLD)));
  get<Label>("activityLabel")->setString(zarn::format("%d/%d", hero.cur_activity, hero.max_activity));
}
