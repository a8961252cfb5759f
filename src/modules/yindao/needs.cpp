/*
 * Compares each need of the step with what the player holds, activity from the role and other
 * types by token count. No needs means payable, as does a "rival" step once the plunder info is
 * paid.
 */
#include "modules/yindao/needs.h"

#include <algorithm>

#include "modules/juese/juese_m.h"
#include "modules/lueduo/lueduo_m.h"
#include "modules/shangdian/shared/checkcost.h"

bool canPay(const data::GuideRow& step) {
  if (step.param == "rival" && plunderModel->GetPlunderInfo().is_paid()) return true;
  return std::ranges::all_of(step.needs, [](const data::Reward& need) {
    return need.cnt <= (need.type == "activity" ? roleModel->GetCurrentRole().cur_activity
                                                : checkcost::getTokenNumByTy(need.type));
  });
}
