#pragma once

#include <common.pb.h>

#include <memory>

#include "data/copy.h"
#include "valueobject/juese_vo.h"

// A hero of that class at the level at which the copy opens, with the equipment, gems, stones and skills
// that the power guide advises, as far as that level allows. `share` scales all its attributes, and so its
// power.
std::shared_ptr<Vo_Juese_Class> advisedHero(int hero_id, const data::CopyRow& copy, double share = 1);

// The hero of the regular player of `two-weeks`: he wears what is advised five levels below his own.
pb::Hero regularHero(int hero_id, int level);
std::shared_ptr<Vo_Juese_Class> heroWith(const pb::Hero& message, double share = 1);
// The same player's hero when he has that much power.
std::shared_ptr<Vo_Juese_Class> regularHeroOfPower(int hero_id, double power);
