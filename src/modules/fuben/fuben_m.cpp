/*
 * Keeps the player's progress in one state_, which clear() replaces as a whole. The full list and
 * each single win both go through record(), which guards the star range and the highest normal
 * copy. The questions about open copies, drops, cooldowns and star rewards are answered by joining
 * that state with the tables, the feature switches and the clock. What the server says of a
 * selection belongs to the copy last given to SetCurCopyId.
 */
#include "modules/fuben/fuben_m.h"

#include <algorithm>
#include <tuple>
#include <utility>

#include "data/copy_box.h"
#include "data/vip.h"
#include "engine/clock.h"
#include "modules/jiesuo/jiesuo_m.h"
#include "modules/juese/juese_m.h"
#include "zarn/log.h"
#include "zarn/text.h"

namespace {

constexpr int kMostStars = 3;

// How far in front a type of reward stands in a list of drops; 0 for one that is not listed.
int rankOf(const data::Reward& card) {
  // The number also decides what is kept: GetBoxReward leaves out rank 0, and sortOf takes rank 1
  // for a currency, whose id it ignores.
  static const std::map<std::string, int> ranks{
      {"gem", 10},  {"enchanting", 9}, {"prop", 8},  {"equip", 6},   {"giant_shred", 5}, {"rune", 5},
      {"token", 2}, {"gold", 1},       {"jewel", 1}, {"miltary", 1}, {"silver", 1}};
  const auto found = ranks.find(card.type);
  return found == ranks.end() ? 0 : found->second;
}

// Cards with equal keys are one sort. Gold with id 1 and gold with id 2 both give ("gold", 0, 0),
// while the same equip in two qualities stays two sorts.
auto sortOf(const data::Reward& card) {
  const bool isCurrency = rankOf(card) == 1;
  return std::tuple(card.type, isCurrency ? 0 : card.id, card.type == "equip" ? card.quality : 0);
}

int column(int id, int data::CopyRow::*member) {
  const auto* row = data::copy_config().find(id);
  return row ? row->*member : 0;
}

}  // namespace

void CopyModel::SetCopyListData(const pb::copy::onGetList& list) {
  for (const auto& copy : list.copylist()) record(copy.copy_id(), copy.star());
  if (list.has_last_copy()) state_.last = list.last_copy();
  state_.hasList = true;
}

void CopyModel::InsertCopy(const pb::copy::onUpdateResult& result) {
  const int id = result.copy_id();
  if (result.has_reward_cd_time()) SetRewardCDTime(result.reward_cd_time());
  // Has to be asked before record() stores the stars, or no win would look like the first.
  if (!IsCopyStar(id) && GetCopyType(id) == TYPE_MAP_NORMAL) state_.firstWin = true;
  // A win with 2 stars on a copy that has 3 leaves the 3.
  record(id, std::max(GetCopyStar(id), result.difficult_size()));
  state_.last = id;
}

void CopyModel::record(int id, int stars) {
  if (!data::copy_config().find(id)) return vellog("copy id %s not found in copyvo", id);
  state_.stars[id] = std::clamp(stars, 0, kMostStars);
  // Elite copies and those with higher ids must not raise the record, because IsCopyOpen opens
  // every normal copy up to it.
  if (id < data::copyId(data::kEliteCopy, 1)) state_.record = std::max(state_.record, id);
}

int CopyModel::GetCopyStar(int id) const {
  const auto found = state_.stars.find(id);
  return found == state_.stars.end() ? 0 : found->second;
}

// With a record of 1005, copy 1003 is open even without a star, and 1006 only if `nextAllowed` is
// set. The other kinds hang on feature switches instead of the record.
bool CopyModel::IsCopyOpen(int id, bool nextAllowed) const {
  if (id == kFirstCopy || (nextAllowed && id == state_.record + 1)) return true;
  switch (GetCopyType(id)) {
    case TYPE_MAP_NORMAL:
      return id <= state_.record || IsCopyStar(id);
    case TYPE_MAP_ADVANCED:
      return funcModel->GetFuncSwitch(kEliteFunction);
    case TYPE_MAP_DEVIL:
      return funcModel->GetFuncSwitch(kDevilFunction);
    case TYPE_MAP_REWARD:
      return funcModel->GetFuncSwitch(kRewardFunction) &&
             (id == data::copyId(data::kRewardCopy, 1) || funcModel->GetFuncSwitch(kDevilFunction) ||
              IsCopyStar(id));
    default:
      return IsCopyStar(id);
  }
}

int CopyModel::GetCopyType(int id) { return column(id, &data::CopyRow::copy_type); }
int CopyModel::GetCopyPreId(int id) { return column(id, &data::CopyRow::pre_id); }
int CopyModel::GetEachEnergy(int id) { return column(id, &data::CopyRow::energy_cost); }

std::optional<int> CopyModel::GetChapterByCopyId(int id) {
  const int chapter = column(id, &data::CopyRow::chapter_id);
  return chapter ? std::optional(chapter) : std::nullopt;
}

std::vector<int> CopyModel::GetCopyByChapter(int chapter) {
  std::vector<int> ids;
  for (const auto& row : data::copy_config())
    if (row.chapter_id == chapter) ids.push_back(row.id);
  return ids;
}

int CopyModel::GetMaxBuy(int kind) {
  const auto* row = data::copy_hangup_config().find(kind);
  return row ? row->buy_max : 0;
}

int CopyModel::GetCdTime(int kind) {
  const auto* row = data::copy_hangup_config().find(kind);
  const auto* vip = data::vip_base().find(roleModel->GetCurrentRole().vip);
  // The VIP value is a percentage, and 100 stands in without a row. Multiplying comes first
  // because these are whole numbers: 600 * 80 / 100 is 480, but 80 / 100 alone would be 0.
  return row ? row->hang_up_cd_time * (vip ? vip->hangup_cdtime : 100) / 100 : 0;
}

std::vector<data::Reward> CopyModel::GetBoxReward(int id) {
  const auto* box = data::copy_box().find(column(id, &data::CopyRow::reward_free));
  if (!box) return {};
  std::vector<data::Reward> drops;
  for (const auto* cards : {&box->normalCards, &box->specialCards})
    for (const auto& card : *cards)
      if (rankOf(card) > 0 && std::ranges::count(drops, sortOf(card), sortOf) == 0) drops.push_back(card);
  // Being stable, it keeps the box's order among cards of equal rank, such as equal currencies.
  std::ranges::stable_sort(drops, std::greater(), rankOf);
  return drops;
}

// The doubt is reset too, so each newly opened copy may turn down one reply that doesn't fit.
void CopyModel::SetCurCopyId(int id) {
  state_.current = id;
  state_.selection.reset();
  state_.hasDoubted = false;
}

void CopyModel::SetSelection(const pb::copy::onSelect& reply) {
  CopySelection selection{reply.challenge_times(), reply.buy_challenge_times()};
  // Only the exact parts "1", "2" and "3" count, so "1,3" gives two conditions and an empty text
  // none.
  for (const auto& part : zarn::split(reply.difficult(), ","))
    for (int condition = 1; condition <= kMostStars; ++condition)
      if (part == std::to_string(condition)) selection.conditions.insert(condition);
  // The reply may be late, and about the copy that was opened before. A copy has a star for each condition.
  // The next one counts, whatever it says.
  const bool isOther =
      !selection.conditions.empty() && std::ssize(selection.conditions) != GetCopyStar(state_.current);
  // With 3 stars on record, a reply of "1,2" is dropped and sets hasDoubted; the next is stored
  // even if it says "1,2" again. A reply without conditions is stored at once.
  if (!isOther || std::exchange(state_.hasDoubted, true)) state_.selection = selection;
}

// Without a selection there is nothing to correct, and the number is dropped.
void CopyModel::SetChallengeTimes(int times) {
  if (state_.selection) state_.selection->challenges = times;
}

void CopyModel::SetBuyChallTime(int times) {
  if (state_.selection) state_.selection->purchases = times;
}

int CopyModel::GetHangupCdTime() const {
  const std::int64_t left = state_.sweepReadyAt.value_or(0) - gameClock->milliseconds();
  // Rounds up, so 0 appears only when the time is really over: 1500 milliseconds left give 2
  // seconds, and 1 gives 1.
  return left > 0 ? static_cast<int>((left + 999) / 1000) : 0;
}

// Keeps the moment of the end instead of a count, so nothing has to tick. A time of 0 or less
// leaves no moment at all, and HasHangupCdEnded() then stays false.
void CopyModel::SetHangupCdTime(int seconds) {
  state_.sweepReadyAt.reset();
  if (seconds > 0) state_.sweepReadyAt = gameClock->milliseconds() + std::int64_t{1000} * seconds;
}

bool CopyModel::HasHangupCdEnded() const { return state_.sweepReadyAt && GetHangupCdTime() == 0; }

int CopyModel::GetChapterCopyStar(int chapter) const {
  int sum = 0;
  for (const int id : GetCopyByChapter(chapter)) sum += GetCopyStar(id);
  return sum;
}

std::vector<StarRewardTier> CopyModel::GetReward_ID(int chapter) const {
  if (!state_.knowsClaims) return {};
  const int stars = GetChapterCopyStar(chapter);
  std::vector<StarRewardTier> tiers;
  for (const auto& row : data::star_reward()) {
    if (row.chapter_id != chapter) continue;
    const auto unclaimed = stars >= row.need_stars ? StarRewardTier::ready : StarRewardTier::outOfReach;
    // A claim outweighs the stars. With 15 stars, an unclaimed tier that needs 10 is ready and one
    // that needs 20 is out of reach.
    tiers.push_back({&row, state_.claimed.contains(row.id) ? StarRewardTier::claimed : unclaimed});
  }
  std::ranges::sort(tiers, {}, [](const StarRewardTier& tier) { return tier.data->number; });
  return tiers;
}

// The reply replaces the earlier claims instead of adding to them. Even an empty one makes them
// known, and GetReward_ID then lists the tiers.
void CopyModel::SetStarRewardGet(const pb::copy::OnShowStarReward& claims) {
  state_.knowsClaims = true;
  state_.claimed.clear();
  for (const auto& claim : claims.show())
    if (claim.is_get()) state_.claimed.insert(claim.cnt_id());
}
