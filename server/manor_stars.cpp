// Unlocking spirits, and the star-ups of spirits and cursed items at the advance institute.
#include <algorithm>

#include "bag.h"
#include "config/status.h"
#include "data/magic.h"
#include "data/spirit.h"
#include "game.h"
#include "manor.h"
#include "money.h"

using Spirit = pb::role::Update::Spirit;
using Magic = pb::role::Update::Magic;

namespace {

// What a star needs besides its price: the lowest level of the advance institute, and the seconds
// it takes.
struct Step {
  int institute, time;
};

// These charge for the next star, and say what else it takes.
Step payStar(Player& player, const Spirit& spirit) {
  const data::SpiritRow* row = data::spirit_base().find(spirit.id());
  // All spirits share one table of stars, in which the row's key is the star to reach; only the
  // prop they pay with differs.
  const data::SpiritStar* next = data::spirit_child().find(spirit.level() + 1);
  need(row && next, status::IN_MAX_LEVEL);
  payProp(player, row->prop, next->num);
  return {next->advance_institute_level, next->time};
}

Step payStar(Player& player, const Magic& magic) {
  const data::MagicRow* row = data::magic_upgrade().find(magic.id());
  // A cursed item has its own list of stars, counted from 1, so at level 0 the first entry is
  // next. Past the last one there is none, and the star-up is refused.
  const data::StarCost* next = row ? data::nth(row->child, magic.level() + 1) : nullptr;
  need(next, status::IN_MAX_LEVEL);
  pay(player, "silver", next->silver);
  return {next->advance_institute_level, next->time};
}

// One runs at a time, and it can't be cancelled.
template <class Item>
class StarUp : public manor::Work {
 public:
  // Holds a reference to the entry in the player's list, so that entry must not be removed while
  // this work is in use.
  StarUp(Player& player, Item& item) : player_(player), item_(item) {}

  int remain() const override { return std::max(0, item_.remain()); }
  void setRemain(int seconds) override { item_.set_remain(seconds); }

  void start() override {
    manor::Works all;
    manor::addStarUps(player_, all);
    // The list covers spirits and cursed items together and includes this very item, so one
    // star-up blocks all others and can't be started twice.
    need(std::ranges::none_of(all, &Work::remain), status::NOT_ALLOW_MULTI_UPGRADE);
    // The type of the item picks the payStar that fits it.
    const Step step = payStar(player_, item_);
    need(player_.manor().advance_institute().level() >= step.institute, status::ADVANCE_INSTITUTE_LEVEL_LOW);
    setRemain(step.time);
  }

  void finish() override {
    item_.set_level(item_.level() + 1);
    setRemain(0);
  }

  void cancel() override { throw Refusal(status::IN_UPGRADING); }

 private:
  Player& player_;
  Item& item_;
};

// The parameter locked is the status to refuse with when the player doesn't own the id, since each
// kind has its own.
template <class Item>
std::unique_ptr<manor::Work> starUpOf(Player& player, google::protobuf::RepeatedPtrField<Item>& items, int id,
                                      int locked) {
  const auto item = std::ranges::find(items, id, &Item::id);
  need(item != items.end(), locked);
  return std::make_unique<StarUp<Item>>(player, *item);
}

pb::manor::OnSpiritUnlock unlockSpirit(Player& player, const pb::manor::SpiritUnlock& request) {
  const data::SpiritRow* row = data::spirit_base().find(request.sub_id());
  need(row, status::NOT_EXIST_SUBID);
  need(player.manor().spirit_temple().level() >= row->spirit_temple_level, status::UNLOCK_SPIRIT_ID);
  // One entry per spirit: star-ups look it up by id, and a second would not be found.
  need(std::ranges::count(player.role().spirits(), row->id, &Spirit::id) == 0, status::FAIL);
  // Row 0 of the star table holds the price of the unlocking itself. The spirit then starts at
  // level 0, so its first star-up reads row 1.
  payProp(player, row->prop, data::spirit_child().find(0)->num);
  Spirit& spirit = *player.role().add_spirits();
  spirit.set_id(row->id);
  spirit.set_level(0);
  return success<pb::manor::OnSpiritUnlock>();
}

}  // namespace

std::unique_ptr<manor::Work> manor::starUp(Player& player, const std::string& kind, int id) {
  if (kind == "spirit")
    return starUpOf(player, *player.role().mutable_spirits(), id, status::UNLOCK_SPIRIT_ID);
  if (kind == "magic") return starUpOf(player, *player.role().mutable_magics(), id, status::UNLOCK_MAGIC_ID);
  return nullptr;
}

// Every owned spirit and item is added, running or not, because StarUp::start asks each for its
// remaining time.
void manor::addStarUps(Player& player, Works& works) {
  for (const Spirit& spirit : player.role().spirits()) works.push_back(starUp(player, "spirit", spirit.id()));
  for (const Magic& magic : player.role().magics()) works.push_back(starUp(player, "magic", magic.id()));
}

void manor::serveSpirits() { game->answer<pb::manor::SpiritUnlock>(unlockSpirit); }
