// The tavern's card flip. What a card holds is drawn when it is flipped, so a face-down card gives nothing
// away.
#include <pump.pb.h>

#include <algorithm>

#include "allowance.h"
#include "config/rules.h"
#include "config/status.h"
#include "data/tables.h"
#include "game.h"
#include "mercenary.h"
#include "money.h"
#include "weighted.h"

using namespace tavern;

namespace {

constexpr int kFreeRefreshes = 3;
constexpr int kRefreshCost = 100;                   // essence
constexpr int kFlipSteps[kStages] = {10, 50, 150};  // what each flip of a stage costs more than the last

// A partner is drawn in two steps: first a pool of the stage by its weight pro, then one of the
// kinds in its mer_id. The weight belongs to the pool, not to each kind.
struct PartnerPool {
  int id = 0, stage = 0, pro = 0;
  std::vector<int> mer_id;
};

struct DeckCard {
  int id = 0;
  std::string desc;
  data::Reward holds;
  std::vector<int> pro;  // its weight at the first, second, ... flip of a stage
};

void read(data::Cells& in, PartnerPool& row) {
  in("id", row.id)("stage", row.stage)("pro", row.pro)("mer_id", row.mer_id);
}

void read(data::Cells& in, DeckCard& row) {
  in("id", row.id)("type", row.holds.type)("item", row.holds.id, 0)("cnt", row.holds.cnt);
  in("quality", row.holds.quality, 0)("prefix", row.holds.prefix, 0)("desc", row.desc)("pro", row.pro);
}

// One player's table. A day brings one turn, and as many new ones as his VIP level allows.
class Tavern {
 public:
  // Every request builds a Tavern, so the change of day is handled here, before anything else is
  // read. Both allowances are renewed first.
  explicit Tavern(Player& player)
      : player_(player), state_(player.get<pb::state::Tavern>()), table_(*state_.mutable_table()) {
    renewIfDue(*state_.mutable_partner_refreshes(), nextTimeOfDay(kDayStart));
    renewIfDue(*state_.mutable_new_turns(), nextTimeOfDay(kDayStart));
    // A player without a stage has never had a table. A finished turn gives way on a later day,
    // but an unfinished one stays as it is and can still be played.
    if (!table_.has_stage() || (isFinished() && !isOfToday())) beginTurn();
  }

  // The three replies that tell everything have the same fields.
  template <class Reply>
  Reply describe() {
    // The costs and counts are derived values, so they are written afresh into the stored table
    // before it is copied.
    table_.set_spand_reset_cost(kRefreshCost);
    table_.set_free_reset_times(freeRefreshes());
    table_.set_see_card_cost(flipCost());
    // With two turns left and a table begun yesterday the client is told 3; once today's turn has
    // begun, 2.
    table_.set_turns(turnsLeft() + (isOfToday() ? 0 : 1));  // with the one that the day brings
    Reply reply;
    // Writing and parsing copies the table into any of the reply types, which works only as long
    // as their field numbers and types agree.
    reply.ParseFromString(table_.SerializeAsString());
    return reply;
  }

  pb::pump::on_see_card flip(int pos) {
    // The client counts positions from 1. The range is tested first, so card_list is never asked
    // for an index outside the table.
    need(pos >= 1 && pos <= kCards && table_.card_list(pos - 1).status() == kFaceDown, status::PARAM_WRONG);
    // After the partner is found, or while the player is drunk, no further card can be bought.
    need(!isFinished() && !isStageWon() && table_.card_status() == kSober, status::FAIL);
    // The price is taken while the card still lies face down. Once it is turned, flipCost gives
    // the price of the next one.
    const int cost = flipCost();
    pay(player_, "element", cost);
    const auto& deck =
        data::tables->get<DeckCard>("server/pump_stage" + std::to_string(table_.stage())).rows();
    data::Reward holds =
        pickWeighted(deck, [this](const DeckCard& card) { return card.pro.at(flipped()); }).holds;
    // A flip that cost 150 with a cnt of 80 gives 150 * 80 / 100 = 120 silver.
    if (holds.type == "silver") holds.cnt = cost * holds.cnt / 100;  // a percentage of the price
    deliver(holds);

    auto& card = *table_.mutable_card_list(pos - 1);
    // From here on flipped() counts this card, and if its type is "mer", isStageWon() holds.
    card.set_status(0);
    card.set_type(holds.type);
    card.set_id(holds.id);
    card.set_cnt(holds.cnt);
    card.set_quality(holds.quality);
    card.set_prefix(holds.prefix);
    pb::pump::on_see_card reply;
    reply.set_pos(pos);
    *reply.mutable_card() = card;
    // The status is read after deliver, which may just have made the player drunk.
    reply.set_card_status(table_.card_status());
    reply.set_see_card_cost(flipCost());
    return reply;
  }

  void soberUp() {
    need(table_.card_status() == kDrunk, status::FAIL);
    pay(player_, "element", kSoberPrice);
    table_.set_card_status(kSober);
  }

  // The partners who are not won yet change; the cards stay as they lie.
  void refreshPartners() {
    need(!isFinished() && !isStageWon(), status::FAIL);
    // The free ones are tested before this refresh is counted. Paid refreshes raise the count too,
    // which does no harm as freeRefreshes stops at zero.
    if (freeRefreshes() == 0) pay(player_, "element", kRefreshCost);
    state_.mutable_partner_refreshes()->set_used(state_.partner_refreshes().used() + 1);
    invitePartners();
  }

  pb::pump::on_go_to_next_stage nextStage() {
    need(isStageWon() && table_.stage() < kStages, status::FAIL);
    // Only the cards are dealt again. The partner of the new stage was drawn before and stays the
    // one that the player has seen.
    deal(table_.stage() + 1);
    pb::pump::on_go_to_next_stage reply;
    reply.set_stage(table_.stage());
    reply.set_see_card_cost(flipCost());
    *reply.mutable_card_list() = table_.card_list();
    return reply;
  }

  // The one that the day brings comes first.
  void newTurn() {
    // A table of an earlier day is replaced without touching the allowance. Only a further turn on
    // the same day uses up one of the new turns.
    if (isOfToday()) {
      need(turnsLeft() > 0, status::ARRIVED_LIMIT);
      state_.mutable_new_turns()->set_used(state_.new_turns().used() + 1);
    }
    beginTurn();
  }

  void finish() {
    // The turn ends only after the partner of the last stage is won. The flag reflesh is what
    // marks it as finished.
    need(isStageWon() && table_.stage() == kStages, status::FAIL);
    table_.set_reflesh(1);
  }

  bool isFinished() const { return table_.reflesh() == 1; }

 private:
  int turnsLeft() const {
    return std::max(0, privilegesOf(player_).pump_reset_times - state_.new_turns().used());
  }
  int freeRefreshes() const { return std::max(0, kFreeRefreshes - state_.partner_refreshes().used()); }
  // In the second stage the first flip costs 50, the second 100 and the third 150. A new deal
  // starts again from the first step.
  int flipCost() const { return kFlipSteps[table_.stage() - 1] * (flipped() + 1); }
  // The number is counted from the cards themselves, so there is no separate counter to keep in
  // step with them.
  int flipped() const {
    return kCards -
           static_cast<int>(std::ranges::count(table_.card_list(), kFaceDown, &pb::pump::Card::status));
  }
  bool isOfToday() const { return state_.begun_on() == gameDay(); }
  bool isStageWon() const { return std::ranges::count(table_.card_list(), "mer", &pb::pump::Card::type) > 0; }

  void beginTurn() {
    state_.set_begun_on(gameDay());
    table_.set_reflesh(0);
    table_.set_card_status(kSober);
    // The deal must come first, because invitePartners draws from the table's current stage
    // onward.
    deal(1);
    invitePartners();
  }

  void deal(int stage) {
    table_.set_stage(stage);
    table_.clear_card_list();
    for (int pos = 0; pos < kCards; ++pos) table_.add_card_list()->set_status(kFaceDown);
  }

  void invitePartners() {
    const auto& pools = data::tables->get<PartnerPool>("server/pump_mer").rows();
    while (table_.mer_list_size() < kStages) table_.add_mer_list();
    while (table_.mer_data_size() < kStages) table_.add_mer_data();
    // Partners of earlier stages keep their entries. At stage 2 only the second and later ones are
    // drawn anew; entry stage - 1 belongs to each stage.
    for (int stage = table_.stage(); stage <= kStages; ++stage) {
      // Pools of other stages get the weight 0, so that only those of this stage can be picked.
      const auto weight = [stage](const PartnerPool& pool) { return pool.stage == stage ? pool.pro : 0; };
      const int kind = pickAny(pickWeighted(pools, weight).mer_id);
      table_.mutable_mer_list(stage - 1)->set_stage(stage);
      table_.mutable_mer_list(stage - 1)->set_mer_id(kind);
      *table_.mutable_mer_data(stage - 1) = drawCard(kind);
    }
  }

  void deliver(const data::Reward& holds) {
    if (holds.type == "mer") {
      // The card given is the one drawn in invitePartners and shown in the table, not a new draw
      // of the same kind.
      giveCard(player_, table_.mer_data(table_.stage() - 1));
    } else if (holds.type == "seal") {
      // This card gives nothing; it blocks further flips until soberUp is paid for.
      table_.set_card_status(kDrunk);
    } else if (holds.type == "rising") {
      give(player_, {.type = "mercenary", .id = holds.id, .cnt = holds.cnt});
    } else {
      give(player_, holds);
    }
  }

  Player& player_;
  // The order of these members matters: table_ is bound to a part of state_, so state_ has to be
  // initialised before it.
  pb::state::Tavern& state_;
  pb::pump::on_get_card_info& table_;
};

}  // namespace

void servePump() {
  namespace pump = pb::pump;
  game->answer<pump::get_card_info>([](Player& player, const pump::get_card_info&) {
    return Tavern(player).describe<pump::on_get_card_info>();
  });
  game->answer<pump::see_card>(
      [](Player& player, const pump::see_card& see) { return Tavern(player).flip(see.pos()); });
  game->answer<pump::go_to_next_stage>(
      [](Player& player, const pump::go_to_next_stage&) { return Tavern(player).nextStage(); });
  game->answer<pump::over>([](Player& player, const pump::over&) {
    Tavern(player).finish();
    // Building a second Tavern runs the check of the day again. If the finished turn was begun
    // today, it stays finished and nothing is sent.
    Tavern next(player);  // the day's turn, if that one was of an earlier day
    if (!next.isFinished()) player.send(next.describe<pump::on_reset_turn>());
  });

  game->answer<pump::seal>([](Player& player, const pump::seal&) {
    Tavern(player).soberUp();
    pump::on_seal reply;
    reply.set_card_status(kSober);
    return reply;
  });

  game->answer<pump::reset_partner>([](Player& player, const pump::reset_partner&) {
    Tavern tavern(player);
    // The same Tavern then describes the table, so the reply shows the new partners and the free
    // refreshes that remain.
    tavern.refreshPartners();
    return tavern.describe<pump::on_reset_partner>();
  });

  game->answer<pump::reset_turn>([](Player& player, const pump::reset_turn&) {
    Tavern tavern(player);
    tavern.newTurn();
    return tavern.describe<pump::on_reset_turn>();
  });

  // Its reply carries only the flag, so the new turn is pushed before it.
  game->answer<pump::reset_card>([](Player& player, const pump::reset_card&) {
    Tavern tavern(player);
    // This request insists on a finished turn, which reset_turn does not.
    need(tavern.isFinished(), status::FAIL);
    tavern.newTurn();
    player.send(tavern.describe<pump::on_reset_turn>());
    pump::on_reset_card reply;
    reply.set_reflesh(0);
    return reply;
  });
}
