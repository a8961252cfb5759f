// What the territory makes: the three mines, and the factory's queue of cursed items.
#include <algorithm>

#include "config/rules.h"
#include "config/status.h"
#include "data/magic.h"
#include "data/quicken.h"
#include "data/territory.h"
#include "formula/territory.h"
#include "game.h"
#include "manor.h"
#include "money.h"

using pb::manor::Update;

namespace {

constexpr int kMinesTold = 20;  // seconds from one push to the next

// Pointers to the accessors let the same code serve all three mines. What a mine makes waits in
// own until it is gathered into repository; name is its key in the level tables.
struct Mine {
  const char* name;
  Update::Store* (Update::*own)();
  Update::Store* (Update::*repository)();
};

constexpr Mine kSilver{"silver_mineral", &Update::mutable_silver_mineral, &Update::mutable_silver_repository};
constexpr Mine kJewel{"jewel_mineral", &Update::mutable_jewel_mineral, &Update::mutable_jewel_repository};
constexpr Mine kElement{"element_mineral", &Update::mutable_element_mineral,
                        &Update::mutable_element_repository};

// Counted from the clock's first second, so that no part of a unit is ever lost.
void produce(Update::Store& mine, const data::ManorLevel* level, std::int64_t from, std::int64_t to) {
  if (!level || from >= to) return;
  constexpr int hour = 3600;
  // Whole units made since second 0. At 1800 an hour that is 1 at second 3 and 2 at seconds 4 and
  // 5, so the step from 3 to 4 adds one unit and the next adds none. Rounding each span by itself
  // would lose the halves.
  const auto madeUntil = [level](std::int64_t second) { return second * level->prod_rate / hour; };
  mine.set_store(std::min<std::int64_t>(mine.store() + madeUntil(to) - madeUntil(from), level->capacity));
}

template <class Request, class Reply>
void answerGather(const Mine& mine) {
  // The handler stays registered after this call, so it captures its own copy of mine.
  game->answer<Request>([mine](Player& player, const Request&) {
    Update::Store* own = (player.manor().*mine.own)();
    need(own->level() > 0, status::INVALID_MANOR);
    Update::Store* repository = (player.manor().*mine.repository)();
    Reply reply;
    // The amount must be read into the reply and the repository before the mine is emptied below.
    reply.set_add(own->store());
    repository->set_store(repository->store() + own->store());
    own->set_store(0);
    return reply;
  });
}

auto& queueOf(Player& player) { return *player.manor().mutable_magic_factory()->mutable_products(); }

// Batches are made one after another, so their times add up.
int timeOfQueue(Player& player) {
  int seconds = 0;
  for (const auto& batch : queueOf(player)) seconds += batch.remain();
  return seconds;
}

const data::MagicRow& magicRow(int id) {
  const data::MagicRow* row = data::magic_upgrade().find(id);
  need(row, status::NOT_EXIST_PRODUCT_ID);
  return *row;
}

// Null unless the factory has unlocked it.
pb::role::Update::Magic* ownMagic(Player& player, int id) {
  auto& magics = *player.role().mutable_magics();
  const auto known = std::ranges::find(magics, id, &pb::role::Update::Magic::id);
  return known == magics.end() ? nullptr : &*known;
}

// One more of the kind that was ordered last lengthens that batch.
void order(Player& player, const pb::manor::ProductMagic& request) {
  const data::MagicRow& magic = magicRow(request.magic_id());
  need(ownMagic(player, magic.id), status::UNLOCK_MAGIC_ID);
  need(player.manor().magic_factory().remain() <= 0, status::IN_UPGRADING);
  auto& queue = queueOf(player);
  // The limit counts batches, not pieces: with a full queue the player can still order more of the
  // last kind.
  if (queue.empty() || queue.rbegin()->id() != magic.id) {
    need(queue.size() < kCurseQueue, status::ARRIVED_LIMIT);
    queue.Add()->set_id(magic.id);
  }
  pay(player, "jewel", magic.jewel);
  // A new batch starts at 0, so both cases end here: two orders of a 60-second item make one batch
  // of 120.
  queue.rbegin()->set_remain(queue.rbegin()->remain() + magic.time);
}

// What has not been made yet is refunded in full.
void cancelOrder(Player& player, const pb::manor::CancelProductMagic& request) {
  auto& queue = queueOf(player);
  // Here product_id is a position in the queue, counted from 1; in finishPiece it is the id of the
  // item.
  need(request.product_id() >= 1 && request.product_id() <= queue.size(), status::NOT_EXIST_PRODUCT_ID);
  const auto batch = queue.begin() + (request.product_id() - 1);
  const data::MagicRow& magic = magicRow(batch->id());
  // Widened before the multiplication, so that the product isn't computed in int. The refund has
  // to come before erase, which ends the batch.
  give(player, "jewel", std::int64_t{magic.jewel} * formula::piecesLeft(batch->remain(), magic.time));
  queue.erase(batch);
}

// The client repeats its request until it gets the queue, so it is told even if nothing changes.
void finishPiece(Player& player, const pb::manor::FinishProductMagic& request) {
  const auto& queue = queueOf(player);
  // Only the batch in front is being made, so a request for another item changes nothing and just
  // gets the queue.
  if (!queue.empty() && queue[0].id() == request.product_id()) {
    const int left = formula::secondsToNextPiece(queue[0].remain(), magicRow(queue[0].id()).time);
    // A piece with at most two seconds left is finished now, by running the queue forward by just
    // those seconds.
    if (left <= manor::kEarliestFinish && manor::runFactory(player, left)) return;
  }
  Update push;
  *push.mutable_magic_factory() = player.manor().magic_factory();
  player.send(push);
}

void finishQueue(Player& player, const pb::manor::QuickenProductMagic&) {
  const int seconds = timeOfQueue(player);
  // Refuses an empty queue before any gold is taken.
  need(seconds > 0, status::UPGRADING_FINISHED);
  pay(player, "gold", data::time_to_gold(seconds));
  // The time paid for is the sum of all batches, so this run uses up the whole queue.
  manor::runFactory(player, seconds);
}

}  // namespace

void manor::fillMines(Player& player, std::int64_t seconds) {
  // player.seen is taken as the end of the span, so it must already include these seconds when
  // this is called.
  const std::int64_t now = player.seen, before = now - seconds;
  Update stores;
  for (const Mine& mine : {kSilver, kJewel, kElement}) {
    Update::Store& own = *(player.manor().*mine.own)();
    const int upgrade = std::max(0, own.remain());
    // A running upgrade splits the span: nothing is made until it ends, and then the mine works at
    // the next level. With 100 seconds passed and 30 remaining, 70 count; with 200 remaining, the
    // start lies after now and produce returns at once. This needs remain as it was before the
    // span.
    const int level = own.level() + (upgrade > 0 ? 1 : 0);
    produce(own, data::manor_levels(mine.name).find(level), before + upgrade, now);
    (stores.*mine.own)()->set_store(own.store());
  }
  // Regularly, because the client's own count falls behind.
  if (now / kMinesTold != before / kMinesTold) player.send(stores);
}

bool manor::runFactory(Player& player, std::int64_t seconds) {
  bool made = false;
  auto& queue = queueOf(player);
  while (!queue.empty() && seconds > 0) {
    auto& batch = queue[0];
    // A batch whose row is gone, or whose item the player hasn't unlocked, still uses up its time
    // but yields nothing.
    const data::MagicRow* row = data::magic_upgrade().find(batch.id());
    const int left = static_cast<int>(std::max<std::int64_t>(0, batch.remain() - seconds));
    if (auto* magic = row ? ownMagic(player, batch.id()) : nullptr) {
      const int pieces =
          formula::piecesLeft(batch.remain(), row->time) - formula::piecesLeft(left, row->time);
      magic->set_count(magic->count() + pieces);
      made = made || pieces > 0;
    }
    // Only the time this batch used is taken off, and the rest goes to the next one. With batches
    // of 40 and 100 and 60 seconds to run, the first ends after 40 and the second drops to 80.
    seconds -= batch.remain() - left;
    batch.set_remain(left);
    if (left == 0) queue.erase(queue.begin());
  }
  return made;
}

void manor::serveMines() {
  answerGather<pb::manor::GatherSilver, pb::manor::onGatherSilver>(kSilver);
  answerGather<pb::manor::GatherJewel, pb::manor::onGatherJewel>(kJewel);
  answerGather<pb::manor::GatherElement, pb::manor::onGatherElement>(kElement);
}

void manor::serveFactory() {
  game->answer<pb::manor::ProductMagic>(order);
  game->answer<pb::manor::CancelProductMagic>(cancelOrder);
  game->answer<pb::manor::FinishProductMagic>(finishPiece);
  game->answer<pb::manor::QuickenProductMagic>(finishQueue);
}
