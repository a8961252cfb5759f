// New buildings from the catalogue, and the way to and from the repository.
#include "config/events.h"
#include "config/zorder.h"
#include "modules/juese/juese_m.h"
#include "modules/shangdian/shared/checkcost.h"
#include "modules/xitong/events.h"
#include "modules/yaosai/interface/buildlist.h"
#include "modules/yaosai/interface/notices.h"
#include "modules/yaosai/interface/yaosaipane.h"
#include "modules/yaosai/yaosai_c.h"
#include "modules/yaosai/yaosai_s.h"
#include "proxy/callserver.h"
#include "proxy/lhelper.h"
#include "proxy/uimanager.h"

using fortress::Kind;

// Tells the player if it has not.
static bool screenHasRoom(Kind kind, int screen) {
  if (defenceModel->grid().hasRoomFor(kind, screen)) return true;
  fortress_notice::BrickLimitDlg(kind->screen_num);
  return false;
}

// Choosing an offer only puts the building in the player's hand, at level 0. Nothing is ordered
// until confirm_build_callback, which uses the origin set here to tell a purchase from a stored
// building.
void DefenceController::CreateBuildList() {
  editor_->Hide_DragLayer();
  buildList_ = openWindow<BuildListWindow>(ZORDER_GUIDE, [this](const BuildOffer& offer, int position) {
    editor_->initNewDragLayer(offer.kind, 0, Carried::Origin::catalogue);
    reportGuide(GEvent::GEVENT_OPEN_VIEW, {zarn::format("OP_GEVENT_DEFENSE_BULIDING_CARD%d", position)});
  });
  reportGuide(GEvent::GEVENT_OPEN_VIEW, {"OP_GEVENT_DEFENSE_BULIDING_BTN"});
}

// The window opens only when the reply is in, since its offers are read from that reply. Each pick
// carries its level along, because a stored building comes back at the level it had.
void DefenceController::CreateStoreList() {
  const auto pick = [this](const BuildOffer& offer, int) {
    editor_->initNewDragLayer(offer.kind, offer.level, Carried::Origin::repository);
  };
  const auto show = [this, pick](const auto& reply) {
    editor_->Hide_DragLayer();
    buildList_ = openWindow<BuildListWindow>(ZORDER_GUIDE, pick, DefenceService::read(reply));
  };
  callServer<pb::defence::OnQueryRepository>(
      editor_.lock().get(), {.send = [] { defenceService->QueryRepository(); }, .done = show});
}

void DefenceController::confirm_build_callback() {
  if (!editor_->isOnValidCell()) return;
  // This is a copy, so the placement stays valid after the drag layer is hidden. The cell check
  // comes first because carried() is dereferenced here.
  const auto [building, origin] = *editor_->carried();
  const Placement placement{building.kind, building.cell};
  if (origin == Carried::Origin::repository) {
    setUp(placement, building.level);
  } else {
    build(placement);
  }
}

// The checks differ in what follows. At the kind's limit nothing happens; too little activity or
// too few jewels puts the building away; a full screen leaves it in hand, as room is judged for
// that screen alone. The model stays unchanged until on_deploy.
void DefenceController::build(const Placement& placement) {
  const auto [kind, cell] = placement;
  if (defenceModel->GetCurrentDeployNum(kind) >= DefenceModel::GetMaxDeployNum(kind)) return;
  if (roleModel->GetCurrentRole().cur_activity <= 0) {
    fortress_notice::ActionPointNotEnoughDlg();
    return editor_->Hide_DragLayer();
  }
  if (!checkcost::canPayOrWarn(SPEND_JEWEL, kind.at(1).jewel)) return editor_->Hide_DragLayer();
  if (!screenHasRoom(kind, cell.screen())) return;
  requested_.push_back(placement);
  defenceService->deploy(kind, cell);
}

// The reply does not name the cell. If it is not clear to which request it belongs, the whole fortress is
// loaded again.
void DefenceController::on_deploy(const BuildingPlaced& placed) {
  // The whole list is taken at once. With two orders waiting, the first reply finds two entries
  // and reloads; the second finds none and reloads too, unless the fortress loaded meanwhile
  // already holds its uid.
  const std::vector<Placement> asked = std::exchange(requested_, {});
  if (defenceModel->grid().find(placed.uid)) return;
  const bool known =
      asked.size() == 1 && asked[0].kind == placed.kind && defenceModel->place(placed, asked[0].cell);
  // With the window closed, a known building still enters the grid, so its timer runs. An unknown
  // one can wait, because opening loads the fortress anyway.
  if (!editor_ || !editor_->isFilled()) return;
  if (!known) return defenceService->get();

  const auto& carried = editor_->carried();
  // The player may have picked up something else while waiting, so only a catalogue building of
  // the same kind is put away.
  if (carried && carried->origin == Carried::Origin::catalogue && carried->building.kind == placed.kind) {
    editor_->Hide_DragLayer();
    // Walls take many bricks, so the next one is offered at once.
    if (placed.kind == ID_BRICK && screenHasRoom(placed.kind, editor_->curPage()))
      editor_->initNewDragLayer(placed.kind, 0, Carried::Origin::catalogue);
  }
  refresh();
  reportGuide(GEvent::GEVENT_CLICK, {"OP_GEVENT_DEFENSE_SURE"});
}

// The tutorial waits for a building whose reply was lost.
void DefenceController::reportOrdered(const Placement& placement) {
  // The uid would have come with the lost reply, so the cell is all there is to search by. The
  // kind is compared because another building may stand there.
  const fortress::Building* building = defenceModel->grid().at(placement.cell);
  if (!building || building->kind != placement.kind) return reportGuide(Event::EVENT_SYSTEM_PANE_CLOSE);
  reportGuide(GEvent::GEVENT_CLICK, {"OP_GEVENT_DEFENSE_SURE"});
}

// A stored building costs neither jewels nor activity here. It enters the model only with the
// reply, which brings its uid; if the grid won't take it at that cell, the fortress is loaded
// again.
void DefenceController::setUp(const Placement& placement, int level) {
  if (!screenHasRoom(placement.kind, placement.cell.screen())) return;
  const auto done = [this, placement](const auto& reply) {
    if (!defenceModel->place(DefenceService::read(reply), placement.cell)) defenceService->get();
    editor_->Hide_DragLayer();
  };
  callServer<pb::defence::OnDeployFromRep>(
      editor_.lock().get(),
      {.send = [=] { defenceService->DeployFromRep(placement.kind, level, placement.cell); },
       .done = done,
       .failed = [] { defenceService->get(); }});
}

void DefenceController::RemoveToRep() {
  const int screen = defenceModel->GetCurrentScreen();
  if (!defenceModel->IsHaveBuildCanMoveToRep(screen))
    return uiManager->CreateAlert({say("当前屏没有可以入库的设施！"), MSG_STENGTH_FAILD, 2});
  const auto done = [this](const auto& reply) {
    // The reply decides which buildings go. A uid that the grid lacks, or one of a building not
    // yet built, is passed over.
    for (const fortress::Uid uid : DefenceService::read(reply)) {
      const fortress::Building* building = defenceModel->grid().find(uid);
      if (building && building->isBuilt()) defenceModel->remove(uid);
    }
    editor_->Hide_DragLayer();
  };
  // The screen was fixed when the question was put, so scrolling before the answer does not change
  // which one is emptied. The editor is tested again because it may have closed meanwhile.
  const auto store = [this, screen, done] {
    if (!editor_) return;
    callServer<pb::defence::OnMoveToRep>(editor_.lock().get(),
                                         {.send = [screen] { defenceService->MoveToRep(screen); },
                                          .done = done,
                                          .failed = [] { defenceService->get(); }});
  };
  lhelper::ask({.tag = 1,
                .str = say("是否将当前屏所有设施移动到仓库？\n\n(升级/建造中的设施无法移动）"),
                .func1 = store});
}
