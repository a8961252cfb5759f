/*
 * Applies a server push to the stored state of the territory. Pushes are partial: levels, timers
 * and stores change only where a value was sent, and the rest stays as it was. The factory's queue
 * is replaced as a whole.
 */
#include "modules/lingdi/lingdi_m.h"

#include <manor.pb.h>

#include "valueobject/update_all.h"

// The server sends -1, or nothing, for what it does not change.
template <class Field, class Value>
static void take(Field& field, bool sent, Value value) {
  // A 0 does overwrite: it ends a timer or empties a store, where -1 would leave both alone.
  if (sent && value > -1) field = value;
}

void ManorModel::Update(const pb::manor::Update& push) {
  const auto update = [this](Manor building, const auto& part) {
    ManorRecord& record = state_.records.at(indexOf(building));
    take(record.level, part.has_level(), part.level());
    take(record.remain, part.has_remain(), part.remain());
    // Decided at compile time, since not every building's message has a store.
    if constexpr (requires { part.store(); }) take(record.store, part.has_store(), part.store());
  };
  update(Manor::Castle, push.town());
  update(Manor::GoldMiner, push.silver_mineral());
  update(Manor::JewelMiner, push.jewel_mineral());
  update(Manor::ElementMiner, push.element_mineral());
  update(Manor::GoldRepository, push.silver_repository());
  update(Manor::JewelRepository, push.jewel_repository());
  update(Manor::ElementRepository, push.element_repository());
  update(Manor::HeroAltar, push.mercenary_tavern());
  update(Manor::Elves, push.spirit_temple());
  update(Manor::Skill, push.training());
  update(Manor::Strengthen, push.smithy());
  update(Manor::SoulAlter, push.advance_institute());
  update(Manor::DamnFactory, push.magic_factory());

  take(state_.townSilver, push.town().has_silver(), push.town().silver());
  take(state_.townJewel, push.town().has_jewel(), push.town().jewel());

  UpdateAll(state_.military, push.military_institute());
  UpdateAll(state_.plunder, push.plunder_institute());

  // Without this, a push that leaves the factory out would wipe its queue.
  if (!push.has_magic_factory()) return;
  state_.products.clear();
  state_.productMade = false;
  for (const auto& batch : push.magic_factory().products())
    state_.products.push_back({batch.id(), std::max(0, batch.remain())});
}
