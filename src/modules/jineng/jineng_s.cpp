/*
 * Fills in the upgrade message with the skill and its opcode and queues it through
 * requestInTurn().
 */
#include "modules/jineng/jineng_s.h"

#include <skill.pb.h>

#include "config/opcode.h"

void SkillService::Upgrade(int skill_id) {
  pb::skill::Upgrade upgrade;
  upgrade.set_skill_id(skill_id);
  upgrade.set_opcode(opcode::MANOR_SKILL_UPGRADE.name.code);
  requestInTurn(upgrade);
}
