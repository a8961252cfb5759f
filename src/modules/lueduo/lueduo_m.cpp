/*
 * Keeps what the server tells about plunder and counts down the raid on the player himself. Both
 * kinds of target reply run through takeTarget(), which fills the one target that the screens
 * read. The report of raids is held apart from the rest of the state, with its owner and its time
 * of arrival, so clear() leaves it alone. It is handed out only to the same account on the same
 * server, with its times brought up to date.
 */
#include "modules/lueduo/lueduo_m.h"

#include <algorithm>

#include "engine/clock.h"
#include "formula/effect.h"
#include "formula/wholepart.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/zhanghao/zhanghao_m.h"

namespace {

constexpr int PLUNDER_TECH_BLOOD = 202;

// Serves a match and a revenge alike, as both replies have the same fields. The buildings are
// cleared first, or those of the last rival would stand among the new ones.
template <class Reply>
void takeTarget(RaidTarget& target, const Reply& reply, bool isRevenge) {
  target.rival = reply.rival();
  target.defenceInfo.Clear();
  for (const pb::Building& building : reply.defenceinfo()) {
    if (building.remain() <= 0) *target.defenceInfo.Add() = building;
  }
  if (reply.has_mercenary()) target.beastInfo = reply.mercenary();
  for (const pb::Tech& tech : reply.military()) target.techs.levels[tech.id()] = tech.level();
  target.winScore = reply.winscore();
  target.loseScore = reply.losescore();
  target.isRevenge = isRevenge;
}

}  // namespace

void PlunderModel::SetPlunderInfo(const pb::player::Update::Plunder& snapshot) {
  constexpr int kLongestRaid = 300;  // seconds; it keeps the player out of his town
  // Caps what the server sends: 420 becomes 300, while 120 stays as it is.
  state_.raided = std::min(snapshot.remain(), kLongestRaid);
  state_.cooldown = snapshot.cd_time();
}

void PlunderModel::initPlunderInfo(const pb::plunder::onGetInfo& info) {
  state_.info = info;
  state_.cooldown = info.remain();
}

void PlunderModel::InitTarget(const pb::plunder::onMatch& reply) { takeTarget(state_.target, reply, false); }

void PlunderModel::InitTarget(const pb::plunder::onRevenge& reply) { takeTarget(state_.target, reply, true); }

PlunderModel::Player PlunderModel::current() {
  return {accountModel->Accountid, accountModel->GetCurrentServer().server_id};
}

std::optional<pb::plunder::Notify> PlunderModel::GetPlunderReportData() const {
  // Another account, or the same one on another server, gets nothing, but the report is kept for
  // its owner.
  if (!report_ || report_->player != current()) return {};
  pb::plunder::Notify report = report_->content;
  // Ages a copy and leaves the stored report as it came, so repeated reads don't add the wait
  // twice. With a wait of 3900 ms, an entry of 60 is returned as 63.
  const auto waited = static_cast<int>((gameClock->milliseconds() - report_->came) / 1000);
  for (auto& raid : *report.mutable_item()) raid.set_after_plunder_time(raid.after_plunder_time() + waited);
  return report;
}

void PlunderModel::SetPlunderReportData(const std::optional<pb::plunder::Notify>& report) {
  // Passing an empty optional deletes the report, whoever owns it.
  report_.reset();
  if (report) report_ = {current(), gameClock->milliseconds(), *report};
}

int PlunderModel::GetPlunderExtraTime() {
  const auto& techs = manorModel->GetPlunder_data();
  const auto blood = techs.find(PLUNDER_TECH_BLOOD);
  if (blood == techs.end()) return 0;
  return wholePart(formula::manor_plunder(blood->second.level, PLUNDER_TECH_BLOOD));
}

bool PlunderModel::CheckPlunderRemain(int seconds) {
  if (state_.raided <= 0) return false;
  // Stops at 0: with 3 seconds left, taking off 5 returns true and leaves 0, and the next call
  // returns false.
  state_.raided = std::max(state_.raided - seconds, 0);
  return true;
}
