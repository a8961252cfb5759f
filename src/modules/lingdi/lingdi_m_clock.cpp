// What the territory does by itself between two pushes: timers run down and mines fill.
#include <algorithm>
#include <climits>
#include <utility>

#include "data/magic.h"
#include "formula/territory.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/lingdi/starups.h"

namespace {

// The order in which timers that end in the same second are reported to the server.
constexpr std::array kFinishOrder{Manor::HeroAltar,      Manor::Castle,
                                  Manor::JewelMiner,     Manor::Plunder,
                                  Manor::GoldMiner,      Manor::SoulAlter,
                                  Manor::GoldRepository, Manor::JewelRepository,
                                  Manor::ElementMiner,   Manor::ElementRepository,
                                  Manor::Medical,        Manor::DamnFactory,
                                  Manor::Elves,          Manor::Strengthen,
                                  Manor::Skill};

// A store that holds exactly this share already counts as collectable; only less than it is low.
constexpr int kLeastToCollect = 2;  // percent of the capacity

// 0 for a cursed item without a row.
int secondsToMake(int magic) {
  const data::MagicRow* row = data::magic_upgrade().find(magic);
  return row ? row->time : 0;
}

}  // namespace

// Moves the territory on by one step, which counts as one second. It only changes local state; the
// ends it brings about are picked up afterwards by takeFinishedJobs() and takeFinishedProduct().
void ManorModel::manorCalculte() {
  ++state_.worktime;
  for (ManorRecord& record : state_.records) record.remain.countDown();
  for (auto& [id, tech] : state_.military) tech.remain.countDown();
  for (auto& [id, tech] : state_.plunder) tech.remain.countDown();
  forEachStarUpTimer([](const char*, int, JobTimer& timer) { timer.countDown(); });

  // Only the batch at the front is being made. Those behind it keep their full time until they
  // come to the front.
  if (!state_.products.empty()) {
    MagicBatch& first = state_.products.front();
    first.remain = std::max(first.remain - 1, 0);
    const int each = secondsToMake(first.id);
    // A batch's time covers all its pieces, so one is done whenever the rest is a multiple of the
    // time for one. With 60 seconds each and 180 at the start, the flag is set at 120, 60 and 0.
    // An item without a row gives 0 and must not reach the modulo.
    if (each > 0 && first.remain % each == 0) state_.productMade = true;
  }
  for (const Manor mine : kMines) produce(mine);
}

void ManorModel::produce(Manor mine) {
  // No row means an unbuilt mine, which makes nothing, and a mine stands still while it is being
  // upgraded.
  const data::ManorLevel* now = row(mine);
  if (!now || GetIsUpgrading(mine)) return;
  // All mines share one running count instead of keeping their own. With a period of 5, a unit
  // comes at 5, 10, 15 and so on, whenever the mine was built or emptied.
  if (state_.worktime % formula::productionPeriod(now->prod_rate) != 0) return;
  std::int64_t& store = state_.records.at(indexOf(mine)).store;
  store = std::min<std::int64_t>(store + 1, now->capacity);
}

// Asks each timer through takeEnd() whether it has ended and lists the jobs by the names that
// requests use. Star gains come first, then the buildings in kFinishOrder, with an institute's
// techs right after the institute itself.
std::vector<ManorJob> ManorModel::takeFinishedJobs() {
  std::vector<ManorJob> finished;
  const auto check = [&](const ManorJob& job, JobTimer& timer) {
    if (timer.takeEnd()) finished.push_back(job);
  };
  forEachStarUpTimer([&](const char* kind, int id, JobTimer& timer) { check({kind, id}, timer); });
  for (const Manor building : kFinishOrder) {
    check(jobOf(building), state_.records.at(indexOf(building)).remain);
    if (building == Manor::Plunder)
      for (auto& [id, tech] : state_.plunder) check(jobOf(building, id), tech.remain);
    if (building == Manor::Medical)
      for (auto& [id, tech] : state_.military) check(jobOf(building, id), tech.remain);
  }
  return finished;
}

// A batch that stays at 0 is reported after every tick, until the server replaces the queue.
std::optional<int> ManorModel::takeFinishedProduct() {
  // The exchange clears the flag, so one mark is handed out once.
  if (!std::exchange(state_.productMade, false)) return {};
  return state_.products.front().id;
}

// With a capacity of 1000, a store of 19 is low, 20 is collectable and 1000 is full. The sums are
// done in 64 bits so that the multiplication can't overflow an int.
MineFill ManorModel::CollectCoinOrNot(Manor mine) const {
  const data::ManorLevel* now = row(mine);
  const std::int64_t store = record(mine).store;
  if (!now || store * 100 < std::int64_t{now->capacity} * kLeastToCollect) return MineFill::low;
  return store == now->capacity ? MineFill::full : MineFill::collectable;
}

bool ManorModel::isHalfFull(Manor mine) const {
  const data::ManorLevel* now = row(mine);
  // Doubling the store avoids rounding an odd capacity: of 5, 3 is half full and 2 is not.
  return now && record(mine).store * 2 >= now->capacity;
}

// Adds up the whole queue, waiting batches included. The sum is kept in 64 bits and cut to INT_MAX
// before it is narrowed.
int ManorModel::getDamnTimeAll() const {
  std::int64_t seconds = 0;
  for (const MagicBatch& batch : state_.products) seconds += batch.remain;
  return static_cast<int>(std::min<std::int64_t>(seconds, INT_MAX));
}

bool ManorModel::getIsHaveDamn_p() const {
  // A batch in its last second no longer counts, the same limit that isManorWorking() uses for
  // techs.
  return std::ranges::any_of(state_.products, [](const MagicBatch& batch) { return batch.remain > 1; });
}
