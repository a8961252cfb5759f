/*
 * Fills and empties the places beside the hero for two kinds of team. A tap goes through
 * selectGrid, which either withdraws the occupant or opens a picker whose choice comes back to
 * selectMercenary or deploySpirit. For the copy team the order goes straight to deployService, and
 * the grids change when the host passes the reply to RefreshDeploy. For the raid team the choice
 * is paid for and kept in mercenaryModel, while paid_ remembers whom the server still counts in.
 */
#include "modules/fuben/shared/deploybar.h"

#include "config/events.h"
#include "config/rules.h"
#include "config/zorder.h"
#include "formula/wholepart.h"
#include "modules/fuben/fuben_s.h"
#include "modules/fuben/interface/deploygrid.h"
#include "modules/fuben/interface/deploypickers.h"
#include "modules/fuben/shared/deployinfo.h"
#include "modules/juese/juese_m.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/shangdian/shared/checkcost.h"
#include "modules/yongbing/shared/cardduty.h"
#include "modules/yongbing/shared/cardpicker.h"
#include "proxy/guide.h"
#include "proxy/uimanager.h"

namespace {

constexpr int kPlaces[] = {POS_PLAYED_MERCENARY2, POS_PLAYED_MERCENARY3, POS_PLAYED_SPIRIT};
constexpr Size kSize{302, 86};
constexpr float kPitch = 105;

// Empty for a place that is open.
std::string whyLocked(int pos) {
  if (pos == POS_PLAYED_SPIRIT) return manorModel->getElvesLevel() > 0 ? "" : say("精灵圣堂等级限制");
  const int castle = manorModel->getCastleLevel();
  // The text names the next castle level to reach: below the first threshold it gives that one,
  // even for the second mercenary's place.
  if (castle >= (pos == POS_PLAYED_MERCENARY2 ? kFirstMercenaryCastle : kSecondMercenaryCastle)) return {};
  return say("城堡等级限制", castle < kFirstMercenaryCastle ? kFirstMercenaryCastle : kSecondMercenaryCastle);
}

// Null when the hero has no such spirit. The pointer leads into the role's own collection, so
// callbacks that run later capture the id and look the spirit up again.
const Vo_Jingling_Class* findSpirit(int id) {
  const auto& spirits = roleModel->GetCurrentRole().spirits;
  return spirits.contains(id) ? &spirits.at(id) : nullptr;
}

void setRaider(int pos, std::optional<int> id) {
  if (pos == POS_PLAYED_MERCENARY2) mercenaryModel->SetPlunderDeployFirst(id);
  if (pos == POS_PLAYED_MERCENARY3) mercenaryModel->SetPlunderDeploySecond(id);
  if (pos == POS_PLAYED_SPIRIT) mercenaryModel->SetPlunderDeployThird(id);
}

}  // namespace

DeployBar::DeployBar(int team) : Layer(kSize), team_(team) {
  setName("deploy");
  setPosition((display::width() - kSize.width) / 2, 0);
  for (int number = 0; const int pos : kPlaces) {
    // The grid learns only once whether it is locked, but selectGrid asks whyLocked again at each
    // tap.
    const auto grid = std::make_shared<DeployGrid>(!whyLocked(pos).empty(), [this, pos] { selectGrid(pos); });
    grid->setPosition(static_cast<float>(number) * kPitch, 0);
    grid->setName(zarn::format("slot%d", ++number));
    addChild(grid);
    grids_[pos] = grid;
  }
  show();
}

bool DeployBar::isRaid() const { return team_ == TYPE_COYP_PLUNDER; }

// 0 stands for an empty raid place, which the model keeps as an empty optional.
int DeployBar::occupant(int pos) const {
  if (!isRaid()) return roleModel->GetPlayedCharacter(team_, pos);
  return (pos == POS_PLAYED_MERCENARY2   ? mercenaryModel->GetPlunderDeployFirst()
          : pos == POS_PLAYED_MERCENARY3 ? mercenaryModel->GetPlunderDeploySecond()
                                         : mercenaryModel->GetPlunderDeployThird())
      .value_or(0);
}

void DeployBar::show() {
  for (const auto& [pos, grid] : grids_) {
    const bool forSpirit = pos == POS_PLAYED_SPIRIT;
    if (const auto* spirit = forSpirit ? findSpirit(occupant(pos)) : nullptr) {
      grid->RefreshIcon(spirit->GetIconName(), spirit->level);
    } else if (const auto card = forSpirit ? nullptr : mercenaryModel->GetMercenaryVoById(occupant(pos))) {
      grid->RefreshIcon(card->GetNormalIconHeadName(), card->star);
    } else {
      grid->SetEmpty();
    }
  }
}

void DeployBar::RefreshDeploy(const DeploySlot& slot) {
  if (slot.type != team_) return;
  if (isRaid()) setRaider(slot.pos, slot.id ? std::optional(slot.id) : std::nullopt);
  // Only an arrival is recorded. A withdrawal leaves the old id in paid_, and takeBack and
  // dismissWithdrawn both depend on that difference.
  if (isRaid() && slot.id) paid_[slot.pos] = slot.id;
  show();
}

void DeployBar::dismissWithdrawn() {
  for (const auto& [pos, id] : paid_) {
    // If paid_ holds 7 for a place and its occupant is now 0, the server is told to remove 7.
    // Entries of 0 are skipped because merely reading paid_[pos] in selectGrid or takeBack creates
    // them.
    if (id != 0 && occupant(pos) != id) deployService->delDeployInfo({team_, pos});
  }
}

void DeployBar::selectGrid(int pos) {
  const bool isFilled = grids_.at(pos)->isFilled() && occupant(pos) != 0;
  // A locked place that still has an occupant gets past this test, so he can be withdrawn.
  if (const std::string why = whyLocked(pos); !why.empty() && !isFilled)
    return uiManager->CreateMsg({why, MSG_WARM});

  if (isFilled) {
    withdraw(pos);
  } else if (pos == POS_PLAYED_SPIRIT) {
    pickSpirit({.team = team_,
                .paid = paid_[pos],
                .choose = whileAlive(this, [this](int id) { deploySpirit(id); }),
                .info = [team = team_](int id) { showSpiritInfo(id, team); }});
  } else {
    picker_ = MercenaryPicker::Show(
        {.deployFunc = whileAlive(this, [this, pos](int uid) { selectMercenary(pos, uid); }),
         .forRaid = isRaid(),
         .paid = paid_[pos]});
  }
  reportGuide(GEvent::GEVENT_OPEN_VIEW, {zarn::format("OP_GEVENT_COPY_DEPLOY_MER_BTN%d", pos - 1)});
}

// A raid place is emptied locally by a RefreshDeploy without an id, and paid_ keeps the name. For
// the copy team only the request goes out here.
void DeployBar::withdraw(int pos) {
  if (isRaid()) {
    roleModel->DeletePlayedCharacter(team_, pos);
    RefreshDeploy({team_, pos});
  } else {
    deployService->delDeployInfo({team_, pos});
  }
}

// Until the raid begins, the server doesn't know who was withdrawn, so he comes back without it, and for
// free.
bool DeployBar::takeBack(int pos, int id) {
  if (paid_[pos] != id) return false;
  roleModel->SetPlayedCharacter(team_, pos, id);
  RefreshDeploy({team_, pos, id});
  return true;
}

void DeployBar::selectMercenary(int pos, int uid) {
  if (takeBack(pos, uid)) return;
  const auto card = mercenaryModel->GetMercenaryVoById(uid);
  // The cost is checked before the question about a new duty, so a player who can't pay isn't
  // asked in vain. afterPaying checks it again, as silver may have been spent meanwhile.
  if (!card || !canPayOrWarn(card->GetDeployCost())) return;
  confirmNewDuty(uid, whileAlive(this, [this, pos, uid] { deployMercenary(pos, uid); }));
}

void DeployBar::deployMercenary(int pos, int uid) {
  const auto card = mercenaryModel->GetMercenaryVoById(uid);
  if (!card) return;
  afterPaying(card->GetDeployCost(), say("是否花费选择佣兵上阵"), [this, pos, uid] {
    // reserve runs while the arguments are built, so a raider is in the model before the request
    // leaves. The service receives the function that takes him out again.
    deployService->deployMercenary({team_, pos, uid}, reserve(pos, uid));
    reportGuide(GEvent::GEVENT_OPEN_VIEW, {"OP_GEVENT_DEFENSE_BEAST_DISPATCH_BTN"});
  });
  reportGuide(GEvent::GEVENT_CLICK, {"OP_GEVENT_DEFENSE_BEAST_CARD"});
}

void DeployBar::deploySpirit(int id) {
  const auto* spirit = findSpirit(id);
  if (!spirit || takeBack(POS_PLAYED_SPIRIT, id)) return;
  afterPaying(spirit->GetDeployCost(), say("是否花费选择精灵上阵?"), [this, id] {
    deployService->deploySprite({team_, POS_PLAYED_SPIRIT, id}, reserve(POS_PLAYED_SPIRIT, id));
  });
}

bool DeployBar::canPayOrWarn(double cost) const {
  return !isRaid() || checkcost::canPayOrWarn(SPEND_SILVER, wholePart(cost));
}

// Sends at once for the copy team. For the raid it needs enough silver and a confirmed dialog, and
// whileAlive drops the answer if the bar has gone by then.
void DeployBar::afterPaying(double cost, const std::string& question, const std::function<void()>& send) {
  if (!isRaid()) return send();
  if (!canPayOrWarn(cost)) return;
  const std::function<void()> paid = whileAlive(this, send);
  showDialog(ZORDER_DEFENCE_WINDOW, {.content = question, .func = [paid](int) { paid(); }})
      ->SetOneButtonRes(SPEND_SILVER, wholePart(cost));
}

std::function<void()> DeployBar::reserve(int pos, int id) const {
  if (!isRaid()) return {};
  setRaider(pos, id);
  // Captures only the place, so it can still run after the bar is destroyed. It empties the place
  // and doesn't restore an earlier occupant.
  return [pos] { setRaider(pos, {}); };
}

std::shared_ptr<Node> DeployBar::GetDeployGrid(int number) const {
  return find(zarn::format("slot%d", number));
}

std::shared_ptr<MercenaryPicker> DeployBar::picker() const { return picker_.lock(); }
