#pragma once

// What a character is doing. Skills come last: whatever is not below kActionStateSpecialSkill is one.
enum ActionState {
  kActionStateNone,
  kActionStateIdle,
  kActionStateAttack,  // on the ground, the whole chain
  kActionStateAttackTwo,
  kActionStateAttackThree,
  kActionStateWalk,
  kActionStateRun,
  kActionStateRunAttack,
  kActionStateJumpStart,
  kActionStateJumpRise,
  kActionStateJumpFall,
  kActionStateJumpLand,
  kActionStateJumpAttack,  // in the air, the whole chain
  kActionStateJumpDown,    // through the platform underfoot
  kActionStateSprint,
  kActionStateHurt,
  kActionStateKnockedOut,  // flying
  kActionStateRoll,
  kActionStateLayDown,
  kActionStateRecover,
  kActionStateGasp,
  kActionStateDead,
  kActionStateSpecialSkill,
  kActionStateSpecialSkill2,
  kActionStateSpecialSkill3,
  kActionStateSpecialSkill4,
  kActionStateSpecialExtend,
};
