#pragma once

#include "message/service.h"

// Trains skills. The new level comes with the role's push, the verdict as opcode::MANOR_SKILL_UPGRADE.
class SkillService : public BaseService {
 public:
  void Upgrade(int skill_id);
};

inline constexpr The<SkillService> skillService;
