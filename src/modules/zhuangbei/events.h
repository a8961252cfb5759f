#pragma once

#include <cstdint>
#include <functional>

#include "config/codes.h"
#include "zarn/event.h"

// The tabs of the blacksmith. Each is also the number of its page of help.
enum EquipTab { EQUIP_STRENGTHEN = 1, EQUIP_GEM, EQUIP_ADVANCE, EQUIP_ENCHANT };

struct EquipShow {
  int type = 0;                  // an EquipTab; any other opens nothing
  bool unshow = false;           // closing the tab leaves the main menu and the territory to the opener
  std::function<void()> append;  // runs once, after the tab has closed
};

struct GemCompose {
  int gemid = 0;  // the gem that is to be made
};

struct EnchantResult {
  int code = enchant_code::refused;
  int id = 0;  // the stone
};

// What the player asks the blacksmith for. `equip_id` and `id_my` are the kind of the worn piece, `pos` one
// of its holes and `cost` coins.
struct EquipUpgrade {
  int equip_id = 0, cost = 0;
  int slot = 0;  // its place in the column, from 1
};
struct GemWork {
  int equip_id = 0, pos = 0;
  int gem_id = 0;  // the one to be mounted, or the mounted one that is to be raised
};
struct EquipAdvance {
  int id_my = 0, cost = 0;
  int id = 0;  // the piece of the bag
};

namespace Event {

inline constexpr zarn::Event<EquipShow> EVENT_EQUIP_SHOW{"Event.EVENT_EQUIP_SHOW"};
inline constexpr zarn::Event<GemCompose> EVENT_EQUIP_TOCOMPOSE{"EVENT_EQUIP_TOCOMPOSE"};

// The lists of the bag have arrived. The stones are told twice: to the blacksmith, then to the bag.
inline constexpr zarn::Event<> EVENT_EQUIP_GETEQUIPLIST{"Event.EVENT_EQUIP_GETEQUIPLIST"};
inline constexpr zarn::Event<> EVENT_EQUIP_GETSTONELIST{"Event.EVENT_EQUIP_GETSTONELIST"};
inline constexpr zarn::Event<> EVENT_EQUIP_ONGETSTONELIST{"Event.EVENT_EQUIP_ONGETSTONELIST"};

// Results. That of strengthening is the luck: 0 none, 1 some, 2 much.
inline constexpr zarn::Event<int> EVENT_EQUIP_UPGRADEEQUIPRES{"Event.EVENT_EQUIP_UPGRADEEQUIPRES"};
inline constexpr zarn::Event<> EVENT_EQUIP_ONDEGREEUP{"Event.EVENT_EQUIP_ONDEGREEUP"};
inline constexpr zarn::Event<EnchantResult> EVENT_EQUIP_GETSTONERET{"Event.EVENT_EQUIP_GETSTONERET"};
inline constexpr zarn::Event<std::int64_t> EVENT_EQUIP_SOLD{"Event.EVENT_EQUIP_SOLD"};  // for these coins

// What screens report to their controllers.
inline constexpr zarn::Event<EquipUpgrade> EVENT_EQUIP_UPGRADE_EQUIP{"Event.EVENT_EQUIP_UPGRADE_EQUIP"};
inline constexpr zarn::Event<GemWork> EVENT_EQUIP_MOSAIC_GEM{"Event.EVENT_EQUIP_MOSAIC_GEM"};
inline constexpr zarn::Event<GemWork> EVENT_EQUIP_UPGRADE_GEM{"Event.EVENT_EQUIP_UPGRADE_GEM"};
inline constexpr zarn::Event<EquipAdvance> EVENT_EQUIP_DEGREEUPEQUIP{"Event.EVENT_EQUIP_DEGREEUPEQUIP"};
inline constexpr zarn::Event<GemCompose> EVENT_EQUIP_SHOWCREATEGEM{"EVENT_EQUIP_SHOWCREATEGEM"};

}  // namespace Event
