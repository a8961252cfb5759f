/*
 * Joins the strip of screens, the HUD, the action menu and the drag layer, and draws them from the
 * model's grid. carried_ is the one thing in hand: lifting, dragging and dropping change it, and
 * refresh() then redraws everything to match. A move isn't made here but sent as
 * EVENT_DEFENCE_MOVE. Until InitUserBuild() sets filled_, refresh() and showGuard() do nothing.
 * Boxes of buildings are in coordinates of the strip, those of the HUD in coordinates of the
 * screen, and view_->offsetOf() converts between them.
 */
#include "modules/yaosai/interface/yaosaipane.h"

#include "config/sounds.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/xitong/events.h"
#include "modules/yaosai/interface/editortouch.h"
#include "modules/yaosai/interface/notices.h"
#include "modules/yaosai/yaosai_m.h"
#include "modules/yongbing/yongbing_m.h"
#include "proxy/animationproxy.h"
#include "proxy/guide.h"
#include "proxy/uimanager.h"
#include "util/sound.h"

using fortress::Building;
using fortress::Uid;

namespace {

// kTouches counts on to -1, between the wall and the strip.
enum Order { kWall = -2, kTouches, kStrip = 0, kMenus = 9 };
constexpr int kHelpPage = 5;

const fortress::Grid& grid() { return defenceModel->grid(); }

}  // namespace

FortressEditor::FortressEditor() {
  setName("defencePane");
  addChild(PriorityLayer::create(), kWall);
  addChild(std::make_shared<EditorTouch>(*this), kTouches);
  dragLayer_->setVisible(false);
  buildStrip(fortress::screensOf(manorModel->getCastleLevel()));
  addChild(hud_, kMenus);
  menu_->setVisible(false);
  align(*menu_, UI_ALIGNMENT_DOWNMID);
  addChild(menu_, kMenus);
  // The names are looked up below this node, so the HUD and the menu must have been added by now.
  bindButtons();
}

void FortressEditor::buildStrip(int buildingScreens) {
  // view_ is replaced here, so a reference from view() must not be kept across InitUserBuild().
  const auto old = std::exchange(view_, std::make_shared<FortressView>(buildingScreens));
  view_->addChild(dragLayer_, defence_drag_order);
  addChild(view_, kStrip);
  if (old) old->removeFromParent();
}

void FortressEditor::bindButtons() {
  get<Button>("exitBtn")->AddListener([this] { Dispatch(Event::EVENT_DEFENCE_EXIT); });
  get<Button>("helpBtn")->AddListener([] { notify(Event::EVENT_SYSTEM_HELP_SHOW, {.type = kHelpPage}); });
  get<Button>("left_icon_bg_")->AddListener([this] {
    jumpTo(view_->guardScreen());
    Dispatch(Event::EVENT_DEFENCE_MENU_DEPLOY_BEAST);
  });
  get<Button>("m_guardIcon")->AddListener([this] {
    jumpTo(view_->guardScreen());
    reportGuide(GEvent::GEVENT_OPEN_VIEW, {"OP_GEVENT_DEFENSE_DISPATCH_BTN"});
  });
  get<Button>("cancel_icon")->AddListener([this] {
    Hide_DragLayer();
    reportGuide(Event::EVENT_SYSTEM_PANE_CLOSE);
  });
}

void FortressEditor::InitUserBuild() {
  // Set first, or the refresh() within Hide_DragLayer() would return at once.
  filled_ = true;
  // The constructor took the number of screens from the castle level; the strip is built again
  // only if the model says otherwise.
  if (view_->guardScreen() != defenceModel->GetDefenceScreenNum()) buildStrip(grid().screens());
  hud_->fill(grid().screens(), [this](int screen) { jumpTo(screen); });
  Hide_DragLayer();
  // After fill(), which makes the pager's marker. The old page may lie beyond a shorter strip and
  // is then clamped.
  turnTo(curPage_);
  showGuard();
}

void FortressEditor::refresh() {
  if (!filled_) return;
  if (carried_ && carried_->isLifted()) {
    const Building* now = grid().find(carried_->building.uid);
    // The grid has lost the building. Hide_DragLayer() clears carried_ and calls refresh() again,
    // which then passes this block.
    if (!now) return Hide_DragLayer();
    // Level and remaining time follow the model, but not the cell: that is where the player holds
    // the building.
    carried_->building.level = now->level;
    carried_->building.remain = now->remain;
    menu_->show(*now);
  }
  view_->show(grid());
  // A lifted building is drawn by the drag layer, so its picture on the strip is hidden. show()
  // comes first, because every building needs a picture here.
  for (const auto& [uid, building] : grid().buildings()) view_->pictureOf(uid)->setVisible(!carries(uid));
  showCarried();
  hud_->RefreshResource();
}

void FortressEditor::showGuard() {
  if (!filled_) return;
  const MercenaryCard* card = mercenaryModel->GetMercenaryDataById(defenceModel->getUserDeployGuard());
  view_->showGuard(card ? card->mercenary_id : 0, card ? card->star : 0);
  hud_->showGuardIcon(card ? card->mercenary_id : 0);
}

void FortressEditor::celebrate(Uid uid) {
  const auto picture = view_->pictureOf(uid);
  if (!picture) return;
  sound->playEffect(SOUND_BUILDING_FINISH);
  AnimationProxy::PlayOnce(*view_, "qh_p_2_effect", picture->getBoundingBox().center(), defence_drag_order);
}

void FortressEditor::turnTo(int screen) {
  curPage_ = std::clamp(screen, 1, view_->guardScreen());
  defenceModel->SetCurrentScreen(curPage_);
  view_->slideTo(curPage_);
  hud_->showScreen(curPage_);
  // Last, since the boxes are converted with the offset of the new page.
  clearExit();
}

// By a button. A new building comes along to a building screen.
void FortressEditor::jumpTo(int screen) {
  if (screen == curPage_) return;
  // Copied before Hide_DragLayer() clears it. The page turns before the building is taken up
  // again, because its free cell is sought on curPage_.
  const std::optional<Carried> held = carried_;
  Hide_DragLayer();
  turnTo(screen);
  if (held && !held->isLifted() && screen < view_->guardScreen())
    initNewDragLayer(held->building.kind, held->building.level, held->origin);
}

bool FortressEditor::carries(Uid uid) const {
  return carried_ && carried_->isLifted() && carried_->building.uid == uid;
}

bool FortressEditor::isOnValidCell() const {
  if (!carried_) return false;
  const Building& building = carried_->building;
  // The grid is told which building is lifted, so that its old place doesn't count as occupied by
  // another.
  const auto lifted = carried_->isLifted() ? std::optional(building.uid) : std::nullopt;
  return building.cell.screen() == curPage_ && grid().getPlaceState(building.kind, building.cell, lifted);
}

void FortressEditor::showCarried() {
  dragLayer_->setVisible(carried_.has_value());
  if (!carried_) return clearExit();
  // The corner menus go home first, so that the buttons of a new building avoid their usual places
  // and not a shifted one. clearExit() then moves the menus aside for what is drawn.
  hud_->makeRoomFor({});
  std::vector<Rect> covered;
  for (const Rect& corner : hud_->upperCorners())
    covered.push_back({corner.x + view_->offsetOf(curPage_), corner.y, corner.width, corner.height});
  dragLayer_->setPosition(view_->get_position_by_grid(carried_->building.cell));
  dragLayer_->dress(*carried_, isOnValidCell(), covered);
  clearExit();
}

void FortressEditor::clearExit() {
  std::vector<Rect> taken;
  const auto add = [&](Rect box) {  // of the strip
    box.x -= view_->offsetOf(curPage_);
    taken.push_back(box);
  };
  for (const auto& [uid, building] : grid().buildings())
    if (!carries(uid) && view_->pictureOf(uid)) add(view_->pictureOf(uid)->getBoundingBox());
  if (carried_) {
    add(dragLayer_->getBoundingBox());
    Rect buttons = dragLayer_->find("buildConfirmMenu")->getBoundingBox();
    // The box of the buttons is relative to the drag layer, so its position is added to reach the
    // strip.
    buttons.x += dragLayer_->getPosition().x;
    buttons.y += dragLayer_->getPosition().y;
    if (!carried_->isLifted()) add(buttons);
  }
  hud_->makeRoomFor(taken);
}

void FortressEditor::initNewDragLayer(fortress::Kind kind, int level, Carried::Origin origin) {
  Hide_DragLayer();
  const auto cell = grid().firstFreeCell(kind, curPage_);
  // The screen is full: the notice appears and nothing is carried.
  if (!cell) return fortress_notice::SpaceNotEnoughDialog();
  carried_ = {{.kind = kind, .level = level, .cell = *cell}, origin};
  showCarried();
}

void FortressEditor::initDragLayer(const Building& building) {
  sound->playEffect(SOUND_DEFENCE1);
  // Set before refresh(), which hides the picture, fills the menu and shows the drag layer by it.
  carried_ = {building, Carried::Origin::grid};
  menu_->setVisible(true);
  hud_->showPager(false);
  refresh();
  reportGuide(GEvent::GEVENT_ENTER_DEFENCE_SMALL_PANE);
  reportGuide(GEvent::GEVENT_CLICK, {zarn::format("OP_GEVENT_DEFENSE_BULIDING%d", building.kind.id)});
}

void FortressEditor::dragTo(fortress::Cell cell) {
  if (!carried_) return;
  Building& building = carried_->building;
  const fortress::Cell target = grid().clampDrag(building.kind, curPage_, cell);
  // Dragging calls this for each movement; the sound is heard only when the cell changes.
  if (target != building.cell) sound->playEffect(SOUND_DEFENCE3);
  building.cell = target;
  showCarried();
}

void FortressEditor::drop() {
  if (!carried_) return;
  sound->playEffect(SOUND_DEFENCE2);
  // A new building stays in hand until one of its buttons ends the placing.
  if (!carried_->isLifted()) return;
  // A copy, because listeners of the event may cause carried_ to be cleared.
  const Building target = carried_->building;
  // find() is used without a test: this relies on refresh() having run after each change of the
  // grid, as it gives up a lifted building that is gone.
  const fortress::Move verdict = isOnValidCell() ? grid().checkMove(*grid().find(target.uid), target.cell)
                                                 : fortress::Move::invalidPlace;
  if (verdict == fortress::Move::allowed) Dispatch(EVENT_DEFENCE_MOVE, {target.uid, target.cell});
  if (verdict == fortress::Move::screenIsFull) fortress_notice::BrickLimitDlg(target.kind->screen_num);
  // After the event, so that the redraw shows the new cell if the model took the move, and the old
  // one if not.
  Hide_DragLayer();
}

void FortressEditor::refuseToMove() {
  if (!carried_) return;
  uiManager->CreateMsg({say("有承载物，魔砖无法移动"), MSG_WARM});
  // Fetched before Hide_DragLayer() clears the uid, while the badge is added after it, since that
  // call removes any badge.
  const auto brick = view_->pictureOf(carried_->building.uid);
  Hide_DragLayer();
  const auto badge = Sprite::create("ui_defense_bnyidong.png");
  badge->setName("locked");
  badge->setPosition(brick->getContentSize().width / 2, brick->getContentSize().height / 2);
  brick->addChild(badge);
  badge_ = badge;
}

void FortressEditor::removeBuildHightLight() {
  if (badge_) badge_->removeFromParent();
}

void FortressEditor::Hide_DragLayer() {
  // Cleared first, so that the final refresh() shows the building's own picture again and hides
  // the drag layer.
  carried_.reset();
  removeBuildHightLight();
  hideBuildInfoMenu();
  refresh();
}

void FortressEditor::hideBuildInfoMenu() {
  hud_->showPager(true);
  // The pager returns in any case, but the guide is told only if the menu was open, so repeated
  // calls report nothing twice.
  if (!menu_->isVisible()) return;
  menu_->setVisible(false);
  menu_->closeWindows();
  reportGuide(GEvent::GEVENT_ENTER_DEFENCE);
  reportGuide(Event::EVENT_SYSTEM_PANE_CLOSE);
}

Weak<Node> FortressEditor::GetBuildToUpgrade(int kind) const {
  // The lower level wins, and at equal level one that is working, as false sorts before true: of
  // an idle 3, a working 3 and a 4, the working 3 is chosen. In a full tie the first in the grid
  // stays.
  const auto rank = [](const Building& building) { return std::pair(building.level, !building.isWorking()); };
  const Building* best = nullptr;
  for (const auto& [uid, building] : grid().buildings()) {
    if (building.kind == kind && building.cell.screen() == 1 && (!best || rank(building) < rank(*best)))
      best = &building;
  }
  return best ? view_->pictureOf(best->uid) : nullptr;
}
