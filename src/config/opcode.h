#pragma once

#include "zarn/event.h"

namespace zarn {
struct OpcodeResult;
}

// Operation codes. A request carries one, request.set_opcode(opcode::MANOR_EQUIP_STRENGTH.name.code), and the
// server's answer to it arrives as the notification of that code.
namespace opcode {

inline constexpr zarn::Event<zarn::OpcodeResult> FIGHT_DEPLOY_DELETE{1};
inline constexpr zarn::Event<zarn::OpcodeResult> ACCOUNT_CREATE{2};
inline constexpr zarn::Event<zarn::OpcodeResult> MANOR_EQUIP_STRENGTH{3};
inline constexpr zarn::Event<zarn::OpcodeResult> MANOR_EQUIP_GEM_UPGRADE{4};
inline constexpr zarn::Event<zarn::OpcodeResult> MANOR_EQUIP_GEM_MOSAIC{5};
inline constexpr zarn::Event<zarn::OpcodeResult> MANOR_EQUIP_GEM_FUSION{6};
inline constexpr zarn::Event<zarn::OpcodeResult> MANOR_GATHER_SILVER{7};
inline constexpr zarn::Event<zarn::OpcodeResult> MANOR_GATHER_JEWEL{8};
inline constexpr zarn::Event<zarn::OpcodeResult> MANOR_GATHER_ELEMENT{9};
inline constexpr zarn::Event<zarn::OpcodeResult> MANOR_BUILDING_UPGRADE{10};
inline constexpr zarn::Event<zarn::OpcodeResult> SHOP_BUYRESOURCEBYAMOUNT{11};
inline constexpr zarn::Event<zarn::OpcodeResult> MANOR_QUICKENUPGRADE{12};
inline constexpr zarn::Event<zarn::OpcodeResult> MANOR_UPGRADE_CANCEL{13};
inline constexpr zarn::Event<zarn::OpcodeResult> MANOR_SKILL_UPGRADE{14};
inline constexpr zarn::Event<zarn::OpcodeResult> GIANT_UPGRADE{15};

// Sent by the equipment's own service when a sale is through.
inline constexpr zarn::Event<zarn::OpcodeResult> RESLIST_FRESH_EQUIP{16};
inline constexpr zarn::Event<zarn::OpcodeResult> RESLIST_FRESH_STONE{17};

}  // namespace opcode
