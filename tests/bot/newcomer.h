#pragma once

#include <memory>

#include "data/copy.h"
#include "valueobject/juese_vo.h"

namespace pb {
class Mercenary;
}

// The hero whom the tutorial brings to a copy of the first chapter. From the sixth copy on he has his first
// mercenary with him, for whom there must be a MercenaryModel.
std::shared_ptr<Vo_Juese_Class> newcomer(int hero_id, const data::CopyRow& copy);

// This mercenary, and no other, comes along into copies. He has the hero's level.
void hire(const pb::Mercenary& card, int level);
