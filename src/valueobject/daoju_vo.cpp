/*
 * Ties a number of props to their table row and reads the first reward listed there.
 */
#include "valueobject/daoju_vo.h"

Vo_Daoju_Class::Vo_Daoju_Class(int id, int num)
    : id(id), num(num), row(rowOf(data::prop(), id, "not exist prop id: %s")) {}

// The empty reward is static, so the returned reference outlives the call.
const data::PropReward& Vo_Daoju_Class::get_reward() const {
  static const data::PropReward nothing;
  return row->reward.empty() ? nothing : row->reward.front();
}
